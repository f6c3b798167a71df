#pragma once

#include <map>
#include <string>

#include "analytics/events/ToldInEvents.h"
#include "engine/app/PerLaunch.h"
#include "state/Place.h"

namespace vym {

// What events say beside their own: values that many of them share, and fields that a caller sets just before
// the event that reads them.
class EventContext {
  template <class T>
  using PerLaunch = engine::PerLaunch<T>;

 public:
  static constexpr const char* auto_levelend = "auto_levelend";
  static constexpr const char* levelend_next = "levelend_next";

  // The mini-game that ads speak of: often it is already closed when they do.
  static inline PerLaunch<std::string> cachedMiniGameType;
  static inline PerLaunch<int> cachedMiniGameLevel{-1};
  static inline PerLaunch<int> LastPlayedChapterForAbandon{0};
  static inline PerLaunch<std::string> UnlockDialogSource{"ingame"}, UnlockDailogueScreen;
  // Of the ad that was last asked for; the ad service writes them.
  static inline PerLaunch<std::string> INT_PlacementID, INT_ButtonName;
  static inline PerLaunch<std::string> unlock_redirect, unlock_retry, unlockPopupType;
  static inline PerLaunch<bool> HasChoices{false};
  static inline PerLaunch<std::string> unlockDialogueWith, unlockDialogueCode;
  static inline PerLaunch<int> LastTappedRank{0};
  static inline PerLaunch<int> lastIndex{0}, selectedID{-1};
  static inline PerLaunch<std::string> lastButtonName, clothes_source{"buy_panel"}, lastBgChange,
      dialogue_type;
  static inline PerLaunch<std::map<std::string, std::string>> storyCompleteActions;
  struct DressParams {
    int clothID = 0;
    std::string origin, charName;
  };
  static inline PerLaunch<DressParams> dressParams;
  static inline PerLaunch<Place> avatarChapter;  // the one that the avatar was made in
  static inline PerLaunch<int> HairID{0};
  static inline PerLaunch<std::string> item_name, item_code, RelayDiscountNewEventName;
  static inline PerLaunch<bool> dialogueAapUpsellShown{false};

  static constexpr const char* FtueShownKey = "FtueShownKey";
  static constexpr const char* FtueTapKey = "FtueTapKey";
  // How often the play-and-earn popup opened by itself on this device.
  static int GetPlayAndEarnPopupCount();
  static void SetPlayAndEarnPopupCount(int count);

  // What events speak of: the topic, and on a chapter's end screen that chapter, also for who wants to go on
  // and lacks something.
  static Place Told();

  // What many events say.
  // "no_story" before the first chapter of a run.
  static std::string StoryName(const Place& chapter = Place::Topic());
  // The story's name, "_" and the part.
  static std::string StoryPartName(const Place& chapter = Place::Topic());
  static std::string GetStoryType(int story);
  static std::string GetCurrentStoryType();
  static int GetLevelNumber();
  static std::string BodyType();
  static int GetParallelTrack();
  static std::string Rewound();  // "yes" while the player reads again what they went back to
  static OpenScreens Screens();
  static std::string GetSceneNameForAnalytics();
  // The same place, but in the store where that was opened from.
  static std::string TriggerSource();
  static std::string GetInGameSource();
  static bool IsStorySceneActive();
  static std::string GetMiniGameType() { return Screens().minigame; }
  static int GetMiniGameLevel() { return Screens().minigameLevel; }
  // The mini-game that ads speak of, with its level: often it is already closed when they do.
  static OpenScreens ScreensForAds();
  // "rvd_2" after the second video that lowers a price step by step.
  static std::string DiscountStep();
  // The current story's place among the ten most read; 0 when it is not there.
  static int GetTop10Rank();
  // Cuts a list at commas into pieces that an event can carry: prefix1, prefix2 ...
  static std::map<std::string, std::string> DivideLongString(const std::string& prefix,
                                                             const std::string& input, int DivideLength);

  static void UpdateCachedMiniGameValues();
  static void ForgetMiniGame();  // it is over: the next ad is not its own
  static void CacheJustPlayedMiniGameForAds(int zeroBasedLevelIndex, const std::string& minigameType = "");
  static void CacheJustPlayedMiniGameDisplayLevelForAds(int displayLevel,
                                                        const std::string& minigameType = "");
};

}  // namespace vym
