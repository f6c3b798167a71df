#include "analytics/VymFirebaseConstants.h"
#include "chapter/end/ChapterCompletePopup.h"
#include "economy/wallet/StoreConstants.h"
#include "engine/template/Describe.h"
#include "engine/tree/Messenger.h"
#include "remote/values/DynamicConstants.h"
#include "start/GameManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

// Pays for the ads that come between the scenes of a chapter.
class InGameNoAdSlot : public Component {
 public:
  static void Describe(Description<InGameNoAdSlot, Component>& it) {}

 protected:
  void Created() override {
    Messenger::Listen<int>("InterstiatialAdCloseListener",
                           {this, &InGameNoAdSlot::InterstitialAdClosedEvent});
  }

 private:
  // 2: an ad of this kind; others pay where they were asked for.
  void InterstitialAdClosedEvent(int flag) {
    if (flag != 2 || PopupManager::Instance().GetPopupOfType<ChapterCompletePopup>()) return;
    Reward reward = DynamicConstants::GetIngameAdRewards();
    StoreConstants::Earn({reward.Amount, reward.type});
    GameManager::Save(true);
    VymFirebaseConstants::TriggetAdStartingSoon("get");
  }
};
REGISTER(InGameNoAdSlot);

}  // namespace vym
