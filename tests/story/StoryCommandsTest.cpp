#include <gtest/gtest.h>

#include "Told.h"
#include "chapter/play/Pause.h"
#include "engine/TestApp.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/picture/Drawing.h"
#include "engine/picture/Mask.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/picture/StageCamera.h"
#include "engine/text/Label.h"
#include "engine/widgets/Input.h"
#include "flow/Block.h"
#include "flow/Flowchart.h"
#include "flow/MusicManager.h"
#include "flow/NarrativeLog.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConstants.h"
#include "story/lines/SayDialog.h"
#include "story/lines/SayDialogEdit.h"
#include "story/lines/Writer.h"
#include "story/saves/SaveManager.h"
#include "story/stage/CameraManager.h"
#include "story/stage/ExpressionChange.h"

using namespace engine;
using namespace vym;

namespace {

constexpr const char* commandScene = R"(
<Scene>
  <StageCamera name="Camera"><also><ShaderEffect/></also></StageCamera>
  <SpriteRenderer name="Background"/>
  <View name="Center"/><View name="Door" at="5 1" viewSize="2"/>
  <Node name="Characters" tag="CharactersTag"><Character name="Maya" nameText="Maya">
    <also><ExpressionChange/></also>
    <Node name="expressions"/><Node name="expressions"/><Node name="expressions"/><Node name="expressions"/>
    <Node name="Highlights" active="false"/><Node name="Mask" active="false"/>
  </Character></Node>
  <Canvas name="DialogBoxes">
    <SayDialog name="left"><also><Writer targetTextObject="storyText"/></also><Label name="storyText"/></SayDialog>
    <SayDialog name="thinkingleft"><also><Writer targetTextObject="storyText"/></also><Label name="storyText"/></SayDialog>
    <SayDialog name="narration"><also><Writer targetTextObject="storyText"/></also><Label name="storyText"/></SayDialog>
  </Canvas>
  <SpriteRenderer name="OffScreenProp"><SpriteRenderer name="held"/><SpriteRenderer name="shine"/></SpriteRenderer>
  <CharacterManagement/><SaveScript name="Saves"/>
  <Node name="Love"/><PropHolder name="Hand" active="false"/>
  <PlotTwistHandler name="Twist" active="false"><Node name="plotTwistText"><also><Label/><TextLocalize/></also></Node></PlotTwistHandler>
  <AllBackgrounds BGs="Backgrounds/Cafe, Backgrounds/Letter" Props="Props/Letter" PropsObjects="Things/Lamp"/>
</Scene>)";

struct StoryCommands : testing::Test {
  // A scene whose flowchart consists of these commands.
  void Play(const std::string& commands, int story = 1) {
    std::string whole = commandScene;
    whole.insert(whole.rfind("</Scene>"), "<Flowchart name='Evening'><Block name='Start' when='start'>" +
                                              commands + "</Block></Flowchart>");
    app.reset();
    app = std::make_unique<TestApp>(std::map<std::string, std::string>{
        {"Scenes/First.xml", whole},
        {"Scenes/ChapterEndScreen.xml", "<Scene/>"},
        {"Things/Lamp.xml", "<Node name='Lamp'/>"},
        {"Shaders/Drunk.glsl", "void main() {}"},
        {"Shaders/Monochrome.glsl", "void main() {}"},
        {"Story/StoryToast.xml",
         "<StoryToast><Node name='content' size='300 90'><Label name='messageText'/></Node></StoryToast>"}});
    VymFirebaseInitialize::IsFirebaseInited = true;
    Place{story}.MakeCurrent();
    Run(0.2);
    flowchart = Scenes::Find<flow::Flowchart>();
  }
  void Run(double seconds) { app->Run(seconds); }

  // The line that stands there, in which box.
  std::string Said() {
    for (SayDialog* dialog : Scenes::FindAll<SayDialog>()) {
      if (dialog->GetWriter()->IsWriting()) return dialog->node->name + ": " + dialog->GetWriter()->Text();
    }
    return "";
  }
  void Tap() {
    for (int i = 0; i < 2; ++i) {  // the first one completes the line
      for (Writer* writer : Scenes::FindAll<Writer>()) writer->OnNextLineEvent();
      Run(0.1);
    }
  }
  bool IsOver() const { return !flowchart->HasExecutingBlocks(); }

  std::unique_ptr<TestApp> app;
  flow::Flowchart* flowchart = nullptr;
};

}  // namespace

TEST_F(StoryCommands, LinesFindTheirBoxAndFace) {
  Play(
      "<SayDialogEdit character='Maya' placement='left' description='Thinking' "
      "expression='SAD'>One</SayDialogEdit>"
      "<SayDialogEdit character='Maya' placement='middle' description='thinking'>Two</SayDialogEdit>"
      "<SayDialogEdit showAlways='false' showCount='0'>Never</SayDialogEdit>"
      "<SayDialogEdit character='Maya' placement='left'>Three</SayDialogEdit>");
  EXPECT_EQ(Said(), "thinkingleft: One");
  EXPECT_TRUE(Scenes::FindNode("Maya")->Child(3)->IsActive()) << "the sad face";
  EXPECT_EQ(*GameConstants::screen_id, "S1_Evening_Start");
  Tap();
  EXPECT_EQ(Said(), "narration: Two");
  Tap();
  EXPECT_EQ(Said(), "left: Three");
  Tap();
  EXPECT_TRUE(IsOver());
}

TEST_F(StoryCommands, BackgroundsAppearAndAreTold) {
  auto background = [] { return Scenes::FindNode("Background")->Get<SpriteRenderer>(); };
  Play("<ChangeBGTo backGroundName='Moon'/>");
  EXPECT_FALSE(background()->GetSprite());
  EXPECT_EQ(background()->GetColor(), Color(0, 0, 0, 1));
  EXPECT_EQ(Told("get_bg_change"), 0);
  Play("<ChangeBGTo backGroundName='Cafe'/>");
  EXPECT_EQ(background()->GetSprite().Name(), "Cafe");
  EXPECT_EQ(Told("get_bg_change"), 1);
  // The second one was read ahead with the line, and is there first.
  Play(
      "<SayDialogEdit>Look!</SayDialogEdit><ChangeBGTo backGroundName='Cafe'/>"
      "<ChangeBGTo backGroundName='Letter'/>");
  Tap();
  EXPECT_EQ(background()->GetSprite().Name(), "Letter");
}

TEST_F(StoryCommands, PropsHoldUpTheLaterStories) {
  for (int story : {16, 17}) {
    Play("<ShowProp propName='Letter'/>", story);
    Node* held = Scenes::FindPath("OffScreenProp/held");
    EXPECT_EQ(held->Get<SpriteRenderer>()->GetSprite().Name(), "Letter");
    EXPECT_EQ(IsOver(), story == 16);
    Run(2);
    EXPECT_TRUE(IsOver());
    EXPECT_FALSE(held->IsActive());
  }
}

TEST_F(StoryCommands, ThingsAreHeldUntilTheNextLine) {
  Play(
      "<ShowPropObject propName='Lamp'/><SayDialogEdit>One</SayDialogEdit><SayDialogEdit>Two</SayDialogEdit>"
      "<ShowPropObject propName='Lamp' manual='true'/><SayDialogEdit>Three</SayDialogEdit>"
      "<SayDialogEdit>Four</SayDialogEdit><HidePropObject/>");
  for (bool isHeld : {true, false, true, true, false}) {
    EXPECT_EQ(Scenes::FindNode("Lamp") != nullptr, isHeld) << Said();
    Tap();
  }
}

TEST_F(StoryCommands, AThingThatTheSceneLacksIsTold) {
  Play("<ShowPropObject propName='Lantern'/>");
  EXPECT_TRUE(IsOver());
  EXPECT_TRUE(std::ranges::any_of(Log::Recent(), [](const auto& line) {
    return line.level == Log::Level::Warning && line.text.find("'Lantern'") != line.text.npos;
  }));
}

TEST_F(StoryCommands, WhatChangesEverythingLeavesWithTheNextLine) {
  Play(
      "<ShowPlotTwistMessage messageLocalizationKey='bride'/><SayDialogEdit>One</SayDialogEdit>"
      "<SayDialogEdit>Two</SayDialogEdit>");
  EXPECT_TRUE(Scenes::FindNode("Twist"));
  Tap();
  EXPECT_EQ(Said(), "narration: Two");
  EXPECT_FALSE(Scenes::FindNode("Twist"));
}

TEST_F(StoryCommands, ALightFallsOnOneOfThem) {
  Play("<SetTriangle character='Maya' enable='true'/><Wait duration='1'/><SetTriangle character='Maya'/>");
  Node *light = Scenes::FindNode("Highlights", Hidden::Too), *dark = Scenes::FindNode("Mask", Hidden::Too);
  EXPECT_TRUE(light->IsActive());
  EXPECT_EQ(dark->Scale(), Vec2(1.2f, 1.2f));
  Run(1);
  EXPECT_FALSE(light->IsActive());
  EXPECT_EQ(dark->Scale(), Vec2(9, 9));
}

// Also for whoever goes back.
TEST_F(StoryCommands, SomeLinesReadDifferentlyEachTime) {
  Play(
      "<Call target='Asked'/></Block><Block name='Asked'>"
      "<SayDialogEdit itemId='3'>{A river.|A cow.|Nothing.} Look!</SayDialogEdit><Call target='Asked'/>");
  std::string kept;
  for (const char* line : {"A river. Look!", "A cow. Look!", "Nothing. Look!", "Nothing. Look!"}) {
    EXPECT_EQ(Said(), std::string("narration: ") + line);
    if (kept.empty()) kept = flow::NarrativeLog::ToJson();
    Tap();
  }
  flow::NarrativeLog::FromJson(kept);
  Tap();
  EXPECT_EQ(Said(), "narration: A cow. Look!");
}

TEST_F(StoryCommands, ThingsMoveAndTheStoryWaitsForThem) {
  Play(
      "<MoveScaleTo target='Love' toMove='3 1' toScale='2' duration='1'/><ShowLove indicator='Love' "
      "tweenTime='1'/>");
  EXPECT_FALSE(IsOver());
  Run(1);
  Node* love = Scenes::FindNode("Love");
  EXPECT_EQ(love->Scale(), Vec2(2, 2));
  EXPECT_TRUE(IsOver()) << "the heart moves on by itself";
  Run(1);
  EXPECT_EQ(love->LocalPosition(), Vec2(1.28f, -0.98f));
}

TEST_F(StoryCommands, TheHeartIsGoneOnceItHasLeft) {
  Play("<ShowLove indicator='Love'/><ShowLove indicator='Love' moveType='OUT'/>");
  EXPECT_TRUE(Scenes::FindNode("Love"));
  Run(0.7);
  EXPECT_FALSE(Scenes::FindNode("Love"));
}

TEST_F(StoryCommands, ToastsLeaveWithTheNextLineUnlessTheyAreHeld) {
  Play(
      "<ShowToast>Soon gone</ShowToast><ShowToast manual='true'>Stays</ShowToast>"
      "<SayDialogEdit>One</SayDialogEdit><SayDialogEdit>Two</SayDialogEdit><HideToast/><HideToast/>");
  auto toasts = [] { return Scenes::FindAll<Label>().size() - 1; };  // beside the line
  EXPECT_EQ(toasts(), 2u);
  Tap();
  Run(0.6);
  EXPECT_EQ(toasts(), 1u);
  EXPECT_EQ(Told("display_toast_message"), 3);
  Tap();
  Run(0.6);
  EXPECT_EQ(Scenes::FindNode("StoryToast"), nullptr);
  EXPECT_EQ(Told("display_toast_message"), 4) << "each tells once that it closes";
}

TEST_F(StoryCommands, TheLastEffectHolds) {
  Play(
      "<DrunkEffect/><Wait duration='1'/><MonochromeEffect/><Wait duration='1'/><DisableShader "
      "shaderEffect='Camera'/>");
  auto first = StageCamera::Main()->Effect();
  EXPECT_TRUE(first);
  Run(1);
  auto second = StageCamera::Main()->Effect();
  EXPECT_TRUE(second);
  EXPECT_NE(first, second);
  Run(1);
  EXPECT_FALSE(StageCamera::Main()->Effect());
}

TEST_F(StoryCommands, FadesCoverTheScreenAndTheCameraMovesInTheDark) {
  Play("<FadeToView targetView='Door' duration='2'/>");
  auto* manager = CameraManager::Instance();
  Run(0.7);
  EXPECT_NEAR(manager->FadeAlpha(), 0.9f, 0.05f);
  EXPECT_EQ(StageCamera::Main()->Size(), 4);
  Node* cover = Scenes::FindPath("CameraManager/cover");
  ASSERT_TRUE(cover);
  GameConstants::isStoreLoaded = true;
  app->Frames(1);
  EXPECT_FALSE(cover->IsActive()) << "the store is above it";
  GameConstants::isStoreLoaded = false;
  Run(0.3);
  EXPECT_EQ(StageCamera::Main()->Size(), 2);
  EXPECT_EQ(StageCamera::Main()->node->WorldPosition(), Vec2(5, 1));
  EXPECT_TRUE(cover->IsActive());
  EXPECT_FALSE(IsOver());
  Scenes::Load("ChapterEndScreen");
  Run(0.2);
  EXPECT_EQ(manager->FadeAlpha(), 0) << "nothing lies over the chapter's end";
}

TEST_F(StoryCommands, AFingerMovesTheCameraBetweenTwoViews) {
  Play("");
  auto* camera = StageCamera::Main();
  auto view = [](const char* name) { return Scenes::FindNode(name)->Get<flow::View>(); };
  CameraManager::Instance()->StartSwipePan(camera, view("Center"), view("Door"), 0, 100);
  Input::PointerDown({900, 900});
  app->Frames(1);
  Input::PointerMoved({100, 100});
  app->Frames(1);
  EXPECT_EQ(camera->node->WorldPosition(), Vec2(5, 1));
  EXPECT_EQ(camera->Size(), 2);
}

TEST_F(StoryCommands, ASignSaysThatOneCanSwipe) {
  Play("");
  auto* manager = CameraManager::Instance();
  auto view = [](const char* name) { return Scenes::FindNode(name)->Get<flow::View>(); };
  manager->SetSwipePanIcon(CameraManager::CreateColorTexture({1, 1, 1, 1}, 90, 60));
  app->Frames(1);
  EXPECT_FALSE(Scenes::FindPath("CameraManager/swipePanIcon"));
  manager->StartSwipePan(StageCamera::Main(), view("Center"), view("Door"), 0, 1);
  app->Frames(2);
  Node* icon = Scenes::FindPath("CameraManager/swipePanIcon");
  ASSERT_TRUE(icon);
  EXPECT_EQ(icon->WorldRect().Max(), Screen::Size()) << "in the upper right corner";
  manager->PanToPath(StageCamera::Main(), {view("Center"), view("Door")}, 1);
  Run(1.1);
  EXPECT_FALSE(Scenes::FindPath("CameraManager/swipePanIcon"));
  EXPECT_EQ(StageCamera::Main()->node->WorldPosition(), Vec2(5, 1));
}

// What no story of ours needs yet: each piece as one would write it, and what is true after some seconds.
TEST(StagePieces, DoWhatTheyAreThereFor) {
  auto find = [](const char* name) { return Scenes::FindNode(name, Hidden::Too); };
  auto shown = [&](std::initializer_list<const char*> names) {
    std::string all;
    for (const char* name : names) all += find(name)->IsActive() ? name : "";
    return all;
  };
  struct Row {
    const char* scene;
    double seconds;
    std::function<std::string()> seen;
    const char* expected;
  };
  const Row rows[] = {
      {"<EyeBlinkChanger mc_BlinkSprite='lids' accessories='glasses'><SpriteRenderer name='lids'/>"
       "<Node name='glasses'/></EyeBlinkChanger>",
       1.6, [&] { return std::to_string(find("lids")->Get<SpriteRenderer>()->IsEnabled()); }, "0"},
      {"<EyeBlinkChange levelGOO='chapter' cheapBlink='pink' expensiveBlink='blue' exceptionalBlink='gold'>"
       "<also><Animation plays='Blink'><set field='movements'>"
       "{'Blink': {'seconds': 2, 'calls': [{'at': 1, 'name': 'EyeBlinkAnimEvent'}]}}</set></Animation></also>"
       "<Node name='chapter'/><Node name='pink'/><Node name='blue'/><Node name='gold'/></EyeBlinkChange>",
       1.1,
       [&] {
         return shown({"pink", "blue", "gold"});
       },
       "blue"},
      {"<Canvas><Button name='answer'><also><OptionButtonMouseEvents text='words' "
       "selectTextColor='#ff0000'/></also>"
       "<Label name='words'/></Button></Canvas>",
       0.1,
       [&] {
         Input::Select(find("answer"));
         std::string seen =
             find("words")->Get<Label>()->GetColor() == Color{1, 0, 0, 1} ? "red" : "as before";
         Input::Select(nullptr);
         return seen +
                (find("words")->Get<Label>()->GetColor() == Color{1, 0, 0, 1} ? ", red" : ", as before");
       },
       "red, as before"},
      {"<Canvas><FTUEHeart name='heart'><also><Image/></also></FTUEHeart></Canvas>", 26,
       [&] { return find("heart") ? "there" : "gone"; }, "gone"},
      {"<ExpressionChange mood='overlay'><SpriteRenderer name='overlay'/><Node name='expressions'/>"
       "</ExpressionChange>",
       0.1,
       [&] {
         Scenes::Find<ExpressionChange>()->ChangeExpression(4);
         return find("overlay")->Get<SpriteRenderer>()->GetColor() == ReadColor("#F92727FF") ? "angry"
                                                                                             : "calm";
       },
       "angry"},
      {"<OCChoiceSave strRef='YouS24C8lastchosen_number' strSet='copied'/>", 0.1,
       [] { return std::to_string(In(Store::Synced).GetInt("copied", 0)); }, "3"},
  };
  for (const Row& row : rows) {
    SCOPED_TRACE(row.scene);
    std::string scene = fmt::format("<Scene>{}</Scene>", row.scene);
    std::ranges::replace(scene, '\'', '"');
    TestApp app{{{"Scenes/First.xml", "<Scene/>"}, {"Scenes/Told.xml", scene}}};
    In(Store::Synced).SetString("YouS24C8lastchosen", "YouS24C8expensive");
    In(Store::Synced).SetInt("YouS24C8lastchosen_number", 3);
    Place{1}.MakeCurrent();
    Scenes::Load("Told");
    app.Run(row.seconds + 0.1);
    EXPECT_EQ(row.seen(), row.expected);
  }
}

// Of a plain stage, what the middle and a corner of the screen look like through each filter.
TEST(StoryEffects, ChangeWhatTheCameraSees) {
  struct Case {
    const char* effect;
    Color middle, corner;
  };
  const Color plain{0.8f, 0.4f, 0.2f, 1}, grey{0.4968f, 0.4968f, 0.4968f, 1}, black{0, 0, 0, 1},
      red{1, 0, 0, 1};
  const Color paled = Mix(plain, grey, 0.7f);
  for (Case c : {Case{"<MonochromeEffect monochromeValue='1'/>", grey, grey},
                 {"<VignetteEffect/>", plain, Mix(plain, black, 0.77f)},
                 {"<DrunkEffect/>", plain, plain},
                 {"<CCTVEffect clampValue='1'/>", paled, Mix(paled, red, 0.77f)}}) {
    Screen::Set({90, 160});
    Window window("test", Window::Kind::Hidden);
    TestApp app{{{"Scenes/First.xml",
                  "<Scene><StageCamera "
                  "background='#CC6633'><also><ShaderEffect/></also></StageCamera><Flowchart><Block "
                  "name='Start' when='start'>" +
                      std::string(c.effect) + "</Block></Flowchart></Scene>"}}};
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    Screen::Set({90, 160});
    app.Frames(3);
    Pixels seen = Drawing::Picture();
    auto expect = [&](int x, int y, const Color& color) {
      const uint8_t* pixel = seen.At(x, y);
      for (auto [part, wanted] : {std::pair{pixel[0], color.r}, {pixel[1], color.g}, {pixel[2], color.b}}) {
        EXPECT_NEAR(part / 255.f, wanted, 0.06f) << c.effect << " at " << x << ", " << y;
      }
    };
    expect(45, 80, c.middle);
    expect(0, 0, c.corner);
  }
}

TEST(OlderDialogBoxes, TakeTodaysSizes) {
  TestApp app{{{"Scenes/First.xml",
                "<Scene><DialogueCustomFontSize/><Node name='DialogBoxes'><SayDialog name='old' "
                "tag='PrefabDialogues'>"
                "<Node name='tail' at='0 20'/><Node name='box' at='0 10'><Node><Label "
                "name='storyText'/></Node></Node>"
                "<Button name='continueButton' at='7 3'/></SayDialog></Node></Scene>"}}};
  app.Frames(2);
  auto find = [](const char* name) { return Scenes::FindNode(name, Hidden::Too); };
  EXPECT_EQ(find("storyText")->Get<Label>()->FontSize(), 36);
  EXPECT_EQ(find("box")->LocalPosition().y, -305);
  EXPECT_EQ(find("tail")->LocalPosition().y, -295);
  EXPECT_EQ(find("continueButton")->AnchoredPosition(), Vec2(7, -80));
}

// The small ones: each as an author writes it, and what is true afterwards.
TEST_F(StoryCommands, DoWhatTheySay) {
  auto love = [] { return Scenes::FindNode("Love"); };
  auto variable = [&](const char* name) { return flow::ToText(*flowchart->GetVariable(name)); };
  struct {
    const char* commands;
    std::function<std::string()> seen;
    const char* expected;
  } rows[] = {
      {"<SetIndex transform='Love' index='0'/>", [&] { return std::to_string(love()->SiblingIndex()); }, "0"},
      {"<AddMaskCommand maskImage='Props/Letter' target='Love'/>",
       [&] { return love()->Get<Mask>() && love()->Size().x > 0 ? "cut out" : "whole"; }, "cut out"},
      {"<EnableShader shader='Shaders/Monochrome'/>",
       [] { return StageCamera::Main()->Effect() ? "filtered" : "plain"; }, "filtered"},
      {"<SetAudioVolume volume='0.5' fadeDuration='0.5'/>",
       [] { return fmt::format("{}", flow::MusicManager::Instance().Volume()); }, "0.5"},
      {"<CheckForInterstitals/><SayDialogEdit>On</SayDialogEdit>", [&] { return Said(); }, "narration: On"},
      {"<UnlockChapterDialogues chapterToCheck='1' chapterToCheckCoinID='5' "
       "currentChapterCoinIDToUnlock='8'/>",
       [] { return GameConstants::isDialogueUnlocked(8) ? "paid" : "for sale"; }, "paid"},
      {"<UnlockChapterDialogues chapterToCheck='1' chapterToCheckCoinID='6' "
       "currentChapterCoinIDToUnlock='8'/>",
       [] { return GameConstants::isDialogueUnlocked(8) ? "paid" : "for sale"; }, "for sale"},
      {"<SavePoint customKey='Here'/><ClearSaveHistory/>",
       [] { return std::to_string(SaveManager::Instance().NumSavePoints()); }, "0"},
      {"<SetPlayerPrefValueInt playerPrefKey='trust' playerPrefValue='7'/>"
       "<GetPlayerPrefValueInt playerPrefKey='trust'/>",
       [&] { return variable("trust"); }, "7"},
      {"<SetPlayerPrefValueFloat playerPrefKey='share' playerPrefValue='0.25'/>"
       "<GetPlayerPrefValueFloat playerPrefKey='share'/>",
       [&] { return variable("share"); }, "0.25"},
      {"<SetPlayerPrefValueString playerPrefKey='friend' playerPrefValue='Noah'/>"
       "<GetPlayerPrefValueString playerPrefKey='friend'/>",
       [&] { return variable("friend"); }, "Noah"},
      {"<ChooseLookEvent option='2' id='4' charName='Maya'/>",
       [] { return std::to_string(Told("display_choose_look_dialogue")); }, "1"},
  };
  for (const auto& row : rows) {
    SCOPED_TRACE(row.commands);
    Play(std::string("<Wait duration='1'/>") + row.commands);
    GameConstants::UnlockDialogue(1, 1, 5);
    Run(2);
    EXPECT_EQ(row.seen(), row.expected);
  }
}

// Else the same end would be paid again and again.
TEST_F(StoryCommands, AStoryThatIsTriedAgainHasBeenFinished) {
  Play("<RestartStoryOnComplete/><SayDialogEdit>Again</SayDialogEdit>");
  EXPECT_EQ(GameConstants::GetLevelProgress(1, LevelProgress::TYPE::COMPLETED), 1);
  EXPECT_EQ(Place::Current(), Place{1});
  EXPECT_EQ(Said(), "narration: Again");
  ExpectErrors("there is no popup UI/Popups/ChapterCompletePopup");
}
