#include "devtools/ItemCostInfo.h"

#include "dressup/commands/ShowCharacterDressup.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "engine/tree/Scenes.h"
#include "flow/Flowchart.h"
#include "remote/values/DynamicConstants.h"
#include "story/menus/AnswerCommand.h"

using namespace engine;

namespace vym {

// A price that the list no longer has counts as none.
static int PriceAt(const std::vector<int>& prices, int index) {
  return index >= 0 && index < int(prices.size()) ? prices[size_t(index)] : 0;
}

void ItemCostInfo::GenerateData(const Node& levels, int story) {
  Counts& counts = costData[story] = {};
  std::vector<int> answers = DynamicConstants::UnlockDialogueCoinValues();
  for (flow::Flowchart* chapter : levels.AllBelow<flow::Flowchart>(Hidden::Too)) {
    for (flow::Command* command : chapter->Commands()) {
      if (!command->isEnabled) continue;
      auto* answer = dynamic_cast<AnswerCommand*>(command);
      if (answer && answer->IsCoinUnlock()) {
        counts[{ItemType::Dialogue, PriceAt(answers, answer->CostIndex())}] += 1;
      }
      if (!dynamic_cast<ShowCharacterDressup*>(command)) continue;
      for (int outfit : {0, 1, 2}) {
        counts[{ItemType::Outfit, DynamicConstants::GetDressUnlockValueByIndex(outfit)}] += 1;
      }
    }
  }
  Node* heroine = Scenes::FindPath("Characters/You", Hidden::Too);
  auto* hair = heroine ? heroine->GetBelow<CharacterHairstyles>(Hidden::Too) : nullptr;
  for (size_t i = 0; hair && i < hair->OtherHairstyles().size(); ++i) {
    counts[{ItemType::Hair, PriceAt(DynamicConstants::HairUnlockValues(), int(i))}] += 1;
  }
}

std::string ItemCostInfo::GetItemDataString() const {
  std::string text;
  for (const auto& [story, counts] : costData) {
    text += fmt::format("{}\n", story);
    for (auto [kind, name] : {std::pair{ItemType::Hair, "Hair"},
                              {ItemType::Dialogue, "Dialogue"},
                              {ItemType::Outfit, "Outfit"}}) {
      for (const auto& [item, count] : counts) {
        if (item.first == kind) text += fmt::format("{},{},{}\n", name, item.second, count);
      }
    }
  }
  return text;
}

}  // namespace vym
