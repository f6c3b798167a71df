#pragma once

#include "engine/tree/Component.h"
#include "ui/popups/TakesBack.h"

namespace engine {
class Image;
class Label;
class Slider;
}  // namespace engine

namespace vym {

class LoadStoryScene;
class WAMGameController;

// Where a story is waited for: how far it is, the way out, and in the end the way in. The coins for the wait
// are paid when it is over.
class DownloadScreenUI : public engine::Component, public TakesBack {
 public:
  static void Describe(engine::Description<DownloadScreenUI, engine::Component>& it);

  void OnTapPlay();
  void OnTapCloseDownload();

  BackTurn TurnForBack() const override { return BackTurn::Screen; }
  bool OnBackKey() override;

 protected:
  void Created() override;
  void Enabled() override;
  void EachFrame() override;
  void Disabled() override;

 private:
  void ShowPlay(std::string);
  void AddcoinsToUser() const;
  void ShowDownloadPopup();
  void AnswerStop(const std::string& action);
  void ShowProgress();
  int Percent() const;

  engine::Ref<LoadStoryScene> loading;
  engine::Ref<WAMGameController> game;
  engine::Ref<engine::Label> storyName, categoryName, storyDescription, downloadText, downloadHint,
      downloadProgressText;
  engine::Ref<engine::Slider> loadingBar;
  engine::Ref<engine::Image> StoryThumb, cover;
  engine::Ref<engine::Node> preloadUI, playPanel;
  float shown = -1;  // where the bar is going
  double playShownAt = 0;
};

}  // namespace vym
