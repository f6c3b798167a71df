#include "chapter/play/StoryScript.h"
#include "dressup/commands/SetOtherDressCommand.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// The same for a costume that lasts only as long as the chapter: what somebody wore before comes back when
// the player leaves it.
class SetDressCommand : public SetOtherDressCommand {
 public:
  static void Describe(Description<SetDressCommand, SetOtherDressCommand>& it) {}

  void OnEnter() override {
    StoryScript::KeepDressHairValues(*character);
    SetOtherDressCommand::OnEnter();
  }
};
REGISTER(SetDressCommand);

}  // namespace vym
