#include "devtools/RedeemDataSetter.h"

#include "engine/template/FieldText.h"

using namespace engine;

namespace vym {

bool RedeemDataSetter::SetRedeemData() {
  DateTime first = DateTime::Now().Date().AddDays(addDay).AddHours(6);
  if (!startDateString.empty()) {
    auto date = DateTime::Parse(startDateString);
    if (!date) return false;
    first = *date;
  }
  auto& kinds = rewardCollection.RewardCollectionSets;
  if (kinds.empty()) kinds.push_back({"redeem", RewardSystem::RewardModuleType::REDEEM, 0, {}});
  kinds[0].RewardSets.clear();
  for (const std::string& code : SplitList(redeemString, ',')) {
    kinds[0].RewardSets.push_back({code, {{Reward::Type::COIN, 100}}, GetFormatedDate(first)});
    first = first.AddDays(1);
  }
  return true;
}

}  // namespace vym
