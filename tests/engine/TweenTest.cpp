#include <gtest/gtest.h>

#include "TestApp.h"
#include "engine/app/Clock.h"
#include "engine/motion/Tween.h"

using namespace engine;

namespace {
PerLaunch<std::string> told;
Action Tell(const char* text) {
  return Action::Free([](std::string text) { *told += text + " "; }, std::string(text));
}

struct Tweens : testing::Test {
  TestApp app;
  Ref<Node> node = Node::Create("moved");
  std::string Told() { return std::exchange(*told, ""); }
};
}  // namespace

TEST_F(Tweens, EndExactlyWhereTheyShouldAndSaySo) {
  Tween::Move(node, {100, 40}, 1)
      .Eased(Ease::OutBack)
      .Delayed(0.5f)
      .OnStart(Tell("start"))
      .OnComplete(Tell("end"));
  app.Run(0.4);
  EXPECT_EQ(Told(), "");
  EXPECT_EQ(node->AnchoredPosition(), (Vec2{0, 0}));
  app.Run(0.9);
  EXPECT_GT(node->AnchoredPosition().x, 100) << "a little past the end";
  app.Run(0.3);
  EXPECT_EQ(node->AnchoredPosition(), (Vec2{100, 40}));
  EXPECT_EQ(Told(), "start end ");
  Tween::Scale(node, 2, 0);
  EXPECT_EQ(node->Scale(), (Vec2{2, 2}));
}

TEST_F(Tweens, FollowGameTimeUnlessTheyRunOnRealTime) {
  Clock::SetScale(0);
  Tween::MoveX(node, 10, 0.5f);
  Tween::Scale(node, 3, 0.5f).OnRealTime();
  app.Run(1);
  EXPECT_EQ(node->AnchoredPosition().x, 0);
  EXPECT_EQ(node->Scale().x, 3);
}

TEST_F(Tweens, CanBeEndedWithAndWithoutArriving) {
  Tween first = Tween::MoveX(node, 10, 1).OnComplete(Tell("end"));
  app.Run(0.5);
  first.Kill();
  EXPECT_LT(node->AnchoredPosition().x, 10);
  EXPECT_EQ(Told(), "");
  Tween::MoveY(node, 20, 1).OnComplete(Tell("end"));
  Tween::KillAll(node, true);
  EXPECT_EQ(node->AnchoredPosition().y, 20);
  EXPECT_EQ(Told(), "end ");
  Tween gone = Tween::MoveX(node, 30, 1).OnComplete(Tell("never"));
  DestroyNow(node);
  app.Run(2);
  EXPECT_FALSE(gone.IsPlaying());
  EXPECT_EQ(Told(), "");
}

TEST_F(Tweens, RepeatAndComeFromElsewhere) {
  Tween::MoveX(node, 10, 0.5f).Eased(Ease::Linear).BackAndForth(2).OnComplete(Tell("end"));
  app.Run(0.5);
  EXPECT_NEAR(node->AnchoredPosition().x, 10, 0.5);
  app.Run(0.6);
  EXPECT_EQ(node->AnchoredPosition().x, 0);
  EXPECT_EQ(Told(), "end ");
  Tween::MoveY(node, -2000, 0.4f).From();
  EXPECT_EQ(node->AnchoredPosition().y, -2000);
  app.Run(0.5);
  EXPECT_EQ(node->AnchoredPosition().y, 0);
}

TEST_F(Tweens, FormSequences) {
  Tween::Sequence(node)
      .Append(Tween::MoveX(node, 10, 0.5f).OnComplete(Tell("x")))
      .Append(Tween::MoveY(node, 10, 0.5f).OnComplete(Tell("y")))
      .Join(Tween::Scale(node, 2, 0.2f).OnComplete(Tell("scale")))
      .Insert(0.1f, Tween::Rotate(node, 720, 0.1f).OnComplete(Tell("turn")))
      .OnComplete(Tell("all"));
  app.Run(0.4);
  EXPECT_EQ(Told(), "turn ");
  EXPECT_EQ(node->Rotation(), 720);
  app.Run(0.8);
  EXPECT_EQ(Told(), "x scale y all ");
  EXPECT_EQ(node->AnchoredPosition(), (Vec2{10, 10}));
}

TEST_F(Tweens, InSequencesComeRoundAgain) {
  Tween::Sequence(node)
      .Append(Tween::MoveX(node, 10, 0.5f).OnComplete(Tell("x")))
      .Append(Tween::Scale(node, 2, 0).OnComplete(Tell("at once")))
      .Repeated(2)
      .OnComplete(Tell("all"));
  EXPECT_EQ(node->Scale().x, 1) << "waits for its turn";
  app.Run(0.6);
  EXPECT_EQ(Told(), "x at once ");
  EXPECT_EQ(node->Scale().x, 1) << "begins anew";
  app.Run(0.5);
  EXPECT_EQ(Told(), "x at once all ");
}

TEST_F(Tweens, EndSilentlyWithWhatTheyMoveAlsoWithinSequences) {
  Ref<Node> other = Node::Create("other");
  Tween::Sequence(node)
      .Append(Tween::MoveX(other, 10, 0.5f).OnComplete(Tell("never")))
      .Join(Tween::MoveX(node, 10, 0.5f).OnComplete(Tell("never")))
      .OnComplete(Tell("all"));
  app.Run(0.2);
  DestroyNow(other);
  Tween::KillAll(node, false);
  app.Run(1);
  EXPECT_LT(node->AnchoredPosition().x, 10);
  EXPECT_EQ(Told(), "");
}

TEST_F(Tweens, ComeFromElsewhereAfterSayingSo) {
  Tween::MoveY(node, -2000, 0.4f).From().OnStart(Tell("start")).OnComplete(Tell("end"));
  app.Run(0.5);
  EXPECT_EQ(Told(), "start end ");
}

TEST_F(Tweens, CountInWholeNumbersAndFollowADrawnCurve) {
  std::vector<int> seen;
  Tween::Count(node, 0, 5, 1, {node.Get(), [&](int coins) { seen.push_back(coins); }});
  float highest = 0;
  Tween::Value(node, 0, 1, 1, {node.Get(), [&](float now) { highest = std::max(highest, now); }})
      .Eased({{0, 0}, {0.5f, 1.25f}, {1, 1}});
  app.Run(1.1);
  EXPECT_EQ(seen, (std::vector{0, 1, 2, 3, 4, 5}));
  EXPECT_NEAR(highest, 1.25, 0.01);
}

TEST_F(Tweens, ShakeWhatIsOnItsWayWithoutKeepingIt) {
  Tween::Shake(node, {5, 5}, 1);
  Tween::Move(node, {100, 40}, 0.5f);
  app.Run(1.2);
  EXPECT_EQ(node->AnchoredPosition(), (Vec2{100, 40}));
}
