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

}  // namespace vym
