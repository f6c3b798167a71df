#pragma once

#include <string>

#include "browse/home/StoryShelf.h"
#include "engine/template/Template.h"
#include "engine/tree/Component.h"

namespace vym {

class GenrePanel;
class MoodLandingPanel;

// Builds the home screen row by row, in the order that the game's configuration has: three at once, so that
// the screen is full, then one a frame. Opens the panels that the rows lead to.
class DynamicGenreHandler : public engine::Component, public StoryShelf {
 public:
  static void Describe(engine::Description<DynamicGenreHandler, engine::Component>& it);

  void StartContentLoad();
  // All anew: the language is another one.
  void ReloadContent();

  void OpenGenrePanel(StoryOrder genre, std::string source);
  void OpenMoodRetroChild(Categories child);

 protected:
  void Enabled() override;
  void Started() override { StartContentLoad(); }

 private:
  engine::Task LoadContent();
  bool AddRow(Categories category);
  void AddWays() const;
  template <class T>
  T* NewRow(const char* name) const {
    return engine::Template::Find(std::string("UI/StorySelection/") + name).Instantiate<T>(StoryContainer);
  }

  // Each answers whether there was something to show.
  bool AddBanners();
  bool AddContinuePlaying();
  bool AddEditorChoice();
  bool AddTopCharts();
  bool AddLatestStories();
  bool AddComingSoon();
  bool AddMoodRetro();
  bool AddLiveOps();
  bool AddCategoryList();
  bool AddLibrary();
  bool AddAlsoPlay();
  bool AddShare();
  bool AddGenre(const StoryOrder& list);

  // What was open when the player left for a story's own screen.
  bool ReopenPanel();
  bool TryRestoreMoodGrid();

  engine::TaskHandle loading;
  int rows = 0;  // so far
  engine::Ref<engine::Node> StoryContainer;
  engine::Ref<GenrePanel> genrePanel;
  engine::Ref<MoodLandingPanel> moodLandingPanel;
};

}  // namespace vym
