#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "minigames/objects/ObjectUIManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

using G = GameConstants;

// Spot the difference: what differs is found in both pictures at once.
class STDUIManager : public ObjectUIManager {
 public:
  static void Describe(Description<STDUIManager, ObjectUIManager>&) {}
  const ObjectGame& Game() const override { return ObjectGame::Of(ObjectGame::Type::SPOT_THE_DIFFERENCE); }

 protected:
  void ShowLevel() override {
    for (size_t i = 0; i < sTDImages.size(); ++i) {
      const std::string& sprite = i == 0 ? levelData->spriteA : levelData->spriteB;
      sTDImages[i]->SetInfo(levelData->GetSprite(sprite), levelData->diffPositions, STDSpot::STATE::HIDDEN);
    }
  }

  // One for each level and device.
  bool HasFreeHint() const override { return !Contains(G::GetClaimedHintLevels(), play.level); }
  void UseFreeHint() override {
    G::SetClaimedHintLevels(play.level);
    GameData::Save(false);
  }
};
REGISTER(STDUIManager);

}  // namespace vym
