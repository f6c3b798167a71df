/*
 * Holds outside text to a size and a nesting depth before the parser sees it, and turns the member
 * list of a record into the names its file uses.
 */
#include "engine/files/Record.h"

#include "engine/template/FieldText.h"

namespace engine {

Json ParseOutside(std::string_view text) {
  constexpr size_t longest = 16'000'000;
  constexpr int deepest = 64;
  int depth = 0;
  bool quoted = false;
  // Brackets within strings do not count, and an escaped quote does not end one. Depth 64 still
  // passes; the 65th open bracket ends the scan with depth at 65, so the test below refuses the
  // text.
  for (size_t i = 0; i < text.size() && text.size() <= longest && depth <= deepest; ++i) {
    if (quoted) {
      if (text[i] == '\\')
        ++i;
      else if (text[i] == '"')
        quoted = false;
    } else if (text[i] == '"') {
      quoted = true;
    } else if (text[i] == '{' || text[i] == '[') {
      ++depth;
    } else if (text[i] == '}' || text[i] == ']') {
      --depth;
    }
  }
  bool fits = text.size() <= longest && depth <= deepest;
  return fits ? Json::parse(text, nullptr, false) : Json(Json::value_t::discarded);
}

std::vector<std::string> RecordNames(std::string_view members) {
  std::vector<std::string> names = SplitList(members, ',');
  for (std::string& name : names) {
    if (name.ends_with('_')) name.pop_back();
  }
  return names;
}

std::vector<std::string> RecordNames(std::vector<std::string> first, std::string_view members) {
  // The base's names stay in front, in the order in which RECORD_ON passes the members.
  for (std::string& name : RecordNames(members)) first.push_back(std::move(name));
  return first;
}

}  // namespace engine
