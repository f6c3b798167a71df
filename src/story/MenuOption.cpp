#include "story/MenuOption.h"

#include "engine/Button.h"
#include "engine/Describe.h"
#include "engine/Image.h"
#include "engine/Label.h"

using namespace engine;

namespace vym {

void MenuOption::Describe(Description<MenuOption, Component>& it) {
  it.Fields(FIELD(button), FIELD(optionText), FIELD(hintText), FIELD(coinText), FIELD(coinImage),
            FIELD(hintData), FIELD(coinData), FIELD(coinDataParticle), FIELD(adLockOverlay),
            FIELD(optionImage), FIELD(hintImage), FIELD(hintBg), FIELD(hintBgs));
}
REGISTER(MenuOption);

}  // namespace vym
