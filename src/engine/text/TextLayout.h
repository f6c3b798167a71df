#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/layout/Align.h"
#include "engine/text/Font.h"

namespace engine {

class Typeface;

// How a text is set.
struct TextStyle {
  Font font;
  float size = 46;
  Align align = Align::MiddleCenter;
  bool wrap = true;      // lines that are too wide are broken
  bool shorten = false;  // what does not fit gives way to an ellipsis; else it stands out
  bool markup = true;    // <b> <i> <size=40> <color=#RRGGBBAA> <sprite name="smile"> <noparse>
  bool bestFit = false;  // the largest size that fits, from minSize to maxSize
  float minSize = 10, maxSize = 46;
  float lineSpacing = 1;  // below 0 each further line of right-to-left text stands above the one before
  bool italic = false;    // all of it
  bool operator==(const TextStyle&) const = default;
};

// Where each glyph of a text stands. Always from left to right, in the order of the text: right-to-left text
// comes joined and in the order for the eye. Characters are counted in code points, markup included.
class TextLayout {
 public:
  // Does nothing when both are as before.
  void Read(const std::string& text, const TextStyle& style);
  void Place(Vec2 box);

  // Without broken lines.
  float PreferredWidth();
  float PreferredHeight(float width);

  // After Place:
  struct Glyph {
    const Typeface* typeface;  // none: a sprite
    uint32_t number;           // in its typeface, or in Sprites()
    Vec2 at;                   // of the pen, from the box's lower left corner; of a sprite that corner
    float size;
    int character;
    std::optional<Color> color;
  };
  const std::vector<Glyph>& Glyphs() const { return glyphs; }
  const std::vector<std::string>& Sprites() const { return sprites; }
  int LineCount() const { return int(lines.size()); }
  int FirstCharacterOfLine(int line) const;
  // A character's share of its line; without width at a line's end and behind the last one.
  Rect PlaceOf(int character) const;
  // Another number whenever the glyphs have been placed anew.
  int64_t Version() const { return version; }
  // The size that best fit has found.
  float Size() const { return style.size * fit; }

 private:
  struct Look {
    bool bold = false, italic = false;
    float size = 0;
    std::optional<Color> color;
  };
  // What is never torn apart: mostly one character.
  struct Letter {
    int character, look;
    uint32_t first, count;  // of its shapes
    float width;
    bool blank = false, rightToLeft = false, mayBreak = false, mayTear = false, startsWord = false,
         endsLine = false;
    int sprite = -1;
  };
  struct Shape {
    const Typeface* typeface;
    uint32_t number;
    Vec2 offset;
    float advance;
  };
  struct Line {
    size_t first, last;  // letters
    float width = 0, size = 0;
    Rect place;
    enum { Whole, ShortenedBefore, ShortenedAfter } state = Whole;
  };
  struct Source;

  void ShapeAll(const Source& source);
  void ShapeRun(const Source& source, size_t from, size_t to, Typeface* typeface);
  void BreakLines(float width);
  void BreakLinesFromEnd(float width);
  void Balance(float width);
  void JoinLastWord(float width);
  void Measure(Line& line) const;
  float Height() const;
  bool Fits(Vec2 box, float size);
  void Shorten(Vec2 box);
  void ShortenLine(Line& line, float width, bool always);

  std::string text;
  TextStyle style;
  bool isRead = false, isPlaced = false, tornWord = false, upwards = false;
  Vec2 box;
  int64_t version = 0;
  float fit = 1;  // all sizes times this
  std::vector<Look> looks;
  std::vector<Letter> letters;
  std::optional<Letter> ellipsis;
  std::vector<Shape> shapes;
  std::vector<std::string> sprites;
  std::vector<Line> lines;
  std::vector<Glyph> glyphs;
};

}  // namespace engine
