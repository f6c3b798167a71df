/*
 * Small pieces of screens are written as XML, put on a canvas for a given screen size and given
 * two seconds, with a tap on every widget halfway. Build does all this and hands back the node
 * named "it", the one that is looked at. The large table pairs each piece with a measuring
 * function and the expected pair of numbers, so that one loop can check positions, sizes, colours'
 * alpha and visibility alike. The tests behind it build their screens the same way and then go
 * further, with a finger, drawn pixels, more time or messages.
 */
#include <gtest/gtest.h>

#include "engine/Finger.h"
#include "engine/TestApp.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/layout/LayoutElement.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Drawing.h"
#include "engine/picture/Image.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/text/Label.h"
#include "engine/tree/Messenger.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "state/GameConstants.h"

using namespace engine;
using namespace vym;

namespace {

// The phone is tall and narrow at 9:16, the tablet wider at 3:4; several pieces behave differently
// on the two.
constexpr Vec2 phone{1080, 1920}, tablet{1536, 2048};

// What is measured of the node "it".
using Value = Vec2 (*)(const Node*);
// Every measure gives a pair, so that one comparison serves them all. Single numbers and yes-or-no
// answers go into x and leave y at 0.
Vec2 Size(const Node* it) { return it->Size(); }
Vec2 Scale(const Node* it) { return it->Scale(); }
Vec2 Stands(const Node* it) { return it->AnchoredPosition(); }
// The image is still moving when it is measured, so the question is just whether it has left the
// ground, not how high it is.
Vec2 IsAbove(const Node* it) { return {it->AnchoredPosition().y > 1 ? 1.f : 0.f, 0}; }
// Like the other measures that read a component, this one needs "it" to have that component; a row
// has to choose its measure to match.
Vec2 HasPicture(const Node* it) { return {it->Get<Image>()->GetSprite() ? 1.f : 0.f, 0}; }
// Counts bytes, which equals the letters as long as the text is plain ASCII.
Vec2 Length(const Node* it) { return {float(it->Get<Label>()->Text().size()), 0}; }
Vec2 Children(const Node* it) { return {float(it->ChildCount()), 0}; }
Vec2 Turn(const Node* it) { return {it->Rotation(), 0}; }
Vec2 Seen(const Node* it) { return {it->IsActive() ? 1.f : 0.f, 0}; }
Vec2 Alpha(const Node* it) { return {it->Get<CanvasGroup>()->Alpha(), 0}; }
// The rows that use this set a height alone, and expect the width to read -1.
Vec2 Wish(const Node* it) {
  return {it->Get<LayoutElement>()->PreferredWidth(), it->Get<LayoutElement>()->PreferredHeight(0)};
}
Vec2 FontSize(const Node* it) { return {it->Get<Label>()->FontSize(), 0}; }
Vec2 Corners(const Node* it) { return {it->Get<Image>()->PixelsPerUnitMultiplier(), 0}; }
Vec2 ScrolledTo(const Node* it) { return {it->Get<ScrollView>()->HorizontalPosition(), 0}; }

struct KitTest : testing::Test {
  // Whatever can be tapped in it is tapped after its first second.
  Node* Build(const std::string& xml, Vec2 screen) {
    // Every size other than the phone's gets 200, including those that single rows bring along,
    // such as 720 by 1600.
    Screen::Set(screen, screen == phone ? 400 : 200);
    auto made = Template::Parse("<Canvas match='0'>" + xml + "</Canvas>", "Test");
    // A slip in the XML fails the test by itself; otherwise a piece that was never made might look
    // like one that did nothing.
    for (const std::string& mistake : made.Mistakes()) ADD_FAILURE() << mistake;
    Node* canvas = made.Instantiate();
    app.Run(1);
    // Calls the widgets directly, so it makes no difference where they lie or whether something
    // covers them. A toggle is switched once by this, and a button starts its animation, which
    // then has one second left to run.
    for (Widget* tapped : canvas->AllBelow<Widget>()) tapped->Tapped({});
    app.Run(1);
    // Searches this canvas alone. Earlier ones are not removed, and they hold an "it" as well.
    return canvas->FindBelow("it");
  }
  // One app serves a whole test, so the rows of the table run one after another in the same world.
  TestApp app;
};

}  // namespace

// The small pieces that screens can be put together from: each as one writes it, and what comes of it after
// two seconds.
TEST_F(KitTest, DoesWhatItIsThereFor) {
  struct {
    // The piece under test is either "it" or something that points to it by name, as when
    // EnableDisableObject wakes a node that starts out inactive.
    const char* xml;
    // Read once, at the end of the two seconds, so a piece that moves shows how far it has come:
    // RotateClockArms at 10 a second stands at 20, and the child of ParentRotater at -20, turned
    // against its parent.
    Value value;
    // The numbers follow from the row's XML. Three columns in a grid 900 wide give cells of 300,
    // and an aspect ratio of 1.5 makes them 450 high. A camera at 30 40 shifts the original
    // position 540 960 to 570 1000, and with yPos alone the y of 70 80 is taken over and x stays
    // 0.
    Vec2 expected;
    // Rows that leave this out run on the phone. Some pieces stand in the table twice to show the
    // difference: DynamicSize asks for a height of 400 on the phone and 200 on the tablet, and
    // TabTransitionScaleFix shrinks to 0.8 on the tablet and stays at 1 on the phone.
    Vec2 screen = phone;
  } rows[] = {
      // Who is seen
      {"<Node name='it' active='false'/><EnableDisableObject targetObject='it'/>", Seen, {1, 0}},
      {"<ToggleGameObject target='it'><Toggle name='m_Toggle'/><Node name='it' "
       "active='false'/></ToggleGameObject>",
       Seen,
       {1, 0}},
      {"<Node><Node/><Node><DisableIfLastChild name='it'/></Node></Node>", Seen, {0, 0}},
      {"<Node><Node><DisableIfLastChild name='it'/></Node><Node/></Node>", Seen, {1, 0}},
      {"<CanvasGroup name='above' alpha='0.5'/><CanvasGroup name='it'/>"
       "<SendChildBehindParent parentPanel='above' childPanel='it'/>",
       Alpha,
       {0.5f, 0}},

      {"<Node name='it'><TopPanelPadding/></Node>", Children, {0, 0}},

      // Sizes
      {"<GridGroup size='900 900' columns='3'><also><AutoFillGridLayout aspectRatio='1.5'/></also><Node "
       "name='it'/></GridGroup>",
       Size,
       {300, 450}},
      {"<Node name='it' size='400 100'><also><LayoutElement/><DynamicSize/></also></Node>", Wish, {-1, 400}},
      {"<Node name='it' size='400 100'><also><LayoutElement/><DynamicSize/></also></Node>",
       Wish,
       {-1, 200},
       tablet},
      {"<Node name='it' size='400 100'><also><LayoutElement/><SetLayoutWidth/></also></Node>",
       Wish,
       {-1, 400}},
      {"<Node name='it' size='400 100'><also><LayoutElement/><SetPrefWidthToHeight/></also></Node>",
       Wish,
       {-1, 400}},
      {"<Image name='it' size='300 300'><also><AspectFitter "
       "mode='WidthControlsHeight'/><NoMiniGameSceneStoryImage/></also></Image>",
       Size,
       {300, 150},
       tablet},
      {"<StorySelectionUIFix BannerScroll='it'/><Node name='it' size='900 500'/>",
       Size,
       {1000, 500},
       {720, 1600}},
      {"<TabTransitionScaleFix name='it' TargetScale='0.8 0.8'/>", Scale, {0.8f, 0.8f}, tablet},
      {"<TabTransitionScaleFix name='it' TargetScale='0.8 0.8'/>", Scale, {1, 1}},
      {R"(<DownloadWAM2Fix name='it'><set field='iPadMode'>{"SizeDelta": "900 600"}</set></DownloadWAM2Fix>)",
       Size,
       {900, 600},
       {1300, 1900}},
      {"<TransitionScale name='it' ScaleX='1.2' ScaleY='1.1'/>", Scale, {1.2f, 1.1f}, tablet},
      {"<Node size='0 150'><Image name='it' sprite='UI/Panel'><also><ImagePixelPerUnitAdjuster "
       "targetImage='it'/></also></Image></Node>",
       Corners,
       {1.5f, 0}},
      {"<Label name='it'><also><SetFontSize defaultFontSize='40'/></also></Label>", FontSize, {40, 0}},
      {"<Label name='it' fontSize='44'><also><FontResizeUtility UtilitName='ArabicFontSizeBestFit' "
       "BestFitSize='60'/></also></Label>",
       FontSize,
       {44, 0}},

      {"<VerticalGroup><also><ForceUILayout/><DelayedForeLayout/></also><Node name='it' size='40 "
       "50'/></VerticalGroup>",
       Size,
       {40, 50}},
      {"<Image name='it'><also><PlatformImageToggle toggleImage='UI/White'/></also></Image>",
       HasPicture,
       {1, 0}},
      {"<Image name='it'><also><PlatformRawImageToggle toggleImage='UI/White'/></also></Image>",
       HasPicture,
       {1, 0}},
      {"<Label name='it'><also><Coins/><ShowCoins/></also></Label>",
       Length,
       {float(sizeof("Coins: 5000") - 1), 0}},

      // Places
      {"<Node name='camera' at='30 40'/><ApplyCameraOffcet name='it' cameraTransform='camera' "
       "originalPosition='540 960'/>",
       Stands,
       {570, 1000}},
      {"<Node name='other' at='70 80'/><MoveToPosition name='it' transformPos='other' yPos='true'/>",
       Stands,
       {0, 80}},
      {"<MoveInsideViewport name='it'/>", Stands, {540, 0}},
      {"<RectAnchorPosition><set field='LocalRectTransform'>[{\"Rect\": \"it\", \"Data\": {\"SizeDelta\": "
       "\"90 60\"}}]</set>"
       "<Node name='it'/></RectAnchorPosition>",
       Size,
       {90, 60}},
      {"<NotchDeviceUIFix name='it'/>", Stands, {0, 0}},
      {"<SetTextMenuPositions name='it'><set field='rectTransformData1'>{\"LocalScale\": \"1 1\", "
       "\"SizeDelta\": \"80 70\"}</set>"
       "<set field='rectTransformData2'>{\"LocalScale\": \"1 1\", \"SizeDelta\": \"50 "
       "40\"}</set></SetTextMenuPositions>",
       Size,
       {50, 40}},
      {"<ipadAdjustments Scroll='pages' LeftButton='it' RightButton='next'><set field='LeftButtoniPadConfig'>"
       "{\"SizeDelta\": \"90 60\"}</set><Pager name='pages' size='500 500'/><Node name='it' "
       "size='70 70'/>"
       "<Node name='next'/></ipadAdjustments>",
       Size,
       {90, 60}},
      {"<StoryCanvasUIFix><Node><Node name='saveAndExit'/></Node><Node name='it' wire='PauseButton' at='7 "
       "0'/><Node "
       "name='coinDisplay'/>"
       "</StoryCanvasUIFix>",
       Stands,
       {7, 48}},

      // What moves
      {"<BirthdayButton><Button click='StartAnimation'/><Image name='it' wire='image'/></BirthdayButton>",
       IsAbove,
       {1, 0}},
      {"<HandClick name='it' moveTime='0.2' moveOffset='30 0'><Image name='handImage'/><Image "
       "name='rippleImage'/></HandClick>",
       Seen,
       {1, 0}},
      {"<MenuEditImageUIFix ButtonGroup='it'><Button click='setUIFix'/></MenuEditImageUIFix><Node "
       "name='it'/>",
       Scale,
       {0.73f, 0.73f}},
      {"<RotateClockArms name='it' spinSpeed='10'/>", Turn, {20, 0}},
      {"<ParentRotater rotateSpeed='10' childObject='it'><Node name='it'/></ParentRotater>", Turn, {-20, 0}},
      {"<BezierFollow name='it' routes='route'/><Node name='route'><Node/><Node at='0 90'/><Node at='90 "
       "90'/><Node at='90 60'/></Node>",
       Stands,
       {90, 60}},
      {"<ScrollView name='it' size='100 100'><also><ScrollAnimation animationTime='0.5'/></also><Node "
       "name='content' size='400 100'/></ScrollView>",
       ScrolledTo,
       {0, 0}},
  };
  for (const auto& row : rows) {
    // Names the row in every failure below, mistakes in its XML included.
    SCOPED_TRACE(row.xml);
    Node* it = Build(row.xml, row.screen);
    // Ends the whole test and not just this row, because the measure would read through a null
    // pointer.
    ASSERT_TRUE(it);
    Vec2 value = row.value(it);
    // Pieces that run on time don't stop at an exact number. At 10 degrees a second, half a unit
    // leaves room for 0.05 seconds.
    EXPECT_NEAR(value.x, row.expected.x, 0.5f);
    EXPECT_NEAR(value.y, row.expected.y, 0.5f);
  }
}

TEST_F(KitTest, MovesWithTheFingerOrOutOfStep) {
  Node* it = Build("<UIElementDragger name='it' size='100 100'/>", phone);
  // Where a finger would touch the node, taken before the drag so that the way it has gone can be
  // compared.
  Vec2 from = Finger::On(it);
  Finger::Drag(from, {200, 100});
  EXPECT_EQ(Finger::On(it), from + Vec2(200, 100));

  // The movement is long and climbs steadily, so two copies that started at different moments are
  // at different heights.
  const std::string swinging =
      "<Animation name='it' plays='Up'><set field='movements'>{\"Up\": {\"y\": [[0, 0], [100, 900]]}}</set>"
      "<also><DelayAnimator/></also></Animation>";
  it = Build("<Node>" + swinging + "</Node>" + swinging, phone);
  // Both copies are called "it". The one found is the one inside the extra node, so its
  // grandparent is the canvas, whose second child is the other copy.
  EXPECT_NE(it->LocalPosition().y, it->Parent()->Parent()->Child(1)->LocalPosition().y);
}

TEST_F(KitTest, APicturePassesByWithoutAnEnd) {
  // Made before the screen is built, so that there is something to draw into; being hidden, it
  // doesn't show up on the desktop.
  Window window("test", Window::Kind::Hidden);
  // Two pixels side by side, red on the left and blue on the right, four bytes each. The file has
  // to be there before Build, which refers to it by name without the ending.
  app.Put("RedAndBlue.png", Pixels{2, 1, {255, 0, 0, 255, 0, 0, 255, 255}}.EncodePng());
  Build("<ScrollTexture name='it' sprite='RedAndBlue' anchor='fill' scrollX='0.25' scrollY='0'/>", phone);
  // At a quarter of its width a second, the picture has moved by half after two seconds, so the
  // colours have changed places.
  Pixels seen = Drawing::Picture();
  // Looks at the middle of the left half, and below at the middle of the right, far from the edge
  // where the colours meet. The row doesn't matter, as the picture is one pixel high.
  EXPECT_EQ(seen.At(seen.width / 4, 9)[2], 255) << "the blue half has come to the left";
  EXPECT_EQ(seen.At(seen.width * 3 / 4, 9)[0], 255);
}

TEST_F(KitTest, TwoImagesTakeTurns) {
  Node* show = Build(
      "<StorySelectBannerScroller name='it' delay='4' allBannerImages='UI/White,UI/Panel,UI/Tile'>"
      "<Image name='Image1'/><Image name='Image2'/>"
      "<Node name='bottomScroller'><Image "
      "name='Indicator'><Image/></Image></Node></StorySelectBannerScroller>",
      phone);
  auto picture = [&](const char* image) { return show->FindBelow(image)->Get<Image>()->GetSprite().Name(); };
  // There are three pictures but four children, one of them being the Indicator that the XML puts
  // there.
  EXPECT_EQ(show->FindBelow("bottomScroller")->ChildCount(), 4);
  // The images are filled in turn, and the hidden one already holds what comes next: Panel, then
  // Tile, then White again as the list starts over. Build has used two seconds and the turns come
  // every four, so the checks at 2, 6 and 10 seconds lie well between them.
  for (auto [image, next] : {std::pair{"Image2", "Panel"}, {"Image1", "Tile"}, {"Image2", "White"}}) {
    EXPECT_EQ(picture(image), next);
    app.Run(4);
  }
}

// Some wait for a message.
TEST_F(KitTest, Listens) {
  Node* it = Build(
      "<SpriteRenderer color='#ff0000'><SpriteRenderer name='it'><also><CopyParentColorScript/></also>"
      "</SpriteRenderer></SpriteRenderer>",
      phone);
  // The child has no colour of its own in the XML; it takes over its parent's red when this
  // message comes.
  Messenger::Send("BodyColorChanged", std::string());
  EXPECT_EQ(it->Get<SpriteRenderer>()->GetColor(), it->Parent()->Get<SpriteRenderer>()->GetColor());

  it = Build("<PopupDisabler name='it' closeThis='true'/>", phone);
  Messenger::Send("EscapePressed", std::string());
  EXPECT_FALSE(it->IsActive());

  it = Build(
      "<NoInternetPopup screen='home'><Node name='offlinePopup' active='false'><Node name='noVideo'/>"
      "<Node name='it' wire='noInternet' active='false'/></Node></NoInternetPopup>",
      phone);
  // A message meant for another screen has to leave this popup closed, so it is sent first, while
  // the popup is still hidden.
  Messenger::Send("nointernetpop", std::string("show"), std::string("store"), false);
  EXPECT_FALSE(it->IsActiveInTree());
  Messenger::Send("nointernetpop", std::string("show"), std::string("home"), false);
  // Both the popup and the node within it start inactive. Asking for the whole tree makes sure
  // that both have been switched on.
  EXPECT_TRUE(it->IsActiveInTree());
}
