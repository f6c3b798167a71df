#include "remote/StoryConfig.h"

#include <numeric>

#include "core/GameConstants.h"
#include "engine/Letters.h"

using namespace engine;

namespace vym {

int StoryConfig::GetNumberOfParts() const {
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

int StoryConfig::GetBaseParallelLevel(int) const {
  int chapter = GameConstants::combinedChapterNumber();
  for (const ParallelTrackInfo& track : persistantStoryConfig->parallel) {
    if (std::ranges::find(track.parallel, chapter) != track.parallel.end()) return track.option;
  }
  return 0;
}

bool StoryConfig::IsLanguageAvailable(const std::string& language, bool isCode) const {
  std::string code = isCode ? language : Letters::Lower(GameConstants::GetLocalizationLanguageCode(language));
  const auto& languages = persistantStoryConfig->languages;
  return std::ranges::find(languages, code) != languages.end();
}

bool StoryConfig::HasValidAssetBundleVersion() const {
  return GetAssetBundleVersion().find_first_not_of(" \t\r\n") != std::string::npos;
}

std::string StoryConfig::GetBuildType() const {
  bool underTest = HasValidAssetBundleVersion() && std::tolower(GetAssetBundleVersion()[0]) == 'q';
  return underTest ? "qc" : "live";
}

}  // namespace vym
