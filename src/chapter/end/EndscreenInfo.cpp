#include "chapter/end/EndscreenInfo.h"

#include "browse/chapters/FavouriteButton.h"
#include "browse/home/ShareUtility.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "state/Place.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void EndscreenInfo::Describe(Description<EndscreenInfo, Component>& it) {
  it.Fields(FIELD(categoryName), FIELD(titleText), FIELD(Progress), FIELD(ChapterName), FIELD(ChapterDesc),
            FIELD(StoryThumb), FIELD(favorite))
      .Operations(OPERATION(OnShare));
}
REGISTER(EndscreenInfo);

void EndscreenInfo::SetInfo(const Place& next, bool storyCompleted) {
  int story = next.story, combined = next.Combined();
  auto config = G::ResolveStoryConfig(story);
  if (!config) return;
  categoryName->SetText(TextLocalization::Get(G::GetGenreDisplayKey(config)));
  titleText->SetText(LocalizeConstants::StoryLocalized(story));
  config->SetIntroImage(next.part, StoryThumb, false);
  favorite->SetInfo(story, "levelend");
  std::string about = storyCompleted ? TextLocalization::Get("end_screen_storycompleted_text")
                                     : ChapterDetailConstants::GetChapterDescription(story, combined);
  Progress->node->SetActive(!storyCompleted);
  Progress->SetText(
      LocalizeConstants::ChapterLocalized(next.chapter, config->GetChapterCount(next.part - 1)));
  ChapterName->SetText(storyCompleted ? TextLocalization::Get("end_screen_storycompleted")
                                      : ChapterDetailConstants::GetChapterName(story, combined));
  LocalizeConstants::SetDescription(ChapterDesc, about);
}

void EndscreenInfo::OnShare() { ShareUtility::OnShare("levelend"); }

}  // namespace vym
