#include "browse/home/rows/StoryPlayButtonNew.h"

#include "analytics/EventContext.h"
#include "browse/home/StoryShelf.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Shaping.h"
#include "engine/widgets/Slider.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void StoryPlayButtonNew::Describe(Description<StoryPlayButtonNew, Component>& it) {
  it.Fields(FIELD(StoryImage), FIELD(storyKey), FIELD(chapterText), FIELD(progress), FIELD(newTag),
            FIELD(announced), FIELD(way))
      .Operations(OPERATION(Play));
}
REGISTER(StoryPlayButtonNew);

void StoryPlayButtonNew::SetInfo(const StoryOrder& ds, int i, const std::string& source, bool isInPanel) {
  categorySource = source;
  storyNumber = ds.stories.at(size_t(i));
  rank = i + 1;
  node->name = fmt::format("Story{}", storyNumber);
  auto config = G::ResolveStoryConfig(storyNumber);
  node->SetActive(config != nullptr);
  if (!config) return;

  bool isContinued = ds.category == GameConfig::Categories::CONTINUE_PLAYING && !isInPanel;
  config->SetThumbnail(StoryImage);
  storyKey->node->SetActive(isInPanel || isContinued || DynamicConstants::ThumbnailShowTitle());
  std::string title = StoryShelf::TitleOnCard(storyNumber);
  if (isContinued) {  // beside its cover, not below
    LocalizeConstants::SetDescription(storyKey, Shaping::ForDisplay(title));
  } else {
    LocalizeConstants::SetCentredText(storyKey, title);
  }
  if (newTag) {
    newTag->SetActive(Contains(GameData::gameConfigManager->gameConfig().newStories, storyNumber));
  }
  bool waits = isContinued ? !StoryShelf::GoesOn(storyNumber) : !StoryShelf::IsReadable(storyNumber);
  if (announced) announced->SetActive(waits);
  if (way) way->SetActive(!waits);

  int read = G::GetLevelProgress(storyNumber, LevelProgress::TYPE::COMPLETED);
  if (progress) {
    bool isShown = isInPanel ? read > 0 : isContinued && DynamicConstants::ContinuePlayingShowProgress();
    progress->node->SetActive(isShown);
    progress->SetValue(float(read) / float(std::max(1, config->GetTotalChapters())));
  }
  if (chapterText) chapterText->SetText(NextChapter());
}

std::string StoryPlayButtonNew::NextChapter() const {
  if (!StoryShelf::GoesOn(storyNumber)) return ChapterDetailConstants::GetReleaseText(storyNumber);
  Place next = Place::In(storyNumber);
  auto config = G::ResolveStoryConfig(storyNumber);
  return config->GetNumberOfParts() > 1 ? LocalizeConstants::NextInGameChapterAndPartLocalized(next)
                                        : LocalizeConstants::ChapterNumber(storyNumber, next.chapter);
}

void StoryPlayButtonNew::Play() {
  EventContext::LastTappedRank = rank;
  StoryPlayHandler::OnPlayStory(storyNumber, categorySource);
}

}  // namespace vym
