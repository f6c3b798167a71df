#include <gtest/gtest.h>

#include <optional>

#include "Game.h"
#include "ads/AdRevenue.h"
#include "ads/VymIronSourceSegment.h"
#include "ads/consent/GoogleCMPHandler.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "engine/tree/Scenes.h"
#include "services/Analytics.h"
#include "state/Saved.h"

using namespace engine;
using namespace vym;
using services::AdNetwork;

struct ConsentTest : testing::Test {
  ConsentTest() { NewPlayer(); }
  void NewPlayer() {
    player.reset();
    player.emplace().asksForConsent = true;
  }

  void GoHome(const std::string& consentService = "") {
    player->Launch();
    Settings::Set("service.consent", consentService);
    player->GoHome();
  }
  // Whether the ad network was started, and what it was told.
  static std::string Told() {
    if (!*AdNetwork::profile) return "nothing";
    return (*AdNetwork::profile)->consent ? "agreed" : "refused";
  }
  static bool IsAsked() { return Scenes::FindNode("ConsentForm") != nullptr; }

  std::optional<Game> player;
};

TEST_F(ConsentTest, TheFormComesOnceAndItsAnswerHolds) {
  for (auto [answer, told] : {std::pair("refuse", "refused"), {"agree", "agreed"}}) {
    NewPlayer();
    GoHome();
    EXPECT_TRUE(IsAsked());
    EXPECT_FALSE(Scenes::FindNode("waiting")) << "nobody else is seen behind it";
    EXPECT_EQ(Told(), "nothing");
    GoHome();  // at the next launch nothing lies between it and home
    player->Back();
    player->Back();
    EXPECT_EQ(Scenes::ActiveName(), "_StoriesSelection") << "it wants an answer";
    player->Tap(answer);
    EXPECT_FALSE(IsAsked());
    EXPECT_TRUE(Game::OpenPopups().empty());
    EXPECT_EQ(Told(), told);
    GoHome();
    EXPECT_FALSE(IsAsked());
    EXPECT_EQ(Told(), told);
  }
}

TEST_F(ConsentTest, NobodyWaitsForAServiceThatDoesNotAnswer) {
  GoHome("never");
  EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"CMPPopup"});
  player->Back();
  EXPECT_EQ(Game::OpenPopups().size(), 1u);
  EXPECT_FALSE(Scenes::FindNode("closeButton"));
  player->Run(5);
  player->Tap("closeButton");
  EXPECT_TRUE(Game::OpenPopups().empty());
  EXPECT_EQ(Told(), "refused");
}

TEST_F(ConsentTest, AFailedRequestIsNoConsent) {
  GoHome("fail");
  EXPECT_TRUE(Game::OpenPopups().empty());
  EXPECT_EQ(Told(), "refused");
}

TEST(ConsentList, NamesOurNetworkAmongThoseAgreedTo) {
  const std::pair<const char*, bool> lists[] = {
      {"2~1.35.2878~dv.9.21", true}, {"2~1.35.41~dv.2878", false}, {"2~2878", false}, {"2~~dv.2878", false},
      {"1~1.2878.5", true},          {"1~12878", false},           {"", false},       {"3~2878~", false}};
  for (auto [list, agreed] : lists) {
    EXPECT_EQ(GoogleCMPHandler::ContainAddtlConsentString(list), agreed) << list;
  }
}

TEST(PlayerSegment, RoundsMemoryUp) {
  for (auto [memory, size] :
       {std::pair(900, 1000), {1500, 1500}, {1501, 2000}, {6000, 6000}, {8001, 16000}}) {
    EXPECT_EQ(VymIronSourceSegment::GetSystemMemoryForSegment(memory), size);
  }
}

TEST_F(ConsentTest, AdsTellWhenTheyHaveEarnedCertainSums) {
  GoHome();
  player->Tap("agree");
  player->Run(0.1);
  VymPrefs& save = In(Store::Synced);
  save.SetFloat("TotalRevenue", 4.5f);
  save.SetInt("LtvEventIndex", 3);
  auto earn = [&](std::optional<double> revenue) {
    services::Analytics::events->clear();
    AdNetwork::OnImpression->Raise({.format = "interstitial", .revenue = revenue});
    std::vector<std::string> told;
    for (const auto& event : *services::Analytics::events) told.push_back(event.name);
    return told;
  };
  using Events = std::vector<std::string>;
  EXPECT_EQ(earn({}), Events());
  EXPECT_EQ(earn(0), Events{"ad_impression"});
  EXPECT_EQ(earn(0.165), (Events{"ad_value", "ad_ltv_5", "ad_ltv_10", "ad_ltv_20", "ad_impression"}));
  EXPECT_EQ(save.GetInt("LtvEventIndex", -1), 6);
  EXPECT_FLOAT_EQ(save.GetFloat("TotalRevenue", 0), 21);
  for (int damaged : {-7, INT_MAX}) {
    SCOPED_TRACE(damaged);
    save.SetFloat("TotalRevenue", 2);
    save.SetInt("LtvEventIndex", damaged);
    EXPECT_EQ(earn(0.001), (Events{"ad_value", "ad_ltv_1", "ad_ltv_2", "ad_impression"})) << "it begins anew";
  }
}
