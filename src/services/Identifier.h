#pragma once

#include <string>

namespace services {

// A name that nobody else has: 32 hexadecimal digits, from the system's own chance.
std::string NewIdentifier();

}  // namespace services
