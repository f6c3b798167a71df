#include "story/menus/MenuOption.h"

#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "story/menus/PaidOption.h"

using namespace engine;

namespace vym {

void MenuOption::Describe(Description<MenuOption, Component>& it) {
  it.Fields(FIELD(button), FIELD(offer), FIELD(optionText), FIELD(hintText), FIELD(hintData),
            FIELD(adLockOverlay), FIELD(optionImage), FIELD(hintImage), FIELD(hintBg), FIELD(hintBgs));
}
REGISTER(MenuOption);

void MenuOption::SetLook(const Sprite& ground, bool strong) {
  if (optionImage) optionImage->SetSprite(ground);
  if (hintBg && hintBgs.size() > size_t(strong)) hintBg->SetSprite(hintBgs[size_t(strong)]);
}

}  // namespace vym
