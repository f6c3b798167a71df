#include "story/PaidOption.h"

#include "core/GameConstants.h"
#include "core/StoreConstants.h"
#include "engine/Log.h"
#include "remote/DynamicConstants.h"

namespace vym {

const DressCost& PaidOption::Cost() const {
  const DressCost* cost = DynamicConstants::GetDialogueCostDataByIndex(costIndex);
  static const DressCost free;
  if (!cost) engine::Log::Error("no price has the number {}", costIndex);
  return cost ? *cost : free;
}

Reward::Type PaidOption::Currency() const { return Cost().type; }

int PaidOption::GetRequiredCoins() const {
  int full = Cost().cost;
  std::string key = fmt::format("S{}C{}unlock{}", GameConstants::currentStoryNumber,
                                GameConstants::combinedChapterNumber(), coinsID);
  int videos = GameConstants::GetDiscountItemProgress(key);
  const PriceData* ladder = DynamicConstants::GetDiscountData().GetPriceData(full);
  return videos < 1 || !ladder ? full : ladder->GetPrice(videos);
}

static const Synced<int>& Wallet(Reward::Type currency) {
  return currency == Reward::Type::DIAMOND ? StoreConstants::totalDiamonds : StoreConstants::totalCoins;
}

bool PaidOption::HasEnoughCurrency() const { return Wallet(Currency()) >= GetRequiredCoins(); }
bool PaidOption::IsBought() const { return GameConstants::isDialogueUnlocked(coinsID); }

void PaidOption::Buy() const {
  Wallet(Currency()) -= GetRequiredCoins();
  GameConstants::UnlockDialogue(coinsID);
}

}  // namespace vym
