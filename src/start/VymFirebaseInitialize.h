#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"

namespace vym {

// Brings the game from its start to where it can be played: who the player is, their progress, the language,
// the catalogue. Stands in the first scene. No answer from outside can hold it up for ever.
class VymFirebaseInitialize : public engine::Component {
 public:
  static void Describe(engine::Description<VymFirebaseInitialize, engine::Component>& it);

  static inline engine::PerLaunch<bool> firebaseAvailable{false};  // the backend can be used
  static inline engine::PerLaunch<bool> IsFirebaseInited{false};   // analytics may be called
  // What waited for that.
  static inline engine::PerLaunch<engine::Event<>> OnFirebaseInitedAction;
  static inline engine::PerLaunch<engine::Event<>> OnPreGameInitComplete;

 protected:
  void Started() override { Start(PreGameInit()); }

 private:
  engine::Task PreGameInit();
  engine::Task CheckFirebaseDependencies();
  engine::Task FindPlayer();
  engine::Task LoadProgress();
  engine::Task InitConfigs();
  static engine::Task FetchFirebaseInstanceToken();
  void ReleaseAnalytics();

  bool IsLoggedIn = false;
};

}  // namespace vym
