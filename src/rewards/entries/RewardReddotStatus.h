#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"

namespace vym {

// The red dot on a way to the rewards: something waits there.
class RewardReddotStatus : public engine::Component {
 public:
  static void Describe(engine::Description<RewardReddotStatus, engine::Component>& it);

 protected:
  void Enabled() override;
  void Started() override { UpdateState(true); }

 private:
  void Check() { UpdateState(false); }
  void UpdateState(bool tellAnyway);
  static void TriggerEvent(const std::string& type);

  engine::Ref<engine::Node> dot;
  bool enableEvent = false;  // events tell of this one
  static inline engine::PerLaunch<int64_t> lastTriggerTime{0};
};

}  // namespace vym
