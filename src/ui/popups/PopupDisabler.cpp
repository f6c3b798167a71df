#include "ui/popups/PopupDisabler.h"

#include "engine/template/Describe.h"
#include "engine/tree/Messenger.h"

using namespace engine;

namespace vym {

void PopupDisabler::Describe(Description<PopupDisabler, Component>& it) { it.Fields(FIELD(closeThis)); }
REGISTER(PopupDisabler);

void PopupDisabler::Enabled() {
  Messenger::MarkAsPermanent(message);
  Messenger::Listen<std::string>(message, {this, &PopupDisabler::OnEscape});
}

void PopupDisabler::Disabled() {
  Messenger::StopListening<std::string>(message, {this, &PopupDisabler::OnEscape});
}

void PopupDisabler::OnEscape() {
  if (closeThis) node->SetActive(false);
}

}  // namespace vym
