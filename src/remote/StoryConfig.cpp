#include "remote/StoryConfig.h"

namespace vym {

int StoryConfig::GetNumberOfParts() const { return std::max(1, int(persistantStoryConfig->chapters.size())); }

int StoryConfig::GetChapterCount(int part) const {
  const auto& chapters = persistantStoryConfig->chapters;
  return part >= 0 && part < int(chapters.size()) ? chapters[size_t(part)] : 0;
}

}  // namespace vym
