/*
 * Short stories are played here from start to end: a test writes the blocks, the fixture sets them
 * into a full scene, and fingers, keys and passing time do what a player would. What came of it is
 * read from the writer's text, the narrative log, the answers on show and the variable trust. Open
 * must come first, as it makes the app; called again, it loads another scene into the same app.
 * Relaunch ends that app and launches it anew, so that just what was saved carries over.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "Purse.h"
#include "chapter/play/StoryScript.h"
#include "engine/Finger.h"
#include "engine/TestApp.h"
#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/files/DataFiles.h"
#include "engine/picture/Image.h"
#include "engine/text/Label.h"
#include "flow/FlowSignals.h"
#include "flow/Flowchart.h"
#include "flow/Hold.h"
#include "flow/NarrativeLog.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConstants.h"
#include "story/lines/AutoPlay.h"
#include "story/lines/SayDialog.h"
#include "story/lines/Writer.h"
#include "story/menus/MenuDialogEdit.h"
#include "story/menus/MenuOption.h"
#include "story/saves/SaveManager.h"
#include "story/saves/SaveScript.h"
#include "story/stage/Character.h"

using namespace engine;
using namespace vym;

namespace {

// A story of one scene, read as a player reads it.
class StoryTest : public testing::Test {
 protected:
  // The $ marks where a test's blocks go, so no other $ may stand before it. Each scene begins
  // with trust at 0, and saves under the same key whatever name it is loaded by.
  static constexpr const char* scene = R"(
<Scene>
  <Canvas name="DialogBoxes"><SayDialog name="narration">
    <also><Writer targetTextObject="storyText"/><DialogInput/></also><Label name="storyText" size="1000 300"/>
  </SayDialog></Canvas>
  <Node name="Characters" tag="CharactersTag"/>
  <StoryScript name="Story"><also><CharacterManagement/></also></StoryScript>
  <SaveScript name="Saves" autoSave="true" saveDataKey="Story1saveDataKey"/>
  <SaveData/>
  <Flowchart name="Evening"><set field="variables">{"trust": 0}</set>$</Flowchart>
</Scene>)";

  void Open(const std::string& blocks, const char* name = "Story1") {
    // Just the first call makes the app, on an empty scene; the real one is put in and loaded
    // below, the same way as in later calls.
    if (!app) {
      app = std::make_unique<TestApp>(std::map<std::string, std::string>{
          {"Scenes/First.xml", "<Scene/>"},
          {"ScriptableObjects/DialogueCostData.json",
           R"({"data": {"costData": [{"list": [{"type": "COIN", "cost": 40}]}]}})"}});
      Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    }
    VymFirebaseInitialize::IsFirebaseInited = true;
    std::string text = scene;
    // One character is replaced, once, so a $ within the blocks, as in {$name}, stays as it is.
    text.replace(text.find('$'), 1, blocks);
    app->Put("Scenes/" + std::string(name) + ".xml", text);
    Scenes::Load(name);
    // Gives blocks that begin with the scene time to start. Tests that measure time have to count
    // this tenth of a second.
    app->Run(0.1);
  }
  void Relaunch(const std::string& blocks) {
    app->End();
    app->Launch();
    // Open mounts the content only when it makes the app, which it doesn't do here, so it is done
    // by hand after the launch.
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    Open(blocks);
  }

  // Looked up anew at each call, because every Open brings a new scene with another writer. It is
  // null where there is none.
  static Writer* Box() { return Scenes::Find<Writer>(); }
  // What stands there; the rest of a line that is still written is not seen.
  static std::string Line() { return Box() ? Box()->Text() : ""; }
  // The first tap completes a line, the next one goes on.
  void Tap() {
    Finger::Tap({540, 1600});
    app->Run(0.1);
  }
  void Read(int lines) {
    // Two taps a line, one to complete it and one to go on, so Read(2) taps four times.
    for (int i = 0; i < 2 * lines; ++i) Tap();
  }
  static std::vector<std::string> Answers() {
    std::vector<std::string> answers;
    for (MenuOption* option : Scenes::FindAll<MenuOption>()) answers.push_back(option->optionText->Text());
    return answers;
  }
  void Answer(const std::string& text) {
    for (MenuOption* option : Scenes::FindAll<MenuOption>()) {
      // Returns right after the tap instead of looking at further options, since an answer can
      // close the menu they belong to.
      if (option->optionText->Text() == text) return Finger::Tap(option->node), app->Run(0.2);
    }
    ADD_FAILURE() << "no answer " << text;
  }

  // Empty until the first Open, so a test can't run time or tap before that.
  std::unique_ptr<TestApp> app;
};

}  // namespace

TEST_F(StoryTest, ATapCompletesALineAndTheNextGoesOn) {
  // The name looks like a tag in both notations, the story's {x} and the label's <b>. It has to
  // come out as plain text, which a joiner behind each opening bracket brings about.
  GameConstants::PlayerName = "{x}<b>";
  Open(
      "<Block name='A' when='start'><SayDialogEdit>A long first line for {$name}, who reads "
      "it.</SayDialogEdit>"
      "<SayDialogEdit>Second{w=abc}.</SayDialogEdit><SayDialogEdit>Third</SayDialogEdit></Block>");
  const std::string first =
      "A long first line for {\u2060x}<\u2060b>, who reads it.";  // the joiners are never seen
  auto* heroine = Node::Create("You")->Add<Character>();
  heroine->nameText = "{$name}";
  EXPECT_EQ(heroine->DisplayName(), "{\u2060x}<\u2060b>");
  Label* label = Box()->node->GetBelow<Label>();
  // With the tenth of a second from Open, half a second has passed: 30 a second makes 15 letters.
  app->Run(0.4);
  EXPECT_NEAR(label->VisibleCharacters(), 15, 2) << "30 a second";
  Tap();
  EXPECT_TRUE(Box()->IsWaitingForInput());
  EXPECT_EQ(flow::NarrativeLog::GetLines().back().text, first);
  // From the same point, a finger that moves by 60 is swiping, while the one further down that
  // moves by 30 still counts as a tap.
  Finger::Drag({540, 1600}, {60, 0}, 2);
  app->Run(0.1);
  EXPECT_EQ(flow::NarrativeLog::GetLines().size(), 1u) << "a swipe is no tap";
  // With the store open the tap must not reach the story. The flag has to be taken back
  // afterwards, or the next tap would be lost too.
  GameConstants::isStoreLoaded = true;
  Tap();
  EXPECT_EQ(flow::NarrativeLog::GetLines().size(), 1u) << "something lies over the story";
  GameConstants::isStoreLoaded = false;
  Finger::Drag({540, 1600}, {30, 0}, 2);
  // "Second" takes 0.2 seconds to write and the wait one more, so the line needs 1.2. After 1.1 it
  // is logged but not yet finished; half a second later it is.
  app->Run(1.1);
  EXPECT_EQ(flow::NarrativeLog::GetLines().size(), 2u);
  EXPECT_FALSE(Box()->IsWaitingForInput()) << "a wait without a number lasts a second";
  app->Run(0.5);
  EXPECT_TRUE(Box()->IsWaitingForInput());
  // The space bar goes on just as a tap does.
  Input::PressKey(Key::Space);
  app->Run(0.1);
  EXPECT_EQ(Line(), "Third");
}

TEST_F(StoryTest, WhoListensHearsWhatAWriterDoes) {
  using State = flow::FlowSignals::WriterState;
  std::string heard;
  int glyphs = 0;
  // The line waits for a message, so that the listeners are in place before its first letter is
  // written.
  Open("<Block name='A' when='message' message='go'><SayDialogEdit>Hi</SayDialogEdit></Block>");
  Component* listener = Scenes::Find<StoryScript>();
  // The state's number picks its letter: 0 is s, 1 is p, 2 is r and 3 is e. Together with the i
  // for input they spell out the order of events.
  flow::FlowSignals::OnWriterState->Add(
      {listener, [&](Component*, State state) { heard += "spre"[int(state)]; }});
  flow::FlowSignals::OnWriterGlyph->Add({listener, [&](Component*) { ++glyphs; }});
  flow::FlowSignals::OnWriterInput->Add({listener, [&](Component*) { heard += "i"; }});
  flow::Flowchart::BroadcastMessage("go");
  // A second is plenty for two letters, so the writer is already waiting and a single tap ends the
  // line.
  app->Run(1);
  Tap();
  EXPECT_EQ(heard, "spire") << "start, pause, input, resume, end";
  EXPECT_GE(glyphs, 2);
  Box()->SetTextColor({1, 0, 0, 1});
  // Changes the alpha alone; the red set just before has to survive it.
  Box()->SetTextAlpha(0.5f);
  EXPECT_EQ(Box()->node->GetBelow<Label>()->GetColor(), (Color{1, 0, 0, 0.5f}));
}

TEST_F(StoryTest, ALineCanGoOnBehindTheLastOne) {
  Open(
      "<Block name='A' when='start'><SayDialogEdit>Come</SayDialogEdit><SayDialogEdit extendPrevious='true'>"
      "{color=red}in{/color}</SayDialogEdit><SayDialogEdit extendPrevious='true'>{color=rde}!</SayDialogEdit>"
      "</Block>");
  Read(2);
  // The joining blank goes before a word but not before the exclamation mark. The tag with the
  // unknown colour is dropped, while the text behind it stays.
  EXPECT_EQ(Line(), "Come <color=red>in</color>!") << "files don't keep the blank; no colour is called rde";
}

TEST_F(StoryTest, ArabicPagesComeInTheirOrder) {
  Open("");
  // Set between the two scenes, so that the app is running and the language is known before the
  // Arabic line is written.
  GameConstants::currentLanguage = "Arabic";
  Open("<Block name='A' when='start'><SayDialogEdit>{w=1}سلام{wc}فصل</SayDialogEdit></Block>", "Story12");
  app->Run(0.2);
  // The text holds its signs from last to first, in their joined shapes, ready to be drawn from
  // left to right. Lam and alef become one sign, so four letters turn into three. It already
  // stands there during the one-second wait.
  EXPECT_EQ(Line(), "ﻡﻼﺳ ");
  // Gets past that wait, so that the tap answers the {wc}, which clears the page for the second
  // word.
  app->Run(1);
  Tap();
  EXPECT_EQ(Line(), "ﻞﺼﻓ ");
}

// Arabic comes at once, but nobody reads it faster.
TEST_F(StoryTest, AutoPlayLeavesTheSameTimeToReadInEveryScript) {
  Open("");
  // Every measurement gets a scene name of its own, from Story201 to Story204.
  int story = 200;
  auto secondsOfALine = [&](const char* language, const std::string& letter, float speed) {
    GameConstants::currentLanguage = language;
    Writer::writingspeedmultiplier = speed;
    std::string line;
    for (int i = 0; i < 60; ++i) line += letter;
    // The second line is one letter long and just marks the end of the first: once it is in the
    // log, the first has been written and read.
    Open("<Block name='A' when='start'><SayDialogEdit>" + line + "</SayDialogEdit><SayDialogEdit>" + letter +
             "</SayDialogEdit></Block>",
         fmt::format("Story{}", ++story).c_str());
    AutoPlay::isAutoPlayON = true;
    // The count starts a tenth of a second late, which the tolerance covers. The log has to begin
    // empty in each scene, or the wait would end at once; the limit of 20 seconds keeps a story
    // that is stuck from running forever.
    double begin = Clock::Game();
    while (flow::NarrativeLog::GetLines().size() < 2 && Clock::Game() < begin + 20) app->Frames(1);
    return Clock::Game() - begin;
  };
  for (float speed : {1.f, 4.f}) {
    double english = secondsOfALine("English", "a", speed);
    // Sixty letters at 15 a second times the speed, and one second to finish reading: 5 seconds at
    // speed 1 and 2 at speed 4.
    EXPECT_NEAR(english, 60 / (15 * speed) + 1, 0.3);
    EXPECT_NEAR(secondsOfALine("Arabic", "س", speed), english, 0.3);
  }
}

// A chat's box stays through the whole chapter.
TEST_F(StoryTest, AnotherSpeedCountsFromTheNextLineOn) {
  std::string line = "<SayDialogEdit>" + std::string(60, 'a') + "</SayDialogEdit>";
  auto secondsToWrite = [this] {
    double begin = Clock::Game();
    while (!Box()->IsWaitingForInput()) app->Frames();
    return Clock::Game() - begin;
  };
  Writer::writingspeedmultiplier = 1.f;
  Open("<Block name='A' when='start'>" + line + line + "</Block>");
  // Sixty letters at 15 a second take 4 seconds, a tenth of which Open has used up.
  EXPECT_NEAR(secondsToWrite(), 4, 0.3);
  // The first line is complete by now, and the writer stays the same one, so the new speed has to
  // be picked up by the next line. At 120 letters a second that takes half a second, less the
  // tenth spent in Tap.
  Writer::writingspeedmultiplier = 8.f;
  Tap();
  EXPECT_NEAR(secondsToWrite(), 0.4, 0.2);
}

TEST_F(StoryTest, AnswersLeadOnAndWhatIsBoughtIsFree) {
  Have({100});
  // Five answers, three of which are shown: one is hidden outright, and one leads back to Ask,
  // which counts as visited because it is running.
  const char* blocks =
      "<Block name='Ask' when='start'><MenuEdit targetBlock='End' hideThisOption='true'>Hidden</MenuEdit>"
      "<MenuEdit targetBlock='End' isParallel='true' parallelID='2'>Track</MenuEdit>"
      "<MenuEdit targetBlock='End' isCoinUnlock='true' coinsID='3'>Paid</MenuEdit>"
      "<MenuEdit targetBlock='Ask' hideIfVisited='true'>Visited</MenuEdit>"
      "<MenuEdit targetBlock='End' interactable='false'>Closed</MenuEdit></Block>"
      "<Block name='End'><SetVariable variable='trust' to='Add' value='1'/></Block>";
  // Asks for the active flowchart at each call, since another Open replaces it. A scene has to be
  // open by then.
  auto trust = [] { return flow::ToText(*flow::Flowchart::Active()[0]->GetVariable("trust")); };
  Have({100});
  GameConstants::UnlockDialogue(3);
  Open(blocks);
  EXPECT_EQ(Answers(), (std::vector<std::string>{"Track", "Paid", "Closed"}));
  // A closed answer is shown but takes no tap, so trust stays at 0 and the menu stays open for the
  // next answer.
  Answer("Closed");
  EXPECT_EQ(trust(), "0");
  Answer("Paid");
  EXPECT_EQ(trust(), "1");
  EXPECT_TRUE(Answers().empty());
  // Dialogue 3 was unlocked beforehand, so the paid answer leaves the purse at its 100.
  EXPECT_EQ(StoreConstants::totalCoins, 100);
  Open(blocks);
  Answer("Track");
  // The parallel track is remembered by its ID, under a key made from the current chapter's
  // number.
  EXPECT_EQ(In(Store::Synced).GetInt(fmt::format("S1C{}parallel", GameConstants::combinedChapterNumber()), 0),
            2);
}

// Screens of the game can ask like a story does.
TEST_F(StoryTest, AnAnswerCanCallBackAndAMenuCanBeLeft) {
  Open(
      "<Block name='Ask' when='start'><MenuEdit targetBlock='End'>One</MenuEdit></Block>"
      "<Block name='End'><SetVariable variable='trust' to='Add' value='1'/></Block>");
  AnswerMenu* menu = AnswerMenu::Waiting();
  // Everything below works on this menu, so the test stops here if none is waiting.
  ASSERT_TRUE(menu);
  int called = 0;
  menu->AddOption({.text = "Two", .callback = {menu, [&] { ++called; }}});
  // The order is open from here on, which is why the answer is found by its text.
  menu->Shuffle();
  Answer("Two");
  EXPECT_EQ(called, 1);
  EXPECT_TRUE(Answers().empty());
  flow::Flowchart* flowchart = flow::Flowchart::Active()[0];
  menu->ResumeCallback(flowchart->FindBlock("End"));
  app->Run(0.1);
  // Exactly 1 also shows that answering "Two" ran just its callback: had End run then as well,
  // trust would be 2.
  EXPECT_EQ(flow::ToText(*flowchart->GetVariable("trust")), "1");
}

TEST_F(StoryTest, WhoDoesNotAnswerInTimeIsAnsweredFor) {
  Open(
      "<Block name='Ask' when='start'><MenuEdit targetBlock='A'>One</MenuEdit>"
      "<MenuTimer duration='5' targetBlock='B'/></Block>"
      "<Block name='A'/><Block name='B'><SetVariable variable='trust' value='7'/></Block>");
  auto trust = [] { return flow::ToText(*flow::Flowchart::Active()[0]->GetVariable("trust")); };
  // With the tenth from Open, 4.1 of the timer's 5 seconds are gone.
  app->Run(4);
  auto* above = Node::Create("tray")->Add<Image>();
  flow::Hold::By(above);
  // Twice the timer's length passes under the hold without an answer being given.
  app->Run(10);
  EXPECT_EQ(Answers().size(), 1u);
  // Nobody lifts the hold by hand; it has to end with the one who held it.
  Destroy(above->node);  // however it ends
  // Some 0.9 seconds were left when the hold began, so 1.2 are enough for the timer to go on to
  // block B.
  app->Run(1.2);
  EXPECT_EQ(trust(), "7");
  EXPECT_TRUE(Answers().empty());
}

TEST_F(StoryTest, IsTakenUpWhereItWasLeft) {
  const std::string start =
      "<Block name='Start'><SavePoint isStartPoint='true'/><SayDialogEdit>One</SayDialogEdit><Call "
      "target='Later'/></Block>";
  // The save point stands behind the variable and before "Two", so it keeps trust at 5 and
  // continues with that line. It names no key of its own; Scenery waits for it by the name of the
  // block it stands in.
  const std::string later =
      "<Block name='Later'><SetVariable variable='trust' "
      "value='5'/><SavePoint/><SayDialogEdit>Two</SayDialogEdit>"
      "<SayDialogEdit>Three</SayDialogEdit></Block>"
      "<Block name='Scenery' when='savePointLoaded' savePointKeys='Later'><SetVariable variable='trust' "
      "to='Add' "
      "value='1'/></Block>";
  auto line = [] {
    return flow::NarrativeLog::GetLines().empty() ? "" : flow::NarrativeLog::GetLines().back().text;
  };
  auto trust = [] { return flow::ToText(*flow::Flowchart::Active()[0]->GetVariable("trust")); };
  Open(start + later);
  EXPECT_EQ(line(), "One");
  Read(2);
  EXPECT_EQ(line(), "Three");
  // Passing a save point is not loading it: Scenery has not run, or this would be 6.
  EXPECT_EQ(trust(), "5");

  Relaunch(start + later);
  EXPECT_EQ(line(), "Two");
  // "One" comes back from the save, and "Two" is said anew.
  EXPECT_EQ(flow::NarrativeLog::GetLines().size(), 2u);
  EXPECT_EQ(trust(), "6") << "the block that waits for the save point has run";

  // Goes back from the save point in Later to the one at the start.
  SaveScript::Instance()->Rewind();
  app->Run(0.2);
  EXPECT_EQ(line(), "One");

  Relaunch(
      "<Block name='New'><SavePoint isStartPoint='true'/><SayDialogEdit>Another "
      "story</SayDialogEdit></Block>");
  EXPECT_EQ(line(), "Another story") << "a place that the story no longer has";

  // The app has to write what is pending and end before the file is spoilt, or it could write over
  // the damage.
  DataFiles::Flush();
  app->End();
  // Text that breaks off in the middle, as a file does that was not written to its end.
  std::ofstream(app->folder / *SaveManager::GetFullFilePath("Story1saveDataKey"))
      << "{\"version\":1,\"savePoints\":[\"{\"";
  // Without the earlier copy there is nothing to fall back on, so the story has to begin again.
  std::filesystem::remove(app->folder / (*SaveManager::GetFullFilePath("Story1saveDataKey") + ".previous"));
  app->Launch();
  Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
  Open(start + later);
  EXPECT_EQ(line(), "One");
  // The damaged file is set aside under another name and not thrown away.
  EXPECT_TRUE(std::filesystem::exists(app->folder /
                                      (*SaveManager::GetFullFilePath("Story1saveDataKey") + ".unreadable1")));
  ExpectErrors("is damaged");
}

TEST_F(StoryTest, AQuestionRightBehindASavePointIsAskedAgainAndNothingElse) {
  const char* blocks =
      "<Block name='Start'><SavePoint isStartPoint='true'/><SayDialogEdit>One</SayDialogEdit>"
      "<Call target='Ask'/></Block><Block name='Ask'><SavePoint/><MenuEdit targetBlock='End'>Yes</MenuEdit>"
      "</Block><Block name='End'/>";
  Open(blocks);
  Read(1);
  ASSERT_EQ(Answers(), std::vector<std::string>{"Yes"});
  Relaunch(blocks);
  // Leaves time for a story that wrongly starts over to show itself in the log.
  app->Run(3);
  EXPECT_EQ(Answers(), std::vector<std::string>{"Yes"});
  // The one line is "One", brought back from the save. Were the start block to run again, it would
  // be logged twice.
  EXPECT_EQ(flow::NarrativeLog::GetLines().size(), 1u) << "the chapter has not begun a second time";
}

TEST_F(StoryTest, MistakesAreTold) {
  int scene = 1;
  for (auto [mistake, told] :
       {std::pair{"<SayDialogEdit character='You' expression='smilee'>Hm</SayDialogEdit>", "'smilee'"},
        {"<If variable='trst'/><End/>", "'trst'"},
        {"<MenuEdit>Onwards</MenuEdit>", "'Onwards'"},
        {"<Call/>", "no block to call"}}) {
    // The mistake's text closes the template's flowchart, puts a character beside it and opens a
    // second one, which the template's own closing tag then ends. So 'You' exists, and just the
    // expression is wrong.
    Open(fmt::format("</Flowchart><Character name='You'/><Flowchart><Block when='start'>{}</Block>", mistake),
         fmt::format("Story{}", ++scene).c_str());
    // The log isn't emptied between the cases, but each text looked for belongs to one mistake
    // alone.
    EXPECT_TRUE(std::ranges::any_of(Log::Recent(), [told](const auto& line) {
      return line.text.find(told) != std::string::npos;
    })) << mistake;
  }
  ExpectErrors("there is no block to call");
}

// Whatever an author gets wrong is told, and the story goes on.
TEST_F(StoryTest, MistakesDoNotStopIt) {
  // First come tags with useless values or unknown names, then commands without the attributes
  // they need. A readable line on either side shows that the story got past both.
  Open(
      "<Block name='A' when='start'><SayDialogEdit>{punch=a,b,c}{audio}{nonsense}{size=x}Still "
      "here</SayDialogEdit>"
      "<ChangeBGTo/><ShowProp/><MoveToView/><PlaySound/><SetVariable/><MenuTimer/><Call/>"
      "<SayDialogEdit>And here</SayDialogEdit></Block>");
  EXPECT_EQ(flow::NarrativeLog::GetLines().back().text, "Still here");
  // Counted while the first line still stands, before the commands behind it have had their turn.
  int warnings = Log::Count(Log::Level::Warning);
  EXPECT_GT(warnings, 0);
  Read(1);
  app->Run(1);
  EXPECT_EQ(flow::NarrativeLog::GetLines().back().text, "And here");
  ExpectErrors("there is no variable ''");
  ExpectErrors("there is no block to call");
}
