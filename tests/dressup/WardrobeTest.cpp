#include <gtest/gtest.h>

#include <iostream>

#include "Game.h"
#include "Purse.h"
#include "Told.h"
#include "ads/AdRewards.h"
#include "ads/VymAdHelper.h"
#include "dressup/commands/ShowCharacterDressup.h"
#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/looks/DressHairFlipConfig.h"
#include "dressup/looks/StoryHairData.h"
#include "dressup/looks/WardrobeTile.h"
#include "dressup/trays/DressHairComboData.h"
#include "dressup/trays/DressSelectionIngame.h"
#include "dressup/trays/DressUpCombo.h"
#include "dressup/trays/DressupManager.h"
#include "dressup/trays/HairSelectionInGame.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/Finger.h"
#include "engine/app/Contains.h"
#include "engine/app/Screen.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Messenger.h"
#include "engine/tree/Scenes.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "story/menus/AnswerMenu.h"
#include "story/menus/MenuOption.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
using enum Reward::Type;
using G = GameConstants;

namespace {

// The dress-ups of the shipped story, in a player's hands.
struct WardrobeTest : testing::Test {
  WardrobeTest() { Launch(); }

  void Launch() {
    game.Launch();
    game.WaitFor("IntroScreen");
    VymAdHelper::Instance().InitSDK(false);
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
  // Through the first answer, or that one where it is.
  void ReadOn(const std::string& answer = "") {
    if (VymAdHelper::IsShowing()) return game.WatchAd();
    Vec2 at = Screen::Size() * Vec2{0.5f, 0.6f};
    auto options = AnswerMenu::Waiting() ? Scenes::FindAll<MenuOption>() : std::vector<MenuOption*>();
    auto wanted = std::ranges::find_if(
        options, [&](MenuOption* option) { return option->node->GetBelow<Label>()->Text() == answer; });
    if (!options.empty()) at = Finger::On((wanted == options.end() ? options[0] : *wanted)->node);
    Finger::Tap(at);
    game.Run(0.3);
    if (!Game::OpenPopups().empty()) game.Back();
  }
  void ReadToTheTray(const std::string& answer = "") {
    for (int taps = 0; taps < 300 && !IsDressing(); ++taps) ReadOn(answer);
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
    return clothes->GetLevelDress(clothes->CurrentDress()) + ", " +
           you->Get<CharacterHairstyles>()->CurrentHair();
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
  EXPECT_EQ(StoreConstants::totalCoins, 300);
  Try("#Cloud nine");
  game.Back();  // what combos are
  game.Run(1);
  EXPECT_EQ(Looks(), "tulle, chignon");
  game.Tap("#Cloud nine");
  game.Tap("Get it");
  game.Run(1);
  EXPECT_EQ(StoreConstants::totalDiamonds, 6);

  // Leave in the middle, and come back the next day.
  game.StayAway(1);
  Launch();
  Enter();
  ReadToTheTray();
  EXPECT_EQ(Looks(), "tulle, chignon");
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
  EXPECT_EQ(Looks(), "tee, waves") << "nothing has been chosen yet";
  ReadToTheTray();
  EXPECT_EQ(Looks(), "blazer, chignon");
  Try("Breezy");  // hers since yesterday
  Finish();

  Open(2, 1);
  EXPECT_EQ(Looks(), "sundress, chignon");
}

TEST_F(WardrobeTest, DoneWaitsWhileSomethingUnpaidIsWorn) {
  Have({650});
  Have({0, DIAMOND});
  Open(1, 2);
  ReadToTheTray();
  auto lastChosen = [] {
    return Scenes::FindNode("You", Hidden::Too)->Get<CharacterClothes>()->LastChosen(2);
  };
  Try("Powerful");
  game.Tap("Done");
  game.Run(0.5);
  ASSERT_TRUE(PopupManager::Instance().GetPopupOfType<OutOfCurrencyPopup>());
  EXPECT_EQ(Told("get_button_dress", {"source", "insufficient_panel"}), 1);
  game.Back();
  game.Run(1);
  EXPECT_TRUE(IsDressing());
  EXPECT_FALSE(lastChosen().Exists());

  // The hairstyle of a combo goes with its outfit.
  Try("#Cloud nine");
  game.Back();
  game.Run(1);
  EXPECT_EQ(Looks(), "tulle, chignon");
  Try("Basic");
  EXPECT_EQ(Looks(), "tee, waves");

  // Who has tried on much that isn't paid is offered more of the story.
  G::IncreaseUnlockPopupCount(155, 10);
  Try("Breezy");
  EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"UpsellAllAccessPassPopup"});
  game.Back();
  game.Run(1);

  // Who has the outfit of a combo pays only for the hairstyle.
  game.Tap("Get");
  game.Tap("Get it");
  game.Run(1);
  Have({350});
  Try("#Meadow");
  game.Tap("Done");
  game.Tap("Get it");
  game.Run(1);
  EXPECT_EQ(StoreConstants::totalCoins, 50);
  Finish();
  EXPECT_EQ(*lastChosen(), "YouS155C2cheap");
  EXPECT_EQ(Looks(), "sundress, braid");
  EXPECT_EQ(Told("selected_clothes_ingame_1", {"combo_type", "combo_1"}), 1);
}

TEST_F(WardrobeTest, QuickTapsOnDoneLeadNoFurtherThanToTheHairstyles) {
  Open(1, 2);
  ReadToTheTray();
  Vec2 done = Finger::On(Scenes::FindNode("done"));
  for (int taps = 0; taps < 3; ++taps) {
    Finger::Tap(done);
    game.Run(0.3);
  }
  game.Run(2);
  ASSERT_TRUE(IsDressing());
  EXPECT_TRUE(Scenes::FindNode("hairUI"));
  Finger::Tap(done);
  game.Run(2);
  EXPECT_FALSE(IsDressing());
}

// Saves of earlier versions have what each body bought by itself.
TEST_F(WardrobeTest, WhatWasPaidForIsOwnedWithBothBodies) {
  In(Store::Synced).SetInt("YouSmallS168C2boughtcheap", 1);
  Place{168, 1, 2}.MakeCurrent();
  Scenes::Load("Story168");
  game.Run(1);
  auto clothesOf = [](const char* body) {
    return Scenes::FindNode(body, Hidden::Too)->Get<CharacterClothes>();
  };
  clothesOf("YouSmall")->PurchaseDress(3, "");
  for (const char* body : {"You", "YouSmall"}) {
    SCOPED_TRACE(body);
    EXPECT_TRUE(clothesOf(body)->IsBought(2, ""));
    EXPECT_TRUE(clothesOf(body)->IsBought(3, ""));
    EXPECT_FALSE(clothesOf(body)->IsBought(4, ""));
  }
}

// Videos have made its parts cheaper than both together.
TEST_F(WardrobeTest, AComboCountsWhileItIsTheCheaperWay) {
  Have({900});
  Open(1, 2);
  ReadToTheTray();
  Try("#Meadow");
  game.Back();
  game.Run(1);
  auto getButtons = [] {
    std::string found;
    for (const Game::Seen& seen : Game::Look()) {
      if (seen.text == "Get") found += (found.empty() ? "" : " ") + seen.node->Parent()->Parent()->name;
    }
    return found;
  };
  EXPECT_EQ(getButtons(), "card") << "its parts are not sold alone meanwhile";
  EXPECT_TRUE(Contains(Game::Texts(), "#Meadow"));
  game.Tap("Done");
  game.Run(0.5);
  EXPECT_TRUE(Contains(Game::Texts(), "Outfit and hairstyle")) << "which of them isn't in sight";
  game.Back();
  game.Run(1);
  Try("Breezy");
  EXPECT_EQ(getButtons(), "tile") << "whoever taps one of them may buy it alone";
  Try("Basic");
  EXPECT_EQ(Looks(), "tee, waves") << "the card's hairstyle goes with its outfit";
  game.Tap("hairTab");
  Try("Romantic");
  game.Tap("dressTab");
  Try("Breezy");
  EXPECT_EQ(getButtons(), "tile") << "put together by hand";
  Try("Basic");
  Try("#Meadow");
  Try("Basic");
  EXPECT_EQ(Looks(), "tee, braid") << "the hairstyle was on before the card";
  Try("Breezy");
  G::IncrementDiscountItemProgress("YouS155C2cheap");
  Scenes::Find<DressupManager>()->ShowState();
  EXPECT_EQ(getButtons(), "tile");
  EXPECT_FALSE(Contains(Game::Texts(), "#Meadow"));
  game.Tap("Done");
  game.Run(0.5);
  EXPECT_EQ(UnlockPopup::FindOpen()->ItemName(), "hair");
  game.Tap("Get it");
  game.Run(1);
  game.Tap("Done");
  game.Run(0.5);
  game.Tap("Get it");
  game.Run(1);
  EXPECT_EQ(StoreConstants::totalCoins, 900 - 300 - 500);
  EXPECT_TRUE(Contains(Game::Texts(), "#Meadow")) << "it is hers now";
  Finish();
  EXPECT_EQ(Looks(), "sundress, braid");
}

TEST_F(WardrobeTest, ABoughtHairstyleStaysOnAndHasATileInEveryTray) {
  Have({900});
  Open(1, 2);
  ReadToTheTray();
  game.Tap("hairTab");
  Buy("Romantic");
  Finish();
  Open(2, 2);
  ReadToTheTray();
  EXPECT_EQ(Looks(), "tee, braid");
  game.Tap("hairTab");
  game.Run(1);
  EXPECT_TRUE(Contains(Game::Texts(), "Romantic"));
  Finish();
  EXPECT_EQ(Looks(), "tee, braid");
  EXPECT_TRUE(In(Store::Synced).HasKey("YouS155C4HairAtLevel"));
}

// On both tracks of its last chapter.
TEST_F(WardrobeTest, EachDrawnPieceOfAStoryIsPaidOnce) {
  std::map<std::string, std::string> paid;  // by piece: where, and what
  auto buyAll = [&](const std::string& where) {
    auto* dressUp = Scenes::Find<DressupManager>();
    Have({9000});
    Have({99, DIAMOND});
    for (DressUpTray* tray :
         std::initializer_list<DressUpTray*>{&dressUp->Outfits(), &dressUp->Hairstyles()}) {
      for (int number = 1; number <= 9; ++number) {
        if (!tray->Item(number) || tray->IsOwned(number)) continue;
        tray->Try(number);
        game.Run(1);
        Price price = tray->Item(number)->CurrentPrice();
        int before = StoreConstants::BalanceOf(price.currency);
        tray->Buy();
        game.Tap("Get it");
        game.Run(1);
        EXPECT_EQ(before - StoreConstants::BalanceOf(price.currency), price.amount);
        std::string looks = Looks(), sign = price.currency == DIAMOND ? " diamonds" : " coins";
        size_t comma = looks.find(", ");
        std::string piece = tray == &dressUp->Outfits() ? looks.substr(0, comma) : looks.substr(comma + 2);
        paid[piece] += fmt::format("{}: {}{}; ", where, price.amount, sign);
      }
    }
    Finish();
  };
  Open(1, 2);
  ReadToTheTray();
  buyAll("chapter 2");
  Open(2, 1);
  ReadToTheTray("Go down and ask him to count the stairs.");
  buyAll("chapter 3");
  for (int track : {1, 2}) {
    G::ParallelTrack.Of(155, 3) = track;
    Open(2, 2);
    ReadToTheTray();
    buyAll(fmt::format("chapter 4, track {}", track));
  }
  for (const auto& [piece, where] : paid) {
    std::cout << fmt::format("  {:12}{}\n", piece, where);
    EXPECT_EQ(std::ranges::count(where, ';'), 1) << piece;
  }
  EXPECT_GE(paid.size(), 15u);
}

TEST_F(WardrobeTest, AStoryMayGoOnWithTheHairstyleThatItHasPutOn) {
  Open(1, 2);
  auto* asks = Scenes::Find<ShowCharacterDressup>();
  ComponentType::Of(*asks)->FindField("ContinueHair")->Read(*asks, "true");
  Scenes::FindNode("You", Hidden::Too)->Get<CharacterHairstyles>()->AddHairstyle("ponytail");
  ReadToTheTray();
  EXPECT_EQ(Looks(), "tee, ponytail");
  Try("Breezy");
  Try("Basic");
  EXPECT_EQ(Looks(), "tee, ponytail");
}

TEST_F(WardrobeTest, TraysOfferOnlyWhatThereIs) {
  Place{155}.MakeCurrent();
  CastList cast = CastList::Of(155);
  const CastList::Member& lead = *cast.Lead();
  Drawings drawn = Drawings::Of(lead.person);
  StoryHairDataSO trays = StoryHairDataSO::Of(155);
  for (const CastList::Tray& tray : lead.trays) {
    SCOPED_TRACE(tray.chapter);
    EXPECT_EQ(tray.outfits.size(), 4u);
    for (const std::string& outfit : tray.outfits) EXPECT_TRUE(Contains(drawn.outfits, outfit)) << outfit;
    const LevelHairData* level =
        trays.hairLevelData.GetLevelHairData(tray.chapter - 1, std::max(tray.track - 1, 0));
    ASSERT_TRUE(level);
    std::vector<int> numbers;
    for (const HairObject& hair : level->HairObjectData) {
      ASSERT_LT(size_t(hair.hairIndex), lead.otherHair.size());
      EXPECT_TRUE(Contains(drawn.hair, lead.otherHair[size_t(hair.hairIndex)]));
      EXPECT_TRUE(DynamicConstants::GetHairCostData(hair.hairCostIndex));
      numbers.push_back(hair.hairIndex + 1);
    }
    for (const auto& combo : DressHairComboData::Current().GetCombosForChapter(tray.chapter)) {
      EXPECT_TRUE(Contains(numbers, combo.hairIndex)) << combo.displayName;
      EXPECT_TRUE(combo.UseCurrencyPurchase());
    }
  }
}

TEST_F(WardrobeTest, ACombinationMayBeSoldForMoney) {
  Open(1, 2);
  ReadToTheTray();
  auto* card = Scenes::FindAll<DressUpCombo>()[0];
  card->SetInfo({.displayName = "Meadow",
                 .productID = "com.talevora.stories.meadow",
                 .hairIndex = 2,
                 .thumbnail = "UI/Gifts/Present"});
  EXPECT_EQ(card->node->FindBelow("moneyText")->Need<Label>()->Text(), "$0.99");
  EXPECT_FALSE(card->node->FindBelow("hair")->IsActive());
  Try("#Meadow");
  game.Back();  // what such a card is
  game.Run(1);
  EXPECT_EQ(Looks(), "sundress, braid");
  Try("#Meadow");
  EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"OKPopup"});
  EXPECT_EQ(Told("iap_get", {"product_id", "com.talevora.stories.meadow"}), 1);
}

TEST(Combos, CostTheirAmountElseDiamondsAndStandInTheirOrder) {
  DressHairComboData data{
      .chapterCombos = {{3,
                         {{.comboIndex = 2, .currencyType = COIN, .amount = 500, .diamondCost = 9},
                          {.comboIndex = 1, .currencyType = COIN, .diamondCost = 40}}},
                        {3, {{}}}}};
  auto combos = data.GetCombosForChapter(3);
  ASSERT_EQ(combos.size(), 2u);
  EXPECT_EQ(combos[0].Cost(), (Price{40, DIAMOND}));
  EXPECT_EQ(combos[1].Cost(), Price{500});
  EXPECT_FALSE(combos[0].UseCurrencyPurchase());  // nobody has allowed it
  EXPECT_TRUE(data.GetCombosForChapter(4).empty());
}

TEST_F(WardrobeTest, AStoryMirrorsThePicturesOfItsOutfitsOrHairstyles) {
  for (bool outfits : {true, false}) {
    DressHairFlipConfig::instance->Config = {{155, !outfits, outfits}};
    Open(1, 2);
    ASSERT_NO_FATAL_FAILURE(ReadToTheTray());
    Node* trays = Scenes::Find<DressupManager>()->node;
    for (auto* tray : trays->AllBelow<DressUpTray>(Hidden::Too)) {
      bool isMirrored = bool(dynamic_cast<DressSelectionIngame*>(tray)) == outfits;
      for (auto* tile : tray->node->AllBelow<WardrobeTile>(Hidden::Too)) {
        EXPECT_EQ(tile->node->Find("window/picture")->Scale().x, isMirrored ? -1 : 1);
      }
    }
  }
}

TEST_F(WardrobeTest, AVideoForAHairstyleIsToldWithItsNumber) {
  Open(1, 2);
  ReadToTheTray();
  game.Tap("hairTab");
  Try("Cool");
  int told = -1;
  Messenger::Listen<int>("HairVideoWatched", {&VymAdHelper::Instance(), [&](int hair) { told = hair; }});
  AdRewards::Give(G::HAIR_VIDEO_INGAME_BUYPANEL, false);
  EXPECT_EQ(told, Scenes::Find<HairSelectionInGame>()->Worn());
  EXPECT_GT(told, 0);
}
