#include "chapter/end/NextChapterDetails.h"

#include "analytics/events/ChapterEndEvents.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/Place.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void NextChapterDetails::Describe(Description<NextChapterDetails, Component>& it) {
  it.Fields(FIELD(titleText), FIELD(ChapterTitle), FIELD(ChapterDescription));
}
REGISTER(NextChapterDetails);

void NextChapterDetails::SetInfo(const Place& next) {
  auto config = G::ResolveStoryConfig(next.story);
  int combined = next.Combined(), chapters = config ? config->GetChapterCount(next.part - 1) : 1;
  bool isEpisode = G::IsMicrodramaStory(next.story), hasParts = config && config->GetNumberOfParts() > 1;
  titleText->SetText(
      hasParts && !isEpisode
          ? LocalizeConstants::NextInGameChapterAndPartLocalized(next)
          : LocalizeConstants::Filled(isEpisode ? "next_episode_new_endscreen" : "next_chapter_new_endscreen",
                                      std::to_string(next.chapter), std::to_string(chapters)));
  if (!DynamicConstants::IsChapterUnlocked(next.story, combined)) {
    ChapterTitle->SetText(ChapterDetailConstants::GetReleaseText(next.story));
    LocalizeConstants::SetDescription(ChapterDescription,
                                      TextLocalization::Get("follow_insta_comingsoonchapter"));
    return ChapterEndEvents::TriggerDisplayComingSoonEvents("levelend");
  }
  ChapterTitle->SetText(ChapterDetailConstants::GetChapterName(next.story, combined));
  LocalizeConstants::SetDescription(
      ChapterDescription, Shortened(ChapterDetailConstants::GetChapterDescription(next.story, combined)));
}

std::string NextChapterDetails::Shortened(const std::string& description) {
  return LocalizeConstants::Shortened(description, DescriptionLength);
}

}  // namespace vym
