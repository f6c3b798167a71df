/*
 * Works out what callers ask about a story from the record it holds: parts and chapters, parallel
 * track, languages, build type and pictures. Nothing is cached between calls, so a record replaced
 * through Init counts from the next call on. Banners and intro images share one lookup, in which
 * names from the record shut out the numbered and default files.
 */
#include "remote/StoryConfig.h"

#include <numeric>

#include "core/GameConstants.h"
#include "engine/Letters.h"

using namespace engine;

namespace vym {

int StoryConfig::GetNumberOfParts() const {
  // Never below 1: a record without chapters still counts as one part, for which
  // GetChapterCount(0) gives 0.
  return std::max<int>(1, int(persistantStoryConfig->chapters.size()));
}

int StoryConfig::GetChapterCount(int part) const {
  const auto& chapters = persistantStoryConfig->chapters;
  return part >= 0 && size_t(part) < chapters.size() ? chapters[size_t(part)] : 0;
}

int StoryConfig::GetTotalChapters() const {
  const auto& chapters = persistantStoryConfig->chapters;
  return std::accumulate(chapters.begin(), chapters.end(), 0);
}

// The argument is ignored; the combined number of the current chapter decides, and the first track
// that lists it wins.
int StoryConfig::GetBaseParallelLevel(int) const {
  int chapter = GameConstants::combinedChapterNumber();
  for (const ParallelTrackInfo& track : persistantStoryConfig->parallel) {
    if (std::ranges::find(track.parallel, chapter) != track.parallel.end()) return track.option;
  }
  return 0;
}

bool StoryConfig::IsLanguageAvailable(const std::string& language, bool isCode) const {
  // A code is compared as it stands, so it must already be lower-case; a name is first turned into
  // its code.
  std::string code = isCode ? language : Letters::Lower(GameConstants::GetLocalizationLanguageCode(language));
  const auto& languages = persistantStoryConfig->languages;
  return std::ranges::find(languages, code) != languages.end();
}

bool StoryConfig::HasValidAssetBundleVersion() const {
  return GetAssetBundleVersion().find_first_not_of(" \t\r\n") != std::string::npos;
}

std::string StoryConfig::GetBuildType() const {
  // The check for a blank version comes first, so [0] is not read from an empty string.
  bool underTest = HasValidAssetBundleVersion() && std::tolower(GetAssetBundleVersion()[0]) == 'q';
  return underTest ? "qc" : "live";
}

// The first of these pictures that there is.
static Sprite FirstPicture(const std::vector<std::string>& own, int part, const std::string& shipped,
                           const std::string& otherwise) {
  // With two names, part 2 takes own[1] and part 3 gets an empty sprite, not the default.
  if (!own.empty())
    return part >= 1 && size_t(part) <= own.size() ? Sprite::FromPath(own[size_t(part) - 1]) : Sprite();
  Sprite found = Sprite::FromPath(shipped);
  return found ? found : Sprite::FromPath(otherwise);
}

Sprite StoryConfig::GetThumbnail() const {
  const std::string& own = persistantStoryConfig->thumbnail;
  return Sprite::FromPath(own.empty() ? "StoryIcons/Thumbs/Default" : own);
}

Sprite StoryConfig::GetBanner(int part) const {
  return FirstPicture(persistantStoryConfig->banners, part,
                      fmt::format("StoryIcons/Banners/StoryBanner{}-{}", GetStoryID(), part),
                      "StoryIcons/Banners/Default");
}

Sprite StoryConfig::GetIntroImage(int part) const {
  return FirstPicture(persistantStoryConfig->introImages, part,
                      fmt::format("StoryIcons/Intro/Story{}-{}", GetStoryID(), part),
                      "StoryIcons/Intro/Default");
}

}  // namespace vym
