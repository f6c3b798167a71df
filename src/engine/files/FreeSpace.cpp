/*
 * Asks the file system about the data folder's disk; when that fails, the largest int64_t stands
 * for the answer, not zero.
 */
#include "engine/files/FreeSpace.h"

#include <filesystem>
#include <limits>

#include "engine/app/App.h"
#include "engine/app/Settings.h"

namespace engine {

int64_t FreeSpace() {
  double said = Settings::Number("freeSpace", -1);
  if (said >= 0) return int64_t(said * 1'000'000);
  std::error_code why;
  auto space = std::filesystem::space(App::DataFolder(), why);
  return why ? std::numeric_limits<int64_t>::max() : int64_t(space.available);
}

}  // namespace engine
