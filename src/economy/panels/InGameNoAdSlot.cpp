#include "ads/VymAdHelper.h"
#include "analytics/events/InChapterEvents.h"
#include "chapter/end/ChapterCompletePopup.h"
#include "dressup/outfits/DressSelectionBase.h"
#include "economy/offers/RemoveAdsPopup.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/tree/Messenger.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/hub/RewardsPopup.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

// Pays for the ads that come between the scenes of a chapter, and then offers to read without them: a card
// glides in from the edge of the screen.
class InGameNoAdSlot : public Component {
 public:
  static void Describe(Description<InGameNoAdSlot, Component>& it) {
    it.Fields(FIELD(card), FIELD(MoveLocation)).Operations(OPERATION(OnTap));
  }

  void OpenUI() {
    Glide(MoveLocation, Ease::OutBack);
    After(15, {this, &InGameNoAdSlot::CloseUI});
  }
  void CloseUI() { Glide(defaultLocation, Ease::InBack); }
  void InterruptedClose(std::string) {
    StopTasks();
    CloseUI();
  }

  void OnTap() {
    RemoveAdsPopup::Open("ingame_button_tap");
    After(0.6, {this, &InGameNoAdSlot::CloseUI});
  }

 protected:
  void Created() override {
    defaultLocation = card->AnchoredPosition();
    Messenger::Listen<int>(VymAdHelper::InterstitialClosed,
                           {this, &InGameNoAdSlot::InterstitialAdClosedEvent});
    Messenger::Listen<std::string>(DressSelectionBase::CloseNoAdSlot,
                                   {this, &InGameNoAdSlot::InterruptedClose});
  }

 private:
  void Glide(Vec2 to, Ease how) { Tween::Move(card, to, 0.6f).Eased(how); }

  // 2: an ad of this kind; others pay where they were asked for.
  void InterstitialAdClosedEvent(int flag) {
    RemoveAdsPopup::IntersitialCount += 1;
    const PopupManager& popups = PopupManager::Instance();
    if (flag != 2 || popups.GetPopupOfType<ChapterCompletePopup>() || popups.GetPopupOfType<RewardsPopup>())
      return;
    Reward reward = DynamicConstants::GetIngameAdRewards();
    StoreConstants::Earn({reward.Amount, reward.type});
    GameData::Save(true);
    InChapterEvents::TriggetAdStartingSoon("get");
    if (!RemoveAdsPopup::NeedToShow()) OpenUI();  // else the offer itself comes
  }

  Ref<Node> card;
  Vec2 defaultLocation, MoveLocation;  // out of sight, and in sight
};
REGISTER(InGameNoAdSlot);

}  // namespace vym
