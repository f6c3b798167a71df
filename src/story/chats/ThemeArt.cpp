/*
 * Shows or hides two upper nodes together and a lower one by itself. All start hidden, as
 * Created() calls SetInfo(), and nodes that were not set are skipped.
 */
#include "story/chats/ThemeArt.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void ThemeArt::Describe(Description<ThemeArt, Component>& it) {
  it.Fields(FIELD(image1), FIELD(image2), FIELD(image3));
}
REGISTER(ThemeArt);

void ThemeArt::SetInfo() {
  SetTopVisibility(false);
  SetBotVisibility(false);
}

void ThemeArt::SetTopVisibility(bool topEnabled) {
  for (Node* image : {image1.Get(), image2.Get()}) {
    if (image) image->SetActive(topEnabled);
  }
}

void ThemeArt::SetBotVisibility(bool botEnabled) {
  if (image3) image3->SetActive(botEnabled);
}

}  // namespace vym
