#pragma once

#include <string>
#include <vector>

#include "analytics/events/StoreEvents.h"
#include "economy/offers/SpecialIAPOfferData.h"
#include "remote/values/Reward.h"
#include "ui/popups/Popup.h"

namespace engine {
class Pager;
}

namespace vym {

class SpecialOfferPopupUI;

// The special offers, page by page: it begins with the one after those that the player has seen, and ends
// where it began.
class SpecialOfferUIHandler : public Popup {
 public:
  static void Describe(engine::Description<SpecialOfferUIHandler, Popup>& it);

  // Single: only the offer that is next. Nothing opens when there is nothing to offer.
  static void SelfInstantiate(engine::Action closeCallback, const std::string& source, bool single = false);

  void Show() override;
  void Close() override;
  // From its counters. It closes, and a new one comes after the store.
  void OpenStore(Reward::Type section);
  void OnPageChanged(int newPage);
  void Buy(const SpecialOfferPopupUI& page);

 private:
  struct Due {
    SpecialIAPOfferData offer;
    int place;  // in the rotation
  };
  static std::vector<Due> DueOffers(const std::string& source, bool single);
  static void Return(engine::Action closeCallback);
  void SetInfo(const std::vector<Due>& offers, engine::Action onCloseAction, bool single,
               const std::string& source);
  void LogEvent(const std::string& action, const std::string& button_name = "") const;

  engine::Ref<engine::Pager> scrollSnap;
  engine::Ref<engine::Node> HUD;
  std::vector<engine::Ref<SpecialOfferPopupUI>> offerPopupUI;
  std::vector<int> curentOrder;
  int currentPage = 0;
  bool SinglePage = false;
  engine::Action OnSpecialOfferCloseAction;
};

}  // namespace vym
