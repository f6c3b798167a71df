#pragma once

#include "engine/tree/Component.h"
#include "engine/widgets/Slider.h"
#include "minigames/levels/AssetBundleManager.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// A level on its way, before the eyes of somebody who wants to play it: how far it is, and whether it failed;
// then they try again or leave. It lies in a popup, which it ends by itself.
class LevelDownload : public engine::Component {
 public:
  static void Describe(engine::Description<LevelDownload, engine::Component>& it);

  // enter: with the level, once it is there. What is on the device already is not worth a popup: show is not
  // called then.
  void Begin(AssetBundleManager& levels, int index, engine::ActionWith<Level> enter, engine::Action show,
             engine::Action close);
  void OnFailedButton();
  void OnCloseButton();

 private:
  void Load();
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
  engine::Action show, close;
  bool isShown = false;
  double trackTime = 0;  // when this try began

  engine::Ref<engine::Node> downloadingPanel, failedPanel;
  engine::Ref<engine::Slider> progressSlider;
  engine::Ref<engine::Label> titleText, percentText;
  engine::Ref<engine::Image> picture;
};

}  // namespace vym
