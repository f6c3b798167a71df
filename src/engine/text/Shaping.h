#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Prepares right-to-left text for a label, which draws from left to right whatever it gets: letters are
// joined and put into the order in which the eye meets them, the last line first, since the label's lines
// stand upwards. Tags in braces and in angle brackets keep their spelling, and go on enclosing the same
// words. A text without right-to-left letters stays as it is.
class Shaping {
 public:
  struct Options {
    bool keepMarks = true;     // vowel signs
    bool arabicDigits = true;  // 1 becomes its Arabic-Indic form between Arabic letters
  };
  static std::string ForDisplay(std::string_view text, Options options);
  static std::string ForDisplay(std::string_view text) { return ForDisplay(text, Options()); }
  static bool IsRightToLeft(char32_t character);

  // For each character that is shown, which one of the text it is, and whether it is read from its right
  // side.
  struct Origin {
    int character;
    bool rightToLeft;
  };
  static std::string ForDisplay(std::string_view text, Options options, std::vector<Origin>& origins);
};

}  // namespace engine
