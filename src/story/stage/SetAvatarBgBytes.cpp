#include "engine/files/Resources.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// The ground of an older avatar screen, before the first chapter: a picture that comes as a plain file.
class SetAvatarBgBytes : public Component {
 public:
  static void Describe(Description<SetAvatarBgBytes, Component>& it) { it.Fields(FIELD(avatarBgBytes)); }

 protected:
  // Not among the first frames of the scene.
  void EachFrame() override {
    if (++timeStarted != 5 || GameConstants::currentChapterNumber != 0) return;
    auto file = Resources::Find(avatarBgBytes, {".png", ".jpg"});
    if (!file) return;
    auto* picture = node->Need<SpriteRenderer>();
    picture->SetSprite(Sprite::FromBytes(avatarBgBytes, file->bytes));
    picture->SetColor({1, 1, 1, 1});
  }

 private:
  std::string avatarBgBytes;
  int timeStarted = 0;
};
REGISTER(SetAvatarBgBytes);

}  // namespace vym
