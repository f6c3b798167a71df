/*
 * Turns a player's id into the file name of their progress, apart from the game's own files.
 */
#include "accounts/SaveGame.h"

#include <array>

#include "engine/app/Contains.h"
#include "engine/text/Letters.h"

using namespace engine;

namespace vym {

std::string SaveGame::FileOf(const std::string& id) {
  static constexpr std::array ownFiles{"localgamedata", "gamesavedata", "preferences",
                                       "settings",      "remotevalues", "accounts"};
  std::string name = DataFiles::SafeName(id).value_or("");
  // Compared in lower case, so "Settings" counts as "settings" too; it becomes "%53ettings.json".
  // An empty name is not in the list, so name[0] exists.
  if (Contains(ownFiles, Letters::Lower(name))) {
    name = fmt::format("%{:02X}{}", uint8_t(name[0]), name.substr(1));
  }
  return name.empty() ? "" : name + ".json";
}

}  // namespace vym
