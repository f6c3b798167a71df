#include <gtest/gtest.h>

#include <sstream>

#include "Game.h"
#include "Purse.h"
#include "ads/HouseAds.h"
#include "ads/VymAdHelper.h"
#include "browse/opening/LoadStoryScene.h"
#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "engine/sound/Listener.h"
#include "engine/tree/Messenger.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Toast.h"
#include "services/Analytics.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/commands/IngameInterstitialChecker.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;
using namespace vym;
using G = GameConstants;
using enum AdResult;
using enum Reward::Type;

namespace {

// Asks for ads and writes down what it is told.
struct Asker final : Component {
  AdAction Action() { return {this, &Asker::OnAdOver}; }
  void OnAdOver(AdResult result) { results.push_back(result); }
  void OnMessage(std::string what) { messages.push_back(what); }
  std::vector<AdResult> results;
  std::vector<std::string> messages;
};

struct AdServiceTest : testing::Test {
  AdServiceTest() {
    game.Launch();
    game.Announce(Json::object());
    game.WaitFor("IntroScreen");
    Node* node = Node::Create("Asker");
    Scenes::Survive(node);
    asker = node->Add<Asker>();
    VymAdHelper::Instance().InitSDK(false);
    game.Run(2);
  }
  static void Set(const std::string& behaviour) { Settings::Set("service.ads", behaviour); }
  // In frames as long as they count.
  static void Wait(double seconds) {
    for (int i = 0; i < int(seconds * 10 + 0.5); ++i) App::Frame(0.1);
  }
  void OpenChapter() {
    Place{155}.MakeCurrent();
    Scenes::Load("Story155");
    game.Run(4);
  }
  static std::vector<std::string> Words(const std::string& text) {
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
  }
  Game game;
  Ref<Asker> asker;
};

}  // namespace

TEST_F(AdServiceTest, EveryPlacementPaysOnceOrNotAtAll) {
  struct Group {
    const char* pays;  // a message with its argument, or a balance
    const char* placements;
  };
  const Group groups[] = {
      {"its name",
       "daily_reward_video dialogue_insuffpanel_coins dialogue_insuffpanel_diamonds dialogue_suffpanel_coins "
       "dialogue_suffpanel_diamonds hair_insuffpanel_coins hair_insuffpanel_diamonds "
       "hair_plusize_ingame_no_coins "
       "hair_suffpanel_coins hair_suffpanel_diamonds hair_video_ingame_no_coins hd_insuffpanel_coins "
       "hd_insuffpanel_diamonds hd_plusize_ingame_no_coins hd_suffpanel_coins hd_suffpanel_diamonds "
       "hd_video_ingame_no_coins hd_video_start_no_coins insuf_dialogue_unlck_textstory "
       "int_hint_hidden_objects "
       "int_hint_odd_one_out int_hint_spot_diff int_hint_word_connect int_skip_spot_diff "
       "int_skiplevel_hidden_objects int_skiplevel_odd_one_out int_word_connect_skiplevel "
       "multiplier_hidden_objects_lose out_of_coins_unlock_dialogue pd_insuffpanel_coins "
       "pd_insuffpanel_diamonds "
       "pd_plusize_ingame_no_coins pd_suffpanel_coins pd_suffpanel_diamonds pd_video_ingame_no_coins "
       "pd_video_start_no_coins rv_free_double_coins_levelend rv_get_more_lives_hidden_objts "
       "rv_get_more_lives_odd_one_out rv_get_more_lives_spot_diff rv_multiplier_hidden_objects "
       "rv_multiplier_lovemeter rv_multiplier_odd_one_out rv_multiplier_redeemcode rv_multiplier_scratch "
       "rv_multiplier_spinwheel rv_multiplier_spot_diff_lose rv_multiplier_spot_diff_win "
       "rv_multiplier_word_connect_win rv_play_again_lovemeter rv_play_again_scratch rv_play_again_spinwheel "
       "rv_reward_relay_1 rv_reward_relay_2 rv_reward_relay_3 rv_skip_timer_lovemeter "
       "rv_skip_timer_reward_streak "
       "rv_skip_timer_scratch rv_skip_timer_spinwheel rv_story_progres_reward_ingame "
       "rv_vip_double_coins_levelend "
       "suprise_reward_rv td_insuffpanel_coins td_insuffpanel_diamonds td_plusize_ingame_no_coins "
       "td_suffpanel_coins td_suffpanel_diamonds td_video_ingame_no_coins td_video_start_no_coins "
       "rv_free_dialogue mission_reward missions_video_skip_timer unlock_response_video nonsense"},
      {"dress_cheap_ingame", "hd_video_start_buypanel hd_video_ingame_buypanel hd_plusize_ingame_buypanel"},
      {"dress_expensive_ingame",
       "pd_video_start_buypanel pd_video_ingame_buypanel pd_plusize_ingame_buypanel"},
      {"dress_exceptional_ingame",
       "td_video_start_buypanel td_video_ingame_buypanel td_plusize_ingame_buypanel"},
      {"the answer", "rv_unlock_dialogue_buy_panel suff_dialogue_unlck_textstory"},
      {"100 coins, its name", "get_free_coins_video_store"},
      {"3 moves, its name", "get_free_moves_video_store"},
      {"3 moves, its name", "out_of_moves_levelselect out_of_moves_levelend out_of_moves_ingame_video"},
      {"the popup",
       "rwd_multiplier_chapter rwd_multiplier_endscrn_mc_drma rv_mini_story_win rv_mini_story_lose "
       "multiplier_interim_textstory"},
  };
  struct {
    const char* behaviour;
    VymAdHelper::First first;
    AdResult result;
  } outcomes[] = {
      {"", VymAdHelper::First::Video, Rewarded},      {"", VymAdHelper::First::Interstitial, Rewarded},
      {"twice", VymAdHelper::First::Video, Rewarded}, {"late", VymAdHelper::First::Video, Rewarded},
      {"early", VymAdHelper::First::Video, Closed},   {"fail", VymAdHelper::First::Video, Failed},
      {"never", VymAdHelper::First::Video, Failed},   {"none", VymAdHelper::First::Video, Refused}};
  for (const char* message : {"OnAdRewardedEvent", "DressVideoWatched"}) {
    Messenger::Listen<std::string>(message, {asker.Get(), &Asker::OnMessage});
  }
  Messenger::Listen("BuyPanelVideoWatched", {asker.Get(), &Asker::OnMessage, std::string("the answer")});

  for (const Group& group : groups) {
    for (const std::string& placement : Words(group.placements)) {
      for (const auto& outcome : outcomes) {
        SCOPED_TRACE(fmt::format("{} {} {}", placement, outcome.behaviour, int(outcome.first)));
        asker->results.clear();
        asker->messages.clear();
        Have({0});
        Have({9, MOVE});
        int videos = G::totalVideosWatched, doubled = G::EndLevelVidCount;
        Set(outcome.behaviour);
        VymAdHelper::ShowRewardedVideo(placement, "", asker->Action(), "", outcome.first);
        EXPECT_EQ(Scenes::FindNode("RewardDue") != nullptr, outcome.result != Refused) << "until it is seen";
        if (outcome.result == Refused) {
          Wait(0.5);
          game.Tap("cancel");
        } else if (outcome.behaviour == std::string("never")) {
          Wait(9);
          EXPECT_TRUE(asker->results.empty());
          Wait(1.2);
        } else if (outcome.result != Failed) {
          Wait(15.2);
          game.Tap("closeAd");
        } else {
          Wait(0.1);
        }
        bool isLate = outcome.behaviour == std::string("late");
        EXPECT_EQ(Scenes::FindNode("RewardDue") != nullptr, isLate || outcome.result == Closed);
        Wait(0.5);
        EXPECT_EQ(Scenes::Find<Toast>() != nullptr, outcome.result == Failed) << "nobody is left wondering";
        Wait(1.7);
        ASSERT_EQ(asker->results, std::vector{outcome.result});
        EXPECT_FALSE(Scenes::FindNode("RewardDue"));

        std::string pays = group.pays;
        bool paid = outcome.result == Rewarded, byName = pays.find("its name") != pays.npos;
        bool hasMessage = byName || pays.starts_with("dress") || pays == "the answer";
        std::vector<std::string> messages{byName ? placement : pays};
        EXPECT_EQ(asker->messages, paid && hasMessage ? messages : std::vector<std::string>());
        EXPECT_EQ(StoreConstants::totalCoins, paid && pays.starts_with("100 coins") ? 100 : 0);
        EXPECT_EQ(StoreConstants::totalMoves, paid && pays.starts_with("3 moves") ? 12 : 9);
        EXPECT_EQ(G::EndLevelVidCount - doubled, paid && pays == "the popup");
        EXPECT_EQ(G::totalVideosWatched - videos, paid);
        EXPECT_EQ(Clock::Scale(), 1);
        PopupManager::Instance().CloseAllPopups();
        Set("");
        Wait(3);  // until the next ones are there
      }
    }
  }
  std::vector<std::string> told;
  for (const auto& event : *services::Analytics::events) {
    if (event.name.starts_with("watch_rewarded_video_")) told.push_back(event.name.substr(21));
  }
  EXPECT_EQ(fmt::format("{}", fmt::join(told, " ")), "5 10 20 30 40 50 60 70 80 90 100");
}

TEST_F(AdServiceTest, WhatCannotBeLoadedIsAskedForAgainWithLongerPauses) {
  Set("none");
  VymAdHelper::CheckForInterstitial("", "", "");
  std::vector<int> tries;
  services::AdNetwork::OnNews->Add({asker.Get(), [&](auto kind, auto news) {
                                      using Network = services::AdNetwork;
                                      bool failed = news == Network::News::LoadFailed;
                                      if (failed && kind == Network::Kind::Interstitial)
                                        tries.push_back(int(Clock::Real() + 0.5));
                                    }});
  Wait(100);
  ASSERT_EQ(tries.size(), 6u);
  for (size_t i = 1; i < 6; ++i) EXPECT_EQ(tries[i] - tries[i - 1], int(2 * i) + 1) << "one to load";
  VymAdHelper::CheckForInterstitial("", "", "");
  Wait(2);
  EXPECT_EQ(tries.size(), 7u);
}

TEST_F(AdServiceTest, TheGameStandsStillBehindAnAdAndOnlyThen) {
  OpenChapter();
  for (const char* pauses : {"1", "0"}) {
    game.Announce({{"android_ad_engine_pause", pauses}});
    VymAdHelper::ResetInterstitialTimer();
    asker->results.clear();
    for (auto [seconds, shows] : {std::pair{88.9, false}, {1.2, true}}) {
      Wait(seconds);
      VymAdHelper::CheckForInterstitial("", G::GetIngameIntPlacementID(), "change_bg", asker->Action());
      EXPECT_EQ(VymAdHelper::IsShowing(), shows);
    }
    EXPECT_EQ(asker->results, std::vector{Refused});
    EXPECT_EQ(Clock::Scale(), *pauses == '0');
    EXPECT_TRUE(Listener::IsPaused());
    VymAdHelper::CheckForInterstitial("", "another", "", asker->Action());
    game.Back();
    EXPECT_EQ(asker->results, (std::vector{Refused, Refused})) << "too early to close it, and one at a time";
    Wait(5);
    game.Back();
    EXPECT_EQ(asker->results, (std::vector{Refused, Refused, Closed}));
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_FALSE(Listener::IsPaused());
    EXPECT_TRUE(Game::OpenPopups().empty());
    Wait(4);
  }
}

TEST_F(AdServiceTest, WhoWaitsForAVideoGetsItOrGivesUp) {
  auto ask = [&] {
    asker->results.clear();
    VymAdHelper::ShowRewardedVideo(G::RVP_StoreCoins, "Store", asker->Action());
    Wait(0.5);
  };
  Set("none");
  ask();
  Wait(30);
  EXPECT_TRUE(Contains(Game::Texts(), "No video right now"));
  Set("");
  Wait(20);
  EXPECT_FALSE(VymAdHelper::IsShowing()) << "nobody looks any more";
  game.Tap("Try again");
  Wait(2);
  EXPECT_TRUE(VymAdHelper::IsShowing());
  EXPECT_TRUE(asker->results.empty());
  Wait(15);
  game.Tap("closeAd");
  EXPECT_EQ(asker->results, std::vector{Rewarded});
  game.Tap("okay");

  Set("none");
  struct {
    const char* ends;
    std::function<void()> how;
  } rows[] = {{"cancelled", [&] { game.Tap("cancel"); }},
              {"back key", [&] { game.Back(); }},
              {"no video", [&] { Wait(30), game.Tap("Okay"); }},
              {"the network goes", [&] { game.SetNetwork(false), Wait(1), game.Tap("okay"); }},
              {"the screen goes", [&] { Scenes::Load("_StoriesSelection"); }}};
  for (auto& row : rows) {
    SCOPED_TRACE(row.ends);
    ask();
    EXPECT_TRUE(asker->results.empty());
    row.how();
    Wait(0.5);
    EXPECT_EQ(asker->results, std::vector{Refused});
    EXPECT_TRUE(Game::OpenPopups().empty());
    game.SetNetwork(true);
  }
}

TEST_F(AdServiceTest, OurAdsPraiseWhatCanBeReadToday) {
  std::set<std::string> here, praised;
  for (int story : GameData::gameConfigManager->GetAvailableStories()) {
    if (LoadStoryScene::IsHere(story)) here.insert(LocalizeConstants::StoryLocalized(story));
  }
  for (int ads = 0; ads < 20; ++ads) praised.insert(HouseAds::Next("").title);
  EXPECT_GT(praised.size(), 2u);
  EXPECT_TRUE(std::ranges::includes(here, praised));
}

TEST_F(AdServiceTest, LinesGoOnUnlessABreakIsDue) {
  struct Case {
    const char* what;
    bool online, mayAsk, isOff, timeIsUp, loaded, due;
  };
  OpenChapter();
  for (Case c : {Case{"offline", false, true, false, true, true, false},
                 {"asks first", true, true, true, true, false, true},
                 {"switched off by the player", true, false, true, true, true, false},
                 {"too early", true, false, false, false, true, false},
                 {"none loaded", true, false, false, true, false, false},
                 {"all is ready", true, false, false, true, true, true}}) {
    game.SetNetwork(c.online);
    In(Store::Device).DeleteKey("show_ads_concent", false);
    if (!c.mayAsk) In(Store::Device).SetInt("show_ads_concent", 1);
    G::SetShowAdsConscentStatus(c.isOff);
    Set(c.loaded ? "" : "none");
    VymAdHelper::ResetInterstitialTimer();
    Wait(c.timeIsUp ? 90.1 : 59);
    EXPECT_EQ(IngameInterstitialChecker::IsAdDue(), c.due) << c.what;
  }
  game.Announce({{"ad_data", {{"inGame", false}}}});
  EXPECT_FALSE(IngameInterstitialChecker::IsAdDue()) << "not in chapters, says the server";
}
