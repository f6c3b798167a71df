#pragma once

#include "ui/popups/Popup.h"

namespace engine {
class CanvasGroup;
}

namespace vym {

class PetFigure;

// What both meetings with the pet share: it comes out of the chapter's bar, and goes back there.
class PetPopup : public Popup {
 public:
  static void Describe(engine::Description<PetPopup, Popup>& it);
  PetPopup() { secondsToAutoPlay = 4; }

  // From: where it lives.
  void SetInfo(engine::Node* from, engine::Action onClose);
  void Show() override;

 protected:
  virtual void Fill() = 0;
  void CloseThis();

  engine::Ref<PetFigure> pet;

 private:
  void ComeOut();
  void End();

  engine::Ref<engine::Node> from;
  engine::Ref<engine::CanvasGroup> content;  // all but the pet
  engine::Action onClose;
  bool isClosing = false;
};

}  // namespace vym
