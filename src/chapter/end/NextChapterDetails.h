#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

struct Place;

// What comes next in the story; a chapter that is not out yet says when it will be.
class NextChapterDetails : public engine::Component {
 public:
  static constexpr size_t DescriptionLength = 65;
  static void Describe(engine::Description<NextChapterDetails, engine::Component>& it);
  void SetInfo(const Place& next);
  // The first letters of a longer one.
  static std::string Shortened(const std::string& description);

 private:
  engine::Ref<engine::Label> titleText, ChapterTitle, ChapterDescription;
};

}  // namespace vym
