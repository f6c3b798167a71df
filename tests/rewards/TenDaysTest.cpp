/*
 * Plays ten days of the game with two kinds of reader and checks that prices and rewards balance.
 * Run goes through the days: daily gift, hub games for the reader who takes all, then a chapter,
 * which Step moves on by one action at a time until the completion popup opens. Purchases go
 * through Buy, which books them as spent or missed, and PlayAll sums up what each game brings. The
 * two tests at the end judge those sums.
 */
#include <fmt/format.h>

#include "browse/opening/ChapterLauncher.h"
#include "chapter/RoadTest.h"
#include "dressup/avatar/CharacterClothesUIManager.h"
#include "dressup/avatar/SelectionUIScript.h"
#include "dressup/trays/DressSelectionIngame.h"
#include "dressup/trays/HairSelectionInGame.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/app/Clock.h"
#include "engine/app/Settings.h"
#include "engine/widgets/ScrollView.h"
#include "minigames/Spelling.h"
#include "minigames/objects/ObjectUIManager.h"
#include "minigames/words/WordConnectPopup.h"
#include "rewards/chaptergift/EndScreenRewardUI.h"
#include "rewards/gifts/LoginRewardsPopup.h"
#include "rewards/hub/PickerWheel.h"
#include "rewards/hub/RewardsPopup.h"
#include "rewards/lovemeter/TapAHeartUIController.h"
#include "rewards/missions/MissionBlock.h"
#include "rewards/missions/MissionUIHandler.h"
#include "rewards/pet/PetJar.h"
#include "rewards/scratch/ScratchSurface.h"
#include "state/StoreConstants.h"
#include "story/menus/PaidOption.h"
#include "ui/popups/YesNoPopup.h"

namespace {

// Two readers, ten days, a chapter a day: one refuses all ads, the other takes what comes and plays every
// game of the hub once a day. Prints what each day brought and what it cost; prices and rewards are set by
// this table.
struct TenDaysTest : RoadTest {
  TenDaysTest() : RoadTest(true) { Settings::Set("service.review", "fail"); }

  // A balance at one moment, and also the form in which spent and missed are summed up.
  struct Purse {
    int coins, diamonds, moves;
    static Purse Now() {
      return {StoreConstants::totalCoins, StoreConstants::totalDiamonds, StoreConstants::totalMoves};
    }
  };
  // One entry for each day; Run uses the day as index, so its ten days need ten places.
  static constexpr Place chapters[] = {{155, 1, 1}, {155, 1, 2}, {155, 2, 1}, {155, 2, 2}, {168, 1, 1},
                                       {168, 1, 2}, {168, 1, 3}, {162, 1, 1}, {162, 1, 2}, {12, 1, 1}};

  // Earned is worked out backwards from the balances: a day from 750 to 900 coins with 200 spent
  // has earned 350. The moves get 1 added, for the one move that is printed as spent on the
  // chapter.
  void Run(bool takesAll) {
    takes = takesAll;
    for (int day = 0; day < 10; ++day) {
      if (day > 0) {
        game.StayAway(1);
        game.Launch();
        game.GoHome();
      }
      // Taken before the daily gift, so that the gift counts as earned. Spent starts anew each
      // day, while missed runs on over all ten.
      before = Purse::Now();
      spent = {};
      TakeDailyGift();
      if (takes) PlayAll();
      ReadChapter(chapters[day]);
      Purse now = Purse::Now();
      fmt::print(
          "{:7}  day {:2}  story {} {}  earned {:5} {:3} {:3}  spent {:5} {:3} {:3}  left {:5} {:3} {:3}  "
          "{}\n",
          takes ? "takes" : "refuses", day + 1, chapters[day].story, chapters[day].Combined(),
          now.coins - before.coins + spent.coins, now.diamonds - before.diamonds + spent.diamonds,
          now.moves - before.moves + 1, spent.coins, spent.diamonds, 1, now.coins, now.diamonds, now.moves,
          bought);
      bought.clear();
    }
  }

  void TakeDailyGift() {
    game.Run(3);
    // Six tries at most, so a popup that won't close cannot hold the test up for ever. The gift's
    // button bears the day to come: with 0 days in a row it is "Day 1".
    for (int tries = 0; tries < 6 && !Game::OpenPopups().empty(); ++tries) {
      if (Open<LoginRewardsPopup>()) {
        game.Tap(fmt::format("Day {}", LoginRewardsPopup::DaysInARow + 1));
        game.Run(3);
      } else {
        game.Back();
        game.Run(1);
      }
    }
  }

  // --- The chapter

  void ReadChapter(const Place& chapter) {
    // A failed ASSERT leaves this method alone; Run goes on and still prints the day.
    ASSERT_EQ(ChapterLauncher::Launch(chapter, {.source = "test"}), ChapterLauncher::Answer::Starts);
    std::string scene = fmt::format("Story{}", chapter.story);
    // A chapter either starts by itself or stops at a finished download, which wants a tap on play
    // first.
    auto isHere = [] { return std::ranges::count(Game::Texts(), "Download Complete") > 0; };
    game.RunUntil([&] { return Scenes::ActiveName() == scene || isHere(); }, 60, scene);
    if (isHere()) {
      game.Run(1);
      game.Tap("play");
    }
    game.WaitFor(scene, 20);
    game.Run(3);
    // Both are per chapter, whereas asked and trays go on counting from one chapter to the next.
    hasAnswer = hasOutfit = false;
    // The limit turns a story that goes in circles into a failure that names the line.
    for (int steps = 0; !Open<ChapterCompletePopup>(); ++steps) {
      ASSERT_LT(steps, 1500) << "the story stands still at: " << Line();
      Step();
    }
    game.Run(0.5);
    if (takes) {
      Open<ChapterCompletePopup>()->OnClaim2x();
      game.WatchAd();
    } else {
      game.Tap("Collect");
    }
    // Either an ad or the end screen may come next, so the wait ends with whichever is first.
    game.RunUntil([] { return VymAdHelper::IsShowing() || Scenes::ActiveName() == "ChapterEndScreen"; }, 6,
                  "the end of the chapter");
    if (VymAdHelper::IsShowing()) game.WatchAd();
    game.WaitFor("ChapterEndScreen", 6);
    game.Run(2);
    auto* gift = ChapterComepleteModule::Registered();
    if (!gift || !gift->IsRewardReady()) return;
    EndScreenRewardUI::Open();
    game.Run(0.5);
    game.Tap("claim");
    game.Run(3);
  }

  // Does one thing and returns, so that the next call looks at the screen afresh. The order
  // matters: what lies over the story, ads and popups, goes before rooms and answers, and reading
  // on comes last.
  void Step() {
    if (VymAdHelper::IsShowing()) return game.WatchAd();
    if (Open<PlayAndEarnPopup>()) return game.Tap(takes ? "yes" : "no"), game.Run(1);
    if (auto* gift = Open<SurpriseGiftPopup>()) {
      gift->Close();
      return game.Run(1);
    }
    // Comes after the two popups that need an answer of their own, since Back would close those
    // too.
    if (!Game::OpenPopups().empty()) {
      game.Back();
      return game.Run(1);
    }
    if (PetJar::IsThere() && PetJar::IsFull() && Scenes::FindNode("prizePet")) {
      game.Tap("prizePet");
      game.Run(1);
      game.Tap("claim");
      return game.Run(3);
    }
    if (auto* room = Scenes::Find<DressupManager>()) return Dress(*room);
    if (auto* avatar = Scenes::Find<SelectionUIScript>()) return DressAvatar(*avatar);
    if (AnswerMenu::Waiting()) return Answer();
    game.Run(2);
    // Two seconds have passed since the checks above; if something has opened meanwhile, it is
    // left to the next step.
    if (Game::OpenPopups().empty() && !VymAdHelper::IsShowing()) ReadOn(false);
  }

  // The first special answer of a chapter, or all of them; else the first one, and another where it comes
  // again.
  void Answer() {
    game.Run(1);
    // The menu may have been covered during the second of waiting. Step then clears that away and
    // comes back here.
    if (!Game::OpenPopups().empty() || VymAdHelper::IsShowing()) return;
    auto answers = Scenes::FindAll<MenuOption>();
    auto special = std::ranges::find_if(answers, [](MenuOption* one) { return one->offer->IsForSale(); });
    if (special != answers.end() && (takes || !hasAnswer)) {
      // Set before the purchase is tried, so a refusing reader who lacks the money does not try
      // again in this chapter.
      hasAnswer = true;
      Finger::Tap((*special)->node);
      game.Run(0.5);
      if (Buy("answer")) return;
      // The game has run on since the first search, so the answers are looked up again instead of
      // trusting the old pointers.
      answers = Scenes::FindAll<MenuOption>();
    }
    std::erase_if(answers, [](MenuOption* one) { return one->offer->IsForSale(); });
    // Each visit to a line takes the next free answer: with three of them the picks are 0, 1, 2
    // and 0 again. This leads out of a question that returns until the right answer is given.
    if (!answers.empty()) Finger::Tap(answers[size_t(asked[Line()]++) % answers.size()]->node);
    game.Run(0.5);
  }

  // Who refuses ads wants an outfit in every second chapter, the other one all that there is money for.
  void Dress(DressupManager& room) {
    game.Run(1);
    // Shopping happens at the first dressing of a chapter, even if nothing could be bought then;
    // later ones go straight to Done.
    if (!std::exchange(hasOutfit, true)) {
      // The counter moves for the refusing reader alone, as the left side decides first for the
      // other. With 0, 1, 2 the first and third chapters with a dressing room bring a purchase.
      if (takes || trays++ % 2 == 0) BuyFrom(room.Outfits(), takes ? 4 : 1);
      if (takes && Scenes::FindNode("hairTab")) {
        room.OnHairButtonClicked();
        game.Run(0.5);
        BuyFrom(room.Hairstyles(), 4);
      }
    }
    game.Run(0.5);
    game.Tap("Done");
    game.Run(2);
    // Done may ask for money for what is worn. The question is turned down here, because buying
    // belongs to BuyFrom.
    if (UnlockPopup* asks = UnlockPopup::FindOpen()) asks->Close();
  }

  // Tries up to `most` purchases among the items 1 to 8 that cost coins and are not owned yet. A
  // purchase that fails for want of money uses up a try as well.
  void BuyFrom(DressUpTray& tray, int most) {
    for (int number = 1; number <= 8 && most > 0; ++number) {
      const UnlockableItemData* item = tray.Item(number);
      if (!item || item->CoinCost == 0 || tray.IsOwned(number)) continue;
      tray.Try(number);
      tray.Buy();
      game.Run(0.5);
      Buy("outfit");
      --most;
    }
    // A failed purchase leaves the avatar in something unpaid. Owned items are tried on until the
    // worn one is owned, beginning at 0, which the purchases above leave out.
    for (int number = 0; number <= 8 && !tray.IsWornOwned(); ++number) {
      if (tray.Item(number) && tray.IsOwned(number)) tray.Try(number);
    }
  }

  void DressAvatar(SelectionUIScript& avatar) {
    game.Run(1);
    if (takes && Scenes::FindNode("dressTab")) {
      avatar.ShowClothesPanel();
      auto& clothes = *Scenes::Find<CharacterClothesUIManager>();
      for (int choice = 2; choice <= 4; ++choice) {
        clothes.clothSelected(choice);
        clothes.buyCloth();
        game.Run(0.5);
        Buy("outfit");
      }
      // One of the choices tried above may not have been paid for, so the first is put on again
      // before submitting.
      clothes.clothSelected(1);
      avatar.PreviewButtonHandler();
      game.Run(0.5);
    }
    avatar.SubmitHandler();
    game.Run(1);
  }

  // True if the purchase was made, false if no panel is open or the money is short. Each price
  // goes into one sum only: an answer for 20 diamonds adds 20 to spent.diamonds or to
  // missed.diamonds.
  bool Buy(const std::string& what) {
    UnlockPopup* panel = UnlockPopup::FindOpen();
    if (!panel) return false;
    // Read before the tap, while the panel is still there to ask.
    Price price = panel->Item().CurrentPrice();
    if (Open<OutOfCurrencyPopup>()) {
      bought += fmt::format("no {} for {}  ", what, price.amount);
      (price.currency == Reward::Type::COIN ? missed.coins : missed.diamonds) += price.amount;
      panel->Close();
      game.Run(1);
      return false;
    }
    game.Tap("Get it");
    game.Run(1);
    (price.currency == Reward::Type::COIN ? spent.coins : spent.diamonds) += price.amount;
    bought += fmt::format("{} {}  ", what, price.amount);
    return true;
  }

  // --- The games

  struct Toy {
    // The text on the game's entry in the hub. Play searches the screen for exactly this, and
    // worth and inTenMinutes use it as their key.
    const char* name;
    RewardGame::Type type;
    std::function<void()> play;
  };
  const std::vector<Toy> toys{
      {"Spin and win", RewardGame::Type::SPIN_WHEEL,
       [this] {
         game.Tap("Tap to spin");
         game.RunUntil([] { return !Scenes::Find<PickerWheel>()->IsSpinning(); }, 20, "the end of the spin");
         Claim();
       }},
      {"Scratch card", RewardGame::Type::SCRATCH_CARD,
       [this] {
         auto* foil = Scenes::Find<ScratchSurface>();
         Rect place = foil->node->WorldRect();
         // Strokes at heights 0.05, 0.15 and so on to 0.95, ten at most, each from 2 to 98 percent
         // of the width. They end early once the foil reports full progress.
         for (float y = 0.05f; y < 1 && foil->Progress() < 1; y += 0.1f) {
           Finger::Drag(place.min + place.size * Vec2{0.02f, y}, {place.size.x * 0.96f, 0}, 6);
         }
         Claim();
       }},
      {"Love meter", RewardGame::Type::POP_COINS,
       [this] {
         auto* heart = Scenes::Find<TapAHeartUIController>();
         for (; !heart->IsFull(); game.Run(0.25)) heart->OnTap();
         Claim();
       }},
      {"Reward trail", RewardGame::Type::RELAY_REWARDS,
       [this] {
         // Each round is paid by its own video and left with Continue, so no Claim follows.
         for (int video = 0; video < 3; ++video) {
           game.Tap("ClaimButton");
           game.WatchAd();
           game.Run(1);
           game.Tap("Continue");
           game.Run(2);
         }
       }},
      {"Word connect", RewardGame::Type::WORD_CONNECT,
       [this] {
         // A copy, so that the loop does not depend on the popup's own list while the words are
         // being spelled.
         const auto words = Scenes::Find<WordConnectPopup>()->Rules().Level().words;
         for (const auto& word : words) Spell(word.word), game.Run(4);  // some thinking
         Claim();
       }},
      {"Hidden objects", RewardGame::Type::HIDDEN_OBJECTS, [this] { Search(); }},
      {"Odd one out", RewardGame::Type::ODD_MAN_OUT, [this] { Search(); }},
      {"Spot the difference", RewardGame::Type::SPOT_THE_DIFFERENCE, [this] { Search(); }}};

  void Search() {
    auto* manager = Scenes::Find<ObjectUIManager>();
    auto pictures = manager->node->AllBelow<STDImage>();
    // Spots are asked of the first picture only, by their number; the five seconds stand for the
    // time a player searches.
    for (int id = 0; id < manager->TotalCount(); ++id) Finger::Tap(pictures[0]->GetSpot(id)), game.Run(5);
    Claim();
  }

  void PlayAll() {
    // Adds to the sums of the days before; the test divides by ten to get a daily average.
    for (const Toy& toy : toys) worth[toy.name] += Play(toy);
    MissionUIHandler::ShowMissionPanel();
    game.Run(0.5);
    // Taken before the poll is answered, so whatever that brings counts with the missions.
    int coins = StoreConstants::totalCoins;
    if (Node* poll = Scenes::FindNode("options")) Finger::Tap(poll);
    game.Run(3);
    for (MissionBlock* mission : Scenes::FindAll<MissionBlock>()) mission->ClaimReward();
    game.Run(2);
    worth["Missions"] += StoreConstants::totalCoins - coins;
    Leave();
  }

  void Claim() {
    game.Run(3);
    for (const char* button : {"claim", "Collect"}) {
      if (!Scenes::FindNode("claim")) break;
      game.Tap(button);
      break;
    }
    game.Run(3);
  }

  // What it has brought.
  int Play(const Toy& toy) {
    // Opens the hub from home, finds the game's entry, plays one round and returns the coins
    // gained.
    RewardsPopup::Open("home");
    game.Run(0.5);
    auto* list = Scenes::Find<RewardsPopup>()->node->GetBelow<ScrollView>();
    auto isSeen = [&toy] {
      // An entry outside the visible part of the list does not count, even if its text is found,
      // because a tap would miss it. Hence the scrolling from the top downwards.
      return std::ranges::any_of(
          Game::Look(), [&toy](const Game::Seen& seen) { return seen.text == toy.name && seen.canBeTapped; });
    };
    for (float place = 1; place >= 0 && !isSeen(); place -= 0.2f) {
      list->SetVerticalPosition(place);
      game.Run(0.1);
    }
    game.Tap(toy.name);
    game.Run(1.5);
    // A game may show up to three pages of explanation before it begins.
    for (int pages = 0; pages < 3 && std::ranges::count(Game::Texts(), "Let’s play") > 0; ++pages) {
      game.Tap("Let’s play");
      game.Run(0.7);
    }
    int coins = StoreConstants::totalCoins;
    toy.play();
    // Leaving comes before the count, so coins paid on the way out are included.
    Leave();
    return StoreConstants::totalCoins - coins;
  }

  // What it brings to somebody who plays nothing else, as often as it lets them without a video.
  int InTenMinutes(const Toy& toy) {
    const RewardGame& rules = *RewardGame::Of(toy.type);
    int coins = 0;
    // A game that rests in the hub ends the loop as soon as it isn't ready; one that doesn't is
    // repeated until 600 seconds are over. The time is looked at between rounds, so the last round
    // may run past the end.
    for (double end = Clock::Real() + 600; Clock::Real() < end && (rules.IsReady() || !rules.restsInHub);) {
      coins += Play(toy);
    }
    return coins;
  }

  void Leave() {
    for (int tries = 0; tries < 12 && (!Game::OpenPopups().empty() || VymAdHelper::IsShowing()); ++tries) {
      // An ad goes first, then a question, which is answered with yes so that the game is really
      // left; Back is for everything else.
      if (VymAdHelper::IsShowing()) {
        game.WatchAd();
      } else if (auto* question = Scenes::Find<YesNoPopup>()) {
        question->OnYes();
      } else {
        game.Back();
      }
      game.Run(1);
    }
  }

  bool takes = false, hasAnswer = false, hasOutfit = false;
  int trays = 0;
  std::map<std::string, int> asked;  // at each line
  // The first two belong to the current day, the third to the whole run.
  Purse before{}, spent{}, missed{};
  std::string bought;
  std::map<std::string, int> worth;
};

}  // namespace

TEST_F(TenDaysTest, WhoRefusesAdsCanBuyAnswersAndOutfits) {
  Run(false);
  // Missed grows when a purchase meets the panel for lack of money, so zero means that this reader
  // could pay for everything they wanted.
  EXPECT_EQ(missed.coins + missed.diamonds, 0);
}

TEST_F(TenDaysTest, WhoTakesAllStillHasSomethingToSaveFor) {
  Run(true);
  constexpr int dearestOutfit = 1000;
  EXPECT_LT(StoreConstants::totalCoins, dearestOutfit);
  game.StayAway(1);
  game.Launch();
  game.GoHome();
  // Taken first, so that the gift's popup does not stand before the hub and its coins stay out of
  // the measurements.
  TakeDailyGift();
  std::map<std::string, int> inTenMinutes;
  for (const Toy& toy : toys) {
    // The difference counts the interstitials shown during this one game's ten minutes.
    int ads = GameConstants::InterstitialCount;
    inTenMinutes[toy.name] = InTenMinutes(toy);
    EXPECT_LE(GameConstants::InterstitialCount - ads, 3) << toy.name << ", without being asked for";
  }
  for (const auto& [name, coins] : worth) {
    // Missions are in worth but are no toy. Asking first keeps the brackets from adding an empty
    // entry for them.
    std::string repeated =
        inTenMinutes.contains(name) ? fmt::format("{:5} in ten minutes", inTenMinutes[name]) : "";
    fmt::print("{:20} {:5} a day {}\n", name, coins / 10, repeated);
  }
  constexpr int chapterWithVideo = 300;
  EXPECT_LT(inTenMinutes["Love meter"], chapterWithVideo) << "it can be played on and on";
  for (const char* luck : {"Spin and win", "Scratch card"}) {
    for (const char* effort :
         {"Love meter", "Word connect", "Hidden objects", "Odd one out", "Spot the difference"}) {
      // Ten minutes of effort are set against a day's average of luck, since a game of luck should
      // not beat one that takes work.
      EXPECT_GT(inTenMinutes[effort], worth[luck] / 10) << effort << " and " << luck;
    }
  }
}
