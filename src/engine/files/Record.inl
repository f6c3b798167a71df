// The bodies of Record.h: how each kind of member is written and read.

#include <map>
#include <type_traits>
#include <unordered_map>

#include "engine/app/Enums.h"

namespace engine {

namespace record {

template <class T>
struct IsOptional : std::false_type {};
template <class T>
struct IsOptional<std::optional<T>> : std::true_type {};
template <class T>
struct IsList : std::false_type {};
template <class T>
struct IsList<std::vector<T>> : std::true_type {};
// A list whose items can stand between commas.
template <class T>
struct IsPlainList : std::false_type {};
template <class T>
struct IsPlainList<std::vector<T>> : std::bool_constant<!IsRecord<T> && !IsList<T>::value> {};
template <class T>
struct IsMap : std::false_type {};
template <class K, class V>
struct IsMap<std::map<K, V>> : std::true_type {};
template <class K, class V>
struct IsMap<std::unordered_map<K, V>> : std::true_type {};

}  // namespace record

template <class T>
Json ToJson(const T& value) {
  if constexpr (IsRecord<T>) {
    Json json = Json::object();
    size_t at = 0;
    auto add = [&](const auto& member) {
      const std::string& name = T::MemberNames()[at++];
      if constexpr (record::IsOptional<std::remove_cvref_t<decltype(member)>>::value) {
        if (member) json[name] = ToJson(*member);
      } else {
        json[name] = ToJson(member);
      }
    };
    value.WithMembers([&](const auto&... members) { (add(members), ...); });
    return json;
  } else if constexpr (record::IsOptional<T>::value) {
    return value ? ToJson(*value) : Json();
  } else if constexpr (record::IsList<T>::value) {
    Json json = Json::array();
    for (const auto& item : value) json.push_back(ToJson<typename T::value_type>(item));
    return json;
  } else if constexpr (record::IsMap<T>::value) {
    Json json = Json::object();
    for (const auto& [key, item] : value) json[key] = ToJson(item);
    return json;
  } else if constexpr (std::is_enum_v<T>) {
    return int64_t(value);
  } else {
    return value;
  }
}

template <class T>
void FromJson(const Json& json, T& value) {
  if constexpr (IsRecord<T>) {
    if (!json.is_object())
      throw std::runtime_error("an object was expected, not " + std::string(json.type_name()));
    size_t at = 0;
    auto read = [&](auto& member) {
      const std::string& name = T::MemberNames()[at++];
      auto found = json.find(name);
      if (found == json.end()) return;
      try {
        FromJson(*found, member);
      } catch (const std::exception& e) {
        throw std::runtime_error(name + ": " + e.what());
      }
    };
    value.WithMembers([&](auto&... members) { (read(members), ...); });
  } else if constexpr (record::IsOptional<T>::value) {
    if (json.is_null()) {
      value.reset();
    } else {
      FromJson(json, value.emplace());
    }
  } else if constexpr (record::IsList<T>::value) {
    value.clear();
    if (json.is_null()) return;
    if (!json.is_array())
      throw std::runtime_error("a list was expected, not " + std::string(json.type_name()));
    for (const Json& item : json) {
      typename T::value_type next{};
      FromJson(item, next);
      value.push_back(std::move(next));
    }
  } else if constexpr (record::IsMap<T>::value) {
    value.clear();
    if (json.is_null()) return;
    if (!json.is_object())
      throw std::runtime_error("an object was expected, not " + std::string(json.type_name()));
    for (const auto& [key, item] : json.items()) FromJson(item, value[key]);
  } else if constexpr (std::is_enum_v<T>) {
    // Scoped ones can be given by name too.
    if constexpr (!std::is_convertible_v<T, int>) {
      if (json.is_string()) {
        auto found = Enums<T>::Find(json.get<std::string>());
        if (!found) throw std::runtime_error("there is no value '" + json.get<std::string>() + "'");
        value = *found;
        return;
      }
    }
    int64_t number = 0;
    FromJson(json, number);
    value = T(number);
  } else if constexpr (std::is_same_v<T, bool>) {
    value = json.is_number() ? json.get<double>() != 0 : json.get<bool>();
  } else if constexpr (std::is_integral_v<T>) {
    if (!json.is_number())
      throw std::runtime_error("a number was expected, not " + std::string(json.type_name()));
    double number = json.get<double>();
    if (!(number >= double(std::numeric_limits<T>::min()) &&
          number <= double(std::numeric_limits<T>::max()))) {
      throw std::runtime_error("a number is out of range");
    }
    value = json.is_number_integer() ? json.get<T>() : T(number);
  } else if constexpr (std::is_same_v<T, std::string>) {
    value = json.is_null() ? std::string() : json.get<std::string>();
  } else if constexpr (std::is_same_v<T, Json>) {
    value = json;
  } else {
    value = json.get<T>();
  }
}

template <class T>
std::optional<T> ParseRecord(std::string_view text) {
  Json json = ParseOutside(text);
  if (json.is_discarded()) return std::nullopt;  // usual: nothing was written yet
  try {
    T value{};
    FromJson(json, value);
    return value;
  } catch (const std::exception&) {
    return std::nullopt;
  }
}

}  // namespace engine
