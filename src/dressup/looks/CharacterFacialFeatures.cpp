#include "dressup/looks/CharacterFacialFeatures.h"

#include "engine/template/Describe.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

void CharacterFacialFeatures::Describe(Description<CharacterFacialFeatures, Component>& it) {}
REGISTER(CharacterFacialFeatures);

void CharacterFacialFeatures::AddFeature(int order, const std::string& featureName) {
  if (auto* figure = node->GetBelow<Figure>(Hidden::Too)) figure->PutOnFace(size_t(order), featureName);
}

void CharacterFacialFeatures::RemoveAllFeatures() {
  for (int order = 0; order < 2; ++order) RemoveFeature(order);
}

}  // namespace vym
