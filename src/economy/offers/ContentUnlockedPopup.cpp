#include "analytics/EventContext.h"
#include "analytics/events/StoreEvents.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/UnlockOfferPopup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// Tells the player that a whole story is theirs, and offers to read it.
class ContentUnlockedPopup : public UnlockOfferPopup {
 public:
  static void Describe(Description<ContentUnlockedPopup, MessagePopup>& it) {
    it.Fields(FIELD(purchasedStoryImage)).Operations(OPERATION(OnPlayStory), OPERATION(OnCloseTap));
  }

  void SetInfo(const UnlockOffer& made) override {
    offer = made;
    if (auto story = GameConstants::ResolveStoryConfig(offer.storyID))
      story->SetIntroImage(1, purchasedStoryImage);
  }
  void Show() override {
    EventContext::unlockPopupType = "special_unlockall_popup";
    Tell("shown");
    MessagePopup::Show();
  }
  void Close() override { CloseThis("back"); }
  void OnCloseTap() { CloseThis("close"); }
  void OnPlayStory() { CloseThis("letsplay"); }

 private:
  void Tell(const std::string& action, const std::string& button_name = "") const {
    const IAPItem* pack = IAPItem::OfStory(offer.storyID);
    StoreEvents::TriggerStoryIapEvent("display_storyunlckd_by_iap_congrts_popup", action, button_name, pack,
                                      {.source = offer.source});
  }
  // Within a story every way out leads on.
  void CloseThis(const std::string& button) {
    Tell("tap", button);
    EventContext::unlockPopupType = "";
    Popup::Close();
    if (button == "letsplay" || GameConstants::IsStoryPlayScene()) offer.play();
  }

  UnlockOffer offer;
  Ref<Image> purchasedStoryImage;
};
REGISTER(ContentUnlockedPopup);

}  // namespace vym
