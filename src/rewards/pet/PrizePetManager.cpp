#include "rewards/pet/PrizePetManager.h"

#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/files/Resources.h"
#include "engine/text/Letters.h"
#include "engine/tree/Survivors.h"
#include "engine/web/BundleRequest.h"
#include "remote/values/DynamicConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

PrizePetManager& PrizePetManager::Instance() { return Survivors::Shared<PrizePetManager>("PrizePetManager"); }

// --- What ships

// It becomes part of paths and addresses.
static bool IsName(const std::string& text) {
  return !text.empty() && std::ranges::all_of(text, [](char letter) {
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') ||
           (letter >= '0' && letter <= '9') || letter == '_' || letter == '-';
  });
}

const PrizePetData* PrizePetManager::GetPetForStory(int story) {
  const auto& pets = Resources::Shipped<PrizePetList>("ScriptableObjects/PrizePets").allPrizePets;
  auto found = std::ranges::find_if(pets, [story](const PrizePetData& pet) {
    return Contains(pet.associatedStoryIDs, story) && IsName(pet.petName);
  });
  return found == pets.end() ? nullptr : &*found;
}

std::string PrizePetData::DisplayName() const {
  std::string name = TextLocalization::Get(petNameLocalizationKey);
  return name.empty() ? petName : name;
}

const PrizePetAnimationVersionData* PrizePetAnimationsVersionData::GetAnimationDataByPetName(
    const std::string& petName) const {
  auto found = std::ranges::find(animationVersions, petName, &PrizePetAnimationVersionData::petName);
  bool usable = found != animationVersions.end() && IsName(found->environment) && !found->digest.empty();
  return usable ? &*found : nullptr;
}

std::string PrizePetAnimationVersionData::GetBundlePath(const std::string& baseURL,
                                                        const std::string& platform) const {
  return fmt::format("{}/{}/prize_pet_animations/{}/{}/v{}/{}", baseURL, platform, environment, petName,
                     bundleVersion, petName);
}

// --- The living pet

void PrizePetManager::RequestPetAnimationBundleDownload(int story, Then then) {
  const PrizePetData* pet = GetPetForStory(story);
  if (!pet) return then({});
  std::string name = Letters::Lower(pet->petName);
  std::vector<Then>& waiting = petsDownloading[name];
  waiting.push_back(std::move(then));
  if (waiting.size() == 1) Start(Bring(name));
}

Task PrizePetManager::Bring(std::string petName) {
  constexpr int tries = 3;
  std::string inApp = "prize_pet_animations/" + petName;
  auto versions = Resources::Data<PrizePetAnimationsVersionData>("ScriptableObjects/PrizePetAnimations")
                      .value_or(PrizePetAnimationsVersionData());
  const PrizePetAnimationVersionData* pet = versions.GetAnimationDataByPetName(petName);
  std::shared_ptr<Bundle> bundle = Bundle::Find(petName);
  if (!bundle && pet && Resources::FindEnd(inApp, ".zip", 1)) {
    BundleRequest shipped = BundleRequest::Load(inApp);
    co_await shipped;
    bundle = shipped.Get();
  }
  for (int i = 0; i < tries && !bundle && pet; ++i) {
    if (i > 0) co_await Seconds(2);
    std::string address = pet->GetBundlePath(DynamicConstants::baseURL(), DynamicConstants::platform);
    BundleRequest download = BundleRequest::Download(address, pet->bundleVersion, pet->digest);
    co_await download;
    bundle = download.Get();
  }
  Template alive = bundle ? Template::Find(petName + ":" + petName) : Template();
  if (!alive) Log::Warning("the pet {} stays a picture", petName);
  for (const Then& then : std::exchange(petsDownloading[petName], {})) then(alive);
}

}  // namespace vym
