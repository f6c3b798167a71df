#pragma once

#include "ui/popups/OKPopup.h"

namespace vym {

// Says when there will be a scorecard: after the first end.
class MiniGameMenuCardLockedPopup : public OKPopup {
 public:
  static void Describe(engine::Description<MiniGameMenuCardLockedPopup, OKPopup>& it);
  void Show() override;
};

}  // namespace vym
