#include "minigames/levels/DownloadProgressPopup.h"

#include "analytics/events/ObjectGameEvents.h"
#include "engine/app/Clock.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/MathUtil.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void DownloadProgressPopup::Describe(Description<DownloadProgressPopup, Popup>& it) {
  it.Fields(FIELD(downloadingPanel), FIELD(failedPanel), FIELD(progressSlider), FIELD(titleText),
            FIELD(picture), FIELD(percentText))
      .Operations(OPERATION(OnFailedButton));
}
REGISTER(DownloadProgressPopup);

void DownloadProgressPopup::Load(AssetBundleManager& levels, int index, ActionWith<Level> enter) {
  if (levels.IsHere(index)) return levels.LoadLevelDataFromBundle(index, {.OnFinal = std::move(enter)});
  auto* popup = PopupManager::Instance().Open<DownloadProgressPopup>("DownloadProgressPopup");
  if (!popup) return;
  popup->levels = &levels;
  popup->index = index;
  popup->enter = std::move(enter);
  popup->titleText->SetText(TextLocalization::Get(levels.Title()));
  popup->picture->SetSprite(Sprite::FromPath(levels.Picture()));
  popup->Show();
  popup->LoadLevel();
}

void DownloadProgressPopup::LoadLevel() {
  levels->LoadLevelDataFromBundle(index, {.OnShow = {this, &DownloadProgressPopup::Begun},
                                          .OnProgress = {this, &DownloadProgressPopup::ShowProgress},
                                          .OnSuccess = {this, &DownloadProgressPopup::DownloadComplete},
                                          .OnFinal = {this, &DownloadProgressPopup::Enter},
                                          .OnFail = {this, &DownloadProgressPopup::DownloadFailed}});
}

void DownloadProgressPopup::Begun() {
  trackTime = Clock::Game();
  ShowPanel(false);
  ShowProgress(0);
  Report("shown", "", "start", 0);
}

void DownloadProgressPopup::ShowPanel(bool hasFailed) {
  downloadingPanel->SetActive(!hasFailed);
  failedPanel->SetActive(hasFailed);
}

void DownloadProgressPopup::ShowProgress(float progress) {
  progressSlider->SetValue(progress);
  percentText->SetText(MathUtil::FormatPercent(int(std::nearbyint(progress * 100))));
}

void DownloadProgressPopup::DownloadComplete(Level level) {
  Report("", "", "complete", Clock::Game() - trackTime);
  Enter(level);
}

void DownloadProgressPopup::DownloadFailed() {
  ShowPanel(true);
  Report("", "", "failed", Clock::Game() - trackTime);
}

void DownloadProgressPopup::Enter(Level level) {
  Popup::Close();
  std::exchange(enter, {})(level);
}

// What is still on its way comes all the same, for the next time.
void DownloadProgressPopup::Close() {
  enter = {};
  Report("tap", "close", "failed", Clock::Game() - trackTime);
  Popup::Close();
}

void DownloadProgressPopup::Report(const char* action, const char* button, const char* status,
                                   double seconds) const {
  ObjectGameEvents::DownloadMinigameLevel(levels->BundleName(index), action, button, status, float(seconds));
}

}  // namespace vym
