#include "ui/texts/BidirectionalSupport.h"

#include "engine/text/Letters.h"
#include "engine/text/Shaping.h"

using namespace engine;

namespace vym {

bool BidirectionalSupport::IsIgnoredChar(char32_t c) {
  return std::u32string_view(U" \t\n\r\v\f\u0085\u00a0").find(c) != std::u32string_view::npos;
}

std::string BidirectionalSupport::Fix(const std::string& original) {
  std::u32string text = Letters::CodePoints(original);
  for (size_t at; (at = text.find(U"\r\n")) != text.npos;) text.erase(at, 1);
  if (text.empty()) return original;
  std::string fixed;
  size_t start = 0;
  bool rightToLeft = IsRTLChar(text[0]);
  auto end = [&](size_t next, bool direction) {
    std::string run = Letters::FromCodePoints(std::u32string_view(text).substr(start, next - start));
    fixed += rightToLeft ? Shaping::ForDisplay(run) : run;
    start = next;
    rightToLeft = direction;
  };
  for (size_t i = 0; i < text.size(); ++i) {
    if (!IsIgnoredChar(text[i])) {
      if (IsRTLChar(text[i]) != rightToLeft) end(i, !rightToLeft);
    } else if (rightToLeft && i + 1 < text.size() && !IsRTLChar(text[i + 1])) {
      end(i, false);  // the blank before a Latin word is part of it
    }
  }
  end(text.size(), false);
  return fixed;
}

}  // namespace vym
