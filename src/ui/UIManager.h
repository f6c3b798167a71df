#pragma once

#include "engine/Component.h"
#include "engine/PerLaunch.h"

namespace vym {

// The canvas that all popups lie on; it stays from the first scene to the end.
class UIManager : public engine::Component {
 public:
  static void Describe(engine::Description<UIManager, engine::Component>& it);
  static UIManager* Instance() { return *instance; }

  void ShowNoInternetPopup(const std::string& source, engine::Action okEvent, const std::string& button_name);

 protected:
  void Created() override;

 private:
  static inline engine::PerLaunch<engine::Ref<UIManager>> instance;
};

}  // namespace vym
