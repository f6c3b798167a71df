#pragma once

#include "engine/tree/Component.h"
#include "state/Saved.h"

namespace vym {

// Saves of earlier versions have a key for every chapter and every choice. Once for each save, these become
// today's records, and what nobody reads any more is deleted: some 200 keys a frame.
class KeyOptimization {
 public:
  static inline const Synced<int> IsDone{"keysoptmized"};  // there once it is, and in new saves

  // At the end it tells how many seconds it took. The component carries the work.
  static void Start(engine::ActionWith<float> onComplete, engine::Component& behaviour);

 private:
  static engine::Task OptimizeKeys(engine::ActionWith<float> onComplete);
};

}  // namespace vym
