#pragma once

#include "state/Saved.h"

namespace vym {

// Every value of the save stores that has a name, with the operations that go with them; read and written
// through GameConstants. The keys are what saved games and the cloud hold: they never change.
class SavedValues {
  // What some of them do when they are set, or read before they ever were.
  static void AtLeastOne(const Synced<int>& saved, const int& value) { saved.Write(std::max(1, value)); }
  static void Below100(const Synced<int>& saved, const int& value) {
    if (value < 100) saved.Write(value);
  }
  static void RaiseSTDMaxLevel(const Synced<int>& saved, const int& level);
  static void LogSpecialOffer(const OnDevice<int>& saved, const int& id);
  static void StoreAndSave(const OnDevice<int>& saved, const int& value);
  static int CombinedChapter();
  static std::string DefaultName();
  static engine::DateTime MoveStartOfOldForm();

 public:
  // Where the player is.
  static inline const Synced<int> currentPlayingStoryPart{"currentPlayingStoryPart", 1};
  static inline const Synced<int> currentSelectedStoryPart{"S{0}currentPlayingPart", 1};
  static inline const Synced<int> currentChapterNumber{"Story{0}Part{1}currentChapterNumber", 1, &AtLeastOne};
  static inline const Synced<int> LastPlayedChapter{"Story{0}Part{1}LastPlayedChapter"};
  static inline const Synced<int> LastCompletedChapter{"Story{0}Part{1}LastCompletedChapter"};
  static inline const Synced<bool> isStoryPartCompleted{"isStory{0}Part{1}Completed"};
  static inline const Synced<bool> isMovesGiven{"Story{0}isMovesGiven"};
  static inline const OnDevice<int> LastActiveCombinedChapter{"LastActiveChapter", &CombinedChapter};
  static inline const OnDevice<int> LastActiveChapter{"LastChapterActive", &CombinedChapter};
  static inline const OnDevice<std::string> LastSavedScene{"LastSavedScene{0}", "Scene 0"};
  static inline const Synced<bool> shouldShowBookmark{"{0}shouldShowBookmark"};
  // The track of the story that was chosen in a chapter, and the chapter whose choice a later one follows.
  // Both are asked for by story and chapter.
  static inline const Synced<int> ParallelTrack{"S{}C{}parallel"};
  static inline const Synced<int> ParallelTrackOf{"S{}C{}parallelof"};
  static inline const Synced<std::string> PlayerName{"PlayerName{0}", &DefaultName};
  static inline const Synced<std::string> previousPlayerName{"previousPlayerName"};

  static int GetCurrentSelectedStoryPart(int story) { return currentSelectedStoryPart.Of(story); }
  static int GetCurrentChapterNumber(int story, int part) { return currentChapterNumber.Of(story, part); }
  static int GetLastPlayedChapter(int story, int part) { return LastPlayedChapter.Of(story, part); }
  static int GetLastCompletedChapter(int story, int part) { return LastCompletedChapter.Of(story, part); }
  static bool IsStoryPartCompleted(int story, int part) { return isStoryPartCompleted.Of(story, part); }
  static bool GetFavouriteChapterValue(int story, int chapter) { return favouriteChapter.Of(story, chapter); }
  static void SetChapterAsFavourite(int story, int chapter, bool value) {
    favouriteChapter.Of(story, chapter) = value;
  }

  // Lists of stories.
  static inline const Synced<StoryIds> StartedStoryList{"Started_Story_List"};
  static inline const Synced<StoryIds> ContinuePlayingList{"Continue_Play_List_new"};  // the latest first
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
  static inline const Synced<int> sessionCount{"sessionCount"};
  static inline const Synced<int> daysSinceInstall{"daysSinceInstall"};
  static inline const Synced<int> FTUEvents{"ftue"};
  static inline const Synced<int> FTUEChapterCompleteCount{"FTUEChapterCompleteCount", 0, &Below100};
  static inline const OnDevice<int> FTUECategoryUnlockCount{"FTUECategoryUnlockCount"};
  static inline const OnDevice<int> totalGameplays{"totalGameplays"};
  static inline const OnDevice<int> offlinePlays{"offlinePlays"};
  static inline const OnDevice<int> totalRewardedVideosWatched{"totalRewardedVideosWatched"};
  static inline const OnDevice<int> TotalInterstitialWatched{"TotalInterstitialWatched"};
  static inline const OnDevice<int> totalVideosWatched{"totalVideosWatched"};
  static inline const OnDevice<int> RVInterstitials{"RVInterstitials"};
  static inline const Synced<int> InterstitialCount{"InterstitialCount"};
  static inline const Synced<int> RewardedVidCount{"RewardedVidCount"};
  static inline const Synced<int> EndLevelVidCount{"EndLevelVidCount"};
  static inline const Synced<int> MovesExhaustedCount{"MovesExhaustedCount"};
  static inline const Synced<int> TotalCoinsEarned{"TotalCoinsEarned"};
  static inline const Synced<int> TotalCoinsSpent{"TotalCoinsSpent"};
  static inline const Synced<int> BoughtDressCount{"BoughtDressCount"};
  static inline const Synced<int> BoughtDialogCount{"BoughtDialogCount"};
  static inline const Synced<int> BoughtHairCount{"BoughtHairCount"};
  static inline const Synced<bool> turnedOnInternet{"turnedOnInternet"};
  static inline const Synced<bool> askLocationPermission{"askLocationPermission"};

  // Since when the next free moves are under way; the largest date while none are.
  static inline const Synced<engine::DateTime> MoveStartTime{"MoveStartTime", &MoveStartOfOldForm};
  static inline const Synced<bool> movesTimerStart{"movesTimerStart"};

  // Mini-games and rewards.
  static inline const Synced<int> LastCompletedWordConnectLevel{"word_connect_level"};
  static inline const Synced<int> STDMaxLevelPlayed{"std_max_level_played"};
  static inline const Synced<int> MinigameSTDCurrentLevel{"std_currentLevel", 0, &RaiseSTDMaxLevel};
  static inline const Synced<bool> STDFreeSkipAvailable{"std_free_skip", true};
  static std::vector<int> GetClaimedHintLevels() { return claimedHintLevels; }
  static void SetClaimedHintLevels(int level);
  static inline const OnDevice<int> CurrentPopCoinID{"current_popcoin_id", 0, &StoreAndSave};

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
  static inline const Synced<int> rewardVideoHairOneCount{"rewardVideoHairOneCount"};
  static inline const Synced<int> rewardVideoHairTwoCount{"rewardVideoHairTwoCount"};
  static inline const Synced<int> rewardVideoHairThreeCount{"rewardVideoHairThreeCount"};
  static inline const Synced<int> rewardVideoHairFourCount{"rewardVideoHairFourCount"};
  static inline const Synced<int> rewardVideoHairFiveCount{"rewardVideoHairFiveCount"};
  static inline const Synced<int> rewardVideoHairSixCount{"rewardVideoHairSixCount"};
  static inline const Synced<int> rewardVideoHairSevenCount{"rewardVideoHairSevenCount"};
  static void ResetHairVideosRewardsCounts();  // when a chapter is left
  static std::vector<int> GetRewardVideoUnlockDialogue();
  static void SetRewardVideoUnlockDialogue(const std::vector<int>& counts);
  static std::string GetDressUnlockSource(const std::string& dress) { return dressUnlockSource.Of(dress); }
  static void SetDressUnlockSource(const std::string& dress, const std::string& source);
  static std::string GetHairUnlockSource(int id);
  static void SetHairUnlockSource(int id, const std::string& source);

  // Ads, offers, settings.
  static bool HasAdsConscent(bool defaultState);
  static void SetShowAdsConscentStatus(bool state) { adsConscent = state; }
  static bool CanShowAdsConscentPopup();
  static inline const Synced<int> AllAccessPassVariant{"all_access_pass_variant", 1};
  static bool IsAllAccessPassTwoOptionVariant() { return AllAccessPassVariant == 1; }
  static std::string AllAccessPassVariantLabel() { return AllAccessPassVariant == 1 ? "variant_a" : "base"; }
  static inline const OnDevice<int> RemoteConfigCacheSeconds{"RemoteConfigCacheSeconds", 30};
  static inline const OnDevice<int> SingleSpecialOfferID{"singlespecialofferID", 0, &LogSpecialOffer};
  static inline const Synced<std::string> currentLanguage{"currentLanguage"};

 private:
  static engine::DateTime ClaimDate(const std::string& milliseconds);
  static OnDevice<int> DressVideos(const std::string& dress, const std::string& type);

  static inline const Synced<bool> favouriteChapter{"story{}chapter{}isfavourite"};
  static inline const Synced<std::vector<int>> completedStories{"StoryCompleteList"};
  static inline const Synced<StoryIds> favouriteStories{"favourite_stories"};
  static inline const Synced<std::vector<int>> whatsNewStories{"whats_new_stories"};
  static inline const Synced<int> comingSoon{"comingSoon {}"};
  static inline const Synced<std::vector<std::string>> redeemedCodes{"redeemed_codes", {""}};
  static inline const OnDevice<std::vector<int>> claimedHintLevels{"hintclaimed_levels"};
  static inline const Synced<std::string> relayRewardsClaim{"last_claim_relay_rewards", "0"};
  static inline const Synced<std::string> spinWheelClaim{"last_claim_spin_reward", "0"};
  static inline const Synced<std::string> popCoinsClaim{"last_claim_popcoins_reward", "0"};
  static inline const Synced<std::string> scratchClaim{"last_claim_scratch_reward", "0"};
  static inline const OnDevice<int> dialogueVideos{"{}_rv"};
  static inline const OnDevice<int> dressVideos{"rewardVideo{}CountS{}C{}{}"};
  static inline const Synced<int> hairVideos{"S{}_{}_{}"};
  static inline const Synced<std::string> dressUnlockSource{"{}_unlock_source", "default"};
  static inline const Synced<std::string> hairUnlockSource{"{}_{}hairUnlockSource", "default"};
  static inline const Synced<bool> adsConscent{"show_ads_disabled_"};
  static inline const OnDevice<int> adsConscentShown{"show_ads_concent"};
};

}  // namespace vym
