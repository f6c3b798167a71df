#pragma once

#include "engine/tree/Component.h"

namespace vym {

// Our other games.
class AlsoPlayGenre : public engine::Component {
 public:
  static void Describe(engine::Description<AlsoPlayGenre, engine::Component>& it);

 protected:
  void Created() override;

 private:
  engine::Ref<engine::Node> game;  // which is copied
};

}  // namespace vym
