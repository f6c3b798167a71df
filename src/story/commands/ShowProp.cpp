/*
 * Puts a picture into the scene's frame and takes it away after a timer. The characters leave
 * first, then the picture is looked up and Show fills the frame. The rule PropsHoldTheStory
 * decides whether the story goes on at once or only when CloseAll runs.
 */
#include "engine/picture/SpriteRenderer.h"
#include "engine/picture/StageCamera.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "state/StoryRules.h"
#include "story/stage/AllBackgrounds.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;

namespace vym {

// Holds something up for some seconds: <ShowProp propName="Letter" displayTime="3"/>. The frame
// "OffScreenProp" of the scene has two children; the first shows the picture.
class ShowProp : public flow::Command {
 public:
  static void Describe(Description<ShowProp, flow::Command>& it) {
    it.Fields(FIELD(propName), FIELD(Prop), FIELD(noPlaceholder), FIELD(displayTime), FIELD(scaleFactor),
              FIELD(defaultScale));
  }

  void OnEnter() override {
    if (auto* stage = Scenes::Find<CharacterManagement>()) stage->NoCharacter();
    propObject = Scenes::FindNode("OffScreenProp", Hidden::Too);
    auto* table = Scenes::Find<AllBackgrounds>(Hidden::Too);
    // A missing table or an empty name leaves this empty, and the command's own Prop is shown
    // instead.
    Sprite known = table && !propName.empty() ? table->GetProp(propName) : Sprite();
    Show(known ? known : Prop);
    if (scaleFactor != defaultScale && propObject) propObject->SetScale(scaleFactor);
    // A time of 0, the default, or less means 2 seconds.
    After(displayTime > 0 ? displayTime : 2, {this, &ShowProp::CloseAll});
    if (!Waits()) Continue();
  }
  void OnExit() override {
    // The frame is shared by the whole scene, so a special scale must not stay for the next prop.
    if (propObject) propObject->SetScale(defaultScale);
  }
  std::string GetSummary() const override { return " : " + propName; }

 private:
  static bool Waits() { return Has(StoryRule::PropsHoldTheStory); }

  // An empty picture closes the prop: the frame's renderer and all children go off, while the
  // frame node itself stays active.
  void Show(const Sprite& picture) {
    if (!propObject) return;
    propObject->SetActive(true);
    auto* frame = propObject->Get<SpriteRenderer>();
    if (frame) frame->SetEnabled(picture && !noPlaceholder);
    for (Node* child : propObject->Children()) child->SetActive(bool(picture));
    if (auto* held = propObject->ChildCount() ? propObject->Child(0)->Get<SpriteRenderer>() : nullptr) {
      held->SetSprite(picture);
    }
    bool followsCamera = picture && Has(StoryRule::PropsFollowTheCamera);
    if (auto* camera = followsCamera ? StageCamera::Main() : nullptr) {
      // Only the camera's x is taken over; the height becomes 0.
      propObject->SetWorldPosition({camera->node->WorldPosition().x, 0});
    }
  }
  void CloseAll() {
    Show({});
    // This mirrors the test in OnEnter, so that Continue is called in one of the two places and
    // not in both.
    if (Waits()) Continue();
  }

  std::string propName;
  Sprite Prop;  // when there is none of that name
  bool noPlaceholder = false;
  float displayTime = 0, scaleFactor = 0.5f, defaultScale = 0.5f;
  Ref<Node> propObject;
};
REGISTER(ShowProp);

}  // namespace vym
