#include "analytics/EventContext.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/template/Describe.h"
#include "rewards/hub/RewardsBanner.h"

using namespace engine;

namespace vym {

// A story of one chapter among the games: it is opened like any other.
class MiniStoryBanner : public RewardsBanner {
 public:
  static void Describe(Description<MiniStoryBanner, RewardsBanner>&) {}

 protected:
  void ShowPopup() override {
    StoryPlayHandler::OnPlayStory(game->story, EventContext::Screens().rewardsHub);
    TellPlayed();
  }
};
REGISTER(MiniStoryBanner);

}  // namespace vym
