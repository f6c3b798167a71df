#pragma once

#include <optional>
#include <string>
#include <vector>

#include <nlohmann/json.hpp>

namespace engine {

// JSON whose members keep their order.
using Json = nlohmann::ordered_json;

// For what comes from servers and files: discarded when it is no JSON, or larger or deeper than anything of
// ours, which would exhaust the stack wherever it is passed on.
Json ParseOutside(std::string_view text);

// Splits the member list of RECORD; "NULL_" is "NULL" in files.
std::vector<std::string> RecordNames(std::string_view members);
std::vector<std::string> RecordNames(std::vector<std::string> first, std::string_view members);

// Makes a plain struct a record: one list of members for reading and writing, in the order of the file.
// Missing members keep their default, unknown ones are ignored, enumerations are numbers (or names, when
// people write the file), an absent list is an empty optional.
//   struct Offer { int id = 0; std::vector<int> packs; RECORD(id, packs) };
#define RECORD(...)                                              \
  template <class Use>                                           \
  decltype(auto) WithMembers(Use&& use) {                        \
    return use(__VA_ARGS__);                                     \
  }                                                              \
  template <class Use>                                           \
  decltype(auto) WithMembers(Use&& use) const {                  \
    return use(__VA_ARGS__);                                     \
  }                                                              \
  static const std::vector<std::string>& MemberNames() {         \
    static const auto names = engine::RecordNames(#__VA_ARGS__); \
    return names;                                                \
  }

// A record that begins with the members of its base.
#define RECORD_ON(Base, ...)                                                            \
  template <class Use>                                                                  \
  decltype(auto) WithMembers(Use&& use) {                                               \
    return Base::WithMembers([&](auto&... base) { return use(base..., __VA_ARGS__); }); \
  }                                                                                     \
  template <class Use>                                                                  \
  decltype(auto) WithMembers(Use&& use) const {                                         \
    return Base::WithMembers([&](auto&... base) { return use(base..., __VA_ARGS__); }); \
  }                                                                                     \
  static const std::vector<std::string>& MemberNames() {                                \
    static const auto names = engine::RecordNames(Base::MemberNames(), #__VA_ARGS__);   \
    return names;                                                                       \
  }

template <class T>
concept IsRecord = requires {
  T::MemberNames();
};

template <class T>
Json ToJson(const T& value);
// Present members only; a member of the wrong type throws and names itself.
template <class T>
void FromJson(const Json& json, T& value);

// The whole of a text; none when it is not JSON or does not fit.
template <class T>
std::optional<T> ParseRecord(std::string_view text);
// Compact: no blanks.
template <class T>
std::string WriteRecord(const T& value) {
  return ToJson(value).dump(-1, ' ', false, Json::error_handler_t::replace);
}

}  // namespace engine

#include "engine/files/Record.inl"
