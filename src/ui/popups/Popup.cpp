#include "ui/popups/Popup.h"

#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Drawing.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "flow/Hold.h"
#include "ui/SoundManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void Popup::Describe(Description<Popup, PanelBase>& it) {
  it.Fields(FIELD(ManualClose), FIELD(sound)).Operations(OPERATION(Show), OPERATION(Close), OPERATION(Hide));
}
REGISTER(Popup);

bool Popup::Exists(const std::string& name) { return bool(Template::Find(PrefabPath + name)); }

void Popup::Show() {
  SoundManager::Play(sound);
  flow::Hold::By(this, secondsToAutoPlay);
  Enable(false);
  PopupManager::Instance().ShadeOnce();
}

void Popup::Close() {
  SoundManager::Play("Close");
  (*PopupCloseDelegate)(this);
  PopupManager::Instance().PopupClosed(this);
}

void Popup::Hide() {
  Disable(false);
  PopupManager::Instance().ShadeOnce();
}

// One that hides the screen altogether is no shade but a screen itself.
bool Popup::HasShade() const {
  auto* image = node->Get<Image>();
  return image && !image->GetSprite() && image->Alpha() > 0 && image->Alpha() < 1;
}

void Popup::SetCovered(bool on) {
  if (on || node->Get<CanvasGroup>()) node->GetOrAdd<CanvasGroup>()->SetAlpha(on ? 0 : 1);
}

void Popup::DestroyPanel() {
  auto* group = node->Get<CanvasGroup>();
  if (node->IsActiveInTree() && !(group && group->Alpha() <= 0)) Drawing::Dissolve(0.15f);
  PanelBase::DestroyPanel();
}

}  // namespace vym
