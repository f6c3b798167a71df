#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "story/commands/PlotTwistHandler.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

// What changes everything, in large letters: <ShowPlotTwistMessage messageLocalizationKey="S168twist"/>
// Every story's scene has an object for it, but may name one of its own.
class ShowPlotTwistMessage : public flow::Command {
 public:
  static void Describe(Description<ShowPlotTwistMessage, flow::Command>& it) {
    it.Fields(FIELD(plotTwistObject), FIELD(messageLocalizationKey));
  }
  void OnEnter() override {
    if (!plotTwistObject) plotTwistObject = Scenes::Find<PlotTwistHandler>(Hidden::Too);
    plotTwistObject->plotTwistText->node->Need<TextLocalize>()->SetKey(messageLocalizationKey);
    plotTwistObject->node->SetActive(true);
    Continue();
  }

 private:
  Ref<PlotTwistHandler> plotTwistObject;
  std::string messageLocalizationKey;
};
REGISTER(ShowPlotTwistMessage);

}  // namespace vym
