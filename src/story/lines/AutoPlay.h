#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Node.h"
#include "state/Saved.h"

namespace vym {

// The button that lets a chapter go on by itself. Whoever holds the story interrupts it, and so does a menu;
// it goes on some seconds after the last of them.
class AutoPlay : public engine::Component {
 public:
  static void Describe(engine::Description<AutoPlay, engine::Component>& it);

  static inline const Synced<bool> isAutoPlayON{"isAutoPlayON"};
  // It was on when it was interrupted.
  static inline const Synced<bool> autoplayState{"autoplayState"};
  static inline const Synced<float> AutoPlaySpeed{"AutoPlaySpeed", 2.f};  // in steps from 1 to 3
  // Seconds that a finished line stays.
  static inline engine::PerLaunch<float> waitDuration{1.f};
  // How fast lines are typed, by the step.
  static void UpdateAutoPlaySpeed();

  // When a chapter begins: as the player left it.
  void SetInfo();
  void SetState(bool state);
  void StartAutoPlay();
  void StopAutoPlay();

  void AutoPlayInterrupted();
  void AutoPlayUnInterrupted(float delay);
  void StopAutoPlayCouroutine() { autoPlayCouroutine.Stop(); }

  void AutoPlayTap();
  void OnYesAutoPlay();
  void OnNoAutoPlay(std::string button_name);
  void closePreAutoplay();

 protected:
  void Enabled() override;
  void EachFrame() override;

 private:
  void AutoPlayFirebaseEvents(const std::string& action) const;
  void SetInteractable(bool on) const;
  engine::Task Resume(float delay);

  engine::Ref<engine::Node> playGO, pauseGO;
  std::optional<float> held;  // seconds from its end until it goes on by itself
  bool isInterrupted = false,
       resumes = false;  // resumes: the task under way will switch it on
  engine::TaskHandle autoPlayCouroutine;
};

}  // namespace vym
