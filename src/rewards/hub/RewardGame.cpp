#include "rewards/hub/RewardGame.h"

#include "ads/VymAdHelper.h"
#include "analytics/events/RewardEvents.h"
#include "browse/opening/LoadStoryScene.h"
#include "engine/app/Enums.h"
#include "engine/files/Resources.h"
#include "engine/text/Letters.h"
#include "remote/values/ServerTimeManager.h"
#include "state/GameConstants.h"
#include "ui/popups/Popup.h"

using namespace engine;

namespace vym {

using G = GameConstants;

const RewardGame* RewardGame::Of(Type type) {
  static const RewardGame games[] = {
      {Type::SPIN_WHEEL,
       "SpinWheelPopup",
       "spinwheel",
       "spin_wheel_banner",
       "SpinWheelRewardData",
       {G::RW_SPIN_WHEEL_SKIP, G::RW_SPIN_WHEEL_2X, G::RW_SPIN_WHEEL_PLAYAGAIN, G::INT_SPIN_WHEEL},
       G::GetSpinWheelLastClaimDate,
       G::SetSpinWheelLastClaimDate},
      {Type::SCRATCH_CARD,
       "ScratchCardPopup",
       "scratchcard",
       "scratch_card_banner",
       "ScratchCardRewardData",
       {G::RW_SCRATCH_CARD_SKIP, G::RW_SCRATCH_CARD_2X, G::RW_SCRATCH_CARD_PLAYAGAIN, G::INT_SCRATCH_CARD},
       G::GetScratchLastClaimDate,
       G::SetScrachLastClaimDate},
      {Type::POP_COINS,
       "PopCoinsPopup",
       "love_meter",
       "love_meter_banner",
       "PopCoinsRewardData",
       {G::RW_POP_COINS_SKIP, G::RW_POP_COINS_2X, G::RW_POP_COINS_PLAYAGAIN, G::INT_POP_COINS},
       G::GetPopCoinsLastClaimDate,
       G::SetPopCoinsLastClaimDate,
       false},
      {Type::RELAY_REWARDS,
       "RelayRewardsPopup",
       "reward_streak",
       "reward_streak_banner",
       "RelayRewardsRewardData",
       {.skip = G::RW_RELAY_REWRDS_SKIP},
       G::GetRelayRewardsLastClaimDate,
       G::SetRelayRewardsLastClaimDate},
      {.type = Type::CHAPTER_COMPLETE,
       .popup = "EndScreenRewardPopup",
       .minigame = "giftbox",
       .banner = "",
       .data = "ChapterCompleteRewardData",
       .ads = {.twice = G::VIP_GIFT_ENDSCREEN}},
      {.type = Type::PLAY_EARN,
       .popup = "PlayAndEarnPopup",
       .minigame = "playandearn",
       .banner = "playandearnbanner",
       .data = "",
       .ads = {},
       .needsNetwork = true},
      {.type = Type::SPOT_THE_DIFFERENCE,
       .popup = "SpotTheDifferencePopup",
       .minigame = "spotthedifference",
       .banner = "STD_banner",
       .data = "",
       .ads = {},
       .needsNetwork = true},
      {.type = Type::HIDDEN_OBJECTS,
       .popup = "HiddenObjectsPopup",
       .minigame = "hiddenObjects",
       .banner = "hiddenobjects_banner",
       .data = "",
       .ads = {},
       .needsNetwork = true},
      {.type = Type::ODD_MAN_OUT,
       .popup = "OddManOutPopup",
       .minigame = "oddmanout",
       .banner = "oddmanout_banner",
       .data = "",
       .ads = {},
       .needsNetwork = true},
      {.type = Type::WORD_CONNECT,
       .popup = "WordConnectPopup",
       .minigame = "wordconnect",
       .banner = "wordconnect_banner",
       .data = "",
       .ads = {},
       .needsNetwork = true},
      {.type = Type::REDEEM,
       .popup = "RedeemPopup",
       .minigame = "redeem_code",
       .banner = "",
       .data = "",
       .ads = {}},
      {.type = Type::MINI_STORY,
       .popup = "",
       .minigame = "ministory",
       .banner = "ministory_banner",
       .data = "",
       .ads = {},
       .needsNetwork = true,
       .story = 138},
  };
  auto found = std::ranges::find(games, type, &RewardGame::type);
  return found == std::end(games) ? nullptr : &*found;
}

bool RewardGame::RewardsAvailable() {
  auto* gift = ChapterComepleteModule::Registered();
  return (gift && gift->IsRewardReady()) || (SpinWheel().IsThere() && SpinWheel().IsReady()) ||
         (ScratchCard().IsThere() && ScratchCard().IsReady());
}

std::string RewardGame::Name() const { return Letters::Lower(Enums<Type>::Name(type)); }

// A game that can bring nothing is not there either.
bool RewardGame::IsThere() const {
  if (story) return LoadStoryScene::IsHere(story);
  return Popup::Exists(popup) && (!*data || !Data().RewardSets.empty());
}

const RewardCollectionData& RewardGame::Data() const {
  static PerLaunch<std::map<Type, RewardCollectionData>> shipped;
  auto found = shipped->find(type);
  if (found != shipped->end()) return found->second;
  auto asset = Resources::Data<RewardCollectionStruct>(std::string("ScriptableObjects/") + data);
  bool given = asset && !asset->RewardCollectionSets.empty();
  RewardCollectionData& first = (*shipped)[type];
  if (given) first = asset->RewardCollectionSets[0];
  std::erase_if(first.RewardSets, [](const RewardSet& set) { return set.Rewards.empty(); });
  return first;
}

std::vector<Reward> RewardGame::Prizes() const {
  std::vector<Reward> prizes;
  for (const RewardSet& set : Data().RewardSets) prizes.push_back(set.Rewards[0]);
  return prizes;
}

DateTime RewardGame::ReadyAt() const {
  // A clock that was set back would let the player wait for days. The device's own may be the wrong one.
  bool isKnown = ServerTimeManager::IsActualTimeSet();
  if (isKnown && lastClaim() > DateTime::FromUnix(ServerTimeManager::NOW())) Rest();
  return lastClaim().AddMinutes(int(Data().RewardInterval));
}

bool RewardGame::IsReady() const {
  return !lastClaim || DateTime::FromUnix(ServerTimeManager::NOW()) >= ReadyAt();
}

Price& RewardGame::LastPrize() const {
  static PerLaunch<std::map<Type, Price>> last;
  return (*last)[type];
}

void RewardGame::TellVideo(const std::string& placement, Reward::Type brings, int level) const {
  Price paid = LastPrize();
  bool coins = paid.currency == Reward::Type::COIN;
  RewardEvents::Unlocked what{.action = VymAdHelper::isRVInterstitial() ? "rv_to_interstitials" : "video",
                              .minigame = minigame,
                              .type = placement,
                              .coins = coins ? paid.amount : 0,
                              .moves = coins ? 0 : paid.amount,
                              .level = level};
  RewardEvents::Unlocked unlocked = what;
  // A scratch card that is woken tells its last prize only as an attempt.
  if (type == Type::SCRATCH_CARD && placement == ads.skip) unlocked.coins = unlocked.moves = 0;
  RewardEvents::RewardsUnlockItemEvents(unlocked, brings);
  RewardEvents::RewardsUnlockItemAttemptEvents(what, paid.amount == 0 ? "" : coins ? "coins" : "moves");
}

void RewardGame::Rest() const { setLastClaim(std::to_string(ServerTimeManager::NOW())); }
void RewardGame::EndRest() const { setLastClaim("0"); }

}  // namespace vym
