#pragma once

#include <string>
#include <vector>

#include "ui/popups/Popup.h"

namespace vym {

class FTUEStoryPanel;

// Recommends a few stories on large cards; a tap on one begins it. With the type "ftue" it greets a new
// player, once, in an order of chance.
class FtuePromoScript : public Popup {
 public:
  static void Describe(engine::Description<FtuePromoScript, Popup>& it);
  // onClose: only when the player chose none.
  void SetInfo(const std::vector<int>& storyList, const std::string& type, const std::string& source,
               engine::Action onClose);

  void Show() override;
  void Close() override { ClosePopup("device_back_button"); }
  void CloseTap() { ClosePopup("close"); }

  static bool WasShown();

 private:
  void ClosePopup(const std::string& button_name);
  void OnPlay(int story);

  bool isFirstRun = false;
  std::vector<int> storyList;
  std::string source;
  engine::Action onClose;

  std::vector<engine::Ref<FTUEStoryPanel>> PromoStoryPanels;
  engine::Ref<engine::Node> ftueHeader, recHeader;
};

}  // namespace vym
