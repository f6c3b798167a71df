#include "ui/OkayEmoticonPopup.h"

#include "engine/Describe.h"
#include "engine/Image.h"

using namespace engine;

namespace vym {

void OkayEmoticonPopup::Describe(Description<OkayEmoticonPopup, OKPopup>& it) { it.Fields(FIELD(emoImage)); }
REGISTER(OkayEmoticonPopup);

void OkayEmoticonPopup::SetEmoticon(EMOTICON_TYPE type) { ShowEmoticon(*emoImage, type); }

}  // namespace vym
