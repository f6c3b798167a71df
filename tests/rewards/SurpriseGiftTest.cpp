/*
 * Plays paid choices in the running game and checks when the surprise gift popup appears and what
 * it pays for each way of leaving it. Choose starts from a fresh count and hands back the popup,
 * or null if none came. A place has to be made current first, because the gift is given once per
 * story.
 */
#include "RewardGameTest.h"
#include "economy/offers/UnlockOffers.h"
#include "engine/app/Contains.h"
#include "rewards/gifts/SurpriseGiftPopup.h"
#include "services/Analytics.h"
#include "state/GameConstants.h"

using namespace engine;
using namespace vym;
using G = GameConstants;

class SurpriseGiftTest : public RewardGameTest {
 protected:
  // The chapter's paid choices, one after the other.
  SurpriseGiftPopup* Choose(std::initializer_list<const char*> screens) {
    // Without the reset, choices of an earlier call would count towards this one.
    G::ResetPurchaseOptionScreenCount();
    for (const char* screen : screens) {
      G::SetPurchaseOptionScreenCount(screen);
      UnlockOffers::ShowSurpriseGiftPopup("dialogues");
      game.Run(0.5);
    }
    return Scenes::Find<SurpriseGiftPopup>();
  }
};

TEST_F(SurpriseGiftTest, ItComesWithTheSecondPaidChoiceOnceInEachStory) {
  Place{155}.MakeCurrent();
  // The same screen twice brings no gift; it takes a second, different one.
  EXPECT_FALSE(Choose({"dialolue_1", "dialolue_1"}));
  ASSERT_TRUE(Choose({"dialolue_1", "dressup_1"}));
  game.Back();
  game.Run(2);
  EXPECT_FALSE(Choose({"dialolue_1", "dressup_1"}));
  Place{156}.MakeCurrent();
  EXPECT_TRUE(Choose({"dialolue_1", "dressup_1"}));
}

// 50 coins and a diamond, or for a video 125 and two.
TEST_F(SurpriseGiftTest, ItIsPaidOnceWhicheverWayItEnds) {
  auto claim = [this] { game.Tap("Collect"); };
  auto video = [this] { game.Tap("Get more"); };
  struct {
    const char* name;
    std::function<void()> leave;
    int coins, diamonds;
  } ways[] = {{"claim", claim, 50, 1},
              {"close", [this] { game.Tap("close"); }, 50, 1},
              {"back, twice", [this] { game.Back(), game.Back(); }, 50, 1},
              {"video", [&] { video(), game.WatchAd(), game.Run(0.2); }, 125, 2},
              {"another scene", [] { Scenes::Load("_StoriesSelection"); }, 50, 1},
              {"killed", [] {}, 50, 1}};
  // Raised before use, so the six ways run in stories 201 to 206 and none meets a gift already
  // given.
  int story = 200;
  for (auto& way : ways) {
    SCOPED_TRACE(way.name);
    Place{++story}.MakeCurrent();
    int coins = StoreConstants::totalCoins, diamonds = StoreConstants::totalDiamonds;
    ASSERT_TRUE(Choose({"dialolue_1", "dialolue_2"}));
    way.leave();
    // The killed case leaves the popup open, so Kill meets it unclaimed and the 50 coins and the
    // diamond must still arrive.
    if (std::string(way.name) != "killed") {
      game.Run(2);
      EXPECT_FALSE(Scenes::Find<SurpriseGiftPopup>());
    }
    for (const auto& event : *services::Analytics::events) {
      if (event.name != "unlock_item") continue;
      EXPECT_TRUE(Contains(event.parameters, services::AnalyticsParameter{"reward_coins", int64_t(125)}));
    }
    Kill();
    // Measured after Kill, so what counts is what outlasts the end of the game.
    EXPECT_EQ(StoreConstants::totalCoins - coins, way.coins);
    EXPECT_EQ(StoreConstants::totalDiamonds - diamonds, way.diamonds);
    Place{story}.MakeCurrent();
    EXPECT_FALSE(Choose({"dialolue_1", "dialolue_2"}));
  }
}
