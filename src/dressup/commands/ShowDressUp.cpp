#include "dressup/avatar/SelectionUIScript.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;

namespace vym {

// The player names the heroine and chooses her looks; the story waits. dressUp: a screen of the story's own,
// which raises OnDressUpComplete when it is done.
class ShowDressUp : public flow::Command {
 public:
  static void Describe(Description<ShowDressUp, flow::Command>& it) {
    it.Fields(FIELD(character), FIELD(dressUp), FIELD(IsMaleCharacter));
  }

  void OnEnter() override {
    if (auto* stage = Scenes::Find<CharacterManagement>()) stage->NoCharacter();
    Node* you = character ? character->node : Scenes::FindNode("You", Hidden::Too);
    character = you ? you->Get<Character>() : nullptr;
    SelectionUIScript::OnDressUpComplete->AddOnce({this, &ShowDressUp::OnDressSelecionComplete});
    if (dressUp) return dressUp->SetActive(true);
    SelectionUIScript::Open(character, IsMaleCharacter);
  }
  void OnDressSelecionComplete() {
    SelectionUIScript::OnDressUpComplete->Remove({this, &ShowDressUp::OnDressSelecionComplete});
    Continue();
  }

 protected:
  void Disabled() override {
    SelectionUIScript::OnDressUpComplete->Remove({this, &ShowDressUp::OnDressSelecionComplete});
  }

 private:
  Ref<Character> character;
  Ref<Node> dressUp;
  bool IsMaleCharacter = false;
};
REGISTER(ShowDressUp);

}  // namespace vym
