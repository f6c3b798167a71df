#include "dressup/trays/DressUpTray.h"

#include "dressup/looks/WardrobeTile.h"
#include "dressup/outfits/PayFor.h"
#include "dressup/trays/DressupManager.h"
#include "economy/offers/UnlockOffers.h"
#include "economy/panels/UnlockPopup.h"
#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "state/StoreConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void DressUpTray::Describe(Description<DressUpTray, Component>& it) { it.Fields(FIELD(row)); }

void DressUpTray::Add(int number, const Sprite& thing, const std::string& word, UnlockableItemData item) {
  auto* tile = Template::Find(TileTemplate()).Instantiate<WardrobeTile>(row);
  tile->SetInfo(thing, word, IsMirrored());
  tile->node->Need<Button>()->click.Add({this, &DressUpTray::OnTap, number});
  tile->node->FindBelow("getButton")->Need<Button>()->click.Add({this, &DressUpTray::Buy});
  things.push_back({number, std::move(item), tile});
}

std::string DressUpTray::WordFor(std::string_view tag) {
  std::string word = Letters::Lower(std::string(tag));
  return TextLocalization::Exists("dresstag_" + word) ? "dresstag_" + word : "#" + word;
}

const UnlockableItemData* DressUpTray::Item(int number) const {
  auto found = std::ranges::find(things, number, &Thing::number);
  return found == things.end() ? nullptr : &found->item;
}

void DressUpTray::ShowTiles(bool together) const {
  for (const Thing& thing : things) {
    thing.tile->Show(thing.number == worn, IsOwned(thing.number), thing.item.CurrentPrice(), !together);
  }
}

void DressUpTray::PriceChanged() { node->GetAbove<DressupManager>()->ShowState(); }

// A row that scrolls begins with what is worn.
void DressUpTray::Enabled() {
  auto* scroll = row->GetAbove<ScrollView>();
  auto chosen = std::ranges::find(things, worn, &Thing::number);
  if (!scroll || chosen == things.end()) return;
  Layout::Update(row);
  scroll->Reveal(chosen->tile->node);
}

void DressUpTray::PointAtOwned() const {
  for (const Thing& thing : things) {
    if (IsOwned(thing.number)) thing.tile->Hop();
  }
}

void DressUpTray::OnTap(int number) {
  int before = worn;
  Try(number);
  if (worn == before) return node->GetAbove<DressupManager>()->SellApart();
  if (!IsWornOwned()) UnlockOffers::UpdateCountShowStoryIAP(Kind());
}

void DressUpTray::Try(int number) {
  const UnlockableItemData* item = Item(number);
  if (!item) return;
  bool isNew = std::exchange(worn, number) != number;
  // Its last video was watched before prices changed.
  if (!IsOwned(number) && item->IsFree()) Pay(true);
  if (isNew) node->GetAbove<DressupManager>()->TryOn();
}

// --- Buying

void DressUpTray::Buy() {
  const UnlockableItemData* item = Item(worn);
  if (!item || IsWornOwned()) return;
  bool enough = StoreConstants::Covers(item->CurrentPrice());
  TellGetButton(enough ? "sufficient_panel" : "insufficient_panel");
  isBuying = enough;
  UnlockPopup::Open(*item, this);
  if (enough) TellPanel("shown");
}

bool DressUpTray::Pay(bool byVideos) {
  if (IsWornOwned()) return true;
  auto payment = PayFor(*Item(worn), byVideos, Kind());
  if (!payment) return false;
  Own(worn);
  TellBought(*payment);
  node->GetAbove<DressupManager>()->Bought();
  return true;
}

// Whoever doesn't buy sees what is free.
void DressUpTray::Closed() {
  if (std::exchange(isBuying, false)) TellPanel("close");
  if (!IsWornOwned()) PointAtOwned();
}

}  // namespace vym
