#pragma once

#include <string>

namespace vym {

// Which backend keeps the progress, and under what name.
struct CloudSaveConfig {
  enum class Type { NONE, LOCAL, FIRESTORE, GPGS, ICLOUD };

  std::string ID;  // of the player, or of the platform's saved game
  Type type = Type::NONE;
  bool isDefault = false;
  bool isRead = false;  // whoever asks for it has seen what it holds, and means to go on from there
};

}  // namespace vym
