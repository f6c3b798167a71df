#pragma once

#include <vector>

#include "ui/popups/Popup.h"

namespace engine {
class Button;
}

namespace vym {

class PriceTag;

// The hints that word connect gives for coins. What costs more than the player has can't be taken.
class WordHintsPopup : public Popup {
 public:
  static void Describe(engine::Description<WordHintsPopup, Popup>& it);

  // From the top, with what each costs; says which was taken.
  void SetInfo(const std::vector<int>& costs, engine::ActionWith<int> onTaken);
  void Take(int which);

 private:
  engine::ActionWith<int> taken;
  std::vector<engine::Ref<engine::Button>> hints;
  std::vector<engine::Ref<PriceTag>> prices;
};

}  // namespace vym
