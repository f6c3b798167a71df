#include <gtest/gtest.h>

#include "TestApp.h"
#include "engine/app/Screen.h"
#include "engine/layout/Layout.h"
#include "engine/layout/LayoutElement.h"
#include "engine/layout/LayoutGroup.h"

using namespace engine;

namespace {

// Where a node's upper left corner lies, from that of its parent, and its size: "10 20 300x40".
std::string Placed(const Node* node) {
  Rect rect = node->LocalRect(), outer = node->Parent()->LocalRect();
  Vec2 corner = node->LocalPosition() + Vec2{rect.min.x, rect.Max().y};
  return fmt::format("{:g} {:g} {:g}x{:g}", corner.x - outer.min.x, outer.Max().y - corner.y, rect.size.x,
                     rect.size.y);
}

std::string ChildrenOf(const Node* node) {
  std::string all;
  for (Node* child : node->Children()) all += (all.empty() ? "" : ", ") + Placed(child);
  return all;
}

}  // namespace

TEST(LayoutRules, PlaceTheChildren) {
  TestApp app;
  struct Case {
    const char* group;
    const char* children;
  };
  const char* things = R"(<Node size="100 40"/><Node size="60 80"/>)";
  const char* wishes = R"(<LayoutElement preferred="100 40" minimum="20 10"/>
                          <LayoutElement preferred="60 80" minimum="20 10"/>)";
  const std::pair<const char*, std::vector<Case>> table[] = {
      {things,
       {{R"(VerticalGroup size="200 300" spacing="10" padding="5 6 7 8")", "5 6 100x40, 5 56 60x80"},
        {R"(VerticalGroup size="200 300" padding="-5 0 0 0" reverse="true")", "-5 80 100x40, -5 0 60x80"},
        {R"(VerticalGroup size="200 300" align="MiddleCenter")", "50 90 100x40, 70 130 60x80"},
        {R"(VerticalGroup size="200 300" expandHeight="true")", "0 0 100x40, 0 130 60x80"},
        {R"(HorizontalGroup size="200 300" align="LowerRight" spacing="10")", "30 260 100x40, 140 220 60x80"},
        {R"(GridGroup size="200 300" cellSize="80 50" spacing="10")", "0 0 80x50, 90 0 80x50"},
        {R"(GridGroup size="200 300" cellSize="80 50" columns="1")", "0 0 80x50, 0 50 80x50"}}},
      {wishes,
       {{R"(VerticalGroup size="200 300" controlWidth="true" controlHeight="true")",
         "0 0 100x40, 0 40 60x80"},
        {R"(VerticalGroup size="200 300" controlWidth="true" controlHeight="true" expandWidth="true" expandHeight="true")",
         "0 0 200x130, 0 130 200x170"},
        {R"(HorizontalGroup size="100 300" controlWidth="true" controlHeight="true")",
         "0 0 60x40, 60 0 40x80"}}}};
  for (const auto& [children, cases] : table) {
    for (const Case& wanted : cases) {
      std::string tag = wanted.group;
      std::string xml = "<" + tag + ">" + children + "</" + tag.substr(0, tag.find(' ')) + ">";
      Node* group = Template::Parse(xml, "test").Instantiate();
      app.Frames();
      EXPECT_EQ(ChildrenOf(group), wanted.children) << tag;
    }
  }
}

TEST(LayoutRules, FollowWhatChanges) {
  TestApp app;
  Node* page = Template::Parse(R"(<VerticalGroup size="400 600" spacing="10">
      <VerticalGroup name="box" size="400 0" padding="10"><also><SizeFitter height="true"/></also>
        <Node name="a" size="100 50"/><Node name="b" size="100 50"/></VerticalGroup>
      <Node name="last" size="100 20"/></VerticalGroup>)",
                               "test")
                   .Instantiate();
  Node *box = page->Find("box"), *last = page->Find("last");
  auto lastTop = [&] {
    app.Frames();
    return Placed(last);
  };
  EXPECT_EQ(lastTop(), "0 130 100x20");
  box->Find("a")->SetActive(false);
  EXPECT_EQ(lastTop(), "0 80 100x20");
  box->Find("b")->SetSize({100, 90});
  EXPECT_EQ(lastTop(), "0 120 100x20");
  Node::Create("c", box)->SetSize({10, 30});
  EXPECT_EQ(lastTop(), "0 150 100x20");
  box->Get<LayoutGroup>()->SetPadding({});
  EXPECT_EQ(lastTop(), "0 130 100x20");

  // What is dying has left, and one subtree can be laid out at once, also while it is hidden.
  page->SetActive(false);
  Destroy(box->Find("c"));
  Layout::Update(page);
  EXPECT_EQ(Placed(last), "0 100 100x20");
}

TEST(LayoutRules, RunOnlyWhereSomethingChanged) {
  struct Counted : LayoutGroup {
    void Arrange() override { ++runs; }
    int runs = 0;
  };
  TestApp app;
  auto* still = Node::Create("still")->Add<Counted>();
  auto* busy = Node::Create("busy")->Add<Counted>();
  Node* thing = Node::Create("thing", busy->node);
  Node* moving = Node::Create("moving", still->node);
  app.Frames(3);
  int before = still->runs, busyBefore = busy->runs;
  for (float i = 1; i <= 5; ++i) {
    thing->SetSize({i, i});
    moving->SetAnchoredPosition({i, i});
    app.Frames();
  }
  EXPECT_EQ(still->runs, before);
  EXPECT_EQ(busy->runs, busyBefore + 5);
}

TEST(LayoutRules, KeepShapesBelowANotch) {
  TestApp app;
  Node* canvas = Template::Parse(R"(<Canvas match="0">
    <AspectFitter name="fit" ratio="2"/><AspectFitter name="cover" ratio="2" mode="EnvelopeParent" pivot="0.25 0.5"/>
    <AspectFitter name="high" ratio="2" size="300 10" mode="WidthControlsHeight"/></Canvas>)",
                                 "test")
                     .Instantiate();
  app.Frames();
  EXPECT_EQ(ChildrenOf(canvas), "0 690 1080x540, -690 0 3840x1920, 390 885 300x150");
  Screen::Set({540, 1200}, 400, 60);
  app.Frames();
  EXPECT_EQ(ChildrenOf(canvas), "0 870 1080x540, -870 0 4560x2280, 390 1065 300x150");
}
