#include <map>

#include "RewardGameTest.h"
#include "engine/Finger.h"
#include "rewards/scratch/PrizeObject.h"
#include "rewards/scratch/ScratchSurface.h"
#include "state/Saved.h"

using namespace engine;
using namespace vym;

class ScratchCardTest : public RewardGameTest {
 protected:
  static void Scratch(float share) {
    auto* foil = Scenes::Find<ScratchSurface>();
    Rect place = foil->node->WorldRect();
    for (float y = 0.05f; y < 1 && foil->Progress() < share; y += 0.1f) {
      Finger::Drag(place.min + place.size * Vec2{0.02f, y}, {place.size.x * 0.96f, 0}, 6);
    }
  }
  void Win() {
    Scratch(1);
    game.Run(2.5);
  }
};

TEST_F(ScratchCardTest, APrizeIsPaidOnceWhicheverWayTheScreenEnds) {
  LeaveAtEach(Type::SCRATCH_CARD,
              {{"it is covered", [] {}, 0},
               {"half of it is scratched", [] { Scratch(0.3f); }, 0},
               {"it is open", [] { Scratch(1); }, 20},
               {"the prize is shown", [this] { Win(); }, 20},
               {"it flies",
                [this] {
                  Win();
                  game.Tap("claim");
                },
                20},
               {"it flies, doubled",
                [this] {
                  Win();
                  game.Tap("double");
                  game.WatchAd();
                },
                40},
               {"the next card is covered",
                [this] {
                  Win();
                  game.Tap("claim");
                  game.Run(3);
                  game.Tap("Play again");
                  game.WatchAd();
                  game.Run(1);
                },
                20, false}},  // it was paid for with a video
              // A damaged number begins anew.
              [] { In(Store::Device).SetInt("ScratchCardLastIndex", INT_MAX); });
}

// Three of the twelve are equal and carry the next prize of the list, also after a card that was not touched.
TEST_F(ScratchCardTest, DealsThreeOfAKind) {
  std::vector<Reward> prizes = RewardGame::ScratchCard().Prizes();
  for (size_t card = 0; card < prizes.size() + 2; ++card) {
    SCOPED_TRACE(card);
    Open(Type::SCRATCH_CARD);
    std::map<std::string, int> faces;
    int winners = 0;
    for (const PrizeObject* tile : Scenes::Find<MiniGamePopup>()->node->AllBelow<PrizeObject>()) {
      ++faces[tile->Face().Name()];
      if (!tile->IsWinner()) continue;
      ++winners;
      const Reward& expected = prizes[card % prizes.size()];
      EXPECT_EQ(tile->GetReward().Amount, expected.Amount);
      EXPECT_EQ(tile->GetReward().type, expected.type);
    }
    EXPECT_EQ(winners, 3);
    EXPECT_EQ(faces.size(), 10u);
    game.Back();
    game.Run(1);
  }
}
