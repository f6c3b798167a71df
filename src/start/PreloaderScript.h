#pragma once

#include "engine/tree/Component.h"
#include "state/Saved.h"

namespace vym {

// Counts the launch, and tells who came: new, returning, after an update, after how many days.
class PreloaderScript : public engine::Component {
 public:
  static void Describe(engine::Description<PreloaderScript, engine::Component>& it);

 protected:
  void Started() override;

 private:
  // A day as it was on this device, in three keys.
  struct Day {
    OnDevice<int> date, month, year;
    void SetToday() const;
    int DaysAgo() const;
  };

  void LaunchPreloader();
  static void InitInstallEvents();
  static void CountDays();

  static inline const OnDevice<int> firstInstall{"firstInstall"};
  static inline const OnDevice<int> updatedVersionforEvent{"updatedVersionforEvent"};
  static inline const OnDevice<int> consecutivedaysplayed{"consecutivedaysplayed"};
  static inline const Day installed{OnDevice<int>{"installDate", 1}, OnDevice<int>{"installMonth", 1},
                                    OnDevice<int>{"installYear", 1970}};
  static inline const Day lastplay{OnDevice<int>{"lastplayDate", 1}, OnDevice<int>{"lastplayMonth", 1},
                                   OnDevice<int>{"lastplayYear", 1970}};
};

}  // namespace vym
