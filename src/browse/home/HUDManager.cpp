#include "browse/home/HUDManager.h"

#include "chapter/play/GameSound.h"
#include "engine/template/Describe.h"
#include "ui/ToggleImage.h"

using namespace engine;

namespace vym {

void HUDManager::Describe(Description<HUDManager, Component>& it) {
  it.Fields(FIELD(hudState), FIELD(moves), FIELD(saveExit), FIELD(pause), FIELD(muteButton))
      .Operations(OPERATION(OnPause), OPERATION(OnSaveExit), OPERATION(OnSoundToggle));
}
REGISTER(HUDManager);

void HUDManager::Created() { UpdateState(); }

void HUDManager::Enabled() {
  ShowSound(GameSound::IsOn());
  GameSound::OnTurned->AddOnce({this, &HUDManager::ShowSound});
}

void HUDManager::SetInfo(HUD_STATE state) {
  hudState = state;
  UpdateState();
}

void HUDManager::UpdateState() {
  bool inChapter = hudState == HUD_STATE::STORY;
  moves->SetActive(hudState == HUD_STATE::END_SCREEN);
  for (Node* button : {saveExit.Get(), pause.Get(), muteButton->node}) button->SetActive(inChapter);
}

void HUDManager::ShowSound(bool on) { muteButton->ToggleImageTo(on); }

void HUDManager::OnSoundToggle() { GameSound::Toggle("ingame_hud"); }

}  // namespace vym
