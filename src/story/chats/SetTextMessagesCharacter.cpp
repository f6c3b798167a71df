/*
 * Fills the head of the scene's phone with the first portrait and the display name of the chosen
 * character, then lets the story go on. A story rule decides which node is filled: one fixed node,
 * or one of two headers chosen by the kind of device.
 */
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "flow/Command.h"
#include "state/StoryRules.h"
#include "story/chats/Phone.h"
#include "story/stage/Character.h"
#include "ui/fit/DeviceUtils.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

// Whom the player writes to: the head of the phone shows a picture and a name.
class SetTextMessagesCharacter : public flow::Command {
 public:
  static void Describe(Description<SetTextMessagesCharacter, Command>& it) {
    it.Fields(FIELD(textCharacter));
  }

  void OnEnter() override {
    Node* header = Header();
    if (!header || !textCharacter) throw std::runtime_error("there is nobody, or no phone, to write to");
    auto* picture = header->Get<Image>();
    // A character without portraits leaves the picture as it was; the name still changes.
    if (picture && !textCharacter->portraits.empty()) picture->SetSprite(textCharacter->portraits[0]);
    LocalizeConstants::SetCentredText(header->GetBelow<Label>(Hidden::Too), textCharacter->DisplayName());
    Continue();
  }
  std::string GetSummary() const override { return textCharacter ? textCharacter->GetObjectName() : ""; }

 private:
  static Node* Header() {
    Node* phone = Phone::InScene();
    if (!phone || !Has(StoryRule::PhoneKnowsTablets)) return phone ? phone->Find("CharacterImage") : nullptr;
    if (Node* patch = phone->Find("Back/Layout/whitePatchIPAD")) patch->SetActive(true);
    Node* headers = phone->Find("Back/Layout/whitePatch");
    // Both headers must exist, as one is shown and the other hidden; null here makes OnEnter()
    // throw.
    if (!headers || headers->ChildCount() < 2) return nullptr;
    // On a tablet child 0 is shown and child 1 hidden; elsewhere shown is 1, so 1 - shown hides
    // child 0.
    int shown = DeviceUtils::IsTablet() ? 0 : 1;
    headers->Child(shown)->SetActive(true);
    headers->Child(1 - shown)->SetActive(false);
    return headers->Child(shown);
  }

  Ref<Character> textCharacter;
};
REGISTER(SetTextMessagesCharacter);

}  // namespace vym
