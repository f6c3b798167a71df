#include "story/chats/Phone.h"

#include "engine/tree/Scenes.h"
#include "state/StoryRules.h"

using namespace engine;

namespace vym {

Node* Phone::InScene() {
  return Scenes::FindPath(Has(StoryRule::PhoneIsNew) ? "Canvas/MobileNew" : "Canvas/Mobile", Hidden::Too);
}

Node* Phone::Panel() {
  Node* phone = InScene();
  return phone ? phone->Find("Panel") : nullptr;
}

}  // namespace vym
