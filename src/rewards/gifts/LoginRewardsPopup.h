#pragma once

#include "engine/text/DateTime.h"
#include "rewards/gifts/GiftPopup.h"
#include "rewards/gifts/LoginRewardsData.h"
#include "state/Saved.h"

namespace vym {

class LoginRewardUI;

// The gift of each day. Seven days in a row make a week, and the gifts grow; who misses a day, or has the
// whole week, begins with the first one again. Leaving it takes the gift too.
class LoginRewardsPopup : public GiftPopup {
 public:
  static void Describe(engine::Description<LoginRewardsPopup, GiftPopup>& it);

  // The streak belongs to the player's account: how many days it has, and the date of the latest one.
  static inline const Synced<int> DaysInARow{"claim_daily_reward_inrow"};
  static engine::DateTime GetLastClaimDate();
  static void SetLastClaimDate(engine::DateTime date);
  // The date on this device by the server's clock.
  static engine::DateTime Today();
  // Also by a claim of a later date: somebody has flown west, or turned a clock.
  static bool HasCollectedToday();

  void SetInfo(const LoginRewardsData& data, engine::Action onClose, const std::string& source);
  void Show() override;
  void Close() override { Leave("device_back"); }
  void OnCloseButton();
  void OnInfo();

 protected:
  void End() override;

 private:
  static void CheckForReset();
  void OnClaim(engine::Ref<LoginRewardUI> tile);
  void AddRewards();
  void Leave(const std::string& button);
  void Tell(const std::string& action, const std::string& button = "") const;
  const LoginRewardData& Offered() const { return rewardData.rewards[size_t(LastDayInRow)]; }

  std::vector<engine::Ref<LoginRewardUI>> loginButtonUIs;
  engine::Ref<engine::Node> confetti;

  LoginRewardsData rewardData;
  engine::Action onCloseAction;
  std::string source;
  int LastDayInRow = 0;  // the tile that this popup is about
  bool RewardsClaimed = false;
};

}  // namespace vym
