#include "accounts/popups/ProcessPopup.h"

#include "engine/template/Describe.h"

namespace vym {

void ProcessPopup::Describe(engine::Description<ProcessPopup, Popup>&) {}
REGISTER(ProcessPopup);

}  // namespace vym
