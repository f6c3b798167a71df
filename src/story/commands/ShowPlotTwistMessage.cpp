#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "flow/Command.h"
#include "story/commands/PlotTwistHandler.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

// Shows a message of the story that stays: its text is that of a key.
class ShowPlotTwistMessage : public flow::Command {
 public:
  static void Describe(Description<ShowPlotTwistMessage, flow::Command>& it) {
    it.Fields(FIELD(plotTwistObject), FIELD(messageLocalizationKey));
  }
  void OnEnter() override {
    plotTwistObject->plotTwistText->node->Need<TextLocalize>()->key = messageLocalizationKey;
    plotTwistObject->node->SetActive(true);
    Continue();
  }

 private:
  Ref<PlotTwistHandler> plotTwistObject;
  std::string messageLocalizationKey;
};
REGISTER(ShowPlotTwistMessage);

}  // namespace vym
