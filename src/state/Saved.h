#pragma once

#include <fmt/format.h>

#include <optional>
#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/text/DateTime.h"
#include "state/VymPrefs.h"

namespace vym {

enum class Store { Synced, Device };
VymPrefs& In(Store store);

// How a value that is no number, flag or text is written as a text. Records are JSON.
template <class T>
struct SavedText {
  static std::optional<T> Read(const std::string& text) { return engine::ParseRecord<T>(text); }
  static std::string Write(const T& value) { return engine::WriteRecord(value); }
};

// A value that outlives the run. Its declaration says all there is to know of it: the store, the kind, the
// key and what it reads as before it was written.
//   static inline const Synced<int> TotalCoinsEarned{"TotalCoinsEarned"};
// It is read and written as if it were the value itself:
//   GameConstants::TotalCoinsEarned += 250;
// In a key, {0} is the current story and {1} the part being played, unless Of() says otherwise:
//   GameConstants::LastPlayedChapter.Of(12, 2) = 5;
template <Store Where, class T>
class Saved {
 public:
  // What an assignment does instead of just writing.
  using Rule = void (*)(const Saved&, const T&);

  explicit Saved(std::string key, T otherwise = T(), Rule rule = nullptr)
      : key(std::move(key)), otherwise(std::move(otherwise)), rule(rule) {}
  Saved(std::string key, T (*otherwise)()) : key(std::move(key)), computed(otherwise) {}
  Saved(const Saved&) = delete;

  template <class... Which>
  Saved Of(const Which&... which) const {
    return Saved(*this, fmt::format(fmt::runtime(key), which...));
  }
  std::string Key() const;

  T operator*() const;
  operator T() const { return **this; }
  bool Exists() const { return In(Where).HasKey(Key()); }
  void Delete() const { In(Where).DeleteKey(Key(), false); }

  const Saved& operator=(const T& value) const {
    rule ? rule(*this, value) : Write(value);
    return *this;
  }
  const Saved& operator+=(const T& more) const { return *this = **this + more; }
  const Saved& operator-=(const T& less) const { return *this = **this - less; }
  // Past the rule.
  void Write(const T& value) const;

  friend bool operator==(const Saved& a, std::string_view b) requires std::is_same_v<T, std::string> {
    return *a == b;
  }

 private:
  Saved(const Saved& of, std::string name)
      : key(std::move(name)), complete(true), otherwise(of.otherwise), computed(of.computed), rule(of.rule) {}

  std::string key;
  bool complete = false;
  T otherwise{};
  T (*computed)() = nullptr;
  Rule rule = nullptr;
};

template <class T>
using Synced = Saved<Store::Synced, T>;
template <class T>
using OnDevice = Saved<Store::Device, T>;

// "3,9,4". What is no whole number is left out.
template <>
struct SavedText<std::vector<int>> {
  static std::optional<std::vector<int>> Read(const std::string& text);
  static std::string Write(const std::vector<int>& numbers);
};

// The same for stories: their ids are above 0.
struct StoryIds : std::vector<int> {
  using vector::vector;
};
template <>
struct SavedText<StoryIds> {
  static std::optional<StoryIds> Read(const std::string& text);
  static std::string Write(const StoryIds& ids) { return SavedText<std::vector<int>>::Write(ids); }
};

// An empty text is one empty entry.
template <>
struct SavedText<std::vector<std::string>> {
  static std::optional<std::vector<std::string>> Read(const std::string& text);
  static std::string Write(const std::vector<std::string>& texts);
};

template <>
struct SavedText<engine::DateTime> {
  static std::optional<engine::DateTime> Read(const std::string& text) {
    return engine::DateTime::Parse(text);
  }
  static std::string Write(engine::DateTime date) { return date.ToString(); }
};

// Fills in the current story and part.
std::string CurrentKey(const std::string& key);

template <Store Where, class T>
std::string Saved<Where, T>::Key() const {
  return complete || key.find('{') == key.npos ? key : CurrentKey(key);
}

template <Store Where, class T>
T Saved<Where, T>::operator*() const {
  const VymPrefs& prefs = In(Where);
  std::string name = Key();
  if (prefs.HasKey(name)) {
    if constexpr (std::is_same_v<T, bool>) {
      return prefs.GetBool(name, otherwise);
    } else if constexpr (std::is_same_v<T, int>) {
      return prefs.GetInt(name, otherwise);
    } else if constexpr (std::is_same_v<T, float>) {
      return prefs.GetFloat(name, otherwise);
    } else if constexpr (std::is_same_v<T, std::string>) {
      return prefs.GetString(name, otherwise);
    } else if (auto value = SavedText<T>::Read(prefs.GetString(name, ""))) {
      return *value;
    }
  }
  return computed ? computed() : otherwise;
}

template <Store Where, class T>
void Saved<Where, T>::Write(const T& value) const {
  VymPrefs& prefs = In(Where);
  if constexpr (std::is_same_v<T, bool>) {
    prefs.SetBool(Key(), value);
  } else if constexpr (std::is_same_v<T, int>) {
    prefs.SetInt(Key(), value);
  } else if constexpr (std::is_same_v<T, float>) {
    prefs.SetFloat(Key(), value);
  } else if constexpr (std::is_same_v<T, std::string>) {
    prefs.SetString(Key(), value);
  } else {
    prefs.SetString(Key(), SavedText<T>::Write(value));
  }
}

}  // namespace vym

template <vym::Store Where, class T>
struct fmt::formatter<vym::Saved<Where, T>> : fmt::formatter<T> {
  template <class Context>
  auto format(const vym::Saved<Where, T>& value, Context& context) const {
    return fmt::formatter<T>::format(*value, context);
  }
};
