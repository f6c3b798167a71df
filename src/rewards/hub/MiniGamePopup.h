#pragma once

#include "analytics/events/ToldInEvents.h"
#include "engine/app/PerLaunch.h"
#include "rewards/hub/RewardGame.h"
#include "ui/popups/Popup.h"

namespace vym {

// What every game of the rewards hub has. The hub opens the popup that the game's line in RewardGame names:
//   popup->SetInfo(game, {this, &RewardsBanner::UpdateUI});
//   popup->Show();
// In a chapter the story's music is silent as long as it is there. Behind the store it hides by itself.
class MiniGamePopup : public Popup, public ToldInEvents {
 public:
  static void Describe(engine::Description<MiniGamePopup, Popup>& it);

  static inline engine::PerLaunch<engine::Event<MiniGamePopup*>> OnMinigameClosed;
  // The all-access pass sets it: help in the games is free then, and says so nowhere.
  static inline const Synced<bool> IsAllAccessPassSubscription{"IsAllAccessPassSubscription"};

  // onClose: once it is gone, whichever way.
  virtual void SetInfo(const RewardGame& game, engine::Action onClose);
  const RewardGame& Game() const { return *game; }

  void Show() override;
  // For good. Games ask or tell before, in overrides of their own.
  void Close() override;
  // Its button in the corner.
  virtual void OnCloseTap() { Close(); }
  // The gift for chapters is no game.
  void Tell(OpenScreens& screens) const override {
    if (game && game->type != RewardGame::Type::CHAPTER_COMPLETE) screens.minigame = game->Name();
  }

 protected:
  void Enabled() override;
  void Disabled() override;
  void Destroyed() override;

  const RewardGame* game = nullptr;

 private:
  void OnBack();
  void GiveMusicBack();

  engine::Action onClose;
  std::optional<float> musicVolume;  // of the story, before
};

}  // namespace vym
