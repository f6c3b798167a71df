#pragma once

#include "economy/panels/UnlockPopup.h"

namespace vym {

class PriceTag;

// The player can pay for what was chosen: asks whether to, and offers videos in place of the price.
class BuyPanelPopup : public UnlockPopup {
 public:
  static void Describe(engine::Description<BuyPanelPopup, UnlockPopup>& it);

  static void Open(const UnlockableItemData& item, engine::Ref<UnlockOwner> owner);
  static void CloseOpen();

  std::string Source() const override { return "sufficient_tray_" + ItemName(); }
  std::string OfferSource() const override;
  std::string AllAccessSource() const override {
    return "buypanel_all_access_pass_" + (data.comboType.empty() ? ItemName() : data.comboType);
  }
  std::string BadgeSource() const override { return "buypanel_" + ItemName(); }
  std::string CardPlace() const override { return "tray"; }
  std::string ItemName() const override;
  std::string AdPlacement() const override { return data.AdPlacement(true); }

 protected:
  void Update() override;
  void LogEvent(const std::string& action) const override;
  std::string AttemptSource() const override { return "buy_panel"; }
  std::string StepsSource() const override { return "sufficient_tray"; }

 private:
  engine::Ref<PriceTag> balance;
};

}  // namespace vym
