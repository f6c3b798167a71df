#pragma once

#include <string>
#include <typeindex>
#include <vector>

#include "engine/template/Template.h"
#include "engine/tree/Event.h"
#include "ui/popups/Popup.h"

namespace vym {

// The open popups, the newest on top:
//   if (auto* question = PopupManager::Instance().Open<YesNoPopup>("ExitPopup")) {
//     question->SetInfo(...);
//     question->Show();
//   }
class PopupManager {
 public:
  static PopupManager& Instance();

  // A new popup, hidden until it is shown; none when there is no such template or it is no popup. It lies on
  // the shared canvas unless another is given.
  Popup* GetPopup(const std::string& popupName, engine::Node* otherCanvas = nullptr);
  Popup* GetPopup(const engine::Template& popupPrefab);
  template <class T>
  T* Open(const std::string& popupName, engine::Node* otherCanvas = nullptr) {
    return dynamic_cast<T*>(GetPopup(popupName, otherCanvas));
  }
  PanelBase* LoadPopup(const std::string& path, engine::Node* parent);
  static PanelBase* Instantiate(engine::Node* parent, const engine::Template& baseObj);

  // The topmost of a class, hidden ones too.
  template <class T>
  T* GetPopupOfType() const {
    for (size_t i = Popups.size(); i-- > 0;) {
      if (T* found = dynamic_cast<T*>(Popups[i].Get())) return found;
    }
    return nullptr;
  }
  Popup* GetActivePopup();
  // Of the boxes that darken the screen only the topmost is seen.
  void ShadeOnce() const;

  void PopupClosed(Popup* popup);
  // Both end popups without asking them: no answer of theirs runs.
  bool ClosePopup();
  bool ClosePopupExceptManualPopup();
  void CloseAllPopups();
  int GetManualPopupCloseCount() const;
  int isPendingPopupToClose();

  // Told the class of a popup that was just closed.
  static engine::PerLaunch<engine::Event<std::type_index>> PopupClosedEvent;

  std::vector<engine::Ref<Popup>> Popups;

 private:
  void Tidy();
  void Remove(engine::Ref<Popup> popup);
  engine::Ref<engine::Node> canvas;
};

}  // namespace vym
