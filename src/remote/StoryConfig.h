#pragma once

#include <memory>
#include <string>
#include <vector>

#include "remote/PersistantStoryConfig.h"

namespace vym {

// A story of the catalogue. Whoever holds one sees the new record when a newer one arrives.
class StoryConfig {
 public:
  using STORY_TYPE = PersistantStoryConfig::STORY_TYPE;

  explicit StoryConfig(PersistantStoryConfig record) { Init(std::move(record)); }
  void Init(PersistantStoryConfig record) {
    persistantStoryConfig = std::make_shared<const PersistantStoryConfig>(std::move(record));
  }

  int GetStoryID() const { return persistantStoryConfig->ID; }
  int GetMinigameID() const { return persistantStoryConfig->mID; }
  int GetVersion() const { return persistantStoryConfig->version; }
  const std::string& GetAcronym() const { return persistantStoryConfig->acronym; }
  GameConfig::Categories GetGenre() const { return persistantStoryConfig->genre; }
  STORY_TYPE GetStoryType() const { return persistantStoryConfig->storyType; }
  bool IsChatStory() const { return GetStoryType() == STORY_TYPE::CHAT_STORY; }
  bool IsMiniStory() const { return GetStoryType() == STORY_TYPE::MINI_STORY; }
  bool HasFullscreenChars() const { return persistantStoryConfig->fullChars; }
  bool IsLargeCharacters() const { return persistantStoryConfig->LargeCharacters; }

  int GetNumberOfParts() const;
  // Of a part counted from 0; 0 for one that the story does not have.
  int GetChapterCount(int part) const;

 private:
  std::shared_ptr<const PersistantStoryConfig> persistantStoryConfig;
};

}  // namespace vym
