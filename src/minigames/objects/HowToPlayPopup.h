#pragma once

#include "analytics/events/ObjectGameEvents.h"
#include "ui/popups/Popup.h"

namespace vym {

struct ObjectGame;

// Says in a picture and a sentence how something is played, once on each device.
class HowToPlayPopup : public Popup {
 public:
  static void Describe(engine::Description<HowToPlayPopup, Popup>& it);

  // About: "" for the game itself, "Hint" or "Skip" for its buttons. False when the player knows it already;
  // else onClose follows.
  static bool Open(const ObjectGame& game, const std::string& about, const ObjectGameEvents::Search& play,
                   engine::Action onClose = {});

  void OnPlay() { CloseThis("play"); }
  void OnCloseTap() { CloseThis("close"); }
  void Close() override { CloseThis("back"); }

 private:
  void CloseThis(const std::string& buttonName);

  std::string button;  // of the game that it is about: "hint"
  ObjectGameEvents::Search play;
  engine::Action onClose;
};

}  // namespace vym
