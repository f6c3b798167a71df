#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/picture/Sprite.h"
#include "engine/tree/Event.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Touchable.h"

namespace engine {

// What the player can use: a button, a toggle, a slider, a text field. Under the finger it lies down on its
// lip or shrinks a little; it is pale while it cannot be used, and then still keeps touches from what lies
// behind.
class Widget : public Component, public Touchable {
 public:
  static void Describe(Description<Widget, Component>& it);

  bool IsInteractable() const { return interactable; }
  void SetInteractable(bool on);
  // Interactable, as are all groups above.
  bool IsUsable() const;

  Event<> selected, deselected;

  // What is heard when it is used, for whoever listens to OnUsed; none: what its kind has.
  std::string sound;
  // Told of each that a finger has used, before it does its work.
  static inline PerLaunch<Event<Widget*>> OnUsed;

  Touchable* AsTouchable() final { return this; }
  bool WantsSelection() const override { return IsUsable(); }
  void Selected() override { selected.Raise(); }
  void Deselected() override { deselected.Raise(); }
  void Pressed(const Pointer& pointer) override;
  void Released(const Pointer& pointer) override;

  float pressedScale = 0.95f;
  float lip = 0;  // how far it goes down with all that lies on it; its picture then has one named ...Pressed
  float disabledAlpha = 0.5f, disabledGrey = 0;  // how it looks while it can't be used

 protected:
  void Created() override;
  void Disabled() override;

 private:
  Task GiveWay(float target);
  bool ShowScale(float share);
  void ShowUsable();
  void LieDown();
  void StandUp();

  bool interactable = true;
  TaskHandle givingWay;
  Vec2 restScale, shownScale;
  float share = 1;  // of the rest scale
  Sprite raised, lying;
  struct Lowered {
    Ref<Node> child;
    Vec2 at;  // another place means that somebody else has moved it since
  };
  std::vector<Lowered> lowered;
};

}  // namespace engine
