#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "minigames/objects/GridController.h"
#include "minigames/objects/ObjectUIManager.h"

using namespace engine;

namespace vym {

// Odd man out: one in rows of many is different. Each hint lights less of the picture.
class OMOUIManager : public ObjectUIManager {
 public:
  static void Describe(Description<OMOUIManager, ObjectUIManager>&) {}
  const ObjectGame& Game() const override { return ObjectGame::Of(ObjectGame::Type::ODD_MAN_OUT); }

 protected:
  void Created() override {
    ObjectUIManager::Created();
    gridController =
        Template::Find("Minigames/Objects/Grid").Instantiate<GridController>(sTDImages.at(0)->Picture());
  }

  void ShowLevel() override {
    gridController->HideGrid();
    sTDImages.at(0)->SetInfo(levelData->GetSprite(levelData->spriteA), levelData->diffPositions,
                             STDSpot::STATE::HIDDEN);
  }

  void ShowHint() override {
    gridController->ShowGrid(play.hints, levelData->diffGridPosition.at(0),
                             levelData->diffGridPosition.at(1));
  }

  void Celebrate(int id, Vec2 place) override {
    gridController->HideGrid();
    ObjectUIManager::Celebrate(id, place);
  }
  // Its mark arrives, and is looked at for a second.
  float SecondsToResult() const override { return 2.1f; }

 private:
  Ref<GridController> gridController;
};
REGISTER(OMOUIManager);

}  // namespace vym
