#include "rewards/gifts/LoginRewardUI.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "rewards/gifts/GiftTag.h"
#include "rewards/gifts/LoginRewardsData.h"
#include "ui/Tile.h"
#include "ui/ToggleImage.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void LoginRewardUI::Describe(Description<LoginRewardUI, Component>& it) {
  it.Fields(FIELD(dateText), FIELD(gift), FIELD(picture), FIELD(claimed), FIELD(claim), FIELD(later),
            FIELD(ground))
      .Operations(OPERATION(OnClaimButton));
}
REGISTER(LoginRewardUI);

void LoginRewardUI::SetInfo(const LoginRewardData& reward, int id, Status status,
                            ActionWith<Ref<LoginRewardUI>> whenClaimed) {
  onClaim = std::move(whenClaimed);
  dateText->SetText(LocalizeConstants::Filled("day_number", id + 1));
  for (auto& tag : gift) tag->Show(reward.Gift());
  picture->ToggleImageTo(reward.imageID);
  rewardStatus = status;
  UpdateUIStatus();
}

void LoginRewardUI::UpdateUIStatus() {
  claimed->SetActive(rewardStatus == Status::CLAIMED);
  claim->SetActive(rewardStatus == Status::CLAIM);
  if (later) later->SetActive(rewardStatus != Status::CLAIM);
  if (!ground) return;
  ground->Show(rewardStatus == Status::CLAIMED ? Tile::State::Collected
               : rewardStatus == Status::CLAIM ? Tile::State::Chosen
                                               : Tile::State::ToHave);
}

void LoginRewardUI::OnClaimButton() {
  if (rewardStatus != Status::CLAIM) return;
  rewardStatus = Status::CLAIMED;
  UpdateUIStatus();
  onClaim(this);
}

}  // namespace vym
