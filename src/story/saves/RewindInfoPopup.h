#pragma once

#include "state/Saved.h"
#include "ui/popups/MessagePopup.h"

namespace vym {

// Explains rewinding, once on each device. The story is rewound whichever way it is closed.
class RewindInfoPopup : public MessagePopup {
 public:
  static void Describe(engine::Description<RewindInfoPopup, MessagePopup>& it);
  static inline const OnDevice<int> wasShown{"ftue_rewind_info_popup"};

  void SetInfo(engine::Action action);
  void Show() override;
  void TapClose() { CloseThis("close"); }
  void TapOkay() { CloseThis("Okay"); }
  void Close() override { CloseThis("back"); }
  void CloseThis(const std::string& btn_name);

 private:
  engine::Action onCloseAction;
};

}  // namespace vym
