#pragma once

#include <limits>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "dressup/outfits/DressupCostData.h"
#include "remote/catalogue/StoryConfigInfo.h"
#include "remote/catalogue/StoryUnlockData.h"
#include "remote/values/OfferOrder.h"
#include "remote/values/RemoteNumber.h"
#include "rewards/RewardSystem.h"
#include "rewards/gifts/SurpriseGiftData.h"
#include "state/GameConfig.h"
#include "state/Saved.h"

namespace vym {

// How the continue-playing row looks.
struct ContinuePlayingConfig {
  int show_thumbs = 1, show_progress = 1, max_thumbs = 8;
  RECORD(show_thumbs, show_progress, max_thumbs)
};

// What the server can tune, each value with a default of the game's own or a data asset that ships with it.
// Numbers are read anew at every use.
class DynamicConstants {
  static constexpr int any = std::numeric_limits<int>::min();

 public:
  // --- Numbers: remote key, what it is otherwise, the least that counts.
  static constexpr RemoteNumber levelEndCoinsAwarded{"level_end_coins_awarded", 150, 1};
  static constexpr RemoteNumber levelEndDiamondsAwarded{"level_end_diamonds_awarded", 1, 2};
  static constexpr RemoteNumber EndScreenCoinRewardMutliplier{"Endscreen_CoinReward_multiplier", 2, 1};
  static constexpr RemoteNumber levelEndCoinsAwardedMicrodrama{"levelend_coins_reward_microdrama", 50, 0};
  static constexpr RemoteNumber levelEndDiamondsAwardedMicrodrama{"levelend_diamonds_reward_microdrama", 0,
                                                                  0};
  static constexpr RemoteNumber EndScreenCoinRewardMutliplierMicrodrama{
      "levelend_reward_multiplier_microdrama", 2, 1};
  static constexpr RemoteNumber freeMovesTime{"free_moves_timer", 60, 1};  // minutes
  static constexpr RemoteNumber timerMovesAward{"timer_moves_awarded", 2, 1};
  static constexpr RemoteNumber MoveAwardFactor{"moves_on_unlock_1", 20, 1};
  static constexpr RemoteNumber lookForAdTime{"look_for_ad_timer", 30, 1};      // seconds
  static constexpr RemoteNumber NointernetMaxTime{"no_internet_timer", 60, 1};  // seconds, in a chapter
  static constexpr RemoteNumber InGameAdRewardCoin{"InGameAdRewardCoin", 100, 1};
  static constexpr RemoteNumber InGameAdRewardDiamond{"InGameAdRewardDiamond", 1, 2};
  static constexpr RemoteNumber minigameMaxCoins{"mini_game_max_reward_coins", 75, 1};
  static constexpr RemoteNumber offlinePlaysAllowed{"grace_plays", 1, 2};
  static constexpr RemoteNumber GetRVIngameExperimentSet{"rv_ingame_experiment_set", 0, any};
  static constexpr RemoteNumber GetUnlockChapterIAPSelectedStatus{"unlock_chapteriap_selected_status", 0,
                                                                  any};

  // The end of a chapter, also of a mini story that was won or lost.
  static int CurrentLevelEndCoinsAwarded();
  static int CurrentLevelEndDiamondsAwarded();
  static int CurrentEndScreenCoinRewardMutliplier();
  static constexpr int levelEndCoinsWinAwardedMiniStory = 150, levelEndDiamondsWinAwardedMiniStory = 0;
  static constexpr int levelEndCoinsLoseAwardedMiniStory = 100, levelEndDiamondsLoseAwardedMiniStory = 0;
  static constexpr int LevelEndRewardsWinMultiplier() { return 2; }
  static constexpr int LevelEndRewardsLoseMultiplier() { return 2; }

  static constexpr int AppUpdateReward = 50;
  static constexpr bool HasGetButtonEnabled = true;
  static constexpr int minigameTapValue = 1;

  // --- Versions: 6.2.3 is 6230.
  static std::string AppVersion();
  static int ClientGameVersion();
  static int CurrentGameVersion() { return ClientGameVersion(); }
  static int UpdatedGameVersion();

  static bool CanPlayWithCurrentNetworkStatus();
  static Reward GetIngameAdRewards();
  static void SetNextIngameRewards() { ingameAdRewards = "coins"; }

  // --- Kept in the save stores.
  static inline const Synced<int> gameStartCoinsAwarded{"gameStartCoinsAwarded", 750};
  static inline const Synced<int> gameStartMovesAwarded{"gameStartMovesAwarded", 20};
  static inline const Synced<int> gameStartDiamondsAwarded{"gameStartDiamondsAwarded", 5};
  static inline const OnDevice<int> storyDownloadCoinsAwarded{"storyDownloadCoinsAwarded_{0}"};
  static inline const OnDevice<int> lastStoryPromoIndex{"lastStoryPromoIndex", -1};
  static int GetRewardVideoCount(int story, int part, int chapter) {
    return rewardVideos.Of(story, part, chapter);
  }
  static void SetRewardVideoCount(int story, int part, int chapter, int value) {
    rewardVideos.Of(story, part, chapter) = value;
  }

  // --- The content server.
  static std::string baseURL();
  static constexpr const char* platform = "android";
  static std::string GetAssetBundleURL(int storyID);

  // --- Prices of outfits, paid choices and hairstyles, and how videos lower them.
  static const DressupCostData& GetDressupCostData();
  // A table that came with the game: the asset "DressupCostData", "DialogueCostData" or "HairCostData".
  static const DressupCostData& ShippedCosts(const std::string& asset);
  static const std::vector<DressCost>& DressUnlockValues();
  static const DressCost* GetDressUnlockDataByIndex(int index) { return At(DressUnlockValues(), index); }
  // The avatar's outfits: always the first row, whichever a tray uses.
  static const DressCost* AvatarDressCost(int index);
  static int GetDressUnlockValueByIndex(int index);
  static Reward::Type GetDressUnlockTypeByIndex(int index);
  static const DressCost* GetDressUnlockDataByCost(int cost) { return WithCost(DressUnlockValues(), cost); }
  static const DressCost* GetDressUnlockDataByOption(int option);
  static Reward::Type GetDressUnlockType(int option);
  static constexpr int DressUnlockRewardVideos[] = {4, 5, 6};  // that unlock the outfit of option 1, 2, 3

  static const ListWrapper& GetDialogueCostData();
  static std::vector<int> UnlockDialogueCoinValues() { return CostsOf(GetDialogueCostData()); }
  static const DressCost* GetDialogueCostDataByIndex(int index) {
    return At(GetDialogueCostData().list, index);
  }
  static const DressCost* GetDialogueCostDataByCost(int cost) {
    return WithCost(GetDialogueCostData().list, cost);
  }

  static const ListWrapper& GetHairUnlockValues();
  static std::vector<int> HairUnlockValues() { return CostsOf(GetHairUnlockValues()); }
  static const DressCost* GetHairCostData(int index) { return At(GetHairUnlockValues().list, index); }
  static const DressCost* GetHairCostDataByCost(int cost) {
    return WithCost(GetHairUnlockValues().list, cost);
  }

  static const std::vector<int>& DiamondEnabledStories();
  static bool DiamondsEnableForStory(int storyID);
  static const RVDiscountData& GetDiscountData();

  // --- Offers.
  static const OutOfCurrencyOrder& outofCurrencyOrder();
  static const OutOfCurrencyOrder& BuyPanelOrder();
  static std::string GetNextDiscountSlotID(bool save) { return "special_offer"; }
  static const StoreConfig* StoreOrder();
  static TrayOrderData GetTrayOrderData();
  static std::vector<int> GetOutfiTrayOrder();
  static std::string GetHairTrayOrder() { return GetTrayOrderData().hair_tray_order; }
  static std::string GetDialogueOrder() { return GetTrayOrderData().dialougue_order; }
  static std::vector<EndScreenUpsell> endscreenUpSellArray();
  static const std::vector<EndScreenUpsell>& BuiltInEndScreen();
  static bool EnableDeals(int storyID);
  static void SetChapterPackInfo();
  static int GetChapterPackVariant(int story);
  static std::vector<int> IngameAutoUnlockIAPShowCount();
  static std::vector<int> IngameAutoUpsellAllAccessShowCount();
  static const std::vector<std::vector<std::string>>& outofCoinsInAppOrder();
  static std::vector<std::string> outofMoveOrder();
  static const std::vector<std::vector<OutOfCoinsOfferStatus>>& outofCoinsStatusArray();

  // --- Rewards.
  static const RewardCollectionStruct& rewardCollection();
  static const RewardsOrderData& rewardOrder();
  static std::vector<RewardSet> GetRedeemData();
  static const ProgressiveRewardData& GetProgressiveRewardData();
  static const SurpriseGiftData& GetSurpriseGiftData();
  static const SurpriseData* GetSurpriseData(int chapter) {
    return GetSurpriseGiftData().GetSurpriseData(chapter);
  }
  static bool CanShowSurprisePopup(int story, int chapter, int ID);
  static std::vector<std::string> GetSurpriseGiftState();
  static void SetSurpriseGiftState(int story, int chapter, int ID);

  // --- The home screen.
  static StoryOrder GetGenreData(GameConfig::Categories category);
  static std::vector<int> promoStoryRecommendedList() {
    return GetGenreData(GameConfig::Categories::RECOMMENDED_POPUP).stories;
  }
  static const std::vector<int>& dynamicStoryOrderForFTUE();
  static const ContinuePlayingConfig& CurrentContinuePlayingConfig();
  static bool ContinuePlayingShowThumbs();
  static bool ContinuePlayingShowProgress();
  static int ContinuePlayingMaxThumbs() { return CurrentContinuePlayingConfig().max_thumbs; }
  static bool ThumbnailShowTitle();
  static void SetContinuePlayingShowThumbsDevOverride(bool on) { continuePlayingShowThumbsDevOverride = on; }
  static void SetContinuePlayingShowProgressDevOverride(bool on) {
    continuePlayingShowProgressDevOverride = on;
  }
  static void SetThumbnailShowTitleDevOverride(bool on) { thumbnailShowTitleDevOverride = on; }
  static std::vector<int> StorySelectThumbSpawnCount();
  static const std::vector<int>& autoDownloadStoryList();
  static bool GetAutoDownloadState() { return VymRemoteConfigHelper::FetchInt("autodownload_data", 0) == 1; }
  static StoryConfigInfo storyConfigInfo();
  static int totalStoryChapters(int storyNumber);
  // Moves that starting a chapter of the story costs.
  static int MovesToUnlockChapter(int storyID);

  // --- Chapters that come out week by week.
  static void UpdateStoryUnlockData();
  // A tester's own plan for a story, on this device; it counts with the developer tools only.
  static void KeepUnlockPlan(const vym::StoryUnlockData& plan);
  static const vym::StoryUnlockData* GetStoryUnlockData(int storyID);
  static bool IsChapterUnlocked(int storyID, int chapterID);

 private:
  static const DressCost* At(const std::vector<DressCost>& costs, int index);
  static const DressCost* WithCost(const std::vector<DressCost>& costs, int cost);
  static std::vector<int> CostsOf(const ListWrapper& costs);

  static inline const OnDevice<int> rewardVideos{"RewardVideo_{}_{}_{}"};
  static inline const OnDevice<std::string> ingameAdRewards{"ingame_ad_rewards", "coins"};
  // -1: the developer tools say nothing.
  static inline engine::PerLaunch<int> thumbnailShowTitleDevOverride{-1},
      continuePlayingShowThumbsDevOverride{-1}, continuePlayingShowProgressDevOverride{-1};
};

}  // namespace vym
