#include "analytics/EventContext.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/template/Describe.h"
#include "rewards/hub/RewardsBanner.h"

using namespace engine;

namespace vym {

// A story of one chapter among the games: it is opened like any other.
class MiniStoryBanner : public RewardsBanner {
 public:
  static void Describe(Description<MiniStoryBanner, RewardsBanner>& it) {
    it.Fields(FIELD(storyPlayHandler));
  }

 protected:
  void ShowPopup() override {
    storyPlayHandler->OnPlayStory(game->story, EventContext::Screens().rewardsHub);
    TellPlayed();
  }

 private:
  Ref<StoryPlayHandler> storyPlayHandler;
};
REGISTER(MiniStoryBanner);

}  // namespace vym
