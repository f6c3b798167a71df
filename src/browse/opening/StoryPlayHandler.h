#pragma once

#include <memory>
#include <string>

#include "browse/opening/ChapterLauncher.h"
#include "engine/tree/Component.h"
#include "remote/catalogue/StoryConfig.h"
#include "state/Place.h"

namespace vym {

// From a tap on a story at home to the launch of its chapter. A story that was never started introduces
// itself and brings moves along; one that was shows its page first, where the player chooses the chapter.
class StoryPlayHandler : public engine::Component {
 public:
  static void Describe(engine::Description<StoryPlayHandler, engine::Component>& it);

  // Where its reader is. source: where the tap came from; events tell it, and some places skip the story's
  // page.
  void OnPlayStory(int storyID, const std::string& source);
  void OnPlayStory(const Place& chapter, const std::string& source);
  static bool IsContinuePlayingStory(int ID);

 private:
  void Play();
  void TellChoice() const;
  // False: its introduction has taken over.
  bool BeginStory();
  void GrantMoves();
  void DecideHowToOpenStory();
  bool OffersChapters() const;
  bool IsStarted() const;
  ChapterLauncher::From Origin() const;

  Place chapter;
  std::shared_ptr<const StoryConfig> config;
  std::string source;
};

}  // namespace vym
