#pragma once

#include <map>
#include <string>

#include "browse/home/StoryShelf.h"
#include "engine/app/PerLaunch.h"
#include "engine/picture/Image.h"
#include "engine/tree/Component.h"
#include "ui/popups/TakesBack.h"

namespace engine {
class ListView;
}

namespace vym {

class TextLocalize;

// All stories of a category or of a mood, over the whole screen.
class GenrePanel : public engine::Component, public TakesBack {
  template <class T>
  using PerLaunch = engine::PerLaunch<T>;
  using Categories = GameConfig::Categories;

 public:
  static void Describe(engine::Description<GenrePanel, engine::Component>& it);

  // source: where it was opened from. What closes it runs the callback.
  void SetupGenrePanelUI(const StoryOrder& list, const std::string& source, const std::string& moodId = "",
                         engine::Action closedCallback = {});
  void HideGenrePanel();
  bool IsVisible() const;

  BackTurn TurnForBack() const override { return BackTurn::Panel; }
  bool OnBackKey() override;

  // What was open last: it opens again when the player comes back from a story's own screen.
  static inline PerLaunch<Categories> lastGenreID{Categories::NONE};
  static inline PerLaunch<std::string> lastMoodId;

 protected:
  void Created() override;
  void Disabled() override { SaveScrollPosition(); }

 private:
  void ShowTitle();
  void ShowEmptyNotice() const;
  void ShowRow(engine::Node* row, int index);
  std::string IdentityKey() const;
  void SaveScrollPosition() const;
  std::string AnalyticsLabel() const;

  StoryOrder list;
  std::string source, moodId;
  engine::Action onClosed;
  int columns = 3;

  engine::Ref<engine::Node> genrePanelUI, HeartImage, finishedImage, tiles;
  engine::Ref<engine::ListView> container;
  engine::Ref<engine::Image> categoryIcon, picture;
  engine::Ref<TextLocalize> GenreText, GenreInfoText;

  // Where each list was left.
  static inline PerLaunch<std::map<std::string, float>> ScrollPositions;
};

}  // namespace vym
