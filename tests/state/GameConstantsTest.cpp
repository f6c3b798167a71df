/*
 * Pins down how the game's saved values behave: the key and store each one is written to, its
 * default, its limits, and the text form of lists, dates and records. The fixture fills a small
 * catalogue and makes story 12 current, because many values build their key from the current
 * place. Tests then write through the constants and read the raw store, or put raw text into the
 * store and read through the constants. Later tests check what is derived from a story's number or
 * kind, such as scene names, menus and ad placements.
 */
#include "state/GameConstants.h"

#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"

using engine::DateTime;
using G = vym::GameConstants;
using Phase = G::DialogueAdLockPhase;
using vym::GameData;
using vym::In;
using vym::LevelProgress;
using vym::PersistantStoryConfig;
using vym::Place;
using vym::Store;
using STORY_TYPE = PersistantStoryConfig::STORY_TYPE;

// Story 12 is an ordinary story, and the other three are a chat, a mini story and a microdrama, so
// that rules by kind can be tried by moving to another place. A story outside these four, such as
// 99, stands for one that the catalogue does not know.
class GameConstantsTest : public testing::Test {
 protected:
  GameConstantsTest() {
    // Part 1 has 12 chapters and part 2 has 8. The tests of combined chapter numbers count on
    // these figures.
    Add({.acronym = "LIB", .ID = 12, .chapters = {12, 8}});
    Add({.acronym = "CHAT", .ID = 20, .storyType = STORY_TYPE::CHAT_STORY});
    Add({.acronym = "MINI", .ID = 21, .storyType = STORY_TYPE::MINI_STORY});
    Add({.acronym = "FILM",
         .ID = 200,
         .storyType = STORY_TYPE::MICRODRAMA,
         .genre = vym::GameConfig::Categories::ROYAL});
    Place{12}.MakeCurrent();
  }
  static void Add(PersistantStoryConfig story) {
    GameData::storyConfigManager->AddStoryConfig(std::move(story));
  }
  // The fallback text tells a missing key apart from one that holds an empty text.
  static std::string Synced(const std::string& key) { return In(Store::Synced).GetString(key, "(none)"); }

  // As a member it is built before the constructor's body runs, so the app already stands when the
  // stories are added.
  TestApp app;
};

// Saved games and the cloud hold these keys.
TEST_F(GameConstantsTest, EachValueIsKeptUnderItsKey) {
  Place{12, 2, 1}.MakeCurrent();
  // The hair counter puts this name into its key, which is how the row with S12_You_3 gets its
  // middle part.
  G::hairTrayCharacter = "You";
  // The lambdas capture nothing, so they convert to plain function pointers. Whatever a row needs
  // has to come from the current place or from the constants themselves.
  struct Row {
    Store store;
    const char* key;
    void (*write)();
  };
  constexpr Store S = Store::Synced, D = Store::Device;
  const Row rows[] = {
      {S, "currentPlayingStoryPart",
       [] {
         Place{12, 2, 3}.MakeCurrent();
       }},
      {S, "S12currentPlayingPart",
       [] {
         Place{12, 2, 3}.MakeCurrent();
       }},
      {S, "Story12Part2currentChapterNumber",
       [] {
         Place{12, 2, 3}.MakeCurrent();
       }},
      {S, "Story12Part2LastPlayedChapter", [] { G::LastPlayedChapter = 3; }},
      {S, "Story12Part2LastCompletedChapter", [] { G::LastCompletedChapter = 3; }},
      {S, "isStory12Part2Completed", [] { G::isStoryPartCompleted = true; }},
      {S, "Story12isMovesGiven", [] { G::isMovesGiven = true; }},
      {D, "LastActiveChapter", [] { G::LastActiveCombinedChapter = 3; }},
      {D, "LastChapterActive", [] { G::LastActiveChapter = 3; }},
      {D, "LastSavedScene12", [] { G::LastSavedScene = "Scene 4"; }},
      {S, "12shouldShowBookmark", [] { G::shouldShowBookmark = true; }},
      {S, "story12chapter3isfavourite", [] { G::SetChapterAsFavourite(12, 3, true); }},
      {S, "PlayerName12", [] { G::PlayerName = "Mia"; }},
      {S, "previousPlayerName", [] { G::previousPlayerName = "Mia"; }},
      {S, "Started_Story_List", [] { G::AddStoryToStartedOnce(4); }},
      {S, "Continue_Play_List_new", [] { G::AddStoryToContinuePlaying(4); }},
      {S, "StoryCompleteList", [] { G::AddtoStoryCompleteList(4); }},
      {S, "favourite_stories", [] { G::AddToFavourite(4); }},
      {S, "whats_new_stories", [] { G::SetWhatsNewStories(); }},
      {S, "redeemed_codes", [] { G::AddToRedeemCodes("ABC"); }},
      {S, "comingSoon Tide", [] { G::RegisterComingSoon("Tide"); }},
      {S, "sessionCount", [] { G::sessionCount += 1; }},
      {S, "daysSinceInstall", [] { G::daysSinceInstall = 1; }},
      {S, "ftue", [] { G::FTUEvents = 1; }},
      {S, "FTUEChapterCompleteCount", [] { G::FTUEChapterCompleteCount = 1; }},
      {D, "FTUECategoryUnlockCount", [] { G::FTUECategoryUnlockCount = 1; }},
      {D, "totalGameplays", [] { G::totalGameplays = 1; }},
      {D, "offlinePlays", [] { G::offlinePlays = 1; }},
      {D, "totalRewardedVideosWatched", [] { G::totalRewardedVideosWatched = 1; }},
      {D, "TotalInterstitialWatched", [] { G::TotalInterstitialWatched = 1; }},
      {D, "totalVideosWatched", [] { G::totalVideosWatched = 1; }},
      {D, "RVInterstitials", [] { G::RVInterstitials = 1; }},
      {S, "InterstitialCount", [] { G::InterstitialCount = 1; }},
      {S, "RewardedVidCount", [] { G::RewardedVidCount = 1; }},
      {S, "EndLevelVidCount", [] { G::EndLevelVidCount = 1; }},
      {S, "MovesExhaustedCount", [] { G::MovesExhaustedCount = 1; }},
      {S, "TotalCoinsEarned", [] { G::TotalCoinsEarned = 1; }},
      {S, "TotalCoinsSpent", [] { G::TotalCoinsSpent = 1; }},
      {S, "BoughtDressCount", [] { G::BoughtDressCount = 1; }},
      {S, "BoughtDialogCount", [] { G::BoughtDialogCount = 1; }},
      {S, "BoughtHairCount", [] { G::BoughtHairCount = 1; }},
      {S, "turnedOnInternet", [] { G::turnedOnInternet = true; }},
      {S, "askLocationPermission", [] { G::askLocationPermission = true; }},
      {S, "MoveStartTime", [] { G::MoveStartTime = DateTime::Now(); }},
      {S, "movesTimerStart", [] { G::movesTimerStart = true; }},
      {S, "word_connect_level", [] { G::LastCompletedWordConnectLevel = 1; }},
      {S, "std_currentLevel", [] { G::MinigameSTDCurrentLevel = 1; }},
      {S, "std_max_level_played", [] { G::STDMaxLevelPlayed = 1; }},
      {S, "std_free_skip", [] { G::STDFreeSkipAvailable = false; }},
      {S, "omo_max_level_played", [] { G::MinigameOMOCurrentLevel = 1; }},
      {S, "omo_free_skip", [] { G::OMOFreeSkipAvailable = false; }},
      {S, "hidden_max_level_played", [] { G::MinigameHiddenCurrentLevel = 1; }},
      {S, "hidden_free_skip", [] { G::HiddenFreeSkipAvailable = false; }},
      {D, "hintclaimed_levels", [] { G::SetClaimedHintLevels(1); }},
      {D, "current_popcoin_id", [] { G::CurrentPopCoinID = 1; }},
      {S, "last_claim_relay_rewards", [] { G::SetRelayRewardsLastClaimDate("1"); }},
      {S, "last_claim_spin_reward", [] { G::SetSpinWheelLastClaimDate("1"); }},
      {S, "last_claim_popcoins_reward", [] { G::SetPopCoinsLastClaimDate("1"); }},
      {S, "last_claim_scratch_reward", [] { G::SetScrachLastClaimDate("1"); }},
      {D, "S12_3_1_rv", [] { G::SetDialogueRewardVideoProgress("S12_3_1", 1); }},
      {D, "rewardVideoCheapCountS12C15Gown", [] { G::SetRewardVideoDressCount("Gown", "cheap", 1); }},
      {D, "rewardVideoExpensiveCountS12C15Gown", [] { G::SetRewardVideoDressCount("Gown", "expensive", 1); }},
      {D, "rewardVideoTerrificCountS12C15Gown", [] { G::SetRewardVideoDressCount("Gown", "premium", 1); }},
      {S, "S12_You_3", [] { G::SetRewardVideoHairCount(3, 1); }},
      {S, "rewardVideoHairOneCount", [] { G::rewardVideoHairOneCount = 1; }},
      {S, "rewardVideoHairSevenCount", [] { G::rewardVideoHairSevenCount = 1; }},
      {S, "Gown_unlock_source", [] { G::SetDressUnlockSource("Gown", "coins"); }},
      {S, "12_3hairUnlockSource", [] { G::SetHairUnlockSource(3, "coins"); }},
      {S, "show_ads_disabled_", [] { G::SetShowAdsConscentStatus(true); }},
      {D, "RemoteConfigCacheSeconds", [] { G::RemoteConfigCacheSeconds = 1; }},
      {D, "singlespecialofferID", [] { G::SingleSpecialOfferID = 1; }},
      {S, "currentLanguage", [] { G::currentLanguage = "German"; }},
      {S, "S12_levelprogress", [] { G::SetLevelProgress(12, 1, LevelProgress::TYPE::UNLOCK); }},
      {S, "S12_dialogueData", [] { G::UnlockDialogue(12, 3, 2); }},
      {S, "S12_adLockConsumedData", [] { G::MarkDialogueAdLockConsumed("menu 1"); }},
      {D, "discount_data", [] { G::IncrementDiscountItemProgress("gown"); }},
  };
  for (const Row& row : rows) {
    // Rows may move the current place, so each starts again from part 2, chapter 3. That is
    // combined chapter 12 + 3 = 15, the C15 in the dress keys.
    Place{12, 2, 3}.MakeCurrent();
    // With the key deleted first, finding it afterwards proves that this row wrote it. The place
    // was made current just before, so the first three rows also show that making the same place
    // current again still writes its keys.
    In(row.store).DeleteKey(row.key, false);
    row.write();
    EXPECT_TRUE(In(row.store).HasKey(row.key)) << row.key;
  }
}

TEST_F(GameConstantsTest, ValuesReadAsTheirDefaultUntilTheyAreWritten) {
  EXPECT_EQ(G::currentChapterNumber, 1);
  EXPECT_EQ(G::LastActiveCombinedChapter, 1);
  EXPECT_EQ(G::LastSavedScene, "Scene 0");
  EXPECT_EQ(G::PlayerName, "Sophia");
  EXPECT_TRUE(G::STDFreeSkipAvailable);
  // A reward that was not claimed yet reads as claimed at the start of Unix time, long enough ago
  // for any waiting time to be over.
  EXPECT_EQ(G::GetSpinWheelLastClaimDate(), DateTime::FromUnix(0));
  // Free moves that were not started read as the latest possible date, the opposite end from the
  // claim dates above.
  EXPECT_EQ(*G::MoveStartTime, DateTime::Max());
  EXPECT_TRUE(G::HasAdsConscent(true));
  // The value was read two lines earlier. If reading stored the default, a save would fill with
  // values that nobody set, and they could no longer be told from real ones.
  EXPECT_FALSE(In(Store::Synced).HasKey("MoveStartTime")) << "reading writes nothing";
}

TEST_F(GameConstantsTest, ValuesKeepTheirRules) {
  // A chapter below 1 is read back as 1.
  Place{12, 1, -3}.MakeCurrent();
  EXPECT_EQ(G::currentChapterNumber, 1);
  // The count ends at 99: writing 100 after it leaves 99 in place.
  G::FTUEChapterCompleteCount = 99;
  G::FTUEChapterCompleteCount = 100;
  EXPECT_EQ(G::FTUEChapterCompleteCount, 99);
  // Going back to level 3 must not lower the highest level played, which stays at 5.
  G::MinigameSTDCurrentLevel = 5;
  G::MinigameSTDCurrentLevel = 3;
  EXPECT_EQ(G::STDMaxLevelPlayed, 5);
  // The current key is left unwritten, so the 2 can come from the old key alone. Without this
  // fallback, players of the earlier version would lose the videos they had watched towards a hair
  // style.
  In(Store::Synced).SetInt("rewardVideoCheapThirdCountS123", 2);
  EXPECT_EQ(G::GetRewardVideoHairCount(3), 2) << "counted by an earlier version";
}

TEST_F(GameConstantsTest, ListsOfStoriesAreTextsOfIds) {
  // Entries that are no number or are negative are skipped one by one, without giving up the rest
  // of the list.
  In(Store::Synced).SetString("Started_Story_List", "5,abc,-2,7");
  EXPECT_EQ(*G::StartedStoryList, (vym::StoryIds{5, 7}));
  // The completed list lets 0 pass, unlike the list of stories to continue, which refuses it
  // below.
  In(Store::Synced).SetString("StoryCompleteList", "5,0,x");
  EXPECT_EQ(G::GetCompletedStoryList(), (std::vector{5, 0}));

  // The story played last goes to the front. Adding 9 to 3,9,4 moves it rather than repeating it
  // and gives 9,3,4; the mini story and the 0 leave the list as it is.
  In(Store::Synced).SetString("Continue_Play_List_new", "3,9,4");
  G::AddStoryToContinuePlaying(9);
  G::AddStoryToContinuePlaying(21);  // a mini story
  G::AddStoryToContinuePlaying(0);
  EXPECT_EQ(Synced("Continue_Play_List_new"), "9,3,4");
  // The completed list comes out in descending order: 2,7 with 4 added becomes 7,4,2.
  In(Store::Synced).SetString("StoryCompleteList", "2,7");
  G::AddtoStoryCompleteList(4);
  EXPECT_EQ(Synced("StoryCompleteList"), "7,4,2");
  // A code is kept once however often it is entered. The comma stands before the first code too,
  // and that is the form existing saves hold, so a change to the separator would have to go on
  // reading it.
  G::AddToRedeemCodes("ABC");
  G::AddToRedeemCodes("ABC");
  EXPECT_EQ(Synced("redeemed_codes"), ",ABC");
}

TEST_F(GameConstantsTest, FreeMovesStartSurvivesUnreadableAndOldDates) {
  // A date that cannot be read is taken as two hours ago and written back in readable form, so the
  // next reading finds a proper date. The tolerance of 2 seconds covers the time that passes
  // between the two calls to the clock.
  In(Store::Synced).SetString("MoveStartTime", "yesterday");
  DateTime twoHoursAgo = DateTime::Now().AddSeconds(-7200);
  EXPECT_LT(std::abs(*G::MoveStartTime - twoHoursAgo), 2);
  EXPECT_EQ(Synced("MoveStartTime"), twoHoursAgo.ToString());

  // The repaired date has to go first, or it would be found and the old device keys would not be
  // looked at.
  In(Store::Synced).DeleteKey("MoveStartTime", false);
  // An older form kept the date as six numbers on the device. The first reading joins them into
  // one text with the month first, 03/07/2025 for the 7th of March, stores it in the synced save
  // and deletes the old key.
  std::pair<const char*, int> old[] = {{"CurrentYear", 2025}, {"CurrentMonth", 3},  {"CurrentDay", 7},
                                       {"CurrentHour", 14},   {"CurrentMinute", 5}, {"CurrentSeconds", 9}};
  for (auto [key, value] : old) In(Store::Device).SetInt(key, value);
  EXPECT_EQ(*G::MoveStartTime, DateTime::Of(2025, 3, 7, 14, 5, 9));
  EXPECT_EQ(Synced("MoveStartTime"), "03/07/2025 14:05:09");
  EXPECT_FALSE(In(Store::Device).HasKey("CurrentYear"));
}

TEST_F(GameConstantsTest, RecordsKeepWhatWasUnlocked) {
  // The unlocked chapter can only rise, so 3 after 5 leaves 5. The playing chapter follows the
  // last call, so 2 after 4 gives 2.
  G::SetLevelProgress(12, 5, LevelProgress::TYPE::UNLOCK);
  G::SetLevelProgress(12, 3, LevelProgress::TYPE::UNLOCK);
  G::SetLevelProgress(12, 4, LevelProgress::TYPE::PLAYING);
  G::SetLevelProgress(12, 2, LevelProgress::TYPE::PLAYING);
  // The field names are part of the saved format, odd spelling included. Correcting one would make
  // existing records read as if the field were missing.
  EXPECT_EQ(Synced("S12_levelprogress"), R"({"unlock":5,"play":2,"complete":0,"recentCompelte":0})");

  // The same option unlocked twice is stored once. Each value of l has an entry of its own, with
  // the ids unlocked there.
  G::UnlockDialogue(12, 3, 2);
  G::UnlockDialogue(12, 3, 2);
  G::UnlockDialogue(12, 7, 1);
  EXPECT_EQ(Synced("S12_dialogueData"), R"({"data":[{"id":[2],"l":3},{"id":[1],"l":7}]})");
  EXPECT_TRUE(G::isDialogueUnlocked(12, 7, 1));
  // Nothing was unlocked at 4, and a missing entry has to read as locked.
  EXPECT_FALSE(G::isDialogueUnlocked(12, 4, 1));

  // A repeated command is stored once and an empty id not at all, so the record holds the single
  // entry.
  G::MarkDialogueAdLockConsumed("menu 1");
  G::MarkDialogueAdLockConsumed("menu 1");
  G::MarkDialogueAdLockConsumed("");
  EXPECT_EQ(Synced("S12_adLockConsumedData"), R"({"consumedCommandIDs":["menu 1"]})");
  // Unlike the records above this is a counter, so the same item counts each time.
  G::IncrementDiscountItemProgress("gown");
  G::IncrementDiscountItemProgress("gown");
  EXPECT_EQ(G::GetDiscountItemProgress("gown"), 2);
}

TEST_F(GameConstantsTest, AnotherAccountsSaveIsNotOverwrittenWithTheFormerOne) {
  // These two calls leave the first account's values behind, including anything that is kept in
  // memory between calls.
  G::UnlockDialogue(12, 3, 2);
  G::AddToFavourite(4);
  auto other = std::make_shared<vym::GameSaveData>();
  // The save is filled directly, past the constants, just as one that arrives from elsewhere would
  // be. Nothing announces the new values to code that holds on to old ones.
  other->Put("S12_dialogueData", R"({"data":[{"id":[8],"l":5}]})");
  other->Put("favourite_stories", "20");
  // From here on the synced store has to work on the other save.
  GameData::progressionData->gameSaveData = other;
  G::UnlockDialogue(12, 5, 9);
  G::AddToFavourite(12);
  // Id 9 joins the 8 that the new save already had, and neither the entry for 3 nor favourite 4
  // comes along. A list remembered from before the exchange would show up here and wipe out what
  // the second account had saved.
  EXPECT_EQ(Synced("S12_dialogueData"), R"({"data":[{"id":[8,9],"l":5}]})");
  EXPECT_EQ(Synced("favourite_stories"), "20,12");
}

TEST_F(GameConstantsTest, ChaptersOfPart2GoOnCounting) {
  Place{12, 2, 3}.MakeCurrent();
  // The 12 chapters of part 1 come before chapter 3 of part 2, so 12 + 3 = 15, while a chapter of
  // part 1 keeps its number. The number of chapters is that of the current part, 8.
  EXPECT_EQ(G::combinedChapterNumber(), 15);
  EXPECT_EQ(G::GetCombinedChapterNumber(12, 1, 3), 3);
  EXPECT_EQ(G::numberofChapters(), 8);
  // Without a record the length of part 1 is unknown, so nothing is added and the chapter number
  // stays 3.
  Place{99, 2, 3}.MakeCurrent();
  EXPECT_EQ(G::combinedChapterNumber(), 3) << "a story that is not in the catalogue";
}

TEST_F(GameConstantsTest, StoriesAndPlayersHaveNames) {
  EXPECT_EQ(G::getStoryName(), "LIB");
  // A story that is not in the catalogue is named after its number, and 0 is treated as story 1.
  EXPECT_EQ(G::getStoryName(99), "story99");
  EXPECT_EQ(G::getStoryName(0), "story1");
  // The key joins the genre with the kind of story, so a royal microdrama is shown differently
  // from a royal story.
  EXPECT_EQ(G::GetGenreDisplayKey(G::GetStoryConfig(200)), "royal_micro_drama");
  EXPECT_EQ(G::GetInputName(true), "Alex");
  // The suggested name follows the language at once, without a restart.
  G::currentLanguage = "Arabic";
  EXPECT_EQ(G::GetInputName(true), "أحمد");
  // The language is still Arabic here and Sophie is recognised all the same. The comparison minds
  // capitals, so a name typed in small letters counts as the player's own.
  EXPECT_TRUE(G::isDefaultName("Sophie", false));
  EXPECT_FALSE(G::isDefaultName("sophie", false));
  EXPECT_EQ(G::GetStoryPlaySceneName(), "Story12");
  // Ordinary stories have a scene each, while microdramas are played in a shared one.
  EXPECT_EQ(G::GetStoryPlaySceneName(200), "MicrodramaEpisode");
  EXPECT_TRUE(G::IsStoryPlayScene("Story12"));
  EXPECT_FALSE(G::IsStoryPlayScene("_StoriesSelection"));
}

TEST_F(GameConstantsTest, StoryNumbersDecide) {
  // The pair 153 and 154 marks where the rule begins, and 200 shows that it does not hold for all
  // later numbers.
  for (auto [story, expected] : {std::pair{153, false}, {154, true}, {155, true}, {200, false}}) {
    EXPECT_EQ(G::GetDressupToHair(story), expected) << story;
  }
  // The locked numbers are not one range: 100 and 107 are locked, 117 and 120 are not, 160 is
  // again and 161 is not. None of these stories is in the catalogue, so the number alone decides.
  // The second phase is locked for none of them.
  for (auto [story, locked] :
       {std::pair{100, true}, {107, true}, {117, false}, {120, false}, {160, true}, {161, false}}) {
    Place{story}.MakeCurrent();
    EXPECT_EQ(G::IsDialogueAdLockActiveForPhase(Phase::Phase1), locked) << story;
    EXPECT_FALSE(G::IsDialogueAdLockActiveForPhase(Phase::Phase2)) << story;
  }
  // The prefab changes between 87 and 88, so these two neighbours hold the boundary, with 75 as an
  // earlier case.
  for (auto [story, menu] : {std::pair{75, "MenuDialogEditImage"},
                             {87, "MenuDialogEditImageScroll_1"},
                             {88, "MenuDialogEditImageScroll"}}) {
    Place{story}.MakeCurrent();
    EXPECT_EQ(G::ImageOptionPrefabName(), menu);
  }
}

TEST_F(GameConstantsTest, AdsAreAskedForByTheKindOfStory) {
  EXPECT_EQ(G::GetEndScreenIntPlacementID(), "int_story_endscreen");
  EXPECT_EQ(G::GetUnlockDialogueOCPlacementID(vym::Reward::Type::DIAMOND), "dialogue_insuffpanel_diamonds");
  // No result is stored for story 21 yet, and a mini story without one is treated as lost.
  Place{21}.MakeCurrent();
  EXPECT_EQ(G::GetEndScreenIntPlacementID(), "int_mini_story_lose");
  // The result is read from the current story's own key, so it has to be stored under 21 to turn
  // the placement into the winning one.
  In(Store::Synced).SetString("S21_ministory_status", "win");
  EXPECT_EQ(G::GetChapterEnd2XPlacementID(), "rv_mini_story_win");
  // For a microdrama some placements are reported under a shorter name of their own. Those without
  // one, like the free dialogue, pass through unchanged.
  Place{200}.MakeCurrent();
  EXPECT_EQ(G::AnalyticsAdType("int_story_endscreen"), "int_story_endscrn_mc_drma");
  EXPECT_EQ(G::AnalyticsAdType("rv_free_dialogue"), "rv_free_dialogue");
}
