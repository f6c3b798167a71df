#include "flow/SetActive.h"

#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "story/lines/ScreenId.h"

using namespace engine;

namespace vym {

// What is shown or hidden is a screen of its own for events.
class SetActive : public flow::SetActive {
 public:
  static void Describe(Description<SetActive, flow::SetActive>& it) {}
  void OnEnter() override {
    GameConstants::screen_id = ScreenId(*this);
    flow::SetActive::OnEnter();
  }
};
REGISTER(SetActive);

}  // namespace vym
