#pragma once

#include "ui/popups/YesNoPopup.h"
#include "ui/texts/Emoticon.h"

namespace vym {

class YesNoEmoticonPopup : public YesNoPopup {
 public:
  using EMOTICON_TYPE = vym::EMOTICON_TYPE;
  static void Describe(engine::Description<YesNoEmoticonPopup, YesNoPopup>& it);
  void SetEmoticon(EMOTICON_TYPE type);

 private:
  engine::Ref<engine::Image> emoImage;
};

}  // namespace vym
