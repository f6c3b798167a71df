#pragma once

#include <vector>

#include "engine/tree/Component.h"
#include "engine/tree/Node.h"

namespace vym {

// Who can talk on the phone in a scene, and where each figure then stands on its character. The player is
// seen before the phone, everybody else on its screen.
class PhoneCharacters : public engine::Component {
 public:
  static void Describe(engine::Description<PhoneCharacters, engine::Component>& it);
  void SetInCall(bool calls);

 protected:
  void Created() override;

 private:
  static void ChangePose(engine::Node* character, bool calls);

  std::vector<engine::Ref<engine::Node>> characterTransforms;
  std::vector<engine::Vec2> phoneCharacterPos,
      ogCharPos;                            // one for each of them, during a call and otherwise
  engine::Ref<engine::Node> phone, window;  // window: its screen
  engine::Ref<engine::Node> stage;          // where they stand otherwise
};

}  // namespace vym
