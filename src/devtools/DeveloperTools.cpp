#include "devtools/DeveloperTools.h"

#include <cmath>

#include "engine/app/Clock.h"
#include "engine/app/Settings.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"

using namespace engine;

namespace vym {

void DeveloperTools::Begin() {
  if (!Settings::Flag("developerTools")) return;
  if (Node* tools = Template::Find("UI/Developer/Tools").Instantiate()) Scenes::Survive(tools);
}

void FPSCounter::Describe(Description<FPSCounter, Component>& it) { it.Fields(FIELD(fpsLabel)); }
REGISTER(FPSCounter);

static FPSCounter* Counter() { return Scenes::Find<FPSCounter>(Hidden::Too); }

bool FPSCounter::IsShown() { return Counter() && Counter()->node->IsActive(); }

void FPSCounter::Show(bool on) {
  if (auto* counter = Counter()) counter->node->SetActive(on);
}

int FPSCounter::Rate(float unscaledSeconds) {
  return int(std::clamp(std::nearbyint(1 / unscaledSeconds), 0.f, 99.f));
}

void FPSCounter::EachFrame() {
  constexpr float shortest = 0.000001f;
  float seconds = Clock::UnscaledDelta();
  if (seconds >= shortest) fpsLabel->SetText(std::to_string(Rate(seconds)));
}

}  // namespace vym
