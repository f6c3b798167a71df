#pragma once

#include <string>

namespace vym {

// Prepares a text of Arabic and Latin pieces for a label: each right-to-left run is shaped by itself, the
// runs keep their order.
class BidirectionalSupport {
 public:
  static std::string Fix(const std::string& original);
  static bool IsRTLChar(char32_t c) { return c >= 256; }
  // It goes with its surroundings.
  static bool IsIgnoredChar(char32_t c);
};

}  // namespace vym
