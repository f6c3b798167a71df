#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace vym {

// The card with the chapter's name, which lies over the scene while it gets ready.
class InGameChapterDetails : public engine::Component {
 public:
  static void Describe(engine::Description<InGameChapterDetails, engine::Component>& it);

  void ShowChapterDetails(const std::string& detail);
  void HideChapterDetails();

 private:
  engine::Task HideDetails();
  static void TellFirstStart();

  engine::TaskHandle hiding;
};

}  // namespace vym
