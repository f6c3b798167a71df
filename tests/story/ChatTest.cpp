/*
 * Plays chat stories through real taps and checks the bubbles, menus and saves that come out of
 * them. Open builds a scene around the given blocks; Read, Answer and Wait then move through it as
 * a player would, and ComeBack leaves and loads it again from what was saved. What was read is
 * recognised by the itemId of lines and options, so these numbers have to stay the same between
 * visits. Two tests at the end leave the chat scene aside, one for the sliding list and one for
 * the emoji table.
 */
#include <gtest/gtest.h>

#include "engine/Finger.h"
#include "engine/TestApp.h"
#include "engine/app/Log.h"
#include "engine/text/Label.h"
#include "engine/widgets/TextField.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConstants.h"
#include "story/chats/StoryEmojiSettings.h"
#include "story/chats/TextBubbleChat.h"
#include "story/chats/TextDialog.h"
#include "story/lines/Writer.h"
#include "story/menus/AnswerMenu.h"
#include "story/menus/MenuOption.h"
#include "story/saves/SaveManager.h"
#include "story/saves/SaveScript.h"
#include "story/stage/Character.h"

using namespace engine;
using namespace vym;

namespace {

// Both ends are included. Odd lines are Dee's and even ones are the player's, so neighbours stand
// on different sides.
std::string Lines(int first, int last) {
  std::string lines;
  for (int i = first; i <= last; ++i) {
    lines += fmt::format("<Say itemId='{0}' character='{1}'>Line {0}</Say>", i, i % 2 ? "Dee" : "You");
  }
  return lines;
}

// A chat with the shipped templates, read as a player reads it.
class ChatTest : public testing::Test {
 protected:
  // The blocks are put inside a block that is already open, so they have to close it themselves. A
  // second call keeps the app and with it the saves, which lets a test replace the story under the
  // same name as an update would.
  void Open(const std::string& blocks) {
    if (!app) app = std::make_unique<TestApp>();
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    VymFirebaseInitialize::IsFirebaseInited = true;
    app->Put("Scenes/Away.xml", "<Scene/>");
    app->Put("Scenes/Story158.xml", R"(
<Scene>
  <Node name="Characters" tag="CharactersTag"><Character name="You"/><Character name="Dee"/></Node>
  <Use template="Story/ChatCanvas"/>
  <StoryScript name="Story"><also><CharacterManagement/><SaveData/></also></StoryScript>
  <SaveScript name="Saves" autoSave="true" saveDataKey="Story158saveDataKey"/>
  <Flowchart name="Night">
    <Block name="Start"><SavePoint isStartPoint="true"/><SetSayDialog/><SetMenuDialogEdited/>)" +
                                        blocks + "</Flowchart></Scene>");
    Scenes::Load("Story158");
    app->Run(0.3);
  }
  // The empty scene in between takes the story down completely, so what stands there afterwards
  // was rebuilt from the save.
  void ComeBack() {
    Scenes::Load("Away");
    app->Run(0.1);
    Scenes::Load("Story158");
    app->Run(0.1);
  }

  // From top to bottom.
  static std::vector<std::string> Bubbles() {
    std::vector<std::string> texts;
    for (auto* bubble : Scenes::FindAll<TextBubbleChat>()) texts.push_back(bubble->storyText->Text());
    return texts;
  }
  // Needs at least one bubble, since back() of an empty list is undefined.
  static TextBubbleChat* Latest() { return Scenes::FindAll<TextBubbleChat>().back(); }
  // Until a line stands there and waits.
  void Wait() {
    // A line waiting for a tap or an open menu ends the wait. After 300 frames it gives up without
    // failing, and the test's next check has to notice.
    auto* writer = Scenes::Find<Writer>();
    for (int i = 0; i < 300 && !writer->IsWaitingForInput() && !AnswerMenu::Waiting(); ++i) app->Frames();
  }
  void Read(int lines) {
    for (int i = 0; i < lines; ++i) {
      Wait();
      Finger::Tap({540, 900});
      app->Frames(3);
    }
    Wait();
  }
  void Answer(const std::string& text) {
    for (MenuOption* option : Scenes::FindAll<MenuOption>()) {
      // The label has to match exactly. A missing answer is recorded as a failure, but the test
      // goes on.
      if (option->optionText->Text() == text) return Finger::Tap(option->node), Wait();
    }
    ADD_FAILURE() << "no answer " << text;
  }

  std::unique_ptr<TestApp> app;
};

}  // namespace

TEST_F(ChatTest, ItGoesOnWhereItWasLeft) {
  std::string menu =
      "<MenuEdit itemId='{0}' targetBlock='{1}'>{1}</MenuEdit>"
      "<MenuEdit itemId='{2}' targetBlock='Other'>No</MenuEdit></Block>"
      "<Block name='{1}'><SavePoint/>";
  // The pattern is put together at run time, so it needs fmt::runtime in place of the compile-time
  // check. Each question closes the block it stands in and opens the one its first option leads
  // to, with a save point at its start.
  auto ask = [&](int id, const char* next) { return fmt::format(fmt::runtime(menu), id, next, id + 1); };
  Open(Lines(1, 8) + ask(101, "One") + "<Wait duration='60'/>" + Lines(9, 16) + ask(103, "Two") +
       Lines(17, 20) + ask(105, "Three") + Lines(21, 30) + "</Block><Block name='Other'/>");
  Read(8);
  Answer("One");
  // This lets the story's own wait of 60 seconds pass. Coming back below takes a fraction of a
  // second, so a wait that was repeated would leave the later lines missing.
  app->Run(60);
  Read(8);
  Answer("Two");
  Read(4);
  Answer("Three");
  Read(5);
  EXPECT_EQ(Bubbles().back(), "Line 26");
  SaveManager& saves = SaveManager::Instance();
  // One for the start and one for each of the three answers.
  EXPECT_EQ(saves.NumSavePoints(), 4);

  ComeBack();
  ASSERT_EQ(Bubbles().size(), 19u);
  EXPECT_EQ(Bubbles().front(), "Line 7");
  EXPECT_EQ(Bubbles().back(), "Line 25");
  Wait();
  EXPECT_EQ(Bubbles().back(), "Line 26");
  EXPECT_EQ(saves.NumSavePoints(), 4) << "they were passed once more, and are no new ones";

  // To the save point before the latest, and what was read after it is forgotten.
  saves.Rewind();
  app->Run(0.2);
  Wait();
  EXPECT_EQ(Bubbles().back(), "Line 17");
  Read(4);
  ASSERT_TRUE(AnswerMenu::Waiting());
  EXPECT_EQ(AnswerMenu::Waiting()->DisplayedOptionsCount(), 2);
  Answer("Three");
  EXPECT_EQ(Bubbles().back(), "Line 21");
}

// A newer version of the story asks in the middle of what was read: once.
TEST_F(ChatTest, AQuestionThatIsNewIsAskedOnTheWay) {
  auto ask = [](int id, const char* next) {
    return fmt::format("<MenuEdit itemId='{0}' targetBlock='{1}'>{1}</MenuEdit></Block><Block name='{1}'>",
                       id, next);
  };
  std::string later = Lines(11, 20) + ask(103, "Later") + Lines(21, 30) + "</Block>";
  Open(Lines(1, 10) + later);
  Read(20);
  Answer("Later");
  Read(2);
  Open(Lines(1, 10) + ask(101, "New") + later);
  app->Run(1);
  EXPECT_EQ(Bubbles().back(), "Line 10");
  Answer("New");
  for (int visit : {1, 2}) {
    app->Run(1);
    EXPECT_EQ(Bubbles().back(), "Line 23") << visit;
    EXPECT_FALSE(AnswerMenu::Waiting()) << visit;
    ComeBack();
  }
}

TEST_F(ChatTest, AMenuThatComesBackWaitsEachTime) {
  Open(Lines(1, 1) +
       "<Call target='Ask'/></Block><Block name='Ask'>"
       "<MenuEdit itemId='11' targetBlock='A'>A</MenuEdit><MenuEdit itemId='12' targetBlock='B'>B</MenuEdit>"
       "</Block><Block name='A'>" +
       Lines(2, 2) + "<Call target='Ask'/></Block><Block name='B'>" + Lines(3, 3) +
       "<Call target='Ask'/></Block>");
  Read(1);
  // The same menu is reached again after each answer. Remembered answers must not be used while
  // playing, or the second A would be chosen without the player, and the extra second gives that
  // time to happen.
  for (const char* answer : {"B", "A", "A"}) {
    Answer(answer);
    Read(1);
    app->Run(1);
    ASSERT_TRUE(AnswerMenu::Waiting()) << answer;
  }
  ComeBack();
  app->Run(1);
  ASSERT_TRUE(AnswerMenu::Waiting());
  EXPECT_EQ(Bubbles(), (std::vector<std::string>{"Line 1", "Line 3", "Line 2"})) << "in the order of before";
  Answer("B");
  EXPECT_TRUE(Scenes::Find<Writer>()->IsWaitingForInput()) << "lines wait again too";
}

TEST_F(ChatTest, EachWritesOnTheirSide) {
  Open(R"(<Say itemId="1" character="Dee">Hi {$name} 🙂</Say><Say itemId="2" character="You">no</Say>
<Say itemId="3">00:58</Say><Say itemId="4" character="You" description="thinking">help</Say></Block>)");
  auto side = [] { return Latest()->node->name; };
  // Long enough for the bubble to appear and too short for the line to be finished.
  app->Run(0.1);
  EXPECT_EQ(side(), "left");
  EXPECT_TRUE(Latest()->IsTyping());
  Wait();
  EXPECT_FALSE(Latest()->IsTyping());
  // The name is the default one, as none was chosen, and the emoji has become a sprite tag. The
  // third line has no character and so goes to the centre; the description selects the thinking
  // bubble.
  EXPECT_EQ(Latest()->storyText->Text(), "Hi Sophia <sprite name=\"smile\">");
  for (const char* expected : {"right", "centre", "rightThinking"}) {
    Read(1);
    EXPECT_EQ(side(), expected);
  }
}

TEST_F(ChatTest, ALineThatCannotBeShownDoesNotStopTheStory) {
  // This first call is there to create the app, so that the dialog template can be replaced before
  // the real story is opened.
  Open("</Block>");
  app->Put(
      "Story/TextDialogChat.xml",
      "<TextDialog bubbleList='list'><also><WriterForTextDialog/></also><Node name='list'/></TextDialog>");
  // Open closes a flowchart after the blocks. The text therefore ends its own, adds the node
  // beside it and begins another one to be closed.
  Open(Lines(1, 3) +
       "<SetActive target='Away'/></Block></Flowchart><Node name='Away' active='false'/><Flowchart>");
  // No line is tapped, so the node can be found active only if the story ran past all three lines.
  app->Run(0.5);
  EXPECT_TRUE(Scenes::FindNode("Away"));
  auto told = std::ranges::count_if(Log::Recent(), [](const auto& line) {
    return line.text.find("no bubble template") != std::string::npos;
  });
  EXPECT_EQ(told, 2) << "once for each side";
}

TEST_F(ChatTest, ItAsksForTheNameOnce) {
  Open("<ShowChatCustomization itemId='1'>Who is writing?</ShowChatCustomization>" + Lines(2, 3) +
       "</Block>");
  auto* field = Scenes::Find<TextField>();
  ASSERT_TRUE(field);
  // Removes whatever the field suggests, so the name comes from the typed text alone.
  field->SetText("");
  Finger::Tap(field->node);
  // Spaces at the ends, braces, marks and the emoji are dropped, and each word gets one capital
  // followed by small letters.
  Input::TypeText("  mARY{!} 🙂lou!");
  Finger::Tap(Scenes::FindNode("done"));
  app->Frames(3);
  EXPECT_EQ(*GameConstants::PlayerName, "Mary Lou");
  EXPECT_FALSE(Scenes::Find<TextField>());
  Wait();
  EXPECT_EQ(Bubbles(), std::vector<std::string>{"Line 2"}) << "the tap on the button is none on the line";
  // The answered question is passed like a known line and must not open again.
  ComeBack();
  EXPECT_FALSE(Scenes::Find<TextField>());
}

// On older phones the messages stand on a ground of their own, and no view scrolls them.
TEST(TextDialogTest, AListWithoutAViewSlidesUp) {
  TestApp app(
      {{"Scenes/First.xml",
        "<Scene><Canvas><TextDialog name='messages' leftBubblePrefab='Bubble' rightBubblePrefab='Bubble' "
        "centreBubblePrefab='Bubble'><also><CanvasGroup/><WriterForTextDialog/><DialogInput/></also>"
        "<Node name='bubbleList'><also><VerticalGroup controlHeight='true'/><SizeFitter "
        "height='true'/></also>"
        "</Node></TextDialog></Canvas></Scene>"},
       {"Bubble.xml",
        "<TextBubbleChat size='300 80'><also><Image/><LayoutElement preferred='300 80'/></also>"
        "<Label name='storyText'/></TextBubbleChat>"}});
  app.Run(0.1);
  auto* dialog = Scenes::Find<TextDialog>();
  Node* list = Scenes::FindNode("bubbleList");
  float before = list->LocalPosition().y;
  dialog->Say({.text = "Hello"});
  app.Run(1);
  // One bubble is 80 high, so the list has to move up by just that. The second before it gives the
  // slide time to end.
  EXPECT_NEAR(list->LocalPosition().y - before, 80, 1);
}

TEST(StoryEmojiTest, LongerSequencesComeFirstAndMistakesAreTold) {
  TestApp app;
  // Needed because the names in the table are checked against the built sprite asset.
  Resources::MountBehind(Resources::Folder(TALEVORA_BUILT));
  StoryEmojiSettings settings{
      .activeSpriteAsset = "UI/Emoji",
      .emojiEntries = {{"👨", "smile"}, {"👨‍👩‍👧", "heart"}, {"👍", "nowhere"}}};
  // Twelve empty entries and the one with an unknown sprite make 13 mistakes, one more than the
  // number of warnings that may come out.
  for (int i = 0; i < 12; ++i) settings.emojiEntries.push_back({});
  int before = Log::Count(Log::Level::Warning);
  settings.Validate();
  EXPECT_EQ(Log::Count(Log::Level::Warning) - before, 12) << "of 13";
  // The family begins with the same sign as the first entry, so a shorter match tried first would
  // leave its other signs behind. Text inside braces is a tag and stays as it is. The thumb is
  // listed, but its sprite does not exist, so it gets the placeholder.
  EXPECT_EQ(
      StoryEmojiTextProcessor::ReplaceSupportedEmoji("👨‍👩‍👧{color=👨}👨 👍", settings),
      "{emoji=heart}{color=👨}{emoji=smile} {emoji=.notdef}");
  EXPECT_EQ(settings.TryGetSpriteName("👍"), ".notdef");
  // Text without an entry gives no name at all, which differs from the placeholder for an entry
  // whose sprite is missing.
  EXPECT_EQ(settings.TryGetSpriteName("no emoji"), std::nullopt);
  EXPECT_TRUE(settings.IsStorySupported(158));
  EXPECT_FALSE(settings.IsStorySupported(159));
  // With the rule on, stories above the minimum are supported too. The bound itself is excluded,
  // so 151 passes and 150 does not.
  settings.enableMinimumStoryRule = true;
  settings.minimumStoryIdExclusive = 150;
  EXPECT_TRUE(settings.IsStorySupported(151));
  EXPECT_FALSE(settings.IsStorySupported(150));
}
