#pragma once

#include "analytics/events/ObjectGameEvents.h"
#include "ui/popups/Popup.h"

namespace vym {

// Says in a picture and a sentence how something is played, once on each device.
class STDHowToPlayPopup : public Popup {
 public:
  static void Describe(engine::Description<STDHowToPlayPopup, Popup>& it);
  using Search = ObjectGameEvents::Search;

  static bool WasShown(const std::string& popup);
  static void Open(const std::string& popup, const std::string& source, const Search& play);

  void OnPlay() { CloseThis("play"); }
  void OnCloseTap() { CloseThis("close"); }
  void Close() override { CloseThis("back"); }

 private:
  void CloseThis(const std::string& buttonName);

  std::string source;
  Search play;
};

}  // namespace vym
