#pragma once

#include <cstdint>

namespace engine {

// How many bytes more the app can keep on this device. The setting "freeSpace", in megabytes, overrides it.
int64_t FreeSpace();

}  // namespace engine
