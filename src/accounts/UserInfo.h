#pragma once

#include <string>

#include "engine/picture/Sprite.h"
#include "engine/tree/Task.h"

namespace engine {
class Image;
}

namespace vym {

// Who is signed in, as other screens show them.
struct UserInfo {
  std::string id, displayName, profilePicURL;

  // Shows the player's picture: from this device, or the first time from its address. The controller runs it.
  static engine::Task SetProfilePic(UserInfo user, engine::Ref<engine::Image> image);
};

}  // namespace vym
