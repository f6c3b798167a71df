#include <gtest/gtest.h>

#include "Finger.h"
#include "TestApp.h"
#include "engine/app/Clock.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/template/Template.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/TouchEvents.h"

using namespace engine;

namespace {

// Buttons that write their names down when they are tapped.
class Touches : public ::testing::Test {
 protected:
  Node* Show(const char* xml) {
    Node* canvas = Template::Parse(xml, "test").Instantiate();
    for (Button* button : canvas->AllBelow<Button>(Hidden::Too))
      button->click.Add({button, [this, button] { told += button->node->name + " "; }});
    app.Frames();
    return canvas;
  }
  std::string Told() { return std::exchange(told, ""); }

  TestApp app;
  std::string told;
};

}  // namespace

TEST_F(Touches, GoToTheTopmostThatIsThere) {
  Node* canvas = Show(R"(<Canvas>
    <Button name="back" size="600 600"/>
    <Button name="front" size="300 300"><Node name="label" size="100 100"/></Button>
  </Canvas>)");
  Node* front = canvas->Find("front");
  auto tapped = [&](Vec2 at) {
    app.Run(0.5);
    Finger::Tap(at);
    return Told();
  };
  Vec2 middle{540, 960};
  EXPECT_EQ(tapped(middle), "front ");
  EXPECT_EQ(tapped(middle + Vec2{200, 0}), "back ");
  EXPECT_EQ(tapped(middle + Vec2{400, 0}), "");

  front->Get<Button>()->SetInteractable(false);
  EXPECT_EQ(tapped(middle), "") << "a disabled button keeps the tap";
  front->Get<Button>()->SetInteractable(true);

  auto* group = front->GetOrAdd<CanvasGroup>();
  group->interactable = false;
  EXPECT_EQ(tapped(middle), "");
  group->interactable = true;
  group->blocksTouches = false;
  EXPECT_EQ(tapped(middle), "back ");
  group->blocksTouches = true;

  front->SetTurn(90);
  EXPECT_EQ(tapped(middle), "back ") << "edge-on";
  front->SetTurn(0);
  front->SetActive(false);
  EXPECT_EQ(tapped(middle), "back ");

  Template::Parse(R"(<Canvas order="-1"><Button name="below" size="900 900"/></Canvas>)", "t").Instantiate();
  EXPECT_EQ(tapped(middle), "back ");
  Show(R"(<Canvas order="5"><Button name="above" size="900 900"/></Canvas>)");
  EXPECT_EQ(tapped(middle), "above ");
}

// Whoever taps twice, or drums on a text to read on, doesn't mean what comes up under the finger.
TEST_F(Touches, QuickTapsMeanWhatWasThereAtFirst) {
  Node* canvas = Show(R"(<Canvas><Button name="under" size="600 600"/>
    <Button name="popup" size="600 600"/></Canvas>)");
  Node* popup = canvas->Find("popup");
  popup->Get<Button>()->click.Add({popup, [popup] { Destroy(popup); }});
  Vec2 middle{540, 960};
  for (double pause : {0., 0.2, 0.4}) {
    app.Run(pause);
    Input::PointerDown(middle);
    Input::PointerUp(middle);
  }
  app.Frames();
  EXPECT_EQ(Told(), "popup ");
  for (int i = 0; i < 5; ++i) {
    app.Run(0.4);
    Finger::Tap(middle);
  }
  EXPECT_EQ(Told(), "under ") << "whoever goes on means it";
  Finger::Tap(middle + Vec2{100, 0});
  EXPECT_EQ(Told(), "under ") << "elsewhere at once";
  app.Run(0.5);
  Finger::Tap(middle);
  EXPECT_EQ(Told(), "under ");
}

// Somebody taps along to read on.
TEST_F(Touches, WaitWhereSomethingHasComeUpUnderTheThumb) {
  Node* canvas = Show(R"(<Canvas><Button name="text" size="600 600"/>
    <Button name="answer" size="600 300" active="false"/>
    <Button name="elsewhere" size="600 300" at="0 700" active="false"/></Canvas>)");
  canvas->Find("text")->Get<Button>()->click.Add({canvas, &Input::ReadOn});
  Vec2 middle{540, 960}, stray{60, 0};
  auto tapFor = [&](double seconds) {
    for (double end = Clock::Real() + seconds; Clock::Real() < end; app.Run(0.55)) {
      Finger::Tap(middle + stray);
      stray = stray * -1;
    }
    return Told();
  };
  EXPECT_EQ(tapFor(1), "text text ");
  app.Run(3);  // a long line
  for (const char* name : {"answer", "elsewhere"}) canvas->Find(name)->SetActive(true);
  EXPECT_EQ(tapFor(1.1), "");
  app.Run(0.1);
  EXPECT_EQ(tapFor(1), "answer answer ");
  canvas->Find("answer")->SetActive(false);
  EXPECT_EQ(tapFor(1.1), "") << "what was below it has come up, too";
  Finger::Tap(middle + Vec2{0, 700});
  canvas->Find("answer")->SetActive(true);
  app.Run(0.1);
  EXPECT_EQ(tapFor(1), "elsewhere answer answer ") << "who taps elsewhere does not read on";
}

TEST_F(Touches, OnlyReachWhatHasBeenLaidOut) {
  Node* canvas = Show(R"(<Canvas><Button name="opener" size="600 600"/>
    <Button name="hidden" size="600 600" active="false"/></Canvas>)");
  Node* hidden = canvas->Find("hidden");
  canvas->Find("opener")->Get<Button>()->click.Add({hidden, [hidden] { hidden->SetActive(true); }});
  Vec2 middle{540, 960};
  for (int i = 0; i < 2; ++i) {
    Input::PointerDown(middle);
    Input::PointerUp(middle);
  }
  app.Frames();
  EXPECT_EQ(Told(), "opener opener ");
  app.Run(0.5);
  Finger::Tap(middle);
  EXPECT_EQ(Told(), "hidden ");
}

TEST_F(Touches, AreTapsOrDrags) {
  Node* canvas = Show(R"(<Canvas><TouchEvents name="floor" size="800 800">
    <Button name="button" size="300 300"/></TouchEvents></Canvas>)");
  auto* floor = canvas->Find("floor")->Get<TouchEvents>();
  Vec2 way;
  int ends = 0;
  floor->dragged.Add({floor, [&](Vec2 step) { way += step; }});
  floor->dragEnded.Add({floor, [&] { ++ends; }});

  for (Vec2 screen : {Vec2{1080, 1920}, Vec2{540, 960}}) {
    Screen::Set(screen);
    app.Frames();
    Vec2 middle = screen / 2, unit = screen / 1080;
    Finger::Drag(middle, {unit.x * 15, 0}, 3);
    EXPECT_EQ(Told(), "button ") << "a trembling finger still taps";
    EXPECT_EQ(ends, 0);
    Finger::Drag(middle, {unit.x * 100, 0}, 10);
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(std::exchange(ends, 0), 1);
    EXPECT_NEAR(way.x, 80, 21) << "in its own units, whatever the screen";
    way = {};
  }
}

TEST_F(Touches, BackIsUsedUpOnce) {
  Input::BackKey();
  EXPECT_FALSE(Input::IsBackPressed());
  static bool first, second;
  App::Post([] {
    first = Input::TakeBack();
    second = Input::TakeBack();
  });
  app.Frames();
  EXPECT_TRUE(first);
  EXPECT_FALSE(second);
  Input::BackKey();
  app.Frames(2);
  EXPECT_FALSE(Input::IsBackPressed());
}

TEST_F(Touches, SelectWhatIsPressed) {
  Node* canvas = Show(R"(<Canvas><Button name="a" size="200 200" at="-300 0"/>
    <Button name="b" size="200 200" at="300 0"/></Canvas>)");
  std::string log;
  for (const char* name : {"a", "b"}) {
    auto* button = canvas->Find(name)->Get<Button>();
    button->selected.Add({button, [&log, name] { log += std::string("+") + name; }});
    button->deselected.Add({button, [&log, name] { log += std::string("-") + name; }});
  }
  Finger::Tap(canvas->Find("a"));
  Finger::Tap(canvas->Find("b"));
  EXPECT_EQ(Input::Selected(), canvas->Find("b"));
  Finger::Tap(Vec2{540, 100});
  EXPECT_EQ(Input::Selected(), nullptr);
  EXPECT_EQ(log, "+a-a+b-b");
}
