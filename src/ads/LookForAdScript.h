#pragma once

#include <string>

#include "ui/popups/Popup.h"

namespace vym {

// The player waits for a video that is not there yet. The ad service opens it, and closes it when it has one;
// after a while it says that there is none, and looks again when the player wants to.
class LookForAdScript : public Popup {
 public:
  static void Describe(engine::Description<LookForAdScript, Popup>& it);

  // search: asks for new ads, each time.
  void SetInfo(const std::string& sPlacement, const std::string& loc, engine::Action search);
  void Show() override;
  // A while after it began: nobody sees a popup that only flashes up.
  bool IsLooking() const;
  bool IsOver() const { return isOver; }
  // There is none.
  void OnTimeUp();

  void Retry();
  void onCancelButton() { Leave("cancel"); }
  void onOkayButton() { Leave("no"); }
  void OnCloseButton() { Leave("close"); }
  void Close() override { Leave("back"); }

 private:
  void Search();
  void Leave(const std::string& action);
  void Tell(const std::string& action) const;

  engine::Ref<engine::Node> SpinPanel, TryAgainPanel;
  std::string placement, location;
  engine::Action search;
  engine::TaskHandle timer;
  double startedAt = 0;
  bool isOver = false;
};

}  // namespace vym
