#include "dressup/looks/WardrobeTile.h"

#include "economy/wallet/PriceTag.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/Tile.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void WardrobeTile::Describe(Description<WardrobeTile, Component>& it) {
  it.Fields(FIELD(ground), FIELD(picture), FIELD(getButton));
}
REGISTER(WardrobeTile);

void WardrobeTile::SetInfo(const Sprite& thing, const std::string& tag, bool isMirrored) {
  picture->SetSprite(thing);
  picture->node->SetScale({isMirrored ? -1.f : 1.f, 1});
  auto* caption = node->Find("caption")->Get<Label>();
  caption->node->SetActive(!tag.empty());
  if (!tag.empty()) caption->SetText(TextLocalization::Get(tag));
}

void WardrobeTile::Show(bool worn, bool marked, const Price& costs, bool sold) {
  isWorn = worn;
  isMarked = marked;
  isSold = sold;
  price = costs;
  Update();
}

void WardrobeTile::Update() const {
  bool isForSale = !isMarked && price.amount > 0;
  node->Need<Tile>()->Show(isWorn ? Tile::State::Chosen : Tile::State::ToHave);
  static constexpr Color pink[] = {Color::FromBytes(0xffdfe6ff), Color::FromBytes(0xf2a3c0ff)};
  auto* window = node->Find("window/color")->Get<Image>();
  window->SetColor(isWorn ? pink[0] : ground.at(0));
  window->SetGradient(isWorn ? pink[1] : ground.at(1));
  node->Find("check")->SetActive(isMarked);
  getButton->SetActive(isForSale && isWorn && isSold);
  Node* costs = node->Find("price");
  costs->SetActive(isForSale && !getButton->IsActive());
  costs->Need<Image>()->SetSprite(Sprite::FromPath("UI/Pill"));  // gold looks like a button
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
