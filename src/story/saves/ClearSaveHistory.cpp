#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "story/saves/SaveScript.h"

using namespace engine;

namespace vym {

// Forgets the way that led here, so that nobody comes back to it.
class ClearSaveHistory : public flow::Command {
 public:
  static void Describe(Description<ClearSaveHistory, Command>& it) {}

  void OnEnter() override {
    if (auto* saves = SaveScript::Instance()) saves->DeleteSaves();
    Continue();
  }
};
REGISTER(ClearSaveHistory);

}  // namespace vym
