#pragma once

#include <cstdint>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"

namespace vym {

// The time of day that no player can turn: asked of the server at the start and whenever the app comes back,
// then carried on by the game itself. Until the server has answered, the device's clock stands in, and
// "actual" is false. Lives on the game controller's node.
class ServerTimeManager : public engine::Component {
 public:
  static void Describe(engine::Description<ServerTimeManager, engine::Component>& it);
  void Init();
  // Once a frame.
  void DoUpdate();
  // Asks again unless the time is the server's.
  void UpdateNowTime();
  void OnApplicationFocus(bool hasFocus);
  void OnApplicationPause(bool isPause);

  bool isInitialized() const { return initialized; }
  bool isActualTimeSet() const { return actual; }

  // UTC milliseconds since 1970.
  static int64_t NOW();
  static bool IsActualTimeSet();

  // Told the time whenever the server says it.
  static inline engine::PerLaunch<engine::Event<int64_t>> OnFetchServerTime;

 private:
  static constexpr int m_maxRetries = 3;
  void Fetch();
  void OnAnswer(std::optional<int64_t> time);
  void Set(int64_t time);

  int connectionRetries = 0;
  bool initialized = false, actual = false;
  int64_t m_now = 0;
  double setAt = 0;  // of the real clock
};

}  // namespace vym
