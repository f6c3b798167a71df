#include "browse/opening/ChapterDetailConstants.h"

#include "engine/app/Contains.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

namespace vym {

int ChapterDetailConstants::GetParallalBaseLevel(int storynumber, int chapternumber) {
  auto story = GameConstants::GetStoryConfig(storynumber);
  if (!story) return -1;
  for (const ParallelTrackInfo& track : story->GetParallelTrackInfo()) {
    if (engine::Contains(track.parallel, chapternumber)) return track.option;
  }
  return -1;
}

std::string ChapterDetailConstants::TextOf(int storynumber, int chapternumber, const char* ending) {
  chapternumber = std::max(1, chapternumber);
  std::string chapter = fmt::format("S{}chapter{}", storynumber, chapternumber);
  int base = GetParallalBaseLevel(storynumber, chapternumber);
  if (base >= 0) {
    auto chosen = GameConstants::ParallelTrack.Of(storynumber, base);
    int track = chosen.Exists() ? *chosen : 1;
    std::string ofTrack = fmt::format("{}_{}{}", chapter, track, ending);
    if (TextLocalization::Exists(ofTrack)) return TextLocalization::Get(ofTrack);
  }
  return TextLocalization::Exists(chapter + ending) ? TextLocalization::Get(chapter + ending) : "";
}

std::string ChapterDetailConstants::GetChapterName(int storynumber, int chapternumber) {
  return TextOf(storynumber, chapternumber, "");
}

std::string ChapterDetailConstants::GetChapterDescription(int storynumber, int chapternumber) {
  return TextOf(storynumber, chapternumber, "desc");
}

std::string ChapterDetailConstants::GetReleaseText(int storynumber) {
  const StoryUnlockData* plan = DynamicConstants::GetStoryUnlockData(storynumber);
  bool hasDay = plan && !plan->UnlockedAll();
  return hasDay ? LocalizeConstants::ComingOn(plan->GetUpdateWeek())
                : TextLocalization::Get("chapter_not_out");
}

}  // namespace vym
