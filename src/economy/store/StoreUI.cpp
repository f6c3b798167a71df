#include "economy/store/StoreUI.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/StoreEvents.h"
#include "economy/offers/IAPCard.h"
#include "economy/offers/PopupUpsellData.h"
#include "economy/store/SpecialOfferUIData.h"
#include "economy/store/StoreScript.h"
#include "economy/store/SwapCoinsBanner.h"
#include "engine/files/Resources.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/ScrollView.h"
#include "flow/Hold.h"
#include "remote/values/DynamicConstants.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void StoreUI::Describe(Description<StoreUI, Component>& it) {
  it.Fields(FIELD(myScrollRect), FIELD(SpecialOfferPanel), FIELD(OfferIAPHolder_small),
            FIELD(OfferIAPHolder_large), FIELD(CoinIAPHolder), FIELD(MoveIAPHolder), FIELD(DiamondsIAPHolder),
            FIELD(NoAdIAPHolder), FIELD(swapCoinsHolder), FIELD(subscriptionCoinsHolder), FIELD(coinTitle),
            FIELD(moveTitle), FIELD(diamondTitle), FIELD(subscriptionTitle))
      .Operations(OPERATION(Close));
}
REGISTER(StoreUI);

// --- The way here and back

namespace {
struct Visit {
  Reward::Type section = Reward::Type::NONE;
  std::string source;
  Action afterwards;
  bool atTop = false;
};
PerLaunch<Visit> visit;

void TellVisit(const char* action) {
  StoreEvents::OpenStoreEvents(action, visit->source, StoreUI::Section());
}
}  // namespace

std::string StoreUI::Section() {
  static const std::map<Reward::Type, const char*> names = {{Reward::Type::MOVE, "moves"},
                                                            {Reward::Type::DIAMOND, "diamonds"},
                                                            {Reward::Type::COINS_MOVES, "swap"},
                                                            {Reward::Type::SUBSCRIPTION_IAP, "passes"}};
  auto found = names.find(visit->section);
  return found == names.end() ? "coins" : found->second;
}

static void Load(Visit next) {
  if (G::isStoreLoaded) return;
  *visit = std::move(next);
  StoreScript::Local_Iap_Source = "store";
  G::isStoreLoaded = true;
  TellVisit("shown");
  Scenes::LoadAdditive("Store");
}

void StoreUI::Open(Reward::Type section, const std::string& source, Action afterwards) {
  Load({section, source, std::move(afterwards)});
}
void StoreUI::OpenTop(Reward::Type counter, const std::string& source, Action afterwards) {
  Load({counter, source, std::move(afterwards), true});
}

void StoreUI::Created() {
  flow::Hold::By(this, 4);
  for (const Ref<Popup>& popup : PopupManager::Instance().Popups) {
    if (!popup || !popup->node->IsActive()) continue;
    popup->Hide();
    hiddenPopups.push_back(popup);
  }
  music.Begin();
}

void StoreUI::Started() {
  StoreEvents::StoreUIEvents();
  static const Synced<bool> wasViewed{"iap_viewed"};
  if (!wasViewed.Exists()) {
    wasViewed = true;
    VymFireBaseHelper::UserProperty("iap_viewed", 1);
  }
  SetupStoreUI();
  DrawUpsell();
  OnStoreOpened->Raise();
  if (!visit->atTop && visit->section != Reward::Type::NONE) ScrollToSection(visit->section);
}

void StoreUI::Close() {
  if (!G::isStoreLoaded) return;  // it is already on its way out
  G::isStoreLoaded = false;
  TellVisit("close");
  Scenes::Unload("Store");
  flow::Hold::End(this);
  for (const Ref<Popup>& popup : hiddenPopups) {
    if (popup) popup->Enable(false);
  }
  PopupManager::Instance().ShadeOnce();
  OnStoreClosed->Raise();
  std::exchange(visit->afterwards, {})();
}

// The whole screen below may go, and the store with it.
void StoreUI::Disabled() {
  G::isStoreLoaded = false;
  music.End();
}

bool StoreUI::OnBackKey() {
  Close();
  return true;
}

void StoreUI::Tell(OpenScreens& screens) const { screens.store = visit->atTop ? "store" : visit->source; }

// --- What it shows

namespace {

IAPCard* PutCard(const std::string& card, Node* holder, const GeneralOffersConfig& offer) {
  auto* made = Template::Find("Store/" + card).Instantiate<IAPCard>(holder);
  if (!made || made->Show(offer.IAPID, offer.OfferType)) return made;
  Destroy(made->node);
  return nullptr;
}

// Cards stand side by side, and the last shelf is as wide as all others.
class Shelves {
 public:
  Shelves(Node* holder, size_t cards, size_t most)
      : holder(holder), left(cards), rows((cards + most - 1) / most) {}

  Node* Next() {
    if (free == 0) {
      free = (left + rows - 1) / rows;
      --rows;
      shelf = Template::Find("Store/Shelf").Instantiate(holder);
    }
    --free;
    --left;
    return shelf;
  }

 private:
  Node *holder, *shelf = nullptr;
  size_t left, rows, free = 0;
};

}  // namespace

void StoreUI::SetupStoreUI() {
  const StoreConfig* config = DynamicConstants::StoreOrder();
  if (!config) return;
  ShowSpecialOffers(*config);
  ShowPacks(config->CoinOffers, coinTitle, CoinIAPHolder);
  ShowPacks(config->MoveOffers, moveTitle, MoveIAPHolder);
  ShowPacks(config->DiamondsOffers, diamondTitle, DiamondsIAPHolder);
  if (auto* swap = Template::Find("Store/SwapCoinsBanner").Instantiate<SwapCoinsBanner>(swapCoinsHolder)) {
    swap->SetInfo({1, Reward::Type::DIAMOND}, SwapCoinsBanner::Coins);
  }
  ShowPerks(config->ExtraPerks);
  for (const char* pass : {"DoublePass", "AllAccessPass", "AdFreePass"}) {
    Template::Find(std::string("Store/") + pass).Instantiate(subscriptionCoinsHolder);
  }
  ShiftSubscriptionVisualChange();
}

void StoreUI::ShowSpecialOffers(const StoreConfig& config) {
  const auto& layouts = Resources::Shipped<SpecialOfferUIDataSO>("ScriptableObjects/SpecialOfferUIData");
  using enum SpecialOfferUIData::UI_Type;
  std::vector<const SpecialOffersConfig*> live[2];
  for (const SpecialOffersConfig& offer : config.SpecialOffers) {
    const SpecialOfferUIData* layout = layouts.GetUIData(offer.OfferID);
    if (!layout || offer.IAPID.empty() || !IAPItem::Find(offer.IAPID) || !offer.CanShow()) continue;
    // Whichever size comes first in the list stands above the other.
    if (live[0].empty() && live[1].empty() && layout->uiType == Small) OfferIAPHolder_small->MoveToFirst();
    live[size_t(layout->uiType)].push_back(&offer);
  }
  Shelves shelves(OfferIAPHolder_small, live[0].size(), 2);
  for (auto* offer : live[0]) PutCard("SmallOffer", shelves.Next(), *offer);
  for (auto* offer : live[1]) PutCard("LargeOffer", OfferIAPHolder_large, *offer);
}

void StoreUI::ShowPacks(const std::vector<GeneralOffersConfig>& offers, const Ref<Node>& title,
                        Node* holder) {
  std::vector<std::pair<const GeneralOffersConfig*, const char*>> packs;
  for (const GeneralOffersConfig& offer : offers) {
    const IAPItem* item = IAPItem::Find(offer.IAPID);
    if (!item) continue;
    using enum IAPItem::PackType;
    if (item->storeID.empty()) {
      PutCard("FreePack", holder, offer);
    } else {
      packs.emplace_back(&offer, item->packType == DiamondPack ? "DiamondPack"
                                 : item->packType == MovePack  ? "MovePack"
                                                               : "CoinPack");
    }
  }
  Shelves shelves(holder, packs.size(), 3);
  for (auto [offer, card] : packs) PutCard(card, shelves.Next(), *offer);
  title->SetActive(holder->ChildCount() > 0);
}

void StoreUI::ShowPerks(const std::vector<GeneralOffersConfig>& offers) {
  for (const GeneralOffersConfig& offer : offers) {
    if (offer.IAPID == "no_ads_pack") PutCard("NoAdsPanel", NoAdIAPHolder, offer);
  }
}

// The second pass is the one that all others are measured by: it opens the store.
void StoreUI::ShiftSubscriptionVisualChange() {
  Node* best = subscriptionCoinsHolder->Child(1);
  if (!best) return;
  best->SetParent(SpecialOfferPanel);
  best->MoveToFirst();
}

// The first visit of a run decides which single offer comes up next elsewhere.
void StoreUI::DrawUpsell() {
  static PerLaunch<bool> drawn{false};
  if (std::exchange(*drawn, true)) return;
  auto next = GameManager::popupUpsellData().GetNextIAPUpSell(true);
  if (next) PopupUpsellData::KeepSingleOffer(*next);
}

// --- Its sections

void StoreUI::ScrollToSection(Reward::Type currencyType) {
  const std::map<Reward::Type, Ref<Node>> targets = {{Reward::Type::MOVE, moveTitle},
                                                     {Reward::Type::DIAMOND, diamondTitle},
                                                     {Reward::Type::COINS_MOVES, swapCoinsHolder},
                                                     {Reward::Type::SUBSCRIPTION_IAP, subscriptionTitle}};
  auto found = targets.find(currencyType);
  Start(DelayedScroll(found == targets.end() ? coinTitle : found->second));
}

Task StoreUI::DelayedScroll(Ref<Node> target) {
  co_await Seconds(0.1);
  Node* content = myScrollRect->content;
  Rect all = content->WorldRect();
  float height = content->Size().y, hidden = height - myScrollRect->node->Size().y;
  float gap = target == swapCoinsHolder ? 100 : 50;  // above it; a title brings some room of its own
  float way = (all.Max().y - target->WorldRect().Max().y) / all.size.y * height - gap;
  float share = hidden > 0 ? 1 - std::clamp(way / hidden, 0.f, 1.f) : 1;
  Tween::Scroll(myScrollRect, {myScrollRect->HorizontalPosition(), share}, 0.6f).Eased(Ease::OutSine);
}

}  // namespace vym
