#include <gtest/gtest.h>

#include "Game.h"
#include "Purse.h"
#include "Told.h"
#include "ads/VymAdHelper.h"
#include "dressup/avatar/SelectionUIScript.h"
#include "economy/panels/BuyPanelPopup.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "economy/store/StoreUI.h"
#include "economy/store/SwapCoinsBanner.h"
#include "engine/app/Contains.h"
#include "engine/files/DataFiles.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Toast.h"
#include "flow/Flowchart.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/hub/RewardsPopup.h"
#include "state/GameConstants.h"
#include "story/menus/AnswerCommand.h"
#include "ui/popups/OKPopup.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
using G = GameConstants;
using enum Reward::Type;

namespace {

// Sells something and writes down what it is told.
struct Seller final : Component, UnlockOwner {
  bool Pay(bool byVideos) override {
    told += byVideos ? "videos " : "pay ";
    return byVideos || StoreConstants::Covers(item.CurrentPrice());
  }
  void Enough() override {
    told += "enough ";
    if (!item.uniqueID.empty()) UnlockPopup::Open(item, this);
  }
  void PriceChanged() override { told += "price "; }
  void Closed() override { told += "closed "; }

  UnlockableItemData item;
  std::string told;
};

struct UnlockTest : testing::Test {
  UnlockTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
    seller = Node::Create("Seller")->Add<Seller>();
    VymAdHelper::Instance().InitSDK(false);
    game.Run(2);
  }

  static UnlockableItemData Item(const std::string& id, std::vector<int> ladder) {
    UnlockableItemData item{.ItemType = UnlockableItemData::UnlockableItemTypes::Dialougue, .uniqueID = id};
    item.SetPrice({ladder[0], COIN});
    item.AdCost = int(ladder.size()) - 1;
    item.ladder.discountedAmounts = std::move(ladder);
    return item;
  }
  template <class P>
  static P* Open() {
    return PopupManager::Instance().GetPopupOfType<P>();
  }
  void Watch() {
    game.Tap("Watch");
    game.WatchAd();
  }

  Game game;
  Ref<Seller> seller;
};

}  // namespace

TEST_F(UnlockTest, ThePopupOfWhatIsMissingEndsInFiveWays) {
  auto anotherCloses = [] { PopupManager::Instance().Open<OKPopup>("OKPopup")->Close(); };
  struct {
    const char* ends;
    bool moves;
    std::function<void()> how;
    const char* told;
    bool closeEvent, saves;
  } rows[] = {
      {"closed", false, [&] { Open<OutOfCurrencyPopup>()->Close(); }, "closed ", true, false},
      {"enough coins", false, [&] { Have({100}), anotherCloses(); }, "enough ", false, false},
      {"enough from the store", false,
       [&] {
         game.Tap("More offers");
         game.Run(0.5);
         EXPECT_FALSE(Open<OutOfCurrencyPopup>()->node->IsActive());
         Have({100});
         game.Back();
       },
       "enough ", false, false},
      {"the last video", false, [&] { Watch(), Watch(); }, "price price videos closed ", true, true},
      {"moves of a video", true,
       [&] {
         game.Tap("Free");
         game.WatchAd();
         game.Run(0.5);
         EXPECT_EQ(seller->told, "") << "first one sees what came";
         game.Back();
       },
       "closed enough ", true, true},
      {"enough moves", true,
       [&] {
         Have({3, MOVE}), anotherCloses();
       },
       "enough ", false, false},
      {"all are closed", false, [&] { PopupManager::Instance().CloseAllPopups(); }, "", false, false},
  };
  Place{155}.MakeCurrent();
  for (const auto& row : rows) {
    SCOPED_TRACE(row.ends);
    Have({0});
    Have({0, MOVE});
    seller->told = "";
    if (row.moves) {
      OutOfCurrencyPopup::ShowOutofMoves("out_of_moves_levelend", "levelend", seller.Get());
    } else {
      UnlockPopup::Open(Item(row.ends, {100, 50, 0}), seller.Get());
    }
    game.Run(0.5);
    ASSERT_TRUE(Open<OutOfCurrencyPopup>());
    In(Store::Device).SetString("saved", row.ends);
    int closed = Told("out_of_coins_moves_popup_shown", {"action", "close"});
    row.how();
    game.Run(0.5);
    EXPECT_FALSE(Open<OutOfCurrencyPopup>());
    EXPECT_EQ(seller->told, row.told);
    EXPECT_EQ(Told("out_of_coins_moves_popup_shown", {"action", "close"}) - closed, row.closeEvent);
    bool isSaved = DataFiles::Read("localgamedata.json").text.find(row.ends) != std::string::npos;
    EXPECT_EQ(isSaved, row.saves);
  }
}

// Whatever closes above it, and whatever the player has by then.
TEST_F(UnlockTest, ThePopupOfWhatIsMissingSleepsWhileSomethingLiesAboveIt) {
  auto closeNotice = [] { PopupManager::Instance().Open<OKPopup>("OKPopup")->Close(); };
  struct {
    const char* above;
    std::function<void()> open;
  } rows[] = {
      {"the store", [&] { game.Tap("More offers"); }},
      {"the rewards", [] { RewardsPopup::Open("test"); }},
      {"the store above the rewards", [&] { RewardsPopup::Open("test"), StoreUI::Open(MOVE, "test"); }},
      {"a notice", [] { PopupManager::Instance().Open<OKPopup>("OKPopup")->Show(); }}};
  for (const auto& row : rows) {
    for (bool moves : {true, false}) {
      SCOPED_TRACE(fmt::format("{} above missing {}", row.above, moves ? "moves" : "coins"));
      Have({0});
      Have({0, MOVE});
      seller->told = "";
      if (moves) {
        OutOfCurrencyPopup::ShowOutofMoves("out_of_moves_levelend", "levelend", seller.Get());
      } else {
        UnlockPopup::Open(Item("thing", {100, 50, 0}), seller.Get());
      }
      game.Run(0.5);
      row.open();
      game.Run(1);
      Have({100});
      Have({3, MOVE});
      closeNotice();
      game.Run(0.5);
      EXPECT_EQ(seller->told, "");
      for (int screens = 0; screens < 2 && seller->told.empty(); ++screens) {
        game.Back();
        game.Run(1);
      }
      EXPECT_EQ(seller->told, "enough ");
      EXPECT_TRUE(Game::OpenPopups().empty());
    }
  }
}

TEST_F(UnlockTest, VideosLowerThePriceUntilTheBalanceCoversIt) {
  Have({50});
  seller->item = Item("thing", {100, 80, 60, 40});
  G::IncrementDiscountItemProgress("thing");
  G::IncrementDiscountItemProgress("thing");
  UnlockPopup::Open(seller->item, seller.Get());
  game.Run(0.5);
  ASSERT_TRUE(Open<OutOfCurrencyPopup>());
  EXPECT_TRUE(Contains(Game::Texts(), "50 / 60"));
  Watch();
  game.Run(0.5);
  EXPECT_EQ(seller->told, "price enough ");
  ASSERT_TRUE(Open<BuyPanelPopup>());
  EXPECT_FALSE(Open<OutOfCurrencyPopup>());
  EXPECT_TRUE(Contains(Game::Texts(), "40"));
  EXPECT_FALSE(Contains(Game::Texts(), "Watch")) << "no video lowers it further";
  game.Tap("Get it");
  game.Run(0.5);
  EXPECT_EQ(seller->told, "price enough pay closed ");
  EXPECT_FALSE(UnlockPopup::FindOpen());
}

TEST_F(UnlockTest, ACardOfThePriceMayStayWhenItIsPaid) {
  Have({0});
  seller->item = Item("thing", {100, 40, 20});
  BuyPanelPopup::Open(seller->item, seller.Get());
  auto* panel = Open<BuyPanelPopup>();
  auto* card = Template::Find("UI/Slots/DirectPrice").Instantiate<PurchaseSlot>(panel->node);
  EXPECT_TRUE(card->SetInfo(*panel, "ad_direct"));
  for (const char* price : {"100", "40", "Free"}) {
    card->Refresh();
    EXPECT_EQ(card->node->FindBelow("priceText")->Need<Label>()->Text(), price);
    EXPECT_EQ(card->node->FindBelow("action")->IsActive(), price != std::string("Free"));
    G::IncrementDiscountItemProgress("thing");
  }
}

// The store that is opened from there swaps coins for diamonds.
TEST_F(UnlockTest, WhatIsMissingMeanwhileIsSaid) {
  Have({500});
  seller->item = Item("a", {400});
  BuyPanelPopup::Open(seller->item, seller.Get());
  Have({300});
  Open<BuyPanelPopup>()->Unlock(false);
  EXPECT_TRUE(Scenes::Find<Toast>());
  EXPECT_TRUE(Open<BuyPanelPopup>());
}

TEST_F(UnlockTest, EachThingHasItsOwnPlaceForVideos) {
  using enum UnlockableItemData::UnlockableItemTypes;
  struct {
    UnlockableItemData item;
    const char *enough, *missing;
  } rows[] = {
      {{.ItemSubType = "cheap"}, "hd_suffpanel_coins", "hd_insuffpanel_coins"},
      {{.ItemSubType = "expensive", .isOfAvatar = true},
       "pd_video_start_buypanel",
       "pd_video_start_no_coins"},
      {{.ItemType = Hair, .currencyType = DIAMOND}, "hair_suffpanel_diamonds", "hair_insuffpanel_diamonds"}};
  for (const auto& row : rows) {
    EXPECT_EQ(row.item.AdPlacement(true), row.enough);
    EXPECT_EQ(row.item.AdPlacement(false), row.missing);
  }
}

// They can be seen at once, and end when there is enough or nothing is left to pay.
TEST_F(UnlockTest, AllStepsOfAPriceTakeThePlaceOfWhatIsMissing) {
  for (int coins : {50, 0}) {
    SCOPED_TRACE(coins);
    Have({coins});
    seller->told = "";
    seller->item = Item(fmt::format("thing{}", coins), {100, 70, 40, 0});
    UnlockPopup::Open(seller->item, seller.Get());
    game.Run(0.5);
    game.Tap("Free");
    game.Run(0.5);
    EXPECT_FALSE(Open<OutOfCurrencyPopup>()->node->IsActive());
    Watch();
    game.Run(0.5);
    game.Back();
    game.Run(0.5);
    EXPECT_TRUE(Contains(Game::Texts(), fmt::format("{} / 70", coins)));
    game.Tap("Free");
    game.Run(0.5);
    for (int video = 0; video < (coins ? 1 : 2); ++video) {
      Watch();
      game.Run(1);
    }
    EXPECT_EQ(seller->told, coins ? "price price enough " : "price price price videos closed ");
    std::vector<std::string> left = Game::OpenPopups();
    EXPECT_EQ(left, coins ? std::vector<std::string>{"BuyPanelPopup"} : std::vector<std::string>());
    PopupManager::Instance().CloseAllPopups();
  }
}

TEST_F(UnlockTest, TheStoreTradesCoinsForADiamond) {
  auto* banner =
      Template::Find("Store/SwapCoinsBanner").Instantiate<SwapCoinsBanner>(Scenes::FindNode("Canvas"));
  Have({0, DIAMOND});
  Have({999});
  banner->SetInfo({1, DIAMOND}, 150);
  for (int tap = 0; tap < 8; ++tap) {  // in a row, also when the diamond has landed
    banner->OnTap();
    game.Run(0.4);
  }
  EXPECT_EQ(StoreConstants::totalCoins, 849);
  Have({149});
  game.Run(1);
  banner->OnTap();
  EXPECT_EQ(StoreConstants::totalCoins, 149);
  EXPECT_EQ(StoreConstants::totalDiamonds, 1);
  EXPECT_EQ(Told("unlock_item", {"action", "coins"}), 1);
  EXPECT_EQ(Told("toast_message", {"action", "shown"}), 1);
}

// --- Answers

TEST_F(UnlockTest, EveryPaidAnswerIsBoughtToTheCoin) {
  auto open = [this](int story, int chapter) {
    Place{story, 1, chapter}.MakeCurrent();
    Scenes::Load(fmt::format("Story{}", story));
    game.Run(2);
    if (Scenes::Find<SelectionUIScript>()) game.Tap("Start the story");
  };
  auto paidAnswers = [] {
    auto paid = Scenes::FindAll<AnswerCommand>();
    std::erase_if(paid, [](AnswerCommand* answer) { return !answer->IsPaid(); });
    return paid;
  };
  // Its menu, without the lines before it, and a tap on it.
  auto choose = [this](AnswerCommand* answer) {
    answer->GetFlowchart()->StopAllBlocks();
    answer->ParentBlock()->StartExecution(answer->ParentBlock()->IndexOf(answer));
    game.Run(0.5);
    for (int page = 0; page < 5 && !Contains(Game::Texts(), answer->GetStandardText()); ++page) {
      game.Tap("next");
      game.Run(0.5);
    }
    game.Tap(answer->GetStandardText());
    game.Run(0.5);
  };
  struct {
    const char* name;
    int videos;
    bool buys;
  } ways[] = {{"with its price", 0, true},
              {"with videos", 9, true},
              {"with both", 1, true},
              {"not at all", 0, false}};

  int answers = 0;
  for (auto [story, chapters] : {std::pair{12, 1}, {155, 4}}) {
    for (int chapter = 1; chapter <= chapters; ++chapter) {
      open(story, chapter);
      for (size_t i = 0; i < paidAnswers().size(); ++i) {
        ++answers;
        for (const auto& way : ways) {
          SCOPED_TRACE(fmt::format("story {} chapter {} {}", story, chapter, way.name));
          In(Store::Synced).DeleteKey(fmt::format("S{}_dialogueData", story), false);
          In(Store::Device).DeleteKey("discount_data", false);
          open(story, chapter);
          Have({1000});
          Have({9, DIAMOND});
          choose(paidAnswers()[i]);
          ASSERT_TRUE(Open<BuyPanelPopup>());
          UnlockableItemData item = UnlockPopup::FindOpen()->Item();
          int balance = StoreConstants::BalanceOf(item.currencyType);
          for (int video = 0; video < way.videos && UnlockPopup::FindOpen(); ++video) Watch();
          int cost = way.buys ? item.CurrentPrice().amount : 0;
          if (UnlockPopup::FindOpen()) game.Tap(way.buys ? "Get it" : "close");
          game.Run(0.5);
          EXPECT_EQ(StoreConstants::BalanceOf(item.currencyType), balance - cost);
          EXPECT_EQ(cost, way.videos == 9 ? 0 : cost);
          EXPECT_EQ(G::isDialogueUnlocked(std::stoi(item.ItemSubType)), way.buys);
          EXPECT_FALSE(UnlockPopup::FindOpen());
        }
      }
    }
  }
  EXPECT_GE(answers, 5);
}
