#include "ui/popups/Popup.h"

#include "engine/template/Describe.h"
#include "flow/Hold.h"
#include "ui/SoundManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void Popup::Describe(Description<Popup, PanelBase>& it) {
  it.Fields(FIELD(ManualClose), FIELD(hideBanner), FIELD(sound))
      .Operations(OPERATION(Show), OPERATION(Close), OPERATION(Hide));
}
REGISTER(Popup);

void Popup::Show() {
  SoundManager::Play(sound);
  flow::Hold::By(this, secondsToAutoPlay);
  Enable(false);
}

void Popup::Close() {
  SoundManager::Play("Close");
  (*PopupCloseDelegate)(this);
  PopupManager::Instance().PopupClosed(this);
}

void Popup::Hide() { Disable(false); }

}  // namespace vym
