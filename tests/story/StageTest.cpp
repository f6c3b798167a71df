#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "engine/app/Screen.h"
#include "flow/Block.h"
#include "flow/Flowchart.h"
#include "story/chats/ShowPhoneConvSetup.h"
#include "story/lines/SayDialog.h"
#include "story/stage/Character.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;
using namespace vym;

namespace {

constexpr const char* stageScene = R"(
<Scene>
  <$ name="stage"/>
  <View name="Center" at="2 0"/><View name="Window Offscreen" at="9 0"/>
  <View name="Left" at="-6 0"/>
  <StageCamera/>
  <Flowchart><Block name="There"><MoveToView targetView="Left"/></Block></Flowchart>
  <Node name="Characters" tag="CharactersTag">
    <Character name="A" nameText="A"/><Character name="B" nameText="B"/><Character name="C" nameText="C"/>
    <Character name="D" nameText="D"/><Character name="Player" nameText="YOU"/>
  </Node>
  <Node name="DialogBoxes">
    <SayDialog name="Right Thinking"/><SayDialog name="LEFT"/><SayDialog name="left too"/>
    <SayDialog name="thinking narration"/><SayDialog name="other"/>
  </Node>
</Scene>)";

struct StageTest : testing::Test {
  explicit StageTest(std::string kind = "CharacterManagement")
      : app({{"Scenes/First.xml",
              std::string(stageScene).replace(std::string(stageScene).find('$'), 1, kind)}}) {
    app.Frames(2);
    stage = Scenes::Find<CharacterManagement>();
  }

  static Character* Who(char name) {
    return Scenes::FindNode(std::string(1, name), Hidden::Too)->Get<Character>();
  }

  // "A left": A speaks alone; "AB left": and B listens.
  void Say(const std::string& line) {
    size_t side = line.find(' ');
    stage->ChangeNumberofCharacters(int(side));
    stage->ChangeOtherCharacter(side == 2 ? Who(line[1]) : nullptr);
    stage->TalkingCharacter(Who(line[0]), line.substr(side + 1));
    app.Run(0.3);
  }

  // "A< b>": A stands in front on the left, B behind on the right.
  std::string OnStage() {
    std::string seen;
    for (char name : {'A', 'B', 'C', 'D'}) {
      Node* node = Who(name)->node;
      if (!node->IsActive()) continue;
      Vec2 at = node->LocalPosition() - Vec2{2, 0};
      bool isLeft = node->Scale().x < 0, isInFront = at.y < 0;
      EXPECT_NEAR(at.x, (isLeft ? -1 : 1) * (isInFront ? 0.7f : 1), 0.001f) << name;
      EXPECT_NEAR(node->Scale().y, isInFront ? 0.4f : 0.3f, 0.001f) << name;
      seen += (seen.empty() ? "" : " ") + std::string(1, isInFront ? name : char(name + 32)) +
              (isLeft ? "<" : ">");
    }
    return seen;
  }

  TestApp app;
  CharacterManagement* stage;
};

}  // namespace

TEST_F(StageTest, EveryLineFindsEverybodyInPlace) {
  struct Case {
    const char *before, *now, *stage;
  };
  for (Case c : {
           Case{"", "A left", "A<"},          {"", "A right", "A>"},
           {"", "AB left", "A< b>"},          {"", "AB right", "A> b<"},
           {"A left", "A right", "A<"},  // who speaks on stays
           {"A left", "B left", "B<"},        {"A left", "B right", "B>"},
           {"AB left", "A left", "A<"},       {"AB left", "B right", "B>"},
           {"AB right", "B right", "B<"},  // the silent one stays on that side
           {"AB right", "C left", "C<"},      {"A left", "AB left", "A< b>"},
           {"A left", "AB right", "A> b<"},   {"A right", "AB left", "A< b>"},
           {"A right", "AB right", "A> b<"},  {"A left", "BA right", "a< B>"},
           {"A right", "BA left", "a> B<"},   {"A left", "BA left", "a> B<"},
           {"A left", "BC right", "B> c<"},   {"AB left", "AB right", "A< b>"},  // the same two again
           {"AB left", "BA right", "a< B>"},  {"AB right", "BA left", "a> B<"},
           {"AB left", "BA left", "a> B<"},   {"AB left", "CD left", "C< d>"},
           {"AB right", "CD left", "C< d>"},  {"AB left", "AC left", "A< c>"},
           {"AB right", "AC left", "A< c>"},  {"AB left", "AC right", "A> c<"},
           {"AB right", "AC right", "A> c<"}, {"AB left", "CA left", "a> C<"},
           {"AB right", "CA left", "a> C<"},  {"AB left", "CA right", "a< C>"},
           {"AB right", "CA right", "a< C>"}, {"AB left", "CB left", "b> C<"},
           {"AB right", "CB left", "b> C<"},  {"AB left", "CB right", "b< C>"},
           {"AB right", "CB right", "b< C>"}, {"AB left", "BC left", "B< c>"},
           {"AB right", "BC left", "B< c>"},  {"AB left", "BC right", "B> c<"},
           {"AB right", "BC right", "B> c<"},
       }) {
    stage->NoCharacter();
    if (*c.before) Say(c.before);
    Say(c.now);
    EXPECT_EQ(OnStage(), c.stage) << c.before << ", then " << c.now;
  }
  stage->ChangeNumberofCharacters(0);
  stage->TalkingCharacter(Who('A'), "left");
  EXPECT_EQ(OnStage(), "") << "nobody is asked for";
}

// Whatever three lines follow each other, the speaker stands in front and the listener behind on the other
// side.
TEST_F(StageTest, NobodyStandsWhereSomebodyElseDoes) {
  std::vector<std::string> lines;
  for (std::string who : {"A", "B", "AB", "BA", "AC", "CA", "BC"}) {
    for (const char* side : {" left", " right"}) lines.push_back(who + side);
  }
  for (const std::string& first : lines) {
    for (const std::string& second : lines) {
      for (const std::string& third : lines) {
        stage->NoCharacter();
        for (const std::string* line : {&first, &second, &third}) {
          Say(*line);
          std::string seen = OnStage();
          bool isAlone = line->find(' ') == 1;
          EXPECT_EQ(seen.size(), isAlone ? 2u : 5u)
              << first << ", " << second << ", " << third << ": " << seen;
          EXPECT_NE(seen.find((*line)[0]), seen.npos) << seen;
          if (!isAlone)
            EXPECT_NE(seen[1], seen[4]) << first << ", " << second << ", " << third << ": " << seen;
        }
      }
    }
  }
}

TEST_F(StageTest, TheSceneIsFoundByItsNames) {
  EXPECT_EQ(Scenes::FindNode("Player", Hidden::Too)->LocalPosition(), Vec2(-3.6f, 0))
      << "the player comes from the left";
  stage->ActiveView(Scenes::FindNode("Window Offscreen")->Get<flow::View>());
  Say("A left");
  EXPECT_EQ(OnStage(), "A<") << "around the middle of the scene";
  // The camera takes everybody along.
  Scenes::Find<flow::Flowchart>()->FindBlock("There")->StartExecution();
  app.Run(2);
  Say("A left");
  EXPECT_EQ(Who('A')->node->LocalPosition().x, -6 - 0.7f);

  auto box = [&](const char* position, bool thinking) {
    SayDialog* found = stage->ActiveDialogBox(position, thinking);
    return found ? found->node->name : "";
  };
  EXPECT_EQ(box("left", false), "LEFT");
  EXPECT_EQ(box("right", true), "Right Thinking");
  EXPECT_EQ(box("right", false), "");
  EXPECT_EQ(box("middle", true), "thinking narration");
  for (Node* child : Scenes::FindNode("DialogBoxes")->Children())
    EXPECT_FALSE(child->IsActive()) << child->name;
}

TEST(StagePlaces, FitTheScreenAndTheCall) {
  struct Case {
    const char* stage;
    Vec2 screen;
    bool isCall;
    float x, y, scale;                 // of the speaker on the right
    float otherX, otherY, otherScale;  // of the listener on the left
    float all = 1;                     // the scale of both together
  };
  for (Case c : {
           Case{"CharacterManagement", {1080, 1920}, false, 2.7f, -0.9f, 0.4f, 1, 0.3f, 0.3f},
           {"CharacterManagement", {1000, 1900}, false, 2.6f, -0.7f, 0.35f, 1.2f, 0.5f, 0.27f},
           {"CharacterManagement", {1000, 1900}, true, 2.6f, -0.7f, 0.42f, 1.2f, 0.5f, 0.25f},
           {"CharacterManagementFull", {1080, 1920}, false, 3.06f, -1.3f, 0.35f, 0.88f, -1.3f, 0.35f},
           {"CharacterManagementFull", {720, 1600}, false, 2.95f, -1.3f, 0.35f, 1.05f, -1.3f, 0.35f, 0.9f},
           {"CharacterManagementFull", {720, 1600}, true, 0.66f, -1.24f, 0.4f, -0.92f, -0.88f, 0.3f},
           {"MoreCharacters", {720, 1600}, false, 2.7f, -0.9f, 0.4f, 1, 0.3f, 0.3f},
       }) {
    struct Stage : StageTest {
      using StageTest::StageTest;
      void TestBody() override {}
    } test(c.stage);
    Screen::Set(c.screen);
    ShowPhoneConvSetup::setPhoneConv = c.isCall;
    test.Say("AB right");
    auto at = [&](char who) { return test.Who(who)->node->LocalPosition(); };
    EXPECT_NEAR((at('A') - Vec2{c.x, c.y}).Length(), 0, 0.001f) << c.stage << c.screen.x;
    EXPECT_NEAR((at('B') - Vec2{c.otherX, c.otherY}).Length(), 0, 0.001f) << c.stage << c.screen.x;
    EXPECT_NEAR(test.Who('A')->node->WorldPosition().x, 2 + (c.x - 2) * c.all, 0.001f) << "around the middle";
    EXPECT_FLOAT_EQ(test.Who('A')->node->Scale().x, c.scale);
    EXPECT_FLOAT_EQ(test.Who('B')->node->Scale().x, -c.otherScale);
  }
}
