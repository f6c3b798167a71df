#pragma once

#include <map>
#include <string>
#include <string_view>

namespace engine {

// Texts in UTF-8, handled by whole characters and the same on every device. Bytes that are no UTF-8 count as
// one character each.
class Letters {
 public:
  static std::string Lower(std::string_view text);
  static std::string Upper(std::string_view text);
  // "Ice Cream" out of "ice CREAM".
  static std::string Title(std::string_view text);

  // "etoile" for "étoile", in Latin and Cyrillic letters; in others the marks are part of the word.
  static std::string WithoutAccents(std::string_view text);

  // Wherever it stands.
  static void Replace(std::string& text, std::string_view piece, std::string_view by);

  static std::u32string CodePoints(std::string_view text);
  static std::string FromCodePoints(std::u32string_view points);
  // Unicode's two letters for what it is: "Lu" an upper-case letter, "Nd" a digit, "Zs" a blank.
  static std::string_view Category(char32_t character);
  // What a reader takes for one character: an accent stays with its letter, an emoji is one.
  static size_t Count(std::string_view text);
  // The first characters.
  static std::string Start(std::string_view text, size_t count);

  // As in the query of an address and in posted forms: a blank is "+".
  static std::string FormEncode(std::string_view text);
  static std::string FormDecode(std::string_view text);
  // "a=1&b=two" both ways.
  static std::string WriteForm(const std::map<std::string, std::string>& fields);
  static std::map<std::string, std::string> ReadForm(std::string_view text);
};

}  // namespace engine
