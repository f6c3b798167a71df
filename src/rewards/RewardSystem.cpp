#include "rewards/RewardSystem.h"

#include "engine/text/Numbers.h"
#include "remote/values/ServerTimeManager.h"
#include "start/GameManager.h"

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

Price RewardModule::Gift() const {
  const std::vector<RewardSet>& sets = rewardCollection.RewardSets;
  if (sets.empty() || sets[0].Rewards.empty()) return {};
  return {std::max(0, sets[0].Rewards[0].Amount)};
}

// --- Chapters

ChapterComepleteModule* ChapterComepleteModule::Registered() {
  GameManager* game = GameManager::Instance();
  if (!game || !game->rewardSystem) return nullptr;
  return dynamic_cast<ChapterComepleteModule*>(game->rewardSystem->GetModule("chapter_complete"));
}

void ChapterComepleteModule::TakeOver() {
  static const OnDevice<float> earlier{chapterProgress.Key()};
  if (!earlier.Exists()) return;
  UpdateProgress(earlier);
  earlier.Delete();
}

// --- Time

static const OnDevice<std::string> lastFreeGift{"_lastfreegiftclaimtime"};

static int64_t LastClaim() { return engine::Numbers::ParseLong(*lastFreeGift).value_or(0); }

void TimerRewardModule::Init(engine::Component* component, const RewardCollectionData& collection) {
  RewardModule::Init(component, collection);
  if (LastClaim() <= 0) {
    lastFreeGift = std::to_string(ServerTimeManager::NOW() - int64_t(double(rewardInterval) * 60'000));
  }
}

engine::DateTime TimerRewardModule::ReadyAt() const {
  // A clock that was set back would let the player wait for days. The device's own may be the wrong one.
  bool isKnown = ServerTimeManager::IsActualTimeSet();
  if (isKnown && LastClaim() > ServerTimeManager::NOW()) {
    lastFreeGift = std::to_string(ServerTimeManager::NOW());
  }
  return engine::DateTime::FromUnix(LastClaim()).AddMinutes(rewardInterval);
}

bool TimerRewardModule::IsRewardReady() {
  return Gift().amount > 0 && engine::DateTime::FromUnix(ServerTimeManager::NOW()) >= ReadyAt();
}

void TimerRewardModule::OnCollectReward() { lastFreeGift = std::to_string(ServerTimeManager::NOW()); }

}  // namespace vym
