#include "engine/picture/Image.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/picture/StageCamera.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"

using namespace engine;

namespace vym {

// Gives the phone of a scene today's frame, whatever it was drawn with, and puts its parts where that wants
// them. Once for each phone; one that lacks a part stays as it is.
class MobileFrameUpdater : public Component {
 public:
  static void Describe(Description<MobileFrameUpdater, Component>& it) {}

 protected:
  void Enabled() override {
    if (std::exchange(hasUpdated, true)) return;
    Sprite frame = Sprite::FromPath("UI/NewPhone");
    UpdateCanvasBasedPhone(frame);
    UpdateWorldSpacePhone(frame);
  }

 private:
  static void HangFromTop(Node* part, Vec2 left, Vec2 right) {
    part->SetAnchors(left, right);
    part->SetPivot({0.5f, 1});
  }

  void UpdateCanvasBasedPhone(const Sprite& sprite) {
    Node *frame = node->FindBelow("mobileFrame"), *back = node->FindBelow("Back");
    if (!frame || !back || !frame->Get<Image>()) return;
    if (sprite) frame->Get<Image>()->SetSprite(sprite);
    frame->Get<Image>()->SetPixelsPerUnitMultiplier(2);
    frame->SetAnchors({0, frame->AnchorMin().y}, {1, frame->AnchorMax().y});
    frame->SetSizeDelta({0, frame->SizeDelta().y});
    frame->SetAnchoredPosition({0, frame->AnchoredPosition().y});

    if (Node* patch = back->FindBelow("whitePatch")) {
      for (Node* head : patch->Children()) {
        if (head->name != "CharacterImage") continue;
        HangFromTop(head, {0, 1}, {0, 1});
        head->SetAnchoredPosition({79, -64});
      }
    }
    if (Node* patch = back->FindBelow("whitePatchIPAD")) {
      HangFromTop(patch, {0, 1}, {0, 1});
      patch->SetSizeDelta({patch->SizeDelta().x, 100});
    }
    if (Node* layout = back->FindBelow("Layout")) {
      HangFromTop(layout, {0, 1}, {1, 1});
      layout->SetSizeDelta({0, layout->SizeDelta().y});
      layout->SetAnchoredPosition({0, layout->AnchoredPosition().y});
    }
  }

  // In a call the phone is as large as the stage, and who is called stands in it.
  static void UpdateWorldSpacePhone(const Sprite& sprite) {
    constexpr float lockedScale = 0.35f, maskScale = 30;
    constexpr Vec2 inside{0.993f, 0.987f};
    Node* call = Scenes::FindNode("CallBG", Hidden::Too);
    if (!call) call = Scenes::FindNode("Call with Dialogue After 12", Hidden::Too);
    auto* frame = call ? call->Get<SpriteRenderer>() : nullptr;
    if (!frame || !StageCamera::Main()) return;
    float height = 2 * StageCamera::Main()->Size() / lockedScale;
    Vec2 size{height * StageCamera::Main()->Aspect(), height};
    if (sprite) frame->SetSprite(sprite);
    frame->SetSize(size);
    call->SetScale(lockedScale);
    for (Node* child : call->Children()) {
      auto* picture = child->Get<SpriteRenderer>();
      if (!picture) continue;
      bool isMask = Letters::Lower(child->name).find("mask") != std::string::npos;
      if (isMask) picture->SetColor({1, 1, 1, 1});
      if (!isMask) picture->SetSize(size * inside);
      child->SetScale(isMask ? maskScale : 1);
    }
  }

  bool hasUpdated = false;
};
REGISTER(MobileFrameUpdater);

}  // namespace vym
