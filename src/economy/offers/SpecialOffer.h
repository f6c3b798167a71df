#pragma once

#include <optional>
#include <string>
#include <vector>

#include "economy/offers/IAPItem.h"
#include "engine/app/PerLaunch.h"
#include "engine/text/DateTime.h"
#include "engine/tree/Component.h"
#include "engine/tree/Task.h"
#include "state/Saved.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// For a while a pack of coins has a better one beside it.
struct SpecialOfferData {
  struct Offer {
    std::string original_IAP_ID, offer_IAP_ID;  // by what the store calls them
    int offer_coins = 0, original_coins = 0;
    int offer_benefit = 0;           // percent
    std::string offer_benefit_type;  // "bonus" or "discount"
    int coin_image_type = 0, bonus_image_type = 0;
    RECORD(original_IAP_ID, offer_IAP_ID, offer_coins, original_coins, offer_benefit, offer_benefit_type,
           coin_image_type, bonus_image_type)
  };
  std::string end_time;
  float popup_frequency = 0;  // hours between two showings
  std::vector<Offer> offer_list;
  RECORD(end_time, popup_frequency, offer_list)
};

// The timed offers, once the remote values have brought some.
class SpecialOffer {
 public:
  static inline const Synced<engine::DateTime> offerPopupShownAt{"offerShownAt"};

  // Once the server has said which: its value "offers_iap_data".
  static engine::Task LoadData();
  // Empty or unreadable: there are none.
  static void SetupOfferData(const std::string& text);
  static bool isDataReady();
  static bool isPopupFrequrncyMet();
  static const SpecialOfferData& Data() { return **specialOfferData; }
  // Never below nothing.
  static double SecondsLeft();
  // "2 days", and on the last one "23:05:09".
  static std::string GetTimeLeftString();

 private:
  static inline engine::PerLaunch<std::optional<SpecialOfferData>> specialOfferData;
};

// The card of one of them.
class SpecialOfferHandler : public engine::Component {
 public:
  static void Describe(engine::Description<SpecialOfferHandler, engine::Component>& it);
  void init(const SpecialOfferData::Offer& data);
  void onTapBuy();

 private:
  const IAPItem* offered = nullptr;
  engine::Ref<engine::Image> coinImage;
  engine::Ref<engine::Label> originalCoinsTF, offerCoinsTF, originalPriceTF, offerPriceTF, BonusAmountTF;
};

}  // namespace vym
