#pragma once

#include "engine/picture/Image.h"

namespace vym {

// Marks where a tap found nothing. As long as it is seen, no other tap can miss: who taps in a hurry does not
// lose all lives at once.
class STPCross : public engine::Component {
 public:
  static void Describe(engine::Description<STPCross, engine::Component>& it);

  void StartEffect(engine::Vec2 place);
  bool IsShowing() const { return node->IsActive(); }

 private:
  void End() { node->SetActive(false); }
  engine::Ref<engine::Image> cross, bg;
};

}  // namespace vym
