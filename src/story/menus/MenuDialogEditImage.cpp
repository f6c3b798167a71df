#include "story/menus/MenuDialogEditImage.h"

#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "story/menus/ImageOption.h"
#include "story/menus/MenuOption.h"

using namespace engine;

namespace vym {

PerLaunch<MenuChoice> MenuDialogEditImage::ActiveMenuDialogEditImage{"MenuDialogEditImagePrefab",
                                                                     &GameConstants::ImageOptionPrefabName};

void MenuDialogEditImage::Describe(Description<MenuDialogEditImage, AnswerMenu>& it) {}
REGISTER(MenuDialogEditImage);

bool MenuDialogEditImage::Show(const StoryOption& option) {
  if (option.hidden) return true;
  if (!HasRoom()) return false;
  MenuOption& shown = TakeButton();
  Fill(shown, option);
  shown.node->GetBelow<ImageOption>(Hidden::Too)->SetInfo(option.picture);
  return true;
}

}  // namespace vym
