#include "analytics/events/UnlockEvents.h"

#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/UnlockableItemData.h"
#include "economy/store/StoreScript.h"
#include "engine/text/Letters.h"
#include "engine/text/Numbers.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using E = EventContext;
using Parameters = std::vector<EventParms>;
using Types = UnlockableItemData::UnlockableItemTypes;

static EventParms ChapterNumber() { return {"level", G::currentChapterNumber}; }

static std::string NameOf(Reward::Type currency) {
  return currency == Reward::Type::DIAMOND ? "diamond" : currency == Reward::Type::MOVE ? "move" : "coin";
}

static void AddTo(Parameters& all, Parameters more) {
  all.insert(all.end(), std::make_move_iterator(more.begin()), std::make_move_iterator(more.end()));
}

// --- Answers

void UnlockEvents::unlockDialogueAttemptFirebaseEvents(const UnlockableItemData& answer, bool unlocked,
                                                       const std::string& source) {
  E::unlockDialogueCode = answer.ItemCode;
  std::string currency = NameOf(answer.currencyType);
  VymFireBaseHelper::LogFireBaseEvent(
      unlocked ? "unlock_item" : "unlock_item_attempt",
      {Common::Part(),
       ChapterNumber(),
       Common::StoryType(),
       {"source", source},
       {"item_type", "dialogue"},
       Common::Rewound(),
       {"item_code", *E::unlockDialogueCode},
       {"item_category", "dialogue"},
       {"action", *VymAdHelper::lastVideoType},
       {"type", *VymAdHelper::lastVideoPlaceMent},
       {"screen_id", *E::UnlockDailogueScreen},
       Common::SecondsInChapter(),
       {"currency_type", currency},
       {"parallel_track", E::GetParallelTrack(), Optional},
       {"count_total_" + currency, answer.CoinCost},
       {"dialogue_type", *E::dialogue_type},
       {"discount_by_rv", answer.ladder.discount, Optional},
       {"button_name", E::DiscountStep(), Optional},
       {"ftue_category_unlock_order", unlocked ? Common::FirstOfCategory("Dialogue") : "", Optional},
       {"ad_retry_count", *VymAdHelper::TryCount, Optional},
       {"body_type", E::BodyType()},
       {"count_video", answer.VideosWatched()}});
  E::unlockDialogueWith = *VymAdHelper::lastVideoType;
}

void UnlockEvents::UnlockResponseFirebaseEvents(const UnlockableItemData& answer, const Price& paid,
                                                Share share, int videos) {
  std::string currency = NameOf(paid.currency);
  std::string source = VymFireBaseHelper::spendVirtualCurrency(paid, "response", share);
  VymFireBaseHelper::LogFireBaseEvent("unlock_response", {Common::Part(),
                                                          ChapterNumber(),
                                                          Common::StoryType(),
                                                          {currency + "_source", source},
                                                          {"cost", paid.amount}});

  E::UnlockDialogSource = "ingame";
  E::unlockDialogueWith = source;
  E::unlockDialogueCode = answer.ItemCode;
  bool hasLadder = answer.AdCost > 0, discounted = paid.amount < answer.CoinCost;
  std::string action = !hasLadder         ? "coins"
                       : paid.amount == 0 ? "videos"
                       : discounted       ? "combined"
                                          : currency;
  Parameters event{Common::Part(),
                   Common::CombinedLevel(),
                   Common::StoryType(),
                   {"item_code", *E::unlockDialogueCode},
                   {"item_type", "dialogue"},
                   {"dialogue_type", *E::dialogue_type},
                   Common::Rewound(),
                   {"screen_id", *E::UnlockDailogueScreen},
                   {"source", *E::UnlockDialogSource},
                   Common::SecondsInChapter(),
                   {"ad_retry_count", *VymAdHelper::TryCount, Optional},
                   {"ftue_category_unlock_order", Common::FirstOfCategory("Dialogue"), Optional},
                   {"parallel_track", E::GetParallelTrack(), Optional},
                   {"discount_by_rv", answer.ladder.discount, hasLadder},
                   {"body_type", E::BodyType()},
                   {"action", action}};
  if (hasLadder) {
    AddTo(event, {{"count_" + currency, paid.amount}, {"count_video", videos}});
  } else {
    AddTo(event, {{"count", currency}, {currency + "_spent", source}});
  }
  AddTo(event, {{"currency_type", currency},
                // Reports count every lowered price as a way of three videos.
                {"count_total_video", discounted ? 3 : answer.AdCost},
                {"count_total_" + currency, answer.CoinCost},
                {"spent_type", source},
                {"item_category", "dialogue"}});
  VymFireBaseHelper::LogFireBaseEvent("unlock_item", std::move(event));
}

void UnlockEvents::MarkDialogueAapUpsellShown() { E::dialogueAapUpsellShown = true; }

void UnlockEvents::LogDialogueAapOptionTap(const std::string& dialogueItemCode) {
  std::string screen = E::UnlockDailogueScreen->empty() ? *G::screen_id : *E::UnlockDailogueScreen;
  bool known = !dialogueItemCode.empty();
  VymFireBaseHelper::LogFireBaseEvent(
      "display_dialogues_screen",
      {Common::Rewound(),
       Common::Part(),
       ChapterNumber(),
       {"action", "tap"},
       {"screen_type", "locked"},
       Common::StoryType(),
       {"iap_name", "all_access"},
       {"screen_id", screen, Optional},
       {known ? "item_code" : "iap_name", known ? dialogueItemCode : "all_access"}});
}

// --- Panels

// What every panel that sells something ends with.
static Parameters PanelEnd(const std::string& action) {
  OpenScreens open = E::Screens();
  return {{"unlock_redirect", *E::unlock_redirect, Optional},
          {"unlock_retry", *E::unlock_retry, Optional},
          {"discount_by_rv", open.discount, Optional},
          {"screen_id", *G::screen_id, Optional},
          {"coin_balance", StoreConstants::totalCoins},
          {"move_balance", StoreConstants::totalMoves},
          {"diamond_balance", StoreConstants::totalDiamonds},
          {"iap_name", open.iapName, Optional},
          {"action", action}};
}

static void TellDressPanel(const std::string& action) {
  Parameters event{Common::Part(),
                   ChapterNumber(),
                   {"clothes_id", E::dressParams->clothID},
                   {"action_done", E::dressParams->origin},
                   {"body_type", E::BodyType()},
                   Common::Rewound(),
                   {"character", Letters::Lower(E::dressParams->charName), Optional}};
  AddTo(event, PanelEnd(action));
  VymFireBaseHelper::LogFireBaseEvent("buy_dress_panel", std::move(event));
}

void UnlockEvents::UpdateDressParams(int clothID, const std::string& origin, const std::string& charName) {
  *E::dressParams = {clothID, origin, charName};
}

void UnlockEvents::ShowBuyPanelEvents(int clothID, const std::string& origin, const std::string& charName,
                                      const std::string& popupAct) {
  E::RelayDiscountNewEventName = "buy_dress_panel";
  UpdateDressParams(clothID, origin, charName);
  TellDressPanel(popupAct);
}

void UnlockEvents::CloseDressBuyPanelEvents() { TellDressPanel("close"); }

void UnlockEvents::ShowBuyPanelEventsHair(int id, const std::string& action) {
  E::RelayDiscountNewEventName = "buy_hair_panel";
  E::HairID = id;
  Parameters event{
      Common::Part(),    ChapterNumber(), {"item_category", "hair"}, {"body_type", E::BodyType()},
      Common::Rewound(), {"item_no", id}};
  AddTo(event, PanelEnd(action));
  VymFireBaseHelper::LogFireBaseEvent("buy_hair_panel", std::move(event));
}

void UnlockEvents::CloseBuyPanelEventsHair() { ShowBuyPanelEventsHair(E::HairID, "close"); }

void UnlockEvents::UnlockDialogueBuyPanelEvents(const std::string& action, const std::string& itemcode,
                                                const std::string& button_name, const std::string& source) {
  E::RelayDiscountNewEventName = "buy_dialogue_panel";
  OpenScreens open = E::Screens();
  VymFireBaseHelper::LogFireBaseEvent("buy_dialogue_panel",
                                      {Common::Part(),
                                       Common::StoryType(),
                                       Common::LastLevel(),
                                       Common::Rewound(),
                                       {"action", action},
                                       {"source", source, Optional},
                                       {"button_name", button_name},
                                       {"item_code", itemcode},
                                       {"item_type", "dialogue"},
                                       {"coin_balance", StoreConstants::totalCoins},
                                       {"move_balance", StoreConstants::totalMoves},
                                       {"diamond_balance", StoreConstants::totalDiamonds},
                                       {"discount_by_rv", open.discount, Optional},
                                       {"iap_name", open.iapName, Optional},
                                       {"screen_id", *E::UnlockDailogueScreen}});
}

void UnlockEvents::DisplayDialogueBuyPanelEvent(const std::string& action, const std::string& button_name,
                                                const std::string& dialogue_code,
                                                const std::string& scene_id) {
  VymFireBaseHelper::LogFireBaseEvent("display_dialogue_panel", {Common::Part(),
                                                                 Common::LastLevel(),
                                                                 {"action", action},
                                                                 {"button_name", button_name},
                                                                 {"item_category", "dialogue"},
                                                                 {"item_code", dialogue_code},
                                                                 {"item_type", "dialogue"},
                                                                 {"screen_id", scene_id}});
}

void UnlockEvents::OutOfCoinsAttemptPopupFirebaseEvents(const std::string& item,
                                                        const std::string& actiondone, int videocount) {
  const IAPItem* free = IAPItem::Find("coin_pack_free");
  VymFireBaseHelper::LogFireBaseEvent("get_out_of_coins_video_attempt",
                                      {Common::Part(),
                                       ChapterNumber(),
                                       {"item", item},
                                       {"action_done", actiondone},
                                       {"video_count", videocount},
                                       {"coins", free ? free->coinsReward : 0}});
}

void UnlockEvents::OutOfCoinsMovesPopupFirebaseEvents(const std::string& type, const std::string& item,
                                                      const std::string& source, const std::string& action) {
  G::rewarded_video_source = source;
  StoreScript::Local_Iap_Source = source;
  E::RelayDiscountNewEventName =
      type == "diamonds" ? "out_of_diamonds_tray" : "out_of_coins_moves_popup_shown";
  bool moves = type == "moves";
  int balance = moves                ? *StoreConstants::totalMoves
                : type == "diamonds" ? *StoreConstants::totalDiamonds
                                     : *StoreConstants::totalCoins;
  OpenScreens open = E::Screens();
  VymFireBaseHelper::LogFireBaseEvent(E::RelayDiscountNewEventName,
                                      {Common::StoryType(),
                                       {"type", type},
                                       Common::Part(E::Told()),
                                       {"source", source},
                                       {"level", E::Told().chapter},
                                       {"story_rewind", E::Rewound(), E::IsStorySceneActive()},
                                       {"balance_" + type, balance},
                                       {"item", item},
                                       {"body_type", E::BodyType()},
                                       {"discount_by_rv", open.discount, Optional},
                                       {"iap_name", open.iapName, Optional},
                                       {"unlock_redirect", *E::unlock_redirect, Optional},
                                       {"unlock_retry", *E::unlock_retry, Optional},
                                       {"screen_id", *G::screen_id, Optional},
                                       {"product_id", open.products, moves},
                                       {"action", action}});
}

void UnlockEvents::OutOfCoinsCompletedPopupFirebaseEvents(const std::string& item,
                                                          const std::string& actiondone, int videocount) {
  VymFireBaseHelper::LogFireBaseEvent("get_out_of_coins_video_completed",
                                      {{"content_name", G::getStoryName(E::Told().story)},
                                       {"level", E::Told().chapter},
                                       {"item", item},
                                       {"action_done", actiondone},
                                       {"video_count", videocount}});
}

void UnlockEvents::IapGetFirebaseEvents(const IAPItem& product, const std::string& source,
                                        std::string sourceType, const std::string& offer_name,
                                        int totalAttempt) {
  bool atEnd = G::ActiveSceneName() == "ChapterEndScreen", forMoves = sourceType == "moves";
  if (forMoves) sourceType = atEnd ? "moves_levelend" : "moves_levelselect";
  OpenScreens open = E::Screens();
  const StoreScript::StoreFirebaseParam& offer = StoreScript::StoreEventParam;
  bool isOffer = offer.id == product.storeID;
  VymFireBaseHelper::LogFireBaseEvent("iap_get", {{"offer_name", offer_name, Optional},
                                                  {"product_id", product.storeID},
                                                  {"session", G::sessionCount},
                                                  Common::Rewound(),
                                                  {"days_since_install", G::daysSinceInstall},
                                                  Common::PlayedLast(),
                                                  Common::StoryType(),
                                                  {"level", E::Told().chapter},
                                                  {"gameplays", G::totalGameplays},
                                                  {"source", source},
                                                  {"iap_name", product.ID},
                                                  {"count_coins", product.coinsReward, Optional},
                                                  {"count_moves", product.movesReward, Optional},
                                                  {"count_diamonds", product.diamondsReward, Optional},
                                                  // Twice, as reports know it.
                                                  {"source_type", "", forMoves},
                                                  {"source_type", sourceType, Optional},
                                                  {"source_scene", E::GetSceneNameForAnalytics()},
                                                  {"body_type", E::BodyType()},
                                                  {"screen_id", *G::screen_id, Optional},
                                                  {"offer_type", offer.offer_type, isOffer},
                                                  {"offer_amount", offer.offer_amount, isOffer},
                                                  {"unlock_redirect", *E::unlock_redirect, Optional},
                                                  {"unlock_retry", *E::unlock_retry, Optional},
                                                  {"item_name", *E::item_name, Optional},
                                                  {"item_code", *E::item_code, Optional},
                                                  {"bg_name", open.background, Optional},
                                                  {"type", *E::unlockPopupType, Optional},
                                                  {"screen_id", *G::screen_id, Optional},
                                                  {"total_attempt", totalAttempt, Optional},
                                                  {"combo_type", open.comboType, Optional},
                                                  {"iap_price", Numbers::Round(product.defaultPrice, 2)}});
}

// --- Prices that fall with each video

static void TellDiscount(const std::string& event, const std::string& action, const std::string& button,
                         const EventParms& source, const UnlockableItemData& item) {
  int progress = item.VideosWatched();
  Price now = item.PriceAfter(progress), next = item.PriceAfter(progress + 1);
  std::string currency = NameOf(now.currency) + "s";
  bool isThing = item.ItemType == Types::Outfit || item.ItemType == Types::Hair;
  bool isAnswer = item.ItemType == Types::Dialougue, hair = item.ItemType == Types::Hair;
  VymFireBaseHelper::LogFireBaseEvent(event,
                                      {Common::Part(),
                                       ChapterNumber(),
                                       {"discount_by_rv", item.ladder.discount},
                                       {"total_" + currency, now.amount, Optional},
                                       {"dicount_" + currency, next.amount, now.amount > 0},
                                       source,
                                       {"button_name", button, Optional},
                                       {"item_category",
                                        isAnswer ? "dialogue"
                                        : hair   ? "hair"
                                                 : "dress",
                                        isThing || isAnswer},
                                       {"item_type", isAnswer ? "dialogue" : "assets", isThing || isAnswer},
                                       {"item_name",
                                        isAnswer ? "dialogue"
                                        : hair   ? "hair"
                                                 : item.ItemSubType,
                                        isThing || isAnswer},
                                       {"item_code", item.uniqueID},
                                       {"screen_id", *G::screen_id},
                                       {"body_type", E::BodyType()},
                                       {"character", item.owner},
                                       Common::Rewound(),
                                       {"action", action}});
}

void UnlockEvents::RelayDiscountEvent(const std::string& action, const std::string& button_name,
                                      const std::string& source, const UnlockableItemData& item) {
  TellDiscount("rvd_tray_panel", action, button_name, {"source", source}, item);
}

void UnlockEvents::RelayDiscountNewEvent(const std::string& action, const std::string& button_name,
                                         const UnlockableItemData& item) {
  if (E::RelayDiscountNewEventName->empty()) return;
  TellDiscount(E::RelayDiscountNewEventName, action, button_name,
               {"source", *StoreScript::Local_Iap_Source, Optional}, item);
}

// --- Outfit and hairstyle together

static void TellCombo(const std::string& event, const std::string& action, Parameters special) {
  Parameters all{Common::Part(), ChapterNumber(), {"screen_id", *G::screen_id, Optional}};
  AddTo(all, std::move(special));
  all.push_back({"action", action, Optional});
  VymFireBaseHelper::LogFireBaseEvent(event, std::move(all));
}

void UnlockEvents::HairDressComboPopup(const std::string& action, const std::string& source,
                                       const std::string& button_name) {
  TellCombo("dress_hair_combo_feature_popup", action,
            {{"source", source},
             {"bg_name", E::Screens().background, Optional},
             {"button_name", button_name, Optional}});
}

void UnlockEvents::HairDressGetButton(const std::string& action, const std::string& source,
                                      const std::string& combo_type) {
  TellCombo(
      "get_button_combo_feature", action,
      {{"item_category", "combo_dress_hair"}, {"source", source}, {"combo_type", combo_type, Optional}});
}

void UnlockEvents::HairDressBuyPanel(const std::string& action, const std::string& source,
                                     const std::string& combo_type, const std::string& button_name) {
  TellCombo("combo_feature_buy_panel", action,
            {{"source", source},
             {"combo_type", combo_type, Optional},
             {"button_name", button_name, Optional},
             {"iap_name", E::Screens().iapName, Optional}});
}

// --- The store's exchange, and buttons that ask for a video

void UnlockEvents::SwapCoinsUnlockItem(const Price& got, int coins, const std::string& source, Share share) {
  std::string currency = NameOf(got.currency);
  VymFireBaseHelper::LogFireBaseEvent(
      "unlock_item", {Common::PlayedLast(),
                      Common::LastLevel(),
                      {"screen_id", *G::screen_id, Optional},
                      {"item_name", fmt::format("swap_currency_{}s", currency)},
                      {"item_type", "swap_currency"},
                      {"action", "coins"},
                      {"count_" + currency + "s", got.amount},
                      {"count_total_" + currency + "s", StoreConstants::BalanceOf(got.currency)},
                      {"count_coins", coins},
                      {"currency_type", currency},
                      {"coins_spent", share == Share::Bought ? "bought" : "earned"},
                      {"source", source}});
}

void UnlockEvents::TriggerToasMessageEvent(const Price& wanted, int coins, const std::string& source) {
  std::string currency = NameOf(wanted.currency) + "s";
  VymFireBaseHelper::LogFireBaseEvent("toast_message",
                                      {Common::PlayedLast(),
                                       Common::LastLevel(),
                                       {"action", "shown"},
                                       {"type", fmt::format("swap_{}_no_coins_notification", currency)},
                                       {"count_" + currency, wanted.amount},
                                       {"count_coins", coins},
                                       {"coin_balance", StoreConstants::totalCoins},
                                       {"move_balance", StoreConstants::totalMoves},
                                       {"source", source}});
}

void UnlockEvents::TriggerTapItemEvent(const std::string& source, const std::string& source_type) {
  bool atEnd = G::ActiveSceneName() == "ChapterEndScreen";
  std::string type = source_type != "moves" ? source_type : atEnd ? "moves_levelend" : "moves_levelselect";
  VymFireBaseHelper::LogFireBaseEvent("tap_item_button", {Common::Part(E::Told()),
                                                          Common::StoryType(),
                                                          {"level", E::Told().chapter},
                                                          {"action", "tap"},
                                                          {"source", source},
                                                          {"source_type", type}});
}

}  // namespace vym
