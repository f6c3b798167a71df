#pragma once

#include <vector>

#include "economy/offers/IAPItem.h"
#include "economy/offers/UnlockOfferPopup.h"
#include "engine/tree/Task.h"
#include "remote/catalogue/StoryConfig.h"

namespace engine {
class Image;
}

namespace vym {

// Offers a whole story: how many outfits, answers and chapters that is, and for how much.
class UnlockStoryPopup : public UnlockOfferPopup {
 public:
  static void Describe(engine::Description<UnlockStoryPopup, MessagePopup>& it);

  void SetInfo(const UnlockOffer& offer) override;
  void Show() override;
  void Close() override { Leave(PageName() + "back"); }
  void OnClose() { Leave(PageName() + "close"); }
  void Later() { Leave("later"); }
  void OnTap();

 protected:
  // Which pack the events speak of.
  virtual const IAPItem* Selected() const { return pack; }
  void Tell(const std::string& action, const std::string& button_name = "") const;
  void ShowPrice(const IAPItem* product);
  // Before the buttons that leave it, for events.
  virtual std::string PageName() const { return ""; }

  UnlockOffer offer;
  const IAPItem* pack = nullptr;  // of the whole story; none: it isn't sold
  std::string type = "default_unlockall_popup";
  std::string selectedPack, packsDisplayed;

 private:
  void Leave(const std::string& button_name);
  engine::Task TweenIcons();

  engine::Ref<engine::Image> purchaseStoryImage;
  engine::Ref<engine::Label> priceText, oldPriceText, discountText;  // the last on a seal
  engine::Ref<engine::Label> outfitText, dialogueText, chaptersText;
  std::vector<engine::Ref<engine::Node>> icons;
  engine::Ref<engine::Node> imageHolder;
};

}  // namespace vym
