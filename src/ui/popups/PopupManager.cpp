#include "ui/popups/PopupManager.h"

#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/picture/Canvas.h"
#include "engine/picture/Image.h"
#include "state/Place.h"
#include "ui/popups/UIManager.h"

using namespace engine;

namespace vym {

PerLaunch<Event<std::type_index>> PopupManager::PopupClosedEvent;

// A scene that was opened by itself has no other.
static Node* OwnCanvas() {
  Node* sheet = Node::Create("Popups");
  sheet->Add<Canvas>()->order = 100;
  return sheet;
}

PopupManager& PopupManager::Instance() {
  static PerLaunch<PopupManager> instance;
  if (!instance->canvas) instance->canvas = UIManager::Instance() ? UIManager::Instance()->node : OwnCanvas();
  return instance;
}

Popup* PopupManager::GetPopup(const std::string& popupName, Node* otherCanvas) {
  auto* popup = dynamic_cast<Popup*>(
      LoadPopup(Popup::PrefabPath + popupName, otherCanvas ? otherCanvas : canvas.Get()));
  if (popup) Popups.push_back(popup);
  return popup;
}

Popup* PopupManager::GetPopup(const Template& popupPrefab) {
  auto* popup = dynamic_cast<Popup*>(Instantiate(canvas, popupPrefab));
  if (popup) Popups.push_back(popup);
  return popup;
}

PanelBase* PopupManager::LoadPopup(const std::string& path, Node* parent) {
  Template popup = Template::Find(path);
  if (!popup) Log::Error("there is no popup {}", path);
  return Instantiate(parent, popup);
}

PanelBase* PopupManager::Instantiate(Node* parent, const Template& baseObj) {
  auto* panel = baseObj.Instantiate<PanelBase>(parent);
  if (panel) panel->Initialize(true);
  return panel;
}

// One on a scene's own canvas goes with the scene, unasked.
void PopupManager::Tidy() {
  std::erase_if(Popups, [](const Ref<Popup>& popup) { return !popup; });
}

Popup* PopupManager::GetActivePopup() {
  Tidy();
  return Popups.empty() ? nullptr : Popups.back().Get();
}

void PopupManager::ShadeOnce() const {
  bool isCovered = false;
  for (size_t i = Popups.size(); i-- > 0;) {
    Popup* popup = Popups[i];
    if (popup && popup->node->IsActive() && popup->HasShade()) {
      popup->SetCovered(std::exchange(isCovered, true));
    }
  }
}

// The popup still stands on the stack while it is told to end.
void PopupManager::Remove(Ref<Popup> popup) {
  if (popup) popup->DestroyPanel();
  std::erase_if(Popups, [&](const Ref<Popup>& open) { return open.Identity() == popup.Identity(); });
  if (Popups.empty()) Place::DropTopic();
  ShadeOnce();
}

void PopupManager::PopupClosed(Popup* popup) {
  if (!popup || !Contains(Popups, popup)) return;
  std::type_index type = typeid(*popup);
  Remove(popup);
  PopupClosedEvent->Raise(type);
}

bool PopupManager::ClosePopup() {
  Tidy();
  if (Popups.empty()) return false;
  Remove(Popups.back());
  return true;
}

bool PopupManager::ClosePopupExceptManualPopup() {
  for (size_t i = Popups.size(); i-- > 0;) {
    if (Popups[i] && Popups[i]->ManualClose) continue;
    Remove(Popups[i]);
    return true;
  }
  return false;
}

void PopupManager::CloseAllPopups() {
  while (ClosePopupExceptManualPopup()) {
  }
  Place::DropTopic();
}

int PopupManager::GetManualPopupCloseCount() const {
  return int(
      std::count_if(Popups.begin(), Popups.end(), [](const Ref<Popup>& p) { return p && p->ManualClose; }));
}

int PopupManager::isPendingPopupToClose() {
  Tidy();
  return int(Popups.size()) - GetManualPopupCloseCount();
}

}  // namespace vym
