#pragma once

#include <map>
#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"

namespace vym {

struct PrizePetData {
  std::string petName;
};

// The pets whose jars fill with coins.
class PrizePetManager : public engine::Component {
 public:
  static PrizePetManager* Instance() { return *instance; }

  // None for a story without a pet.
  const PrizePetData* GetPetForStory(int story) const {
    auto found = storyToPetMap.find(story);
    return found == storyToPetMap.end() ? nullptr : &found->second;
  }

  std::map<int, PrizePetData> storyToPetMap;

 private:
  static inline engine::PerLaunch<engine::Ref<PrizePetManager>> instance;
};

}  // namespace vym
