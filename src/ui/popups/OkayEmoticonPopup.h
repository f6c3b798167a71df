#pragma once

#include "ui/popups/OKPopup.h"
#include "ui/texts/Emoticon.h"

namespace vym {

// A notice with a face. Its button can have an answer of its own; the other ways out only close it then.
class OkayEmoticonPopup : public OKPopup {
 public:
  static void Describe(engine::Description<OkayEmoticonPopup, OKPopup>& it);
  void SetEmoticon(EMOTICON_TYPE type);
  void SetAnswer(engine::Action onButton) { answer = std::move(onButton); }
  void OnOkay();

 private:
  engine::Ref<engine::Image> emoImage;
  engine::Action answer;
};

}  // namespace vym
