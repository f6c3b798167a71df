#include "engine/text/Letters.h"

#include <unicode/brkiter.h>
#include <unicode/normalizer2.h>
#include <unicode/unistr.h>
#include <unicode/uscript.h>

#include <charconv>

namespace engine {

static icu::UnicodeString Wide(std::string_view text) {
  return icu::UnicodeString::fromUTF8({text.data(), int32_t(text.size())});
}

static std::string Narrow(const icu::UnicodeString& text) {
  std::string narrow;
  return text.toUTF8String(narrow);
}

std::string Letters::Lower(std::string_view text) {
  return Narrow(Wide(text).toLower(icu::Locale::getRoot()));
}
std::string Letters::Upper(std::string_view text) {
  return Narrow(Wide(text).toUpper(icu::Locale::getRoot()));
}
std::string Letters::Title(std::string_view text) {
  return Narrow(Wide(text).toTitle(nullptr, icu::Locale::getRoot()));
}

std::string Letters::WithoutAccents(std::string_view text) {
  UErrorCode error = U_ZERO_ERROR;
  icu::UnicodeString apart = icu::Normalizer2::getNFDInstance(error)->normalize(Wide(text), error), plain;
  bool drops = false;
  for (int32_t at = 0; at < apart.length(); at = apart.moveIndex32(at, 1)) {
    UChar32 letter = apart.char32At(at);
    UScriptCode script = uscript_getScript(letter, &error);
    if (script != USCRIPT_INHERITED) drops = script == USCRIPT_LATIN || script == USCRIPT_CYRILLIC;
    if (script != USCRIPT_INHERITED || !drops) plain.append(letter);
  }
  return Narrow(icu::Normalizer2::getNFCInstance(error)->normalize(plain, error));
}

void Letters::Replace(std::string& text, std::string_view piece, std::string_view by) {
  if (piece.empty()) return;
  for (size_t at = 0; (at = text.find(piece, at)) != text.npos; at += by.size()) {
    text.replace(at, piece.size(), by);
  }
}

std::u32string Letters::CodePoints(std::string_view text) {
  icu::UnicodeString wide = Wide(text);
  std::u32string points(size_t(wide.countChar32()), U'\0');
  UErrorCode error = U_ZERO_ERROR;
  wide.toUTF32(reinterpret_cast<UChar32*>(points.data()), int32_t(points.size()), error);
  return points;
}

std::string Letters::FromCodePoints(std::u32string_view points) {
  return Narrow(
      icu::UnicodeString::fromUTF32(reinterpret_cast<const UChar32*>(points.data()), int32_t(points.size())));
}

std::string_view Letters::Category(char32_t character) {
  static constexpr std::string_view names[] = {"Cn", "Lu", "Ll", "Lt", "Lm", "Lo", "Mn", "Me", "Mc", "Nd",
                                               "Nl", "No", "Zs", "Zl", "Zp", "Cc", "Cf", "Co", "Cs", "Pd",
                                               "Ps", "Pe", "Pc", "Po", "Sm", "Sc", "Sk", "So", "Pi", "Pf"};
  return names[size_t(u_charType(UChar32(character)))];
}

// Where the character after so many ends, and how many there were.
static std::pair<int32_t, size_t> Walk(const icu::UnicodeString& text, size_t count) {
  UErrorCode error = U_ZERO_ERROR;
  std::unique_ptr<icu::BreakIterator> breaks(
      icu::BreakIterator::createCharacterInstance(icu::Locale::getRoot(), error));
  breaks->setText(text);
  int32_t end = 0;
  size_t walked = 0;
  for (; walked < count && breaks->next() != icu::BreakIterator::DONE; ++walked) end = breaks->current();
  return {end, walked};
}

size_t Letters::Count(std::string_view text) { return Walk(Wide(text), text.size()).second; }

std::string Letters::Start(std::string_view text, size_t count) {
  icu::UnicodeString wide = Wide(text);
  return Narrow(wide.tempSubString(0, Walk(wide, count).first));
}

std::string Letters::FormEncode(std::string_view text) {
  std::string encoded;
  for (char c : text) {
    bool plain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') ||
                 std::string_view("-_.!*()").find(c) != std::string_view::npos;
    encoded += plain ? std::string(1, c) : c == ' ' ? "+" : fmt::format("%{:02X}", uint8_t(c));
  }
  return encoded;
}

std::string Letters::FormDecode(std::string_view text) {
  std::string decoded;
  for (size_t i = 0; i < text.size(); ++i) {
    unsigned value = 0;
    const char* digits = text.data() + i + 1;
    if (text[i] == '%' && i + 2 < text.size() &&
        std::from_chars(digits, digits + 2, value, 16).ptr == digits + 2) {
      decoded += char(value);
      i += 2;
    } else {
      decoded += text[i] == '+' ? ' ' : text[i];
    }
  }
  return decoded;
}

std::string Letters::WriteForm(const std::map<std::string, std::string>& fields) {
  std::string form;
  for (const auto& [name, value] : fields) {
    if (!form.empty()) form += '&';
    form += FormEncode(name) + '=' + FormEncode(value);
  }
  return form;
}

std::map<std::string, std::string> Letters::ReadForm(std::string_view text) {
  std::map<std::string, std::string> fields;
  while (!text.empty()) {
    size_t end = std::min(text.find('&'), text.size());
    std::string_view field = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    size_t equals = std::min(field.find('='), field.size());
    if (equals > 0) {
      fields[FormDecode(field.substr(0, equals))] =
          FormDecode(field.substr(std::min(equals + 1, field.size())));
    }
  }
  return fields;
}

}  // namespace engine
