/*
 * Shows the special offers as pages of one popup and remembers on the device where the rotation
 * goes on next time. SelfInstantiate collects the offers that are due, opens the popup, and calls
 * SetInfo before Show, because the event sent by Show reads the current page. Pages and their
 * places in the rotation are kept in two lists with the same index. A visit to the store closes
 * the popup and hands the caller's callback on to the new one that Return opens.
 */
#include "economy/offers/SpecialOfferUIHandler.h"

#include "analytics/events/StoreEvents.h"
#include "browse/opening/ChapterSelectionPopup.h"
#include "economy/offers/SpecialOfferPopupUI.h"
#include "economy/panels/UnlockPopup.h"
#include "economy/store/StoreUI.h"
#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Pager.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void SpecialOfferUIHandler::Describe(Description<SpecialOfferUIHandler, Popup>& it) {
  it.Fields(FIELD(scrollSnap), FIELD(HUD)).Operations(OPERATION(OnPageChanged));
}
REGISTER(SpecialOfferUIHandler);

// The place in the rotation that comes next.
static const OnDevice<int> nextCorousalID{"nextCorousalID"};

// --- What is due

static int Wrapped(int place, size_t count) {
  // Also right for places below 0: with 4 in all, -1 becomes 3 and 4 becomes 0. The count must not
  // be 0.
  int all = int(count);
  return (place % all + all) % all;
}

// Goes once round the rotation from its starting place, or stops at the first usable offer when
// single. With four places and a start at 3, the order is 3, 0, 1, 2. Places without an offer, or
// whose product is not in the catalogue, are left out, so that SpecialOfferPopupUI::Setup can rely
// on the product.
std::vector<SpecialOfferUIHandler::Due> SpecialOfferUIHandler::DueOffers(const std::string& source,
                                                                         bool single) {
  const auto& order = GameManager::popupUpsellData().corousalUpsellOrder;
  const auto& offers = SpecialOfferDataSO::Shipped();
  int first = single && source == "floater_home" ? *G::FloaterOfferIndex : *nextCorousalID;
  std::vector<Due> due;
  for (size_t i = 0; i < order.size() && !(single && due.size() == 1); ++i) {
    int place = Wrapped(first + int(i), order.size());
    auto offer = std::ranges::find(offers.data, order[size_t(place)], &SpecialIAPOfferData::upsellType);
    if (offer == offers.data.end() || !IAPItem::Find(offer->IapID)) {
      Log::Warning("there is no special offer for place {} of the rotation", place);
      continue;
    }
    due.push_back({*offer, place});
  }
  // The next opening starts one place later even if nobody turns a page; OnPageChanged sets it
  // anew when someone does.
  if (!due.empty()) nextCorousalID = Wrapped(*nextCorousalID + 1, order.size());
  return due;
}

// --- Opening

void SpecialOfferUIHandler::SelfInstantiate(Action closeCallback, const std::string& source, bool single) {
  std::vector<Due> due = DueOffers(source, single);
  if (due.empty()) return;
  auto* popup = PopupManager::Instance().Open<SpecialOfferUIHandler>("SpecialOfferPopup");
  if (!popup) return;
  popup->SetInfo(due, std::move(closeCallback), single, source);
  popup->Show();
}

static std::string PlaceOfSingleOffer(const std::string& source) {
  if (G::isStoreLoaded) return "store";
  bool isHome = Scenes::ActiveName() == "_StoriesSelection" &&
                !PopupManager::Instance().GetPopupOfType<ChapterSelectionPopup>();
  // The floater keeps its own name on the home screen, so that its offers can be told from the
  // others there.
  return isHome && source != "floater_home" ? "home" : source;
}

void SpecialOfferUIHandler::SetInfo(const std::vector<Due>& offers, Action onCloseAction, bool single,
                                    const std::string& source) {
  SinglePage = single;
  secondsToAutoPlay = 4;
  HUD->SetActive(!G::isStoreLoaded);  // which has its own
  OnSpecialOfferCloseAction = std::move(onCloseAction);
  G::offer_source = single ? PlaceOfSingleOffer(source) : source;
  for (const Due& due : offers) {
    auto* page = Template::Find("UI/SpecialOfferPage").Instantiate<SpecialOfferPopupUI>(scrollSnap->content);
    page->Setup(due.offer);
    offerPopupUI.push_back(page);
    // Pushed together with the page, so that OnPageChanged can find the place of a page by its
    // index.
    curentOrder.push_back(due.place);
  }
  scrollSnap->Refresh();
  GameData::Save(true);
}

void SpecialOfferUIHandler::Show() {
  Popup::Show();
  LogEvent("shown");
}

void SpecialOfferUIHandler::LogEvent(const std::string& action, const std::string& button_name) const {
  const SpecialOfferPopupUI& page = *offerPopupUI[size_t(currentPage)];
  StoreEvents::SpecialOfferFirebaseEvents(
      action, G::offer_source, {page.GetOfferIDName(), page.Product(), currentPage, SinglePage}, button_name);
}

// Whoever comes back sees what follows the last one that they looked at.
void SpecialOfferUIHandler::OnPageChanged(int newPage) {
  nextCorousalID =
      Wrapped(curentOrder[size_t(newPage)] + 1, GameManager::popupUpsellData().corousalUpsellOrder.size());
  // The pages go round: of four, going from 3 to 0 is a step to the next, and from 0 to 3 a step
  // back. It has to be worked out before currentPage changes.
  bool toNext = newPage == Wrapped(currentPage + 1, offerPopupUI.size());
  currentPage = newPage;
  LogEvent("shown", toNext ? "right_swipe" : "left_swipe");
}

void SpecialOfferUIHandler::Buy(const SpecialOfferPopupUI& page) {
  // An empty source leaves only "store" or "home" as a place; anywhere else the result is empty
  // and offer_source stays what SetInfo made it.
  std::string place = SinglePage ? PlaceOfSingleOffer("") : "";
  if (!place.empty()) G::offer_source = "single_offer_" + place;
  page.Product()->Tap(G::offer_source, "", page.GetOfferIDName());
  if (SinglePage) LogEvent("tap", "iap");
}

// --- Leaving

void SpecialOfferUIHandler::Close() {
  LogEvent("close", "close");
  Popup::Close();
  OnSpecialOfferCloseAction();
}

void SpecialOfferUIHandler::OpenStore(Reward::Type section) {
  // Not this class's Close, which would run the callback now; it is to wait until the popup that
  // follows the store is closed.
  Popup::Close();
  StoreUI::OpenTop(section, StoreEvents::GetSpecialOfferSource(),
                   Action::Free(&SpecialOfferUIHandler::Return, OnSpecialOfferCloseAction));
}

void SpecialOfferUIHandler::Return(Action closeCallback) {
  SelfInstantiate(std::move(closeCallback), "spl_offer_store_close");
}

// --- A button that leads here

class SpecialOfferButton : public Component {
 public:
  static void Describe(Description<SpecialOfferButton, Component>& it) {
    it.Operations(OPERATION(ShowPopup));
  }
  void ShowPopup() {
    // The popup that asks to unlock makes room first, so that the offers do not open while it is
    // still there.
    if (UnlockPopup* asks = UnlockPopup::FindOpen()) asks->Close();
    SpecialOfferUIHandler::SelfInstantiate({}, StoreEvents::GetSpecialOfferSource());
  }
};
REGISTER(SpecialOfferButton);

}  // namespace vym
