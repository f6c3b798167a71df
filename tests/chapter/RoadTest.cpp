#include <gtest/gtest.h>

#include "Purse.h"
#include "RoadTest.h"
#include "ads/VymAdHelper.h"
#include "browse/home/popups/FtuePromoScript.h"
#include "browse/home/popups/StoryRecomendationHelper.h"
#include "browse/opening/ChapterSelectionPopup.h"
#include "browse/opening/StoryPlayHandler.h"
#include "browse/opening/StoryStartInfoPopup.h"
#include "chapter/end/ChapterCompletePopup.h"
#include "chapter/end/FinishedChapter.h"
#include "chapter/play/InternetChecker.h"
#include "chapter/play/Pause.h"
#include "chapter/play/PauseUIScript.h"
#include "chapter/play/StoryBudManager.h"
#include "chapter/play/StoryScript.h"
#include "dressup/avatar/SelectionUIScript.h"
#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/trays/DressupManager.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "economy/wallet/CurrencyCounter.h"
#include "engine/Finger.h"
#include "engine/app/Clock.h"
#include "engine/app/Contains.h"
#include "engine/app/Random.h"
#include "engine/app/Screen.h"
#include "engine/app/Settings.h"
#include "engine/files/Resources.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/sound/Listener.h"
#include "engine/sound/Sound.h"
#include "engine/text/Label.h"
#include "engine/tree/Messenger.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Button.h"
#include "flow/MusicManager.h"
#include "flow/NarrativeLog.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/gifts/SurpriseGiftPopup.h"
#include "rewards/hub/MiniGamePopup.h"
#include "rewards/hub/PlayAndEarnPopup.h"
#include "rewards/hub/RewardsPopup.h"
#include "rewards/pet/PetJar.h"
#include "rewards/pet/ProgressiveRewardsPopup.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/menus/AnswerMenu.h"
#include "story/menus/MenuOption.h"
#include "story/saves/SaveManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
using G = GameConstants;

TEST_F(RoadTest, LeadsThroughAllChaptersOfBothParts) {
  TapStory(155);
  game.Tap("Play");
  EXPECT_LT(game.WaitFor("Story155"), 2);
  game.Run(2.2);
  EXPECT_TRUE(Game::OpenPopups().empty());
  for (int chapter = 1; chapter <= 4; ++chapter) {
    EXPECT_EQ(G::combinedChapterNumber(), chapter);
    EXPECT_EQ(StoreConstants::totalMoves, 20 - chapter);
    int coins = 0, diamonds = 0;
    ReadUntil([&] {
      if (Open<ChapterCompletePopup>()) return true;
      coins = StoreConstants::totalCoins, diamonds = StoreConstants::totalDiamonds;
      return false;
    });
    game.Run(0.5);
    Collect();
    EXPECT_EQ(StoreConstants::totalCoins - coins, 150);
    EXPECT_EQ(StoreConstants::totalDiamonds - diamonds, 1);
    TapNext();
    game.WaitFor(chapter < 4 ? "Story155" : "_StoriesSelection", 2);
    game.Run(3);
  }
  EXPECT_EQ(G::GetCompletedStoryList(), std::vector{155});
  EXPECT_TRUE(PetJar::IsFull());
}

// Whichever answers are given, the shortest way, too, brings as many coins as the pet of the story wants.
TEST_F(RoadTest, EveryPetsJarIsFullAtTheEndOfItsStory) {
  for (const char* folder : {TALEVORA_CONTENT "/server/stories", TALEVORA_BUILT "/../served"}) {
    Resources::MountBehind(Resources::Folder(folder));  // one of them is downloaded
  }
  const std::pair<int, int> stories[] = {{12, 2}, {162, 3}};
  for (auto [story, chapters] : stories) {
    for (bool isFirstAnswer : {true, false}) {
      SCOPED_TRACE(fmt::format("story {}, {} answers", story, isFirstAnswer ? "first" : "any"));
      Place{story}.MakeCurrent();
      In(Store::Synced).DeleteKey(fmt::format("progressiverewards_{}", story), false);
      PetJar::Take(PetJar::Coins());
      for (int chapter = 1; chapter <= chapters; ++chapter) {
        Place{story, 1, chapter}.MakeCurrent();
        G::SetLevelProgress(story, 0, LevelProgress::TYPE::PLAYING);
        Scenes::Load(fmt::format("Story{}", story));
        game.Run(3);
        for (int taps = 0; taps < 1500 && !Open<ChapterCompletePopup>(); ++taps) ReadOn(!isFirstAnswer);
        ASSERT_TRUE(Open<ChapterCompletePopup>()) << Line();
        game.Run(0.5);
        Collect();
      }
      Place{story}.MakeCurrent();
      EXPECT_TRUE(PetJar::IsFull()) << PetJar::Coins();
    }
  }
}

// Its save points feed the story's pet. Whoever never chose takes the second.
TEST_F(RoadTest, TheLastChapterIsToldOnTwoTracks) {
  for (int track : {1, 2, 0}) {
    SCOPED_TRACE(track);
    G::ParallelTrack.Of(155, 3) = track;
    Place{155, 2, 2}.MakeCurrent();
    G::SetLevelProgress(155, 0, LevelProgress::TYPE::PLAYING);
    Scenes::Load("Story155");
    game.Run(8);
    EXPECT_EQ(Line().starts_with("The last train"), track != 1) << Line();
    int savePoints = 0;
    ReadUntil([&] {
      savePoints = std::max(savePoints, SavePoints());
      return Open<ChapterCompletePopup>() != nullptr;
    });
    EXPECT_GE(savePoints, 14);
    game.Run(0.5);
    Collect();
  }
}

TEST_F(RoadTest, ShortStoriesHaveAnEndToo) {
  for (int story : {12, 138, 168}) {
    StoryPlayHandler::OnPlayStory(story, "home");
    game.Run(0.5);
    if (Open<StoryStartInfoPopup>()) game.Tap("Play");
    game.WaitFor(fmt::format("Story{}", story), 2);
    game.Run(3);
    Read();
    Collect();
    Scenes::Load("_StoriesSelection");
    game.Run(1);
  }
}

TEST_F(RoadTest, TheMusicOfAStoryEndsWithIt) {
  for (const char* next : {"_StoriesSelection", "ChapterEndScreen"}) {
    Scenes::Load("Story155");
    game.Run(1);
    flow::MusicManager::Instance().PlayMusic(Sound::FromPath("Music/Night"), true, 1);
    game.Run(1.1);
    EXPECT_TRUE(Contains(Listener::Heard(), "Night"));
    Scenes::Load(next);
    game.Run(1.2);
    EXPECT_EQ(Listener::Heard(), std::vector<std::string>{"Evening"}) << "of home on " << next;
  }
}

TEST_F(RoadTest, GoesOnTheNextDayWhereItWasLeft) {
  BeginStory();
  ReadUntil([] { return SavePoints() == 3; });
  game.Run(5);
  std::string line = Line();
  game.Tap("saveExit");
  game.WaitFor("_StoriesSelection", 1);
  GameData::Save(true);

  game.StayAway(1);
  game.Launch();
  game.GoHome();
  TapStory(155);
  ASSERT_TRUE(Open<ChapterSelectionPopup>());
  game.Tap("playButton");
  game.WaitFor("Story155", 2);
  game.Run(8);
  EXPECT_EQ(Line(), line);
  EXPECT_EQ(StoreConstants::totalMoves, 19);
  EXPECT_EQ(SavePoints(), 3);
}

// A tap on its card asks for no chapter.
TEST_F(RoadTest, ARecommendedStoryGoesOnWhereItWasLeft) {
  LeaveInTheMiddleAfter(2, 1);
  for (int story : DynamicConstants::promoStoryRecommendedList()) {
    int chapters = G::ResolveStoryConfig(story)->GetTotalChapters();
    if (story != 155) G::SetLevelProgress(story, chapters, LevelProgress::TYPE::COMPLETED);
  }
  StoryRecomendationHelper::HandleStoryRecomendation("story_select", nullptr);
  game.Run(1);
  TapStory(155);
  game.WaitFor("Story155", 2);
  game.Run(3);
  EXPECT_EQ(Place::Current(), (Place{155, 2, 2}));
  EXPECT_EQ(SavePoints(), 3);
}

TEST_F(RoadTest, AnotherChapterBeginsAtItsStart) {
  LeaveInTheMiddleAfter(1, 2);
  TapStory(155);
  game.Tap("part1");
  game.Tap("playButton");
  game.WaitFor("Story155", 2);
  game.Run(8);
  EXPECT_EQ(G::combinedChapterNumber(), 1);
  EXPECT_EQ(SavePoints(), 1);
}

TEST_F(RoadTest, AStorysEndRecommendsOthers) {
  Finish(155, 2, 2);
  game.Tap("nextButton");
  EXPECT_TRUE(Open<FtuePromoScript>());
}

// Both chapters have a place called "Stairs".
TEST_F(RoadTest, AChapterThatAnotherDeviceHasReachedBeginsAtItsStart) {
  BeginStory();
  ReadUntil([] { return SaveManager::Instance().GetDebugInfo().find("\"Stairs\"") != std::string::npos; });
  game.Tap("saveExit");
  game.WaitFor("_StoriesSelection", 1);
  Place{155, 1, 2}.MakeCurrent();
  for (auto progress : {LevelProgress::TYPE::UNLOCK, LevelProgress::TYPE::PLAYING})
    GameConstants::SetLevelProgress(155, 2, progress);
  TapStory(155);
  game.Tap("playButton");
  game.WaitFor("Story155", 2);
  game.Run(8);
  EXPECT_EQ(SavePoints(), 1);
}

TEST_F(RoadTest, NextFollowsWhatWasFinished) {
  struct {
    int story, part, chapter;
    const char* scene;
    int nextPart, nextChapter;
  } rows[] = {{155, 1, 1, "Story155", 1, 2},
              {155, 1, 2, "Story155", 2, 1},
              {155, 2, 1, "Story155", 2, 2},
              {155, 2, 2, "_StoriesSelection", 1, 1},
              {12, 1, 2, "_StoriesSelection", 1, 1}};
  for (auto& row : rows) {
    SCOPED_TRACE(fmt::format("story {} part {} chapter {}", row.story, row.part, row.chapter));
    for (bool refused : {false, true}) {
      In(Store::Synced).DeleteKey(fmt::format("S{}_levelprogress", row.story), false);
      Finish(row.story, row.part, row.chapter);
      bool goesOn = std::string(row.scene) != "_StoriesSelection";
      Have({refused && goesOn ? 0 : 5, Reward::Type::MOVE});
      if (refused && goesOn) {
        game.Tap("nextButton");
        ASSERT_TRUE(Open<OutOfCurrencyPopup>());
        game.Tap("close");
        Have({5, Reward::Type::MOVE});
      }
      TapNext();
      game.WaitFor(row.scene, 2);
      EXPECT_EQ(G::currentSelectedStoryPart, row.nextPart);
      EXPECT_EQ(G::GetCurrentChapterNumber(row.story, row.nextPart), row.nextChapter);
      EXPECT_EQ(StoreConstants::totalMoves, goesOn ? 4 : 5);
      game.Run(3);
    }
  }
}

TEST_F(RoadTest, WithoutNetworkOneChapterIsAllowed) {
  game.SetNetwork(false);
  BeginStory();
  EXPECT_EQ(G::offlinePlays, 1);
  Finish(155, 1, 1);
  game.Tap("nextButton");
  EXPECT_EQ(Game::OpenPopups().size(), 1u);
  game.Tap("okay");
  game.Tap("replay");
  game.Tap("okay");
  EXPECT_EQ(G::currentChapterNumber, 2);
  game.SetNetwork(true);
  game.Tap("nextButton");
  game.WaitFor("Story155", 2);
  EXPECT_EQ(G::combinedChapterNumber(), 2);
  EXPECT_EQ(G::offlinePlays, 0) << "the next time without network one is allowed again";
}

TEST_F(RoadTest, ARewardIsPaidOnceHoweverItIsTaken) {
  struct {
    const char* how;
    std::function<void(ChapterCompletePopup&)> take;
    int coins, diamonds;
  } ways[] = {
      {"claimed twice", [](auto& popup) { popup.OnClaim(), popup.OnClaim(); }, 150, 1},
      {"closed", [](auto& popup) { popup.PreClosePopup(), popup.PreClosePopup(); }, 150, 1},
      {"back key", [](auto& popup) { popup.Close(); }, 150, 1},
      {"with a video", [&](auto& popup) { popup.OnClaim2x(), game.WatchAd(), popup.OnClaim(); }, 300, 2}};
  for (auto& way : ways) {
    SCOPED_TRACE(way.how);
    int coins = StoreConstants::totalCoins, diamonds = StoreConstants::totalDiamonds, ends = 0;
    auto* popup = PopupManager::Instance().Open<ChapterCompletePopup>("ChapterCompletePopup");
    auto counter = [] { return Scenes::Find<UpdateCoins>()->node->GetBelow<Label>(Hidden::Too)->Text(); };
    std::string before = counter();
    popup->SetInfo({popup, [&] { ++ends; }});
    popup->Show();
    game.Run(1.5);
    EXPECT_EQ(StoreConstants::totalCoins - coins, 150);
    EXPECT_EQ(counter(), before) << "they have still to fly";
    way.take(*popup);
    game.Run(3);
    if (VymAdHelper::IsShowing()) game.WatchAd();
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(StoreConstants::totalCoins - coins, way.coins);
    EXPECT_NE(counter(), before);
    EXPECT_EQ(StoreConstants::totalDiamonds - diamonds, way.diamonds);
    popup->BaseClose();
    game.Run(0.2);
  }
}

// Whatever the chapter is doing: typing, waiting, asking, fading, showing something.
TEST_F(RoadTest, PausesAtAnyMomentChangeNothing) {
  Settings::Set("service.ads", "none");
  In(Store::Device).SetBool("show_ads_concent", true);
  std::vector<std::string> read[2];
  for (bool pauses : {false, true}) {
    BeginStory();
    for (int taps = 0; taps < 1000 && !Open<ChapterCompletePopup>(); ++taps) {
      if (pauses) {
        taps % 2 ? game.Back() : game.Tap("pause");
        ASSERT_TRUE(Open<PauseUIScript>());
        EXPECT_TRUE(Pause::paused);
        for (float y : {0.05f, 0.5f, 0.95f}) Finger::Tap(Screen::Size() * Vec2{0.02f, y});
        taps % 3 ? game.Back() : game.Tap("resume");
        EXPECT_FALSE(Pause::paused);
      }
      // With the chapter its log ends.
      read[pauses].clear();
      for (const auto& line : flow::NarrativeLog::GetLines()) read[pauses].push_back(line.text);
      ReadOn(false);
    }
    game.End();
    game.Launch();
    game.GoHome();
    Place{155}.MakeCurrent();
    SaveManager::Instance().Delete("Story155saveDataKey");
    G::SetLevelProgress(155, 0, LevelProgress::TYPE::PLAYING);
    In(Store::Synced).DeleteKey("S155_levelprogress", false);
    In(Store::Synced).DeleteKey("Story155isMovesGiven", false);
  }
  EXPECT_GT(read[0].size(), 20u);
  EXPECT_EQ(read[0], read[1]);
}

TEST_F(RoadTest, ReplayBeginsAtTheStartAndRewindGoesBackOneSavePoint) {
  BeginStory();
  game.Run(8);
  std::string first = Line();
  ReadUntil([] { return SavePoints() == 2; });
  game.Run(8);
  std::string second = Line();
  ReadUntil([] { return SavePoints() == 3; });
  game.Tap("rewindButton");
  game.Tap("Okay");  // the first time it is explained
  game.Run(8);
  EXPECT_EQ(Line(), second);
  EXPECT_EQ(*StoryScript::LastBGName, "Apartment-Evening");
  for (int i = 0; i < 2; ++i) {
    game.Tap("rewindButton");
    game.Run(8);
    EXPECT_EQ(Line(), first);
  }
  ReadUntil([] { return SavePoints() == 2; });
  game.Tap("pause");
  game.Tap("replay");
  game.Tap("no");
  game.Run(12);
  EXPECT_EQ(SavePoints(), 2) << "it asks first";
  game.Tap("replay");
  game.Tap("yes");
  game.Run(12);
  EXPECT_EQ(Line(), first);
  EXPECT_EQ(SavePoints(), 1);
}

TEST_F(RoadTest, ABreakForAnAdPaysOnceAndGoesOnOnce) {
  BeginStory();
  auto* bar = Scenes::Find<StoryBudManager>();
  game.Run(300);
  game.Announce(Json::object());
  for (bool isThere : {true, false}) {
    int coins = StoreConstants::totalCoins, continued = 0;
    In(Store::Device).SetBool("show_ads_concent", true);
    bar->ShowAdBreak({bar, [&] { ++continued; }});
    game.Run(2.5);
    for (const Game::Seen& seen : Game::Look()) EXPECT_FALSE(seen.canBeTapped) << seen.text;
    EXPECT_FALSE(Scenes::FindNode("freeRewardsButton")) << "the warning has its place";
    game.Back();
    EXPECT_TRUE(Game::OpenPopups().empty());
    EXPECT_EQ(continued, 0);
    game.Run(0.6);
    if (isThere) {
      game.WatchAd();
      game.Run(0.5);
      EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"RemoveAdsPopup"});
      EXPECT_EQ(continued, 0) << "the story waits for the answer";
      game.Back();
    }
    EXPECT_EQ(continued, 1);
    EXPECT_TRUE(Scenes::FindNode("freeRewardsButton"));
    EXPECT_EQ(StoreConstants::totalCoins - coins, isThere ? 100 : 0);
  }
}

// Taps anywhere, at any time, and always comes to the end; only chapters, ads, games and the pet bring coins.
TEST_F(RoadTest, ARobotReadsTheWholeStory) {
  const char* seeds = std::getenv("SEEDS");  // tools/soak asks for more
  for (int seed = 1, last = seeds ? std::atoi(seeds) : 3; seed <= last; ++seed) {
    SCOPED_TRACE(seed);
    Random::Seed(uint64_t(seed));
    for (int story : G::GetCompletedStoryList()) G::RemoveStoryFromCompletedList(story);
    int taps = 0;
    for (; taps < 20000 && G::GetCompletedStoryList().empty(); ++taps) {
      Have({20, Reward::Type::MOVE});
      bool earns = Open<ChapterCompletePopup>() || Open<RewardsPopup>() || Open<MiniGamePopup>() ||
                   Open<SurpriseGiftPopup>() || Open<ProgressiveRewardsPopup>() || VymAdHelper::IsShowing() ||
                   G::IsDownloadScreen();
      int coins = earns ? std::numeric_limits<int>::max() : *StoreConstants::totalCoins;
      bool isHome = Scenes::ActiveName() == "_StoriesSelection" && !Scenes::IsLoaded("Store");
      if (isHome && Game::OpenPopups().empty()) StoryPlayHandler::OnPlayStory(155, "home");
      // Within the story anywhere, with popups on one of their buttons.
      auto seen =
          Game::OpenPopups().empty() && G::IsStoryPlayScene() ? std::vector<Game::Seen>() : Game::Look();
      // Missions lead into other stories (the robot may have changed the language).
      std::erase_if(seen,
                    [](auto& one) { return !one.canBeTapped || one.node->name.starts_with("missions"); });
      if (Random::Range(0, Scenes::IsLoaded("Store") ? 4 : 50) == 0) {
        game.Back();
      } else if (seen.empty() && Random::Range(0, 3) == 0) {
        Finger::Tap(Screen::Size() * Vec2{Random::Value(), Random::Value()});
      } else if (seen.empty()) {
        try {
          ReadOn();
        } catch (const std::runtime_error&) {  // what it reached for went just then
        }
      } else {
        Finger::Tap(seen[size_t(Random::Range(0, int(seen.size())))].node);
      }
      game.Run(0.1);
      // A chapter pays as it ends, with the tap on its last line, and a surprise when it comes.
      if (!Open<ChapterCompletePopup>() && !Open<SurpriseGiftPopup>())
        ASSERT_LE(StoreConstants::totalCoins, coins);
    }
    EXPECT_LT(taps, 20000) << Scenes::ActiveName() << " " << G::combinedChapterNumber() << " " << Line();
  }
}

TEST_F(RoadTest, AChapterIsHeldWhenTheNetworkIsGoneForLong) {
  BeginStory();
  game.SetNetwork(false);
  game.Run(120);
  EXPECT_EQ(Open<InternetChecker>(), nullptr) << "all that it shows is on the device";
  game.SetNetwork(true);
  game.Announce({{"no_internet_timer", 60}});
  game.Run(1);
  game.SetNetwork(false);
  game.Run(50);
  EXPECT_EQ(Open<InternetChecker>(), nullptr);
  game.Tap("pause");
  EXPECT_TRUE(Contains(Game::Texts(), "Pause"));
  game.Run(16);
  ASSERT_TRUE(Open<InternetChecker>());
  EXPECT_FALSE(Contains(Game::Texts(), "Pause")) << "one box is enough";
  EXPECT_TRUE(Pause::paused);
  EXPECT_TRUE(StoryScript::IgnoreAppStateCallback);
  game.Tap("okay");
  game.Run(11);
  EXPECT_TRUE(Scenes::FindNode("homePanel"));
  game.SetNetwork(true);
  game.Run(1);
  ASSERT_TRUE(Open<InternetChecker>());
  game.Tap("retry");
  EXPECT_EQ(Open<InternetChecker>(), nullptr);
  game.Tap("resume");
  game.Run(0.1);
  EXPECT_FALSE(Pause::paused);
  EXPECT_FALSE(StoryScript::IgnoreAppStateCallback);
}

// --- What she wears

TEST_F(RoadTest, TheHeroineWearsWhatWasLastDecided) {
  auto looks = [] {
    const Node* you = Scenes::FindNode("You", Hidden::Too);
    auto* clothes = you->Need<CharacterClothes>();
    return clothes->GetLevelDress(clothes->CurrentDress()) + ", " +
           you->Need<CharacterHairstyles>()->CurrentHair();
  };
  auto tapAll = [this](std::initializer_list<const char*> things) {
    for (const char* thing : things) game.Tap(thing);
    game.Run(0.6);
  };
  auto isDressing = [] { return Scenes::Find<DressupManager>() != nullptr; };
  auto dressUp = [&] {
    ReadUntil(isDressing);
    game.Run(0.5);
  };
  // So far that one can go back to where she is already dressed.
  auto readOn = [this] {
    int before = SavePoints();
    ReadUntil([before] { return SavePoints() >= before + 2; });
  };

  Place{155, 1, 2}.MakeCurrent();
  Scenes::Load("Story155");
  game.Run(3);
  EXPECT_EQ(looks(), "tee, waves");
  dressUp();

  // She tries things on ...
  tapAll({"Majestic"});
  EXPECT_EQ(looks(), "tulle, waves");
  // ... and buys: with coins,
  Have({1000});
  tapAll({"Powerful", "Get", "Get it"});
  EXPECT_EQ(StoreConstants::totalCoins, 0);
  // with diamonds,
  Have({6, Reward::Type::DIAMOND});
  tapAll({"Majestic", "Get", "Get it"});
  EXPECT_EQ(StoreConstants::totalDiamonds, 0);
  // with videos,
  tapAll({"hairTab", "Cool", "Get"});
  for (int video = 0; video < 4; ++video) {
    game.Tap("Watch");
    game.WatchAd();
    game.Run(0.5);
  }
  EXPECT_EQ(looks(), "tulle, ponytail");
  // and an outfit with its hairstyle.
  Have({800});
  tapAll({"dressTab", "#Meadow", "Try it on"});
  EXPECT_EQ(looks(), "sundress, braid");
  tapAll({"#Meadow", "Get it"});
  EXPECT_EQ(StoreConstants::totalCoins, 0);
  tapAll({"Done"});
  game.Run(1);
  EXPECT_FALSE(isDressing());

  // She leaves in the middle, and comes back the next day.
  readOn();
  game.Tap("saveExit");
  game.WaitFor("_StoriesSelection");
  game.StayAway(1);
  game.Launch();
  game.GoHome();
  Scenes::Load("Story155");
  game.Run(4);
  EXPECT_EQ(looks(), "sundress, braid");

  // Back to an earlier place, and on to the next chapter.
  game.Tap("rewindButton");
  if (!Game::OpenPopups().empty()) game.Tap("okay");
  game.Run(2);
  EXPECT_EQ(looks(), "sundress, braid");
  Read();
  Collect();
  game.Tap("nextButton");
  game.WaitFor("Story155", 2);
  game.Run(4);
  EXPECT_EQ(G::combinedChapterNumber(), 3);
  EXPECT_EQ(looks(), "sundress, braid");

  // What is decided later counts from then on.
  Place{155, 2, 2}.MakeCurrent();
  Scenes::Load("Story155");
  game.Run(4);
  EXPECT_EQ(looks(), "sundress, braid");
  dressUp();
  tapAll({"Basic", "hairTab", "Basic", "Done"});
  game.Run(1);
  EXPECT_EQ(looks(), "tee, waves");
  readOn();
  game.Tap("rewindButton");
  game.Run(2);
  EXPECT_EQ(looks(), "tee, waves");
}

// Their poses are drawn only in what can be worn there.
TEST_F(RoadTest, CloseUpsShowHerInWhateverWasBought) {
  Place{155, 2, 2}.MakeCurrent();
  Scenes::Load("Story155");
  game.Run(3);
  auto* clothes = Scenes::FindNode("You", Hidden::Too)->Need<CharacterClothes>();
  for (const char* name : {"FourWords", "Dance"}) {
    Node* closeUp = Scenes::FindNode(name, Hidden::Too);
    for (int outfit = 1; outfit <= 4; ++outfit) {
      clothes->PurchaseDress(outfit, "");
      closeUp->SetActive(true);
      for (auto* layer : closeUp->AllBelow<SpriteRenderer>()) {
        if (layer->node->name != "clothes") continue;
        EXPECT_TRUE(layer->GetSprite()) << name << " in " << clothes->GetLevelDress(clothes->CurrentDress());
      }
      closeUp->SetActive(false);
    }
  }
}
