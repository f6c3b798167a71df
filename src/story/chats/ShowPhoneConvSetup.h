#pragma once

#include "engine/app/PerLaunch.h"
#include "flow/Command.h"

namespace vym {

// A call begins or ends: people then hold phones, and stand elsewhere.
//   <ShowPhoneConvSetup setPhoneConvActive="true"/>
class ShowPhoneConvSetup : public flow::Command {
 public:
  static void Describe(engine::Description<ShowPhoneConvSetup, flow::Command>& it);
  static inline engine::PerLaunch<bool> setPhoneConv{false};

  void OnEnter() override;

 private:
  bool setPhoneConvActive = false;
};

}  // namespace vym
