#include "engine/app/Contains.h"
#include "engine/layout/LayoutElement.h"
#include "engine/layout/SizeFitter.h"
#include "engine/layout/StackGroup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Button.h"
#include "state/StoryRules.h"
#include "story/lines/SayDialog.h"
#include "ui/texts/ThaiLoader.h"

using namespace engine;

namespace vym {

// Gives dialog boxes that older stories bring along the letters and places of today's.
class DialogueCustomFontSize : public Component {
 public:
  static void Describe(Description<DialogueCustomFontSize, Component>& it) {}

 protected:
  void Enabled() override {
    if (std::exchange(setDialogueUI, false)) Start(TakeSharedPictures());
  }
  void Started() override {
    Node* boxes = Scenes::FindNode("DialogBoxes", Hidden::Too);
    if (!boxes) return;
    for (const SayDialog* dialog : boxes->AllBelow<SayDialog>(Hidden::Too)) {
      const std::string& name = dialog->node->name;
      bool isThought = name == "ThinkingDialogLeftOffscreen" || name == "ThinkingDialogRightOffscreen";
      if (isThought || dialog->node->tag == "PrefabDialogues") Restyle(*dialog->node);
    }
  }

 private:
  static constexpr float fontSize = 36;

  static Label* Write(Node* node, float size) {
    auto* label = node ? node->GetBelow<Label>(Hidden::Too) : nullptr;
    if (!label) return nullptr;
    if (ThaiLoader* fonts = ThaiLoader::Instance()) label->SetFont(fonts->AfacadMedium);
    label->SetFontSize(size);
    return label;
  }

  static void Restyle(const Node& dialog) {
    if (Label* story = Write(dialog.FindBelow("storyText"), fontSize)) {
      story->SetBestFit(true);
      story->SetBestFitSizes(32, fontSize);
      story->SetAlign(Align::MiddleLeft);
      MoveBox(story->node);
      if (auto* around = story->node->GetAbove<VerticalGroup>()) {
        Padding padding = around->GetPadding();
        padding.top = -15, padding.bottom = 5;
        around->SetPadding(padding);
        around->node->GetOrAdd<LayoutElement>()->SetMinimum({-1, 55});
      }
    }
    if (Label* name = Write(dialog.FindBelow("nameText"), 42)) {
      name->node->GetOrAdd<SizeFitter>()->SetFitted(true, true);
      if (auto* row = name->node->Parent()->Get<HorizontalGroup>()) row->SetAlign(Align::MiddleCenter);
    }
    if (Node* button = dialog.FindBelow("continueButton")) {
      Write(button, 28);
      button->SetAnchoredPosition({button->AnchoredPosition().x, -80});
    }
  }

  // With all that belongs to it.
  static void MoveBox(const Node* text) {
    const Node* box = text->Parent() ? text->Parent()->Parent() : nullptr;
    if (!box || !box->Parent()) return;
    float way = (Has(StoryRule::ChatBoxStandsLow) ? -305.f : -185.f) - box->LocalPosition().y;
    for (Node* part : box->Parent()->Children()) part->SetLocalPosition(part->LocalPosition() + Vec2{0, way});
  }

  Task TakeSharedPictures() {
    co_await NextFrame();
    static constexpr std::array shared{"bot",
                                       "mid",
                                       "top",
                                       "thinking",
                                       "thinkingbot",
                                       "thinkingmid",
                                       "thinkingtop",
                                       "name patch",
                                       "up arrow",
                                       "dialog_0000_Layer-2",
                                       "dialog_0001_Layer-3",
                                       "dialog_0002_Layer-1"};
    for (Image* image : node->AllBelow<Image>(Hidden::Too)) {
      const std::string& name = image->GetSprite().Name();
      if (!Contains(shared, name)) continue;
      if (Sprite newer = Sprite::FromPath("story_commonbundle:" + name)) image->SetSprite(newer);
    }
  }

  bool setDialogueUI = true;
};
REGISTER(DialogueCustomFontSize);

}  // namespace vym
