/*
 * Declares where the game's single saved values live and holds the operations that need more than
 * a plain read or write. A definition gives the key, the value read before anything was written
 * and, for some, a rule that runs on assignment. The functions below keep lists ordered and free
 * of duplicates, build keys from story, chapter or item, and fall back to forms in which older
 * data was stored. Lists are read as copies and must be assigned back to take effect.
 */
#include "state/SavedValues.h"

#include "ads/VymAdHelper.h"
#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/files/Preferences.h"
#include "engine/text/Numbers.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

// Rule for a minigame's current level that also keeps the highest one reached. With 9 as the
// highest, assigning 4 stores 4 as current and leaves 9; assigning 10 stores 10 in both. Write is
// needed for the current level, since an assignment would call this rule again without end.
// Highest is a template argument because a rule is a plain function pointer and can carry no data.
template <const Synced<int>& Highest>
void SavedValues::RaiseHighest(const Synced<int>& saved, const int& level) {
  if (level >= Highest) Highest = level;
  saved.Write(level);
}

// Where each value is kept, under which key, and what it reads as before it was written.
const Synced<int> SavedValues::LastPlayedChapter{"Story{0}Part{1}LastPlayedChapter"};
const Synced<int> SavedValues::LastCompletedChapter{"Story{0}Part{1}LastCompletedChapter"};
const Synced<bool> SavedValues::isStoryPartCompleted{"isStory{0}Part{1}Completed"};
const Synced<bool> SavedValues::isMovesGiven{"Story{0}isMovesGiven"};
// The fallback is a function and runs at each read, so until something is written this value
// follows the current chapter instead of keeping the one from startup.
const OnDevice<int> SavedValues::LastActiveCombinedChapter{"LastActiveChapter", &CombinedChapter};
const OnDevice<int> SavedValues::LastActiveChapter{"LastChapterActive", &CombinedChapter};
const OnDevice<std::string> SavedValues::LastSavedScene{"LastSavedScene{0}", "Scene 0"};
const Synced<bool> SavedValues::shouldShowBookmark{"{0}shouldShowBookmark"};
const Synced<int> SavedValues::ParallelTrack{"S{}C{}parallel"};
const Synced<int> SavedValues::ParallelTrackOf{"S{}C{}parallelof"};
const Synced<std::string> SavedValues::PlayerName{"PlayerName{0}", &DefaultName};
const Synced<std::string> SavedValues::previousPlayerName{"previousPlayerName"};
const Synced<int> SavedValues::selectedBodyType{"S{0}_selected_body"};
const Synced<StoryIds> SavedValues::StartedStoryList{"Started_Story_List"};
const Synced<StoryIds> SavedValues::ContinuePlayingList{"Continue_Play_List_new"};
const Synced<int> SavedValues::sessionCount{"sessionCount"};
const Synced<int> SavedValues::daysSinceInstall{"daysSinceInstall"};
const Synced<int> SavedValues::FTUEvents{"ftue"};
const Synced<int> SavedValues::FTUEChapterCompleteCount{"FTUEChapterCompleteCount", 0, &Below100};
const OnDevice<int> SavedValues::FTUECategoryUnlockCount{"FTUECategoryUnlockCount"};
const OnDevice<int> SavedValues::totalGameplays{"totalGameplays"};
const OnDevice<int> SavedValues::offlinePlays{"offlinePlays"};
const OnDevice<int> SavedValues::totalRewardedVideosWatched{"totalRewardedVideosWatched"};
const OnDevice<int> SavedValues::TotalInterstitialWatched{"TotalInterstitialWatched"};
const OnDevice<int> SavedValues::totalVideosWatched{"totalVideosWatched"};
const OnDevice<int> SavedValues::RVInterstitials{"RVInterstitials"};
const Synced<int> SavedValues::InterstitialCount{"InterstitialCount"};
const Synced<int> SavedValues::RewardedVidCount{"RewardedVidCount"};
const Synced<int> SavedValues::EndLevelVidCount{"EndLevelVidCount"};
const Synced<int> SavedValues::MovesExhaustedCount{"MovesExhaustedCount"};
const Synced<int> SavedValues::TotalCoinsEarned{"TotalCoinsEarned"};
const Synced<int> SavedValues::TotalCoinsSpent{"TotalCoinsSpent"};
const Synced<int> SavedValues::BoughtDressCount{"BoughtDressCount"};
const Synced<int> SavedValues::BoughtDialogCount{"BoughtDialogCount"};
const Synced<int> SavedValues::BoughtHairCount{"BoughtHairCount"};
const Synced<bool> SavedValues::turnedOnInternet{"turnedOnInternet"};
const Synced<bool> SavedValues::askLocationPermission{"askLocationPermission"};
const OnDevice<std::string> SavedValues::LastUserID{"user_id"};
// The fallback also runs when a stored text cannot be parsed as a date, not just when there is
// none.
const Synced<engine::DateTime> SavedValues::MoveStartTime{"MoveStartTime", &MoveStartOfOldForm};
const Synced<bool> SavedValues::movesTimerStart{"movesTimerStart"};
const Synced<int> SavedValues::LastCompletedWordConnectLevel{"word_connect_level"};
const Synced<int> SavedValues::HiddenMaxLevelPlayed{"hidden_max_level_played"};
const Synced<int> SavedValues::OMOMaxLevelPlayed{"omo_max_level_played"};
const Synced<int> SavedValues::STDMaxLevelPlayed{"std_max_level_played"};
const Synced<int> SavedValues::MinigameHiddenCurrentLevel{"hidden_currentLevel", 0,
                                                          &RaiseHighest<HiddenMaxLevelPlayed>};
const Synced<int> SavedValues::MinigameOMOCurrentLevel{"omo_currentLevel", 0,
                                                       &RaiseHighest<OMOMaxLevelPlayed>};
const Synced<int> SavedValues::MinigameSTDCurrentLevel{"std_currentLevel", 0,
                                                       &RaiseHighest<STDMaxLevelPlayed>};
// Reads as true until false is written, so a new player has the skip.
const Synced<bool> SavedValues::HiddenFreeSkipAvailable{"hidden_free_skip", true};
const Synced<bool> SavedValues::OMOFreeSkipAvailable{"omo_free_skip", true};
const Synced<bool> SavedValues::STDFreeSkipAvailable{"std_free_skip", true};
const OnDevice<int> SavedValues::CurrentPopCoinID{"current_popcoin_id", 0, &StoreAndSave};
const OnDevice<bool> SavedValues::FTUEMinigameEvent{"FTUEMinigameEvent"};
const Synced<int> SavedValues::rewardVideoHairOneCount{"rewardVideoHairOneCount"};
const Synced<int> SavedValues::rewardVideoHairTwoCount{"rewardVideoHairTwoCount"};
const Synced<int> SavedValues::rewardVideoHairThreeCount{"rewardVideoHairThreeCount"};
const Synced<int> SavedValues::rewardVideoHairFourCount{"rewardVideoHairFourCount"};
const Synced<int> SavedValues::rewardVideoHairFiveCount{"rewardVideoHairFiveCount"};
const Synced<int> SavedValues::rewardVideoHairSixCount{"rewardVideoHairSixCount"};
const Synced<int> SavedValues::rewardVideoHairSevenCount{"rewardVideoHairSevenCount"};
const Synced<int> SavedValues::AllAccessPassVariant{"all_access_pass_variant", 1};
const OnDevice<int> SavedValues::RemoteConfigCacheSeconds{"RemoteConfigCacheSeconds", 30};
const OnDevice<int> SavedValues::SingleSpecialOfferID{"singlespecialofferID", 0, &LogSpecialOffer};
const Synced<std::string> SavedValues::currentLanguage{"currentLanguage"};
const Synced<bool> SavedValues::favouriteChapter{"story{}chapter{}isfavourite"};
const Synced<std::vector<int>> SavedValues::completedStories{"StoryCompleteList"};
const Synced<StoryIds> SavedValues::favouriteStories{"favourite_stories"};
const Synced<std::vector<int>> SavedValues::whatsNewStories{"whats_new_stories"};
const Synced<int> SavedValues::comingSoon{"comingSoon {}"};
const Synced<std::vector<std::string>> SavedValues::redeemedCodes{"redeemed_codes", {""}};
const OnDevice<std::vector<int>> SavedValues::claimedHintLevels{"hintclaimed_levels"};
const Synced<std::string> SavedValues::relayRewardsClaim{"last_claim_relay_rewards", "0"};
const Synced<std::string> SavedValues::spinWheelClaim{"last_claim_spin_reward", "0"};
const Synced<std::string> SavedValues::popCoinsClaim{"last_claim_popcoins_reward", "0"};
const Synced<std::string> SavedValues::scratchClaim{"last_claim_scratch_reward", "0"};
const OnDevice<int> SavedValues::dialogueVideos{"{}_rv"};
// Four blanks, so it has to be completed with Of, as DressVideos does: the current story and part
// would fill only two.
const OnDevice<int> SavedValues::dressVideos{"rewardVideo{}CountS{}C{}{}"};
const Synced<int> SavedValues::hairVideos{"S{}_{}_{}"};
const Synced<std::string> SavedValues::dressUnlockSource{"{}_unlock_source", "default"};
const Synced<std::string> SavedValues::hairUnlockSource{"{}_{}hairUnlockSource", "default"};
const Synced<bool> SavedValues::adsConscent{"show_ads_disabled_"};
const OnDevice<int> SavedValues::adsConscentShown{"show_ads_concent"};

// Once each, the highest id first.
template <class List>
static List Sorted(List list) {
  // {3, 12, 7} becomes {12, 7, 3}. This only orders; Append is what keeps duplicates out.
  std::sort(list.begin(), list.end(), std::greater());
  return list;
}

// Adds at the end, and only what is not there yet. The list is assigned back in either case, so
// callers that want to avoid a needless write have to check first.
template <class Saved, class Item>
static void Append(const Saved& saved, const Item& item) {
  auto list = *saved;
  if (!Contains(list, item)) list.push_back(item);
  saved = list;
}

// Keeps the story played last at the front: adding 12 to {5, 12, 3} gives {12, 5, 3}. Mini stories
// and ids of 0 or less are left out; a story whose config is not found is accepted.
void SavedValues::AddStoryToContinuePlaying(int story) {
  auto config = GameConstants::ResolveStoryConfig(story);
  if (story <= 0 || (config && config->IsMiniStory())) return;
  AddStoryToStartedOnce(story);
  StoryIds playing = ContinuePlayingList;
  // Removed first, so that the insertion moves the story instead of listing it twice.
  std::erase(playing, story);
  playing.insert(playing.begin(), story);
  ContinuePlayingList = playing;
}

void SavedValues::AddStoryToStartedOnce(int story) {
  // Append would skip a known story too, but would still write the list again.
  if (story > 0 && !Contains(*StartedStoryList, story)) Append(StartedStoryList, story);
}

void SavedValues::SetupLocalToCloudCompletedStoryList() {
  // Fills the synced list from the device's preferences under the same key, but only while it is
  // empty; a list that already has entries is not touched.
  if (GetCompletedStoryList().empty()) completedStories = Preferences::GetIntArray(completedStories.Key());
}

void SavedValues::AddtoStoryCompleteList(int story) {
  Append(completedStories, story);
  // Append puts the new story last, so the order has to be restored afterwards.
  completedStories = Sorted(*completedStories);
}

void SavedValues::RemoveStoryFromCompletedList(int story) {
  std::vector<int> completed = completedStories;
  // std::erase returns how many entries it removed, so a story that was not listed causes no
  // write.
  if (std::erase(completed, story) > 0) completedStories = Sorted(completed);
}

void SavedValues::AddToFavourite(int story) {
  Append(favouriteStories, story);
  favouriteStories = Sorted(*favouriteStories);
}

void SavedValues::RemoveFromFavourite(int story) {
  StoryIds favourites = favouriteStories;
  // Removing an entry leaves the others in order, so no sorting is needed here.
  std::erase(favourites, story);
  favouriteStories = favourites;
}

// Replaces the stored list: the available stories come first, then those the config calls new and
// that are not among them already.
void SavedValues::SetWhatsNewStories() {
  std::vector<int> stories = GameData::gameConfigManager->GetAvailableStories();
  for (int story : GameData::gameConfigManager->gameConfig().newStories) {
    if (!Contains(stories, story)) stories.push_back(story);
  }
  whatsNewStories = stories;
}

void SavedValues::AddToRedeemCodes(const std::string& code) { Append(redeemedCodes, code); }

void SavedValues::SetClaimedHintLevels(int level) { Append(claimedHintLevels, level); }

// Runs in place of the plain write, so it has to store the id itself, and through Write, because
// an assignment would lead back here.
void SavedValues::LogSpecialOffer(const OnDevice<int>& saved, const int& id) {
  Log::Info("singlespecialofferID Set {}", id);
  saved.Write(id);
}

// Has the game saved at once instead of leaving the new value to the next save. The value is
// written first, so that this save includes it.
void SavedValues::StoreAndSave(const OnDevice<int>& saved, const int& value) {
  saved.Write(value);
  GameData::Save(false);
}

int SavedValues::CombinedChapter() { return GameConstants::combinedChapterNumber(); }

std::string SavedValues::DefaultName() { return GameConstants::GetInputName(false); }

// Reached while there is no readable date. Earlier versions kept it as six numbers on the device.
DateTime SavedValues::MoveStartOfOldForm() {
  // If the value exists, its text could not be read as a date. It is replaced by the time two
  // hours ago: at 15:00 the start becomes 13:00.
  if (MoveStartTime.Exists()) {
    MoveStartTime = DateTime::Now().AddSeconds(-2 * 60 * 60);
    // Reads the value back, which works only because a readable date was stored just before;
    // otherwise this read would end up in this function again.
    return MoveStartTime;
  }
  VymPrefs& device = In(Store::Device);
  auto key = [](const char* unit) { return std::string("Current") + unit; };
  // The hour stands for all six numbers: without it there is no old date to take over, and the
  // result is the latest possible date.
  if (!device.HasKey(key("Hour"))) return DateTime::Max();
  auto old = [&](const char* unit) { return device.GetInt(key(unit), 0); };
  auto start =
      DateTime::Of(old("Year"), old("Month"), old("Day"), old("Hour"), old("Minute"), old("Seconds"));
  // Numbers that form no valid date count as no start. The old keys then stay as they are.
  if (!start) return DateTime::Max();
  // Stored in the new form before the old keys go, so the date is never missing from both.
  MoveStartTime = *start;
  for (const char* unit : {"Hour", "Minute", "Seconds", "Day", "Month", "Year"}) {
    // The second argument is true only for the year, which is the last key in the list.
    device.DeleteKey(key(unit), unit == std::string_view("Year"));
  }
  return *start;
}

// A text that is no number counts as 0, the same as the "0" that claims read as before they were
// written.
DateTime SavedValues::ClaimDate(const std::string& milliseconds) {
  return DateTime::FromUnix(Numbers::ParseLong(milliseconds).value_or(0));
}

void SavedValues::SetRelayRewardsLastClaimDate(const std::string& milliseconds) {
  relayRewardsClaim = milliseconds;
  GameData::Save(true);
}

// Any type other than cheap and expensive falls under Terrific. For a cheap dress d1 in story 12,
// combined chapter 7, the key is rewardVideoCheapCountS12C7d1, so the count starts anew in each
// chapter.
OnDevice<int> SavedValues::DressVideos(const std::string& dress, const std::string& type) {
  const char* tier = type == "cheap" ? "Cheap" : type == "expensive" ? "Expensive" : "Terrific";
  return dressVideos.Of(tier, GameConstants::currentStoryNumber, CombinedChapter(), dress);
}

int SavedValues::GetRewardVideoDressCount(const std::string& dress, const std::string& type) {
  return DressVideos(dress, type);
}

void SavedValues::SetRewardVideoDressCount(const std::string& dress, const std::string& type, int count) {
  DressVideos(dress, type) = count;
}

// Prefers the count kept for the character whose hair tray is open. As soon as that has been
// written, even as 0, the older shared count is no longer looked at.
int SavedValues::GetRewardVideoHairCount(int hair) {
  int story = GameConstants::currentStoryNumber;
  auto videos = hairVideos.Of(story, GameConstants::hairTrayCharacter, hair);
  if (videos.Exists()) return videos;
  // Earlier versions counted for all characters together.
  static constexpr std::array ordinals{"First", "Second", "Third", "Fourth", "Fifth", "Sixth", "Seventh"};
  // Hair 1 to 6 map to First to Sixth and everything else to Seventh, which keeps the index inside
  // the array.
  const char* ordinal = ordinals[size_t(hair >= 1 && hair <= 6 ? hair - 1 : 6)];
  // Story and hair stand next to each other: story 12 and hair 2 give
  // rewardVideoCheapSecondCountS122.
  std::string old = fmt::format("rewardVideoCheap{}CountS{}{}", ordinal, story, hair);
  // The synced store is asked first, then the device, and 0 is the last resort.
  return In(Store::Synced).GetInt(old, In(Store::Device).GetInt(old, 0));
}

void SavedValues::SetRewardVideoHairCount(int hair, int count) {
  hairVideos.Of(GameConstants::currentStoryNumber, GameConstants::hairTrayCharacter, hair) = count;
}

// Concerns the seven counters with fixed keys; the counts per character in hairVideos stay. The
// loop goes over pointers because a Saved cannot be copied.
void SavedValues::ResetHairVideosRewardsCounts() {
  for (const Synced<int>* count :
       {&rewardVideoHairOneCount, &rewardVideoHairTwoCount, &rewardVideoHairThreeCount,
        &rewardVideoHairFourCount, &rewardVideoHairFiveCount, &rewardVideoHairSixCount,
        &rewardVideoHairSevenCount}) {
    *count = 0;
  }
}

// Callers can rely on exactly three counts: a shorter list is filled up with zeros, so {4} becomes
// {4, 0, 0}, and a longer one is cut.
std::vector<int> SavedValues::GetRewardVideoUnlockDialogue() {
  std::vector<int> counts = Preferences::GetIntArray(rewardVideoUnlockDialogue);
  counts.resize(3);
  return counts;
}

void SavedValues::SetRewardVideoUnlockDialogue(const std::vector<int>& counts) {
  Preferences::SetIntArray(rewardVideoUnlockDialogue, counts);
}

void SavedValues::SetDressUnlockSource(const std::string& dress, const std::string& source) {
  Log::Info("<GameConstants> SetDressUnlockSource: dressName: {}, source: {}", dress, source);
  dressUnlockSource.Of(dress) = source;
}

// For story 12 and id 3 the key is 12_3hairUnlockSource. It reads as "default" until a source has
// been set.
std::string SavedValues::GetHairUnlockSource(int id) {
  return hairUnlockSource.Of(GameConstants::currentStoryNumber, id);
}

void SavedValues::SetHairUnlockSource(int id, const std::string& source) {
  Log::Info("<GameConstants> SetHairUnlockSource: id: {}, source: {}", id, source);
  hairUnlockSource.Of(GameConstants::currentStoryNumber, id) = source;
}

// A stored choice counts even if it is false; defaultState matters only while nothing has been
// stored.
bool SavedValues::HasAdsConscent(bool defaultState) {
  return adsConscent.Exists() ? *adsConscent : defaultState;
}

// Once adsConscentShown has been written, whatever its number, the answer is no and the timer is
// not asked.
bool SavedValues::CanShowAdsConscentPopup() {
  return !adsConscentShown.Exists() && VymAdHelper::AdConcentTimerCompleted();
}

}  // namespace vym
