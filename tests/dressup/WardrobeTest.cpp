#include <gtest/gtest.h>

#include "Game.h"
#include "Purse.h"
#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/trays/DressHairComboData.h"
#include "dressup/trays/DressupManager.h"
#include "engine/Finger.h"
#include "engine/app/Contains.h"
#include "engine/app/Screen.h"
#include "engine/tree/Scenes.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "services/Analytics.h"
#include "state/GameConstants.h"
#include "story/menus/MenuDialogEdit.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
using enum Reward::Type;
using G = GameConstants;

namespace {

// The dress-ups of the shipped story, in a player's hands.
struct WardrobeTest : testing::Test {
  WardrobeTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
  }

  void Open(int part, int chapter) {
    Place{155, part, chapter}.MakeCurrent();
    Enter();
  }
  void Enter() {
    Scenes::Load("Story155");
    game.Run(5);
  }
  static bool IsDressing() { return Scenes::Find<DressupManager>(); }
  void ReadOn() {
    Finger::Tap(Screen::Size() * Vec2{0.5f, 0.6f});
    game.Run(0.3);
  }
  void ReadToTheTray() {
    for (int taps = 0; taps < 100 && !IsDressing(); ++taps) ReadOn();
    ASSERT_TRUE(IsDressing());
    game.Run(1);
  }
  void Try(const std::string& thing) {
    game.Tap(thing);
    game.Run(1);
  }
  void Buy(const std::string& thing) {
    Try(thing);
    game.Tap("Get");
    game.Tap("Get it");
    game.Run(1);
  }
  void Finish() {
    while (IsDressing()) {
      game.Tap("Done");
      game.Run(1.2);
    }
  }
  // What is seen, whatever the chapter is at.
  static std::string Looks() {
    Node* you = Scenes::FindNode("You", Hidden::Too);
    auto* clothes = you->Get<CharacterClothes>();
    return clothes->GetLevelDress(clothes->CurrentDress()) + ", " + you->Get<CharacterHairstyles>()->CurrentHair();
  }
  static int Told(const std::string& event, const services::AnalyticsParameter& said) {
    return int(std::ranges::count_if(*services::Analytics::events, [&](const services::AnalyticsEvent& told) {
      return told.name == event && Contains(told.parameters, said);
    }));
  }

  Game game;
};

}  // namespace

TEST_F(WardrobeTest, TheHeroineWearsWhatThePlayerLastDecided) {
  Have({900});
  Have({14, DIAMOND});
  Open(1, 2);
  ReadToTheTray();
  EXPECT_EQ(Looks(), "tee, waves");

  Try("Breezy");
  EXPECT_EQ(Looks(), "sundress, waves");
  Buy("Breezy");
  EXPECT_EQ(StoreConstants::totalCoins, 500);
  Try("#Starlight");
  game.Back();  // what combos are
  game.Run(1);
  EXPECT_EQ(Looks(), "gown, chignon");
  game.Tap("#Starlight");
  game.Tap("Get it");
  game.Run(1);
  EXPECT_EQ(StoreConstants::totalDiamonds, 6);

  // Leave in the middle, and come back the next day.
  game.StayAway(1);
  game.Launch();
  game.WaitFor("IntroScreen");
  Enter();
  ReadToTheTray();
  EXPECT_EQ(Looks(), "gown, chignon");
  Have({100});
  Try("Powerful");
  game.Tap("Get");
  ASSERT_TRUE(PopupManager::Instance().GetPopupOfType<OutOfCurrencyPopup>());
  for (int videos = 0; videos < 5; ++videos) {
    game.Tap("Watch");
    game.WatchAd();
    game.Run(1);
  }
  EXPECT_EQ(Looks(), "blazer, chignon");
  EXPECT_EQ(StoreConstants::totalCoins, 100);
  Finish();
  ReadOn();
  EXPECT_EQ(Looks(), "blazer, chignon");

  game.Tap("rewindButton");
  game.Tap("Okay");  // the first time it is explained
  game.Run(5);
  ReadToTheTray();
  EXPECT_EQ(Looks(), "blazer, chignon");
  Try("Breezy");  // hers since yesterday
  Finish();

  Open(2, 1);
  EXPECT_EQ(Looks(), "sundress, chignon");
}
