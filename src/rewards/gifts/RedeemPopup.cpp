#include "rewards/gifts/RedeemPopup.h"

#include "analytics/events/GiftEvents.h"
#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Shaping.h"
#include "engine/widgets/TextField.h"
#include "engine/widgets/Toast.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/gifts/RedeemRewardsPopup.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void RedeemPopup::Describe(Description<RedeemPopup, MiniGamePopup>& it) {
  it.Fields(FIELD(codefield)).Operations(OPERATION(OnRedeem), OPERATION(OnInstagram));
}
REGISTER(RedeemPopup);

void RedeemPopup::Show() {
  MiniGamePopup::Show();
  GiftEvents::redeem_code_screen("shown");
}

void RedeemPopup::OnRedeem() {
  GiftEvents::redeem_code_screen("tap", "redeem_code");
  std::string code = codefield->Text();
  if (code.empty()) {
    return ShowInfoPoup("redeem_popup_notentry_headertext", "redeem_popup_notentry_bodytext");
  }
  if (!G::isNetConnected("redeem_code_popup")) {
    return GiftEvents::redeem_reward_popup("shown", 0, Reward::Type::NONE, "", "No_Internet");
  }
  if (Contains(G::GetRedeemedCodes(), code)) {
    return ShowInfoPoup("redeem_popup_claimed_headertext", "redeem_popup_claimed_bodytext");
  }
  auto brings = ValidateCode(code);
  if (!brings) return ShowInfoPoup("redeem_popup_invalid_headertext", "redeem_popup_invalid_bodytext");
  auto* popup = PopupManager::Instance().Open<RedeemRewardsPopup>("RedeemRewardsPopup");
  if (!popup) return;
  // SetInfo pays and saves: the code is used up in the same save.
  G::AddToRedeemCodes(code);
  popup->SetInfo(brings->Rewards);
  popup->Show();
  codefield->SetText("");
}

std::optional<RewardSet> RedeemPopup::ValidateCode(const std::string& code) {
  std::vector<RewardSet> table = DynamicConstants::GetRedeemData();
  auto found = std::ranges::find(table, code, &RewardSet::Key);
  if (found == table.end()) return std::nullopt;
  DateTime begins = found->GetDate(), now = DateTime::UtcNow();
  return now > begins && now < begins.AddHours(24) ? std::optional(*found) : std::nullopt;
}

// Shaped as a whole, so that the title stands above its text in every language.
void RedeemPopup::ShowInfoPoup(const std::string& titleKey, const std::string& infoKey) {
  auto text = [](const std::string& key) { return TextLocalization::Get(key, false, false); };
  std::string notice = Shaping::ForDisplay(text(titleKey) + "\n" + text(infoKey));
  Toast* toast = Toast::Show(notice, 3, "Widgets/Refusal");
  if (toast) LocalizeConstants::SetDescription(toast->label, notice);
}

// Its button is a SocialMediaOpener.
void RedeemPopup::OnInstagram() { GiftEvents::redeem_code_screen("tap", "insta"); }

void RedeemPopup::Leave(const std::string& button) {
  MiniGamePopup::Close();
  GiftEvents::redeem_code_screen("tap", button);
}

}  // namespace vym
