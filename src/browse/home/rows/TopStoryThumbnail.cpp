#include "browse/home/rows/TopStoryThumbnail.h"

#include "browse/home/StoryShelf.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

void TopStoryThumbnail::Describe(Description<TopStoryThumbnail, Component>& it) {
  it.Fields(FIELD(storyIcon), FIELD(rankImage), FIELD(rankText), FIELD(storyName), FIELD(genreText))
      .Operations(OPERATION(Play));
}
REGISTER(TopStoryThumbnail);

void TopStoryThumbnail::SetInfo(int story, int index) {
  storyID = story;
  node->name = fmt::format("Story{}", story);
  ShowRank(index + 1);
  auto config = GameConstants::ResolveStoryConfig(story);
  node->SetActive(config != nullptr);
  if (!config) return;
  config->SetThumbnail(storyIcon);
  LocalizeConstants::SetCentredText(storyName, StoryShelf::TitleOnCard(story));
  genreText->SetKey(GameConstants::GetGenreDisplayKey(config));
}

void TopStoryThumbnail::ShowRank(int rank) const {
  Sprite drawn = Sprite::FromPath(fmt::format("UI/Ranks/{}", rank));
  rankImage->node->SetActive(bool(drawn));
  rankText->node->SetActive(!drawn);
  rankImage->SetSprite(drawn);
  if (drawn) rankImage->SetNativeSize();
  rankText->SetText(std::to_string(rank));
}

void TopStoryThumbnail::Play() { StoryPlayHandler::OnPlayStory(storyID, "top_charts"); }

}  // namespace vym
