#include "chapter/play/InGameUIHandler.h"

#include "browse/home/HUDManager.h"
#include "chapter/episodes/MicrodramaStoryPlayer.h"
#include "chapter/play/PauseUIScript.h"
#include "chapter/play/StoryScript.h"
#include "economy/panels/UnlockPopup.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

void InGameUIHandler::Describe(Description<InGameUIHandler, Component>& it) {}
REGISTER(InGameUIHandler);

void InGameUIHandler::Created() {
  auto* hud = Template::Find("UI/HUD_GAME_PLAY").Instantiate<HUDManager>(node);
  if (!hud) return;
  bar = hud->node;
  hud->SetInfo(HUDManager::HUD_STATE::STORY);
  HUDManager::OnHudPause->Add({this, &InGameUIHandler::OpenPause});
  HUDManager::OnHudSaveExit->Add({this, &InGameUIHandler::SaveAndExitFunction});
  if (GameConstants::IsMicrodramaStory()) return;
  storybud = Template::Find("Story/StoryBUD").Instantiate<StoryBudManager>(node);
  if (storybud) storybud->SetInfo();
}

void InGameUIHandler::ShowControls(bool on) const {
  if (bar) bar->SetActive(on);
  if (storybud) storybud->node->SetActive(on);
}

void InGameUIHandler::OpenPause() {
  if (UnlockPopup* asks = UnlockPopup::FindOpen()) asks->Close();
  GameData::Save(false);
  PauseUIScript::Open();
}

void InGameUIHandler::SaveAndExitFunction() {
  if (auto* chapter = Scenes::Find<StoryScript>()) chapter->SaveAndExitFunction();
  if (auto* episode = Scenes::Find<MicrodramaStoryPlayer>()) episode->SaveAndExitFunction();
}

}  // namespace vym
