#pragma once

#include "remote/catalogue/StoryConfig.h"
#include "ui/popups/MessagePopup.h"

namespace engine {
class Image;
}

namespace vym {

// A notice about a story, with its picture; the button goes on to play it.
class StoryOkayPopup : public MessagePopup {
 public:
  static void Describe(engine::Description<StoryOkayPopup, MessagePopup>& it);

  void SetInfo(const StoryConfig& config, const std::string& title, const std::string& desc,
               const std::string& PopupSource, engine::Action okEvent, const std::string& okay = "",
               const std::string& language = "");
  void OnOkay();
  // Only in a chapter the action runs then too.
  void Close() override;

 private:
  engine::Action OKEvent;
  std::string source;  // where it was opened from, for analytics
  engine::Ref<engine::Image> storyImage;
  engine::Ref<engine::Label> okayText;
};

}  // namespace vym
