/*
 * Hides its node when the player goes on from a line, listening only while it is enabled.
 */
#include "story/commands/PlotTwistHandler.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "story/lines/SayDialogEdit.h"

using namespace engine;

namespace vym {

void PlotTwistHandler::Describe(Description<PlotTwistHandler, Component>& it) {
  it.Fields(FIELD(plotTwistText));
}
REGISTER(PlotTwistHandler);

void PlotTwistHandler::Enabled() {
  SayDialogEdit::onSayDialogContinue->AddOnce({this, &PlotTwistHandler::OnSayContinue});
}
void PlotTwistHandler::Disabled() {
  // Something else may hide the node first, and the one-time listener would then still be waiting.
  SayDialogEdit::onSayDialogContinue->Remove({this, &PlotTwistHandler::OnSayContinue});
}
void PlotTwistHandler::OnSayContinue() { node->SetActive(false); }

}  // namespace vym
