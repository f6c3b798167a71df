#include "browse/opening/DownloadRetryHandler.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/app/DownloadEvents.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void DownloadRetryHandler::Describe(Description<DownloadRetryHandler, MessagePopup>& it) {
  it.Fields(FIELD(buttonPanel), FIELD(spinner), FIELD(maxRetries)).Operations(OPERATION(OnRetry));
}
REGISTER(DownloadRetryHandler);

static void TellNotice(const std::string& action) {
  VymFireBaseHelper::LogFireBaseEvent("display_no_internet_available",
                                      {{"content_name", GameConstants::getStoryName()}, {"action", action}});
}

void DownloadRetryHandler::SetInfo(Action closeDownload, Action startDownload) {
  closeDownloadAction = std::move(closeDownload);
  startDownloadAction = std::move(startDownload);
  SetTexts(TextLocalization::Get("download_stopped"), TextLocalization::Get("download_stopped_text"), "");
  ShowSpinner(false);
}

void DownloadRetryHandler::Show() {
  TellNotice("shown");
  DownloadEvents::DownloadCancelEvents("lost_internet_connection");
  MessagePopup::Show();
}

void DownloadRetryHandler::Close() {
  TellNotice("home");
  GameConstants::fromHomeButton = true;
  closeDownloadAction();
  MessagePopup::Close();
}

void DownloadRetryHandler::OnRetry() {
  TellNotice("retry");
  retrying.Stop();
  retrying = Start(Retry());
}

Task DownloadRetryHandler::Retry() {
  for (int tries = 0; !GameConstants::NetAvailable(); ++tries) {
    ShowSpinner(tries < maxRetries);
    if (tries == maxRetries) co_return;
    co_await RealSeconds(1);
  }
  startDownloadAction();
  MessagePopup::Close();
}

void DownloadRetryHandler::ShowSpinner(bool on) {
  buttonPanel->SetActive(!on);
  spinner->SetActive(on);
}

}  // namespace vym
