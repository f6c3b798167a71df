#include "browse/home/rows/LiveOpsCategory.h"

#include "analytics/events/HomeEvents.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "remote/values/LiveOpsManager.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void LiveOpsCategory::Describe(Description<LiveOpsCategory, Component>& it) {
  it.Fields(FIELD(storyImage), FIELD(storyName)).Operations(OPERATION(OnPlay));
}
REGISTER(LiveOpsCategory);

void LiveOpsCategory::SetInfo(StoryPlayHandler* handler, int story) {
  playHandler = handler;
  storyID = story;
  if (auto config = GameConstants::ResolveStoryConfig(story)) config->SetBanner(1, storyImage);
  LocalizeConstants::SetDescription(storyName, LocalizeConstants::StoryLocalized(story));
  Tell("show");
}

void LiveOpsCategory::OnPlay() {
  playHandler->OnPlayStory(storyID, "special_event", 1);
  Tell("tap");
}

void LiveOpsCategory::Tell(const std::string& action) const {
  const auto& event = (*GameManager::liveOpsManager)->data;
  if (!event) return;
  auto text = [](const std::optional<DateTime>& date) { return date ? date->ToString() : ""; };
  HomeEvents::LiveOpsEvents("display_special_events_category", action, storyID, text(event->startDate()),
                            text(event->endDate()));
}

}  // namespace vym
