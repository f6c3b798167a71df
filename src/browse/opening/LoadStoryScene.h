#pragma once

#include "engine/tree/Component.h"

namespace vym {

// Brings the player from "play" into the chapter that was chosen before: the card of the chapter covers the
// screen meanwhile.
class LoadStoryScene : public engine::Component {
 public:
  static void Describe(engine::Description<LoadStoryScene, engine::Component>& it);

  // Whether the story has come with the game; others cannot be opened.
  static bool IsHere(int story);

  void StartLoading();
  bool IsUnderWay() const { return loadAsyncStarted; }

 private:
  engine::Task LoadAsync();
  engine::Task CloseAllPopups();
  void ShowProgress(float share);

  bool loadAsyncStarted = false;
};

}  // namespace vym
