#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

// In Arabic, a label takes the largest size that fits; in other languages that of its template.
class FontResizeUtility : public engine::Component {
 public:
  static void Describe(engine::Description<FontResizeUtility, engine::Component>& it);
  // Again after a change of language.
  void StartUitlity();

 protected:
  void Started() override;

 private:
  std::string UtilitName;  // "ArabicFontSizeBestFit"; all else changes nothing
  int BestFitSize = 55;
  engine::Ref<engine::Label> text;
  float currentSize = 0;
  bool isbestFitEnabled = false;
};

}  // namespace vym
