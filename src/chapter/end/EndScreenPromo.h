#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"

namespace vym {

class IapPromo;
struct EndScreenUpsell;

// What is recommended below a finished chapter: each visit the next slot of a list that goes round. Slots
// that have nothing to show here are passed over, and a list without any other leaves the place empty.
class EndScreenPromo : public engine::Component {
 public:
  static void Describe(engine::Description<EndScreenPromo, engine::Component>& it);
  void FetchData();

 protected:
  void Started() override { FetchData(); }

 private:
  bool Show(const EndScreenUpsell& slot) const;

  static inline engine::PerLaunch<size_t> currentSelection{0u};
  engine::Ref<IapPromo> iapPromo;
};

}  // namespace vym
