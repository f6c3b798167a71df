/*
 * Draws templates and stages into a hidden window and compares single pixels with what they should
 * show. DrawingTest opens the window before the app and offers Show, which puts XML on a canvas
 * and runs two frames, and Expect, which takes a picture and looks at given places. Other tests go
 * around these helpers where rows, textures or the window's own pixels matter.
 */
#include "Errors.h"
#include "engine/picture/Drawing.h"

#include <GLES3/gl3.h>
#include <gtest/gtest.h>
#if __has_feature(address_sanitizer)
#include <sanitizer/lsan_interface.h>
#endif

#include <cstring>
#include <set>

#include "TestApp.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/picture/Canvas.h"
#include "engine/picture/Image.h"
#include "engine/picture/Mask.h"
#include "engine/picture/Material.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/picture/StageCamera.h"
#include "engine/text/Label.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/TextField.h"

using namespace engine;

namespace {

// Red is in the highest byte and alpha in the lowest, the order in which Png and Expect take the
// colours apart.
constexpr uint32_t red = 0xff0000ff, green = 0x00ff00ff, blue = 0x0000ffff, white = 0xffffffff,
                   black = 0x000000ff;

// The colours go row by row and must number width times height. Each gives four bytes with red
// first: 0xff0000ff becomes ff, 00, 00, ff.
std::string Png(int width, int height, std::vector<uint32_t> colors) {
  Pixels pixels{width, height, {}};
  for (uint32_t color : colors) {
    for (int shift : {24, 16, 8, 0}) pixels.rgba.push_back(uint8_t(color >> shift));
  }
  return pixels.EncodePng();
}

class WindowTest : public testing::Test {
 protected:
#if __has_feature(address_sanitizer)
  // The graphics driver keeps a little when it is unloaded; the other tests watch what is ours.
  static void SetUpTestSuite() { __lsan_disable(); }
#endif
};

TEST_F(WindowTest, ShowsPicturesThatWereMadeBeforeIt) {
  TestApp app({{"Scenes/First.xml", "<Scene/>"}, {"Dot.png", Png(1, 1, {green})}});
  Template::Parse(R"(<Canvas><Image sprite="Dot" anchor="fill"/></Canvas>)", "test").Instantiate();
  app.Frames(2);
  Window window("test", Window::Kind::Hidden);
  app.Frames(1);
  EXPECT_EQ(Drawing::Picture().At(100, 100)[1], 255);
  // The window was made after the app and would go before it, so the app is ended here while the
  // window still exists.
  app.End();
}

// A screen of 200 x 200 pixels, which are also the units of its canvas.
class DrawingTest : public WindowTest {
 protected:
  static Window Open() {
    Screen::Set({200, 200});
    return Window("test", Window::Kind::Hidden);
  }

  // The reference size equals the screen's, so one unit of the XML is one pixel. A picture of size
  // 100 without an anchor lies in the middle and covers 50 to 150.
  void Show(const std::string& xml) {
    Template::Parse("<Canvas reference=\"200 200\">" + xml + "</Canvas>", "test").Instantiate();
    app.Frames(2);
  }
  // Places count from the bottom, as on a canvas, but the rows of a picture from the top: y = 198
  // is row 1. This holds only for a screen 200 pixels high. Red, green and blue may each be off by
  // 6, for rounding and smoothed edges; alpha is not compared.
  void Expect(std::vector<std::pair<Vec2, uint32_t>> places) {
    Pixels picture = Drawing::Picture();
    for (auto [at, color] : places) {
      const uint8_t* seen = picture.At(int(at.x), 199 - int(at.y));
      for (int i = 0; i < 3; ++i) {
        EXPECT_NEAR(seen[i], color >> (24 - 8 * i) & 255, 6)
            << "part " << i << " at " << at.x << ", " << at.y;
      }
    }
  }

  // Must stay above the app: members are made in this order and destroyed in reverse, so the app
  // begins and ends while the window is there. Open sets the screen's size before it makes the
  // window.
  Window window = Open();
  TestApp app{
      {{"Scenes/First.xml", "<Scene/>"},
       {"Halves.png", Png(2, 1, {red, blue})},
       {"Frame.png", Png(3, 3, {red, green, red, green, blue, green, red, green, red})},
       {"Band.png", Png(9, 1, {red, green, green, blue, blue, blue, green, green, red})},
       {"Hole.png", Png(2, 1, {white, 0})},
       {"Signs/go.png", Png(1, 1, {green})},
       {"Signs/.notdef.png", Png(1, 1, {red})},
       {"Pictures.json", R"({"Frame": {"border": [1, 1, 1, 1]}, "Band": {"border": [1, 0, 1, 0]}})"},
       {"Shaders/Swap.glsl", "uniform float Full; void main() { color = texture(stage, at).bgra * Full; }"}}};
};

// Grounds reach the screen's edge there, also through a mask; all else stays below.
TEST_F(DrawingTest, OnlyWhatFillsTheScreenGoesOnBehindANotch) {
  Screen::Set({200, 220}, 400, 20);
  Show(R"(<Mask anchor="fill"><Image color="#ff0000" anchor="fill"/></Mask>
          <Image color="#00ff00" anchor="top" pivot="0.5 1" size="50 50"/>)");
  // Read directly, since this screen is 220 pixels high. Rows count from the top here: row 2
  // behind the notch is red from the ground, row 17 has no green yet, and row 23 lies below the
  // notch's 20 rows, within the green picture.
  Pixels picture = Drawing::Picture();
  EXPECT_EQ(picture.At(100, 2)[0], 255);
  EXPECT_EQ(picture.At(100, 17)[1], 0);
  EXPECT_EQ(picture.At(100, 23)[1], 255);
}

// Some of the expected numbers: two groups at 0.5 leave a quarter of white, 64 or 0x40. Pure green
// has a light of 0.587 times 255, about 150 or 0x96. A radius of 50 makes a circle of a square of
// 100, whose corner at 55, 55 is 64 from the centre and so cut, while 55, 100 is only 45 away. The
// fourth padding is the top one: a mask from 90 to 110 ends at 100 with a padding of 10.
TEST_F(DrawingTest, ShowsWhatTemplatesAskFor) {
  // With a multiplier of 0.1 one pixel of a nine-slice takes 10 units. "Band" at 30 units has 10
  // for its middle, from 95 to 105, though its seven pixels would need 70. So it is cropped and 97
  // is blue; squeezed, 97 would fall on a green pixel.
  struct {
    const char* what;
    const char* xml;
    // The half-filled "Frame" is mixed at 70 because its middle pixel is stretched from 60 to 140:
    // the centre of that screen pixel, 70.5, lies at 0.13 of the way, which blends 63% blue with
    // 37% green, 0xa1 and 0x5e. Had filling squeezed the picture into half its width, the share
    // would be another.
    std::vector<std::pair<Vec2, uint32_t>> seen;
  } cases[] = {
      {"later ones cover earlier ones",
       R"(<Image color="#ff0000" size="100 100"/><Image color="#00ff00" size="50 50"/>)",
       {{{60, 100}, red}, {{100, 100}, green}, {{20, 100}, black}}},
      {"letters stand in the middle",
       R"(<Label text="I" fontSize="160" anchor="fill"/>)",
       {{{100, 100}, white}, {{70, 100}, black}, {{130, 100}, black}}},
      {"what is not typed yet is not seen",
       R"(<Label text="I" fontSize="160" visibleCharacters="0" anchor="fill"/>)",
       {{{100, 100}, black}}},
      {"pictures stand within texts, one for unknown names too",
       R"(<Label text="&lt;color=#0000ff&gt;&lt;sprite name=go&gt;&lt;sprite name=oh&gt;" sprites="Signs" fontSize="80" anchor="fill"/>)",
       {{{60, 100}, green}, {{140, 100}, red}}},
      {"groups are transparent together",
       R"(<CanvasGroup alpha="0.5" anchor="fill"><CanvasGroup alpha="0.5" anchor="fill"><Image anchor="fill"/></CanvasGroup></CanvasGroup>)",
       {{{100, 100}, 0x404040ff}}},
      {"a mask cuts by its paddings, also inside another",
       R"(<Mask size="100 100"><Mask size="200 20" padding="0 0 0 10"><Image size="200 200"/></Mask></Mask>)",
       {{{100, 95}, white}, {{100, 105}, black}, {{55, 95}, white}, {{45, 95}, black}}},
      {"a mask has round corners",
       R"(<Mask size="100 100" radius="50"><Image size="200 200"/></Mask>)",
       {{{100, 100}, white}, {{55, 100}, white}, {{55, 55}, black}}},
      {"a picture masks",
       R"(<Mask size="100 100" sprite="Hole"><Image size="200 200"/></Mask>)",
       {{{60, 100}, white}, {{140, 100}, black}}},
      {"masks with shapes lie within each other",
       R"(<Mask size="100 100" radius="50"><Mask size="100 100" sprite="Hole"><Image size="200 200"/></Mask></Mask>)",
       {{{60, 100}, white}, {{140, 100}, black}, {{55, 55}, black}}},
      {"a nine-slice keeps its border",
       R"(<Image sprite="Frame" size="100 100" pixelsPerUnitMultiplier="0.1"/>)",
       {{{52, 52}, red}, {{100, 52}, green}, {{100, 100}, blue}, {{148, 148}, red}}},
      {"a nine-slice with little room shows the centre of its middle",
       R"(<Image sprite="Band" size="30 10" pixelsPerUnitMultiplier="0.1"/>)",
       {{{88, 100}, red}, {{97, 100}, blue}, {{103, 100}, blue}, {{112, 100}, red}}},
      {"a nine-slice may be hollow",
       R"(<Image sprite="Frame" size="100 100" pixelsPerUnitMultiplier="0.1" fillCenter="false"/>)",
       {{{100, 52}, green}, {{100, 100}, black}}},
      {"a picture keeps its shape",
       R"(<Image sprite="Halves" size="100 100" keepAspect="true"/>)",
       {{{55, 100}, red}, {{145, 100}, blue}, {{100, 130}, black}}},
      {"a bar fills from its side",
       R"(<Image size="100 100" fill="Left" fillAmount="0.25"/>)",
       {{{60, 100}, white}, {{80, 100}, black}}},
      {"a nine-slice fills without being stretched",
       R"(<Image sprite="Frame" size="100 100" pixelsPerUnitMultiplier="0.1" fill="Left" fillAmount="0.5"/>)",
       {{{52, 52}, red}, {{70, 100}, 0x005ea1ff}, {{110, 100}, black}}},
      {"a ring fills clockwise from the top",
       R"(<Image size="100 100" fill="Clockwise" fillAmount="0.25"/>)",
       {{{120, 120}, white}, {{120, 80}, black}, {{80, 120}, black}}},
      {"two colours run into each other, the first on top",
       R"(<Image size="200 200" color="#ff0000" gradient="#0000ff"/>)",
       {{{100, 198}, red}, {{100, 1}, blue}, {{100, 100}, 0x800080ff}}},
      {"grey keeps the light",
       R"(<Image size="200 200" color="#00ff00" grey="1"/>)",
       {{{100, 100}, 0x969696ff}}},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.what);
    Show(one.xml);
    Expect(one.seen);
    // The canvas goes at once, so that the next case neither draws over it nor finds it under the
    // same name.
    DestroyNow(Scenes::FindNode("Canvas"));
  }
}

// 8 units of height: one unit is 25 pixels.
TEST_F(DrawingTest, StageLiesBelowTheCanvasesAndIsSeenThroughItsCamera) {
  auto* camera = Node::Create("camera")->Add<StageCamera>();
  auto add = [](const char* sprite, Vec2 at, Vec2 size, int order) {
    auto* renderer = Node::Create(sprite)->Add<SpriteRenderer>();
    renderer->SetSprite(Sprite::FromPath(sprite));
    renderer->SetSize(size);
    renderer->SetOrder(order);
    renderer->node->SetLocalPosition(at);
    return renderer;
  };
  // Four units are 100 pixels, so the halves meet at the centre and reach from 50 to 150. The
  // higher order puts them before the larger frame, although that was added later.
  auto* front = add("Halves", {0, 0}, {4, 4}, 2);
  add("Frame", {0, 0}, {8, 8}, 1);
  Show(R"(<Image color="#ffffff" size="20 20"/>)");
  Expect({{{100, 100}, white}, {{60, 100}, red}, {{140, 100}, blue}, {{10, 10}, red}});

  front->node->SetScale({-1, 1});
  // One unit to the right moves the stage 25 pixels to the left, so the picture now covers 25 to
  // 125. The negative scale has swapped its halves. No frame is run in between: taking a picture
  // shows the present state.
  camera->node->SetLocalPosition({1, 0});
  Expect({{{35, 100}, blue}, {{115, 100}, red}});
  EXPECT_EQ(camera->WorldToScreen({1, 0}), (Vec2{100, 100}));
  // The right edge is 100 pixels from the centre, which is 4 units, and the camera stands at 1.
  EXPECT_EQ(camera->ScreenToWorld({200, 100}), (Vec2{5, 0}));
  EXPECT_EQ(camera->WorldToViewport({1, 4}), (Vec2{0.5f, 1}));

  auto effect = Material::FromPath("Shaders/Swap");
  effect->Set("Full", 1.f);
  // The shader swaps red and blue, so the places checked above change their colours until the
  // effect is taken away.
  camera->SetEffect(effect);
  Expect({{{35, 100}, red}, {{115, 100}, blue}, {{100, 100}, white}});
  camera->SetEffect(nullptr);
  Expect({{{35, 100}, blue}});
}

// A nearly level edge of 100 pixels: each column is lit a little more than the last.
TEST_F(DrawingTest, TurnedPicturesHaveSmoothEdges) {
  Show(R"(<Image size="100 100" rotation="2"/>)");
  Pixels picture = Drawing::Picture();
  std::set<int> lights;
  // At 2 degrees the edge rises one pixel in about 29 columns, and row 49 lies just above the edge
  // of the unturned square. A hard edge would give two lights here at most.
  for (int x = 60; x < 140; ++x) lights.insert(picture.At(x, 49)[0]);
  EXPECT_GT(lights.size(), 20u);
}

// Only what changes is drawn; the window must still look as if all of it had been.
TEST_F(DrawingTest, ChangesLeaveNoTraces) {
  Show(R"(<Image color="#204060" anchor="fill"/>
    <Node name="parts" anchor="fill">
      <Image name="moved" sprite="Frame" size="40 40" at="-60 0"/>
      <Mask name="mask" size="90 90" radius="30"><Image name="masked" sprite="Halves" size="200 60"/></Mask>
      <Label name="text" text="Typed" fontSize="40" visibleCharacters="1" anchor="bottom" size="200 50"/>
      <Image name="turned" size="30 30" rotation="20" at="60 60" color="#ff000080"/>
    </Node>)");
  // Hidden nodes are included because "masked" is looked up again while it is inactive.
  auto node = [](const char* name) { return Scenes::FindNode(name, Hidden::Too); };
  // The changes build on each other, so their order matters: "comes back" needs "goes" before it.
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"moves",
       [&] {
         node("moved")->SetAnchoredPosition({-40.5f, 13.3f});
       }},
      {"is typed", [&] { node("text")->Get<Label>()->SetVisibleCharacters(4); }},
      {"turns, and another has a new colour",
       [&] {
         node("turned")->SetRotation(50);
         node("moved")->Get<Image>()->SetColor({0, 1, 0, 0.5f});
       }},
      {"is masked elsewhere",
       [&] {
         node("mask")->Get<Mask>()->SetPadding({20, 0, 0, 13});
       }},
      {"goes", [&] { node("masked")->SetActive(false); }},
      {"comes to the front", [&] { node("moved")->SetSiblingIndex(3); }},
      {"comes back", [&] { node("masked")->SetActive(true); }},
  };
  for (const auto& [what, change] : changes) {
    SCOPED_TRACE(what);
    // Lets the change before settle, so that the single frame after the next one redraws for that
    // change alone.
    app.Frames(2);
    change();
    app.Frames(1);
    Pixels seen{200, 200, std::vector<uint8_t>(200 * 200 * 4)}, whole = Drawing::Picture();
    // Reads the window's own buffer, where the frames have left their pieces, and not the complete
    // picture taken a line above. OpenGL counts rows from the bottom, hence 199 - y when the two
    // are compared.
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glReadPixels(0, 0, 200, 200, GL_RGBA, GL_UNSIGNED_BYTE, seen.rgba.data());
    int different = 0;
    for (int y = 0; y < 200; ++y) {
      for (int x = 0; x < 200; ++x) different += std::memcmp(seen.At(x, 199 - y), whole.At(x, y), 3) != 0;
    }
    EXPECT_EQ(different, 0);
  }
}

TEST_F(DrawingTest, WhatGoesFadesWhole) {
  Show(R"(<Image color="#ff0000" anchor="fill"/>)");
  // Dissolve comes before the change, so it starts from the red picture. After half of its 0.2
  // seconds both colours have an equal share; after 0.25 only the new one is left.
  Drawing::Dissolve(0.2f);
  Scenes::FindNode("Image")->Get<Image>()->SetColor({0, 0, 1, 1});
  app.Run(0.1);
  Expect({{{50, 50}, 0x800080ff}});
  app.Run(0.15);
  Expect({{{50, 50}, blue}});
}

// The clipboard belongs to the window's system.
TEST_F(DrawingTest, TextFieldsCopyAndPaste) {
  Show(R"(<TextField name="field" size="200 50"><Label name="label" size="200 50"/></TextField>)");
  auto* field = Scenes::FindNode("field")->Get<TextField>();
  // Runs a frame after the key, so the field has handled it before its text is returned.
  auto press = [&](Key key) {
    Input::PressKey(key);
    app.Frames();
    return field->Text();
  };
  field->SetText("CODE");
  field->Edit();
  press(Key::SelectAll);
  EXPECT_EQ(press(Key::Copy), "CODE");
  EXPECT_EQ(press(Key::Cut), "");
  press(Key::Paste);
  // The second paste goes behind the first, as the cursor stands after what was inserted.
  EXPECT_EQ(press(Key::Paste), "CODECODE");
}

TEST_F(DrawingTest, EmptyRoomAroundAPictureTakesNoMemory) {
  Pixels pixels{400, 400, std::vector<uint8_t>(400 * 400 * 4)};
  // The red square covers a fifth of each side. Shown at half size it reaches from 120 to 160 in
  // both directions, counted from the bottom, so the four outer places lie just beyond it. The
  // texture may be little wider than the square's 80 pixels, yet the square must stay where it was
  // in the full 400.
  for (int y = 80; y < 160; ++y) {
    for (int x = 240; x < 320; ++x) std::memcpy(pixels.At(x, y), "\xff\0\0\xff", 4);
  }
  Show(R"(<Image anchor="fill"/><Image name="square" anchor="fill"/>)");
  Sprite square = Sprite::FromPixels("square", pixels);
  Scenes::FindNode("square")->Get<Image>()->SetSprite(square);
  Expect({{{122, 122}, red}, {{158, 158}, red}, {{117, 140}, white}, {{163, 140}, white}, {{2, 140}, white}});
  EXPECT_LT(square.GetTexture()->Width(), 130);
}

TEST_F(DrawingTest, WhatIsHiddenIsNotRead) {
  Show(R"(<Image name="seen" sprite="Frame"/>
    <Node name="panel" active="false"><Image name="held" sprite="Halves"/></Node>)");
  auto isThere = [](const char* name) {
    return Scenes::FindNode(name, Hidden::Too)->Get<Image>()->GetSprite().IsThere();
  };
  EXPECT_TRUE(isThere("seen"));
  // The picture exists, so it would be there had it been read; its panel is inactive and never was
  // shown.
  EXPECT_FALSE(isThere("held"));
}

TEST_F(DrawingTest, NothingIsDrawnAgainUnlessItChanged) {
  Show(R"(<Image name="one" size="20 20"/>)");
  app.Frames(3);
  // Quiet frames have to leave the flag cleared. A setter raises it at once, without waiting for a
  // frame.
  EXPECT_FALSE(Node::changed);
  Scenes::FindNode("one")->Get<Image>()->SetColor({1, 0, 0, 1});
  EXPECT_TRUE(Node::changed);
}

TEST(SpriteTest, BytesFromOutsideAreCheckedBeforeTheyAreRead) {
  TestApp app;
  std::string good = Png(2, 1, {red, blue}), huge = good;
  // In a PNG the width begins at byte 16, highest byte first, so this claims more than two
  // thousand million columns. It has to be refused before memory is taken for them.
  huge[16] = 0x7f;
  struct {
    std::string bytes;
    bool isPicture;
  } cases[] = {
      {good, true}, {huge, false}, {good.substr(0, 20), false}, {"", false}, {"\xFF\xD8\xFF", false}};
  for (const auto& one : cases) EXPECT_EQ(bool(Sprite::FromBytes("picture", one.bytes)), one.isPicture);
  ExpectErrors("picture is no picture that can be shown");

  Sprite sprite = Sprite::FromBytes("picture", good);
  EXPECT_EQ(sprite.Name(), "picture");
  EXPECT_EQ(sprite.Size(), (Vec2{2, 1}));
  // 4 times 2 pixels with 4 bytes each.
  EXPECT_EQ(Pixels::Decode(good).Resized(4, 2).rgba.size(), 32u);
  EXPECT_FALSE(Sprite::FromPath("UI/Missing"));
}

}  // namespace
