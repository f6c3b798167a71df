#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "state/Saved.h"

namespace vym {

// A button to the game's page in the social network. A red dot asks for a tap until one of them got it.
class SocialMediaOpener : public engine::Component {
 public:
  static void Describe(engine::Description<SocialMediaOpener, engine::Component>& it);
  void Open() { InstagramOpener(true); }
  void InstagramOpener(bool triggerevent);

  // The story whose announcement is open: events tell that it brought the player there.
  static inline engine::PerLaunch<std::string> StorySource;

 protected:
  void Started() override;

 private:
  static void HideAllRedDots();

  static inline const OnDevice<int> InstagramTapped{"InstagramTapped"};
  engine::Ref<engine::Node> DotImage;  // a button may have none
};

}  // namespace vym
