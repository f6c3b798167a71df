#pragma once

#include "ui/popups/MessagePopup.h"

namespace vym {

// The download of a story has stopped. Its button waits a little for the network to come back, then goes on
// with the download; closing gives it up.
class DownloadRetryHandler : public MessagePopup {
 public:
  static void Describe(engine::Description<DownloadRetryHandler, MessagePopup>& it);

  void SetInfo(engine::Action closeDownload, engine::Action startDownload);
  void Show() override;
  void Close() override;
  void OnRetry();

 private:
  engine::Task Retry();
  void ShowSpinner(bool on);

  engine::Ref<engine::Node> buttonPanel, spinner;
  int maxRetries = 5;
  engine::Action closeDownloadAction, startDownloadAction;
  engine::TaskHandle retrying;
};

}  // namespace vym
