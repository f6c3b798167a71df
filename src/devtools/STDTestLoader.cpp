#include "engine/app/Log.h"
#include "engine/files/Resources.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "minigames/levels/PerLevelData.h"

using namespace engine;

namespace vym {

// Shows both pictures of a level of spot the difference that ships, without the game around them.
class STDTestLoader : public Component {
 public:
  static void Describe(Description<STDTestLoader, Component>& it) {
    it.Fields(FIELD(testLevelId), FIELD(spriteRendererA), FIELD(spriteRendererB))
        .Operations(OPERATION(ForceLoad));
  }

  void ForceLoad() {
    std::string folder = fmt::format("Levels/std_levels/std_level_{}", testLevelId);
    auto level = Resources::Data<PerLevelData>(folder + "/Level");
    if (!level) return Log::Error("{} holds no level", folder);
    level->folder = folder;
    spriteRendererA->SetSprite(level->GetSprite(level->spriteA));
    spriteRendererB->SetSprite(level->GetSprite(level->spriteB));
    Log::Info("Loaded Level {} - {} differences", level->levelId, level->diffPositions.size());
  }

 protected:
  void Started() override { ForceLoad(); }

 private:
  int testLevelId = 1;
  Ref<Image> spriteRendererA, spriteRendererB;
};
REGISTER(STDTestLoader);

}  // namespace vym
