#pragma once

#include "state/Saved.h"

namespace vym {

// Every value of the save stores that has a name, with the operations that go with them; read and written
// through GameConstants. The keys are what saved games and the cloud hold: they never change.
class SavedValues {
  // What some of them do when they are set, or read before they ever were.
  static void Below100(const Synced<int>& saved, const int& value) {
    if (value < 100) saved.Write(value);
  }
  template <const Synced<int>& Highest>
  static void RaiseHighest(const Synced<int>& saved, const int& level);
  static void LogSpecialOffer(const OnDevice<int>& saved, const int& id);
  static void StoreAndSave(const OnDevice<int>& saved, const int& value);
  static int CombinedChapter();
  static std::string DefaultName();
  static engine::DateTime MoveStartOfOldForm();

 public:
  // How far the player has come.
  static const Synced<int> LastPlayedChapter;
  static const Synced<int> LastCompletedChapter;
  static const Synced<bool> isStoryPartCompleted;
  static const Synced<bool> isMovesGiven;
  static const OnDevice<int> LastActiveCombinedChapter;
  static const OnDevice<int> LastActiveChapter;
  static const OnDevice<std::string> LastSavedScene;
  static const Synced<bool> shouldShowBookmark;
  // The track of the story that was chosen in a chapter, and the chapter whose choice a later one follows.
  // Both are asked for by story and chapter.
  static const Synced<int> ParallelTrack;
  static const Synced<int> ParallelTrackOf;
  static const Synced<std::string> PlayerName;
  static const Synced<std::string> previousPlayerName;
  static const Synced<int> selectedBodyType;  // where the heroine has several

  static int GetLastPlayedChapter(int story, int part) { return LastPlayedChapter.Of(story, part); }
  static int GetLastCompletedChapter(int story, int part) { return LastCompletedChapter.Of(story, part); }
  static bool IsStoryPartCompleted(int story, int part) { return isStoryPartCompleted.Of(story, part); }
  static bool GetFavouriteChapterValue(int story, int chapter) { return favouriteChapter.Of(story, chapter); }
  static void SetChapterAsFavourite(int story, int chapter, bool value) {
    favouriteChapter.Of(story, chapter) = value;
  }

  // Lists of stories.
  static const Synced<StoryIds> StartedStoryList;
  static const Synced<StoryIds> ContinuePlayingList;  // the latest first
  static void AddStoryToContinuePlaying(int story);
  static void AddStoryToStartedOnce(int story);

  // Earlier versions kept the completed stories in the preferences.
  static void SetupLocalToCloudCompletedStoryList();
  static std::vector<int> GetCompletedStoryList() { return completedStories; }
  static void AddtoStoryCompleteList(int story);
  static void RemoveStoryFromCompletedList(int story);
  static StoryIds GetFavoriteStories() { return favouriteStories; }
  static void AddToFavourite(int story);
  static void RemoveFromFavourite(int story);
  static void SetWhatsNewStories();

  static void RegisterComingSoon(const std::string& name) { comingSoon.Of(name) = 1; }
  static bool isComingSoonRegistered(const std::string& name) { return comingSoon.Of(name).Exists(); }
  static std::vector<std::string> GetRedeemedCodes() { return redeemedCodes; }
  static void AddToRedeemCodes(const std::string& code);

  // Counters and first times.
  static const Synced<int> sessionCount;
  static const Synced<int> daysSinceInstall;
  static const Synced<int> FTUEvents;
  static const Synced<int> FTUEChapterCompleteCount;
  static const OnDevice<int> FTUECategoryUnlockCount;
  static const OnDevice<int> totalGameplays;
  static const OnDevice<int> offlinePlays;
  static const OnDevice<int> totalRewardedVideosWatched;
  static const OnDevice<int> TotalInterstitialWatched;
  static const OnDevice<int> totalVideosWatched;
  static const OnDevice<int> RVInterstitials;
  static const Synced<int> InterstitialCount;
  static const Synced<int> RewardedVidCount;
  static const Synced<int> EndLevelVidCount;
  static const Synced<int> MovesExhaustedCount;
  static const Synced<int> TotalCoinsEarned;
  static const Synced<int> TotalCoinsSpent;
  static const Synced<int> BoughtDressCount;
  static const Synced<int> BoughtDialogCount;
  static const Synced<int> BoughtHairCount;
  static const Synced<bool> turnedOnInternet;
  static const Synced<bool> askLocationPermission;
  // Whose progress this device played last. The preferences have it too, under the same key.
  static const OnDevice<std::string> LastUserID;

  // Since when the next free moves are under way; the largest date while none are.
  static const Synced<engine::DateTime> MoveStartTime;
  static const Synced<bool> movesTimerStart;

  // Mini-games and rewards.
  static const Synced<int> LastCompletedWordConnectLevel;
  // Hidden objects, odd man out, spot the difference: the level that one is on, from 0, and the highest so
  // far.
  static const Synced<int> HiddenMaxLevelPlayed, OMOMaxLevelPlayed, STDMaxLevelPlayed;
  static const Synced<int> MinigameHiddenCurrentLevel, MinigameOMOCurrentLevel, MinigameSTDCurrentLevel;
  static const Synced<bool> HiddenFreeSkipAvailable, OMOFreeSkipAvailable, STDFreeSkipAvailable;
  static std::vector<int> GetClaimedHintLevels() { return claimedHintLevels; }
  static void SetClaimedHintLevels(int level);
  static const OnDevice<int> CurrentPopCoinID;
  static const OnDevice<bool> FTUEMinigameEvent;  // there once a reward was opened

  // When each reward was last taken, as UTC; the setters take the text of Unix milliseconds.
  static engine::DateTime GetRelayRewardsLastClaimDate() { return ClaimDate(relayRewardsClaim); }
  static void SetRelayRewardsLastClaimDate(const std::string& milliseconds);
  static engine::DateTime GetSpinWheelLastClaimDate() { return ClaimDate(spinWheelClaim); }
  static void SetSpinWheelLastClaimDate(const std::string& milliseconds) { spinWheelClaim = milliseconds; }
  static engine::DateTime GetPopCoinsLastClaimDate() { return ClaimDate(popCoinsClaim); }
  static void SetPopCoinsLastClaimDate(const std::string& milliseconds) { popCoinsClaim = milliseconds; }
  static engine::DateTime GetScratchLastClaimDate() { return ClaimDate(scratchClaim); }
  static void SetScrachLastClaimDate(const std::string& milliseconds) { scratchClaim = milliseconds; }

  // Videos watched towards a paid choice, an outfit or a hairstyle, and what these were unlocked with.
  static int GetDialogueRewardVideoProgress(const std::string& id) { return dialogueVideos.Of(id); }
  static void SetDialogueRewardVideoProgress(const std::string& id, int count) {
    dialogueVideos.Of(id) = count;
  }
  static int GetRewardVideoDressCount(const std::string& dress, const std::string& type);
  static void SetRewardVideoDressCount(const std::string& dress, const std::string& type, int count);
  static int GetRewardVideoHairCount(int hair);
  static void SetRewardVideoHairCount(int hair, int count);
  static const Synced<int> rewardVideoHairOneCount;
  static const Synced<int> rewardVideoHairTwoCount;
  static const Synced<int> rewardVideoHairThreeCount;
  static const Synced<int> rewardVideoHairFourCount;
  static const Synced<int> rewardVideoHairFiveCount;
  static const Synced<int> rewardVideoHairSixCount;
  static const Synced<int> rewardVideoHairSevenCount;
  static void ResetHairVideosRewardsCounts();  // when a chapter is left
  static constexpr const char* rewardVideoUnlockDialogue = "rewardVideoUnlockDialogueArray";  // a preference
  static std::vector<int> GetRewardVideoUnlockDialogue();
  static void SetRewardVideoUnlockDialogue(const std::vector<int>& counts);
  static std::string GetDressUnlockSource(const std::string& dress) { return dressUnlockSource.Of(dress); }
  static void SetDressUnlockSource(const std::string& dress, const std::string& source);
  static std::string GetHairUnlockSource(int id);
  static void SetHairUnlockSource(int id, const std::string& source);

  // Ads, offers, settings.
  static bool HasAdsConscent(bool defaultState);
  static void SetShowAdsConscentStatus(bool state) { adsConscent = state; }
  static const OnDevice<int> adsConscentShown;
  static bool CanShowAdsConscentPopup();
  static const Synced<int> AllAccessPassVariant;
  static bool IsAllAccessPassTwoOptionVariant() { return AllAccessPassVariant == 1; }
  static std::string AllAccessPassVariantLabel() { return AllAccessPassVariant == 1 ? "variant_a" : "base"; }
  static const OnDevice<int> RemoteConfigCacheSeconds;
  static const OnDevice<int> SingleSpecialOfferID;
  static const Synced<std::string> currentLanguage;

 private:
  static engine::DateTime ClaimDate(const std::string& milliseconds);
  static OnDevice<int> DressVideos(const std::string& dress, const std::string& type);

  static const Synced<bool> favouriteChapter;
  static const Synced<std::vector<int>> completedStories;
  static const Synced<StoryIds> favouriteStories;
  static const Synced<std::vector<int>> whatsNewStories;
  static const Synced<int> comingSoon;
  static const Synced<std::vector<std::string>> redeemedCodes;
  static const OnDevice<std::vector<int>> claimedHintLevels;
  static const Synced<std::string> relayRewardsClaim;
  static const Synced<std::string> spinWheelClaim;
  static const Synced<std::string> popCoinsClaim;
  static const Synced<std::string> scratchClaim;
  static const OnDevice<int> dialogueVideos;
  static const OnDevice<int> dressVideos;
  static const Synced<int> hairVideos;
  static const Synced<std::string> dressUnlockSource;
  static const Synced<std::string> hairUnlockSource;
  static const Synced<bool> adsConscent;
};

}  // namespace vym
