#pragma once

#include "rewards/Winnings.h"
#include "rewards/hub/MiniGamePopup.h"

namespace vym {

enum class AdResult;
class RelayRewardsSlotUI;
class Timer;

// The reward trail: one video, one reward, and the next one is better. After the last it rests; who leaves it
// halfway loses what was still to come.
class RelayRewardsPopup : public MiniGamePopup {
 public:
  static void Describe(engine::Description<RelayRewardsPopup, MiniGamePopup>& it);

  void SetInfo(const RewardGame& game, engine::Action onClose) override;
  void Show() override;
  void Close() override { Leave("back"); }
  void OnCloseTap() override { Leave("close"); }

 protected:
  void Disabled() override;

 private:
  // Of slots: none once the last is claimed.
  static constexpr int None = -1;

  void BeginPass();
  void ShowTimer(bool rests);
  void OnTap();
  void OnRewardVideoWatched(AdResult result);
  void ClaimReward();
  void ShowReward(engine::Ref<RelayRewardsSlotUI> slot);
  void OnRewardSeen(engine::Ref<RelayRewardsSlotUI> slot, int coins, int moves);
  void TellReward(const std::string& action, int coins, int moves, int number) const;
  void OnTimerComplete() { BeginPass(); }
  void Leave(const std::string& button);
  const char* Placement() const;
  const RewardSet& Current() const { return game->Data().RewardSets[size_t(currentReward)]; }

  engine::Ref<engine::Node> slotParent;
  engine::Ref<engine::Node> info, timerPanel;  // one of them: while there is a reward, and while it rests
  engine::Ref<Timer> timer;
  std::vector<engine::Ref<RelayRewardsSlotUI>> slots;
  int currentReward = 0;
  Winnings winnings;
};

}  // namespace vym
