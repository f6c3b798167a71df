#pragma once

#include "engine/widgets/Slider.h"
#include "minigames/levels/AssetBundleManager.h"
#include "ui/popups/Popup.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// A level on its way, before the eyes of somebody who wants to play it: how far it is, and whether it failed;
// then they try again or leave.
//   DownloadProgressPopup::Load(AssetBundleManager::SpotTheDifference(), 3, {this, &Game::EnterNextGame});
class DownloadProgressPopup : public Popup {
 public:
  static void Describe(engine::Description<DownloadProgressPopup, Popup>& it);
  // What is on the device already comes at once, without a popup; nothing when the player has given up.
  static void Load(AssetBundleManager& levels, int index, engine::ActionWith<Level> enter);

  void OnFailedButton() { LoadLevel(); }
  void Close() override;

 private:
  void LoadLevel();
  void Begun();
  void ShowProgress(float progress);
  void DownloadComplete(Level level);
  void DownloadFailed();
  void Enter(Level level);
  void ShowPanel(bool hasFailed);
  void Report(const char* action, const char* button, const char* status, double seconds) const;

  engine::Ref<AssetBundleManager> levels;
  int index = 0;
  engine::ActionWith<Level> enter;
  double trackTime = 0;  // when this try began

  engine::Ref<engine::Node> downloadingPanel, failedPanel;
  engine::Ref<engine::Slider> progressSlider;
  engine::Ref<engine::Label> titleText, percentText;
  engine::Ref<engine::Image> picture;
};

}  // namespace vym
