#include "remote/catalogue/StoryUnlockData.h"

#include "analytics/events/app/StoryReleaseEvents.h"
#include "engine/app/Clock.h"
#include "engine/files/Preferences.h"
#include "engine/text/Numbers.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/ServerTimeManager.h"
#include "state/Saved.h"

using namespace engine;

namespace vym {

static std::string ReleasedKey(int story) { return fmt::format("Weekly_unlocked_levels_{}", story); }
static const Synced<int> released{"unlocked_levels_{}"}, marked{"levels_marked_{}"};

// The two ends of "4-5"; none when they are no numbers.
static std::optional<std::pair<int, int>> Ends(const std::string& range) {
  auto pieces = SplitList(range, '-');
  if (pieces.size() < 2) return std::nullopt;
  auto first = Numbers::ParseInt(pieces[0]), last = Numbers::ParseInt(pieces[1]);
  return first && last ? std::optional(std::pair(*first, *last)) : std::nullopt;
}

bool UnlockData::isValid() const { return UnlockDate() && Ends(Levels); }

bool StoryUnlockData::isValid() const {
  return std::ranges::all_of(unlockData, [](const UnlockData& release) { return release.isValid(); });
}

std::vector<int> StoryUnlockData::GetLevels(const std::string& range) {
  constexpr int most = 1000;  // no story is longer, whatever a server says
  std::vector<int> levels;
  if (auto ends = Ends(range)) {
    for (int level = ends->first; level <= ends->second && levels.size() < most; ++level)
      levels.push_back(level);
  }
  return levels;
}

std::vector<int> StoryUnlockData::GetUnlockedLevels() const {
  return Preferences::HasKey(ReleasedKey(storyID)) ? Preferences::GetIntArray(ReleasedKey(storyID))
                                                   : GetLevels(defaultLevel);
}

void StoryUnlockData::UnlockLevels() const {
  if (!ServerTimeManager::IsActualTimeSet()) return;
  std::vector<int> before = GetUnlockedLevels(), now = GetLevels(defaultLevel);
  int64_t time = ServerTimeManager::NOW();
  DateTime local = DateTime::FromUnix(time).AddSeconds(Clock::ZoneMinutes(time) * 60.0);
  for (const UnlockData& release : unlockData) {
    auto date = release.UnlockDate();
    if (!date || *date > local) continue;
    for (int level : GetLevels(release.Levels)) now.push_back(level);
  }
  if (now.size() <= before.size()) return;
  Preferences::SetIntArray(ReleasedKey(storyID), now);
  auto count = released.Of(storyID);
  if (count < int(now.size())) count = int(now.size());
  StoryReleaseEvents::TriggerStoryRelaseEvent(storyID, UnlockedAll(), int(now.size() - before.size()));
}

bool StoryUnlockData::UnlockedAll() const {
  return int(GetUnlockedLevels().size()) >= DynamicConstants::totalStoryChapters(storyID);
}

std::string StoryUnlockData::GetUpdateWeek() const {
  constexpr const char* days[] = {"Sunday",   "Monday", "Tuesday", "Wednesday",
                                  "Thursday", "Friday", "Saturday"};
  return days[std::clamp(unlockDay, 0, 6)];
}

void StoryUnlockData::SetNewContent() const { marked.Of(storyID) = int(GetUnlockedLevels().size()); }

}  // namespace vym
