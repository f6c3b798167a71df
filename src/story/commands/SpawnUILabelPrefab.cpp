/*
 * Puts a label under the node of the answers menu and, with a second command, hides or destroys
 * it. The two commands meet by name: both find the canvas and then a direct child of it, so their
 * names must agree. A label that was only hidden is found and shown again by the next spawn, while
 * a destroyed one is made anew.
 */
#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "story/commands/SpawnUILabelText.h"
#include "story/menus/MenuDialogEdit.h"

using namespace engine;

namespace vym {

// The only place that labels are put on: the player's answers.
static Node* FindCanvas(const std::string& name) {
  // Any other name gives null, and then no label is placed or found.
  auto* menu = name == "MenuDialogEditPrefab" ? Scenes::Find<MenuDialogEdit>(Hidden::Too) : nullptr;
  return menu ? menu->node : nullptr;
}

static Node* ChildNamed(const Node* parent, const std::string& name) {
  // Only direct children are searched, and the first of that name wins.
  auto found = std::ranges::find(parent->Children(), name, &Node::name);
  return found == parent->Children().end() ? nullptr : *found;
}

// Puts a label beside the answers; run again, it shows the same one.
class SpawnUILabelPrefab : public flow::Command {
 public:
  static void Describe(Description<SpawnUILabelPrefab, flow::Command>& it) {
    it.Fields(FIELD(prefabName), FIELD(prefab), FIELD(textKey), FIELD(canvasReferenceName),
              FIELD(positionOffset), FIELD(siblingIndex));
  }
  void OnEnter() override {
    Node* canvas = prefab ? FindCanvas(canvasReferenceName) : nullptr;
    if (canvas) Place(canvas);
    // The story goes on before the scorecard is looked up, so commands that follow may already
    // have run by then.
    Continue();
    Node* scorecard = canvas ? Scenes::FindNode("scorecard", Hidden::Too) : nullptr;
    if (scorecard && scorecard->IsActive()) CallOperation(scorecard, "EnableMiniGameToast");
  }
  std::string GetSummary() const override {
    return fmt::format("Instantiate '{}' at ({}, {}) (Sibling Index: {})", prefabName, positionOffset.x,
                       positionOffset.y, siblingIndex);
  }

 private:
  void Place(Node* canvas) {
    // An empty name is not searched for, so such a command makes a new label on its first run.
    Node* label = prefabName.empty() ? nullptr : ChildNamed(canvas, prefabName);
    if (!label) {
      label = prefab.Instantiate(canvas);
      if (!prefabName.empty()) label->name = prefabName;
      // Keeping the name that the new label got lets a second run find it instead of adding
      // another.
      prefabName = label->name;
    }
    label->SetActive(true);
    auto* text = label->Get<SpawnUILabelText>();
    if (text && !textKey.empty()) text->SetLocalizedText(textKey);
    label->SetLocalPosition(positionOffset);
    // The default of -1 keeps the label's place among its neighbours; 0 puts it first, behind the
    // others.
    if (siblingIndex >= 0) label->SetSiblingIndex(siblingIndex);
  }

  std::string prefabName, textKey, canvasReferenceName;
  Template prefab;
  Vec2 positionOffset;
  int siblingIndex = -1;
};
REGISTER(SpawnUILabelPrefab);

// Hides such a label, or takes it away for good.
class DestroyUILabelPrefab : public flow::Command {
 public:
  static void Describe(Description<DestroyUILabelPrefab, flow::Command>& it) {
    it.Fields(FIELD(targetName), FIELD(canvasReferenceName), FIELD(destroyInstead));
  }
  void OnEnter() override {
    Node* canvas = FindCanvas(canvasReferenceName);
    Node* label = canvas ? ChildNamed(canvas, targetName) : nullptr;
    // A missing canvas ends here too; it is logged and the story still goes on.
    if (!label) {
      Log::Warning("there is no label '{}' on '{}'", targetName, canvasReferenceName);
    } else if (destroyInstead) {
      Destroy(label);
    } else {
      label->SetActive(false);
    }
    Continue();
  }
  std::string GetSummary() const override {
    return fmt::format("{} '{}' under '{}'", destroyInstead ? "Destroy" : "Deactivate", targetName,
                       canvasReferenceName);
  }

 private:
  std::string targetName, canvasReferenceName;
  bool destroyInstead = false;
};
REGISTER(DestroyUILabelPrefab);

}  // namespace vym
