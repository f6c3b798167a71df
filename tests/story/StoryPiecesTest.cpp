/*
 * Each test here writes a tiny scene as XML, lets it run for some frames or a fraction of a
 * second, and reads what the pieces in it have done to their nodes, their components or the synced
 * store. Open puts the content into the scene and keeps the app alive for as long as the caller
 * holds the result, while Find looks nodes up in whatever scene is loaded. Where a value has to be
 * in place before a piece acts, the piece waits for a message or the value is set before time
 * runs. The last test walks a table of scenes, each with its own check.
 */
#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "engine/app/Contains.h"
#include "engine/picture/Image.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/sound/AudioSource.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "flow/Flowchart.h"
#include "state/GameConstants.h"
#include "story/lines/AutoPlay.h"
#include "story/menus/ImageOption.h"
#include "story/stage/AllBackgrounds.h"

using namespace engine;
using namespace vym;

namespace {

// A scene with this in it, some frames later.
std::unique_ptr<TestApp> Open(const std::string& content) {
  // Hint is there for the scenes that spawn it by name; the others simply leave it unused.
  auto app = std::make_unique<TestApp>(std::map<std::string, std::string>{
      {"Scenes/First.xml", "<Scene>" + content + "</Scene>"},
      {"Hint.xml", "<SpawnUILabelText name='Hint'><Label name='label'/></SpawnUILabelText>"}});
  // Pieces do their work while frames run, so nothing can be checked before these four have
  // passed.
  app->Frames(4);
  return app;
}
// Hidden nodes have to be found too, since several tests ask whether a node is switched off. A
// null result means that there is no such node, which is how the table below checks that 'mark' is
// gone.
Node* Find(const char* name) { return Scenes::FindNode(name, Hidden::Too); }

}  // namespace

TEST(StoryPieces, ALabelBesideTheAnswersIsMadeOnce) {
  // The same label is spawned, hidden and spawned again within one block, so the second spawn
  // meets the name 'tip' for a second time.
  std::string spawn =
                  "<SpawnUILabelPrefab prefabName='tip' prefab='Hint' textKey='A lamp!' "
                  "canvasReferenceName='MenuDialogEditPrefab' "
                  "positionOffset='3 4' siblingIndex='0'/>",
              hide = "<DestroyUILabelPrefab targetName='tip' canvasReferenceName='MenuDialogEditPrefab'/>";
  auto app = Open(
      "<MenuDialogEdit name='menu'><Node name='other'/></MenuDialogEdit><Flowchart><Block when='start'>" +
      spawn + hide + spawn + "</Block></Flowchart>");
  // 'other' and one 'tip' make two; a second copy of the label would make three.
  EXPECT_EQ(Find("menu")->ChildCount(), 2);
  // siblingIndex 0 puts the label before 'other', which the menu had from the start.
  EXPECT_EQ(Find("menu")->Child(0)->name, "tip");
  EXPECT_TRUE(Find("tip")->IsActive());
  EXPECT_EQ(Find("tip")->LocalPosition(), Vec2(3, 4));
  EXPECT_EQ(Find("label")->Get<Label>()->Text(), "A lamp!");
}

TEST(StoryPieces, AnswersBecomeOneText) {
  // The block waits for a message because the numbers can be stored only after the app is there.
  auto app = Open(
      "<Flowchart><Block name='Sum' when='message' message='sum'><CombinePrefsOutputToString "
      "intKeyNames='a, b, c' outputStringKey='all'/></Block></Flowchart>");
  In(Store::Synced).SetInt("a", 1);
  In(Store::Synced).SetInt("b", 2);
  flow::Flowchart::BroadcastMessage("sum");
  // 'c' is not set here and adds nothing, not even a 0. Each number brings its own comma, so one
  // also stands at the end.
  EXPECT_EQ(In(Store::Synced).GetString("all", ""), "1,2,");
}

TEST(StoryPieces, BubblesKeepTheirCorners) {
  // The taller the bubble, the smaller the multiplier: 1 at a height of 120, 0.67 at 150 and 0.49
  // at 200. The floats are compared exactly, so a change to the piece's numbers has to be made
  // here as well.
  for (auto [height, multiplier] : {std::pair{120, 1.f}, {150, 0.67f}, {200, 0.49f}}) {
    auto app = Open(
        fmt::format("<Canvas><Image name='bubble' size='300 {}'><also><SetChatMenuCurves/></also></Image>"
                    "</Canvas>",
                    height));
    EXPECT_EQ(Find("bubble")->Get<Image>()->PixelsPerUnitMultiplier(), multiplier) << height;
  }
}

TEST(StoryPieces, PicturesFindTheFrameOfTheirShape) {
  auto app =
      Open("<ImageOption name='option'><Image name='propImage'/><Image name='propImageFull'/></ImageOption>");
  auto* option = Find("option")->Get<ImageOption>();
  // Against a height of 200, these widths give a square picture, a wide one and, with 0, none. The
  // empty case has to stay last, because the check after the loop looks at what it leaves behind.
  for (int width : {200, 300, 0}) {
    // Four bytes a pixel and 200 rows make 800 bytes for each unit of width.
    Pixels pixels{width, 200, std::vector<uint8_t>(size_t(width) * 800)};
    option->SetInfo(width ? Sprite::FromPixels("picture", pixels) : Sprite());
    EXPECT_EQ(Find("propImage")->IsActive(), width == 200);
    EXPECT_EQ(Find("propImageFull")->IsActive(), width != 200);
  }
  // Without a picture the full frame stays active but is made invisible, so nothing blank is seen
  // in its place.
  EXPECT_EQ(Find("propImageFull")->Get<Image>()->Alpha(), 0);
}

TEST(StoryPieces, ChaptersHaveTheirMusic) {
  // The clips are listed in another order than the chapters, and Garden serves both 3 and 9, so
  // the choice can't be a plain index into the list.
  for (auto [chapter, clip] : {std::pair{2, "Evening"}, {3, "Garden"}, {5, "Postcard"}, {9, "Garden"}}) {
    TestApp app{
        {{"Scenes/First.xml",
          "<Scene><AudioSource name='music'><also><InGameMusicManager audioclips='GameMusic/Postcard, "
          "GameMusic/Evening, GameMusic/Garden'/></also></AudioSource></Scene>"}}};
    // The chapter is made current before time runs, so that the music is chosen for it.
    Place{1, 1, chapter}.MakeCurrent();
    app.Run(0.6);
    auto* music = Find("music")->Get<AudioSource>();
    EXPECT_EQ(music->clip.Name(), clip) << chapter;
    EXPECT_TRUE(music->IsPlaying());
  }
}

// Older scenes have them.
TEST(StoryPieces, WaitForAStoryThatWantsThem) {
  // The checks are functions because they may run only after their scene has been opened and has
  // had its frames.
  struct {
    const char* scene;
    std::function<bool()> holds;
  } pieces[] = {
      {"<AdBreakScript name='mark'/>", [] { return !Find("mark"); }},
      {"<Canvas><AutoplayUIScript><Slider name='autoPlaySlider' min='1' max='3' whole='true' "
       "changed='OnAutoPlayChange'/></AutoplayUIScript></Canvas>",
       [] {
         auto* speed = Find("autoPlaySlider")->Get<Slider>();
         // This has to be read before the slider is moved. The expected 2 differs from the
         // slider's minimum of 1, so it must have come from the saved speed.
         bool isAsSaved = speed->Value() == 2;
         speed->SetValue(3);
         return isAsSaved && AutoPlay::AutoPlaySpeed == 3.f;
       }},
      {"<SpriteRenderer name='Background'/><AllBackgrounds name='places' BGs='Backgrounds/Floorboard, "
       "Backgrounds/Letter'/>",
       [] {
         auto* places = Find("places")->Get<AllBackgrounds>();
         places->CopyNames();
         places->ChangeBG();
         // Which background is chosen is left open; its name just has to be among the copied ones.
         return Contains(places->BGNames, Find("Background")->Get<SpriteRenderer>()->GetSprite().Name());
       }},
      {"<SpriteRenderer name='ground'><also><SetAvatarBgBytes "
       "avatarBgBytes='UI/Logo'/></also></SpriteRenderer>",
       [] { return bool(Find("ground")->Get<SpriteRenderer>()->GetSprite()); }},
      {"<Canvas><Toggle name='chosen'/><Button name='answer' click='chosen.SetOn(true)'/>"
       "<Button name='words' click='ButtonClicked'><also><MenuDialogTextButton Panelbutton='answer'/></also>"
       "</Button></Canvas>",
       [] {
         // One click runs through the whole chain: 'words' passes it to its panel button 'answer',
         // whose own click turns 'chosen' on.
         Find("words")->Get<Button>()->click.Raise();
         return Find("chosen")->Get<Toggle>()->IsOn();
       }},
      {"<SpecialEvents Background='snow'/><Node name='snow'/><SpecialEventsAffectedObject name='winter' "
       "isParticleEffect='true'><Node name='flakes'/></SpecialEventsAffectedObject>",
       [] { return !Find("snow")->IsActive() && !Find("flakes")->IsActive(); }},
  };
  for (const auto& piece : pieces) {
    auto app = Open(piece.scene);
    // The scene is already open when the number changes, hence the further frames before the
    // check.
    In(Store::Synced).SetInt("Story1Part1currentChapterNumber", 0);  // before the first one
    app->Frames(4);
    EXPECT_TRUE(piece.holds()) << piece.scene;
  }
}
