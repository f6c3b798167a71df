#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"

namespace vym {

class IapPromo;
class PromoImageHead;
struct EndScreenUpsell;

// What is recommended below a finished chapter, an offer or another game of ours: each visit the next slot of
// a list that goes round. Slots that have nothing to show here are passed over, and a list without any other
// leaves the place empty.
class EndScreenPromo : public engine::Component {
 public:
  static void Describe(engine::Description<EndScreenPromo, engine::Component>& it);
  void FetchData();
  void OnTapAlsoPlay();

 protected:
  void Started() override { FetchData(); }

 private:
  bool SetupIAP(const EndScreenUpsell& slot) const;
  bool SetupAlsoPlay(const EndScreenUpsell& slot);

  static inline engine::PerLaunch<size_t> currentSelection{0u};
  size_t game = 0;
  engine::Ref<IapPromo> iapPromo;
  engine::Ref<PromoImageHead> alsoPlayPromo;
};

}  // namespace vym
