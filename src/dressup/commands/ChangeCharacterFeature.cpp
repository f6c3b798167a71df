/*
 * The counterpart of ChangeCharacterAccessory for CharacterFacialFeatures: the same PlaceChange
 * rules pick the places, and only the calls that put on and remove differ.
 */
#include "dressup/commands/PlaceChange.h"
#include "dressup/looks/CharacterFacialFeatures.h"
#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "story/stage/Character.h"

using namespace engine;

namespace vym {

// <ChangeCharacterFeature character="You" feature="tears"/>
class ChangeCharacterFeature : public flow::Command {
 public:
  static void Describe(Description<ChangeCharacterFeature, flow::Command>& it) {
    it.Fields(FIELD(character), FIELD(feature), FIELD(isMultiple), FIELD(featurePlacement), FIELD(removeAll),
              FIELD(removeFromMultiple), FIELD(featurePlacementRemove));
  }

  void OnEnter() override {
    character = character->GetClone();
    auto* worn = character->node->Need<CharacterFacialFeatures>();
    PlaceChange change{
        feature, isMultiple, removeAll, removeFromMultiple, featurePlacement, featurePlacementRemove};
    // removeAll wins over removeFromMultiple, and that over a new feature. With removeFromMultiple
    // and featurePlacementRemove 1 this calls AddFeature(1, ""), the empty name standing for an
    // empty place. Without either flag, an empty feature changes nothing.
    change.Apply([worn](int order, const std::string& name) { worn->AddFeature(order, name); },
                 [worn] { worn->RemoveAllFeatures(); });
    Continue();
  }

 private:
  Ref<Character> character;
  std::string feature;
  bool isMultiple = false, removeAll = false, removeFromMultiple = false;
  int featurePlacement = 0, featurePlacementRemove = 0;
};
REGISTER(ChangeCharacterFeature);

}  // namespace vym
