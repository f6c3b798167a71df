#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

struct StoryOrder;
struct MoodOrder;

// Which stories the game offers, and how the home screen lays them out. Lists hold story ids in the order in
// which they are shown.
struct GameConfig {
  // clang-format off
  enum class Categories {
    NONE, WEEKLY, CONTINUE_PLAYING, EDITOR_CHOICE, ROMANCE, DRAMA, ROYAL, SUSPENSE, CATEGORY_LIST, TOP_CHARTS,
    LATEST_STORIES, COMING_SOON, ALSO_PLAY, SHARE, CHRISTMAS, BILLIONAIRE, BANNERS, LIVEOPS, QUICK_READS,
    THANKSGIVING, PRIDEMONTH, COMPLETED_STORIES, FAVOURITE_STORIES, MYLIBRARY, TOP10, VAMPIRE, TRENDING,
    HALLOWEEN, RECOMMENDED_POPUP, BEST_OF_YEAR, CHAT_STORY, FALLROMANCE, SEQUELS, MINI_STORY, SUPERNATURAL,
    MOOD_RETRO, WHATS_YOUR_MOOD, TALEVORA_RETRO
  };
  // clang-format on

  std::vector<Categories> categoryOrder, categoryListOrder;
  std::vector<StoryOrder> storyOrder;
  std::vector<int> bannerOrder, comingsoonList;
  std::vector<int> newStories;  // an id above 100000 announces a feature, not a story
  std::vector<Categories> moodRetroOrder;
  std::vector<MoodOrder> moodOrder;
  int version = 0;
  RECORD(categoryOrder, categoryListOrder, storyOrder, bannerOrder, comingsoonList, newStories,
         moodRetroOrder, moodOrder, version)
};

struct StoryOrder {
  GameConfig::Categories category{};
  std::vector<int> stories;
  RECORD(category, stories)
};

struct MoodOrder {
  std::string moodId, icon;
  std::vector<int> stories;
  RECORD(moodId, icon, stories)
};

// The configuration that ships with the game.
struct GameConfigSO {
  GameConfig gameConfig;
  RECORD(gameConfig)
};

}  // namespace vym
