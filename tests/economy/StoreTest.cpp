#include <gtest/gtest.h>

#include "Game.h"
#include "Purse.h"
#include "analytics/EventContext.h"
#include "chapter/end/ChapterCompletePopup.h"
#include "economy/offers/RemoveAdsPopup.h"
#include "economy/offers/SpecialOfferPopupUI.h"
#include "economy/offers/SpecialOfferUIHandler.h"
#include "economy/offers/UnlockOffers.h"
#include "economy/panels/UnlockPopup.h"
#include "economy/store/StoreUI.h"
#include "economy/store/SubScriptionStoreUI.h"
#include "economy/wallet/CurrencyCounter.h"
#include "engine/app/Clock.h"
#include "engine/sound/Listener.h"
#include "engine/text/DateTime.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Pager.h"
#include "engine/widgets/ScrollView.h"
#include "flow/Hold.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
using G = GameConstants;

struct StoreTest : testing::Test {
  StoreTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
    Go("_StoriesSelection");
  }
  void Go(const std::string& scene) {
    Place{155}.MakeCurrent();
    Scenes::Load(scene);
    game.WaitFor(scene);
    game.Run(3);
    PopupManager::Instance().CloseAllPopups();
    game.Run(0.1);
  }
  static std::vector<std::string> Shown() {
    std::vector<std::string> offers;
    for (auto* card : Scenes::FindAll<IAPCard>()) {
      bool isOffer = card->Product() && card->Product()->packType == IAPItem::PackType::SpecialOffer;
      if (isOffer) offers.push_back(card->Product()->ID);
    }
    return offers;
  }
  Game game;
};

TEST_F(StoreTest, FromWhereverOneComesOneComesBackThere) {
  auto sell = [] {
    UnlockableItemData answer{.ItemType = UnlockableItemData::UnlockableItemTypes::Dialougue,
                              .uniqueID = "a"};
    answer.SetPrice({100});
    UnlockPopup::Open(answer, nullptr);
  };
  const char* offers = "UIManager/SpecialOfferUIHandler/HUD/left/coins";
  struct {
    const char *from, *scene, *button, *source;
    std::function<void()> before;
  } rows[] = {{"home", "_StoriesSelection", "coins", "store", [] {}},
              {"the special offers", "_StoriesSelection", offers, "store",
               [] { SpecialOfferUIHandler::SelfInstantiate({}, "spl_offer_home"); }},
              {"a chapter", "Story155", "diamonds", "store", [] {}},
              {"what is missing", "Story155", "More offers", "insufficient_coin_tray_dialougue_moreoffers",
               [&] { Have({0}), sell(); }},
              {"the buy panel", "Story155", "More offers", "sufficient_coin_tray_dialogue_moreoffers",
               [&] { Have({500}), sell(); }},
              {"the end of a chapter", "ChapterEndScreen", "moves", "store", [] {}}};
  for (const auto& row : rows) {
    for (bool byKey : {true, false}) {
      SCOPED_TRACE(fmt::format("{}, back by {}", row.from, byKey ? "key" : "button"));
      Go(row.scene);
      row.before();
      game.Run(1);
      auto popups = Game::OpenPopups(), heard = Listener::Heard();
      bool held = flow::Hold::IsOn();
      game.Tap(row.button);
      game.Run(2);
      ASSERT_TRUE(Scenes::IsLoaded("Store"));
      EXPECT_EQ(EventContext::Screens().store, row.source);
      EXPECT_TRUE(Game::OpenPopups().empty());
      EXPECT_TRUE(flow::Hold::IsOn());
      EXPECT_EQ(Listener::Heard() == heard, std::string(row.scene) != "Story155");
      byKey ? game.Back() : game.Tap("StoreCanvas/StoreUI/HUD/left/back");
      game.Run(2);
      EXPECT_FALSE(Scenes::IsLoaded("Store"));
      EXPECT_FALSE(G::isStoreLoaded);
      EXPECT_EQ(Scenes::ActiveName(), row.scene);
      EXPECT_EQ(Game::OpenPopups(), popups);
      EXPECT_EQ(Listener::Heard(), heard);
      EXPECT_EQ(flow::Hold::IsOn(), held);
    }
  }
}

TEST_F(StoreTest, OpensAtTheSectionThatIsNeeded) {
  struct {
    Reward::Type section;
    const char* seen;
  } rows[] = {{Reward::Type::COIN, "coinTitle"},
              {Reward::Type::DIAMOND, "diamondTitle"},
              {Reward::Type::COINS_MOVES, "swapCoinsHolder"},
              {Reward::Type::MOVE, "moveTitle"},
              {Reward::Type::SUBSCRIPTION_IAP, "subscriptionTitle"}};
  float before = 2;
  for (const auto& row : rows) {
    StoreUI::Open(row.section, "test");
    game.Run(2);
    Node* list = Scenes::FindNode("myScrollRect");
    EXPECT_TRUE(list->WorldRect().Contains(Scenes::FindNode(row.seen)->WorldRect().Center())) << row.seen;
    float position = list->Get<ScrollView>()->VerticalPosition();
    EXPECT_LT(position, before) << row.seen;
    before = position;
    game.Back();
  }
}

TEST_F(StoreTest, ACounterOpensItAtItsTop) {
  game.Tap("moves");
  game.Run(2);
  EXPECT_EQ(Scenes::FindNode("myScrollRect")->Get<ScrollView>()->VerticalPosition(), 1);
  EXPECT_EQ(StoreUI::Section(), "moves");
}

TEST_F(StoreTest, ItsOwnCountersStayWhenOffersOpenAboveIt) {
  Have({1234});
  game.Run(2);
  StoreUI::OpenTop(Reward::Type::COIN, "home");
  game.Run(1);
  auto counters = [] { return std::ranges::count(Game::Texts(), "1,234"); };
  auto before = counters();
  game.Tap("allOffers");
  game.Run(1);
  EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"SpecialOfferUIHandler"});
  EXPECT_EQ(counters(), before);
  game.Back();
  game.Run(1);
  EXPECT_TRUE(CurrencyCounter::Newest(Reward::Type::DIAMOND)) << "a diamond that is traded flies there";
}

TEST_F(StoreTest, TenDays) {
  struct {
    const char *day, *store, *carousel;
  } days[] = {{"Thu 06/12/2025", "3 1 4", "parcel"},         {"Fri 06/13/2025", "3 1 4", "treasure_chest"},
              {"Sat 06/14/2025", "3 2 1 4", "small_parcel"}, {"Sun 06/15/2025", "3 2 1 4", "big_parcel"},
              {"Mon 06/16/2025", "3 1 4", "coins_by_post"},  {"Tue 06/17/2025", "3 1 4", "parcel"},
              {"Wed 06/18/2025", "3 1 4", "treasure_chest"}, {"Thu 06/19/2025", "3 1 4", "small_parcel"},
              {"Fri 06/20/2025", "3 1 4", "big_parcel"},     {"Sat 06/21/2025", "3 2 1 4", "coins_by_post"}};
  for (const auto& row : days) {
    Clock::SetWall(DateTime::Parse(std::string(row.day + 4) + " 12:00:00")->ToUnix());
    StoreUI::Open(Reward::Type::NONE, "test");
    game.Run(1);
    std::string store;
    for (const std::string& offer : Shown()) store += (store.empty() ? "" : " ") + offer.substr(14);
    EXPECT_EQ(store, row.store) << row.day;
    game.Back();
    SpecialOfferUIHandler::SelfInstantiate({}, "spl_offer_home");
    EXPECT_EQ(Scenes::Find<SpecialOfferPopupUI>()->GetOfferIDName(), row.carousel) << row.day;
    game.Back();
  }
}

TEST_F(StoreTest, TheCarouselGoesOnAfterTheOfferThatWasSeenLast) {
  auto open = [&](bool single) {
    SpecialOfferUIHandler::SelfInstantiate({}, "spl_offer_home", single);
    game.Run(0.5);
    return Scenes::Find<SpecialOfferPopupUI>()->GetOfferIDName();
  };
  EXPECT_EQ(open(false), "parcel");
  auto* pager = Scenes::Find<SpecialOfferPopupUI>()->node->GetAbove<Pager>();
  pager->Next();
  pager->Next();
  game.Run(1);
  game.Back();
  EXPECT_EQ(open(true), "big_parcel");
  EXPECT_EQ(Scenes::FindAll<SpecialOfferPopupUI>().size(), 1u);
  game.Back();
  // A place from a longer order is wrapped.
  In(Store::Device).SetInt("nextCorousalID", 11);
  EXPECT_EQ(open(false), "treasure_chest");
}

TEST_F(StoreTest, AStoryWithItsOwnOfferSellsTheChaptersAroundTheReader) {
  Place{155, 1, 3}.MakeCurrent();
  UnlockOffers::ShowStoryUnlcokAllPopup({.storyID = 155, .source = "test"});
  game.RunUntil([] { return !Game::OpenPopups().empty(); }, 2, "the offer");
  game.Run(0.5);
  std::vector<std::string> texts = Game::Texts();
  for (const char* text :
       {"Chapters 3 to 4", "The whole story", "2 chapters", "6 outfits", "9 outfits", "$0.99"})
    EXPECT_NE(std::ranges::find(texts, text), texts.end()) << text;
  game.Tap("Chapters 3 to 4");
  EXPECT_EQ(Scenes::FindNode("priceText")->Get<Label>()->Text(), "$0.99");
  game.Tap("Later");
  EXPECT_TRUE(Game::OpenPopups().empty());
}

TEST_F(StoreTest, ReadingWithoutAdsIsOfferedAfterAnAdOnceARunAndTwiceEver) {
  game.Announce(Json::object());
  EXPECT_FALSE(RemoveAdsPopup::NeedToShow());
  RemoveAdsPopup::IntersitialCount = 1;
  EXPECT_TRUE(RemoveAdsPopup::NeedToShow());
  RemoveAdsPopup::Open("test");
  game.Run(0.5);
  game.Tap("Keep the ads");
  EXPECT_FALSE(RemoveAdsPopup::NeedToShow());
  In(Store::Synced).SetInt("RemoveAdsShown", 2);
  EXPECT_FALSE(RemoveAdsPopup::NeedToShow());
}

TEST_F(StoreTest, EachFinishedChapterRecommendsTheNextPass) {
  auto recommended = [&] {
    ChapterCompletePopup::Offer({});
    game.Run(1);
    auto passes = Scenes::FindAll<SubScriptionStoreUI>();
    return passes.size() == 1 ? passes[0]->Product()->ID : fmt::format("{} passes", passes.size());
  };
  for (const char* pass : {"all_access_week", "auto_double_week", "no_ads_week", "all_access_week"}) {
    EXPECT_EQ(recommended(), pass);
    PopupManager::Instance().CloseAllPopups();
    game.Run(0.5);
  }
  // A turn from a longer list begins again. Whoever looks at the pass comes back to the reward.
  In(Store::Device).SetInt("SubscriptionRotationIndex", 3);
  EXPECT_EQ(recommended(), "all_access_week");
  auto popups = Game::OpenPopups();
  game.Tap("priceButton");
  game.Run(1);
  EXPECT_NE(Game::OpenPopups(), popups);
  game.Back();
  game.Run(1);
  EXPECT_EQ(Game::OpenPopups(), popups);
}
