#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/template/Template.h"
#include "engine/tree/Component.h"
#include "rewards/pet/PrizePetData.h"

namespace vym {

// The pets that save coins in stories. Each ships as a picture; how it looks and moves when it is alive lies
// in a bundle of its own, in the app or on the content server.
class PrizePetManager : public engine::Component {
 public:
  static PrizePetManager& Instance();

  // None for a story without a pet.
  static const PrizePetData* GetPetForStory(int story);

  // Then: once, with the living pet, or without one when it could not be had. Who asks for a pet that is on
  // its way gets it with the others; nobody needs to wait for it.
  using Then = engine::ActionWith<engine::Template>;
  void RequestPetAnimationBundleDownload(int story, Then then = {});

 private:
  engine::Task Bring(std::string petName);
  std::map<std::string, std::vector<Then>> petsDownloading;
};

}  // namespace vym
