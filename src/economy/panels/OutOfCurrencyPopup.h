#pragma once

#include "economy/panels/UnlockPopup.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace vym {

// The player lacks coins, diamonds or moves for what was chosen: how many, and how to get them. Once there is
// enough, it gives way to what was chosen.
class OutOfCurrencyPopup : public UnlockPopup {
 public:
  static void Describe(engine::Description<OutOfCurrencyPopup, UnlockPopup>& it);

  static void Open(const UnlockableItemData& item, engine::Ref<UnlockOwner> owner);
  // For an outfit of the avatar screen, whose offers have an order of their own.
  static void OpenForAvatar(const UnlockableItemData& item, engine::Ref<UnlockOwner> owner);
  // No moves left for a chapter that takes so many. An owner is told when there are enough again.
  static void ShowOutofMoves(const std::string& adPlacement, const std::string& source,
                             engine::Ref<UnlockOwner> owner = nullptr, int needed = 1);
  static void CloseOpen();

  // A slot has brought what it promised.
  void OnPurchaseComplete();
  std::string Source() const override;
  std::string OfferSource() const override;
  std::string BadgeSource() const override { return "insufficient_" + TypeForSource(); }
  std::string AdPlacement() const override { return adPlacement; }

 protected:
  void Update() override;
  void EachFrame() override;
  void LogEvent(const std::string& action) const override;
  std::string AttemptSource() const override;
  std::string StepsSource() const override { return "insufficient_tray"; }
  bool CanSwap() const override;

 private:
  // What its events say: "response", "out_of_coins_popup_unlock_response".
  struct AnalyticsParameters {
    std::string Type, Item, Source;
  };
  static void Open(const UnlockableItemData& item, engine::Ref<UnlockOwner> owner,
                   const std::string& placement, const AnalyticsParameters& parameters,
                   std::vector<std::string> order);
  Price Needed() const;
  std::string TypeForSource() const;
  void ShowTexts();

  AnalyticsParameters FirebaseAnalyticsParameters;
  std::string adPlacement;
  bool isServed = false;                         // by a slot
  engine::Ref<engine::Label> requiredCoinsText;  // how many more
  engine::Ref<engine::Label> totalCoinsText;     // how many there are, of how many
  engine::Ref<engine::Slider> progress;
  engine::Ref<engine::Label> youHaveText;  // what it is for
  engine::Ref<engine::Label> BuyText;      // when new moves come
};

}  // namespace vym
