#pragma once

#include <memory>

#include "remote/catalogue/StoryConfig.h"
#include "state/Place.h"
#include "ui/popups/MessagePopup.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace vym {

class StoryPlayHandler;

// A story that was begun: its parts, the chapter that comes next, and what that costs.
class ChapterSelectionPopup : public MessagePopup {
 public:
  static constexpr const char* ChapterSelectSource = "chapter_select";
  static void Describe(engine::Description<ChapterSelectionPopup, MessagePopup>& it);

  void SetInfo(StoryPlayHandler* storyPlayHandler, int story, const std::string& storySource);
  void Show() override;
  // As it was, for whoever covered it.
  void SilentShow() { MessagePopup::Show(); }
  void Close() override;
  void CloseOverride();
  void OnPlayStory();
  void Part1Clicked();
  void Part2Clicked();

 private:
  void SetChapterInfo(int part);
  void ShowPrice();
  // Part 2 before part 1 is finished.
  void SetLockedPart();
  void ShowPart(int part);
  bool IsPart1Completed() const;

  engine::Ref<StoryPlayHandler> playHandler;
  std::shared_ptr<const StoryConfig> config;
  Place selected;
  engine::Ref<engine::Label> categoryName, ChapterName, Progress, MovesText;
  engine::Ref<engine::Node> partsParent, chapter, MovesIcons;
  engine::Ref<engine::Image> StoryThumb;
  engine::Ref<engine::Button> part1, part2, playButton;
};

}  // namespace vym
