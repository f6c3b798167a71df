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
  // The story being played or opened.
  static inline PerLaunch<int> currentStoryNumber{1};
  // The story that the open chapter scene belongs to.
  static inline PerLaunch<int> Tempstorynumber{1};

  // The chapter last started in this run: its story's acronym, combined number and part.
  static inline PerLaunch<std::string> lastStoryPlayedThisSession;
  static inline PerLaunch<int> lastCombinedChapterThisSession{0}, lastPlayedStoryPartThisSession{0};
  static inline PerLaunch<int> OnSessionPlayedChapterCount{0};  // chapters finished

  // How long a chapter and the avatar screen were open, for analytics.
  static inline PerLaunch<engine::DateTime> levelStartTime, levelOverTime, avatarStartTime, avatarOverTime;
  static inline PerLaunch<bool> isAvatarTimeStarted{false};

  static inline PerLaunch<bool> isRewind{false};        // the chapter is replayed from its start
  static inline PerLaunch<bool> isDetailsShown{false};  // the details card was shown for this chapter load
  static inline PerLaunch<bool> newSession{true};       // no details card has been shown yet
  static inline PerLaunch<bool> HasStoryFireBaseTriggered{false};  // the first chapter start was reported
  static inline PerLaunch<bool> SceneLoading{false};               // the back key is ignored meanwhile
  static inline PerLaunch<bool> MenuOptionsShowing{false};         // a choice menu is on the screen
  static inline PerLaunch<bool> DisableTouch{false};               // taps do not move the dialogue on
  static inline PerLaunch<std::map<std::string, bool>> OnSessionFlags;
  static inline PerLaunch<std::vector<int>> clientStories;  // ready to load without a downloaded bundle
  static inline PerLaunch<bool> isUnlockedBuild{false};
  static inline PerLaunch<bool> retry_dressup{false};  // the free option just chosen reopens the dress-up
  static inline PerLaunch<std::string> screen_id;      // of the dialogue screen on display
  static inline PerLaunch<int> Interstitial_counter{0};
  static inline PerLaunch<bool> SKIP_DIALOGUE_DEBUG{false};
  static inline PerLaunch<bool> canSkipDialogues{false};
  static constexpr bool CanSkipDialogues = false;

  // The character that the open hair tray dresses; empty while none is open.
  static inline PerLaunch<std::string> hairTrayCharacter;
  static std::string GetCharName() { return hairTrayCharacter; }

  // Screens and popups.
  static inline PerLaunch<bool> isStoreLoaded{false}, isFreeRewardLoaded{false}, isSettingsPopup{false};
  static inline PerLaunch<bool> CMPRequestedThisSession{false};  // the consent form was asked for
  static inline PerLaunch<bool> isPNSURLOpened{false};           // the link of a push message was opened
  static inline PerLaunch<bool> isTapToContinueTapped{false};
  static inline PerLaunch<bool> fromHomeButton{false};  // home opens a category's full list once
  static inline PerLaunch<bool> SpecialOfferShown{false}, ShowStoryRecomendation{false};
  static inline PerLaunch<bool> ChapterLoadingFromLocal{false}, isFirstSceneForAds{false};
  static inline PerLaunch<bool> isInterstitialRequested{false}, isInterstitialLoaded{false};
  static inline PerLaunch<bool> isIPhoneX{false};
  static inline PerLaunch<float> padAspectRatio{0.5f};

  // Where the player came from, for analytics.
  static inline PerLaunch<std::string> select_content_source, start_ftue_level_source, StartLevelSource;
  static inline PerLaunch<std::string> rewarded_video_source, open_settings_source, offer_source;
  static inline PerLaunch<std::string> download_story_source, featureSource;
  static inline PerLaunch<std::string> FloaterCreative, CurrentFloaterCreativeName, CurrentMiniGameName;
  static inline PerLaunch<int> FloaterOfferIndex{0};
  static inline PerLaunch<std::string> NoInternetPopupSource, NoInternetPopupButtton;
  static inline PerLaunch<std::string> FirebaseUserID;

  // Values that the developer tools may turn.
  static inline PerLaunch<int> MaxDownloadResponceTime{25};  // seconds without a byte: the download stalled
  static inline PerLaunch<int> RequiredSpaceForStory{200};   // megabytes
  static inline PerLaunch<int> progressiveCoinsMilestone{500};
  static inline PerLaunch<bool> ShowUnlockAllNext{true};
  static inline PerLaunch<bool> UseDateCheat{false};
  static inline PerLaunch<bool> overrideRemoteUnlockData{true}, AllChapterUnlockStatus{false};
  static inline PerLaunch<bool> ToastMessagesStatus{false}, PrizePetBGCounterHelperStatus{false};
};

}  // namespace vym
