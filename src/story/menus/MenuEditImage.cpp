#include "engine/template/Describe.h"
#include "flow/Flowchart.h"
#include "story/menus/AnswerCommand.h"
#include "story/menus/MenuDialogEditImage.h"

using namespace engine;

namespace vym {

// An answer as a picture, or as somebody who wears what it says:
//   <MenuEditImage targetBlock="Key" displayImage="Backgrounds/Key">Take the little key.</MenuEditImage>
//   <MenuEditImage targetBlock="Hand" displayImage="Backgrounds/Hand{$tone}">Take her hand.</MenuEditImage>
//   <MenuEditImage targetBlock="South">Like a summer in the south.
//     <set field="scrollOptionDataSO">{"character": "You", "dress_name": "sundress"}</set></MenuEditImage>
class MenuEditImage : public AnswerCommand {
 public:
  static void Describe(Description<MenuEditImage, AnswerCommand>& it) {
    it.Fields(FIELD(displayImage), FIELD(scrollOptionDataSO), FIELD(setMenuDialog));
  }
  std::string MenuType() const override { return "image"; }

 protected:
  MenuChoice& Menu() const override {
    MenuChoice& choice = *MenuDialogEditImage::ActiveMenuDialogEditImage;
    if (setMenuDialog) choice.Set(setMenuDialog);
    return choice;
  }
  void Complete(StoryOption& option) const override {
    option.picture = Sprite::FromPath(GetFlowchart()->SubstituteVariables(displayImage));
    option.figure = scrollOptionDataSO;
  }

 private:
  std::string displayImage;
  ScrollOptionData scrollOptionDataSO;
  Ref<AnswerMenu> setMenuDialog;
};
REGISTER(MenuEditImage);

}  // namespace vym
