#pragma once

#include "ui/popups/OKPopup.h"
#include "ui/texts/Emoticon.h"

namespace vym {

class OkayEmoticonPopup : public OKPopup {
 public:
  static void Describe(engine::Description<OkayEmoticonPopup, OKPopup>& it);
  void SetEmoticon(EMOTICON_TYPE type);

 private:
  engine::Ref<engine::Image> emoImage;
};

}  // namespace vym
