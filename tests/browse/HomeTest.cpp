#include <gtest/gtest.h>

#include "Game.h"
#include "PromotedGames.h"
#include "Told.h"
#include "browse/home/DynamicGenreHandler.h"
#include "browse/home/HomeGreetings.h"
#include "browse/home/PromoImageHead.h"
#include "browse/home/StoryProgressOrder.h"
#include "browse/home/StoryShelf.h"
#include "browse/home/panels/GenrePanel.h"
#include "browse/home/panels/MoodLandingPanel.h"
#include "browse/home/popups/AlsoPlayPromoScript.h"
#include "browse/home/popups/StoryRecomendationHelper.h"
#include "browse/home/rows/AlsoPlayGenre.h"
#include "browse/home/rows/BannerListScript.h"
#include "browse/home/rows/BannerPlayButton.h"
#include "browse/home/rows/MyLibraryGenre.h"
#include "browse/home/rows/ShareGenre.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/TestApp.h"
#include "engine/app/Contains.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Pager.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/LiveOpsManager.h"
#include "rewards/entries/RewardsInfo.h"
#include "rewards/gifts/LoginRewardsPopup.h"
#include "services/Analytics.h"
#include "services/Clipboard.h"
#include "services/Links.h"
#include "start/GameManager.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
using G = GameConstants;
using Categories = GameConfig::Categories;

struct HomeTest : testing::Test {
  void Launch() {
    game.Launch();
    game.GoHome();
  }
  static std::string Popups() { return fmt::format("{}", fmt::join(Game::OpenPopups(), " ")); }
  Game game;
};

TEST(StoryOrderTest, PlayedStoriesStandLast) {
  using Ids = std::vector<int>;
  struct {
    Ids stories, played, ordered;
  } cases[] = {
      {{5, 3, 9, 3}, {9, 5}, {3, 9, 5}}, {{1, 2}, {}, {1, 2}}, {{0, -4, 7}, {8}, {7}}, {{}, {1}, {}}};
  for (auto& c : cases) {
    EXPECT_EQ(StoryProgressOrder::MovePlayedOrPlayingStoriesToBottom(c.stories, c.played), c.ordered);
  }
}

TEST_F(HomeTest, ThreeRowsStandInTheFirstFrameAndThenOneMoreInEach) {
  game.Launch();
  game.WaitFor("IntroScreen");
  Scenes::Load("_StoriesSelection");
  while (Scenes::ActiveName() != "_StoriesSelection") game.Run(1 / 60.0);
  Node* rows = Scenes::FindNode("StoryContainer");
  game.Run(1 / 60.0);
  int before = rows->ChildCount();
  EXPECT_GE(before, 3);
  EXPECT_LE(before, 4);
  for (int frame = 0; frame < 30; ++frame) {
    game.Run(1 / 60.0);
    EXPECT_LE(rows->ChildCount(), before + 1);
    before = rows->ChildCount();
  }
  EXPECT_GE(before, 11);
}

// The middle of the faces on a story's picture is where its pivot is.
TEST_F(HomeTest, NoTitleLiesOnAFace) {
  for (Vec2 screen : {Vec2{1080, 1920}, {720, 1600}, {1536, 2048}, {1812, 2176}, {1920, 1920}}) {
    game.SetScreen(screen);
    Launch();
    for (const char* language : {"English", "Arabic"}) {
      game.SetLanguage(language);
      game.Run(2);
      auto banners = Scenes::FindAll<BannerPlayButton>();
      EXPECT_GE(banners.size(), 3u);
      for (BannerPlayButton* banner : banners) {
        Vec2 faces = banner->node->FindBelow("BannerImage")->WorldPosition();
        EXPECT_TRUE(banner->node->WorldRect().Contains(faces));
        EXPECT_FALSE(banner->node->FindBelow("title")->WorldRect().Contains(faces))
            << banner->node->name << " " << language << " " << screen.x;
      }
    }
    game.End();
  }
}

TEST_F(HomeTest, AnnouncedStoriesComeLastAndTellAboutThemselves) {
  Launch();
  EXPECT_EQ(StoryShelf::ForReaders({164, 12, 163, 155}), (std::vector{12, 155, 164, 163}));
  EXPECT_TRUE(std::ranges::all_of(StoryShelf::Of(Categories::TOP_CHARTS).stories, &StoryShelf::IsReadable));
  Place before = Place::Current();
  StoryPlayHandler::OnPlayStory(164, "home");
  EXPECT_EQ(Popups(), "ComingSoonPopup");
  EXPECT_EQ(Place::Current(), before);
  game.Tap("comingSoonButton");
  EXPECT_TRUE(G::isComingSoonRegistered("MOM"));
}

// They are made while the game runs for the first time.
TEST(SeriesTest, IsAnnouncedUntilItsFilmsAreThere) {
  TestApp app(
      {{"Scenes/First.xml", "<Scene/>"},
       {"Scenes/MicrodramaEpisode.xml", "<Scene/>"},
       {"ScriptableObjects/StoryConfig/PersistantStoryConfig/PersistantStoryConfig_999.json",
        R"({"persistantStoryConfig": {"name": "S", "acronym": "S", "ID": 999, "storyType": "MICRODRAMA",
                    "chapters": [2]}})"}});
  EXPECT_FALSE(StoryShelf::IsReadable(999));
  app.Put("Films/Story999", "");
  EXPECT_TRUE(StoryShelf::IsReadable(999));
}

TEST_F(HomeTest, BackLeavesOnePanelAfterTheOther) {
  Launch();
  auto* genres = Scenes::Find<GenrePanel>();
  auto* moods = Scenes::Find<MoodLandingPanel>();
  for (auto goBack : {+[](Game& game) { game.Back(); }, +[](Game& game) { game.Tap("back"); }}) {
    Scenes::Find<DynamicGenreHandler>()->OpenMoodRetroChild(Categories::WHATS_YOUR_MOOD);
    game.Run(0.5);
    moods->OpenMoodGrid(GameData::gameConfigManager->gameConfig().moodOrder[1]);
    game.Run(0.5);
    EXPECT_TRUE(genres->IsVisible() && moods->IsVisible());
    goBack(game);
    EXPECT_TRUE(!genres->IsVisible() && moods->IsVisible());
    goBack(game);
    EXPECT_FALSE(moods->IsVisible());
  }
  EXPECT_EQ(Scenes::ActiveName(), "_StoriesSelection");
}

// Which popups greet the player on the two visits of each launch; each is closed before the next one comes.
// Only one of them wants something, and nobody asks for money.
TEST_F(HomeTest, GreetsWithOnePopupAtATime) {
  game.greets = true;
  const std::string choice = "FTUEPromoPopup", gift = "LoginRewardsPopup";
  struct {
    std::string first, second;
  } week[] = {{choice, ""}, {"LoginPopup, " + gift, "RewardsInfoPopup"}, {gift, ""}};
  for (auto& day : week) {
    SCOPED_TRACE(&day - week);
    Launch();
    for (const std::string& expected : {day.first, day.second}) {
      std::string greeted;
      for (std::string open = Popups(); !open.empty(); open = Popups()) {
        greeted += (greeted.empty() ? "" : ", ") + open;
        game.Back();
        game.Run(2);
      }
      EXPECT_EQ(greeted, expected);
      Scenes::Load("_StoriesSelection");
      game.Run(1);
    }
    game.StayAway(1);
  }
}

TEST_F(HomeTest, TheRewardsAreExplainedOnce) {
  Launch();
  for (bool isNew : {true, false}) {
    EXPECT_EQ(RewardsInfo::Show(), isNew);
    PopupManager::Instance().CloseAllPopups();
  }
}

// What was read to its end is recommended no more, and the banners open at the first one that was not.
TEST_F(HomeTest, FinishedStoriesStepBack) {
  game.greets = true;
  Launch();
  std::vector<int> banners = GameData::gameConfigManager->gameConfig().bannerOrder;
  std::erase_if(banners, [](int story) { return !StoryShelf::IsReadable(story); });
  auto finish = [](int story) {
    G::SetLevelProgress(story, G::ResolveStoryConfig(story)->GetTotalChapters(),
                        LevelProgress::TYPE::COMPLETED);
  };
  EXPECT_EQ(Scenes::Find<BannerListScript>()->node->GetBelow<Pager>()->Page(), 0);
  finish(banners[0]);
  for (int story : DynamicConstants::promoStoryRecommendedList()) {
    if (story != banners[1]) finish(story);
  }
  Scenes::Load("_StoriesSelection");
  game.Run(1);
  auto* pager = Scenes::Find<BannerListScript>()->node->GetBelow<Pager>();
  EXPECT_EQ(pager->Page(), 1);
  G::ShowStoryRecomendation = false;
  finish(banners[1]);
  PopupManager::Instance().CloseAllPopups();
  EXPECT_FALSE(StoryRecomendationHelper::HandleStoryRecomendation("test", nullptr));
}

TEST_F(HomeTest, AnotherLanguageIsNoNewVisit) {
  Launch();
  HomeGreetings::maxPopupUpsellCount = 3;
  for (const char* greeting : {"", "RewardsInfoPopup"}) {
    G::ChangeLanguage("German");
    Scenes::Load("_StoriesSelection");
    game.Run(1);
    EXPECT_EQ(Popups(), greeting);
  }
}

// As the server names them; one whose pictures cannot be had is left out.
TEST_F(HomeTest, OtherGamesOfOursHaveARowAndTheLastGreeting) {
  game.greets = true;
  game.Launch();
  Json games = PromotedGames(3);
  games["1"]["image_url"] = "https://x/gone.png";
  game.Announce({{"also_play", games}});
  In(Store::Device).SetBool("FTUE_Shown", true);
  HomeGreetings::popupUpsellCount = 2;
  game.WaitFor("IntroScreen");
  LoginRewardsPopup::SetLastClaimDate(LoginRewardsPopup::Today());
  Scenes::Load("_StoriesSelection");
  game.Run(1);
  EXPECT_TRUE(Scenes::Find<AlsoPlayGenre>());
  EXPECT_EQ(Popups(), "AlsoPlayPromoPopup");
  game.SetNetwork(false);
  game.Run(1);
  Scenes::Find<AlsoPlayPromoScript>()->OnPlay(2);
  EXPECT_TRUE(services::Links::opened->empty());
  game.Back();
  game.SetNetwork(true);
  game.Run(1);
  Scenes::Find<AlsoPlayPromoScript>()->OnPlay(2);
  EXPECT_EQ(*services::Links::opened, std::vector<std::string>{"https://3.example"});
  game.Run(1);
  EXPECT_EQ(Popups(), "");
  auto promos = Scenes::Find<AlsoPlayGenre>()->node->AllBelow<PromoImageHead>();
  ASSERT_EQ(promos.size(), 2u);
  promos.front()->Tap();
  EXPECT_EQ(services::Links::opened->back(), "https://2.example");
  EXPECT_EQ(services::Analytics::events->back().name, "tap_promotions");
}

TEST_F(HomeTest, TheLibraryAndTheShareRowDoWhatTheySay) {
  Launch();
  G::AddToFavourite(155);
  for (const char* event : {"tap_ftue_favourite_stories", "tap_favourite_stories"}) {
    Scenes::Find<MyLibraryGenre>()->OnFavourite();
    EXPECT_EQ(Told(event), 1);
  }
  EXPECT_TRUE(Scenes::Find<GenrePanel>()->IsVisible());
  EXPECT_EQ(*GenrePanel::lastGenreID, Categories::FAVOURITE_STORIES);
  Scenes::Find<ShareGenre>()->OnShare();
  EXPECT_NE(services::Clipboard::copied->find("https://"), std::string::npos);
}

TEST_F(HomeTest, TheTitleOfARowOpensItsList) {
  Launch();
  Scenes::Load("_StoriesSelection");
  game.Run(1);
  game.Tap("fullRectButton");
  game.Run(0.5);
  EXPECT_TRUE(Scenes::Find<GenrePanel>()->IsVisible());
}

TEST_F(HomeTest, ReadOnLeadsToTheStoryThatWasReadLast) {
  Launch();
  for (int story : {12, 155}) {
    G::AddStoryToContinuePlaying(story);
    G::SetLevelProgress(story, 1, LevelProgress::TYPE::UNLOCK);
  }
  Scenes::Load("_StoriesSelection");
  game.Run(1);
  game.Tap("readOn");
  game.WaitFor("ChapterStartScreen");
  game.Run(0.5);
  game.Tap("back");
  game.WaitFor("_StoriesSelection");
  game.Run(1);
  game.Tap("readOn");
  game.WaitFor("ChapterStartScreen");
  game.Run(0.5);
  game.Tap("playButton");
  game.WaitFor("Story155");
}

// Two of three chapters of story 162 are out, none of them is on the device.
TEST_F(HomeTest, ReadOnPassesOverWhatWaitsForItsNextChapter) {
  Launch();
  std::string day = ChapterDetailConstants::GetReleaseText(162);
  EXPECT_TRUE(day.starts_with("Coming on ")) << day;
  auto readOn = [&](int story) {
    G::AddStoryToContinuePlaying(162);
    for (int begun : {155, 162}) G::SetLevelProgress(begun, 1, LevelProgress::TYPE::UNLOCK);
    Place{162, 1, 3}.MakeCurrent();
    Scenes::Load("_StoriesSelection");
    game.Run(1);
    EXPECT_TRUE(Contains(Game::Texts(), day));
    game.Tap("readOn");
    game.WaitFor("ChapterStartScreen");
    game.Run(0.5);
    EXPECT_EQ(Place::Topic().story, story);
  };
  readOn(162);
  EXPECT_TRUE(Contains(Game::Texts(), day));
  G::AddStoryToContinuePlaying(155);
  readOn(155);
}

// The server can send any. Banners on top reach up behind the counters, and nothing else does.
TEST_F(HomeTest, EachOrderOfTheRowsLeavesAllToBeSeen) {
  using enum Categories;
  using Order = std::vector<Categories>;
  Launch();
  for (bool isNew : {true, false}) {
    if (!isNew) G::AddStoryToContinuePlaying(155);
    for (const Order& order : {Order{BANNERS, CONTINUE_PLAYING, ROMANCE},
                               {CONTINUE_PLAYING, ROMANCE, BANNERS, DRAMA},
                               {TOP_CHARTS, SHARE, BANNERS},
                               {LATEST_STORIES, MOOD_RETRO},
                               {CATEGORY_LIST}}) {
      SCOPED_TRACE(fmt::format("{} {}", isNew, int(order[0])));
      GameConfig config = GameData::gameConfigManager->gameConfig();
      config.categoryOrder = order;
      GameData::gameConfigManager->UpdateGameConfig(config);
      Scenes::Load("_StoriesSelection");
      game.Run(1);
      Node* first = Scenes::FindNode("StoryContainer")->Child(0);
      bool hasBannersOnTop = order[0] == BANNERS;
      EXPECT_EQ(first->WorldRect().Max().y > Scenes::FindNode("coins")->WorldRect().min.y, hasBannersOnTop);
      auto* banners = Scenes::Find<BannerListScript>();
      if (banners) EXPECT_EQ(banners->node->FindBelow("above")->IsActive(), hasBannersOnTop);
      EXPECT_EQ(std::ranges::count(first->Parent()->Children(), "Ways", &Node::name), 1);
      Rect rewards = Scenes::FindNode("rewards")->WorldRect(),
           pass = Scenes::FindNode("floater")->WorldRect();
      EXPECT_TRUE(pass.min.y > rewards.Max().y || pass.Max().y < rewards.min.y) << "they don't overlap";
    }
  }
}

// Though charts, banners and recommendations still name it.
TEST_F(HomeTest, AStoryThatWasTakenOutOfItsRowsIsNowhere) {
  game.greets = true;
  Launch();
  GameConfig config = GameData::gameConfigManager->gameConfig();
  for (StoryOrder& row : config.storyOrder) {
    if (GameConfigManager::IsAvailableCategory(row.category)) std::erase(row.stories, 12);
  }
  GameData::gameConfigManager->UpdateGameConfig(config);
  for (int story : {138, 155, 158, 161}) G::SetLevelProgress(story, 1, LevelProgress::TYPE::UNLOCK);
  Launch();
  StoryRecomendationHelper::HandleStoryRecomendation("test", nullptr);
  game.Run(1);
  EXPECT_TRUE(Scenes::FindNode("Story162"));
  EXPECT_FALSE(Scenes::FindNode("Story12"));
  for (Label* label : Scenes::FindAll<Label>()) EXPECT_EQ(label->Text().find("story12"), std::string::npos);
}

TEST_F(HomeTest, AFreeStorySaysUntilWhen) {
  Launch();
  LiveOpsManager* events = *GameManager::liveOpsManager;
  events->data = LiveOpsData{155, "01/01/2025 00:00:00", "07/01/2025 00:00:00"};
  events->isEventEnabled = true;
  struct {
    const char *language, *text;
  } cases[] = {
      {"English", "Free until June 30"}, {"German", "Gratis bis 30. Juni"}, {"Korean", "6월 30일까지 무료"}};
  for (auto& c : cases) {
    game.SetLanguage(c.language);
    game.Run(1);
    EXPECT_EQ(Scenes::FindNode("freeUntil")->Need<Label>()->Text(), c.text);
  }
}

TEST_F(HomeTest, BannersHaveTheirRibbonOnEitherEdge) {
  Launch();
  auto edge = [](const char* page) {
    return Scenes::FindNode("pager")->FindBelow(page)->FindBelow("tagImage")->AnchorMin().x;
  };
  EXPECT_EQ(edge("Story12"), 0);
  EXPECT_EQ(edge("Story168"), 1);
}
