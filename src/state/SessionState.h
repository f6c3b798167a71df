#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/text/DateTime.h"

namespace vym {

// What the game knows of this run only; read and written through GameConstants.
class SessionState {
  template <class T>
  using PerLaunch = engine::PerLaunch<T>;

 public:
  // The chapter last started in this run: its story's acronym, combined number and part.
  static PerLaunch<std::string> lastStoryPlayedThisSession;
  static PerLaunch<int> lastCombinedChapterThisSession, lastPlayedStoryPartThisSession;
  static PerLaunch<int> OnSessionPlayedChapterCount;  // chapters finished

  // How long a chapter and the avatar screen were open, for analytics.
  static PerLaunch<engine::DateTime> levelStartTime, levelOverTime, avatarStartTime, avatarOverTime;
  static PerLaunch<bool> isAvatarTimeStarted;

  static PerLaunch<bool> isRewind;                   // the player reads again what they went back to
  static PerLaunch<bool> isDetailsShown;             // the details card was shown for this chapter load
  static PerLaunch<bool> newSession;                 // no details card has been shown yet
  static PerLaunch<bool> HasStoryFireBaseTriggered;  // the first chapter start was reported
  static PerLaunch<bool> SceneLoading;               // the back key is ignored meanwhile
  static PerLaunch<bool> MenuOptionsShowing;         // a choice menu is on the screen
  static PerLaunch<bool> retry_dressup;              // the free option just chosen reopens the dress-up
  static PerLaunch<std::string> screen_id;           // of the dialogue screen on display
  static PerLaunch<int> Interstitial_counter;
  static PerLaunch<bool> SKIP_DIALOGUE_DEBUG;
  static constexpr bool CanSkipDialogues = false;

  // The character that the open hair tray dresses; empty while none is open.
  static PerLaunch<std::string> hairTrayCharacter;
  static std::string GetCharName() { return hairTrayCharacter; }

  // Screens and popups.
  static PerLaunch<bool> isStoreLoaded, isFreeRewardLoaded, isSettingsPopup;
  static PerLaunch<bool> CMPRequestedThisSession;  // the consent form was asked for
  static PerLaunch<bool> isPNSURLOpened;           // the link of a push message was opened
  static PerLaunch<bool> isTapToContinueTapped;
  static PerLaunch<bool> fromHomeButton;  // home opens a category's full list once
  static PerLaunch<bool> ShowStoryRecomendation;
  static PerLaunch<bool> isFirstSceneForAds;

  // Where the player came from, for analytics.
  static PerLaunch<std::string> select_content_source, start_ftue_level_source, StartLevelSource;
  static PerLaunch<std::string> rewarded_video_source, open_settings_source, offer_source;
  static PerLaunch<std::string> download_story_source, featureSource;
  static PerLaunch<std::string> FloaterCreative, CurrentFloaterCreativeName, CurrentMiniGameName;
  static PerLaunch<int> FloaterOfferIndex;
  static PerLaunch<std::string> NoInternetPopupSource, NoInternetPopupButtton;
  static PerLaunch<std::string> FirebaseUserID;

  // Values that the developer tools may turn.
  static PerLaunch<int> MaxDownloadResponceTime;  // seconds without a byte: the download stalled
  static PerLaunch<int> RequiredSpaceForStory;    // megabytes
  static PerLaunch<int> progressiveCoinsMilestone;
  static PerLaunch<bool> UseDateCheat;
  static PerLaunch<bool> overrideRemoteUnlockData, AllChapterUnlockStatus;
  static PerLaunch<bool> ToastMessagesStatus, PrizePetBGCounterHelperStatus;
};

}  // namespace vym
