#include "ui/popups/YesNoEmoticonPopup.h"

#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void YesNoEmoticonPopup::Describe(Description<YesNoEmoticonPopup, YesNoPopup>& it) {
  it.Fields(FIELD(emoImage));
}
REGISTER(YesNoEmoticonPopup);

void YesNoEmoticonPopup::SetEmoticon(EMOTICON_TYPE type) { ShowEmoticon(*emoImage, type); }

}  // namespace vym
