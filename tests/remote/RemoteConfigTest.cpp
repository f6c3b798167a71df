#include <gtest/gtest.h>

#include <fstream>

#include "economy/offers/UnlockableItemData.h"
#include "economy/store/StoreConfig.h"
#include "engine/TestApp.h"
#include "engine/app/Clock.h"
#include "engine/app/Settings.h"
#include "engine/files/Bundle.h"
#include "engine/web/ScriptedWeb.h"
#include "engine/web/Web.h"
#include "minigames/WordConnectData.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "remote/catalogue/StoryImagesCaching.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/LiveOpsData.h"
#include "remote/values/RVDiscountData.h"
#include "rewards/gifts/LoginRewardsData.h"
#include "rewards/pet/ProgressiveRewardData.h"
#include "services/Network.h"
#include "services/RemoteValues.h"
#include "services/TimeService.h"
#include "start/GameManager.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using namespace vym;

namespace {

PerLaunch<int> ready;

struct Remote : testing::Test {
  Remote()
      : app({{"Scenes/First.xml", "<Scene><VymRemoteConfigHelper/></Scene>"},
             {"ScriptableObjects/DialogueCostData.json",
              R"({"data":{"version":3,"costData":[{"list":[{"type":1,"cost":50},{"type":1,"cost":60}]}]}})"},
             {"ScriptableObjects/StoreConfig.json",
              R"({"storeconfig":{"version":3,"SpecialOffers":[{"OfferID":"shipped"}]}})"},
             {"ScriptableObjects/StoryUnlockData.json",
              R"({"storyList":[{"storyID":7,"defaultLevel":"1-3","unlockData":[
                   {"timeStamp":"07/01/2025 00:00:00","Levels":"4-5"},
                   {"timeStamp":"07/08/2025 00:00:00","Levels":"6-7"}]}]})"},
             {"ScriptableObjects/android/GameConfig.json",
              R"({"gameConfig":{"version":2,"storyOrder":[{"category":1,"stories":[7]},{"category":4,"stories":[57]}]}})"}}) {
    VymFirebaseInitialize::IsFirebaseInited = true;
    GameData::gameConfigManager->Init();
    Settings::Set("remoteValues", "remote.json");
    VymRemoteConfigHelper::OnRemoteConfigValuesProperFetched->Add(Action::Free([] { ++*ready; }));
  }
  // What the server says, in force at once.
  void Say(const Json& values) {
    std::ofstream(app.folder / "remote.json") << values;
    services::RemoteValues::Fetch(0, {});
    services::RemoteValues::Activate();
    app.Frames();
  }
  VymRemoteConfigHelper* Client() { return VymRemoteConfigHelper::Instance(); }
  ServerTimeManager* NewClock() {
    GameManager::serverTimeManager = Client()->node->Add<ServerTimeManager>();
    return *GameManager::serverTimeManager;
  }
  TestApp app;
};

}  // namespace

TEST_F(Remote, WithoutNetworkAllIsAsItShippedAndTheGameHearsOfItOnce) {
  Client()->SetupRemoteConfig();
  app.Frames(3);
  EXPECT_TRUE(VymRemoteConfigHelper::isFetched);
  EXPECT_EQ(ready, 1);
  EXPECT_EQ(DynamicConstants::levelEndCoinsAwarded, 150);
  EXPECT_EQ(DynamicConstants::GetDialogueCostDataByIndex(0)->cost, 50);
  EXPECT_EQ(DynamicConstants::StoreOrder()->SpecialOffers[0].OfferID, "shipped");
  EXPECT_EQ(DynamicConstants::endscreenUpSellArray().size(), 7u);
}

TEST_F(Remote, NumbersBelowTheLeastReadAsTheGamesOwn) {
  Say({{"level_end_diamonds_awarded", "1"},
       {"free_moves_timer", "-5"},
       {"grace_plays", "3"},
       {"look_for_ad_timer", "soon"}});
  EXPECT_EQ(DynamicConstants::levelEndDiamondsAwarded, 1);
  EXPECT_EQ(DynamicConstants::freeMovesTime, 60);
  EXPECT_EQ(DynamicConstants::offlinePlaysAllowed, 3);
  EXPECT_EQ(DynamicConstants::lookForAdTime, 30);
  ExpectErrors("Remote look_for_ad_timer was rejected");
  Say({{"level_end_diamonds_awarded", "2"}});
  EXPECT_EQ(DynamicConstants::levelEndDiamondsAwarded, 2);
}

TEST_F(Remote, NumbersChangeWhileTheGameRunsAndRecordsWait) {
  auto say = [this](int coins, const char* order) {
    std::ofstream(app.folder / "remote.json")
        << Json{{"level_end_coins_awarded", coins}, {"tray_order_data", {{"hair_tray_order", order}}}};
  };
  say(200, "low_to_high");
  Client()->SetupRemoteConfig();
  app.Run(3);
  EXPECT_EQ(DynamicConstants::levelEndCoinsAwarded, 200);
  EXPECT_EQ(DynamicConstants::GetHairTrayOrder(), "low_to_high");
  say(250, "high_to_low");
  app.Run(3);
  EXPECT_EQ(DynamicConstants::levelEndCoinsAwarded, 250);
  EXPECT_EQ(DynamicConstants::GetHairTrayOrder(), "low_to_high");
}

TEST_F(Remote, ANewerListReplacesTheShippedOneAndATieDoesNotExceptInTheStore) {
  auto costs = [](int version) {
    return fmt::format(
        R"({{"version":{},"costData":[{{"list":[{{"type":1,"cost":99}},{{"type":3,"cost":2}}]}}]}})",
        version);
  };
  Say({{"coins_required_for_dialogue", costs(3)},
       {"store_pack_order", R"({"version":3,"SpecialOffers":[{"OfferID":"remote"}]})"}});
  EXPECT_EQ(DynamicConstants::GetDialogueCostDataByIndex(0)->cost, 50);
  EXPECT_EQ(DynamicConstants::StoreOrder()->SpecialOffers[0].OfferID, "remote");
  Say({{"coins_required_for_dialogue", costs(4)}});
  Client()->FetchValues();
  app.Frames(2);
  EXPECT_EQ(DynamicConstants::GetDialogueCostDataByIndex(0)->cost, 99);
}

TEST_F(Remote, WhatIsOnTheScreenKeepsItsPrice) {
  auto say = [this](int afterAVideo) {
    Say({{"discount_data",
          {{"priceData", {{{"rewardType", 1}, {"discountedAmounts", {100, afterAVideo, 0}}}}}}}});
    Client()->FetchValues();
    app.Frames(2);
  };
  say(70);
  UnlockableItemData shown{.uniqueID = "thing"}, later{.uniqueID = "thing"};
  shown.SetPrice({100});
  say(10);
  later.SetPrice({100});
  GameConstants::IncrementDiscountItemProgress("thing");
  EXPECT_EQ(shown.CurrentPrice(), Price{70});
  EXPECT_EQ(later.CurrentPrice(), Price{10});
  EXPECT_EQ(later.VideosLeft(), 1);
  // A price that no video lowers is never free.
  later.SetPrice({99});
  EXPECT_EQ(later.CurrentPrice(), Price{99});
  EXPECT_FALSE(later.IsFree());
}

TEST_F(Remote, AnythingBrokenCountsAsAbsentAndNamesItsKey) {
  const char* keys[] = {
      "game_config",       "iap_data",           "out_of_coins_iap_order", "BuyPanelOrder",
      "store_pack_order",  "login_rewards_data", "reward_collection_data", "progressive_reward_data",
      "discount_data",     "word_connect_data",  "coins_for_dresses",      "coins_required_for_dialogue",
      "hair_unlock_coins", "tray_order_data",    "chapter_pack_info"};
  const char* values[] = {"not JSON", "[1,2]", "17"};
  for (const char* key : keys) {
    for (const char* value : values) {
      Say({{key, value}});
      Client()->FetchValues();
      app.Frames(2);
      SCOPED_TRACE(value);
      ExpectErrors(fmt::format("Remote {} was rejected", key));
    }
  }
  Say({{"hair_unlock_coins", R"({"version":9,"costData":[{"list":[{"type":1,"cost":-5}]}]})"}});
  EXPECT_FALSE(Client()->GetHairCostData());
  Say({{"coins_required_for_dialogue", R"({"version":9,"costData":[{"list":[{"type":1,"cost":5}]}]})"}});
  Client()->FetchValues();
  EXPECT_FALSE(Client()->GetDialogueCostData()) << "shorter than the shipped one";
  Say({{"coins_for_dresses", R"({"version":9,"costData":[]})"}});
  EXPECT_FALSE(Client()->GetDressupCostData());
  ExpectErrors("its numbers make no sense");
}

TEST_F(Remote, EndScreenSlotsAreAllRightOrTheGamesOwn) {
  Say({{"endscreen_promo",
        R"({"1":{"type":"iap","name":"a","iap":"b"},"3":{"type":"alsoplay","name":0,"iap":""}})"}});
  EXPECT_EQ(DynamicConstants::endscreenUpSellArray().size(), 1u);
  EXPECT_EQ(DynamicConstants::endscreenUpSellArray()[0].IAPID, "b");
}

TEST_F(Remote, AStorysOwnOffersLeaveTheWayToPay) {
  using Offers = std::vector<std::string>;
  const std::pair<const char*, Offers> table[] = {{R"({"type":"diamond","order":["ad","buy"]})", {"buy"}},
                                                  {R"({"type":"coin","order":["ad","buy"]})", {"ad", "buy"}},
                                                  {R"({"type":"coin","order":["ad"]})", {"ad", "buy"}}};
  Place{155}.MakeCurrent();
  for (const auto& [own, offers] : table) {
    Say({{"BuyPanelOrder", fmt::format(R"({{"version":9,"storyIDs":[155],"specificOrder":[{}],"defaultOrder":[
            {{"type":"coin","order":["buy"]}},{{"type":"diamond","order":["buy"]}}]}})",
                                       own)}});
    Client()->FetchValues();
    app.Frames(2);
    EXPECT_EQ(DynamicConstants::BuyPanelOrder().GetOrder("coin", false), offers) << own;
  }
  ExpectErrors("BuyPanelOrder was rejected");
}

TEST_F(Remote, OffersTakeTurnsAndPassOverWhatIsNotForSale) {
  OutOfCurrencySequence turns{"turns", {"a", "b", "c"}};
  OnDevice<int> place{"turns"};
  place = 5;
  EXPECT_EQ(turns.GetNextKey(true), "a");
  EXPECT_EQ(place, 1);
  OutOfCurrencySequence last{"last", {"unlock_all", "all_access"}};
  auto available = [](const std::string& id) { return id != "unlock_all"; };
  EXPECT_EQ(last.GetNextAvailableKey(true, available), "all_access");
  EXPECT_EQ(OnDevice<int>{"last"}, 1);
  EXPECT_EQ(last.GetNextAvailableKey(true, [](auto&) { return false; }), "");
}

TEST(PriceLadders, StopAtTheirEnds) {
  PriceData ladder{.discountedAmounts = {60, 40, 20, 0}};
  EXPECT_EQ(ladder.GetTotalPrgress(), 3);
  EXPECT_EQ(ladder.GetPrice(7), 0);
  EXPECT_EQ(ladder.GetPrice(-1), 60);
  EXPECT_EQ(PriceData().GetPrice(1), 0);
}

TEST_F(Remote, ServerTimeRunsExactlyAtAnyFrameRate) {
  for (int rate : {45, 60}) {
    ServerTimeManager* clock = NewClock();
    clock->Init();
    app.Frames();
    int64_t start = ServerTimeManager::NOW();
    double began = Clock::Real();
    for (int i = 0; i < 3600 * rate; ++i) {
      Clock::Advance(1.0 / rate);
      clock->DoUpdate();
    }
    EXPECT_NEAR(double(ServerTimeManager::NOW() - start), (Clock::Real() - began) * 1000, 10);
  }
}

TEST_F(Remote, TheDeviceClockStandsInUntilTheServerAnswers) {
  ServerTimeManager* clock = NewClock();
  Settings::Set("service.time", "fail");
  clock->Init();
  app.Frames(3);
  EXPECT_FALSE(clock->isInitialized()) << "three more tries";
  app.Frames(2);
  EXPECT_TRUE(clock->isInitialized());
  EXPECT_FALSE(clock->isActualTimeSet());
  Settings::Set("service.time", "");
  clock->UpdateNowTime();
  app.Frames();
  EXPECT_TRUE(clock->isActualTimeSet());
  clock->OnApplicationFocus(false);
  EXPECT_FALSE(clock->isActualTimeSet());
}

TEST_F(Remote, WeeklyChaptersComeOutByTheServersClockAndStayOut) {
  ServerTimeManager* clock = NewClock();
  auto openAt = [&](int month, int day) {
    Clock::SetWall(DateTime::Of(2025, month, day)->ToUnix());
    clock = NewClock();
    clock->Init();
    app.Frames();
    DynamicConstants::UpdateStoryUnlockData();
    return DynamicConstants::GetStoryUnlockData(7)->GetUnlockedLevels().size();
  };
  EXPECT_EQ(openAt(6, 30), 3u);
  EXPECT_EQ(openAt(7, 2), 5u);
  EXPECT_FALSE(DynamicConstants::IsChapterUnlocked(7, 6));
  EXPECT_TRUE(DynamicConstants::IsChapterUnlocked(57, 99));
  Settings::Set("service.time", "fail");
  EXPECT_EQ(openAt(7, 9), 5u) << "the device's clock releases nothing";
  Settings::Set("service.time", "");
  EXPECT_EQ(openAt(7, 9), 7u);
  EXPECT_EQ(openAt(6, 1), 7u);
}

TEST_F(Remote, AWeeklyStoryWithoutAPlanStaysLocked) {
  app.Put("ScriptableObjects/StoryUnlockData.json", R"({"storyList":[]})");
  EXPECT_FALSE(DynamicConstants::IsChapterUnlocked(7, 1));
  EXPECT_TRUE(DynamicConstants::IsChapterUnlocked(57, 1));
}

TEST_F(Remote, AnEventMakesItsStoryFreeForItsTime) {
  Clock::SetWall(DateTime::Of(2025, 7, 1, 11, 59, 50)->ToUnix());
  Say({{"liveops_data",
        R"({"storyID":57,"startTimeStamp":"07/01/2025 10:00:00","endTimeStamp":"07/01/2025 12:00:00"})"}});
  auto* events = Client()->node->Add<LiveOpsManager>();
  GameManager::liveOpsManager = events;
  EXPECT_EQ(DynamicConstants::MovesToUnlockChapter(57), 1);
  events->Init();
  EXPECT_EQ(DynamicConstants::MovesToUnlockChapter(57), 0);
  EXPECT_EQ(DynamicConstants::MovesToUnlockChapter(7), 1);
  app.Run(12);
  EXPECT_FALSE(events->isEventEnabled);
  EXPECT_EQ(DynamicConstants::MovesToUnlockChapter(57), 1);
}

TEST_F(Remote, ANewerRecordReplacesTheOldOneWhereverItIsHeld) {
  auto& catalogue = *GameData::storyConfigManager;
  catalogue.AddStoryConfig({.ID = 5, .version = 3, .chapters = {10, 4}});
  auto held = catalogue.GetStoryConfig(5);
  catalogue.OnStoryConfigDownloadComplete({.ID = 5, .version = 3});
  EXPECT_EQ(held->GetTotalChapters(), 14);
  catalogue.OnStoryConfigDownloadComplete({.abVersion = "Q12", .ID = 5, .version = 4});
  EXPECT_EQ(held->GetBuildType(), "qc");
  EXPECT_EQ(held->GetNumberOfParts(), 1);
  EXPECT_EQ(held->GetChapterCount(0), 0);
  EXPECT_EQ(catalogue.GetStoryConfig(6), nullptr);
}

TEST_F(Remote, ADownloadedRecordBringsTheStorysTexts) {
  auto web = std::make_shared<ScriptedWeb>();
  web->On("/live/story900/configs/2/storyconfig_900",
          {.bytes = Bundle::Pack({{"PersistantStoryConfig_900.json",
                                   R"({"persistantStoryConfig":{"ID":900,"localization":"Story900/About"}})"},
                                  {"Story900/About.csv", "KEY,EN\nstory900name,The Later One"}})});
  Web::Use(web);
  Say({{"storyconfig_info", R"({"version":9,"storyConfigInfo":[{"id":900,"v":2}]})"}});
  auto* images = Client()->node->Add<StoryImagesCaching>();
  images->Start(StoryConfigManager::Init());
  images->HandleStoryConfigDownload();
  app.Run(1);
  ASSERT_TRUE(GameData::storyConfigManager->GetStoryConfig(900));
  EXPECT_EQ(TextLocalization::Get("story900name"), "The Later One");
}
