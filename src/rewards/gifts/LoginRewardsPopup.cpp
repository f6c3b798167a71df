#include "rewards/gifts/LoginRewardsPopup.h"

#include "analytics/events/GiftEvents.h"
#include "engine/template/Describe.h"
#include "remote/values/TimeHelper.h"
#include "rewards/gifts/LoginRewardUI.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using Status = LoginRewardUI::Status;

void LoginRewardsPopup::Describe(Description<LoginRewardsPopup, GiftPopup>& it) {
  it.Fields(FIELD(loginButtonUIs), FIELD(confetti)).Operations(OPERATION(OnCloseButton), OPERATION(OnInfo));
}
REGISTER(LoginRewardsPopup);

// --- The streak

static constexpr int wholeWeek = 7;
static const Synced<std::string> lastClaim{"last_claim_daily_reward"};

DateTime LoginRewardsPopup::Today() { return TimeHelper::FromUnixTime().ToLocal().Date(); }

DateTime LoginRewardsPopup::GetLastClaimDate() {
  return DateTime::Parse(*lastClaim).value_or(DateTime()).Date();
}

void LoginRewardsPopup::SetLastClaimDate(DateTime date) { lastClaim = date.ToString("yyyy-MM-dd"); }

// More than a month ahead it was a clock that was wrong.
bool LoginRewardsPopup::HasCollectedToday() {
  int ahead = GetLastClaimDate().DaysSince(Today());
  return ahead >= 0 && ahead <= 31;
}

// A week that was finished today stays as it is until tomorrow.
void LoginRewardsPopup::CheckForReset() {
  int days = DaysInARow, since = Today().DaysSince(GetLastClaimDate());
  bool isComplete = days < 0 || days >= wholeWeek;
  if (HasCollectedToday() || (since == 1 && !isComplete)) return;
  bool hadOne = GetLastClaimDate() != DateTime();
  if (hadOne) GiftEvents::LoginRewardsResetEvents(isComplete ? "completed" : "missed", days, since - 1);
  DaysInARow = 0;
  SetLastClaimDate(DateTime());
}

// --- What is seen

void LoginRewardsPopup::SetInfo(const LoginRewardsData& data, Action onClose, const std::string& from) {
  rewardData = data;
  onCloseAction = std::move(onClose);
  source = from;
  CheckForReset();
  bool isOpen = !HasCollectedToday();
  int next = DaysInARow;
  LastDayInRow = isOpen ? next : std::clamp(next - 1, 0, wholeWeek - 1);
  for (int i = 0; i < int(loginButtonUIs.size()); ++i) {
    Status status = i < next ? Status::CLAIMED : i == next && isOpen ? Status::CLAIM : Status::NOT_AVAILABLE;
    loginButtonUIs[size_t(i)]->SetInfo(rewardData.rewards[size_t(i)], i, status,
                                       {this, &LoginRewardsPopup::OnClaim});
  }
}

void LoginRewardsPopup::Show() {
  Popup::Show();
  Tell("shown");
}

void LoginRewardsPopup::OnInfo() {
  if (Popup* rules = PopupManager::Instance().GetPopup("LoginRewardsInfoPopup")) rules->Show();
}

// --- The gift

void LoginRewardsPopup::OnClaim(Ref<LoginRewardUI> tile) {
  Tell("tap", "claim");
  AddRewards();
  confetti->SetActive(true);
  Collect(tile->node);
}

// Another device may have been faster.
void LoginRewardsPopup::AddRewards() {
  if (RewardsClaimed || HasCollectedToday()) return;
  RewardsClaimed = true;
  DaysInARow = LastDayInRow + 1;
  SetLastClaimDate(Today());
  winnings.Win(Offered().Gift());
}

// --- The way out

void LoginRewardsPopup::OnCloseButton() { Leave("close"); }

void LoginRewardsPopup::Leave(const std::string& button) {
  Tell("tap", button);
  AddRewards();
  End();
}

void LoginRewardsPopup::End() {
  Popup::Close();
  std::exchange(onCloseAction, {})();
}

void LoginRewardsPopup::Tell(const std::string& action, const std::string& button) const {
  GiftEvents::LoginRewardsEvents(action, button, Offered().coins, Offered().moves, LastDayInRow, source);
  if (action == "tap" && LastDayInRow == wholeWeek - 1) {
    GiftEvents::LoginRewardsEvents("completed", button, Offered().coins, Offered().moves, LastDayInRow,
                                   source);
  }
}

}  // namespace vym
