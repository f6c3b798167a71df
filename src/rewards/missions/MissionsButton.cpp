#include "engine/template/Describe.h"
#include "rewards/missions/MissionUIHandler.h"

using namespace engine;

namespace vym {

// A way to the missions.
class MissionsButton : public Component {
 public:
  static void Describe(Description<MissionsButton, Component>& it) { it.Operations(OPERATION(OnClick)); }
  void OnClick() { MissionUIHandler::ShowMissionPanel(); }
};
REGISTER(MissionsButton);

}  // namespace vym
