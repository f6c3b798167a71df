#pragma once

#include "engine/tree/Component.h"
#include "engine/tree/Node.h"

namespace vym {

// What hangs above a chat and stands below it. It is seen while people write.
class ThemeArt : public engine::Component {
 public:
  static void Describe(engine::Description<ThemeArt, engine::Component>& it);

  void SetInfo();
  void SetTopVisibility(bool topEnabled);
  void SetBotVisibility(bool botEnabled);

 protected:
  void Created() override { SetInfo(); }

 private:
  engine::Ref<engine::Node> image1, image2, image3;  // the last one below
};

}  // namespace vym
