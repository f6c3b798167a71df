#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

// A pet that saves coins in stories. All that share it share its jar.
struct PrizePetData {
  std::string petName, petNameLocalizationKey;
  std::string petSprite, petSpriteGray;  // as long as it is not alive
  std::vector<int> associatedStoryIDs;
  RECORD(petName, petNameLocalizationKey, petSprite, petSpriteGray, associatedStoryIDs)

  // As its name was announced, or at least given.
  std::string DisplayName() const;
};

// ScriptableObjects/PrizePets. The first pet that names a story has it.
struct PrizePetList {
  std::vector<PrizePetData> allPrizePets;
  RECORD(allPrizePets)
};

// The bundle that brings a pet to life.
struct PrizePetAnimationVersionData {
  std::string petName;  // in small letters; so are the bundle and the template in it called
  std::string environment = "qc";
  uint32_t bundleVersion = 0;
  std::string digest;  // its SHA-256: no other is accepted
  RECORD(petName, environment, bundleVersion, digest)

  std::string GetBundlePath(const std::string& baseURL, const std::string& platform) const;
};

// ScriptableObjects/PrizePetAnimations, written by the build when it packs the pets.
struct PrizePetAnimationsVersionData {
  std::vector<PrizePetAnimationVersionData> animationVersions;
  RECORD(animationVersions)

  const PrizePetAnimationVersionData* GetAnimationDataByPetName(const std::string& petName) const;
};

}  // namespace vym
