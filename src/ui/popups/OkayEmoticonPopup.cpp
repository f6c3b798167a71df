#include "ui/popups/OkayEmoticonPopup.h"

#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void OkayEmoticonPopup::Describe(Description<OkayEmoticonPopup, OKPopup>& it) { it.Fields(FIELD(emoImage)); }
REGISTER(OkayEmoticonPopup);

void OkayEmoticonPopup::SetEmoticon(EMOTICON_TYPE type) { ShowEmoticon(*emoImage, type); }

}  // namespace vym
