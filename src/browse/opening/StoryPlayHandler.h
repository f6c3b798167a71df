#pragma once

#include <memory>
#include <string>

#include "engine/tree/Component.h"
#include "remote/catalogue/StoryConfig.h"

namespace vym {

class LoadStoryScene;

// The one way from a tap on a story into its chapter. It asks, in this order: does the story speak the
// player's language, may it be started now, which chapter, and are there moves for it. The first no ends the
// attempt with a popup, and the player may tap again.
class StoryPlayHandler : public engine::Component {
 public:
  static void Describe(engine::Description<StoryPlayHandler, engine::Component>& it);

  // source: where the tap came from; events tell it, and some places skip the choice of a chapter.
  void OnPlayStory(int storyID, const std::string& source, int storyPart);
  static bool IsContinuePlayingStory(int ID);

 private:
  void Play();
  void OnNoLanguageResponse(bool response);
  void ShowNotHere();
  void PrepareMicrodramaLaunch();
  // False: a popup has taken over.
  bool BeginStory(int level);
  void GrantMoves(int level);
  void DecideHowToOpenStory(int level);
  bool OffersChapters(int level) const;
  void checkforMoves();
  void SetStartLabels();
  void LoadScene();
  void StartLoadingStory();
  void ShowOfflinePopup();

  int storyID = 0, storyPart = 1;
  std::shared_ptr<const StoryConfig> config;
  std::string source;
  engine::Ref<LoadStoryScene> LoadStory;
};

}  // namespace vym
