#include "analytics/events/RewardEvents.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "rewards/chaptergift/EndScreenRewardUI.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

// In the rewards hub: how many chapters are missing until the next gift, or the way to it.
class ChapterCompleteBanner : public Component {
 public:
  static void Describe(Description<ChapterCompleteBanner, Component>& it) {
    it.Fields(FIELD(playButton), FIELD(infoText)).Operations(OPERATION(OpenChapterCompletePopup));
  }

  void OpenChapterCompletePopup() {
    if (!EndScreenRewardUI::Open({this, &ChapterCompleteBanner::UpdateUI})) return;
    RewardEvents::FTUERewardsShown("giftbox");
    RewardEvents::FreeRewardList("tap", "claim", "giftbox");
  }

 protected:
  void Enabled() override { UpdateUI(); }

 private:
  void UpdateUI() {
    constexpr int needed = 3;
    int missing = needed - ChapterComepleteModule::Chapters();
    playButton->SetActive(missing <= 0);
    infoText->node->SetActive(missing > 0);
    LocalizeConstants::SetCentredText(infoText, LocalizeConstants::Filled("complete_chapter_claim", missing));
  }

  Ref<Node> playButton;
  Ref<Label> infoText;
};
REGISTER(ChapterCompleteBanner);

}  // namespace vym
