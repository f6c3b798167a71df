#include "rewards/missions/MissionHandler.h"

#include "engine/files/Resources.h"
#include "state/Saved.h"

using namespace engine;

namespace vym {

namespace {
constexpr struct {
  int coins, restMinutes;
} rules[MissionHandler::Tiers] = {{25, 360}, {125, 240}, {200, 180}};

const Synced<int> done{"Tier{}ActiveMissions"};
}  // namespace

const std::vector<Mission>& MissionHandler::ListOf(int tier) {
  return Resources::Shipped<std::vector<Mission>>(fmt::format("Tier{}Missions", tier));
}

int MissionHandler::GetMissionCount(int tier) { return int(ListOf(tier).size()); }
int MissionHandler::GetActiveMissions(int tier) { return std::max(0, *done.Of(tier)); }
int MissionHandler::CoinsFor(int tier) { return rules[tier - 1].coins; }

MissionsTimer MissionHandler::Timer(int tier) {
  std::string name = fmt::format("Tier{}", tier);
  int minutes = In(Store::Device).GetInt(name + "Timer", rules[tier - 1].restMinutes);
  return {name + "TimerStart", name, minutes};
}

const Mission* MissionHandler::OnOffer(int tier) {
  if (IsCompleted(tier) || Timer(tier).IsRunning()) return nullptr;
  return &ListOf(tier)[size_t(GetActiveMissions(tier))];
}

void MissionHandler::Advance(int tier) {
  if (!OnOffer(tier)) return;
  done.Of(tier) += 1;
  if (!IsCompleted(tier)) Timer(tier).Start();
}

}  // namespace vym
