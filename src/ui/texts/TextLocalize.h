#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

// Gives its label the text of a key in the player's language. Without a key, the text that the label has in
// its template is the key; a label that is filled by code stays as it is, one that already was, too.
class TextLocalize : public engine::Component {
 public:
  static void Describe(engine::Description<TextLocalize, engine::Component>& it);
  void SetKey(const std::string& next);

 protected:
  void Created() override;
  void Enabled() override { Localize(); }
  void Started() override { Localize(); }

 private:
  void Localize();

  engine::Ref<engine::Label> label;
  std::string key, extraText;
  bool hasExtraText = false, allCaps = false;
  float cacheLineSpacing = 1;
  bool lineSpacingFix = false;  // right-to-left lines keep the template's distance
};

}  // namespace vym
