#include "dressup/looks/WardrobeTile.h"

#include "economy/wallet/PriceTag.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/Tile.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void WardrobeTile::Describe(Description<WardrobeTile, Component>& it) {
  it.Fields(FIELD(picture), FIELD(getButton));
}
REGISTER(WardrobeTile);

void WardrobeTile::SetInfo(const Sprite& thing, const std::string& tag) {
  picture->SetSprite(thing);
  auto* caption = node->Find("caption")->Get<Label>();
  caption->node->SetActive(!tag.empty());
  if (!tag.empty()) LocalizeConstants::SetCentredText(caption, TextLocalization::Get(tag));
}

void WardrobeTile::Show(bool isWorn, bool isMarked, const Price& price) {
  bool isForSale = !isMarked && price.amount > 0;
  node->Get<Tile>()->Show(isWorn ? Tile::State::Chosen : Tile::State::ToHave);
  node->Find("check")->SetActive(isMarked);
  node->Find("price")->SetActive(isForSale && !isWorn);
  getButton->SetActive(isForSale && isWorn);
  if (!isForSale) return;
  for (auto* tag : node->AllBelow<PriceTag>(Hidden::Too)) tag->Show(price);
}

void WardrobeTile::Hop() {
  Tween::KillAll(node);
  Tween::Scale(node, Vec2{1.08f, 1.08f}, 0.12f);
  After(0.14, {this, &WardrobeTile::Land});
}

void WardrobeTile::Land() { Tween::Scale(node, Vec2{1, 1}, 0.2f).Eased(Ease::OutBack); }

}  // namespace vym
