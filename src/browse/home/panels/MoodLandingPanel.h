#pragma once

#include <vector>

#include "browse/home/StoryShelf.h"
#include "engine/tree/Component.h"
#include "ui/popups/TakesBack.h"

namespace engine {
class ScrollView;
}

namespace vym {

class GenrePanel;

// All moods, each with its stories, over the whole screen.
class MoodLandingPanel : public engine::Component, public TakesBack {
 public:
  static void Describe(engine::Description<MoodLandingPanel, engine::Component>& it);

  // False when this device offers no story for any mood.
  bool Show(const std::vector<MoodOrder>& moods);
  void Hide();
  bool IsVisible() const;
  // All stories of a mood, in the panel of genres.
  void OpenMoodGrid(MoodOrder mood);

  BackTurn TurnForBack() const override { return BackTurn::Panel; }
  bool OnBackKey() override;

 private:
  engine::Task Build(std::vector<MoodOrder> moods);

  engine::Ref<engine::Node> panel, rowsContainer;
  engine::Ref<engine::ScrollView> scroll;
};

}  // namespace vym
