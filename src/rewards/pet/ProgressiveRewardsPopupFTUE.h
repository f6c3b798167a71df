#pragma once

#include <string>

#include "rewards/pet/PetPopup.h"

namespace engine {
class Label;
}

namespace vym {

// The pet introduces itself, once.
class ProgressiveRewardsPopupFTUE : public PetPopup {
 public:
  static void Describe(engine::Description<ProgressiveRewardsPopupFTUE, PetPopup>& it);
  void ClosePopup() { Leave("close"); }
  void Close() override { Leave("back"); }

 protected:
  void Fill() override;

 private:
  void Leave(const std::string& button);
  engine::Ref<engine::Label> petTextName;
};

}  // namespace vym
