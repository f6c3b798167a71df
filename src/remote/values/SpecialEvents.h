#pragma once

#include "engine/picture/Visual.h"
#include "engine/tree/Component.h"

namespace vym {

// Marks what a season decorates.
class SpecialEventsAffectedObject : public engine::Component {
 public:
  static void Describe(engine::Description<SpecialEventsAffectedObject, engine::Component>& it);
  bool isText = false;            // its colour follows the season
  bool isParticleEffect = false;  // its children are one season's effects
};

// Dresses a scene for a season. There is none now: all decorations are taken down.
class SpecialEvents : public engine::Component {
 public:
  static void Describe(engine::Description<SpecialEvents, engine::Component>& it);

 protected:
  void Started() override;

 private:
  engine::Ref<engine::Node> Background;
};

}  // namespace vym
