/*
 * Plays small stories written as XML and compares what their commands say, in order, with what is
 * expected. The fixture builds a flowchart with three known variables and runs a frame, in which
 * blocks marked for the start begin. A test command adds its text to a shared string, which is
 * emptied whenever it is read, so each check sees only what is new.
 */
#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "engine/template/Describe.h"
#include "flow/Block.h"
#include "flow/Command.h"
#include "flow/Flowchart.h"
#include "flow/Hold.h"

using namespace engine;
using namespace flow;

namespace {

PerLaunch<std::string> said;

// Says its text and goes on, unless its mode asks for trouble: to wait, to fail now or a frame
// later, to continue twice, or to remove the command after it.
class Tell : public Command {
 public:
  static void Describe(Description<Tell, Command>& it) { it.Fields(FIELD(text), FIELD(mode)).Text("text"); }
  void OnEnter() override {
    *said += GetFlowchart()->SubstituteVariables(text) + " ";
    // Leaves before Continue is reached, so the block itself has to go on.
    if (mode == "fail") throw std::runtime_error("on purpose");
    if (mode == "fail later") Start(FailLater());
    if (mode == "twice") Continue();
    // Takes out the second command, which is the next one only if this one stands first in its
    // block.
    if (mode == "remove next") ParentBlock()->commandList.erase(ParentBlock()->commandList.begin() + 1);
    if (mode != "wait" && mode != "fail later") Continue();
  }
  Task FailLater() {
    co_await NextFrame();
    throw std::runtime_error("later");
  }

 private:
  std::string text, mode;
};
REGISTER(Tell);

struct Flow : testing::Test {
  TestApp app;
  Flowchart* Play(const std::string& blocks) {
    auto story = Template::Parse(
        "<Flowchart name='Evening'><set "
        "field='variables'>{\"trust\":2,\"who\":\"Maya\",\"met\":false}</set>" +
            blocks + "</Flowchart>",
        "Story");
    // A mistake in the XML fails the test by name instead of showing up as a story that says too
    // little.
    for (const std::string& mistake : story.Mistakes()) ADD_FAILURE() << mistake;
    Flowchart* flowchart = story.Instantiate<Flowchart>();
    app.Frames();
    return flowchart;
  }
  std::string Said() { return std::exchange(*said, ""); }
};

}  // namespace

TEST_F(Flow, CommandsRunInOrderAndKnowTheVariables) {
  Play(
      "<Block name='A' when='start'><Tell>Hello\n   {$who}, {$nobody}</Tell><SetVariable variable='trust' "
      "to='Add' value='3'/>"
      "<Tell>{$trust}</Tell></Block>");
  // Line breaks and spaces shrink to one space, an unknown variable stays as it is written, and 2
  // and 3 make 5.
  EXPECT_EQ(Said(), "Hello Maya, {$nobody} 5 ");
}

TEST_F(Flow, ConditionsTakeOneBranch) {
  struct Case {
    const char* test;
    const char* said;
  };
  for (Case c : {Case{"variable='trust' value='2'", "yes end "}, Case{"variable='met'", "else end "},
                 Case{"variable='trust' is='GreaterThan' value='2'", "else end "},
                 Case{"variable='who' value='Maya'", "yes end "}}) {
    Play(std::string("<Block when='start'><If ") + c.test +
         "/><If variable='met'/><Tell>inner</Tell><End/><Tell>yes</Tell>"
         "<ElseIf variable='met'/><Tell>elseif</Tell><Else/><Tell>else</Tell><End/><Tell>end</Tell></Block>");
    // The inner If fails and skips to its own End; were that taken for the outer one's, "yes"
    // would still come, but so would "else".
    EXPECT_EQ(Said(), c.said) << c.test;
  }
}

TEST_F(Flow, ThousandsOfCommandsPassInOneFrameWithoutDepth) {
  std::string lines;
  for (int i = 0; i < 20000; ++i) lines += "<SetVariable variable='trust' to='Add' value='1'/>";
  Flowchart* flowchart = Play("<Block when='start'>" + lines + "</Block>");
  // 2 and 20000 times 1. If each command called the next from within its own Continue, the stack
  // would grow with every line.
  EXPECT_EQ(std::get<int>(*flowchart->GetVariable("trust")), 20002);
}

TEST_F(Flow, ContinueCountsOnlyForTheCommandThatRuns) {
  Flowchart* flowchart =
      Play("<Block when='start'><Tell mode='twice'>a</Tell><Tell mode='wait'>b</Tell><Tell>c</Tell></Block>");
  EXPECT_EQ(Said(), "a b ");
  auto commands = flowchart->Commands();
  commands[0]->Continue();
  commands[2]->Continue();
  EXPECT_EQ(Said(), "");
  commands[1]->Continue();
  EXPECT_EQ(Said(), "c ");
  EXPECT_FALSE(flowchart->HasExecutingBlocks());
  commands[1]->Continue();
  EXPECT_EQ(Said(), "");
}

TEST_F(Flow, AFailedCommandIsLoggedAndTheStoryGoesOn) {
  Play(
      "<Block when='start'><Tell mode='fail'>a</Tell><Tell mode='fail later'>b</Tell><Tell>c</Tell></Block>");
  app.Frames(2);
  EXPECT_EQ(Said(), "a b c ");
  ExpectErrors("Tell failed: on purpose");
  ExpectErrors("task failed: later");
}

TEST_F(Flow, TheListMayChangeWhileItRuns) {
  Play("<Block when='start'><Tell mode='remove next'>a</Tell><Tell>b</Tell><Tell>c</Tell></Block>");
  EXPECT_EQ(Said(), "a c ");
}

TEST_F(Flow, BlocksCallEachOtherAndHearMessages) {
  Play(
      "<Block name='A' when='start'><Call target='B' "
      "then='WaitUntilFinished'/><Tell>after</Tell><SendMessage message='go'/>"
      "<Call target='B'/><Tell>never</Tell></Block><Block name='B'><Wait "
      "duration='0.1'/><Tell>b</Tell></Block>"
      "<Block name='C' when='message' message='go'><Tell>heard</Tell></Block>");
  app.Run(1);
  // A waits for B's first "b" before "after". The second Call has no "then", so A ends there and
  // "never" isn't said, while B still runs through its wait.
  EXPECT_EQ(Said(), "b after heard b ");
}

TEST_F(Flow, IsHeldByWhatIsSeen) {
  auto* panel = Node::Create("panel")->Add<Component>();
  Hold::By(panel);
  EXPECT_TRUE(Hold::IsOn());
  panel->node->SetActive(false);
  EXPECT_FALSE(Hold::IsOn()) << "hidden";
  panel->node->SetActive(true);
  // Showing the panel again is enough; the hold needn't be asked for anew.
  EXPECT_TRUE(Hold::IsOn());
  Destroy(panel->node);
  EXPECT_FALSE(Hold::IsOn());
}
