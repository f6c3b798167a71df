#include <gtest/gtest.h>

#include <fstream>

#include "economy/offers/IAPItem.h"
#include "economy/store/StoreConfig.h"
#include "engine/TestApp.h"
#include "engine/app/Settings.h"
#include "minigames/WordConnectData.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/LiveOpsData.h"
#include "remote/values/RVDiscountData.h"
#include "rewards/gifts/LoginRewardsData.h"
#include "rewards/pet/ProgressiveRewardData.h"
#include "services/Network.h"
#include "state/GameConfigManager.h"
#include "state/GameData.h"

using namespace engine;
using namespace vym;

// The shipped game, with a server that says nonsense or nothing.
class BrokenValuesTest : public testing::Test {
 protected:
  // From the start to the home screen.
  void Launch() {
    app.End();
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    app.Launch();
    Settings::Set("remoteValues", (app.folder / "remote.json").string());
  }
  void PlayOn() {
    Scenes::Load("_Preloader");
    for (int i = 0; i < 600 && Scenes::ActiveName() != "IntroScreen"; ++i) app.Frames();
    EXPECT_EQ(Scenes::ActiveName(), "IntroScreen");
    Scenes::Load("_StoriesSelection");
    app.Run(1);
    EXPECT_EQ(Scenes::ActiveName(), "_StoriesSelection");
  }
  // All that the server can change, as the game sees it.
  static std::string Seen() {
    using D = DynamicConstants;
    D::UpdateStoryUnlockData();
    auto* client = VymRemoteConfigHelper::Instance();
    Json numbers = {int(D::levelEndCoinsAwarded),
                    int(D::levelEndDiamondsAwarded),
                    int(D::freeMovesTime),
                    int(D::timerMovesAward),
                    int(D::MoveAwardFactor),
                    int(D::lookForAdTime),
                    int(D::InGameAdRewardCoin),
                    int(D::InGameAdRewardDiamond),
                    int(D::minigameMaxCoins),
                    int(D::offlinePlaysAllowed),
                    int(D::EndScreenCoinRewardMutliplier),
                    int(D::EndScreenCoinRewardMutliplierMicrodrama),
                    int(D::levelEndCoinsAwardedMicrodrama),
                    int(D::levelEndDiamondsAwardedMicrodrama),
                    D::UpdatedGameVersion(),
                    D::StorySelectThumbSpawnCount(),
                    D::IngameAutoUnlockIAPShowCount(),
                    D::IngameAutoUpsellAllAccessShowCount(),
                    D::ContinuePlayingMaxThumbs(),
                    D::GetOutfiTrayOrder(),
                    D::EnableDeals(12),
                    D::GetChapterPackVariant(155),
                    D::IsChapterUnlocked(162, 2),
                    D::endscreenUpSellArray().size(),
                    D::GetRedeemData().size(),
                    D::MovesToUnlockChapter(158)};
    return numbers.dump() + WriteRecord(GameData::gameConfigManager->gameConfig()) +
           WriteRecord(D::GetDressupCostData()) + WriteRecord(D::GetDialogueCostData()) +
           WriteRecord(D::GetHairUnlockValues()) + WriteRecord(D::GetDiscountData()) +
           WriteRecord(D::outofCurrencyOrder()) + WriteRecord(D::BuyPanelOrder()) +
           WriteRecord(*D::StoreOrder()) + WriteRecord(D::rewardCollection()) +
           WriteRecord(D::GetProgressiveRewardData()) + WriteRecord(D::storyConfigInfo()) +
           WriteRecord(*client->GetLoginRewardsData()) + WriteRecord(IAPItem::IAPList().front());
  }
  TestApp app;
};

TEST_F(BrokenValuesTest, TheFirstLaunchNeedsNoServer) {
  Launch();
  services::Network::SetReachable(false);
  static PerLaunch<int> ready;
  VymRemoteConfigHelper::OnRemoteConfigValuesProperFetched->Add(Action::Free([] { ++*ready; }));
  PlayOn();
  EXPECT_EQ(ready, 1);
  EXPECT_TRUE(VymRemoteConfigHelper::isFetched);
}

TEST_F(BrokenValuesTest, WhateverTheServerSaysTheGameGoesOnWithItsOwnValues) {
  Launch();
  PlayOn();
  const std::string own = Seen();
  const Json negative = {{"1", {{"type", "iap"}}},
                         {"version", -1},
                         {"storyOrder", Json::array()},
                         {"iapData", {{{"ID", "coin_pack_free"}, {"coins", -5}}}},
                         {"defaultOrder", Json::array()},
                         {"SpecialOffers", Json::array()},
                         {"RewardCollectionSets", {{{"RewardSets", {{{"Rewards", {{{"Amount", -5}}}}}}}}}},
                         {"rewards", {{{"coins", -5}}}},
                         {"reward", -5},
                         {"priceData", {{{"discountedAmounts", {400, -5}}}}},
                         {"costData", {{{"list", {{{"cost", -5}}}}}}},
                         {"max_thumbs", -5},
                         {"storyList", {{{"storyID", 162}, {"unlockData", {{{"timeStamp", "soon"}}}}}}}};
  const std::pair<const char*, std::string> broken[] = {{"no JSON", "{"},
                                                        {"another type", R"([{"a":"b"}])"},
                                                        {"a number out of range", "-99999999999999999999"},
                                                        {"an empty list", "[]"},
                                                        {"less than nothing", negative.dump()}};
  const char* keys[] = {"game_config",
                        "iap_data",
                        "out_of_coins_iap_order",
                        "BuyPanelOrder",
                        "store_pack_order",
                        "reward_collection_data",
                        "login_rewards_data",
                        "progressive_reward_data",
                        "discount_data",
                        "word_connect_data",
                        "coins_for_dresses",
                        "coins_required_for_dialogue",
                        "hair_unlock_coins",
                        "tray_order_data",
                        "endscreen_promo",
                        "chapter_pack_info",
                        "deals_data",
                        "liveops_data",
                        "redeem_data",
                        "storyconfig_info",
                        "weekly_release_data",
                        "continue_playing_config",
                        "storyselect_thumb_spawn_count",
                        "ingame_auto_storyiap_count",
                        "ingame_auto_upsell_all_access_count",
                        "dialogue_free_lock_variant",
                        "latest_version",
                        "thumbnail_show_title",
                        "autodownload_data",
                        "rv_ingame_experiment_set",
                        "unlock_chapteriap_selected_status",
                        "level_end_coins_awarded",
                        "level_end_diamonds_awarded",
                        "Endscreen_CoinReward_multiplier",
                        "levelend_coins_reward_microdrama",
                        "levelend_diamonds_reward_microdrama",
                        "levelend_reward_multiplier_microdrama",
                        "free_moves_timer",
                        "timer_moves_awarded",
                        "moves_on_unlock_1",
                        "look_for_ad_timer",
                        "InGameAdRewardCoin",
                        "InGameAdRewardDiamond",
                        "mini_game_max_reward_coins",
                        "grace_plays"};
  for (const auto& [what, value] : broken) {
    Json said;
    for (const char* key : keys) said[key] = value;
    said["game_config"] = value == "{" ? std::string(2 << 20, '[') : value;
    std::ofstream(app.folder / "remote.json") << said;
    // The first launch fetches it, the next one lives with it from its first moment on.
    for (int launch = 1; launch <= 2; ++launch) {
      Launch();
      PlayOn();
      EXPECT_EQ(Seen(), own) << what << ", launch " << launch;
    }
  }
  // Rows that this version knows are what home is made of.
  for (const Json& rows : {Json::array(), Json::array({99})}) {
    Json home = {
        {"version", 99}, {"categoryOrder", rows}, {"storyOrder", {{{"category", 4}, {"stories", {12}}}}}};
    std::ofstream(app.folder / "remote.json") << Json{{"game_config", home}};
    for (int launch = 1; launch <= 2; ++launch) {
      Launch();
      PlayOn();
      EXPECT_EQ(Seen(), own) << rows << ", launch " << launch;
    }
  }
  std::ofstream(app.folder / "remote.json") << Json{{"look_for_ad_timer", 31}};
  Launch();
  PlayOn();
  EXPECT_NE(Seen(), own) << "a good value counts";
  for (const char* error : {" was rejected", "the event of story 0 never comes"}) ExpectErrors(error);
}
