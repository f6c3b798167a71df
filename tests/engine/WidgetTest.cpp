/*
 * Drives the widgets as a player would, with fingers, wheel and keys, and checks what is seen and
 * what listeners are told. Each test builds its widgets from a piece of XML on a canvas, acts on
 * them, and lets the app run where a movement needs time. Listeners mostly write into one string
 * or list, so that a single comparison covers the order of the events and also those that must not
 * come.
 */
#include <gtest/gtest.h>

#include "Finger.h"
#include "TestApp.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ListView.h"
#include "engine/widgets/Pager.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/TextField.h"
#include "engine/widgets/Toast.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"

using namespace engine;

namespace {

// Returns the canvas, not the widget, so callers look below it. The frame gives the new nodes a
// first turn before a finger looks for them.
Node* Show(TestApp& app, const std::string& inside) {
  Node* canvas = Template::Parse("<Canvas>" + inside + "</Canvas>", "test").Instantiate();
  app.Frames();
  return canvas;
}

}  // namespace

TEST(Widgets, GiveWayUnderTheFingerAndComeBack) {
  TestApp app;
  Node* node = Show(app, R"(<Button size="200 200" scale="2"/>)")->Child(0);
  Finger::Press(Finger::On(node));
  app.Run(0.1);
  // The press takes 5% off the scale the node had, so 2 becomes 1.9; it doesn't set a fixed one.
  EXPECT_FLOAT_EQ(node->Scale().x, 1.9f);
  Finger::Release();
  app.Run(0.1);
  EXPECT_FLOAT_EQ(node->Scale().x, 2);

  Finger::Press(Finger::On(node));
  app.Run(0.1);
  node->SetScale(1);  // somebody else moves it
  Finger::Release();
  app.Run(0.1);
  // Letting go gives back the old scale only if the node still has the one the press gave it.
  // Otherwise it would undo what others set meanwhile.
  EXPECT_FLOAT_EQ(node->Scale().x, 1);
}

TEST(Widgets, LieDownOnTheirLipWithAllThatLiesOnThem) {
  TestApp app;
  Node* button =
      Show(app, R"(<Button size="200 200" lip="8"><Node name="a" at="0 5"/><Node name="b"/></Button>)")
          ->Child(0);
  Node *a = button->Child(0), *b = button->Child(1);
  Finger::Press(Finger::On(button));
  // The lip of 8 takes the children down with it, from 5 to -3, at once and without a frame. With
  // a lip the button doesn't shrink.
  EXPECT_EQ(a->AnchoredPosition(), (Vec2{0, -3}));
  EXPECT_EQ(button->Scale(), (Vec2{1, 1}));
  b->SetAnchoredPosition({40, 0});  // somebody else moves it
  Finger::Release();
  EXPECT_EQ(a->AnchoredPosition(), (Vec2{0, 5}));
  EXPECT_EQ(b->AnchoredPosition(), (Vec2{40, 0}));
}

TEST(Widgets, TogglesInAGroupExcludeEachOther) {
  TestApp app;
  Node* canvas = Show(app, R"(<ToggleGroup size="900 900">
    <Toggle name="a" size="100 100" at="-200 0" on="true"><Node name="mark"/></Toggle>
    <Toggle name="b" size="100 100" at="200 0"><Node name="mark"/><Node name="offMark"/></Toggle>
  </ToggleGroup>)");
  auto* group = canvas->GetBelow<ToggleGroup>();
  auto *a = canvas->FindBelow("a")->Get<Toggle>(), *b = canvas->FindBelow("b")->Get<Toggle>();
  std::string told;
  for (Toggle* toggle : {a, b})
    toggle->changed.Add(
        {toggle, [&told, toggle](bool on) { told += toggle->node->name + (on ? "+" : "-"); }});

  Finger::Tap(b->node);
  // The old choice goes off before the new one comes on, so a listener never hears of two at once.
  EXPECT_EQ(told, "a-b+");
  EXPECT_EQ(group->Chosen(), b);
  EXPECT_TRUE(b->node->Find("mark")->IsActive());
  EXPECT_FALSE(b->node->Find("offMark")->IsActive());
  Finger::Tap(b->node);
  EXPECT_TRUE(b->IsOn()) << "the last one stays on";
  told.clear();
  // Setting what is already so tells nobody, and the silent way tells nobody even of a change.
  b->SetOn(true);
  b->SetSilently(false);
  EXPECT_EQ(told, "");
  group->allowsNone = true;
  a->SetOn(true);
  Finger::Tap(a->node);
  // There is no "b-" before it, since b went off silently above.
  EXPECT_EQ(told, "a+a-");
  EXPECT_EQ(group->Chosen(), nullptr);
}

TEST(Widgets, SlidersStayWithinTheirLimits) {
  TestApp app;
  auto* slider = Show(app, R"(<Slider size="400 50" max="4" whole="true"><Node name="fill"/></Slider>)")
                     ->GetBelow<Slider>();
  std::vector<float> told;
  slider->changed.Add({slider, [&](float value) { told.push_back(value); }});
  slider->SetValue(9);
  slider->SetValue(9);
  slider->SetSilently(1);
  Vec2 middle = Finger::On(slider->node);
  Finger::Tap(middle + Vec2{110, 0});
  Finger::Drag(middle, {-600, 0});
  // 9 is cut to 4 and told once, and the silent 1 isn't told. The tap gives 3; the drag starts in
  // the middle, at half of 4, and passes 2, 1 and 0, where it stays however far the finger goes.
  EXPECT_EQ(told, (std::vector<float>{4, 3, 2, 1, 0}));
  EXPECT_FLOAT_EQ(slider->fill->AnchorMax().x, 0);
}

TEST(Widgets, ScrollViewsRollOnAndSpringBack) {
  TestApp app;
  Node* canvas = Show(app, R"(<ScrollView size="400 500"><Node name="content" anchor="fill-top" size="0 2500"
    pivot="0.5 1"><Button name="row" size="400 2500"/></Node></ScrollView>)");
  auto* view = canvas->GetBelow<ScrollView>();
  auto* row = canvas->GetBelow<Button>();
  int taps = 0, scrolls = 0;
  row->click.Add({row, [&] { ++taps; }});
  view->scrolled.Add({view, [&] { ++scrolls; }});
  Vec2 middle = Finger::On(view->node);

  // Position 1 is the top and 0 the bottom, while the offset grows downwards: 2500 of content in a
  // window of 500 leave 2000 to scroll.
  EXPECT_FLOAT_EQ(view->VerticalPosition(), 1);
  Finger::Drag(middle, {0, 200}, 10);
  float letGo = view->Offset().y;
  EXPECT_NEAR(letGo, 160, 20) << "the first bit tells that it is no tap";
  EXPECT_GT(view->Velocity().y, 300);
  app.Run(3);
  EXPECT_GT(view->Offset().y, letGo + 100) << "it rolls on";
  EXPECT_EQ(view->Velocity(), Vec2{});
  EXPECT_GT(scrolls, 20);
  EXPECT_EQ(taps, 0) << "a drag is no tap";

  view->SetVerticalPosition(1);
  Finger::Press(middle);
  for (float y = 0; y >= -400; y -= 40) Finger::MoveTo(middle + Vec2{0, y});
  EXPECT_LT(view->Offset().y, -50);
  EXPECT_GT(view->Offset().y, -250) << "the edge resists";
  Finger::Release();
  app.Run(1);
  EXPECT_FLOAT_EQ(view->Offset().y, 0);

  view->SetVerticalPosition(0);
  EXPECT_FLOAT_EQ(view->Offset().y, 2000);
  Finger::Tap(middle);
  EXPECT_EQ(taps, 1);
  // The window reaches 250 up from its middle. The row goes on above that, but what is cut off
  // takes no taps.
  Finger::Tap(middle + Vec2{0, 300});
  EXPECT_EQ(taps, 1) << "outside of the window";

  view->SetVerticalPosition(1);
  Input::Wheel(middle, {0, 1});
  Input::Wheel(middle, {0, 1});
  Input::Wheel(middle + Vec2{0, 300}, {0, 1});
  app.Run(1);
  // Two steps of 160 each; the third was turned outside of the window and doesn't count.
  EXPECT_FLOAT_EQ(view->Offset().y, 320);
  Input::Wheel(middle, {0, -9});
  app.Run(1);
  EXPECT_FLOAT_EQ(view->Offset().y, 0);
}

TEST(Widgets, PagersTurnAround) {
  TestApp app;
  Node* canvas = Show(app, R"(<Pager size="600 300" every="5">
      <Node name="content" size="600 300"><Node/><Node/><Node/></Node>
      <Node name="dots" at="0 -200"><Toggle size="10 10"/></Node></Pager>)");
  auto* pager = canvas->GetBelow<Pager>();
  std::string told;
  pager->turned.Add(
      {pager, [&](int page, Pager::Turn how) { told += fmt::format("{}/{} ", page, int(how)); }});
  Vec2 middle = Finger::On(pager->node);

  auto expect = [&](const char* turns, int page) {
    app.Run(1);
    EXPECT_EQ(std::exchange(told, ""), turns);
    EXPECT_EQ(pager->Page(), page);
    EXPECT_NEAR(pager->content->Child(page)->LocalPosition().x, 0, 0.01f);
    int on = 0;
    // Adds up the places of the dots that are on, so a wrong dot beside the right one shows: 1 and
    // 2 together would give 3.
    for (Node* dot : pager->dots->Children()) on += dot->Get<Toggle>()->IsOn() ? dot->SiblingIndex() : 0;
    EXPECT_EQ(on, page);
  };
  EXPECT_EQ(pager->dots->ChildCount(), 3);
  pager->Previous();
  expect("2/1 ", 2);
  pager->Next();
  expect("0/2 ", 0);
  Finger::Drag(middle, {-150, 0});
  expect("1/3 ", 1);
  Finger::Drag(middle, {40, 0});
  // Too short a drag slides back to the same page and isn't told.
  expect("", 1);
  pager->GoTo(2);
  expect("2/2 ", 2);
  app.Run(5);
  // 7 seconds have passed since GoTo, which leaves room for one turn at every 5. From the last
  // page it wraps to the first.
  expect("0/2 ", 0);
  pager->wraps = false;
  pager->Previous();
  expect("", 0);
}

TEST(Widgets, LongListsReuseTheirRows) {
  TestApp app;
  Node* canvas = Show(app, R"(<ListView size="400 500" spacing="10"><Node name="content" anchor="fill-top"
    pivot="0.5 1"><Button name="row" size="400 90"/></Node></ListView>)");
  auto* list = canvas->GetBelow<ListView>();
  std::map<Node*, int> numbers;
  list->Show(1000, {list, [&](Node* row, int index) { numbers[row] = index; }});
  // A step is about 995 units, nearly ten rows of 90 with their spacing of 10, so the rows in view
  // are all exchanged each time.
  for (float way = 0; way <= 1; way += 0.01f) {
    list->SetVerticalPosition(1 - way);
    app.Frames();
  }
  // The map is keyed by node, so its size is the number of rows ever made. The window holds five,
  // or six when the outer ones are cut.
  EXPECT_LE(numbers.size(), 7u);
  Node* last = list->RowOf(999);
  ASSERT_TRUE(last);
  EXPECT_EQ(numbers[last], 999);
  EXPECT_NEAR(last->WorldRect().min.y, list->node->WorldRect().min.y, 0.1f);
  EXPECT_EQ(list->RowOf(0), nullptr);
  list->GoTo(500);
  EXPECT_NEAR(list->RowOf(500)->WorldRect().Max().y, list->node->WorldRect().Max().y, 0.1f);
  // A row that left comes back, also when nothing took its place.
  list->SetOffset(list->Offset() + Vec2{0, 50});
  app.Frames();
  list->GoTo(501);
  list->GoTo(500);
  // RowOf could return a row that is still hidden from when it left, so being there isn't enough.
  EXPECT_TRUE(list->RowOf(500)->IsActive());
  list->Show(2, {list, [&](Node* row, int index) { numbers[row] = index; }});
  app.Run(1);
  // Two rows fill only 190 of 500, so the list must give up its old offset.
  EXPECT_FLOAT_EQ(list->Offset().y, 0);
  EXPECT_TRUE(list->RowOf(1));
}

// Where one reads from the right, the first stands there, in short lists too.
TEST(Widgets, ListsThatRunSidewaysBeginAtTheSideOfTheirContent) {
  TestApp app;
  for (bool fromRight : {false, true}) {
    Node* canvas = Show(app, fmt::format(R"(<ListView size="500 100" horizontal="true" vertical="false"
      spacing="10" edge="20"><Node name="content" size="0 100" anchor="{0}" pivot="{1} 0.5">
      <Button name="row" size="90 90"/></Node></ListView>)",
                                         fromRight ? "right" : "left", int(fromRight)));
    auto* list = canvas->GetBelow<ListView>();
    // Measures from the side where the list begins, and divides by the canvas scale to get from
    // world units to those of the XML.
    auto fromItsSide = [&](int index) {
      Rect view = list->node->WorldRect(), row = list->RowOf(index)->WorldRect();
      return (fromRight ? view.Max().x - row.Max().x : row.min.x - view.min.x) / canvas->World().Scale().x;
    };
    for (int count : {2, 400}) {
      list->Show(count, {list, [](Node*, int) {}});
      app.Run(0.5);
      EXPECT_NEAR(fromItsSide(0), 20, 0.1f);
      // The edge of 20, the first row of 90 and the spacing of 10 make 120.
      EXPECT_NEAR(fromItsSide(1), 120, 0.1f);
    }
    list->GoTo(300);
    EXPECT_NEAR(fromItsSide(300), 20, 0.1f);
    EXPECT_FALSE(list->RowOf(0));
    Destroy(canvas);
  }
}

TEST(Widgets, TextFieldsTakeWhatTheyAccept) {
  TestApp app;
  auto* field = Show(app, R"(<TextField size="400 80" limit="6">
    <Label name="label" size="300 60"/><Node name="placeholder"/><Node name="cursor" size="4 50"/><Node name="selection"/></TextField>)")
                    ->GetBelow<TextField>();
  field->filter = [](char32_t character) { return Letters::Category(character)[0] == 'L'; };
  std::string told;
  field->changed.Add({field, [&](std::string text) { told += text + ","; }});
  field->ended.Add({field, [&](std::string text) { told += "end:" + text; }});
  auto type = [&](const char* text) {
    Input::TypeText(text);
    app.Frames();
  };
  auto press = [&](std::initializer_list<Key> keys) {
    for (Key key : keys) Input::PressKey(key);
    app.Frames();
  };

  type("lost");
  EXPECT_EQ(field->Text(), "") << "nobody is editing";
  Finger::Tap(field->node);
  EXPECT_TRUE(field->placeholder->IsActive());
  type("Zo\u00eb 1!");
  EXPECT_EQ(field->Text(), "Zo\u00eb");
  EXPECT_FALSE(field->placeholder->IsActive());
  press({Key::Left, Key::Backspace});
  type("\u0646\u0648\u0631xyz");
  // Left and Backspace took the "o" and left the caret after "Z". Two letters stand, so four of
  // the six typed fit. The limit counts characters, not bytes, and the rest of the text stays
  // behind the caret.
  EXPECT_EQ(field->Text(), "Z\u0646\u0648\u0631x\u00eb") << "cut at its limit, at the caret";
  press({Key::SelectAll});
  type("A");
  press({Key::Home, Key::Delete, Key::Delete});
  // One entry for each change, not for each letter. Typing over a selection is one change, without
  // an empty text between, and the second Delete finds nothing and tells nothing.
  EXPECT_EQ(std::exchange(told, ""), "Zo\u00eb,Z\u00eb,Z\u0646\u0648\u0631x\u00eb,A,,");

  field->SetSilently("Mira");
  press({Key::SelectLeft, Key::SelectLeft});
  EXPECT_EQ(field->SelectedText(), "ra");
  EXPECT_TRUE(field->selection->IsActive());
  type("lo");
  EXPECT_EQ(field->Text(), "Milo");
  EXPECT_FALSE(field->selection->IsActive());
  Finger::Drag(field->node->World() * Vec2{-140, 0}, {280, 0});
  EXPECT_EQ(field->SelectedText(), "Milo");
  press({Key::Left});
  // With a selection, Left goes to its start instead of one step back from the caret.
  EXPECT_EQ(field->Caret(), 0);
  press({Key::SelectEnd, Key::Delete});
  EXPECT_EQ(field->Text(), "");
  told.clear();

  auto tap = [&](float x) {  // from the middle
    Finger::Tap(field->node->World() * Vec2{x, 0});
    return field->Caret();
  };
  auto cursorAt = [&] { return (field->node->World().Inverse() * field->cursor->WorldPosition()).x; };
  for (const char* text : {"Mira", "\u0645\u0631\u064A\u0645"}) {
    field->SetSilently(text);
    bool fromRight = text[0] != 'M';
    // The caret counts in reading order, so in a text from the right the left end is 4, behind the
    // last letter.
    EXPECT_EQ(tap(-140), fromRight ? 4 : 0);
    float left = cursorAt();
    EXPECT_EQ(tap(140), fromRight ? 0 : 4);
    EXPECT_GT(cursorAt(), left + 40) << text;
    EXPECT_NEAR(cursorAt(), -left, 3) << "the text stands in the middle";
  }
  field->SetSilently("");
  press({Key::Enter});
  EXPECT_EQ(std::exchange(told, ""), "end:");
  EXPECT_FALSE(field->IsEdited());
  field->SetText("Mira");
  field->SetText("Mira");
  field->SetSilently("Tom");
  EXPECT_EQ(told, "Mira,");
  EXPECT_EQ(field->label->Text(), "Tom");
  field->SetText("\u0633\u0644\u0627\u0645");
  // Four letters become three signs, since lam and alef join into one, and they stand reversed
  // because the label holds them from left to right.
  EXPECT_EQ(field->label->Text(), "\uFEE1\uFEFC\uFEB3") << "joined, in the order of the eye";
}

TEST(Widgets, ToastsStayOverEverythingForAWhile) {
  TestApp app({{"Scenes/First.xml", "<Scene/>"},
               {"Scenes/Next.xml", "<Scene/>"},
               {"Widgets/Toast.xml",
                R"(<Canvas order="9"><Toast size="900 900"><Label name="label"/></Toast></Canvas>)"}});
  auto* below = Show(app, R"(<Button size="300 300"/>)")->GetBelow<Button>();
  int taps = 0;
  below->click.Add({below, [&] { ++taps; }});
  auto seen = [] {
    std::string texts;
    for (Toast* toast : Scenes::FindAll<Toast>()) texts += toast->label->Text() + ";";
    return texts;
  };
  Toast::Show("Saved");
  app.Run(1);
  Toast::Show("No coins\nPlay a game");
  app.Run(0.5);
  // The second toast takes the place of the first instead of joining it.
  EXPECT_EQ(seen(), "No coins\nPlay a game;");
  // The toast covers 900 by 900 over the button, yet lets the finger through.
  Finger::Tap(below->node);
  EXPECT_EQ(taps, 1);
  Scenes::Load("Next");
  app.Run(1);
  EXPECT_EQ(seen(), "No coins\nPlay a game;");
  app.Run(2);
  // 3.5 seconds after it was shown the toast is gone; the new scene, loaded at 0.5, didn't cut it
  // short.
  EXPECT_EQ(seen(), "");
}
