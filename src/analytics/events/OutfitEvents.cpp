#include "analytics/events/OutfitEvents.h"

#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "dressup/outfits/DressSelectionBase.h"
#include "economy/offers/UnlockableItemData.h"
#include "engine/app/Contains.h"
#include "engine/text/Letters.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using E = EventContext;
using Parameters = std::vector<EventParms>;

OutfitEvents::Payment OutfitEvents::Payment::For(const UnlockableItemData& item, const Price& paid,
                                                 const std::string& by) {
  return {item.FullPrice(), paid, item.AdCost, item.VideosWatched(), by};
}

// --- What many of them say

static std::string CurrencyName(Reward::Type currency) {
  return currency == Reward::Type::DIAMOND ? "diamond" : "coin";
}

static void Append(Parameters& all, Parameters more) {
  all.insert(all.end(), std::make_move_iterator(more.begin()), std::make_move_iterator(more.end()));
}

// "TLNN_S155_C2_you_cheap_0", with "_P2" behind it on a track.
static std::string ThingCode(const std::string& character, const std::string& thing) {
  int track = E::GetParallelTrack();
  return fmt::format("{}_S{}_C{}_{}_{}{}", G::getStoryName(), G::currentStoryNumber,
                     G::combinedChapterNumber(), Letters::Lower(character), thing,
                     track > 0 ? fmt::format("_P{}", track) : "");
}
static std::string OutfitCode(const std::string& character, const std::string& label,
                              const std::string& number) {
  return ThingCode(character, fmt::format("{}_{}", label, number));
}
static std::string HairCode(const std::string& character, int hair) {
  return ThingCode(character, fmt::format("hair_{}", hair));
}

static std::string DressNumber(const std::string& mcdressid) { return mcdressid.empty() ? "0" : mcdressid; }
static std::string ItemName(const std::string& label) { return label == "terrific" ? "exceptional" : label; }

static EventParms Body() { return {"body_type", E::BodyType()}; }
static EventParms DressUpAgain() { return {"dressup", G::retry_dressup ? "retry" : "continue"}; }
static EventParms Redirect() { return {"unlock_redirect", *E::unlock_redirect, Optional}; }
static EventParms AdRetries() { return {"ad_retry_count", *VymAdHelper::TryCount, Optional}; }
static EventParms Retry() { return {"unlock_retry", *E::unlock_retry, Optional}; }
static EventParms TrackNumber() { return {"parallel_track", E::GetParallelTrack(), Optional}; }
static EventParms Discount() { return {"discount_by_rv", E::Screens().discount, Optional}; }
static EventParms DiscountStep() { return {"button_name", E::DiscountStep(), Optional}; }
static EventParms ItemKind() {
  return {"type_of_item", DressSelectionBase::dressupCostId > 0 ? "special" : "normal"};
}

static int PriceIndex(const std::string& label) {
  static constexpr const char* paid[] = {"cheap", "expensive", "terrific"};
  auto found = std::ranges::find(paid, label);
  return found == std::end(paid) ? -1 : int(found - paid);
}

static int VideosFor(const Price& price) {
  UnlockableItemData item;
  item.SetPrice(price);
  return item.AdCost;
}

static bool IsVideo(const std::string& by) { return by == "video" || by == "rv_to_Interstitial_video"; }
static bool IsMoney(const std::string& by) { return by == "earned" || by == "bought"; }

// What it once took to get it.
static Parameters CostOf(const std::string& by, const std::optional<Price>& price) {
  if (by == "default") return {{"cost", 0}};
  if (!price) return {};
  if (IsMoney(by)) return {{"cost", price->amount}};
  if (IsVideo(by)) return {{"video_count", VideosFor(*price)}};
  return {};
}

// --- The avatar screen

void OutfitEvents::TriggerAvatarEvents(const std::string& action, int dress, int hair, int color,
                                       bool nameChanged) {
  static constexpr const char* labels[] = {"cheap", "expensive", "default", "terrific"};
  bool isOver = action == "submit" || action == "skip";
  std::string outfit = labels[dress >= 1 && dress <= 4 ? dress - 1 : 0];
  VymFireBaseHelper::LogFireBaseEvent(
      isOver ? "tap_avatar_screen" : "display_avatar_screen",
      {{"name_value", nameChanged ? "customized_name" : "default_name", isOver},
       {"content_name", G::getStoryName()},
       {"level", 1},
       Body(),
       {"action", action},
       Common::Rewound(),
       {"dress_id", ThingCode("you", "dress_" + outfit), isOver},
       {"hair_id", ThingCode("you", fmt::format("hair_{}", hair)), isOver},
       {"face_id", ThingCode("you", fmt::format("face_{}", color)), isOver},
       {"source", G::currentStoryNumber < 38 ? "start" : "ingame"}});
}

void OutfitEvents::SkinEvents(const std::string& action, const std::string& event, int face) {
  VymFireBaseHelper::LogFireBaseEvent(event, {Common::Part(),
                                              {"face_id", face},
                                              Body(),
                                              {"level", G::currentChapterNumber},
                                              Common::Rewound(),
                                              {"action", action}});
}

void OutfitEvents::HairEvents(const std::string& action, const std::string& event, int hair) {
  VymFireBaseHelper::LogFireBaseEvent(event, {Common::Part(),
                                              {"hair_id", hair},
                                              Body(),
                                              {"level", G::currentChapterNumber},
                                              Common::Rewound(),
                                              {"action", action}});
}

void OutfitEvents::BodyTypeEvent() {
  VymFireBaseHelper::LogFireBaseEvent("tap_bodytype_avatar", {Common::Part(),
                                                              Body(),
                                                              Common::LastLevel(),
                                                              {"unlock_source", "default"},
                                                              {"character", "you"},
                                                              {"action_done", "start"}});
}

// --- The trays

void OutfitEvents::DisplayPopup(const std::string& action, const std::string& dressupID) {
  auto config = G::GetStoryConfig();
  VymFireBaseHelper::LogFireBaseEvent(
      "display_ingame_popup", {{"action", action},
                               Common::Part(),
                               {"type", config && config->HairOptionAvailable() ? "dress_hair" : "dress"},
                               {"source", dressupID.empty() ? "ingame_1" : "ingame_2"},
                               DressUpAgain(),
                               Common::Rewound(),
                               {"interstitial_counter", *G::Interstitial_counter},
                               Body(),
                               {"coin_balance", StoreConstants::totalCoins},
                               {"move_balance", StoreConstants::totalMoves},
                               {"screen_id", *G::screen_id},
                               {"level", G::currentChapterNumber}});
  G::Interstitial_counter = 0;
  VymFireBaseHelper::LogFireBaseEvent(
      "red_dot_notify",
      {Common::Part(), {"screen_id", *G::screen_id}, Common::CombinedLevel(), {"category", "hair"}});
}

static void TellGetButton(const std::string& kind, const EventParms& which, const std::string& source,
                          const Price& price) {
  bool diamonds = price.currency == Reward::Type::DIAMOND;
  VymFireBaseHelper::LogFireBaseEvent("get_button_" + kind,
                                      {Common::PlayedLast(),
                                       {"level", *G::lastCombinedChapterThisSession},
                                       which,
                                       {"source", source},
                                       Body(),
                                       {"currency_type", CurrencyName(price.currency)},
                                       {diamonds ? "count_diamonds" : "count_coins", price.amount},
                                       Common::Rewound(),
                                       {"item_category", kind}});
}
void OutfitEvents::TriggerGetButtonDressEvents(const std::string& dress_type, const std::string& source,
                                               const Price& price) {
  TellGetButton("dress", {"dress_type", dress_type}, source, price);
}
void OutfitEvents::TriggerGetButtonHairEvents(int item_no, const std::string& source, const Price& price) {
  TellGetButton("hair", {"item_no", item_no}, source, price);
}

void OutfitEvents::DressupTabChangeEvents(const std::string& type) {
  VymFireBaseHelper::LogFireBaseEvent("tap_styling_category", {Common::Part(),
                                                               Common::CombinedLevel(),
                                                               {"action", "tap"},
                                                               Body(),
                                                               {"button_name", type},
                                                               Common::Rewound(),
                                                               Redirect(),
                                                               Retry(),
                                                               {"source", "ingame"}});
}

void OutfitEvents::DressUpEvents(const std::string& eventName, const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent(eventName, {Common::Part(),
                                                  Common::LastLevel(),
                                                  Body(),
                                                  Redirect(),
                                                  Retry(),
                                                  {"coin_balance", StoreConstants::totalCoins},
                                                  {"move_balance", StoreConstants::totalMoves},
                                                  Common::Rewound(),
                                                  {"source", source}});
}

// --- What was chosen

void OutfitEvents::CharacterSelectedClothes(const std::string& charName, const std::string& dressName,
                                            const std::string& dresslabel, const std::string& actionDone,
                                            const std::string& mcdressid, const std::string& action,
                                            const std::string& eventname, const std::string& combo_type) {
  bool isFree = dresslabel == "default" || !combo_type.empty();
  std::string by = isFree ? "default" : G::GetDressUnlockSource(dressName);
  const DressCost* cost = DynamicConstants::GetDressUnlockDataByIndex(PriceIndex(dresslabel));
  std::string number = mcdressid.empty() ? "0" : "1";
  Parameters event{TrackNumber(),
                   {"dress_name", OutfitCode(charName, dresslabel, number)},
                   Common::Part(),
                   {"dress_label", dresslabel},
                   Body(),
                   {"level", G::currentChapterNumber},
                   Common::Rewound(),
                   {"unlock_source", by},
                   DressUpAgain(),
                   Redirect(),
                   Retry()};
  Append(event, CostOf(by, cost ? std::optional(cost->ToPrice()) : std::nullopt));
  Append(event, {{"combo_type", combo_type, Optional},
                 {"character", Letters::Lower(charName)},
                 {"multiple_dressid", number},
                 {"action", action, Optional},
                 {"action_done", actionDone}});
  VymFireBaseHelper::LogFireBaseEvent(eventname, std::move(event));
}

void OutfitEvents::SelectHairEvents(int itemNo, const std::string& charName, const std::string& eventName,
                                    const Price& price, const std::string& combo_type) {
  std::string stored = G::GetHairUnlockSource(itemNo);
  Parameters event{Common::Part(),
                   Common::CombinedLevel(),
                   {"item_category", "hair"},
                   {"item_no", itemNo},
                   Common::Rewound(),
                   {"action_done", GetDressIdForEvents("ingame")},
                   {"character", Letters::Lower(charName)},
                   TrackNumber(),
                   {"item_code", HairCode(charName, itemNo)}};
  if (stored == "assets_coins" && price.amount > 0) {
    Append(event, {{"cost", price.amount}});
  } else if (!IsMoney(stored)) {
    Append(event, CostOf(stored, price.amount > 0 ? std::optional(price) : std::nullopt));
  }
  Append(event, {DressUpAgain(),
                 Redirect(),
                 Retry(),
                 Body(),
                 {"combo_type", combo_type, Optional},
                 {"unlock_source", combo_type.empty() ? stored : "default"}});
  VymFireBaseHelper::LogFireBaseEvent(eventName.empty() ? "select_character_hair" : eventName,
                                      std::move(event));
}

// --- What became the player's

void OutfitEvents::ClothesFirebaseEvents(int clothesid, const std::string& actiondone, const Payment& payment,
                                         const std::string& charactername, const std::string& mcdressid) {
  std::string label = GetDressLabel(clothesid, actiondone), number = DressNumber(mcdressid);
  bool isPaid = PriceIndex(label) >= 0;
  Parameters event{{"dress_name", OutfitCode(charactername, label, number)},
                   Common::Part(),
                   {"dress_label", label},
                   Common::CombinedLevel(),
                   {"unlock_source", payment.by},
                   {"character", Letters::Lower(charactername)},
                   {"multiple_dressid", number},
                   {"action_done", actiondone}};
  if (isPaid && IsMoney(payment.by)) {
    Append(event, {{"cost", payment.full.amount}, {"currency_type", CurrencyName(payment.full.currency)}});
  }
  if (isPaid && IsVideo(payment.by)) Append(event, {{"video_count", payment.totalVideos}});
  Append(event, {{"source", *E::clothes_source}});
  VymFireBaseHelper::LogFireBaseEvent("clothes", std::move(event));
  unlockItemFirebaseEvents(E::clothes_source, charactername, payment, label, number);
}

static Parameters HowOutfitWasPaid(const OutfitEvents::Payment& payment) {
  std::string by = payment.by, currency = CurrencyName(payment.full.currency);
  int total = payment.full.amount;
  Parameters paid{{"currency_type", currency}, {currency + "_spent", by, by != "default"}};
  if (by == "combined") {
    Append(paid, {{"count_total_video", payment.totalVideos},
                  {"count_total_" + currency, total},
                  {"count_" + currency, payment.paid.amount},
                  {"count_video", payment.videos},
                  {"type", "assets_combined"},
                  {"action", "combined"}});
  } else if (IsMoney(by)) {
    Append(paid, {{"type", "assets_" + currency},
                  {"action", currency},
                  {"count", total},
                  {"count_total_" + currency, total}});
  } else if (IsVideo(by)) {
    Append(paid, {{"action", by},
                  {"type", *VymAdHelper::lastVideoPlaceMent},
                  {"count_total_" + currency, total},
                  {"count_video", payment.totalVideos}});
  }
  return paid;
}

void OutfitEvents::unlockItemFirebaseEvents(const std::string& source, const std::string& charactername,
                                            const Payment& payment, const std::string& dresslabel,
                                            const std::string& mcdressid) {
  std::string name = ItemName(dresslabel);
  bool isCombo = dresslabel.find("combo") != dresslabel.npos;
  Parameters event{Common::Part(),
                   {"level", G::currentChapterNumber},
                   Common::StoryType(),
                   Common::Rewound(),
                   {"source", source},
                   {"item_name", name},
                   {"item_type", "assets"},
                   {"item_category", "dress"},
                   TrackNumber(),
                   Common::SecondsInChapter(),
                   Redirect(),
                   Retry(),
                   {"ftue_category_unlock_order", Common::FirstOfCategory("Dress"), Optional},
                   {"character_name", Letters::Lower(charactername)},
                   {"action_done", mcdressid == "1" ? "ingame_2" : "ingame_1"},
                   DressUpAgain(),
                   ItemKind(),
                   {"item_code", OutfitCode(charactername, name, DressNumber(mcdressid))}};
  if (!isCombo) event.push_back(Discount());
  event.push_back(DiscountStep());
  event.push_back(AdRetries());
  Append(event, HowOutfitWasPaid(payment));
  event.push_back(Body());
  VymFireBaseHelper::LogFireBaseEvent("unlock_item", std::move(event));
}

static Parameters HowHairWasPaid(const OutfitEvents::Payment& payment) {
  std::string currency = CurrencyName(payment.full.currency);
  int total = payment.full.amount;
  EventParms fullPrice{"count_total_" + currency, total}, videos{"count_video", payment.videos},
      allVideos{"count_total_video", payment.totalVideos};
  if (payment.by == "combined") {
    return {
        {"type", "assets_combine"}, allVideos, fullPrice, {"count_" + currency, payment.paid.amount}, videos,
        {"currency_type", currency}};
  }
  if (IsVideo(payment.by)) return {{"type", *VymAdHelper::lastVideoPlaceMent}, allVideos, fullPrice, videos};
  if (!IsMoney(payment.by)) return {};
  return {{"count_" + currency, payment.paid.amount},
          fullPrice,
          {"type", "assets_" + currency},
          {currency + "_spent", payment.by},
          {"currency_type", currency}};
}

void OutfitEvents::unlockItemFirebaseEventsHair(int id, const std::string& charactername,
                                                const Payment& payment, const std::string& source_panel) {
  Parameters event{Common::Part(),
                   Common::CombinedLevel(),
                   Common::StoryType(),
                   Common::Rewound(),
                   {"source", source_panel},
                   {"item_type", "assets"},
                   {"item_category", "hair"},
                   {"action_done", GetDressIdForEvents("ingame")},
                   {"item_no", id},
                   {"character_name", charactername},
                   Common::SecondsInChapter(),
                   Redirect(),
                   Retry(),
                   AdRetries(),
                   Discount(),
                   DiscountStep(),
                   {"ftue_category_unlock_order", Common::FirstOfCategory("Hair"), Optional},
                   TrackNumber(),
                   {"item_code", HairCode(charactername, id)},
                   DressUpAgain()};
  Append(event, HowHairWasPaid(payment));
  std::string action = IsMoney(payment.by)   ? CurrencyName(payment.full.currency) + "s"
                       : IsVideo(payment.by) ? "video"
                                             : payment.by;
  Append(event, {Body(), {"action", action}});
  VymFireBaseHelper::LogFireBaseEvent("unlock_item", std::move(event));
}

// --- Videos for them

void OutfitEvents::TellVideo(const UnlockableItemData& item, const std::string& source) {
  int count = item.VideosWatched();
  if (item.ItemType == UnlockableItemData::UnlockableItemTypes::Hair) {
    int number = std::atoi(item.ItemSubType.c_str());
    return unlockItemAttemptFirebaseEventsHair(number, item.owner, count, item.FullPrice(), source);
  }
  std::string label = item.ItemSubType == "exceptional" ? "terrific" : item.ItemSubType;
  std::string tray = E::Screens().dressUp;  // none: the avatar screen, where outfits count from 1
  int place = PriceIndex(label) + (tray.empty() ? 1 : 2);
  unlockOutfitVideoAttemptEvents(place, tray.empty() ? "start" : "ingame", item.owner, count, source, label,
                                 tray == "_2" ? "1" : "", item.currencyType);
}

void OutfitEvents::unlockOutfitVideoAttemptEvents(int clothID, const std::string& origin,
                                                  const std::string& charName, int video_count,
                                                  const std::string& source, const std::string& dresslabel,
                                                  const std::string& mcdressid, Reward::Type currencyType) {
  E::clothes_source = source;
  std::string number = DressNumber(mcdressid);
  std::string where = origin != "ingame" ? (origin == "start" ? origin : "")
                      : number == "0"    ? "ingame_1"
                      : number == "1"    ? "ingame_2"
                                         : "";
  VymFireBaseHelper::LogFireBaseEvent("clothes_unlocked_by_video_attempt",
                                      {Common::Part(),
                                       {"level", G::currentChapterNumber},
                                       {"clothes_id", clothID},
                                       {"action_done", where},
                                       {"character", Letters::Lower(charName)},
                                       {"video_count", video_count},
                                       {"dress_label", dresslabel},
                                       {"dress_name", OutfitCode(charName, dresslabel, number)},
                                       {"source", source}});
  unlockItemAttemptFirebaseEvents(origin, source, charName, video_count, dresslabel, number, currencyType);
}

void OutfitEvents::unlockItemAttemptFirebaseEvents(const std::string& origin, const std::string& source,
                                                   const std::string& charactername, int count,
                                                   const std::string& dresslabel,
                                                   const std::string& mcdressid, Reward::Type currencyType) {
  VymFireBaseHelper::LogFireBaseEvent(
      "unlock_item_attempt", {Common::Part(),
                              {"level", G::currentChapterNumber},
                              Common::StoryType(),
                              {"source", source},
                              {"item_type", "assets"},
                              {"item_name", ItemName(dresslabel)},
                              Common::Rewound(),
                              {"character_name", Letters::Lower(charactername)},
                              {"action_done", origin == "ingame" ? GetDressIdForEvents(origin) : origin},
                              {"action", *VymAdHelper::lastVideoType},
                              {"currency_type", CurrencyName(currencyType)},
                              Common::SecondsInChapter(),
                              {"item_category", "dress"},
                              AdRetries(),
                              TrackNumber(),
                              {"item_code", OutfitCode(charactername, dresslabel, DressNumber(mcdressid))},
                              DressUpAgain(),
                              Redirect(),
                              Retry(),
                              {"type", GetDressPlacement(origin, source, dresslabel, currencyType)},
                              ItemKind(),
                              Discount(),
                              DiscountStep(),
                              Body(),
                              {"count_video", count}});
}

void OutfitEvents::unlockItemAttemptFirebaseEventsHair(int id, const std::string& charactername, int count,
                                                       const Price& total, const std::string& source) {
  std::string place = source == "buy_panel" ? "buypanel" : "no_coins";
  VymFireBaseHelper::LogFireBaseEvent(
      "unlock_item_attempt", {Common::Part(),
                              Common::CombinedLevel(),
                              Common::StoryType(),
                              {"source", source},
                              {"item_type", "assets"},
                              {"item_category", "hair"},
                              {"item_no", id},
                              Common::Rewound(),
                              {"action_done", GetDressIdForEvents("ingame")},
                              {"character_name", Letters::Lower(charactername)},
                              {"action", *VymAdHelper::lastVideoType},
                              Common::SecondsInChapter(),
                              Discount(),
                              TrackNumber(),
                              DiscountStep(),
                              AdRetries(),
                              DressUpAgain(),
                              Redirect(),
                              Retry(),
                              {"item_code", HairCode(charactername, id)},
                              {"type", PlacementsForBody("hair", place, total.currency)},
                              Body(),
                              {fmt::format("count_total_{}s", CurrencyName(total.currency)), total.amount},
                              {"count_video", count}});
}

// --- Names

std::string OutfitEvents::GetDressLabel(int id, const std::string& action) {
  static constexpr const char* atStart[] = {"", "cheap", "expensive", "terrific", "default"};
  static constexpr const char* ingame[] = {"start_default", "ingame_default", "cheap", "expensive",
                                           "terrific"};
  return id < 0 || id > 4 ? "" : action == "start" ? atStart[id] : ingame[id];
}

std::string OutfitEvents::PlacementsForBody(const std::string& HairOrDress, const std::string& place,
                                            Reward::Type currencyType) {
  static constexpr std::array kinds{"hair", "hd", "pd", "td"};
  const char* panel = place == "buypanel" ? "suffpanel" : place == "no_coins" ? "insuffpanel" : nullptr;
  if (!panel || !Contains(kinds, HairOrDress)) return "";
  return fmt::format("{}_{}_{}s", HairOrDress, panel, CurrencyName(currencyType));
}

std::string OutfitEvents::GetDressPlacement(const std::string& origin, const std::string& source,
                                            const std::string& dresslabel, Reward::Type currencyType) {
  static constexpr const char* tiers[] = {"hd", "pd", "td"};
  int index = PriceIndex(dresslabel == "exceptional" ? "terrific" : dresslabel);
  if (index < 0) return "";
  const char* tier = tiers[index];
  bool enough = source == "buy_panel" || source.starts_with("sufficient_tray_");
  bool missing = source.starts_with("not_enough_") || source.starts_with("insufficient_tray_");
  if (origin == "ingame" && (enough || missing)) {
    return PlacementsForBody(tier, enough ? "buypanel" : "no_coins", currencyType);
  }
  if (origin != "start") return "";
  if (source == "buy_panel") return fmt::format("{}_video_start_buypanel", tier);
  return source == "not_enough_coins_popup" ? fmt::format("{}_video_start_no_coins", tier) : "";
}

std::string OutfitEvents::GetDressIdForEvents(const std::string& prefix) {
  return prefix + E::Screens().dressUp;
}

}  // namespace vym
