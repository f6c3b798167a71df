#include "browse/home/rows/LatestStoryThumbnail.h"

#include "browse/opening/StoryPlayHandler.h"
#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

void LatestStoryThumbnail::Describe(Description<LatestStoryThumbnail, Component>& it) {
  it.Fields(FIELD(thumbImage), FIELD(genreText)).Operations(OPERATION(Play));
}
REGISTER(LatestStoryThumbnail);

void LatestStoryThumbnail::SetInfo(int story) {
  storyID = story;
  node->name = fmt::format("Story{}", story);
  auto config = GameConstants::GetStoryConfig(story);
  if (!config) {
    Log::Error("LatestStoryThumbnail: No StoryConfig found for storyID {}", story);
    return node->SetActive(false);
  }
  config->SetBanner(1, thumbImage);
  genreText->SetKey(GameConstants::GetGenreDisplayKey(config));
}

void LatestStoryThumbnail::Play() { StoryPlayHandler::OnPlayStory(storyID, "latest_story"); }

}  // namespace vym
