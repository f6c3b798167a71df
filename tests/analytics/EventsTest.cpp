#include <gtest/gtest.h>

#include "Purse.h"
#include "analytics/DayTrackEventHandler.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/VymFirebaseConstants.h"
#include "economy/offers/IAPItem.h"
#include "economy/store/StoreScript.h"
#include "engine/TestApp.h"
#include "engine/app/Clock.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "services/Network.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace vym;
using G = GameConstants;
using E = VymFirebaseConstants;
using Sender = VymFireBaseHelper;
using services::Analytics;

class EventsTest : public testing::Test {
 protected:
  EventsTest() : app({{"Scenes/First.xml", "<Scene><UIManager/><VymFireBaseHelper/></Scene>"}}) {
    GameData::storyConfigManager->AddStoryConfig({.acronym = "LIB", .ID = 12, .chapters = {12, 8}});
    Place{12}.MakeCurrent();
    Ready();
  }
  static void Ready() {
    VymFirebaseInitialize::IsFirebaseInited = true;
    VymFirebaseInitialize::OnFirebaseInitedAction->Raise();
  }
  // What was logged since the last look: "start_level level=1 source=home".
  static std::vector<std::string> Logged() {
    std::vector<std::string> lines;
    for (const auto& event : std::exchange(*Analytics::events, {})) {
      std::string line = event.name;
      for (const auto& parameter : event.parameters) {
        std::visit([&](const auto& value) { line += fmt::format(" {}={}", parameter.name, value); },
                   parameter.value);
      }
      lines.push_back(line);
    }
    return lines;
  }
  static std::string ValueOf(const char* name, const std::string& line) {
    size_t at = line.find(fmt::format(" {}=", name));
    if (at == line.npos) return "(none)";
    at = line.find('=', at) + 1;
    return line.substr(at, line.find(' ', at) - at);
  }
  using Lines = std::vector<std::string>;

  TestApp app;
};

TEST_F(EventsTest, EventsGoOutWholeAndInOrder) {
  Sender::LogFireBaseEvent("a", {"x", 1}, false);
  Sender::LogFireBaseEvent("a", {"y", 0.5f}, false);
  Sender::LogFireBaseEvent("b", {"x", "text"}, false);
  Sender::LogFireBaseEvent("a", {"x", 2}, true);
  Sender::LogFireBaseEvent("c", {{"button_name", "", Optional}, {"rank", 0, Optional}, {"source", "home"}});
  EXPECT_EQ(Logged(), (Lines{"a x=1 y=0.5", "b x=text", "a x=2", "c source=home"}));

  Sender::LogFireBaseEvent("half", {"x", 1}, false);
  EXPECT_TRUE(Logged().empty());
  engine::App::SetInBackground(true);
  EXPECT_EQ(Logged(), Lines{"half x=1"}) << "the app was left";
}

TEST_F(EventsTest, WhatIsSaidBeforeTheServiceIsReadyIsToldThen) {
  VymFirebaseInitialize::IsFirebaseInited = false;
  int level = 1;
  Sender::LogFireBaseEvent("first", {{"level", level}});
  level = 2;
  for (int i = 0; i < 5000; ++i) Sender::LogFireBaseEvent("more", {{"level", level}});
  EXPECT_TRUE(Logged().empty());
  Ready();
  Lines told = Logged();
  ASSERT_EQ(told.size(), 1000u);
  EXPECT_EQ(told[0], "first level=1");
  EXPECT_EQ(told[1], "more level=2");
}

TEST_F(EventsTest, SpendingTellsWhatPaid) {
  EXPECT_EQ(Sender::spendVirtualCurrency({100}, "dress", Share::Bought), "bought");
  EXPECT_EQ(Logged()[0],
            "spend_virtual_currency item_name=dress coin_source=bought story_type=visual_story "
            "virtual_currency_name=coin value=100 content_name=LIB_1 level=1 content_name=LIB_1");
  Sender::spendVirtualCurrency({5, Reward::Type::DIAMOND}, "response", Share::Earned);
  EXPECT_EQ(Analytics::userProperties->back(),
            (std::pair<std::string, std::string>{"unlock_responses", "1"}));
}

TEST_F(EventsTest, AChapterStartTellsTheMovesFromBeforeItsUnlock) {
  Place{12, 1, 5}.MakeCurrent();
  Have({4, Reward::Type::MOVE});
  E::setRecentUnlockchapter(Place::Current());
  Have({3, Reward::Type::MOVE});
  G::featureSource = "banner";
  E::StartLevelFirebaseEvents("home");
  E::StartLevelFirebaseEvents("home");
  Lines lines = Logged();
  EXPECT_EQ(
      lines[0],
      "start_level content_name=LIB_1 level=5 combinedlevel=5 opening_coin_balance=0 story_type=visual_story "
      "feature_source=banner opening_move_balance=4 checkpoint_no=Scene 0 session_count=0 "
      "count_moves_spent=1 source=home internet=1");
  EXPECT_EQ(ValueOf("opening_move_balance", lines[1]), "3");
  EXPECT_EQ(ValueOf("feature_source", lines[1]), "(none)");

  Place{12, 1, 1}.MakeCurrent();
  E::setRecentUnlockchapter(Place::Current());
  Have({2, Reward::Type::MOVE});
  E::StartLevelFirebaseEvents("home");
  EXPECT_EQ(ValueOf("opening_move_balance", Logged()[0]), "2") << "the first chapter";
}

TEST_F(EventsTest, SomeChapterStartsAreEventsOnceForAnAccount) {
  In(Store::Synced).SetInt("lastgameplay_index", 1);  // up to the tenth, on another device
  Lines milestones;
  for (int i = 0; i < 21; ++i) E::StartLevelFirebaseEvents("home");
  for (const std::string& line : Logged()) {
    if (line.starts_with("gameplay_")) milestones.push_back(line.substr(0, line.find(' ')));
  }
  EXPECT_EQ(milestones, (Lines{"gameplay_15", "gameplay_20"}));
}

TEST_F(EventsTest, EachDayCountsOnce) {
  auto start = [](int day) {
    engine::Clock::SetWall(1750000000000 + day * 86400000ll);
    engine::Node::Create("DayTracker")->Add<DayTrackEventHandler>();
    VymFirebaseInitialize::OnPreGameInitComplete->Raise();
  };
  for (int day : {0, 0, 1, 1, 5}) start(day);
  EXPECT_EQ(Logged(), (Lines{"get_user_day_1 action=day_1", "get_user_day_2 action=day_2"}));
  Sender::DaysCountEvent(4);
  Sender::DaysCountEvent(45);
  EXPECT_EQ(Logged(), Lines{"get_user_day_45 action=day_45"});
}

TEST_F(EventsTest, APlayerWithoutNetworkIsToldAndSoAreWe) {
  Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
  EXPECT_TRUE(G::isNetConnected("Story7"));
  services::Network::SetReachable(false);
  EXPECT_FALSE(G::isNetConnected("Story7", "next"));
  G::CloseNoInternet();
  EXPECT_FALSE(G::isNetConnected("_StoriesSelection"));
  Lines lines = Logged();
  ASSERT_EQ(lines.size(), 3u);
  EXPECT_EQ(lines[0],
            "no_internet_popup button_name=next action=shown content_name=LIB_1 level=1 source=ingame");
  EXPECT_EQ(lines[1],
            "no_internet_popup action=close content_name=LIB_1 level=1 button_name=next source=ingame");
  EXPECT_EQ(ValueOf("source", lines[2]), "storyselection");
}

TEST_F(EventsTest, LongListsAreCutAtCommas) {
  std::string names;
  for (int i = 0; i < 20; ++i) names += "story12,";
  auto pieces = E::DivideLongString("content_name", names, 81);
  ASSERT_EQ(pieces.size(), 2u);
  EXPECT_EQ(pieces["content_name1"].size(), 88u);
  EXPECT_EQ(E::DivideLongString("n", "no comma here", 3),
            (std::map<std::string, std::string>{{"n1", "no comma here"}}));
  EXPECT_TRUE(E::DivideLongString("n", "", 80).empty());
}

TEST_F(EventsTest, NothingPlayedMeansNoStory) {
  Place{1}.MakeCurrent();
  EXPECT_EQ(E::GetCurrentStoryType(), "no_story");
  G::lastStoryPlayedThisSession = "LIB";
  EXPECT_EQ(E::GetStoryType(12), "visual_story");
  EXPECT_EQ(E::GetStoryType(99), "no_story");
}

TEST_F(EventsTest, OutfitsAndHairstylesHaveCodes) {
  Place{12, 1, 7}.MakeCurrent();
  Logged();
  E::unlockItemAttemptFirebaseEvents("ingame", "buy_panel", "Anna", 1, "terrific", "1", Reward::Type::COIN);
  EXPECT_EQ(ValueOf("item_code", Logged().back()), "LIB_S12_C7_anna_terrific_1");
  E::Payment payment{.full = {400}, .paid = {400}, .by = "earned"};
  E::unlockItemFirebaseEvents("buy_panel", "Anna", payment, "terrific", "1");
  std::string bought = Logged().back();
  EXPECT_EQ(ValueOf("item_code", bought), "LIB_S12_C7_anna_exceptional_1");
  EXPECT_EQ(ValueOf("ftue_category_unlock_order", bought), "dress_1");

  auto typeOfHair = [&](const std::string& by) {
    payment.by = by;
    E::unlockItemFirebaseEventsHair(2, "Anna", payment, "buy_panel");
    return ValueOf("type", Logged().back());
  };
  EXPECT_EQ(typeOfHair("earned"), "assets_coin");
  EXPECT_EQ(typeOfHair("combined"), "assets_combine");
  E::unlockItemFirebaseEvents("buy_panel", "Anna", payment, "cheap", "");
  EXPECT_EQ(ValueOf("type", Logged().back()), "assets_combined");

  EXPECT_EQ(E::PlacementsForBody("pd", "no_coins", Reward::Type::DIAMOND), "pd_insuffpanel_diamonds");
  EXPECT_EQ(E::GetDressPlacement("start", "buy_panel", "cheap", Reward::Type::COIN),
            "hd_video_start_buypanel");
  EXPECT_EQ(E::GetDressPlacement("start", "not_enough_diamonds_popup", "cheap", Reward::Type::COIN), "");
}

// Nothing in the game sends these now; reports know their names.
TEST_F(EventsTest, EventsThatOnlyReportsKnowKeepTheirForm) {
  In(Store::Synced).SetInt("sessionCount", 0);
  const std::vector<Reward> day{{Reward::Type::COIN, 50}, {Reward::Type::MOVE, 2}};
  const struct {
    std::function<void()> tell;
    Lines told;
  } rows[] = {
      {[] { E::SelectDynamicThumbnails(12, "cover", "http://a"); },
       {"dynamic_thumbnails content_name=LIB image=cover image_url=http://a"}},
      {[] { E::TriggerStoryConfigDownloadEvents("start", 7, "3", "", 0); },
       {"get_download_story_config_start content_ID=7 action=start version=3 session=0"}},
      {[] { E::TriggerStoryConfigDownloadEvents("complete", 7, "3", "", 1.5); },
       {"get_download_story_config_complete time=1.5 content_ID=7 action=complete version=3 session=0"}},
      {[] { E::TriggerStoryConfigDownloadEvents("cancel", 7, "3", "lost", 0); },
       {"get_download_story_config_cancel reason=lost content_ID=7 action=cancel version=3 session=0"}},
      {[] { E::BackgroundChangeFirebaseEvents("Ward"); },
       {"background_change content_name=LIB_1 level=1 bgname=Ward"}},
      {[] { E::GetAdClick("interstitials"); },
       {"get_ads_status content_name=no_story level=0 status=AdClicked source=ingame story_type=visual_story "
        "story_rewind=no ads_type=interstitials"}},
      {[] { E::TriggerPlayAndEarnBadgeEvents("tap", "on"); },
       {"play_and_earn_badge content_name=no_story level=1 action=tap ads_state=on"}},
      {[] { E::MinigameEvents(2, "shown"); },
       {"display_mini_game content_name=LIB level=1 mini_game_type=2 action=shown"}},
      {[] { E::MinigameEvents(2, "done"); },
       {"completed_mini_game count=75 timer=0 content_name=LIB level=1 mini_game_type=2 action=done"}},
      {[] { E::DisplayDialogueBuyPanelEvent("shown", "buy", "S12_1_4", "9"); },
       {"display_dialogue_panel content_name=LIB_1 level=1 action=shown button_name=buy "
        "item_category=dialogue item_code=S12_1_4 item_type=dialogue screen_id=9"}},
      {[] { E::OutOfCoinsAttemptPopupFirebaseEvents("dress_cheap", "start", 2); },
       {"get_out_of_coins_video_attempt content_name=LIB_1 level=1 item=dress_cheap action_done=start "
        "video_count=2 coins=0"}},
      {[] { E::UpsellRewardPopup("shown", "store", "", 0, 20, "pass", "all_access"); },
       {"congratulation_popup content_name=LIB_1 level=1 source=store product_id=pass iap_name=all_access "
        "currency_type=diamonds count_diamonds=20 action=shown"}},
      {[] { E::RedDotRewards(); }, {"red_dot_rewards state=available"}},
      {[] { E::rewards_info_popup("shown", "spinwheel", "home", Reward::Type::MOVE); },
       {"rewards_info_popup content_name=LIB_1 action=shown minigame=spinwheel currency_type=moves level=1 "
        "story_type=visual_story source=home"}},
      {[] { E::LoginRewardsUnlockEvents("unlock_item", "24/12", 50, 0); },
       {"unlock_item content_name=LIB_1 level=1 action= item_type=daily_reward item_name=birthday_event "
        "date=24/12 currency_type=coins count_coins=50 type=rv_login_rewards_coins count_video=1 "
        "source=ingame session_count=0"}},
      {[&] { E::DailyRewardEvents("tap", day, 2); },
       {"display_daily_reward currency_type=coins_moves count_coins=100 count_moves=4 source=auto "
        "action=close_video",
        "watch_rewarded_video content_name=LIB_1 story_name=LIB 1 count=100 source=auto "
        "type=daily_reward_video action= level=1"}},
      // An all-access badge on a paid answer: shown with its menu, and tapped.
      {[] {
         E::MarkDialogueAapUpsellShown();
         E::LogDialogueAapOptionTap("S12_1_4");
       },
       {"display_dialogues_screen story_rewind=no content_name=LIB_1 level=1 action=tap screen_type=locked "
        "story_type=visual_story iap_name=all_access item_code=S12_1_4"}}};
  for (const auto& row : rows) {
    Logged();
    row.tell();
    EXPECT_EQ(Logged(), row.told);
  }
}

TEST_F(EventsTest, ATapOnAPriceTellsWhatWasOffered) {
  IAPItem pack;
  pack.storeID = "com.pack";
  *StoreScript::StoreEventParam = {pack.storeID, "discount", "50"};
  E::IapGetFirebaseEvents(pack, "store", "moves", "", 3);
  std::string told = Logged().back();
  for (const char* part : {" source_type= source_type=moves_levelselect",
                           " offer_type=discount offer_amount=50", " total_attempt=3"}) {
    EXPECT_NE(told.find(part), told.npos) << told;
  }
  E::DisplayEndLevelOffers("tap", pack, "offer_iap");
  EXPECT_EQ(ValueOf("offer_iap", Logged().back()), pack.storeID);
}
