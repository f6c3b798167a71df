#include "dressup/trays/DressupManager.h"
#include "engine/template/Describe.h"
#include "flow/Command.h"

using namespace engine;

namespace vym {

// Takes the tray away, whatever was being tried on.
class DestroyDressUp : public flow::Command {
 public:
  static void Describe(Description<DestroyDressUp, flow::Command>& it) {}
  void OnEnter() override {
    DressupManager::CloseOpen();
    Continue();
  }
};
REGISTER(DestroyDressUp);

}  // namespace vym
