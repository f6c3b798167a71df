#include "ads/AdRewards.h"

#include "ads/VymAdHelper.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/AdEvents.h"
#include "analytics/events/ChapterEndEvents.h"
#include "dressup/trays/HairSelectionInGame.h"
#include "economy/offers/IAPItem.h"
#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/tree/Messenger.h"
#include "engine/tree/Scenes.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using A = AdPlacements;
using D = DynamicConstants;

namespace {
// Told by their name: who asked gives the reward.
constexpr const char* toldByName[] = {A::DAILY_REWARD_DOUBLE,
                                      A::DIS_RV_DIALOGUE_INSUFF,
                                      A::DIS_RV_DIALOGUE_INSUFF_DIAMOND,
                                      A::DIS_RV_DIALOGUE_SUFF,
                                      A::DIS_RV_DIALOGUE_SUFF_DIAMOND,
                                      A::DIS_RV_HAIR_INSUFF,
                                      A::DIS_RV_HAIR_INSUFF_DIAMOND,
                                      A::HAIR_PLUSIZE_INGAME_NO_COINS,
                                      A::DIS_RV_HAIR_SUFF,
                                      A::DIS_RV_HAIR_SUFF_DIAMOND,
                                      A::HAIR_VIDEO_INGAME_NO_COINS,
                                      A::DIS_RV_HD_INSUFF,
                                      A::DIS_RV_HD_INSUFF_DIAMOND,
                                      A::HD_PLUSIZE_INGAME_NO_COINS,
                                      A::DIS_RV_HD_SUFF,
                                      A::DIS_RV_HD_SUFF_DIAMOND,
                                      A::HD_VIDEO_INGAME_NO_COINS,
                                      A::HD_VIDEO_START_NO_COINS,
                                      A::OUT_OF_COIN_UNLOCK_DIALOG_CHAT,
                                      A::INT_HIDDENOBJECT_HINT,
                                      A::INT_OMO_HINT,
                                      A::INT_RV_STD_HINT,
                                      A::RV_HINT,
                                      A::INT_RV_STD_SKIP,
                                      A::INT_HIDDENOBJECT_SKIP,
                                      A::INT_OMO_SKIP,
                                      A::INT_SKIP_LEVEL,
                                      A::RW_HIDDENOBJECT_CLAIM_2X_LOSE,
                                      A::OUT_OF_COIN_UNLOCK_DIALOG,
                                      A::DIS_RV_PD_INSUFF,
                                      A::DIS_RV_PD_INSUFF_DIAMOND,
                                      A::PD_PLUSIZE_INGAME_NO_COINS,
                                      A::DIS_RV_PD_SUFF,
                                      A::DIS_RV_PD_SUFF_DIAMOND,
                                      A::PD_VIDEO_INGAME_NO_COINS,
                                      A::PD_VIDEO_START_NO_COINS,
                                      A::FREE_GIFT_ENDSCREEN,
                                      A::RW_HIDDENOBJECT_GET_LIFE,
                                      A::RW_OMO_GET_LIFE,
                                      A::RW_STD_GET_LIFE,
                                      A::RW_HIDDENOBJECT_CLAIM_2X_WIN,
                                      A::RW_POP_COINS_2X,
                                      A::RW_OMO_CLAIM_2X_WIN,
                                      A::RW_REDEEM_CODE_2X,
                                      A::RW_SCRATCH_CARD_2X,
                                      A::RW_SPIN_WHEEL_2X,
                                      A::RW_STD_CLAIM_2X_LOSE,
                                      A::RW_STD_CLAIM_2X_WIN,
                                      A::RV_MULTIPLIER,
                                      A::RW_POP_COINS_PLAYAGAIN,
                                      A::RW_SCRATCH_CARD_PLAYAGAIN,
                                      A::RW_SPIN_WHEEL_PLAYAGAIN,
                                      A::RW_RELAY_REWRDS_1,
                                      A::RW_RELAY_REWRDS_2,
                                      A::RW_RELAY_REWRDS_3,
                                      A::RW_POP_COINS_SKIP,
                                      A::RW_RELAY_REWRDS_SKIP,
                                      A::RW_SCRATCH_CARD_SKIP,
                                      A::RW_SPIN_WHEEL_SKIP,
                                      A::PROGRESSIVE_REWARD,
                                      A::VIP_GIFT_ENDSCREEN,
                                      A::SURPRISE_GIFT,
                                      A::DIS_RV_TD_INSUFF,
                                      A::DIS_RV_TD_INSUFF_DIAMOND,
                                      A::TD_PLUSIZE_INGAME_NO_COINS,
                                      A::DIS_RV_TD_SUFF,
                                      A::DIS_RV_TD_SUFF_DIAMOND,
                                      A::TD_VIDEO_INGAME_NO_COINS,
                                      A::TD_VIDEO_START_NO_COINS,
                                      A::RVP_LevelSelectMoves,
                                      A::RVP_LevelEndMoves,
                                      A::RVP_InGameMoves};

// Outfits are told by how dear they are.
struct Tier {
  const char* name;
  std::array<const char*, 3> placements;
};
constexpr Tier tiers[] = {
    {"dress_cheap_ingame",
     {A::HD_VIDEO_START_BUYPANEL, A::HD_VIDEO_INGAME_BUYPANEL, A::HD_PLUSIZE_INGAME_BUYPANEL}},
    {"dress_expensive_ingame",
     {A::PD_VIDEO_START_BUYPANEL, A::PD_VIDEO_INGAME_BUYPANEL, A::PD_PLUSIZE_INGAME_BUYPANEL}},
    {"dress_exceptional_ingame",
     {A::TD_VIDEO_START_BUYPANEL, A::TD_VIDEO_INGAME_BUYPANEL, A::TD_PLUSIZE_INGAME_BUYPANEL}}};

constexpr const char* hairstyles[] = {A::HAIR_VIDEO_INGAME_BUYPANEL, A::HAIR_PLUSIZE_INGAME_BUYPANEL};

constexpr const char* answers[] = {A::UNLOCKDIALOGUE_VIDEO_INGAME_BUYPANEL,
                                   A::UNLOCKDIALOGUE_VIDEO_INGAME_BUYPANEL_CHAT};

constexpr const char* chapterEnds[] = {A::RVP_EndScreenReward, A::RVP_EndScreenReward_Microdrama,
                                       A::RVP_EndScreenMiniStoryWinReward,
                                       A::RVP_EndScreenMiniStoryLoseReward, A::RVP_EndScreenReward_Chat};

// Paid here: what the free entry of the store's catalogue holds.
struct FreePack {
  const char *placement, *item, *category;
  const char* type;                         // as events name it
  const char *watchedAt, *status, *notice;  // where, for three more events; none: not told
};
constexpr FreePack packs[] = {
    {A::RVP_StoreCoins, "coin_pack_free", "store_rewards_by_video", A::RVP_StoreCoins, "store", "store_coins",
     "store"},
    {A::RVP_StoreMoves, "move_pack_free", "store_rewards_by_video", A::RVP_StoreMoves, "store", "store_moves",
     "store"},
    {A::RVP_LevelSelectMoves, "move_pack_free", "ingame_rewards_by_video", A::RVP_LevelSelectMoves,
     "out_of_moves_popup_levelselect", "out_of_moves_popup_ingame", "out_of_moves_popup_levelselect"},
    {A::RVP_LevelEndMoves, "move_pack_free", "ingame_rewards_by_video", A::RVP_LevelEndMoves, nullptr,
     nullptr, "end_screen"},
    {A::RVP_InGameMoves, "move_pack_free", "ingame_rewards_by_video", "get_free_moves_video_ingame", nullptr,
     nullptr, "ingame"}};

const FreePack* PackOf(const std::string& placement) {
  auto found = std::ranges::find(packs, placement, &FreePack::placement);
  return found == std::end(packs) ? nullptr : found;
}

Price ContentOf(const FreePack& pack) {
  const IAPItem* item = IAPItem::Find(pack.item);
  if (!item) Log::Error("the store's catalogue lacks {}", pack.item);
  if (!item) return {};
  return item->coinsReward > 0 ? Price{item->coinsReward, Reward::Type::COIN}
                               : Price{item->movesReward, Reward::Type::MOVE};
}

void Pay(const FreePack& pack) {
  Price content = ContentOf(pack);
  if (content.amount == 0) return;
  StoreConstants::Earn(content);
  bool coins = content.currency == Reward::Type::COIN, atEnd = G::ActiveSceneName() == "ChapterEndScreen";
  AdEvents::AwardCoinsFirebaseEvents(pack.category, coins ? "free_coins" : "free_moves", pack.type, content);
  if (pack.watchedAt) {
    bool elsewhere = pack.placement == std::string(A::RVP_LevelSelectMoves) && atEnd;
    AdEvents::WatchRewardEvents(elsewhere ? "out_of_moves_popup_levelend" : pack.watchedAt, "",
                                pack.placement, content.amount);
    bool inStore = std::string(pack.watchedAt) == "store";
    AdEvents::VideoStatus(content, inStore ? pack.status : "moves", pack.status);
  }
  VymAdHelper::ShowCurrencyPopup(content, pack.notice);
}

// The popup at the chapter's end pays it; here it is only told.
void TellDoubled(const std::string& placement, bool standsIn) {
  int coins = D::CurrentLevelEndCoinsAwarded(), times = D::CurrentEndScreenCoinRewardMutliplier();
  AdEvents::WatchRewardEvents("interim", "", placement, coins);
  ChapterEndEvents::DoubleRewardLevelendFirebaseEvents(coins * times,
                                                       D::CurrentLevelEndDiamondsAwarded() * times,
                                                       standsIn ? "rv_to_interstitials" : "video", placement);
  AdEvents::VideoStatus({coins * times}, "coins", "end_screen_doubleit");
  G::EndLevelVidCount += 1;
  VymFireBaseHelper::UserProperty("double_coin", G::EndLevelVidCount);
}

void Count(bool standsIn) {
  G::totalVideosWatched += 1;
  const OnDevice<int>& its = standsIn ? G::RVInterstitials : G::totalRewardedVideosWatched;
  its += 1;
  int videos = G::totalRewardedVideosWatched;
  if (!standsIn && (videos == 5 || (videos % 10 == 0 && videos <= 100))) {
    VymFireBaseHelper::LogFireBaseEvent(fmt::format("watch_rewarded_video_{}", videos),
                                        {{"action", "video"}});
  }
  AdEvents::AdsWatched(standsIn ? "rv_to_interstials_ads" : "rewarded_video");
  Place place = Place::Ended();
  int inChapter = D::GetRewardVideoCount(place.story, place.part, place.chapter) + 1;
  D::SetRewardVideoCount(place.story, place.part, place.chapter, inChapter);
  ChapterEndEvents::LevelRewardVideoCountEvents(inChapter);
}
}  // namespace

void AdRewards::Give(const std::string& placement, bool standsIn) {
  Count(standsIn);
  if (const FreePack* pack = PackOf(placement)) Pay(*pack);
  if (Contains(chapterEnds, placement)) TellDoubled(placement, standsIn);
  if (Contains(toldByName, placement)) Messenger::Send("OnAdRewardedEvent", placement);
  if (Contains(answers, placement)) Messenger::Send("BuyPanelVideoWatched");
  auto* hair = Contains(hairstyles, placement) ? Scenes::Find<HairSelectionInGame>() : nullptr;
  if (hair) Messenger::Send("HairVideoWatched", hair->Worn());
  for (const Tier& tier : tiers) {
    if (Contains(tier.placements, placement)) Messenger::Send("DressVideoWatched", std::string(tier.name));
  }
  GameData::Save(true);
}

Price AdRewards::Promised(const std::string& placement) {
  if (const FreePack* pack = PackOf(placement)) return ContentOf(*pack);
  if (Contains(chapterEnds, placement)) {
    return {D::CurrentLevelEndCoinsAwarded() * D::CurrentEndScreenCoinRewardMutliplier()};
  }
  if (placement.find("ad_badge_ingame") == placement.npos) return {};
  Reward reward = D::GetIngameAdRewards();
  return {reward.Amount, reward.type};
}

}  // namespace vym
