#pragma once

#include <string>

#include "engine/tree/Action.h"

namespace engine {
class Node;
}

namespace vym {

// Changes of scene, and the card that covers the screen while a chapter is opened.
class SceneUtils {
 public:
  // Calls back once, when a scene of this name is there.
  static void LoadScene(const std::string& sceneName, engine::ActionWith<std::string> Callback);

  // Home, from wherever. Whoever leaves a chapter for it, or its end, says by what: events tell that.
  static void GoHome();
  static void GoHome(const std::string& source);

  // isHideChapter: without its loading bar; showTheme: in the story's own colours.
  static void showChapterDetailsPopup(bool isHideChapter, bool showTheme);
  // The story goes on below it.
  static void releaseChapterDetailsPopup();
  static void hideChapterDetailsPopup();
  static bool IsChapterDetailsPopupActive();
  // At once, with all below it.
  static void ForceRebuildLayout(engine::Node* object);
};

}  // namespace vym
