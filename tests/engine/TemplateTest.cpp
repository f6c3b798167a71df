#include <gtest/gtest.h>

#include "TestApp.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace {

enum class Mood { NULL_, Happy, Sad };

class Knob : public Component {
 public:
  static void Describe(Description<Knob>& it) { it.Fields(FIELD(text), FIELD(click), FIELD(turned)); }
  std::string text;
  Event<> click;
  Event<bool> turned;
};
REGISTER(Knob);

class Panel : public Component {
 public:
  static void Describe(Description<Panel>& it) {
    it.Fields(FIELD(okay), FIELD(rows), FIELD(mood), FIELD(tips), FIELD(box), FIELD(speed))
        .Operations(OPERATION(OnOkay), OPERATION(Select), OPERATION(Take), OPERATION(OnTurned));
  }
  void OnOkay() { told += "okay "; }
  void Select(int row) { told += std::to_string(row) + " "; }
  void Take(Knob* knob) { told += (knob ? knob->text : "none") + " "; }
  void OnTurned(bool on) { told += on ? "on " : "off "; }

  Ref<Knob> okay;
  std::vector<Ref<Knob>> rows;
  Ref<Node> box;
  Mood mood = Mood::NULL_;
  std::vector<std::string> tips;
  float speed = 1;
  std::string told;
};
REGISTER(Panel);

const char* panelXml = R"xml(
<Panel name="Panel" size="900 620" mood="Sad" speed="0.5">
  <set field="tips">["One, two", "Three"]</set>
  <Node name="box" anchor="fill" margin="10 20 30 40">
    <Knob name="okay" at="0 -210" text="yes" click="OnOkay; Select(3)" turned="OnTurned"/>
  </Node>
  <Knob name="rows" text="a" click="Take(#okay)"/>
  <Knob name="rows" text="b" click="Select(7)"/>
</Panel>)xml";

}  // namespace

TEST(Templates, FillWireAndBind) {
  TestApp app;
  Panel* panel = Template::Parse(panelXml, "Panel").Instantiate<Panel>();
  ASSERT_TRUE(panel);
  EXPECT_EQ(panel->node->name, "Panel");
  EXPECT_EQ(panel->mood, Mood::Sad);
  EXPECT_EQ(panel->speed, 0.5f);
  EXPECT_EQ(panel->tips, (std::vector<std::string>{"One, two", "Three"}));
  EXPECT_EQ(panel->rows.size(), 2u);
  EXPECT_EQ(panel->box->Size(), (Vec2{860, 560}));
  EXPECT_EQ(panel->box->LocalPosition(), (Vec2{-10, 10}));
  panel->okay->click.Raise();
  panel->okay->turned.Raise(true);
  panel->rows[0]->click.Raise();
  panel->rows[1]->click.Raise();
  EXPECT_EQ(panel->told, "okay 3 on yes 7 ");
}

TEST(Templates, ACopyPointsIntoItself) {
  TestApp app;
  Panel* panel = Template::Parse(panelXml, "Panel").Instantiate<Panel>();
  panel->okay->text = "changed";
  Panel* copy = Clone(panel);
  ASSERT_TRUE(copy);
  EXPECT_EQ(copy->node->name, "Panel");
  EXPECT_NE(copy->okay, panel->okay);
  EXPECT_TRUE(copy->okay->node->IsBelow(copy->node));
  copy->rows[0]->click.Raise();
  copy->okay->click.Raise();
  EXPECT_EQ(copy->told, "changed okay 3 ");
  EXPECT_EQ(panel->told, "");
}

TEST(Templates, NameTheirMistakesWithLineAndNearestName) {
  TestApp app({{"Scenes/First.xml", "<Scene/>"}, {"Styles.xml", "<Styles><style name='title'/></Styles>"}});
  struct Case {
    const char* xml;
    const char* mistake;
  };
  for (Case c : {
           Case{"<Panel>\n<Knop/></Panel>", "T.xml:2: there is no component 'Knop'; did you mean 'Knob'?"},
           Case{"<Knob txt='a'/>", "T.xml:1: 'Knob' has no field 'txt'; did you mean 'text'?"},
           Case{"<Panel speed='fast'/>", "T.xml:1: speed: 'fast' is not a number"},
           Case{"<Panel mood='Hapy'/>", "T.xml:1: mood: there is no value 'Hapy'; did you mean 'Happy'?"},
           Case{"<Panel>\n<Knob click='OnOky'/></Panel>",
                "T.xml:2: nothing above offers the operation 'OnOky'; did you mean 'OnOkay'?"},
           Case{"<Panel><Knob name='okay'/>\n<Knob name='okay'/></Panel>",
                "T.xml:2: there are two 'okay' for one field; wire=\"none\" leaves one out"},
           Case{"<Panel okay='missing'/>", "T.xml:1: okay: there is no node 'missing'"},
           Case{"<Panel style='titel'/>", "T.xml:1: there is no style 'titel'; did you mean 'title'?"},
           Case{"<Panel>", "T.xml, line 1: Start-end tags mismatch"},
       }) {
    auto mistakes = Template::Parse(c.xml, "T").Mistakes();
    ASSERT_EQ(mistakes.size(), 1u) << c.xml;
    EXPECT_EQ(mistakes[0], c.mistake);
  }
}

TEST(Templates, ShareOthersAndFillTheirGaps) {
  TestApp app({{"Scenes/First.xml", "<Scene/>"},
               {"Widgets/Round.xml", "<Knob size='50' text='$(label|none)'/>"},
               {"Box.xml",
                "<Panel><Use template='Widgets/Round' name='okay' label='Go' at='5 5' click='OnOkay'/>"
                "<Use template='Widgets/Round' name='rows'/></Panel>"}});
  Panel* panel = Template::Find("Box").Instantiate<Panel>();
  EXPECT_EQ(panel->okay->text, "Go");
  EXPECT_EQ(panel->rows.at(0)->text, "none");
  EXPECT_EQ(panel->okay->node->AnchoredPosition(), (Vec2{5, 5}));
  EXPECT_EQ(panel->okay->node->Size(), (Vec2{50, 50}));
  panel->okay->click.Raise();
  EXPECT_EQ(panel->told, "okay ");
}

TEST(Templates, ChangeSidesWhereOneReadsFromTheRight) {
  TestApp app;
  Template::ReadFromRight(true);
  Node* canvas = Template::Parse(R"(<Node><Canvas name="screen">
      <Node name="corner" anchor="top-left" pivot="0 1" size="100 50" at="20 -30">
        <Node name="inside" anchor="fill" margin="10 0 30 0"/>
      </Node>
      <HorizontalGroup size="400 100" align="MiddleLeft"><Node name="first" size="50 50"/><Node size="50 50"/></HorizontalGroup>
      <Node name="speaker" mirrors="false" anchor="left" at="20 0"/>
    </Canvas><Node name="stage" at="3 0"/></Node>)",
                                 "T")
                     .Instantiate();
  app.Frames();
  auto place = [&](const char* name) { return canvas->FindBelow(name)->AnchoredPosition(); };
  const Node* corner = canvas->FindBelow("corner");
  EXPECT_EQ(corner->AnchorMin(), (Vec2{1, 1}));
  EXPECT_EQ(corner->Pivot(), (Vec2{1, 1}));
  EXPECT_EQ(place("corner"), (Vec2{-20, -30}));
  EXPECT_EQ(place("inside").x, 10) << "its wider margin is on the left now";
  EXPECT_EQ(place("first").x, 375) << "a row begins on the right";
  EXPECT_EQ(place("speaker").x, 20);
  EXPECT_EQ(place("stage").x, 3) << "the stage has two sides in every language";
}
