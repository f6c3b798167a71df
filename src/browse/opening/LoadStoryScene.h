#pragma once

#include "engine/tree/Component.h"
#include "state/Place.h"

namespace vym {

// Brings the player from "play" into the chapter that was chosen before: its card covers the screen
// meanwhile. What a chapter shows may have to come from the content server first. Then the player waits on
// the download screen, whose LoadStoryScene brings one bundle after the other and opens the chapter when they
// say so.
class LoadStoryScene : public engine::Component {
 public:
  static void Describe(engine::Description<LoadStoryScene, engine::Component>& it);

  // Whether the story has come with the game or can be downloaded; others cannot be opened.
  static bool IsHere(int story);

  // Behind the chapter's card, or on the download screen.
  void StartLoading();
  bool IsUnderWay() const { return loading.IsRunning(); }

  // On the download screen. The bar moves in its last quarter, whatever there is to download.
  float Progress() const;
  bool DownloadCompleted() const { return isComplete; }
  void LoadLevel() { isWanted = true; }
  void CloseDownload();
  // The message that all is here.
  static constexpr const char* StoryDownloaded = "StoryDownloaded";

 protected:
  void Started() override;

 private:
  engine::Task LoadAsync();
  engine::Task CloseAllPopups();
  engine::Task Download(Place chapter);
  void ShowRetry();
  engine::Task OpenStory();
  engine::Task OpenScene(std::string scene);

  engine::TaskHandle loading;
  int bundles = 0, bundlesHere = 0;  // that the chapter lacked at first
  bool isComplete = false, isWanted = false;
};

}  // namespace vym
