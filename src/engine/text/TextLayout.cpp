/*
 * Lays out text with markup in a box, from characters to placed glyphs. Read strips the tags,
 * shapes the rest into letters with widths at the style's own size and marks where lines may
 * break; Place then picks a scale, breaks and balances the lines, shortens them if asked and
 * writes the glyphs. Read has to come first, and PlaceOf relies on the lines that Place has left.
 * Letter widths are not rescaled: fit is applied to the room or to the result instead. Letters
 * stay in ascending order of their character, which the search for breaks and PlaceOf depend on.
 */
#include "engine/text/TextLayout.h"

#include <hb.h>
#include <unicode/brkiter.h>
#include <unicode/uchar.h>

#include "engine/app/PerLaunch.h"
#include "engine/text/Letters.h"
#include "engine/text/Shaping.h"
#include "engine/text/Typeface.h"

namespace engine {

// The text without its markup.
struct TextLayout::Source {
  // The vectors run in parallel, one entry per character. In "<b>hi</b>" the h is character 0 and
  // stands at 3.
  std::u32string characters;
  std::vector<int> at, look;  // where each stood in the text, and how it looks
  std::vector<int> sprite;    // -1: none
  bool isJapanese = false;    // it has kana: the letters that it shares with Chinese look a little different
};

namespace {

// Shares of the size, the same for all typefaces so that scripts share their lines.
constexpr float Ascent = 0.97f, LineHeight = 1.22f, SpriteSize = 1.15f, SpriteDepth = 0.22f;
constexpr char32_t SpritePlace = 0xFFFC;
// Widths are sums of floats and get divided and multiplied by fit, so a line that fills its room
// exactly could otherwise seem too wide.
constexpr float Tolerance = 0.01f;

bool IsKorean(char32_t c) { return c >= 0xAC00 && c <= 0xD7A3; }
bool IsHiragana(char32_t c) { return c >= 0x3041 && c <= 0x309F; }

// Japanese phrases end with a mark, or with hiragana before a new word. The library also cuts words, those
// too that begin with a verb: 立ち方, 受け取る.
bool EndsPhrase(char32_t last, char32_t next) {
  // The listed endings are those at which a verb may go on. In 受け取る the け before 取 ends no phrase,
  // while in 私は行く the は before 行 does.
  constexpr std::u32string_view verbs = U"きぎじちびみりけげせべめれ";
  return u_isUWhiteSpace(UChar32(last)) || u_ispunct(UChar32(last)) ||
         (IsHiragana(last) && !IsHiragana(next) && verbs.find(last) == verbs.npos);
}

// Stays with the typeface of what it stands on or joins.
bool Follows(char32_t c) {
  return c == 0x200D || (c >= 0xFE00 && c <= 0xFE0F) ||
         (U_GET_GC_MASK(UChar32(c)) & (U_GC_M_MASK | U_GC_ZS_MASK));
}

// The layouts share one buffer and one iterator, so their contents last only until the next use:
// ShapeRun clears the buffer and Read sets the text before working with them.
struct Tools {
  ~Tools() { hb_buffer_destroy(buffer); }
  // Japanese and Chinese lines end between phrases; for all others this is the common way.
  icu::BreakIterator& Breaks() {
    UErrorCode error = U_ZERO_ERROR;
    if (!breaks) breaks.reset(icu::BreakIterator::createLineInstance(icu::Locale("ja@lw=phrase"), error));
    return *breaks;
  }
  std::unique_ptr<icu::BreakIterator> breaks;
  hb_buffer_t* buffer = hb_buffer_create();
};
PerLaunch<Tools> tools;

// The value behind a word and "=": attribute("sprite name=\"x\"", "name") is "x".
std::string_view Attribute(std::string_view tag, std::string_view name) {
  // The result is a view into the tag, so whatever outlives the tag must be copied, as Take does
  // with the sprite's name. Without quotes the value ends at the next blank: "size=24" gives "24".
  size_t at = tag.find(fmt::format("{}=", name));
  if (at == tag.npos) return {};
  tag.remove_prefix(at + name.size() + 1);
  if (tag.starts_with('"')) return tag.substr(1, tag.find('"', 1) - 1);
  return tag.substr(0, tag.find(' '));
}

}  // namespace

// --- Markup

namespace {

// Reads tags and keeps what they have opened.
class Markup {
 public:
  bool isPlain = false;  // within <noparse>
  int bold = 0, italic = 0;
  std::vector<float> sizes;
  std::vector<Color> colors;
  std::string sprite;  // of the tag just read
  std::optional<Color> spriteColor;

  // False for what is no tag: it is shown as it stands.
  bool Take(std::string_view tag) {
    // Within <noparse> even valid tags are refused and so shown as text. Only the closing tag is
    // taken. Outside, a stray "</noparse>" matches nothing below and is shown too.
    if (isPlain) {
      if (tag == "/noparse") isPlain = false;
      return !isPlain;
    }
    if (tag == "noparse") return isPlain = true;
    // Counted rather than switched, so that after "<b><b>x</b>" the text is still bold. The new
    // count is above 0 and thus also the answer true.
    if (tag == "b") return ++bold;
    if (tag == "i") return ++italic;
    if (tag == "/b") return Close(bold);
    if (tag == "/i") return Close(italic);
    if (tag == "/size") return Close(sizes);
    if (tag == "/color") return Close(colors);
    try {
      if (tag.starts_with("size=")) {
        // A value that cannot be read throws before anything is pushed, so the tag ends up as
        // visible text and the stack is unchanged.
        sizes.push_back(std::clamp(float(ReadNumber(Attribute(tag, "size"))), 1.f, 1000.f));
        return true;
      }
      if (tag.starts_with("color=")) {
        colors.push_back(ReadColor(Attribute(tag, "color")));
        return true;
      }
      if (tag.starts_with("sprite ")) {
        sprite = Attribute(tag, "name");
        std::string_view color = Attribute(tag, "color");
        spriteColor = color.empty() ? std::nullopt : std::optional(ReadColor(color));
        return !sprite.empty();
      }
    } catch (const BadText&) {
    }
    return false;
  }

 private:
  static bool Close(int& open) {
    // Stops at 0, so a stray "</b>" is swallowed without cancelling a later "<b>".
    open = std::max(0, open - 1);
    return true;
  }
  template <class T>
  static bool Close(std::vector<T>& open) {
    if (!open.empty()) open.pop_back();
    return true;
  }
};

}  // namespace

void TextLayout::Read(const std::string& nextText, const TextStyle& nextStyle) {
  // Shaping is the costly part and is skipped while text and style are the same. Anything else
  // that changes the letters would have to reset isRead.
  if (isRead && text == nextText && style == nextStyle) return;
  text = nextText;
  style = nextStyle;
  isRead = true;
  isPlaced = false;
  fit = 1;
  letters.clear();
  shapes.clear();
  sprites.clear();
  // Entry 0 is the plain style; the ellipsis copies it later. Each tag that is taken appends a
  // look, and characters refer to the newest one.
  looks.assign(1, Look{.italic = style.italic, .size = style.size});
  ellipsis.reset();

  Source source;
  std::u32string all = Letters::CodePoints(text);
  Markup markup;
  auto add = [&](char32_t c, size_t at, int sprite = -1) {
    source.characters += c;
    source.at.push_back(int(at));
    source.look.push_back(int(looks.size()) - 1);
    source.sprite.push_back(sprite);
  };
  for (size_t i = 0; i < all.size(); ++i) {
    size_t end = style.markup && all[i] == '<' ? all.find(U'>', i) : all.npos;
    if (end != all.npos && markup.Take(Letters::FromCodePoints({&all[i + 1], end - i - 1}))) {
      looks.push_back({markup.bold > 0, style.italic || markup.italic > 0,
                       markup.sizes.empty() ? style.size : markup.sizes.back(),
                       markup.colors.empty() ? std::nullopt : std::optional(markup.colors.back())});
      // The picture gets a look of its own. Without a colour in its tag it turns white with the
      // alpha of the words around it: half transparent red becomes half transparent white.
      if (!markup.sprite.empty()) {
        // Pictures keep their own colours within coloured words, but fade with them.
        std::optional<Color>& color = looks.back().color;
        if (markup.spriteColor) {
          color = markup.spriteColor;
        } else if (color) {
          color = Color{1, 1, 1, color->a};
        }
        // The exchange empties the name, or the next tag would add the same picture again.
        sprites.push_back(std::exchange(markup.sprite, {}));
        add(SpritePlace, i, int(sprites.size()) - 1);
        // Gives the words behind the picture their colour back.
        looks.push_back(looks.back());
        looks.back().color = markup.colors.empty() ? std::nullopt : std::optional(markup.colors.back());
      }
      i = end;
    } else if (all[i] != '\r') {
      add(all[i], i);
    }
  }
  source.isJapanese =
      std::ranges::any_of(source.characters, [](char32_t c) { return c >= 0x3040 && c <= 0x30FF; });
  // Leaves out the ellipsis added below, so that no line break is looked for around it.
  size_t shown = source.characters.size();
  if (style.shorten) {
    looks.push_back(looks.front());
    add(U'…', all.size());
  }
  ShapeAll(source);
  // The ellipsis was shaped as the last character and so is the last letter. It leaves the list,
  // but its shapes stay in shapes, where its first and count still point.
  if (style.shorten && !letters.empty()) {
    ellipsis = letters.back();
    letters.pop_back();
  }

  // Right-to-left text arrives with its last line first, and a negative spacing stacks the lines
  // from the bottom up.
  upwards = style.lineSpacing < 0 && std::ranges::any_of(letters, &Letter::rightToLeft);

  // Where lines may be broken.
  icu::UnicodeString wide = icu::UnicodeString::fromUTF32(
      reinterpret_cast<const UChar32*>(source.characters.data()), int32_t(shown));
  icu::BreakIterator& breaks = tools->Breaks();
  breaks.setText(wide);
  // Letters and breaks both ascend, so one cursor serves for all breaks. If a break falls inside a
  // ligature, the cursor moves on to the letter after it.
  size_t letter = 0;
  int32_t place = 0, character = 0;
  for (int32_t at = breaks.next(); at != icu::BreakIterator::DONE; at = breaks.next()) {
    // The iterator counts UTF-16 units, while source counts code points: an emoji of two units
    // moves place by 2 and character by 1.
    character += wide.countChar32(place, at - place);
    place = at;
    if (size_t(character) >= shown) break;
    char32_t last = source.characters[size_t(character) - 1], next = source.characters[size_t(character)];
    // Korean words stay whole, as long as they fit, and Japanese ones keep the polite beginning.
    if ((IsKorean(last) && IsKorean(next)) || last == U'お' || last == U'ご') continue;
    while (letter < letters.size() && letters[letter].character < source.at[size_t(character)]) ++letter;
    if (letter >= letters.size()) break;
    // Second choice for Japanese: a break within a phrase, used when a line offers no better one.
    // In other texts mayTear and mayBreak are set together.
    letters[letter].mayTear = true;
    if (source.isJapanese && !EndsPhrase(last, next)) continue;
    letters[letter].mayBreak = true;
    // A line may break after the hyphen in "well-known", but "known" does not count as a word of
    // its own when the last line is judged.
    letters[letter].startsWord = last != U'-';
  }
}

// --- Shapes

void TextLayout::ShapeAll(const Source& source) {
  const std::u32string& all = source.characters;
  size_t from = 0;
  Typeface* typeface = nullptr;
  // Shapes what has gathered since from with the typeface current at that moment, hence the calls
  // before typeface is changed.
  auto finish = [&](size_t to) {
    if (to > from) ShapeRun(source, from, to, typeface);
    from = to;
  };
  for (size_t i = 0; i < all.size(); ++i) {
    const Look& look = looks[size_t(source.look[i])];
    // Line breaks and pictures become letters without shapes and cut the run. The picture's width
    // comes from the size of its look.
    if (all[i] == '\n' || source.sprite[i] >= 0) {
      finish(i);
      Letter letter{.character = source.at[i], .look = source.look[i], .first = 0, .count = 0, .width = 0};
      letter.endsLine = all[i] == '\n';
      letter.sprite = source.sprite[i];
      if (letter.sprite >= 0) letter.width = SpriteSize * look.size;
      letters.push_back(letter);
      from = i + 1;
      continue;
    }
    const Look& before = looks[size_t(source.look[from])];
    // Colour is not compared, so a word that changes colour halfway is still shaped as a whole and
    // keeps its kerning and ligatures.
    bool same = i > from && look.bold == before.bold && look.italic == before.italic &&
                look.size == before.size &&
                Shaping::IsRightToLeft(all[i]) == Shaping::IsRightToLeft(all[i - 1]);
    // Without this a blank or an accent could choose another typeface and split the run, and an
    // accent could then no longer be set on its letter.
    if (same && typeface && Follows(all[i]) && typeface->Has(all[i])) continue;
    Typeface* own = Typeface::For(all[i], style.font, look.bold, look.italic);
    if (!same || own != typeface) finish(i);
    typeface = own;
  }
  finish(all.size());
}

void TextLayout::ShapeRun(const Source& source, size_t from, size_t to, Typeface* typeface) {
  float size = looks[size_t(source.look[from])].size;
  auto add = [&](size_t i) -> Letter& {
    // first is the number of shapes so far, so a letter has to be added before its own shapes are.
    Letter letter{.character = source.at[i],
                  .look = source.look[i],
                  .first = uint32_t(shapes.size()),
                  .count = 0,
                  .width = 0};
    letter.blank = u_isUWhiteSpace(UChar32(source.characters[i]));
    letter.rightToLeft = Shaping::IsRightToLeft(source.characters[i]);
    return letters.emplace_back(letter);
  };
  if (!typeface) {  // nothing can show it, but it keeps its place
    for (size_t i = from; i < to; ++i) add(i).width = u_isprint(UChar32(source.characters[i])) ? size / 2 : 0;
    return;
  }
  hb_buffer_t* buffer = tools->buffer;
  hb_buffer_clear_contents(buffer);
  // The whole text is passed with the run as a section of it. Clusters therefore come back as
  // indexes into source.characters, which add needs below.
  hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(source.characters.data()),
                      int(source.characters.size()), unsigned(from), int(to - from));
  hb_buffer_guess_segment_properties(buffer);
  // Chinese and Japanese share these code points; the language tells the typeface which form to
  // draw.
  if (hb_buffer_get_script(buffer) == HB_SCRIPT_HAN) {
    hb_buffer_set_language(buffer, hb_language_from_string(source.isJapanese ? "ja" : "zh-Hans", -1));
  }
  // Right-to-left runs already stand in the order in which they are seen, and HarfBuzz would turn
  // them round again. This also keeps the clusters ascending.
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
  // Right-to-left letters have been joined already.
  static constexpr hb_feature_t asTheyAre[] = {
      {HB_TAG('i', 's', 'o', 'l'), 0, 0, ~0u}, {HB_TAG('i', 'n', 'i', 't'), 0, 0, ~0u},
      {HB_TAG('m', 'e', 'd', 'i'), 0, 0, ~0u}, {HB_TAG('f', 'i', 'n', 'a'), 0, 0, ~0u},
      {HB_TAG('r', 'l', 'i', 'g'), 0, 0, ~0u}, {HB_TAG('l', 'i', 'g', 'a'), 0, 0, ~0u},
      {HB_TAG('c', 'a', 'l', 't'), 0, 0, ~0u}};
  std::vector<hb_feature_t> wishes;
  // ShapeAll never mixes directions in a run, so its first character speaks for the rest.
  if (Shaping::IsRightToLeft(source.characters[from])) {
    wishes.assign(std::begin(asTheyAre), std::end(asTheyAre));
  }
  // Cabin pulls a letter below the apostrophe before it.
  for (size_t i = from; i < to; ++i) {
    if (source.characters[i] == U'’') {
      wishes.push_back({HB_TAG('k', 'e', 'r', 'n'), 0, unsigned(i), unsigned(i + 1)});
    }
  }
  hb_shape(typeface->ForShaping(), buffer, wishes.data(), unsigned(wishes.size()));

  unsigned count = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
  constexpr float em = Typeface::UnitsPerEm;
  for (unsigned i = 0; i < count; ++i) {
    // Glyphs of one cluster share a letter, such as a base and its accent. A ligature is one
    // letter too, under the index of its first character.
    if (i == 0 || infos[i].cluster != infos[i - 1].cluster) add(infos[i].cluster);
    Letter& letter = letters.back();
    // Shapes are kept in shares of the em, so they serve at any scale. An advance of 0.5 at size
    // 30 adds 15 to the letter's width.
    shapes.push_back({typeface, infos[i].codepoint,
                      Vec2{float(places[i].x_offset), float(places[i].y_offset)} / em,
                      float(places[i].x_advance) / em});
    ++letter.count;
    letter.width += shapes.back().advance * size;
  }
}

// --- Lines

void TextLayout::Measure(Line& line) const {
  float x = 0;
  line.width = 0;
  // An empty line takes the style's size, or it would have no height.
  line.size = line.first == line.last ? style.size : 0;
  for (size_t i = line.first; i < line.last; ++i) {
    x += letters[i].width;
    if (!letters[i].blank) line.width = x;  // blanks at the end do not count
    line.size = std::max(line.size, looks[size_t(letters[i].look)].size);
  }
}

void TextLayout::BreakLines(float width) {
  lines.clear();
  tornWord = false;
  if (letters.empty()) return;
  if (upwards) return BreakLinesFromEnd(width);
  auto end = [this](size_t from, size_t to) { Measure(lines.emplace_back(Line{from, to})); };
  // chance is the last good place for a break and tear the last poor one. Both count only beyond
  // start.
  size_t start = 0, chance = 0, tear = 0;
  float x = 0;
  for (size_t i = 0; i < letters.size(); ++i) {
    const Letter& letter = letters[i];
    // The line break itself belongs to no line: one ends before it, the next begins behind it.
    if (letter.endsLine) {
      end(start, i);
      start = chance = i + 1;
      x = 0;
      continue;
    }
    if (letter.mayBreak) chance = i;
    if (letter.mayTear) tear = i;
    // Blanks may hang over the edge, and i > start gives each line at least one letter, without
    // which the loop would not advance. With letters of 10, a blank of 5 and a width of 25, "aa
    // bb" breaks before the second word, as 25 + 10 is too much.
    if (style.wrap && !letter.blank && i > start && x + letter.width > width + Tolerance) {
      if (chance <= start) {
        chance = tear > start ? tear : i;
        tornWord = true;
      }
      end(start, chance);
      start = chance;
      // Goes back to the break, since the letters after it have to be measured again on the new
      // line.
      i = chance - 1;
      x = 0;
      continue;
    }
    x += letter.width;
  }
  // Also runs with nothing left, so a text that ends with a line break gets an empty last line.
  end(start, letters.size());
}

// Lines that stand upwards are read from the end of the text: that is where the first full one is.
void TextLayout::BreakLinesFromEnd(float width) {
  size_t end = letters.size(), chance = end;
  float x = 0;
  auto begin = [&](size_t at, size_t next) {
    Measure(lines.emplace_back(Line{at, end}));
    end = chance = next;
    x = 0;
  };
  for (size_t i = letters.size(); i-- > 0;) {
    const Letter& letter = letters[i];
    if (letter.endsLine) {
      begin(i + 1, i);
      continue;
    }
    // Blanks at the end of a line take no room, as in Measure.
    if (letter.blank && x == 0) continue;
    // x > 0 does here what i > start does in BreakLines.
    if (style.wrap && !letter.blank && x > 0 && x + letter.width > width + Tolerance) {
      if (chance == end) {
        chance = i + 1;
        tornWord = true;
      }
      // The loop lowers i before use, so reading goes on with the letter just before the break.
      i = chance;
      begin(chance, chance);
      continue;
    }
    x += letter.width;
    // Its end marks stand before a word here: only blanks part words.
    if (letter.mayBreak && i > 0 && letters[i - 1].blank) chance = i;
  }
  begin(0, 0);
  // PlaceOf searches for the first line that reaches far enough, so lines must follow the order of
  // the letters.
  std::ranges::reverse(lines);
}

// Lines in the middle get about the same length, and no text ends with a single word, as long as that takes
// no further line.
void TextLayout::Balance(float width) {
  size_t count = lines.size();
  if (count < 2 || !style.wrap || tornWord) return;
  if (ShareOf(style.align).x == 0.5f) {
    float most = width;
    // Halves the range until the narrowest width that keeps the number of lines is known to within
    // 4. From 400 it starts with 300 and takes six tries.
    for (float least = width / 2; most - least > 4;) {
      float middle = (least + most) / 2;
      BreakLines(middle);
      (lines.size() == count && !tornWord ? most : least) = middle;
    }
    // The last try may have been too narrow, so the lines are broken once more at the width that
    // worked.
    BreakLines(most);
  }
  JoinLastWord(width);
}

// The last line takes a word from the one before, unless that one gets much shorter. In lines that stand
// upwards it comes first.
void TextLayout::JoinLastWord(float width) {
  // Needs at least two lines, which Balance has checked.
  Line &last = upwards ? lines.front() : lines.back(), &before = upwards ? lines[1] : *(lines.end() - 2);
  auto startsWord = [this](size_t i) { return letters[i].startsWord && (!upwards || letters[i - 1].blank); };
  // A second word in the last line means there is nothing to mend.
  for (size_t i = last.first + 1; i < last.last; ++i) {
    if (startsWord(i)) return;
  }
  if (upwards ? last.last != before.first : before.last != last.first) return;  // the writer ended the line
  Line formerLast = last, formerBefore = before;
  size_t from = upwards ? before.first + 1 : before.last - 1;
  while (from > before.first && from < before.last && !startsWord(from)) upwards ? ++from : --from;
  // The line before consists of a single word and would be left empty.
  if (from <= before.first || from >= before.last) return;
  (upwards ? last.last : last.first) = from;
  (upwards ? before.first : before.last) = from;
  Measure(last);
  Measure(before);
  // A line of 100 may stand before a last one of up to 140. Beyond that, or if the last line no
  // longer fits, both get their former ends back.
  bool leavesHalf = before.width * 1.4f >= last.width;
  if (leavesHalf && last.width <= width + Tolerance) return;
  last = formerLast;
  before = formerBefore;
}

float TextLayout::Height() const {
  float height = 0;
  for (const Line& line : lines) {
    // The spacing stretches each line but the first. Two lines of size 20 take 48.8 with a spacing
    // of 1, and 61 with 1.5.
    height += line.size * LineHeight * (&line == &lines.front() ? 1 : std::abs(style.lineSpacing));
  }
  return height;
}

float TextLayout::PreferredWidth() {
  float widest = 0, x = 0;
  for (const Letter& letter : letters) {
    x = letter.endsLine ? 0 : x + letter.width;
    if (!letter.blank) widest = std::max(widest, x);
  }
  // Rounded up, so that a box of this width does not wrap the widest line.
  return std::ceil(widest);
}

float TextLayout::PreferredHeight(float width) {
  // Overwrites the lines that Place has left, so Place has to run again before the lines have
  // places.
  isPlaced = false;
  BreakLines(width);
  return std::ceil(Height());
}

// --- Places

bool TextLayout::Fits(Vec2 room, float size) {
  // Leaves the tried scale in fit; Place sets the final one. The room is scaled instead of the
  // letters: at half the size, a room of 300 counts as 600.
  fit = size / style.size;
  BreakLines(room.x / fit);
  bool wide =
      std::ranges::any_of(lines, [&](const Line& line) { return line.width * fit > room.x + Tolerance; });
  // A torn word counts as not fitting, so best fit prefers smaller letters to a broken word.
  return !wide && !tornWord && Height() * fit <= room.y + Tolerance;
}

// Takes letters away from where the reader ends until the ellipsis has room.
void TextLayout::ShortenLine(Line& line, float width, bool always) {
  // always is for the line after which others were dropped: it gets the ellipsis even if it has
  // room to spare.
  if (!always && line.width <= width + Tolerance) return;
  bool before = std::any_of(letters.begin() + long(line.first), letters.begin() + long(line.last),
                            [](const Letter& letter) { return letter.rightToLeft; });
  line.state = before ? Line::ShortenedBefore : Line::ShortenedAfter;
  while (line.first < line.last) {
    const Letter& outer = letters[before ? line.first : line.last - 1];
    Measure(line);
    // Blanks next to the ellipsis go as well. Six letters of 10 in a room of 50 lose two, as 40 +
    // 10 fits. In a very narrow room the ellipsis is left alone.
    if (!outer.blank && line.width + ellipsis->width <= width + Tolerance) break;
    before ? ++line.first : --line.last;
  }
  Measure(line);
  line.width += ellipsis->width;
}

void TextLayout::Shorten(Vec2 room) {
  bool dropped = false;
  // One line stays, however low the room is.
  while (lines.size() > 1 && Height() > room.y + Tolerance) {
    lines.erase(upwards ? lines.begin() : lines.end() - 1);
    dropped = true;
  }
  for (Line& line : lines) {
    ShortenLine(line, room.x, dropped && &line == (upwards ? &lines.front() : &lines.back()));
  }
}

void TextLayout::Place(Vec2 nextBox) {
  if (isPlaced && box == nextBox) return;
  isPlaced = true;
  box = nextBox;
  fit = 1;
  if (style.bestFit) {
    // Searches whole sizes. From 10 to 40 it tries 25, then 33 if that fits. The smallest size is
    // taken without a test, so it also stands when nothing fits.
    int fits = int(style.minSize), least = fits + 1, most = int(style.maxSize);
    while (least <= most) {
      int size = (least + most) / 2;
      if (Fits(box, float(size))) {
        fits = size;
        least = size + 1;
      } else {
        most = size - 1;
      }
    }
    fit = float(fits) / style.size;
  }
  // The lines are still those of the last size tried. Shortening has to come last, because Balance
  // breaks the lines anew and would lose the ellipsis.
  BreakLines(box.x / fit);
  Balance(box.x / fit);
  if (ellipsis) Shorten(box / fit);

  ++version;
  glyphs.clear();
  Vec2 share = ShareOf(style.align);
  // y grows upwards. With a box of 100, a text of 40 and a share of 0.5, the top edge lies at 70.
  float top = box.y - (box.y - Height() * fit) * share.y;
  for (size_t i = 0; i < lines.size(); ++i) {
    Line& line = lines[upwards ? lines.size() - 1 - i : i];
    float room = line.size * LineHeight * fit;
    if (i > 0) top -= room * (std::abs(style.lineSpacing) - 1);
    // x is the pen that put moves along, y the baseline. At size 20 a line is 24.4 high, with the
    // baseline 19.4 below its top.
    float x = (box.x - line.width * fit) * share.x, y = top - Ascent * line.size * fit;
    top -= room;
    line.place = {{x, top}, {line.width * fit, room}};
    auto put = [&](const Letter& letter) {
      const Look& look = looks[size_t(letter.look)];
      float size = look.size * fit;
      if (letter.sprite >= 0) {
        glyphs.push_back({nullptr,
                          uint32_t(letter.sprite),
                          {x, y - SpriteDepth * size},
                          SpriteSize * size,
                          letter.character,
                          look.color});
      }
      float pen = x;
      for (uint32_t s = letter.first; s < letter.first + letter.count; ++s) {
        const Shape& shape = shapes[s];
        // Blanks draw nothing but still move the pen.
        if (!letter.blank) {
          glyphs.push_back({shape.typeface, shape.number, Vec2{pen, y} + shape.offset * size, size,
                            letter.character, look.color});
        }
        pen += shape.advance * size;
      }
      x += letter.width * fit;
    };
    // For right-to-left lines the reader ends on the left, so the ellipsis goes first and pushes
    // the letters to the right.
    if (line.state == Line::ShortenedBefore) put(*ellipsis);
    for (size_t l = line.first; l < line.last; ++l) put(letters[l]);
    if (line.state == Line::ShortenedAfter) put(*ellipsis);
  }
}

Rect TextLayout::PlaceOf(int character) const {
  // Finds the letter that covers the character: with letters at 0, 1 and 3, character 2 belongs to
  // the one at 1. A character behind the last letter gives the index after it.
  auto next = std::ranges::upper_bound(letters, character, {}, &Letter::character);
  bool isBehind = letters.empty() || character > letters.back().character;
  size_t letter = isBehind || next == letters.begin() ? size_t(next - letters.begin())
                                                      : size_t(next - letters.begin()) - 1;
  // A line break, or the end of the text, lies at the end of its line and gets a place without
  // width there.
  auto line = std::ranges::find_if(lines, [&](const Line& line) {
    return letter < line.last || (letter == line.last && (isBehind || letters[letter].endsLine));
  });
  if (line == lines.end()) {
    Vec2 share = ShareOf(style.align), size{0, style.size * fit * LineHeight};
    return {(box - size) * share, size};
  }
  Rect place = line->place;
  for (size_t i = line->first; i < letter; ++i) place.min.x += letters[i].width * fit;
  place.size.x = letter < line->last ? letters[letter].width * fit : 0;
  return place;
}

int TextLayout::FirstCharacterOfLine(int line) const {
  if (line < 0 || line >= LineCount()) return 0;
  size_t first = lines[size_t(line)].first;
  return first < letters.size() ? letters[first].character : int(Letters::CodePoints(text).size());
}

}  // namespace engine
