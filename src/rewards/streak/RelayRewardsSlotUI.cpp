#include "rewards/streak/RelayRewardsSlotUI.h"

#include "engine/motion/Tween.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "ui/MathUtil.h"

using namespace engine;

namespace vym {

void RelayRewardsSlotUI::Describe(Description<RelayRewardsSlotUI, Component>& it) {
  it.Fields(FIELD(picture), FIELD(CointInfo), FIELD(MoveInfo), FIELD(greenBorder), FIELD(TickMark),
            FIELD(ClaimButton), FIELD(lock), FIELD(content), FIELD(coinText), FIELD(moveText))
      .Operations(OPERATION(OnTap));
}
REGISTER(RelayRewardsSlotUI);

void RelayRewardsSlotUI::SetInfo(const RewardSet& set, int id, SlotState state) {
  struct Shown {
    Reward::Type type;
    Node* info;
    Label* text;
  };
  for (auto [type, info, text] :
       {Shown{Reward::Type::COIN, CointInfo, coinText}, Shown{Reward::Type::MOVE, MoveInfo, moveText}}) {
    auto reward = std::ranges::find(set.Rewards, type, &Reward::type);
    info->SetActive(reward != set.Rewards.end());
    if (info->IsActive()) text->SetText(MathUtil::FormatNumber(reward->Amount));
  }
  // A heap that grows from slot to slot; coins lie on top where there are both.
  int heap = std::clamp(1 + 2 * id, 1, 5);
  picture->SetSprite(
      Sprite::FromPath(fmt::format("UI/Packs/{}{}", CointInfo->IsActive() ? "Coin" : "Move", heap)));
  SetState(state);
}

void RelayRewardsSlotUI::SetState(SlotState state) {
  greenBorder->SetActive(state == SlotState::READY);
  ClaimButton->SetActive(state == SlotState::READY);
  TickMark->SetActive(state == SlotState::CLAIMED);
  lock->SetActive(state == SlotState::LOCKED);
  content->Need<CanvasGroup>()->SetAlpha(state == SlotState::READY ? 1 : 0.55f);
}

void RelayRewardsSlotUI::Claim() {
  SetState(SlotState::CLAIMED);
  TickMark->SetScale(2.6f);
  Tween::Scale(TickMark, 1, 0.3f).Eased(Ease::OutBack);
  Template::Find("Effects/Burst").Instantiate(TickMark);
}

}  // namespace vym
