/*
 * Opens or closes the tray through DressupManager and continues in both cases. SetDressCommand
 * runs this OnEnter too, after its own step, so changes here reach both commands.
 */
#include "dressup/commands/SetOtherDressCommand.h"

#include "dressup/trays/DressupManager.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void SetOtherDressCommand::Describe(Description<SetOtherDressCommand, flow::Command>& it) {
  it.Fields(FIELD(character), FIELD(activeState), FIELD(mcDressNumber));
}
REGISTER(SetOtherDressCommand);

void SetOtherDressCommand::OnEnter() {
  if (activeState) {
    DressupManager::Open({.character = character, .mcDressNumber = mcDressNumber});
  } else {
    DressupManager::CloseOpen();
  }
  Continue();
}

}  // namespace vym
