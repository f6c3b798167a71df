#pragma once

#include "ui/popups/Popup.h"

namespace vym {

// "Please wait": the back key does not close it.
class ProcessPopup : public Popup {
 public:
  static void Describe(engine::Description<ProcessPopup, Popup>& it);
  void Close() override {}
  void CloseProcess() { Popup::Close(); }
};

}  // namespace vym
