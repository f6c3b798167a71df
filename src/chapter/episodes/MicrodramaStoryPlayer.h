#pragma once

#include <string>

#include "engine/tree/Component.h"
#include "engine/video/VideoPlayer.h"
#include "ui/popups/TakesBack.h"

namespace vym {

class MicrodramaProgressSlider;
class SeekTapCatcher;
class ToggleImage;

// Plays an episode of a video story: it comes from the content server while its card is read, and ends with
// its reward like any chapter. While the story is held, or the game is not in front, picture and sound stand
// still.
class MicrodramaStoryPlayer : public engine::Component, public TakesBack {
 public:
  static void Describe(engine::Description<MicrodramaStoryPlayer, engine::Component>& it);

  // Of the chapter where the reader stands.
  static std::string GetEpisodeUrl();
  static int GetLastEpisode();

  engine::VideoPlayer& Video() const { return *player; }
  // It is on the screen, and the viewer may go to another second.
  bool IsShown() const;
  void Seek(double seconds);

  // All of the picture, or as much as fills the screen.
  void ToggleScaleMode();
  void SaveAndExitFunction();

  BackTurn TurnForBack() const override { return BackTurn::Screen; }
  bool OnBackKey() override;

 protected:
  void Created() override;
  void Started() override;
  void EachFrame() override;
  void FocusChanged(bool focused) override;

 private:
  using MediaEvent = engine::VideoPlayer::MediaEvent;
  void Open(double from);
  engine::Task ShowEpisode();
  void OnMediaEvent(MediaEvent what);
  engine::Task ResumePlayback();
  void HandlePlaybackError();
  engine::Task ShowErrorPopup();
  void RetrySameEpisode();
  void ShowReward();
  void LoadChapterEnd();

  engine::Ref<engine::VideoPlayer> player;
  engine::Ref<MicrodramaProgressSlider> progressSlider;
  engine::Ref<SeekTapCatcher> seekLayer;
  engine::Ref<engine::Node> BufferSpinner;
  engine::Ref<ToggleImage> scaleToggle;

  bool detailsClosed = false;  // its card is gone
  bool showingError = false, rewardShown = false, isAway = false;
  bool scaleToCrop = false, startLevelLogged = false;
  double triedAgainAt = 0;
  float waited = 0;  // seconds for the picture
  engine::TaskHandle showing, resuming;
};

}  // namespace vym
