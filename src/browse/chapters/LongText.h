#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

// A description of which only the first lines are seen until it is tapped. A short one has no arrow.
class LongText : public engine::Component {
 public:
  static void Describe(engine::Description<LongText, engine::Component>& it);

  void SetText(const std::string& text);
  void OnExtend();

 protected:
  void Enabled() override { Start(UpdateTextLength()); }

 private:
  engine::Task UpdateTextLength();
  std::string Shortened(const engine::Label& label) const;

  int maxLines = 3;
  std::string source;  // as events name it
  std::string shortDescription, fullDescription;
  engine::Ref<engine::Node> extendButton, extendArrow;
};

}  // namespace vym
