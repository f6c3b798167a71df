#include "ads/AdRewards.h"

#include "ads/VymAdHelper.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/ChapterEndEvents.h"
#include "analytics/events/app/AdEvents.h"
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

// Only says what the video was for, by its name when no other kind takes the placement. Who asked for the ad
// gives the reward; whoever gave one for a message, too, would pay twice.
static void Tell(const std::string& placement) {
  if (Contains(answers, placement)) return Messenger::Send("BuyPanelVideoWatched");
  for (const Tier& tier : tiers) {
    if (Contains(tier.placements, placement)) {
      return Messenger::Send("DressVideoWatched", std::string(tier.name));
    }
  }
  if (!Contains(hairstyles, placement)) return Messenger::Send("OnAdRewardedEvent", placement);
  if (auto* hair = Scenes::Find<HairSelectionInGame>()) Messenger::Send("HairVideoWatched", hair->Worn());
}

void AdRewards::Give(const std::string& placement, bool standsIn) {
  Count(standsIn);
  if (const FreePack* pack = PackOf(placement)) Pay(*pack);
  Contains(chapterEnds, placement) ? TellDoubled(placement, standsIn) : Tell(placement);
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
