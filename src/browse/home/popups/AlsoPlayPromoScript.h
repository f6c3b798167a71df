#pragma once

#include <vector>

#include "ui/popups/Popup.h"

namespace vym {

class PromoImageHead;

// Two of our other games.
class AlsoPlayPromoScript : public Popup {
 public:
  static void Describe(engine::Description<AlsoPlayPromoScript, Popup>& it);
  void Show() override;
  void OnPlay(int slot);  // counted from 1

 private:
  std::vector<engine::Ref<PromoImageHead>> slots;
};

}  // namespace vym
