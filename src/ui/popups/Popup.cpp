#include "ui/popups/Popup.h"

#include "engine/motion/Tween.h"
#include "engine/picture/CanvasGroup.h"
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

static Image* LeaveFading(const Image& before, Node* parent) {
  constexpr float seconds = 0.15f;
  Node* left = Node::Create("left", parent);
  left->SetSize(before.node->Size());
  left->SetWorldPosition(before.node->WorldRect().Center());
  auto* image = left->Add<Image>();
  image->SetSprite(before.GetSprite());
  image->SetColor(before.GetColor());
  image->catchesTouch = false;
  if (before.GetSprite()) Tween::Scale(left, 0.94f, seconds).OnRealTime();
  Tween::Fade(image, 0, seconds).OnRealTime().OnComplete({left, [left] { Destroy(left); }});
  return image;
}

void Popup::DestroyPanel() {
  auto* group = node->Get<CanvasGroup>();
  if (node->IsActiveInTree() && HasShade() && !(group && group->Alpha() <= 0)) {
    PopupManager::Instance().shadeLeft = LeaveFading(*node->Get<Image>(), node->Parent());
    Node* box = node->Find("content");
    if (auto* ground = box ? box->Get<Image>() : nullptr) LeaveFading(*ground, node->Parent());
  }
  PanelBase::DestroyPanel();
}

}  // namespace vym
