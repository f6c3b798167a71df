/*
 * Sets the size of its node's label for the current language each time it is enabled; a language
 * changed meanwhile shows at the next enabling.
 */
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Node.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// A label whose size some languages change.
class SetFontSize : public Component {
 public:
  static void Describe(Description<SetFontSize, Component>& it) {
    it.Fields(FIELD(defaultFontSize), FIELD(fontSizes));
  }

 protected:
  void Enabled() override {
    std::string language = GameConstants::currentLanguage;
    // Keys must match exactly, and the first match wins if one is there twice.
    auto own = std::ranges::find(fontSizes, language, &CustomFontSize::key);
    // A language without an entry gets defaultFontSize, so only the exceptions need listing.
    node->Need<Label>()->SetFontSize(float(own == fontSizes.end() ? defaultFontSize : own->value));
  }

 private:
  struct CustomFontSize {
    std::string key;
    int value = 0;
    RECORD(key, value)
  };
  int defaultFontSize = 46;
  std::vector<CustomFontSize> fontSizes;
};
REGISTER(SetFontSize);

}  // namespace vym
