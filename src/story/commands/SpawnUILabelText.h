#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

// The text of something that a story puts beside its choices.
class SpawnUILabelText : public engine::Component {
 public:
  static void Describe(engine::Description<SpawnUILabelText, engine::Component>& it);
  void SetLocalizedText(const std::string& key);

 private:
  engine::Ref<engine::Label> label;
};

}  // namespace vym
