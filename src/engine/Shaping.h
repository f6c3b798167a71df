#pragma once

#include <string>
#include <string_view>

namespace engine {

// Prepares right-to-left text for a label, which draws from left to right whatever it gets: letters are
// joined and put into the order in which the eye meets them, line by line. Tags in braces and in angle
// brackets keep their spelling, and go on enclosing the same words.
class Shaping {
 public:
  struct Options {
    bool keepMarks = true;     // vowel signs
    bool arabicDigits = true;  // 1 becomes its Arabic-Indic form between Arabic letters
  };
  static std::string ForDisplay(std::string_view text, Options options);
  static std::string ForDisplay(std::string_view text) { return ForDisplay(text, Options()); }
};

}  // namespace engine
