#pragma once

#include "engine/tree/Component.h"
#include "state/Saved.h"

namespace vym {

// Counts the days on which the game was started.
class DayTrackEventHandler : public engine::Component {
 public:
  static void Describe(engine::Description<DayTrackEventHandler, engine::Component>& it);

  static inline const OnDevice<std::string> current_day{"current_day"};
  static inline const OnDevice<int> DaysCounter{"DaysCounter"};

 protected:
  void Created() override;

 private:
  void Init();
};

}  // namespace vym
