#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/text/DateTime.h"
#include "engine/tree/Component.h"
#include "remote/values/Reward.h"
#include "state/Price.h"
#include "state/Saved.h"

namespace vym {

class RewardModule;

// The kinds of reward that the player can collect, each under the key of its collection.
class RewardSystem {
 public:
  // clang-format off
  enum class RewardModuleType {
    DAILY, TIMER, CHAPTER_COMPLETE, REDEEM, SPIN_WHEEL, SCRATCH_CARD, RELAY_REWARDS, SPOT_THE_DIFFERENCE, PLAY_EARN,
    POP_COINS, WORD_CONNECT, MINI_STORY, ODD_MAN_OUT, HIDDEN_OBJECTS, ALL_ACCESS_PASS
  };
  // clang-format on

  // The first one under a key stays.
  void AddModule(const std::string& key, std::shared_ptr<RewardModule> module) {
    modules.emplace(key, std::move(module));
  }
  RewardModule* GetModule(const std::string& key) const;

 private:
  std::map<std::string, std::shared_ptr<RewardModule>> modules;
};

// How one kind of reward is configured.
struct RewardCollectionData {
  std::string key;
  RewardSystem::RewardModuleType RewardCollectionType{};
  float RewardInterval = 0;  // minutes between two claims, or completed chapters
  std::vector<RewardSet> RewardSets;
  RECORD(key, RewardCollectionType, RewardInterval, RewardSets)
};

struct RewardCollectionStruct {
  std::vector<RewardCollectionData> RewardCollectionSets;
  RECORD(RewardCollectionSets)

  const RewardCollectionData* GetRewardCollectionData(RewardSystem::RewardModuleType type) const;
};

// The order in which the rewards screen lists them.
struct RewardsOrderData {
  std::vector<RewardSystem::RewardModuleType> order;
  RECORD(order)
};

class RewardModule {
 public:
  virtual ~RewardModule() = default;
  // The host runs its tasks.
  virtual void Init(engine::Component* host, const RewardCollectionData& collection);
  virtual bool IsRewardReady() { return false; }
  virtual void OnCollectReward() {}

  // None for a collection that has none.
  Price Gift() const;
  int Interval() const { return int(rewardInterval); }

 protected:
  engine::Ref<engine::Component> host;
  std::string key;
  RewardCollectionData rewardCollection;
  float rewardInterval = 0;
};

// Becomes ready after a number of completed chapters. The count belongs to the player, not to the device.
class ChapterComepleteModule : public RewardModule {
 public:
  // The one whose gift chapters bring; none in the first seconds of a session, or when the server names none.
  static ChapterComepleteModule* Registered();

  static void UpdateProgress(float amount) { chapterProgress += amount; }
  static int Chapters() { return int(chapterProgress); }
  // Earlier versions kept the count on the device.
  static void TakeOver();

  bool IsRewardReady() override { return Gift().amount > 0 && chapterProgress >= rewardInterval; }
  void OnCollectReward() override { chapterProgress = 0; }

 private:
  static inline const Synced<float> chapterProgress{"ESR_ChapterProgress"};
};

// Becomes ready some minutes after it was last collected, and at first at once.
class TimerRewardModule : public RewardModule {
 public:
  void Init(engine::Component* host, const RewardCollectionData& collection) override;
  bool IsRewardReady() override;
  void OnCollectReward() override;
  engine::DateTime ReadyAt() const;
};

}  // namespace vym
