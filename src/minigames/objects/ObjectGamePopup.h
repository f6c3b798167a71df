#pragma once

#include "minigames/levels/PerLevelData.h"
#include "rewards/hub/MiniGamePopup.h"

namespace vym {

struct ObjectGame;
class ObjectUIManager;

// Hidden objects, odd man out or spot the difference, from the hub. Leaving asks first; behind a result there
// is nothing left to ask.
class ObjectGamePopup : public MiniGamePopup {
 public:
  static void Describe(engine::Description<ObjectGamePopup, MiniGamePopup>& it);
  // onClose: once it is gone.
  static void Open(const ObjectGame& game, Level level, engine::Action onClose);

  void OnCloseTap() override { CloseThis("close"); }
  void Close() override { CloseThis("back"); }
  void CloseSilently() { MiniGamePopup::Close(); }
  void Tell(OpenScreens& screens) const override;

 private:
  void CloseThis(const std::string& button);
  void OnQuit(const std::string& button);
  void TellAnswer(const std::string& answer, const std::string& button) const;

  engine::Ref<ObjectUIManager> manager;
};

}  // namespace vym
