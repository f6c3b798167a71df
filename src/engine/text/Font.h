#pragma once

#include "engine/template/FieldText.h"

namespace engine {

// A typeface of the game's look, by name: "text", "medium", "title", "thai". Characters that it lacks come
// from others.
class Font {
 public:
  Font() = default;  // "text"
  // Throws BadText for a name that there is not.
  static Font Named(std::string_view name);

  std::string_view Name() const;
  int Number() const { return number; }
  bool operator==(const Font&) const = default;

 private:
  int number = 0;
};

template <>
struct FieldText<Font> {
  static Font Read(std::string_view text) { return Font::Named(text); }
};

}  // namespace engine
