#include "analytics/events/StoreEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "economy/offers/IAPItem.h"
#include "engine/text/Numbers.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "ui/popups/Popup.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using E = EventContext;

// --- The store

void StoreEvents::OpenStoreEvents(const std::string& action, const std::string& source,
                                  const std::string& button) {
  OpenScreens open = E::Screens();
  bool inChapter = source == "ingame";
  VymFireBaseHelper::LogFireBaseEvent("open_store",
                                      {Common::PlayedLast(),
                                       Common::LastLevel(),
                                       {"button_tap", button},
                                       {"source", inChapter ? E::GetInGameSource() : source},
                                       {"screen", *E::lastBgChange, inChapter},
                                       {"minigame", open.minigame, Optional},
                                       {"minigame_level", open.minigameLevel, open.minigameLevel >= 0},
                                       Common::StoryType(),
                                       {"action", action}});
}

void StoreEvents::StoreUIEvents() {
  static const OnDevice<int> wasTold{"ftue_open_store"};
  if (!wasTold.Exists()) {
    VymFireBaseHelper::LogFireBaseEvent(
        "ftue_open_store", {Common::StoryType(), {"source", "ftue_open_store"}, {"action", "open"}});
  }
  wasTold = 1;
}

// --- Special offers

void StoreEvents::SpecialOfferFirebaseEvents(const std::string& action, const std::string& source,
                                             const ShownOffer& offer, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent(offer.single ? "single_offer_iap_popup" : "display_special_offer_popup",
                                      {{"iap_name", offer.product->ID, offer.single},
                                       {"button_name", button_name, Optional},
                                       Common::ScreenId(),
                                       Common::PlayedLast(),
                                       Common::LastLevel(),
                                       {"action", action},
                                       {"source", source},
                                       {"product_id", offer.product->storeID},
                                       {"count_coins", offer.product->coinsReward},
                                       {"count_moves", offer.product->movesReward},
                                       {"count_diamonds", offer.product->diamondsReward},
                                       Common::StoryType(),
                                       {"offer_name", offer.name},
                                       {"page_no", offer.page, offer.page != -1},
                                       {"iap_price", Numbers::Round(offer.product->defaultPrice, 2)}});
}

std::string StoreEvents::GetSpecialOfferSource() {
  static const std::map<std::string, const char*> places = {{"_StoriesSelection", "home"},
                                                            {"ChapterEndScreen", "levelend"},
                                                            {"ChapterStartScreen", "level_select"}};
  if (G::isStoreLoaded) return "spl_offer_store";
  auto place = places.find(Scenes::ActiveName());
  return fmt::format("spl_offer_{}{}", place == places.end() ? "pause" : place->second,
                     G::isSettingsPopup ? "_settings" : "");
}

// --- Stories and their chapters

void StoreEvents::TriggerStoryIapEvent(const std::string& eventName, const std::string& action,
                                       const std::string& button_name, const IAPItem* product,
                                       const StoryOffer& offer) {
  OpenScreens open = E::Screens();
  VymFireBaseHelper::LogFireBaseEvent(
      eventName, {Common::Part(),
                  Common::LastLevel(),
                  {"action", action},
                  Common::Rewound(),
                  {"button_name", button_name, Optional},
                  {"iap_price", product ? Numbers::ToText(product->localizedPrice()) : ""},
                  {"status", "ftue", eventName == "display_storyunlckd_by_iap_congrts_popup"},
                  {"bg_name", open.background, Optional},
                  {"screen_id", *G::screen_id, Optional},
                  {"product_id", product ? product->storeID : ""},
                  {"selectedPack", offer.selectedPack, Optional},
                  {"packsDisplayed", offer.packsDisplayed, Optional},
                  {"combo_type", open.comboType, Optional},
                  {"type", *E::unlockPopupType},
                  {"source", offer.source}});
}

void StoreEvents::TriggerStoryIapBadgeEvent(const IAPItem& product, const std::string& position,
                                            const std::string& source, const std::string& item_code) {
  VymFireBaseHelper::LogFireBaseEvent("display_unlock_story_by_iap_adbadge",
                                      {Common::Part(),
                                       Common::LastLevel(),
                                       {"action", "shown"},
                                       {"iap_price", Numbers::ToText(product.localizedPrice())},
                                       {"source", source, Optional},
                                       {"position", position},
                                       {"combo_type", E::Screens().comboType, Optional},
                                       {"item_code", item_code, Optional},
                                       {"product_id", product.storeID}});
}

void StoreEvents::TriggerAllAccessBadgeEvent(const std::string& action, const std::string& position,
                                             const std::string& source, const std::string& item_code) {
  VymFireBaseHelper::LogFireBaseEvent("display_all_access_adbadge",
                                      {Common::Part(),
                                       Common::LastLevel(),
                                       {"action", action},
                                       {"source", source, Optional},
                                       {"combo_type", E::Screens().comboType, Optional},
                                       {"item_code", item_code, Optional},
                                       {"position", position}});
}

// --- After a chapter, and passes

void StoreEvents::DisplayEndLevelOffers(const std::string& action, const IAPItem& product,
                                        const std::string& type) {
  Place ended = Place::Ended();
  VymFireBaseHelper::LogFireBaseEvent("display_end_level_offers",
                                      {Common::Part(ended),
                                       {"level", ended.Combined()},
                                       {"action", action},
                                       {"type", type},
                                       {"source", "end_screen"},
                                       {type == "iap" ? "product_id" : "offer_iap", product.storeID}});
}

void StoreEvents::UpsellPopup(const std::string& event, const std::string& action, const std::string& source,
                              const std::string& button_name, const std::string& productID,
                              const std::string& IAPName) {
  OpenScreens open = E::Screens();
  bool isAllAccess = event == "display_all_access_pass_upsell";
  VymFireBaseHelper::LogFireBaseEvent(event,
                                      {Common::Part(),
                                       Common::Level(),
                                       {"source", source},
                                       {"minigame", open.minigame, Optional},
                                       {"minigame_level", open.minigameLevel, open.minigameLevel >= 0},
                                       {"button_name", button_name, Optional},
                                       {"product_id", productID, Optional},
                                       {"iap_name", IAPName, Optional},
                                       {"floater_creative", *G::FloaterCreative, source == "floater_home"},
                                       {"item_code", *E::item_code, isAllAccess && !E::item_code->empty()},
                                       {"experiment", "all_access_pass_variant", isAllAccess},
                                       {"variant", G::AllAccessPassVariantLabel(), isAllAccess},
                                       {"variant_action", action, isAllAccess},
                                       {"story_type", E::GetCurrentStoryType(), G::IsMicrodramaStory()},
                                       {"action", action}});
}

void StoreEvents::UpsellRewardPopup(const std::string& action, const std::string& source,
                                    const std::string& button_name, int coins, int diamonds,
                                    const std::string& productID, const std::string& IAPName) {
  OpenScreens open = E::Screens();
  bool both = (coins > 0) == (diamonds > 0);
  VymFireBaseHelper::LogFireBaseEvent("congratulation_popup",
                                      {Common::Part(),
                                       Common::Level(),
                                       {"source", source},
                                       {"minigame", open.minigame, Optional},
                                       {"minigame_level", open.minigameLevel, open.minigameLevel >= 0},
                                       {"product_id", productID, Optional},
                                       {"iap_name", IAPName, Optional},
                                       {"button_name", button_name, Optional},
                                       {"currency_type", both        ? "coins_diamonds"
                                                         : coins > 0 ? "coins"
                                                                     : "diamonds"},
                                       {"count_coins", coins, Optional},
                                       {"count_diamonds", diamonds, Optional},
                                       {"action", action, Optional}});
}

}  // namespace vym
