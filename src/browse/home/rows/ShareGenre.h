#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace vym {

class ShareGenre : public engine::Component {
 public:
  static void Describe(engine::Description<ShareGenre, engine::Component>& it);
  void SetInfo(const std::string& PopupSource) { source = PopupSource; }
  void OnShare();

 private:
  std::string source;
};

}  // namespace vym
