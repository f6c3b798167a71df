#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/template/FieldText.h"
#include "state/GameConfig.h"

namespace vym {

// What a story's own files can bring.
enum class StoryAssetType { THUMBNAIL, BANNER, INTRO, Localization, STORY_CONFIG, HERO };

// The chapters, counted across parts, that run beside the main road of a story.
struct ParallelTrackInfo {
  int option = 0;
  std::vector<int> parallel;
  RECORD(option, parallel)
};

// What the catalogue knows of one story. Pictures, tables and other assets are named by their path.
struct PersistantStoryConfig {
  enum class STORY_TYPE { STORY, CHAT_STORY, MINI_STORY, MICRODRAMA };

  std::string name;     // for authors; players read the key "story{ID}name"
  std::string acronym;  // the story's name in analytics
  std::string views;
  std::string abVersion;  // of the downloaded content
  int ID = 0;
  int mID = 0;  // 4: the download screen has its other look
  int totalDresses = 0, totalDialogues = 0;
  int version = 1;  // the higher one of two records wins
  int dresses = 0;  // outfits offered at a time
  bool fullChars = false, LargeCharacters = false;
  bool cloud = false;  // its content is downloaded
  bool storyIAPEnabled = false, miniStoryIAPEnabled = false;
  bool UseJPGBackgrounds = false;
  bool progressiveCoinUnlock = false, checkDressupActivity = false, isChatStory = false;  // read by nobody
  STORY_TYPE storyType = STORY_TYPE::STORY;
  engine::Color dBGColor{0, 0, 0}, dTextColor, dTitleColor{0, 0, 0};  // of the download screen
  GameConfig::Categories genre{};
  std::string unlockChaptersData, hairData, comboData, localization;
  std::string thumbnail;
  std::vector<std::string> introImages, banners;  // one for each part
  std::optional<std::vector<int>> hair =
      std::vector{0, 1, 2, 3, 4, 5, 6};  // places in the list of hair costs
  std::vector<int> abLevel;              // the first chapter of each bundle
  std::vector<int> chapters;             // how many each part has
  std::vector<int> dressups;             // chapters with a dress-up
  std::vector<ParallelTrackInfo> parallel;
  std::vector<std::string> languages;  // lower-case codes

  RECORD(name, acronym, views, abVersion, ID, mID, totalDresses, totalDialogues, version, dresses, fullChars,
         LargeCharacters, cloud, storyIAPEnabled, miniStoryIAPEnabled, UseJPGBackgrounds,
         progressiveCoinUnlock, checkDressupActivity, isChatStory, storyType, dBGColor, dTextColor,
         dTitleColor, genre, unlockChaptersData, hairData, comboData, localization, thumbnail, introImages,
         banners, hair, abLevel, chapters, dressups, parallel, languages)
};

// The data asset that holds one.
struct PersistantStoryConfigSO {
  PersistantStoryConfig persistantStoryConfig;
  RECORD(persistantStoryConfig)
};

}  // namespace vym
