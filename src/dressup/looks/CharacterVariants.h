#pragma once

#include <string>
#include <vector>

#include "engine/tree/Component.h"
#include "state/Saved.h"
#include "story/stage/CastList.h"

namespace vym {

// The tone of somebody's skin, for whoever is drawn in several; numbered from 1.
class CharacterVariants : public engine::Component {
 public:
  static void Describe(engine::Description<CharacterVariants, engine::Component>& it);

  void Play(const CastList::Member& member);
  // A colour for each tone that there is.
  const std::vector<std::string>& BodyColors() const { return tones; }
  void SelectDefaultVariation(int choice);
  void ChangeDefaultVariation(int choice);

  Synced<int> AvatarBody() const;

 private:
  std::vector<std::string> tones;
};

}  // namespace vym
