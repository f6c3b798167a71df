#include "start/PreloaderLoadingBar.h"

#include "engine/app/Random.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Slider.h"
#include "start/VymFirebaseInitialize.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void PreloaderLoadingBar::Describe(Description<PreloaderLoadingBar, Component>& it) {
  it.Fields(FIELD(progressBar), FIELD(loadingText), FIELD(loadingLines));
}
REGISTER(PreloaderLoadingBar);

void PreloaderLoadingBar::Started() {
  VymFirebaseInitialize::OnPreGameInitComplete->Add({this, &PreloaderLoadingBar::InitPreloader});
  Start(FillBar());
}

Task PreloaderLoadingBar::FillBar() {
  co_await Frames(2);
  Tween::Value(progressBar, 0, 1, 3, {progressBar.Get(), &Slider::SetValue}).OnRealTime();
}

void PreloaderLoadingBar::InitPreloader() {
  ShowLine();
  Every(2, 5, {this, &PreloaderLoadingBar::ChangeLoadingLines});
  Start(MoveOn());
}

Task PreloaderLoadingBar::MoveOn() {
  co_await Until([this] { return progressBar->Value() >= 1; });
  Scenes::Load("IntroScreen");
}

void PreloaderLoadingBar::ChangeLoadingLines() {
  if (loadingLines.size() < 2) return;
  // Any but the one that is shown.
  int next = Random::Range(0, int(loadingLines.size()) - 1);
  displayIndex = next + (next >= displayIndex);
  ShowLine();
}

void PreloaderLoadingBar::ShowLine() {
  if (loadingLines.empty()) return;
  std::string line = TextLocalization::Get(loadingLines[size_t(displayIndex)]);
  LocalizeConstants::SetDescription(loadingText, line);
  loadingText->SetAlpha(0);
  Tween::Fade(loadingText, 1, 0.4f);
}

}  // namespace vym
