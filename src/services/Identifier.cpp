/*
 * Joins four random numbers into one text of hexadecimal digits.
 */
#include "services/Identifier.h"

#include <fmt/format.h>

#include <random>

namespace services {

std::string NewIdentifier() {
  std::random_device chance;
  std::string digits;
  // Padding keeps the length fixed: 255 becomes "000000ff".
  for (int i = 0; i < 4; ++i) digits += fmt::format("{:08x}", chance());
  return digits;
}

}  // namespace services
