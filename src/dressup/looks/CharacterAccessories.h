#pragma once

#include <string>

#include "engine/tree/Component.h"
#include "story/stage/CastList.h"

namespace vym {

// What somebody wears on their head beside their hair: glasses, a flower. There is room for three. One comes
// with an outfit and takes the last place; the others a command of the story puts on.
class CharacterAccessories : public engine::Component {
 public:
  static void Describe(engine::Description<CharacterAccessories, engine::Component>& it);

  void AddAccessory(int order, const std::string& accessoryName);
  void RemoveAccessory(int order) { AddAccessory(order, ""); }
  void RemoveAllAccessories();
  void chooseDressAccessory(const CastList::Member& member, const std::string& outfit);
  // What came with the outfit is fitted to the hair, whenever that changes.
  void SetHeadAccessory();

  static constexpr int Places = 3;

 private:
  std::string selectedHeadAccessory;
  std::map<std::string, CastList::Fit> fits;  // by hairstyle
};

}  // namespace vym
