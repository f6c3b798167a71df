#pragma once

#include <string>
#include <vector>

#include "analytics/events/ToldInEvents.h"
#include "chapter/play/HomeMusic.h"
#include "economy/store/StoreConfig.h"
#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "remote/values/Reward.h"
#include "ui/popups/TakesBack.h"

namespace engine {
class ScrollView;
}

namespace vym {

class IAPCard;
class Popup;

// The store, a scene above the one that it was opened from. That one keeps its state: its story waits, its
// popups hide and come back, and in a chapter the music changes for as long.
class StoreUI : public engine::Component, public TakesBack, public ToldInEvents {
 public:
  static void Describe(engine::Description<StoreUI, engine::Component>& it);

  // At its section for this currency; COINS_MOVES is the exchange of coins, SUBSCRIPTION_IAP the passes. What
  // should follow when it closes may outlive whoever asks for it (Action::Free).
  static void Open(Reward::Type section, const std::string& source, engine::Action afterwards = {});
  // From a counter of this currency: at its top, with what is new.
  static void OpenTop(Reward::Type counter, const std::string& source, engine::Action afterwards = {});
  static inline engine::PerLaunch<engine::Event<>> OnStoreOpened, OnStoreClosed;
  // The one that was asked for, as events name the button that leads there.
  static std::string Section();

  // The one way out: for its button, the back key and whoever sends the player elsewhere.
  void Close();
  void ScrollToSection(Reward::Type currencyType);

  BackTurn TurnForBack() const override { return BackTurn::Store; }
  bool OnBackKey() override;
  void Tell(OpenScreens& screens) const override;

 protected:
  void Created() override;
  void Started() override;
  void Disabled() override;

 private:
  void SetupStoreUI();
  void ShowSpecialOffers(const StoreConfig& config);
  static void ShowPacks(const std::vector<GeneralOffersConfig>& offers,
                        const engine::Ref<engine::Node>& title, engine::Node* holder);
  void ShowPerks(const std::vector<GeneralOffersConfig>& offers);
  void ShiftSubscriptionVisualChange();
  void DrawUpsell();
  engine::Task DelayedScroll(engine::Ref<engine::Node> target);

  engine::Ref<engine::ScrollView> myScrollRect;
  engine::Ref<engine::Node> SpecialOfferPanel, OfferIAPHolder_small, OfferIAPHolder_large;
  engine::Ref<engine::Node> CoinIAPHolder, MoveIAPHolder, DiamondsIAPHolder, NoAdIAPHolder, swapCoinsHolder,
      subscriptionCoinsHolder;
  engine::Ref<engine::Node> coinTitle, moveTitle, diamondTitle, subscriptionTitle;
  std::vector<engine::Ref<Popup>> hiddenPopups;
  HomeMusic music;
};

}  // namespace vym
