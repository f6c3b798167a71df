#include "engine/Finger.h"
#include "engine/text/Label.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/RewardGameTest.h"

using namespace engine;
using namespace vym;

class FloaterTest : public RewardGameTest {
 protected:
  void Home() {
    Scenes::Load("_StoriesSelection");
    game.Run(2);
  }
  static Node* Floater() { return Scenes::FindNode("floater"); }
  static float Middle() { return Finger::On(Floater()).x; }
};

TEST_F(FloaterTest, StepsAsideWhileThePageMoves) {
  Home();
  float before = Middle();
  Finger::Drag({540, 500}, {0, 700});
  game.Run(0.3);
  EXPECT_GT(Floater()->WorldRect().min.x, 1080);
  game.Run(4);
  EXPECT_FLOAT_EQ(Middle(), before);
  // The ways have moved up to where it was.
  EXPECT_LT(Floater()->WorldRect().Max().y, Scenes::FindNode("rewards")->WorldRect().min.y);
}

// On a tablet it stands among the stories, wherever the page is.
TEST_F(FloaterTest, CoversNothingThatIsWritten) {
  game.SetScreen({1536, 2048});
  Home();
  for (int drags = 0; drags < 4; ++drags) {
    for (const Label* text : Scenes::FindNode("StoryContainer")->AllBelow<Label>())
      EXPECT_FALSE(text->node->WorldRect().Overlaps(Floater()->WorldRect())) << text->Text();
    Finger::Drag({768, 500}, {0, 200});
    game.Run(4);
  }
  game.SetScreen({1080, 1920});
}

// In Arabic too, and at the next launch on another screen.
TEST_F(FloaterTest, StaysAtTheSideWhereItWasDragged) {
  for (const char* language : {"English", "Arabic"}) {
    SCOPED_TRACE(language);
    Home();
    game.SetLanguage(language);
    game.Run(2);
    Finger::Drag(Finger::On(Floater()), Vec2{460 - Middle(), 100});
    game.Run(1);
    EXPECT_LT(Middle(), 200);
    EXPECT_GE(Floater()->WorldRect().min.x, 0);
    Kill();
    game.SetScreen({720, 1600});
    Home();
    EXPECT_LT(Middle(), 150);
    Finger::Drag(Finger::On(Floater()), {400, 0});
    game.Run(1);
    EXPECT_GT(Middle(), 550);
    game.SetScreen({1080, 1920});
  }
}

// Before it was dragged, and after.
TEST_F(FloaterTest, StaysInAWindowThatChangesItsShape) {
  Home();
  for (bool isDragged : {false, true}) {
    if (isDragged) Finger::Drag(Finger::On(Floater()), {100, 100});
    for (Vec2 screen : {Vec2{1920, 1080}, {720, 1600}, {1080, 1920}}) {
      game.SetScreen(screen);
      game.Run(1);
      Rect shown = Floater()->WorldRect();
      EXPECT_GE(shown.min.x, 0) << screen.x;
      EXPECT_LE(shown.Max().x, screen.x) << screen.x;
      EXPECT_GT(shown.Max().x, screen.x * 0.9f) << screen.x;
    }
  }
}
