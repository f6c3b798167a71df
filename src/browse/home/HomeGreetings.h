#pragma once

#include "economy/offers/PopupUpsellData.h"
#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"

namespace vym {

// What greets the player at home: the first popup of a fixed order that is due, and when that is answered
// the next one. So there is never more than one.
class HomeGreetings : public engine::Component {
 public:
  static void Describe(engine::Description<HomeGreetings, engine::Component>& it);
  void HandlePopupFlow();

  // Recommendations and offers: not before a new player has begun a chapter, and a few in a run.
  static inline engine::PerLaunch<bool> showPopupUpsell{true};
  static inline engine::PerLaunch<int> maxPopupUpsellCount{3}, popupUpsellCount{0};

 protected:
  void Created() override;
  void Started() override;

 private:
  using Type = PopupUpsellData::UPSELL_TYPES;

  engine::Task WaitForSavedGame();
  static bool CanShowFTUEPopup();
  void ShowFTUEPopup();
  static bool CanShowLoginPopup();
  void ShowLoginPopup();
  void OnLoginPopupClosed(bool success);
  static bool CanShowUpdatePopup();
  void ShowUpdatePopup();
  void updateNowHandler();
  static bool CanShowLoginRewards();
  bool ShowLoginRewardsPopup(const std::string& source);
  static void ShowSearchPopup();
  bool CanShowPopupUpsell() const;
  void ShowPopupUpsell();
  bool ShowIAPUpsell(Type type);
  void ShowAlsoPlayRecommendation();

  bool hasAsked = false;  // for a sign-in, a purchase or another story, once on each visit
  static inline engine::PerLaunch<bool> checkedForUpdate{false};
  static inline engine::PerLaunch<std::string> language;  // of the latest visit
};

}  // namespace vym
