#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"
#include "state/Place.h"
#include "ui/popups/TakesBack.h"

namespace vym {

// The canvas that all popups lie on; it stays from the first scene to the end. It leads the back key to the
// popup on top, else to the screen.
class UIManager : public engine::Component {
 public:
  static void Describe(engine::Description<UIManager, engine::Component>& it);
  static UIManager* Instance() { return *instance; }

  // Told of every press before it is led anywhere.
  static engine::PerLaunch<engine::Event<>> DeviceBackButtonDelegate;

  // Events tell of the chapter that could not be opened, or of the one being played.
  void ShowNoInternetPopup(const std::string& source, engine::Action okEvent, const std::string& button_name,
                           const Place& chapter = Place::Topic());
  void ShowLowDiskPopup(engine::Action okEvent = nullptr);

 protected:
  void Created() override;
  void EachFrame() override;

 private:
  static void LeadBackKey();
  static bool Offer(TakesBack::BackTurn turn);

  static engine::PerLaunch<engine::Ref<UIManager>> instance;
};

}  // namespace vym
