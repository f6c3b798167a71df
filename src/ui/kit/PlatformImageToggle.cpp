#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// Shows the first of its pictures; builds for other platforms would show another one.
class PlatformImageToggle : public Component {
 public:
  static void Describe(Description<PlatformImageToggle, Component>& it) { it.Fields(FIELD(toggleImage)); }

 protected:
  void Created() override {
    if (!toggleImage.empty()) node->Need<Image>()->SetSprite(toggleImage.front());
  }

 private:
  std::vector<Sprite> toggleImage;
};
REGISTER(PlatformImageToggle);

// The same for what was a picture without a border.
class PlatformRawImageToggle : public PlatformImageToggle {
 public:
  static void Describe(Description<PlatformRawImageToggle, PlatformImageToggle>&) {}
};
REGISTER(PlatformRawImageToggle);

}  // namespace vym
