#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace vym {

// What a command of the story puts on somebody's face: a plaster, tears. There is room for two.
class CharacterFacialFeatures : public engine::Component {
 public:
  static void Describe(engine::Description<CharacterFacialFeatures, engine::Component>& it);

  void AddFeature(int order, const std::string& featureName);
  void RemoveFeature(int order) { AddFeature(order, ""); }
  void RemoveAllFeatures();
};

}  // namespace vym
