/*
 * Turns the texts of templates and the values of JSON data into numbers, colours, places and
 * lists, and resource paths into full ones. The readers take a whole text or throw BadText; for a
 * misspelt name Nearest adds a suggestion to the message. FullPath depends on the source that the
 * innermost living PathsOf has set.
 */
#include "engine/template/FieldText.h"

#include <charconv>

#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"
#include "engine/picture/Look.h"

namespace engine {

std::string_view Trim(std::string_view text) {
  size_t from = text.find_first_not_of(" \t\r\n");
  if (from == text.npos) return {};
  return text.substr(from, text.find_last_not_of(" \t\r\n") - from + 1);
}

// A blank text gives no items, but empty places between separators count: "a,,b" gives three items
// and "a," gives two, the last one empty.
std::vector<std::string> SplitList(std::string_view text, char separator) {
  std::vector<std::string> items;
  if (Trim(text).empty()) return items;
  while (true) {
    size_t end = text.find(separator);
    items.emplace_back(Trim(text.substr(0, end)));
    if (end == text.npos) return items;
    text.remove_prefix(end + 1);
  }
}

void from_json(const Json& json, Color& color) {
  if (json.is_string()) {
    color = ReadColor(json.get<std::string>());
  } else {
    // Red, green and blue must be there, or at() throws; without "a" the colour is opaque.
    color = {json.at("r"), json.at("g"), json.at("b"), json.value("a", 1.f)};
  }
}

void to_json(Json& json, const Color& color) {
  json = {{"r", color.r}, {"g", color.g}, {"b", color.b}, {"a", color.a}};
}

void from_json(const Json& json, Vec2& vector) {
  if (json.is_string()) {
    // A text with one number sets both parts: "0.5" gives 0.5 and 0.5.
    vector = ReadField<Vec2>(json.get<std::string>());
  } else {
    vector = json.is_array() ? Vec2{json.at(0), json.at(1)} : Vec2{json.at("x"), json.at("y")};
  }
}

void to_json(Json& json, const Vec2& vector) { json = {{"x", vector.x}, {"y", vector.y}}; }

template <class T>
static T ReadWith(std::string_view text) {
  text = Trim(text);
  T value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  // The number must take up the whole text: "12px" stops at the p and is refused. So are an empty
  // text and a leading plus sign, which from_chars does not read.
  if (error != std::errc() || end != text.data() + text.size()) {
    throw BadText("'" + std::string(text) + "' is not a number");
  }
  return value;
}

int64_t ReadWhole(std::string_view text) { return ReadWith<int64_t>(text); }
double ReadNumber(std::string_view text) { return ReadWith<double>(text); }

std::vector<float> ReadNumbers(std::string_view text) {
  std::vector<float> numbers;
  while (true) {
    // Skips a whole run of blanks and commas, so "0.5, 1" and "0.5 1" both give two numbers, and
    // ",," adds nothing between them.
    size_t from = text.find_first_not_of(" ,\t\r\n");
    if (from == text.npos) return numbers;
    text.remove_prefix(from);
    // Without a further separator the find gives npos, and the number reaches to the end of the
    // text.
    size_t end = std::min(text.find_first_of(" ,\t\r\n"), text.size());
    numbers.push_back(float(ReadNumber(text.substr(0, end))));
    text.remove_prefix(end);
  }
}

Color ReadColor(std::string_view text) {
  if (!text.starts_with('#')) {
    if (auto named = Look::FindColor(text)) return *named;
    throw BadText("there is no colour '" + std::string(text) + "'" + Nearest(text, Look::ColorNames()));
  }
  std::string_view digits = text.substr(1);
  uint32_t value = 0;
  auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
  bool whole = error == std::errc() && end == digits.data() + digits.size();
  // Six digits get full alpha as their lowest byte: #FF8000 becomes 0xFF8000FF.
  if (whole && digits.size() == 6) return Color::FromBytes(value << 8 | 255);
  if (whole && digits.size() == 8) return Color::FromBytes(value);
  throw BadText("a colour is written #RRGGBB or #RRGGBBAA");
}

std::string Nearest(std::string_view name, const std::vector<std::string>& known) {
  // Counts the letters to add, drop or change to get from a to b, regardless of case. A single row
  // is enough: before row[j] is overwritten, corner keeps its old value for the next column, where
  // it is the diagonal neighbour.
  auto distance = [](std::string_view a, std::string_view b) {
    std::vector<size_t> row(b.size() + 1);
    for (size_t j = 0; j <= b.size(); ++j) row[j] = j;
    for (size_t i = 1; i <= a.size(); ++i) {
      size_t corner = std::exchange(row[0], i);
      for (size_t j = 1; j <= b.size(); ++j) {
        size_t changed = corner + (std::tolower(a[i - 1]) != std::tolower(b[j - 1]));
        corner = row[j];
        row[j] = std::min({row[j] + 1, row[j - 1] + 1, changed});
      }
    }
    return row.back();
  };
  const std::string* best = nullptr;
  // Up to half of the letters may differ, and at least two: for nine letters the limit is 5, so at
  // most 4 steps pass. "titelText" is 2 steps from "titleText".
  size_t least = std::max<size_t>(2, name.size() / 2) + 1;
  for (const std::string& candidate : known) {
    size_t steps = distance(name, candidate);
    // On a tie the earlier candidate stays.
    if (steps < least) {
      least = steps;
      best = &candidate;
    }
  }
  return best ? "; did you mean '" + *best + "'?" : "";
}

// --- Paths

static PerLaunch<std::shared_ptr<ResourceSource>> own;

// Remembers the source that was set before and the destructor puts it back, so these objects may
// be nested but must end in reverse order.
PathsOf::PathsOf(const std::shared_ptr<ResourceSource>& source) : outer(std::exchange(*own, source)) {}
PathsOf::~PathsOf() { *own = std::move(outer); }

std::string FullPath(std::string_view path) {
  const std::shared_ptr<ResourceSource>& source = *own;
  // A path stays as it is when it already names a source with a colon, when the current source has
  // no name, or when that source lists nothing for the path followed by a dot. Otherwise
  // "Icons/Star" in a source called "Shop" becomes "Shop:Icons/Star".
  bool isOwn = source && !source->Name().empty() && !path.empty() && path.find(':') == path.npos &&
               !source->List(std::string(path) + ".").empty();
  return isOwn ? fmt::format("{}:{}", source->Name(), path) : std::string(path);
}

}  // namespace engine
