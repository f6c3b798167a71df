/*
 * Registers a popup that adds no described fields or operations of its own.
 */
#include "accounts/ProcessPopup.h"

#include "engine/Describe.h"

namespace vym {

void ProcessPopup::Describe(engine::Description<ProcessPopup, Popup>&) {}
REGISTER(ProcessPopup);

}  // namespace vym
