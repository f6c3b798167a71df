/*
 * Chooses the pixels-per-unit multiplier of a sliced picture from its parent's height, at once on
 * enabling and four times more while the layout settles.
 */
#include "engine/app/Log.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// The round corners of a picture suit the height that it stands in.
class ImagePixelPerUnitAdjuster : public Component {
 public:
  static void Describe(Description<ImagePixelPerUnitAdjuster, Component>& it) {
    it.Fields(FIELD(targetImage)).Operations(OPERATION(AdjustPixelPerUnit));
  }
  void AdjustPixelPerUnit() {
    if (!targetImage || !targetImage->GetSprite()) return Log::Error("Image or Sprite is not assigned!");
    float height = node->Parent()->SizeDelta().y;
    // The steps do not simply rise with the height: 120 gives 1, 180 gives 1.5 and 240 gives 1.25.
    // The limits 150 and 200 belong to the upper step.
    targetImage->SetPixelsPerUnitMultiplier(height >= 200 ? 1.25f : height >= 150 ? 1.5f : 1);
  }

 protected:
  void Enabled() override {
    AdjustPixelPerUnit();
    Start(Follow());
  }

 private:
  Task Follow() {
    // Waits add up, so it runs again after 2, 3, 5 and 6 frames.
    for (int frames : {2, 1, 2, 1}) {
      co_await Frames(frames);
      AdjustPixelPerUnit();
    }
  }
  Ref<Image> targetImage;
};
REGISTER(ImagePixelPerUnitAdjuster);

}  // namespace vym
