#include "RoadTest.h"
#include "chapter/play/StoryScript.h"
#include "engine/app/Clock.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "engine/widgets/Widget.h"
#include "story/menus/PaidOption.h"

// Somebody who reads a chapter with a tap at a time, always on one place.
struct SteadyTapsTest : RoadTest {
  void Begin() {
    Place{155}.MakeCurrent();
    GameConstants::SetLevelProgress(155, 0, LevelProgress::TYPE::PLAYING);
    Scenes::Load("Story155");
    game.Run(3);
  }
  // Where the answers stand of the first question that has a paid one.
  std::vector<Vec2> Places() {
    auto isForSale = [](const MenuOption* answer) { return answer->offer->IsForSale(); };
    ReadUntil([&] { return std::ranges::any_of(Scenes::FindAll<MenuOption>(), isForSale); });
    game.Run(1);
    std::vector<Vec2> places;
    for (MenuOption* answer : Scenes::FindAll<MenuOption>()) places.push_back(Finger::On(answer->node));
    return places;
  }

  void Frame() {
    game.Run(1 / 60.0);
    std::vector<Node*> under = Input::Under(place);
    auto* widget = under.empty() ? nullptr : under[0]->GetAbove<Widget>();
    auto* caption = widget ? widget->node->GetBelow<Label>() : nullptr;  // one button says many answers
    std::string text = caption ? caption->Text() : "";
    if (widget == there && text == says) return;
    there = widget;
    says = text;
    since = Clock::Real();
  }
  void Used(Widget* widget) {
    used.push_back(widget->node->name);
    EXPECT_GE(Clock::Real() - since, 1.2) << widget->node->Path() << ": " << says;
  }

  Vec2 place;
  Ref<Widget> there;  // at that place
  std::string says;
  double since = 0;
  std::vector<std::string> used;
};

TEST_F(SteadyTapsTest, TakeNothingThatHasOnlyJustComeUp) {
  Settings::Set("service.ads", "none");
  In(Store::Device).SetBool("show_ads_concent", true);  // nobody asks for a tap elsewhere
  Begin();
  for (Vec2 answer : Places()) {
    for (double pause : {0.25, 0.4, 0.6, 0.8}) {
      SCOPED_TRACE(fmt::format("every {} s at {}, {}", pause, answer.x, answer.y));
      place = answer;
      Begin();
      Finger::Tap(place);
      Widget::OnUsed->Add({Scenes::Find<StoryScript>(), [this](Widget* widget) { Used(widget); }});
      used.clear();
      double next = Clock::Real();
      for (int taps = 0; taps < 60 / pause; ++taps) {
        for (next += pause; Clock::Real() < next;) Frame();
        Input::PointerDown(place);
        Frame();
        Input::PointerUp(place);
      }
      EXPECT_TRUE(Contains(used, "option")) << "no question was answered, before: " << Line();
    }
  }
}

TEST_F(SteadyTapsTest, AnswerNothingThatAGiftHasCovered) {
  Begin();
  ReadUntil([] { return Open<SurpriseGiftPopup>() != nullptr; });
  game.Run(1);
  game.Tap("Collect");
  place = Finger::On(Scenes::FindAll<MenuOption>().back()->node);
  Widget::OnUsed->Add({Scenes::Find<StoryScript>(), [this](Widget* widget) { Used(widget); }});
  for (int taps = 0; taps < 4; ++taps) {
    for (double next = Clock::Real() + 1; Clock::Real() < next;) Frame();
    Finger::Tap(place);
  }
  EXPECT_FALSE(used.empty());
}

TEST_F(SteadyTapsTest, LeadBackStepByStep) {
  Begin();
  ReadUntil([] { return SavePoints() == 5; });
  game.Tap("rewindButton");
  game.Tap("Okay");  // the first time it is explained
  game.Run(2);
  int points = SavePoints();
  place = Finger::On(Scenes::FindNode("rewindButton"));
  for (int taps = 1; taps <= 3; ++taps) {
    Finger::Tap(place);
    game.Run(0.8);
    EXPECT_EQ(SavePoints(), points - taps);
  }
}
