#include "rewards/hub/MiniGamePopup.h"

#include "analytics/EventContext.h"
#include "browse/home/HUDManager.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/MusicManager.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void MiniGamePopup::Describe(Description<MiniGamePopup, Popup>& it) { it.Operations(OPERATION(OnCloseTap)); }
REGISTER(MiniGamePopup);

void MiniGamePopup::SetInfo(const RewardGame& its, Action afterwards) {
  game = &its;
  onClose = std::move(afterwards);
}

void MiniGamePopup::Show() {
  Popup::Show();
  auto* music = Scenes::Find<flow::MusicManager>();
  if (musicVolume || !music || !GameConstants::IsStoryPlayScene()) return;
  musicVolume = music->Volume();
  music->SetAudioVolume(0, 0.5f);
}

void MiniGamePopup::Close() {
  Popup::Close();
  GiveMusicBack();
  EventContext::ForgetMiniGame();
  OnMinigameClosed->Raise(this);
  std::exchange(onClose, {})();
}

void MiniGamePopup::GiveMusicBack() {
  auto* music = Scenes::Find<flow::MusicManager>();
  if (musicVolume && music) music->SetAudioVolume(*musicVolume, 0.5f);
  musicVolume.reset();
}

// The bar's arrow belongs to what lies on top.
void MiniGamePopup::OnBack() {
  if (PopupManager::Instance().GetActivePopup() == this) Close();
}

void MiniGamePopup::Enabled() { HUDManager::OnHudBack->AddOnce({this, &MiniGamePopup::OnBack}); }
void MiniGamePopup::Disabled() { HUDManager::OnHudBack->Remove({this, &MiniGamePopup::OnBack}); }
void MiniGamePopup::Destroyed() { GiveMusicBack(); }

}  // namespace vym
