#pragma once

#include <vector>

#include "engine/tree/Component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

class FavouriteButton;
class NextChapterDetails;
class RecomendStoryIcon;
struct Place;

// The card of the end screen: the story, and its next chapter, or that it is finished and what else there is.
class EndscreenInfo : public engine::Component {
 public:
  static void Describe(engine::Description<EndscreenInfo, engine::Component>& it);
  void SetInfo(const Place& next, bool storyCompleted);
  void OnShare();
  void OnLoginTap();

 protected:
  void Enabled() override;

 private:
  void ShowPicture(const Place& next);
  void ShowCompleted(int story);
  void MakeRoomForCovers();
  void ShowLogin();
  void OnLoginProcessComplete(bool success);
  void OnCloudDataUpdate();
  void OnTapRecommend(int story);

  engine::Ref<engine::Label> categoryName, storyName, completedText, RecommendStoryText, farewell;
  engine::Ref<engine::Image> StoryThumb;
  engine::Ref<FavouriteButton> favorite;
  engine::Ref<NextChapterDetails> ChapterEndPanel;
  engine::Ref<engine::Node> storyEndPanel, LoginButton, hero, card;
  std::vector<engine::Ref<RecomendStoryIcon>> recomendStories;
};

}  // namespace vym
