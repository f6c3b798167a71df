#include "economy/panels/OutOfCurrencyPopup.h"

#include "analytics/events/UnlockEvents.h"
#include "browse/chapters/ChapterListScript.h"
#include "economy/offers/IAPItem.h"
#include "economy/store/SwapCoinsBanner.h"
#include "economy/wallet/MovesTimer.h"
#include "economy/wallet/PriceTag.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Slider.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"
#include "ui/MathUtil.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using Types = UnlockableItemData::UnlockableItemTypes;

// Of the avatar screen, for events.
static constexpr const char* clothesAtStart = "out_of_coins_popup_clothes_start";

void OutOfCurrencyPopup::Describe(Description<OutOfCurrencyPopup, UnlockPopup>& it) {
  it.Fields(FIELD(requiredCoinsText), FIELD(totalCoinsText), FIELD(progress), FIELD(youHaveText),
            FIELD(BuyText));
}
REGISTER(OutOfCurrencyPopup);

void OutOfCurrencyPopup::Open(const UnlockableItemData& item, Ref<UnlockOwner> owner) {
  std::string currency = item.CurrencyName();
  auto told = [&](const std::string& name, const char* where) {
    return AnalyticsParameters{currency + "s", name, fmt::format("out_of_{}s_popup_{}", currency, where)};
  };
  Open(item, owner, item.AdPlacement(false),
       item.ItemType == Types::Dialougue ? told("response", "unlock_response")
       : item.ItemType == Types::Hair    ? told("hair_" + item.ItemSubType, "hair_ingame")
                                         : told("dress_" + item.ItemSubType + "_ingame", "clothes_ingame"),
       DynamicConstants::outofCurrencyOrder().GetOrder(currency, true));
}

void OutOfCurrencyPopup::OpenForAvatar(const UnlockableItemData& item, Ref<UnlockOwner> owner) {
  static const std::map<std::string, size_t> rows{{"cheap", 0}, {"expensive", 1}, {"exceptional", 2}};
  size_t row = rows.at(item.ItemSubType);
  std::vector<std::string> order;
  const auto& grid = DynamicConstants::outofCoinsInAppOrder();
  if (row < grid.size())
    order.assign(grid[row].begin(), grid[row].begin() + std::min<ptrdiff_t>(3, std::ssize(grid[row])));
  std::ranges::replace(order, "video", "ad");
  Open(item, owner, item.AdPlacement(false),
       {"coins", "dress_" + item.ItemSubType + "_ingame", clothesAtStart}, order);
}

void OutOfCurrencyPopup::ShowOutofMoves(const std::string& placement, const std::string& source,
                                        Ref<UnlockOwner> owner, int needed) {
  const IAPItem* free = IAPItem::Find("move_pack_free");
  UnlockableItemData moves{.ItemType = Types::Moves,
                           .CoinCost = needed,
                           .AdCost = free ? free->movesReward : 0,
                           .currencyType = Reward::Type::MOVE};
  Open(moves, owner, placement, {"moves", "level", source},
       DynamicConstants::outofCurrencyOrder().GetOrder("moves", true));
}

void OutOfCurrencyPopup::Open(const UnlockableItemData& item, Ref<UnlockOwner> owner,
                              const std::string& placement, const AnalyticsParameters& parameters,
                              std::vector<std::string> order) {
  bool moves = item.ItemType == Types::Moves;
  auto* popup =
      PopupManager::Instance().Open<OutOfCurrencyPopup>(moves ? "OutOfMovesPopup" : "OutOfCurrencyPopup");
  if (!popup) return;
  popup->adPlacement = placement;
  popup->FirebaseAnalyticsParameters = parameters;
  popup->SetInfo(item, owner, std::move(order));
  popup->ShowTexts();
  popup->Show();
}

void OutOfCurrencyPopup::ShowTexts() {
  if (data.ItemType == Types::Moves) {
    return youHaveText->SetText(LocalizeConstants::RequiredMovesLocalized());
  }
  const char* thing = data.ItemType == Types::Dialougue ? "unlock"
                      : data.ItemType == Types::Hair    ? "hair"
                                                        : "dress";
  titleText->SetText(TextLocalization::Get(fmt::format("not_enough_{}s", data.CurrencyName())));
  youHaveText->SetText(TextLocalization::Get(fmt::format("outofcoin_{}_iaporvideo", thing)));
}

void OutOfCurrencyPopup::EachFrame() {
  if (!BuyText) return;
  double left = MovesTimer::TimerCountDown();
  std::string time = SpanText(left, left < 3600 ? "mm:ss" : "hh:mm:ss");
  BuyText->SetText(LocalizeConstants::Filled("out_of_move_text_2", time));
}

void OutOfCurrencyPopup::CloseOpen() {
  if (auto* open = PopupManager::Instance().GetPopupOfType<OutOfCurrencyPopup>()) open->Close();
}

bool OutOfCurrencyPopup::CanSwap() const {
  return data.currencyType == Reward::Type::DIAMOND && StoreConstants::Covers({SwapCoinsBanner::Coins});
}

// A video brings moves; it doesn't lower what the chapter takes.
Price OutOfCurrencyPopup::Needed() const {
  return data.ItemType == Types::Moves ? data.FullPrice() : data.CurrentPrice();
}

void OutOfCurrencyPopup::Update() {
  if (finished) return;
  if (isServed) return OnPurchaseComplete();
  Price price = Needed();
  int balance = StoreConstants::BalanceOf(price.currency);
  if (balance >= price.amount) {
    if (videosSeen > 0 && FirebaseAnalyticsParameters.Source == clothesAtStart)
      UnlockEvents::OutOfCoinsCompletedPopupFirebaseEvents(FirebaseAnalyticsParameters.Item, "dress_start",
                                                           videosSeen);
    Ref<UnlockOwner> told = owner;
    CloseSilently();
    if (told) told->Enough();
    return;
  }
  if (data.ItemType == Types::Moves) return;
  requiredCoinsText->SetText(PriceTag::InText("need_more", {price.amount - balance, price.currency}));
  totalCoinsText->SetText(
      fmt::format("{} / {}", MathUtil::FormatNumber(balance), MathUtil::FormatNumber(price.amount)));
  progress->SetValue(float(balance) / float(price.amount));
  ShowSlots();
}

// First the player sees what came: a popup of its own says it.
void OutOfCurrencyPopup::OnPurchaseComplete() {
  if (finished) return;
  isServed = true;
  if (!IsOnTop()) return;
  bool enough = StoreConstants::Covers(Needed());
  Ref<UnlockOwner> told = owner;
  Close();
  GameData::Save(true);
  if (enough && told) told->Enough();
}

// --- Events

void OutOfCurrencyPopup::LogEvent(const std::string& action) const {
  if (action == "buy") return;
  const auto& told = FirebaseAnalyticsParameters;
  UnlockEvents::OutOfCoinsMovesPopupFirebaseEvents(told.Type, told.Item, told.Source, action);
}

std::string OutOfCurrencyPopup::Source() const { return "insufficient_tray_" + TypeForSource(); }

// For moves it is the screen that asked for them.
std::string OutOfCurrencyPopup::TypeForSource() const {
  if (data.ItemType != Types::Moves) return data.TypeName();
  std::string scene = GameConstants::ActiveSceneName();
  bool list = scene.starts_with("Story") || PopupManager::Instance().GetPopupOfType<ChapterListScript>();
  std::string place = scene.starts_with("Story")    ? "pause"
                      : scene == "ChapterEndScreen" ? "levelend"
                                                    : "storylanding_page";
  return "moves_" + place + (list ? "_chapterlist" : "");
}

std::string OutOfCurrencyPopup::OfferSource() const {
  if (data.ItemType == Types::Moves) return "insufficient_moves_tray";
  return fmt::format("insufficient_{}_tray_{}", data.CurrencyName(), data.TypeName());
}

std::string OutOfCurrencyPopup::AttemptSource() const {
  return fmt::format("not_enough_{}s_popup", data.CurrencyName());
}

}  // namespace vym
