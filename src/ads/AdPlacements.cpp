#include "ads/AdPlacements.h"

#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "minigames/ministory/MiniGameDataManager.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using STORY_TYPE = StoryConfig::STORY_TYPE;

std::string AdPlacements::IRONSOURCE_APPLICATION_KEY() { return Settings::Text("adNetworkKey"); }

static bool InChatChapter(const std::shared_ptr<const StoryConfig>& story) {
  return story && story->IsChatStory() && GameConstants::IsStoryPlayScene();
}

static std::string ForChoice(Reward::Type currency, const char* chat, const char* diamonds,
                             const char* coins) {
  if (InChatChapter(GameConstants::GetStoryConfig())) return chat;
  return currency == Reward::Type::DIAMOND ? diamonds : coins;
}

std::string AdPlacements::GetUnlockDialogueBPPlacementID(Reward::Type currency) {
  return ForChoice(currency, UNLOCKDIALOGUE_VIDEO_INGAME_BUYPANEL_CHAT, DIS_RV_DIALOGUE_SUFF_DIAMOND,
                   DIS_RV_DIALOGUE_SUFF);
}

std::string AdPlacements::GetUnlockDialogueOCPlacementID(Reward::Type currency) {
  return ForChoice(currency, OUT_OF_COIN_UNLOCK_DIALOG_CHAT, DIS_RV_DIALOGUE_INSUFF_DIAMOND,
                   DIS_RV_DIALOGUE_INSUFF);
}

std::string AdPlacements::GetIngameIntPlacementID() {
  auto story = GameConstants::GetStoryConfig();
  if (InChatChapter(story)) return INT_STORY_AD_BADGE_INGAME_CHAT;
  return story && story->IsMiniStory() ? INT_STORY_AD_BADGE_INGAME_MINI_STORY : INT_STORY_AD_BADGE_INGAME;
}

// One name for each kind of story at the end of a chapter.
struct ChapterEndNames {
  const char *plain, *chat, *miniStoryWin, *miniStoryLose, *microdrama;
};

static std::string AtChapterEnd(const ChapterEndNames& names) {
  auto story = GameConstants::ResolveStoryConfig(-1);
  if (InChatChapter(story)) return names.chat;
  if (story && story->IsMiniStory()) {
    bool isLost = MiniGameDataManager::IsLost(GameConstants::currentStoryNumber);
    return isLost ? names.miniStoryLose : names.miniStoryWin;
  }
  return story && story->GetStoryType() == STORY_TYPE::MICRODRAMA ? names.microdrama : names.plain;
}

std::string AdPlacements::GetEndScreenIntPlacementID() {
  return AtChapterEnd({INT_END_SCREEN, INT_END_SCREEN_CHAT, INT_END_SCREEN_MINI_STORY_WIN,
                       INT_END_SCREEN_MINI_STORY_LOSE, INT_END_SCREEN_MICRODRAMA});
}

std::string AdPlacements::GetChapterEnd2XPlacementID() {
  return AtChapterEnd({RVP_EndScreenReward, RVP_EndScreenReward_Chat, RVP_EndScreenMiniStoryWinReward,
                       RVP_EndScreenMiniStoryLoseReward, RVP_EndScreenReward_Microdrama});
}

std::string AdPlacements::AnalyticsAdType(const std::string& placement) {
  if (placement == RVP_EndScreenReward && GameConstants::IsMicrodramaStory())
    return RVP_EndScreenReward_Microdrama;
  if (placement == INT_END_SCREEN && GameConstants::IsMicrodramaStory()) return INT_END_SCREEN_MICRODRAMA;
  return placement;
}

int AdPlacements::DialogueAdLockVariant() {
  return VymRemoteConfigHelper::FetchInt("dialogue_free_lock_variant", 1);
}

bool AdPlacements::IsDialogueAdLockActiveForPhase(DialogueAdLockPhase phase) {
  if (DialogueAdLockVariant() != 1) return false;
  return (int(phase) & int(GetEnabledPhasesForStory(GameConstants::currentStoryNumber))) != 0;
}

AdPlacements::DialogueAdLockPhase AdPlacements::GetEnabledPhasesForStory(int story) {
  static constexpr std::array locked{100, 107, 116, 119, 123, 126, 133, 139, 141, 143, 145, 146,
                                     147, 148, 152, 153, 154, 155, 156, 157, 158, 159, 160};
  bool found = Contains(locked, story);
  return found ? DialogueAdLockPhase::Phase1 : DialogueAdLockPhase::None;
}

}  // namespace vym
