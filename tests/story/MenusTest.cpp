#include <gtest/gtest.h>

#include "Game.h"
#include "Purse.h"
#include "ads/VymAdHelper.h"
#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "engine/Finger.h"
#include "engine/app/Contains.h"
#include "engine/app/Screen.h"
#include "engine/app/Settings.h"
#include "engine/picture/Image.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/tree/Scenes.h"
#include "flow/Flowchart.h"
#include "flow/NarrativeLog.h"
#include "services/Analytics.h"
#include "state/GameConstants.h"
#include "story/lines/AutoPlay.h"
#include "story/lines/Writer.h"
#include "story/menus/AnswerCommand.h"
#include "story/menus/AnswerMenu.h"
#include "story/menus/MenuOption.h"
#include "story/menus/PaidOption.h"
#include "story/saves/SaveManager.h"
#include "story/stage/CameraManager.h"
#include "story/stage/Character.h"

using namespace engine;
using namespace vym;
using G = GameConstants;

namespace {

// The menus of the shipped stories, with all that can lie over them.
struct MenusTest : testing::Test {
  MenusTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
    game.Run(1);
  }
  void Open(int story) {
    Place{story}.MakeCurrent();
    Scenes::Load(fmt::format("Story{}", story));
    game.Run(3);
  }
  // Straight to a block of the chapter, or to its first answer.
  void GoTo(const std::string& name) {
    auto* flowchart = flow::Flowchart::Active().front();
    flowchart->StopAllBlocks();
    flowchart->FindBlock(name)->StartExecution();
    game.Run(0.5);
  }
  void ReadUntilAsked() {
    for (int taps = 0; taps < 200 && !AnswerMenu::Waiting(); ++taps) {
      Finger::Tap(Screen::Size() * Vec2{0.5f, 0.6f});
      game.Run(0.2);
    }
    ASSERT_TRUE(AnswerMenu::Waiting());
  }
  static std::string Line() { return flow::NarrativeLog::GetLines().back().text; }

  Game game;
};

}  // namespace

TEST_F(MenusTest, WhatIsSeenInTheCarouselIsWhatIsWorn) {
  Open(155);
  GoTo("Cold");
  ReadUntilAsked();
  game.Run(0.5);
  EXPECT_TRUE(Contains(Game::Texts(), "200"));
  auto clothes = [] { return Scenes::Find<CharacterClothes>(Hidden::Too)->CurrentDress(); };
  std::string before = clothes();
  Finger::Drag(Screen::Size() * Vec2{0.5f, 0.5f}, {300, 0}, 4);  // back from the first: to the last
  game.Run(1);
  EXPECT_EQ(clothes(), before) << "it is only looked at";
  auto& told = *services::Analytics::events;
  EXPECT_TRUE(std::ranges::any_of(told, [](const services::AnalyticsEvent& event) {
    return Contains(event.parameters, services::AnalyticsParameter{"button_name", "swipe"});
  }));
  Have({200});
  game.Tap("The good coat. The city is watching.");
  game.Run(0.5);
  game.Tap("Get it");
  game.Run(1);
  EXPECT_EQ(clothes(), "trench");
  EXPECT_EQ(Scenes::Find<CharacterHairstyles>(Hidden::Too)->CurrentHair(), "ponytail");
  EXPECT_FALSE(AnswerMenu::Waiting());
  GoTo("Stairs");
  Scenes::Load("Story155");  // the next day
  game.Run(4);
  EXPECT_EQ(clothes(), "trench");

  GoTo("Cold");
  ReadUntilAsked();
  game.Run(0.5);
  EXPECT_FALSE(Contains(Game::Texts(), "200")) << "it is the player's";
  game.Tap("next");
  game.Tap("Your jumper, please.");
  game.Run(0.5);
  EXPECT_EQ(clothes(), "jumper");
}

// Her hand in the answers, her hair before the stars.
TEST_F(MenusTest, PicturesShowHerAsThePlayerMadeHer) {
  for (const char* choice : {"YouS12defaultselectedbody", "YouS12defaultselectedhair"})
    In(Store::Synced).SetInt(choice, 3);
  Open(12);
  game.Tap("Start the story");
  game.Run(1);
  GoTo("Lamp");
  ReadUntilAsked();
  std::vector<std::string> pictures;
  for (const Image* image : Scenes::FindAll<Image>()) pictures.push_back(image->GetSprite().Name());
  for (const char* hand : {"SwitchTogether3", "SwitchJune3"}) EXPECT_TRUE(Contains(pictures, hand)) << hand;
  GoTo("Stars");
  auto both = Scenes::FindNode("StarsBeside")->AllBelow<SpriteRenderer>();
  EXPECT_TRUE(std::ranges::any_of(
      both, [](const SpriteRenderer* layer) { return layer->GetSprite().Name() == "braid"; }));
}

TEST_F(MenusTest, ASecondTapOnAPaidAnswerClosesItsPanel) {
  Have({1000});
  Open(155);
  GoTo("Friday");
  ReadUntilAsked();
  auto answers = Scenes::FindAll<PaidOption>();
  auto answer = std::ranges::find_if(answers, &PaidOption::IsForSale);
  ASSERT_NE(answer, answers.end());
  for (const char* open : {"BuyPanelPopup", "", "BuyPanelPopup"}) {
    (*answer)->Tap();
    game.Run(1);
    EXPECT_EQ(fmt::format("{}", fmt::join(Game::OpenPopups(), " ")), open);
  }
}

TEST_F(MenusTest, TheTimeToAnswerWaitsForWhateverLiesOverIt) {
  Open(155);
  GoTo("Door");
  ReadUntilAsked();
  game.Tap("pause");
  game.Run(15);
  game.Tap("resume");
  game.Run(1);
  EXPECT_TRUE(AnswerMenu::Waiting());
  game.Tap("rewindButton");
  game.Run(15);
  EXPECT_TRUE(AnswerMenu::Waiting()) << "it is explained first";
  game.Tap("Okay");
  game.Run(15);
  EXPECT_FALSE(AnswerMenu::Waiting());
  ReadUntilAsked();
  game.Run(12);
  EXPECT_FALSE(AnswerMenu::Waiting()) << "nobody has answered";
}

TEST_F(MenusTest, AutoPlayOutlivesAMenuThatIsLeft) {
  In(Store::Device).SetBool("show_ads_concent", true);
  G::SetShowAdsConscentStatus(true);  // no breaks for ads
  AutoPlay::isAutoPlayON = true;
  Open(155);
  auto isAsked = [] { return AnswerMenu::Waiting() != nullptr; };
  for (const char* leaves : {"rewindButton", "saveExit"}) {
    SCOPED_TRACE(leaves);
    game.RunUntil(isAsked, 200, "a question");
    game.Run(0.5);
    EXPECT_FALSE(AutoPlay::isAutoPlayON);
    game.Tap(leaves);
    if (Contains(Game::Texts(), "Okay")) game.Tap("Okay");
    if (leaves == std::string("saveExit")) Open(155);
    game.RunUntil([] { return bool(AutoPlay::isAutoPlayON); }, 5, "auto-play");
  }
}

TEST_F(MenusTest, AutoPlayStopsAtOnce) {
  In(Store::Synced).SetInt("AutoplayConcent", 1);
  AutoPlay::isAutoPlayON = true;
  Open(155);
  for (const char* stops : {"autoPlay", "pause"}) {
    SCOPED_TRACE(stops);
    game.RunUntil([] { return Scenes::Find<Writer>() && Scenes::Find<Writer>()->IsWaitingForInput(); }, 20,
                  "the end of a line");
    std::string line = Line();
    game.Tap(stops);
    game.Run(5);
    EXPECT_EQ(Line(), line);
    if (stops == std::string("autoPlay")) game.Tap("autoPlay");
  }
}

TEST_F(MenusTest, RewindLeavesTheDark) {
  Open(155);
  GoTo("Door");
  GoTo("Roof");
  EXPECT_GT(CameraManager::Instance()->FadeAlpha(), 0.5f);
  game.Tap("rewindButton");
  Node* cover = Scenes::FindPath("CameraManager/cover", Hidden::Too);
  ASSERT_TRUE(cover);
  EXPECT_FALSE(cover->IsActive()) << "popups are seen in the dark, rewards too";
  game.Tap("Okay");
  game.Run(3);
  EXPECT_EQ(CameraManager::Instance()->FadeAlpha(), 0);
  EXPECT_TRUE(Line().starts_with("Hi. Noah")) << Line();
}

// The second answer at the wall of chapter 2.
TEST_F(MenusTest, AnAdOpensAFreeAnswerForGood) {
  VymAdHelper::Instance().InitSDK(false);
  Place{155, 1, 2}.MakeCurrent();
  Scenes::Load("Story155");
  game.Run(3);
  auto ask = [this] {
    GoTo("Wall");
    ReadUntilAsked();
    game.Run(0.5);
  };
  auto isLocked = [] {
    auto locks = Scenes::FindNode("MenuDialogEditPrefab")->AllBelow<MenuOption>();
    EXPECT_FALSE(locks[0]->adLockOverlay->IsActive());
    return locks[1]->adLockOverlay->IsActive();
  };
  ask();
  ASSERT_TRUE(isLocked());
  Settings::Set("service.ads", "fail");
  game.Tap("You knock. You’ve waited longer.");
  game.Run(1);
  ASSERT_TRUE(AnswerMenu::Waiting());
  EXPECT_TRUE(Contains(Game::Texts(), "No video right now"));
  Settings::Set("service.ads", "");
  game.Run(12);
  game.Tap("You knock. You’ve waited longer.");
  game.Run(6);
  EXPECT_TRUE(AnswerMenu::Waiting());
  game.Back();  // out of the ad
  game.Run(1);
  EXPECT_FALSE(AnswerMenu::Waiting());
  ask();
  EXPECT_FALSE(isLocked());

  AnswerMenu::Waiting()->Clear();
  In(Store::Synced).DeleteKey("S155_adLockConsumedData", false);
  Settings::Set("service.ads", "none");
  for (auto* answer : Scenes::FindAll<AnswerCommand>()) {
    if (answer->GetStandardText() == "Knock on the wall beside it.") answer->isEnabled = false;
  }
  ask();
  game.Tap("You knock. You’ve waited longer.");
  game.Run(40);
  EXPECT_TRUE(AnswerMenu::Waiting()) << "the player may wait for an ad";
  game.Tap("Okay");
  game.Run(1);
  EXPECT_FALSE(AnswerMenu::Waiting()) << "there is no other way on";
}

TEST_F(MenusTest, WithoutAdsInChaptersNoAnswerNeedsOne) {
  game.Announce({{"ad_data", {{"inGame", false}}}});
  Place{155, 1, 2}.MakeCurrent();
  Scenes::Load("Story155");
  game.Run(3);
  GoTo("Wall");
  ReadUntilAsked();
  game.Run(0.5);
  game.Tap("You knock. You’ve waited longer.");
  game.Run(1);
  EXPECT_FALSE(AnswerMenu::Waiting());
}
