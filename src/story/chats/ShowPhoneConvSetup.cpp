/*
 * Begins or ends a phone call in the scene, which must hold a PhoneCharacters, even a hidden one.
 * The shared flag is set before the callers are told.
 */
#include "story/chats/ShowPhoneConvSetup.h"

#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "story/chats/PhoneCharacters.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;

namespace vym {

void ShowPhoneConvSetup::Describe(Description<ShowPhoneConvSetup, Command>& it) {
  it.Fields(FIELD(setPhoneConvActive));
}
REGISTER(ShowPhoneConvSetup);

void ShowPhoneConvSetup::OnEnter() {
  auto* callers = Scenes::Find<PhoneCharacters>(Hidden::Too);
  if (!callers) throw std::runtime_error("nobody in this scene can be called");
  setPhoneConv = setPhoneConvActive;
  callers->SetInCall(setPhoneConvActive);
  auto* stage = Scenes::Find<CharacterManagement>();
  // The stage is cleared only when a call ends and nobody is talking.
  if (stage && !setPhoneConvActive && !stage->TalkingCharacter()) stage->NoCharacter();
  Continue();
}

}  // namespace vym
