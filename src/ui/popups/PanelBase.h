#pragma once

#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"

namespace vym {

// A part of the screen that is shown and hidden: at once, after a delay, or by a movement of its own class.
// While hidden it is inactive and lies far above the screen.
class PanelBase : public engine::Component {
 public:
  enum class PanelTransition {
    NULL_,  // a jump
    TWEEN,  // the class moves it, when a delay applies, and calls CompleteEnable or CompleteDisable
    ALPHA,  // the class fades it likewise; it is never moved
    DELAY   // complete after the delay
  };
  static void Describe(engine::Description<PanelBase, engine::Component>& it);

  // Instant: now; else in the next frame.
  void Initialize(bool instant);
  void Enable(bool instant);
  void Disable(bool instant);
  void CompleteEnable();
  void CompleteDisable();

  bool InTransition() const { return inTransition; }
  bool Active() const { return active; }
  void SetActive(bool on) { active = on; }
  bool Init() const { return init; }

  virtual void InitializePanel() {}
  // At the start of every showing: texts are filled and movements begin here.
  virtual void PrepareEnablePanel(bool instant) {}
  virtual void CompleteEnablePanel() {}
  virtual void PrepareDisablePanel(bool instant) {}
  virtual void CompleteDisablePanel() {}
  virtual void DestroyPanel();

 protected:
  PanelTransition trans = PanelTransition::NULL_;
  bool autoEnable = false;
  engine::Vec3 posOn, posOff{0, 4096, 0};
  float delayOn = 0, delayOff = 0;

 private:
  void RunInitialize();
  engine::Task DelayedInitialize();
  engine::Task DelayedEnable();
  engine::Task DelayedDisable();

  bool inTransition = false, active = true, init = false;
};

}  // namespace vym
