#pragma once

#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/app/Enums.h"
#include "engine/files/Record.h"
#include "engine/picture/Geometry.h"

namespace engine {

class ResourceSource;

// A text that does not fit its field; the template reader adds file and line.
struct BadText : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// How templates write a value. Other types join by a specialisation beside them, resources by
// static T FromPath(std::string_view).
template <class T>
struct FieldText;

// Named colours of the game's look, as Styles.xml lists them; also "#RRGGBB" and "#RRGGBBAA".
Color ReadColor(std::string_view text);
// In data a colour is its four parts, or a text as in templates.
void from_json(const Json& json, Color& color);
void to_json(Json& json, const Color& color);
// A place likewise: "0.5 1" or its two parts, named or as a list.
void from_json(const Json& json, Vec2& vector);
void to_json(Json& json, const Vec2& vector);
// Blanks or commas between the numbers.
std::vector<float> ReadNumbers(std::string_view text);
std::string_view Trim(std::string_view text);
std::vector<std::string> SplitList(std::string_view text, char separator);
int64_t ReadWhole(std::string_view text);
double ReadNumber(std::string_view text);

// The known name that is most like a misspelt one: "; did you mean 'titleText'?" or nothing.
std::string Nearest(std::string_view name, const std::vector<std::string>& known);

// While it stands, a template is read that came from this source: if that is a bundle, a path means the
// bundle's own file before any other.
class PathsOf {
 public:
  explicit PathsOf(const std::shared_ptr<ResourceSource>& source);
  ~PathsOf();
  PathsOf(const PathsOf&) = delete;

 private:
  std::shared_ptr<ResourceSource> outer;
};
std::string FullPath(std::string_view path);

template <class T>
concept HasPath = requires(std::string_view path) {
  { T::FromPath(path) } -> std::convertible_to<T>;
};

template <class T>
T ReadField(std::string_view text) {
  if constexpr (requires { FieldText<T>::Read(text); }) {
    return FieldText<T>::Read(text);
  } else if constexpr (std::is_same_v<T, bool>) {
    if (text != "true" && text != "false") throw BadText("true or false was expected");
    return text == "true";
  } else if constexpr (std::is_enum_v<T>) {
    if (auto found = Enums<T>::Find(text)) return *found;
    std::vector<std::string> known;
    for (std::string_view name : Enums<T>::All()) {
      if (!name.empty()) known.emplace_back(name);
    }
    throw BadText("there is no value '" + std::string(text) + "'" + Nearest(text, known));
  } else if constexpr (std::is_integral_v<T>) {
    int64_t number = ReadWhole(text);
    if (number != int64_t(T(number))) throw BadText("the number is too large");
    return T(number);
  } else if constexpr (std::is_floating_point_v<T>) {
    return T(ReadNumber(text));
  } else if constexpr (std::is_same_v<T, std::string>) {
    return std::string(text);
  } else if constexpr (std::is_same_v<T, Color>) {
    return ReadColor(text);
  } else if constexpr (std::is_same_v<T, Vec2> || std::is_same_v<T, Vec3>) {
    auto numbers = ReadNumbers(text);
    if (numbers.size() == 1) return T{numbers[0], numbers[0]};
    if (numbers.size() == 2) return T{numbers[0], numbers[1]};
    if constexpr (std::is_same_v<T, Vec3>) {
      if (numbers.size() == 3) return T{numbers[0], numbers[1], numbers[2]};
    }
    throw BadText("two numbers were expected");
  } else if constexpr (HasPath<T>) {
    T found = T::FromPath(FullPath(text));
    if (!found && !text.empty()) throw BadText("there is no '" + std::string(text) + "'");
    return found;
  } else if constexpr (record::IsPlainList<T>::value) {
    // Numbers and names stand between commas; texts that hold commas are written as a JSON list.
    T list;
    if (text.starts_with('[')) {
      if constexpr (!HasPath<typename T::value_type>) {
        FromJson(Json::parse(text), list);
        return list;
      }
    }
    for (const std::string& item : SplitList(text, ','))
      list.push_back(ReadField<typename T::value_type>(item));
    return list;
  } else {
    T value{};
    FromJson(Json::parse(text), value);
    return value;
  }
}

}  // namespace engine
