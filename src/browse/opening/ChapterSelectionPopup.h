#pragma once

#include "ui/popups/MessagePopup.h"

namespace vym {

class ChapterPreview;
class FavouriteButton;
class TextLocalize;
struct Place;

// The page of a story that was begun: the chapter that comes next, and the way to all others.
class ChapterSelectionPopup : public MessagePopup {
 public:
  static constexpr const char* ChapterSelectSource = "chapter_select";
  static void Describe(engine::Description<ChapterSelectionPopup, MessagePopup>& it);

  void SetInfo(int story, const std::string& storySource);
  void Show() override;
  // As it was, for whoever covered it.
  void SilentShow() { MessagePopup::Show(); }
  void Close() override;
  void CloseOverride();
  void OnPlayStory();
  void OnShare();
  void OnFavorite();
  void OpenChapterList();

 private:
  void PlayFromList(const Place& chapter);
  void Tell(const std::string& action, const std::string& button) const;

  engine::Ref<ChapterPreview> preview;
  engine::Ref<FavouriteButton> favorite;
  engine::Ref<engine::Label> categoryName;
  engine::Ref<TextLocalize> allChaptersText;
  engine::Ref<engine::Node> dealsUI;
};

}  // namespace vym
