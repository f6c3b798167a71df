#pragma once

#include "ui/popups/MessagePopup.h"

namespace engine {
class Image;
class Slider;
}  // namespace engine

namespace vym {

class ToggleImage;

// The player may go on, begin the chapter again, go home, or set sound and auto-play.
class PauseUIScript : public MessagePopup {
 public:
  static void Describe(engine::Description<PauseUIScript, MessagePopup>& it);
  // Whoever opens it no longer answers when the app goes to the background.
  static void Open();

  void SetInfo();
  void Show() override;
  void Close() override { Resume(); }
  void Resume();
  void Home();
  void Replay();
  void OpenChapterList();
  void Settings();
  void OnSoundToggle();
  void OnAutoPlayChange(float value) { SetAutoPlaySpeed(value, "pausescreen"); }
  // screen: where, as events name it.
  static void SetAutoPlaySpeed(float value, const std::string& screen);
  // It was set elsewhere.
  void ShowAutoPlaySpeed();

 protected:
  void Disabled() override;
  void Destroyed() override;

 private:
  void ShowSound(bool on);
  void OnPrevious();
  void OnReplay();
  engine::Task BeginAgain();

  engine::Ref<engine::Slider> autoPlaySlider;
  engine::Ref<ToggleImage> Sound;
  engine::Ref<engine::Image> storyThumbImage;
  engine::Ref<engine::Label> chapterName, chaptersText;
  engine::Ref<engine::Node> AutoPlayPanel;
};

}  // namespace vym
