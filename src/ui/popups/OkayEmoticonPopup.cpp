/*
 * Adds a face to the notice and lets its button run an answer in place of the okay action.
 */
#include "ui/popups/OkayEmoticonPopup.h"

#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void OkayEmoticonPopup::Describe(Description<OkayEmoticonPopup, OKPopup>& it) {
  it.Fields(FIELD(emoImage)).Operations(OPERATION(OnOkay));
}
REGISTER(OkayEmoticonPopup);

void OkayEmoticonPopup::SetEmoticon(EMOTICON_TYPE type) { ShowEmoticon(*emoImage, type); }

void OkayEmoticonPopup::OnOkay() {
  if (!answer) return Close();
  Action chosen = answer;
  // The base is called to pass over OKEvent, which Close would run.
  Popup::Close();
  chosen();
}

}  // namespace vym
