#pragma once

#include "engine/tree/Component.h"
#include "rewards/hub/RewardGame.h"

namespace vym {

enum class AdResult;
class Timer;

// A game of the hub: it opens it, or says how long it still rests and ends that for a video. Its template is
// named after the game: UI/Rewards/spin_wheel.
class RewardsBanner : public engine::Component {
 public:
  static void Describe(engine::Description<RewardsBanner, engine::Component>& it);

  void SetInfo(const RewardGame& game);
  void OnTap();
  void OnPlayAgain();

 protected:
  // Opens the game.
  virtual void ShowPopup();
  void TellPlayed() const;
  void UpdateUI();
  const RewardGame* game = nullptr;

 private:
  void OnSkipped(AdResult result);

  bool ready = true;
  engine::Ref<engine::Node> playPanel, playAgainPanel;
  engine::Ref<Timer> timer;
};

}  // namespace vym
