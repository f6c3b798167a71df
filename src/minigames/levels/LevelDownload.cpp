#include "minigames/levels/LevelDownload.h"

#include "analytics/events/ObjectGameEvents.h"
#include "engine/app/Clock.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void LevelDownload::Describe(Description<LevelDownload, Component>& it) {
  it.Fields(FIELD(downloadingPanel), FIELD(failedPanel), FIELD(progressSlider), FIELD(titleText),
            FIELD(picture), FIELD(percentText))
      .Operations(OPERATION(OnFailedButton), OPERATION(OnCloseButton));
}
REGISTER(LevelDownload);

void LevelDownload::Begin(AssetBundleManager& from, int which, ActionWith<Level> afterwards, Action showIt,
                          Action closeIt) {
  levels = &from;
  index = which;
  enter = std::move(afterwards);
  show = std::move(showIt);
  close = std::move(closeIt);
  titleText->SetText(TextLocalization::Get(levels->Title()));
  picture->SetSprite(Sprite::FromPath(levels->Picture()));
  Load();
}

void LevelDownload::Load() {
  levels->LoadLevelDataFromBundle(index, {.OnShow = {this, &LevelDownload::Begun},
                                          .OnProgress = {this, &LevelDownload::ShowProgress},
                                          .OnSuccess = {this, &LevelDownload::DownloadComplete},
                                          .OnFinal = {this, &LevelDownload::Enter},
                                          .OnFail = {this, &LevelDownload::DownloadFailed}});
}

void LevelDownload::Begun() {
  trackTime = Clock::Game();
  ShowPanel(false);
  ShowProgress(0);
  if (!std::exchange(isShown, true)) show();
  Report("shown", "", "start", 0);
}

void LevelDownload::ShowPanel(bool hasFailed) {
  downloadingPanel->SetActive(!hasFailed);
  failedPanel->SetActive(hasFailed);
}

void LevelDownload::ShowProgress(float progress) {
  progressSlider->SetValue(progress);
  percentText->SetText(fmt::format("{}%", int(std::nearbyint(progress * 100))));
}

void LevelDownload::DownloadComplete(Level level) {
  Report("", "", "complete", Clock::Game() - trackTime);
  Enter(level);
}

void LevelDownload::DownloadFailed() {
  ShowPanel(true);
  if (!std::exchange(isShown, true)) show();
  Report("", "", "failed", Clock::Game() - trackTime);
}

void LevelDownload::Enter(Level level) {
  close();
  std::exchange(enter, {})(level);
}

void LevelDownload::OnFailedButton() { Load(); }

// What is still on its way comes all the same, for the next time.
void LevelDownload::OnCloseButton() {
  enter = {};
  Report("tap", "close", "failed", Clock::Game() - trackTime);
  close();
}

void LevelDownload::Report(const char* action, const char* button, const char* status, double seconds) const {
  ObjectGameEvents::DownloadMinigameLevel(levels->BundleName(index), action, button, status, float(seconds));
}

}  // namespace vym
