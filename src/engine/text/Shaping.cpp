/*
 * Turns right-to-left text in logical order into joined, reordered characters for a renderer that
 * draws from left to right. ForDisplay cuts the text into lines from its end and hands each to
 * ShapeLine, which swaps tags for placeholders, lets FriBidi find levels, join letters and reorder
 * them, and then puts the tags back. FriBidi works on parallel arrays, so an index must keep its
 * meaning from one step to the next. The origins grow in step with the code points of the result.
 */
#include "engine/text/Shaping.h"

#include <fribidi.h>

#include <vector>

#include "engine/template/FieldText.h"
#include "engine/text/Letters.h"

namespace engine {

namespace {

// A neutral character that stands for a tag while the line is put into order.
constexpr char32_t TagPlace = 0xFFFC;

bool IsMark(char32_t c) {
  return (c >= 0x064B && c <= 0x065F) || c == 0x0670 || (c >= 0x06D6 && c <= 0x06ED);
}
bool IsArabic(char32_t c) { return c >= 0x0600 && c <= 0x08FF; }

// text and at run in parallel; tags has one entry for each TagPlace in text, in the same order.
struct Line {
  std::u32string text;            // with a place for each tag
  std::vector<int> at;            // where each stood
  std::vector<std::string> tags;  // in logical order
};

Line TakeOutTags(std::u32string_view line, bool keepMarks) {
  Line result;
  for (size_t i = 0; i < line.size(); ++i) {
    // A placeholder that the input already holds is dropped, or it would later be counted as a tag
    // that is not in the list.
    if (line[i] == TagPlace || (!keepMarks && IsMark(line[i]))) continue;
    result.at.push_back(int(i));
    char32_t closing = line[i] == '{' ? '}' : line[i] == '<' ? '>' : 0;
    // An opening sign without its partner stays an ordinary character. "a{0}b" becomes three
    // characters with at = 0, 1, 4 and the single tag "{0}".
    size_t end = closing ? line.find(closing, i) : line.npos;
    if (end == line.npos) {
      result.text += line[i];
      continue;
    }
    result.tags.push_back(Letters::FromCodePoints(line.substr(i, end + 1 - i)));
    result.text += TagPlace;
    i = end;
  }
  return result;
}

// "<color=red>" and "</color>" both give "color", which is how partners are recognised.
std::string NameOf(const std::string& tag) {
  size_t from = tag.size() > 1 && tag[1] == '/' ? 2 : 1;
  return tag.substr(from, tag.find_first_of("=> }", from) - from);
}

// Seen from the left, what opened a stretch of right-to-left words would close it: the two change places.
void SwapTurnedPairs(std::vector<std::string>& tags, const std::vector<size_t>& seenAt) {
  // A stack of tags still open. A closing tag discards what lies above its partner, such as "{0}",
  // which has no end. If the partner is seen further right, the two texts change places.
  std::vector<size_t> open;
  for (size_t i = 0; i < tags.size(); ++i) {
    if (tags[i].size() < 3 || tags[i][1] != '/') {
      open.push_back(i);
      continue;
    }
    while (!open.empty() && NameOf(tags[open.back()]) != NameOf(tags[i])) open.pop_back();
    if (open.empty()) continue;
    if (seenAt[open.back()] > seenAt[i]) std::swap(tags[open.back()], tags[i]);
    open.pop_back();
  }
}

// A name in other letters may begin such a sentence.
bool IsMostlyRightToLeft(const std::u32string& text) {
  // Other scripts may make up half of the letters: three Arabic and three Latin ones still give a
  // right-to-left line.
  auto letters = std::ranges::count_if(text, [](char32_t c) { return Letters::Category(c).starts_with('L'); });
  auto fromRight = std::ranges::count_if(text, &Shaping::IsRightToLeft);
  return fromRight > 0 && 2 * fromRight >= letters;
}

// One that begins at this character of the text.
std::string ShapeLine(std::u32string_view logical, int start, Shaping::Options options,
                      std::vector<Shaping::Origin>& origins) {
  Line line = TakeOutTags(logical, options.keepMarks);
  bool arabic = std::ranges::any_of(line.text, IsArabic);
  if (options.arabicDigits && arabic) {
    // The tags are out of the text by now, so the digit in "{0}" keeps its form.
    for (char32_t& c : line.text) {
      if (c >= '0' && c <= '9') c = 0x0660 + (c - '0');
    }
  }
  auto length = FriBidiStrIndex(line.text.size());
  if (length == 0) return "";

  std::vector<FriBidiChar> text(line.text.begin(), line.text.end());
  std::vector<FriBidiCharType> types(text.size());
  std::vector<FriBidiBracketType> brackets(text.size());
  std::vector<FriBidiLevel> levels(text.size());
  std::vector<FriBidiJoiningType> joining(text.size());
  fribidi_get_bidi_types(text.data(), length, types.data());
  fribidi_get_bracket_types(text.data(), length, types.data(), brackets.data());
  // With FRIBIDI_PAR_ON the first character with a strong direction decides.
  FriBidiParType direction = IsMostlyRightToLeft(line.text) ? FRIBIDI_PAR_RTL : FRIBIDI_PAR_ON;
  bool ordered =
      fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), length, &direction, levels.data());
  fribidi_get_joining_types(text.data(), length, joining.data());
  fribidi_join_arabic(types.data(), length, levels.data(), joining.data());
  fribidi_shape(FRIBIDI_FLAGS_ARABIC | FRIBIDI_FLAG_SHAPE_MIRRORING, levels.data(), length, joining.data(),
                text.data());
  std::vector<FriBidiStrIndex> from(text.size());
  // Starts as the identity and is reordered along with the text: afterwards from[i] is the logical
  // index of what is seen at i. The levels stay in logical order.
  for (size_t i = 0; i < from.size(); ++i) from[i] = FriBidiStrIndex(i);
  ordered = ordered && fribidi_reorder_line(FRIBIDI_FLAG_REORDER_NSM, types.data(), length, 0, direction,
                                            levels.data(), text.data(), from.data());
  // The length is not 0 here, so a result of 0 from either call means that FriBidi failed.
  if (!ordered) throw std::bad_alloc();

  std::vector<size_t> tagAt(line.text.size());  // which tag a place stands for
  for (size_t i = 0, tag = 0; i < line.text.size(); ++i) {
    if (line.text[i] == TagPlace) tagAt[i] = tag++;
  }
  std::vector<size_t> seenAt(line.tags.size());
  for (size_t i = 0; i < text.size(); ++i) {
    if (line.text[size_t(from[i])] == TagPlace) seenAt[tagAt[size_t(from[i])]] = i;
  }
  SwapTurnedPairs(line.tags, seenAt);

  std::string shown;
  for (size_t i = 0; i < text.size(); ++i) {
    char32_t c = text[i];
    if (c == FRIBIDI_CHAR_FILL) continue;  // its letter has gone into a ligature
    size_t place = size_t(from[i]);
    bool isTag = line.text[place] == TagPlace;
    std::string piece = isTag ? line.tags[tagAt[place]] : Letters::FromCodePoints({&c, 1});
    // A tag adds an origin for each of its code points, all pointing to its opening sign. An odd
    // level is a right-to-left one.
    origins.insert(origins.end(), isTag ? Letters::CodePoints(piece).size() : 1,
                   {start + line.at[place], levels[place] % 2 == 1});
    shown += piece;
  }
  return shown;
}

}  // namespace

// The last range ends before U+FEFF, the byte order mark, which is no letter.
bool Shaping::IsRightToLeft(char32_t c) {
  return (c >= 0x0590 && c <= 0x08FF) || (c >= 0xFB1D && c <= 0xFDFF) || (c >= 0xFE70 && c <= 0xFEFC);
}

std::string Shaping::ForDisplay(std::string_view text, Options options) {
  std::vector<Origin> origins;
  return ForDisplay(text, options, origins);
}

std::string Shaping::ForDisplay(std::string_view text, Options options, std::vector<Origin>& origins) {
  origins.clear();
  std::u32string all = Letters::CodePoints(text);
  // What is shaped already stands in the order in which it is seen.
  bool isShaped = std::ranges::any_of(all, [](char32_t c) { return c >= 0xFE70 && c <= 0xFEFC; });
  if (isShaped || std::ranges::none_of(all, IsRightToLeft)) {
    for (int i = 0; i < int(all.size()); ++i) origins.push_back({i, false});
    return std::string(text);
  }
  std::string shown;
  // Goes from the last line to the first: "one\ntwo" comes out with "two" above "one". The test
  // for end == 0 keeps end - 1 from wrapping around when the text begins with a line break.
  for (size_t end = all.size();;) {
    size_t lineEnd = end == 0 ? all.npos : all.rfind(U'\n', end - 1),
           start = lineEnd == all.npos ? 0 : lineEnd + 1;
    shown += ShapeLine(std::u32string_view(all).substr(start, end - start), int(start), options, origins);
    if (lineEnd == all.npos) return shown;
    shown += '\n';
    origins.push_back({int(lineEnd), false});
    end = lineEnd;
  }
}

}  // namespace engine
