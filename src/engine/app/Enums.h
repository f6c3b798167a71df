#pragma once

#include <array>
#include <optional>
#include <string_view>
#include <type_traits>
#include <utility>

namespace engine {

// The names of an enumeration's members, as templates, files and events spell them. A member whose name the
// language forbids has an underscore behind it in code (NULL_) and none in files.
template <class E>
class Enums {
  static_assert(std::is_enum_v<E>);
  static constexpr int limit = 128;

 public:
  // Empty for a number that is no member.
  static constexpr std::string_view Name(E value) {
    int number = int(value);
    return number >= 0 && number < limit ? names[size_t(number)] : std::string_view();
  }
  static constexpr std::optional<E> Find(std::string_view name) {
    for (int i = 0; i < limit; ++i) {
      if (!names[size_t(i)].empty() && names[size_t(i)] == name) return E(i);
    }
    return std::nullopt;
  }
  static constexpr auto& All() { return names; }

 private:
  template <E Value>
  static constexpr std::string_view NameOf() {
    std::string_view text = __PRETTY_FUNCTION__;
    size_t from = text.rfind("Value = ") + 8;
    text = text.substr(from, text.rfind(']') - from);
    if (size_t type = text.rfind(')'); type != text.npos && text[type + 1] != ':') return {};  // "(Type)5"
    if (size_t colon = text.rfind(':'); colon != text.npos) text.remove_prefix(colon + 1);
    if (text.ends_with('_')) text.remove_suffix(1);
    return text;
  }
  template <size_t... Numbers>
  static constexpr std::array<std::string_view, limit> Collect(std::index_sequence<Numbers...>) {
    return {NameOf<E(Numbers)>()...};
  }
  static constexpr std::array<std::string_view, limit> names = Collect(std::make_index_sequence<limit>());
};

}  // namespace engine
