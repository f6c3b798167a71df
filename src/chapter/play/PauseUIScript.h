#pragma once

#include "ui/popups/MessagePopup.h"

namespace engine {
class Image;
class Slider;
}  // namespace engine

namespace vym {

class AutoPlay;
class ToggleImage;

// Holds a chapter: the player may go on, begin it again, go home, or set sound and auto-play. Typing and
// timed commands run on below it; taps do not reach the story.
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
  void OnSoundToggle();
  void OnAutoPlayChange(float value);

 protected:
  void Disabled() override;

 private:
  void ShowSound(bool on);
  void LetGo();
  engine::Task BeginAgain();

  engine::Ref<AutoPlay> autoPlay;
  engine::Ref<engine::Slider> autoPlaySlider;
  engine::Ref<ToggleImage> Sound;
  engine::Ref<engine::Image> storyThumbImage;
};

}  // namespace vym
