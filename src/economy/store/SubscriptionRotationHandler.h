#pragma once

#include "engine/tree/Component.h"

namespace vym {

// Recommends the passes that stand in it in turn: each time that it comes up the next one, also after the
// game was closed.
class SubscriptionRotationHandler : public engine::Component {
 public:
  static void Describe(engine::Description<SubscriptionRotationHandler, engine::Component>& it);

 protected:
  void Started() override { RefreshActiveOffer(); }

 private:
  static constexpr const char* PrefsKey = "SubscriptionRotationIndex";
  void RefreshActiveOffer() const;
};

}  // namespace vym
