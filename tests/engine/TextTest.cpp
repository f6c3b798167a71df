#include <gtest/gtest.h>

#include "TestApp.h"
#include "engine/picture/SpriteSet.h"
#include "engine/text/Letters.h"
#include "engine/text/Shaping.h"
#include "engine/text/TextLayout.h"

using namespace engine;

namespace {

struct TextTest : testing::Test {
  // The text of each line, as it is broken in this box.
  std::vector<std::string> Lines(const std::string& text, const TextStyle& style, Vec2 box) {
    layout.Read(text, style);
    layout.Place(box);
    std::vector<std::string> lines;
    std::u32string all = Letters::CodePoints(text);
    for (int i = 0; i < layout.LineCount(); ++i) {
      size_t from = size_t(layout.FirstCharacterOfLine(i));
      size_t to = i + 1 < layout.LineCount() ? size_t(layout.FirstCharacterOfLine(i + 1)) : all.size();
      lines.push_back(Letters::FromCodePoints(std::u32string_view(all).substr(from, to - from)));
    }
    return lines;
  }
  TestApp app;
  TextLayout layout;
};

}  // namespace

TEST_F(TextTest, BreaksLinesWhereReadersExpectIt) {
  struct Case {
    const char* text;
    float width;
    std::vector<std::string> lines;
  };
  for (const Case& c : {
           Case{"The lighthouse is dark", 320, {"The lighthouse ", "is dark"}},
           Case{"One\nTwo", 900, {"One\n", "Two"}},
           Case{"Unbreakable", 130, {"Unbre", "akable"}},
           Case{"ภาษาไทยสวยงาม", 180, {"ภาษาไทย", "สวยงาม"}},
           Case{"灯台は暗い。", 230, {"灯台は", "暗い。"}},
           Case{"毎晩、四分間だけ灯る。", 330, {"毎晩、", "四分間だけ", "灯る。"}},
           Case{"この夏はおばあちゃんと", 430, {"この", "夏はおばあちゃんと"}},
           Case{"戸口での立ち方が", 300, {"戸口での", "立ち方が"}},
           Case{"この端末ではまだ", 250, {"この", "端末では", "まだ"}},
           Case{"등대는 어두웠다", 270, {"등대는 ", "어두웠다"}},
       }) {
    EXPECT_EQ(Lines(c.text, {}, {c.width, 600}), c.lines) << c.text;
  }
}

TEST_F(TextTest, NoLineIsLeftToASingleWord) {
  using Broken = std::vector<std::string>;
  TextStyle left{.align = Align::UpperLeft}, middle;
  EXPECT_EQ(Lines("Do you want to leave the game", left, {560, 600}),
            (Broken{"Do you want to leave ", "the game"}));
  EXPECT_EQ(Lines("Do you want to leave the game", middle, {560, 600}),
            (Broken{"Do you want to ", "leave the game"}));
}

TEST_F(TextTest, ATypedLineKeepsItsPlaces) {
  Lines("Wait for <b>me</b>, Mira", {}, {300, 400});
  auto whole = layout.Glyphs();
  Lines("Wait f<color=#FFFFFF00>or </color><b><color=#FFFFFF00>me</color></b>, Mira", {}, {300, 400});
  ASSERT_EQ(layout.Glyphs().size(), whole.size());
  for (size_t i = 0; i < whole.size(); ++i) EXPECT_EQ(layout.Glyphs()[i].at, whole[i].at) << i;
  EXPECT_EQ(layout.Glyphs()[5].color->a, 0);
}

TEST_F(TextTest, RightToLeftTextIsDrawnAsItComesAndUpwards) {
  TextStyle style{.align = Align::UpperRight, .lineSpacing = -1};
  Lines(Shaping::ForDisplay("منارة ميرا\nالليل"), style, {500, 300});
  const auto& glyphs = layout.Glyphs();
  ASSERT_GT(glyphs.size(), 8u);
  // The line that comes last in the text stands first on the screen.
  EXPECT_GT(glyphs.front().character, glyphs.back().character);
  EXPECT_GT(glyphs.front().at.y, glyphs.back().at.y);
  EXPECT_LT(glyphs.front().at.y, 300);
  for (size_t i = 1; i < glyphs.size(); ++i) {
    if (glyphs[i].at.y == glyphs[i - 1].at.y) EXPECT_GE(glyphs[i].at.x, glyphs[i - 1].at.x);
  }
}

// The eye begins with the last line of the text: that one is full, the rest is left for the first. A text
// without right-to-left letters is set as usual.
TEST_F(TextTest, UpwardLinesAreFilledFromTheEnd) {
  using Broken = std::vector<std::string>;
  TextStyle upwards{.align = Align::UpperRight, .lineSpacing = -1};
  EXPECT_EQ(Lines("ﺍ Dark is the lighthouse", upwards, {320, 600}), (Broken{"ﺍ Dark ", "is the lighthouse"}));
  EXPECT_EQ(Lines("ﺍ !The lighthouse", upwards, {270, 600}), (Broken{"ﺍ !The ", "lighthouse"}));
  EXPECT_EQ(Lines("ﺍ One\nTwo", upwards, {900, 600}), (Broken{"ﺍ One\n", "Two"}));
  EXPECT_EQ(Lines("Dark is the lighthouse", upwards, {320, 600}), (Broken{"Dark is the ", "lighthouse"}));
  EXPECT_GT(layout.Glyphs().front().at.y, layout.Glyphs().back().at.y);
}

TEST_F(TextTest, WhatDoesNotFitIsShortenedOrShrinks) {
  Lines("A very long title that never fits", {.wrap = false, .shorten = true}, {300, 60});
  EXPECT_LE(layout.Glyphs().back().at.x + 20, 300);
  EXPECT_EQ(layout.Glyphs().back().character, 33) << "an ellipsis stands at the end";
  Lines("A very long title that never fits", {.bestFit = true, .maxSize = 80}, {300, 120});
  EXPECT_GT(layout.Size(), 20);
  EXPECT_LT(layout.Size(), 46);
  Lines("Hi", {.bestFit = true, .maxSize = 80}, {300, 120});
  EXPECT_EQ(layout.Size(), 80);
}

TEST_F(TextTest, MarkupIsReadOrShown) {
  struct Case {
    const char* text;
    bool markup;
    size_t glyphs;
  };
  for (Case c : {Case{"<b>a</b><i>b</i>", true, 2}, Case{"<b>a</b>", false, 8}, Case{"a<3 b>", true, 5},
                 Case{"<noparse><b></noparse>", true, 3}, Case{"<sprite name=\"smile\">", true, 1},
                 Case{"<size=oops>a", true, 12}}) {
    Lines(c.text, {.markup = c.markup}, {900, 100});
    EXPECT_EQ(layout.Glyphs().size(), c.glyphs) << c.text;
  }
}

TEST_F(TextTest, PicturesInTextsHaveNames) {
  EXPECT_FALSE(SpriteSet::FromPath("UI/Nowhere"));
  SpriteSet emoji = SpriteSet::FromPath("UI/Emoji");
  EXPECT_TRUE(emoji.Has("smile"));
  EXPECT_FALSE(emoji.Has("nobody"));
  EXPECT_EQ(emoji.Find("smile").Name(), "smile");
  EXPECT_EQ(emoji.Find("nobody").Name(), ".notdef");
}
