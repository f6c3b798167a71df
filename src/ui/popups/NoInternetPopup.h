#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace vym {

// The notice of one screen, shown and hidden by a message: "show" or another word, the
// screen that is meant, and whether only a video is missing.
class NoInternetPopup : public engine::Component {
 public:
  static void Describe(engine::Description<NoInternetPopup, engine::Component>& it);

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  static constexpr const char* message = "nointernetpop";
  void OnMessage(std::string togglestatus, std::string sourcescreen, bool isNoVideo);

  engine::Ref<engine::Node> offlinePopup, noVideo, noInternet;
  std::string screen;
};

}  // namespace vym
