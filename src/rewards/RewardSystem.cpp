#include "rewards/RewardSystem.h"

namespace vym {

RewardModule* RewardSystem::GetModule(const std::string& key) const {
  auto found = modules.find(key);
  return found == modules.end() ? nullptr : found->second.get();
}

const RewardCollectionData* RewardCollectionStruct::GetRewardCollectionData(
    RewardSystem::RewardModuleType type) const {
  auto found = std::ranges::find(RewardCollectionSets, type, &RewardCollectionData::RewardCollectionType);
  return found == RewardCollectionSets.end() ? nullptr : &*found;
}

void RewardModule::Init(engine::Component* component, const RewardCollectionData& collection) {
  host = component;
  key = collection.key;
  rewardCollection = collection;
  rewardInterval = collection.RewardInterval;
}

}  // namespace vym
