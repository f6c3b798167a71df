#pragma once

#include "minigames/levels/PerLevelData.h"
#include "rewards/hub/MiniGamePopup.h"

namespace vym {

class STDUIManager;

// Spot the difference, from the hub. Leaving asks first; behind a result there is nothing left to ask.
class SpotTheDifferencePopup : public MiniGamePopup {
 public:
  static void Describe(engine::Description<SpotTheDifferencePopup, MiniGamePopup>& it);
  // onClose: once it is gone.
  static void Open(Level level, engine::Action onClose);

  void OnCloseTap() override { CloseThis("close"); }
  void Close() override { CloseThis("back"); }
  void CloseSilently() { MiniGamePopup::Close(); }
  void Tell(OpenScreens& screens) const override;

 private:
  void Begin(Level level);
  void CloseThis(const std::string& button);
  void OnQuit(const std::string& button);

  engine::Ref<STDUIManager> manager;
};

}  // namespace vym
