#include "story/chats/PhoneCharacters.h"

#include "engine/picture/StageCamera.h"
#include "engine/template/Describe.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

void PhoneCharacters::Describe(Description<PhoneCharacters, Component>& it) {
  it.Fields(FIELD(characterTransforms), FIELD(phoneCharacterPos), FIELD(ogCharPos), FIELD(phone),
            FIELD(window));
}
REGISTER(PhoneCharacters);

// On narrow screens the phone moves in.
void PhoneCharacters::Created() {
  constexpr float rightEdge = 2.25f;
  StageCamera* camera = StageCamera::Main();
  float end = camera ? camera->Size() * camera->Aspect() : rightEdge;
  if (phone) phone->SetLocalPosition({std::min(0.f, end - rightEdge), 0});
}

void PhoneCharacters::SetInCall(bool calls) {
  if (phone) phone->SetActive(calls);
  const auto& places = calls ? phoneCharacterPos : ogCharPos;
  for (size_t i = 0; i < characterTransforms.size(); ++i) {
    Node* character = characterTransforms[i];
    if (!character) continue;
    bool isPlayer = character->name == "You";
    if (!stage) stage = character->Parent();
    if (window && !isPlayer) character->SetParent(calls ? window : stage);
    character->SetActive(true);
    auto* drawn = character->GetBelow<Figure>(Hidden::Too);
    Node* figure = drawn ? drawn->node : character->Child(0);
    if (figure && i < places.size()) {
      figure->SetLocalPosition(places[i]);
      if (drawn) drawn->SetInCall(calls, places[i], calls && isPlayer);
    }
    if (!drawn) ChangePose(character, calls);
  }
}

// Older people have an object for each pose: the usual one, and two with a phone.
void PhoneCharacters::ChangePose(Node* character, bool calls) {
  int usual = character->name == "You" ? 3 : 2;
  for (int pose = usual; pose <= usual + 2; ++pose) {
    if (Node* object = character->Child(pose)) object->SetActive((pose == usual) != calls);
  }
}

}  // namespace vym
