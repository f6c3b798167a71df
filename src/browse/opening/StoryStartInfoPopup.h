#pragma once

#include "ui/popups/MessagePopup.h"

namespace engine {
class Image;
}

namespace vym {

// Introduces a story before its first chapter.
class StoryStartInfoPopup : public MessagePopup {
 public:
  static void Describe(engine::Description<StoryStartInfoPopup, MessagePopup>& it);

  void SetInfo(int _storyID, engine::Action _onPlay, const std::string& _source);
  void Show() override;
  void OnPlay();
  void OnCloseTap() { CloseThis("close"); }
  void Close() override { CloseThis("back"); }

 private:
  void CloseThis(const std::string& closeSource);

  engine::Action onPlay;
  std::string source;
  int storyID = 0;
  engine::Ref<engine::Image> storyImage;
  engine::Ref<engine::Label> categoryName;
};

}  // namespace vym
