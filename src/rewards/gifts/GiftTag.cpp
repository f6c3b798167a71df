#include "rewards/gifts/GiftTag.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/MathUtil.h"

using namespace engine;

namespace vym {

void GiftTag::Describe(Description<GiftTag, Component>& it) {
  it.Fields(FIELD(coins), FIELD(diamonds), FIELD(moves));
}
REGISTER(GiftTag);

void GiftTag::Show(const std::vector<Price>& gift) {
  using enum Reward::Type;
  for (auto [currency, label] :
       {std::pair(COIN, coins), std::pair(DIAMOND, diamonds), std::pair(MOVE, moves)}) {
    auto part = std::ranges::find(gift, currency, &Price::currency);
    int amount = part == gift.end() ? 0 : part->amount;
    label->node->Parent()->SetActive(amount > 0);
    label->SetText(MathUtil::FormatNumber(amount));
  }
}

}  // namespace vym
