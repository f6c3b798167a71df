/*
 * Answers questions worked out from the shared state: which story, chapter and scene is meant,
 * which names, prefabs and stage positions fit it, and whether the network can be reached. A
 * negative story number becomes the story being played through Current, and ResolveStoryConfig
 * then looks for its record. That record may be null, so the callers carry a fallback. Combined
 * chapter numbers are left to Place. isNetConnected stores the source and button of its popup, and
 * CloseNoInternet reads them back when it reports the closing.
 */
#include "state/GameConstants.h"

#include "analytics/events/app/NetworkEvents.h"
#include "engine/app/Contains.h"
#include "engine/app/Enums.h"
#include "engine/app/Random.h"
#include "engine/files/Resources.h"
#include "engine/text/Letters.h"
#include "engine/text/Numbers.h"
#include "engine/tree/Scenes.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "services/Network.h"
#include "state/GameConfigManager.h"
#include "state/GameData.h"
#include "state/StoryRules.h"
#include "ui/popups/UIManager.h"

using namespace engine;

namespace vym {

using Categories = GameConfig::Categories;
using STORY_TYPE = StoryConfig::STORY_TYPE;

static constexpr std::array hintKeys{"loading_tips_coin1",     "loading_tips_move1",
                                     "loading_tips_dress1",    "loading_tips_chapter1",
                                     "loading_tips_autoplay1", "loading_tips_unlockdialogue1"};

// GetInputName falls back on the first row, so English has to stay on top.
static constexpr struct {
  std::string_view language, female, male;
} DefaultNames[] = {
    {"English", "Sophia", "Alex"},
    {"French", "Camille", "Alex"},
    {"Italian", "Sofia", "Lorenzo"},
    {"Portuguese", "Isabeli", "Gustavo"},
    {"Spanish", "Nuria", "Daniel"},
    {"Russian", "Аня", "Дима"},
    {"German", "Sophie", "Lukas"},
    {"Indonesian", "Siti", "Arif"},
    {"ChineseSimplified", "王玉燕", "Alex"},
    {"Japanese", "ゆな", "Alex"},
    {"Turkish", "Zeynep", "Emir"},
    {"Arabic", "فاطمة", "أحمد"},
    {"Korean", "김민정", "Alex"},
    {"Dutch", "Sophie", "Lucas"},
    {"Swedish", "Sara", "Alex"},
    {"Finnish", "Riina", "Alex"},
    {"Norwegian", "Sarah", "Alex"},
    {"Vietnamese", "Lan", "Dương"},
    {"Thai", "Mameaw", "สมชาย"},
    {"Filipino", "Mary", "Alex"},
    {"Ukrainian", "Оля", "Alex"},
    {"Polish", "Magda", "Filip"},
    {"Malay", "Siti", "Alex"},
    {"Kazak", "Айгерім", "Alex"},
    {"Romanian", "Maria", "Alex"},
};

// Any negative number stands for the story being played, not just -1. Story 0 passes through
// unchanged.
static int Current(int story) { return story < 0 ? int(GameConstants::currentStoryNumber) : story; }

GameConstants::StoryRef GameConstants::GetStoryConfig(int story) {
  return GameData::storyConfigManager->GetStoryConfig(Current(story));
}

// GetStoryConfig asks only the catalogue. When the shipped record has to step in, each call builds
// a new object from it, so two results for one story need not be the same pointer. The result is
// null when neither source knows the story.
GameConstants::StoryRef GameConstants::ResolveStoryConfig(int story) {
  if (StoryRef known = GetStoryConfig(story)) return known;
  auto shipped = StoryConfigManager::ShippedRecord(Current(story));
  return shipped ? std::make_shared<StoryConfig>(std::move(*shipped)) : nullptr;
}

bool GameConstants::IsMicrodramaStory(int story) {
  StoryRef config = ResolveStoryConfig(story);
  // A story without a record counts as no microdrama, so callers go on as for an ordinary story.
  return config && config->GetStoryType() == STORY_TYPE::MICRODRAMA;
}

bool GameConstants::IsChatStory(int story) {
  StoryRef config = ResolveStoryConfig(story);
  return config && config->IsChatStory();
}

std::optional<DynamicUnlockAllStoryData> GameConstants::GetDynamicUnlockAllStoryData(int story) {
  const auto& offers = Resources::Shipped<DynamicUnlockAllDataSO>("ScriptableObjects/DynamicUnlockAllData")
                           .unlockAllData.unlockAllDataList;
  // The number is compared as given: -1 does not mean the current story here. The first offer that
  // matches is handed out as a copy.
  auto found = std::ranges::find(offers, story, &DynamicUnlockAllStoryData::storyID);
  return found == offers.end() ? std::nullopt : std::optional(*found);
}

int GameConstants::combinedChapterNumber() { return Place::Current().Combined(); }

int GameConstants::GetCombinedChapterNumber(int story, int part, int chapter) {
  return Place{story, part, chapter}.Combined();
}

int GameConstants::GetCombinedChapterNumber(int part, int chapter) {
  return GetCombinedChapterNumber(currentStoryNumber, part, chapter);
}

// Takes the chapter saved for that part of the current story, which need not be the part being
// played.
int GameConstants::GetCombinedChapterNumber(int part) {
  return GetCombinedChapterNumber(part, GetCurrentChapterNumber(currentStoryNumber, part));
}

int GameConstants::numberofChapters() {
  StoryRef config = ResolveStoryConfig(-1);
  // Part 1 is index 0 in the config, and any other part number reads index 1. The count is that of
  // one part, not of the whole story.
  return config ? config->GetChapterCount(currentPlayingStoryPart == 1 ? 0 : 1) : 0;
}

bool GameConstants::isLastChapterOfPart1() {
  StoryRef config = ResolveStoryConfig(-1);
  // In combined numbers part 1 ends at its own chapter count: with ten chapters, 10 is the last of
  // part 1 and 11 already opens part 2.
  return config && config->GetChapterCount(0) == LastActiveCombinedChapter;
}

std::string GameConstants::GetCurrentChatSaveDataID() {
  // The combined number keeps equal chapters of two parts apart. Story 12, part 2, chapter 3,
  // after ten chapters in part 1, gives ChatSaveData_12_13.
  return fmt::format("ChatSaveData_{}_{}", currentStoryNumber, combinedChapterNumber());
}

std::string GameConstants::GetLastPlayedContentName() {
  if (lastStoryPlayedThisSession->empty()) return "no_story";
  return fmt::format("{}_{}", lastStoryPlayedThisSession, lastPlayedStoryPartThisSession);
}

std::string GameConstants::getStoryName(int story) {
  // Story 0 is lifted to 1 before the lookup, so it yields the acronym of story 1, or "story1"
  // without a record.
  story = std::max(1, Current(story));
  StoryRef config = ResolveStoryConfig(story);
  return config ? config->GetAcronym() : fmt::format("story{}", story);
}

std::string GameConstants::GetGenreDisplayKey(const StoryRef& config) {
  if (!config) return "";
  if (config->GetStoryType() == STORY_TYPE::MICRODRAMA && config->GetGenre() == Categories::ROYAL) {
    return "royal_micro_drama";
  }
  // The key is the enum's name in lower case, so renaming a value of Categories changes the key
  // too.
  return Letters::Lower(Enums<Categories>::Name(config->GetGenre()));
}

// The index outlives the call: without "random" the hint drawn last comes again, or the first one
// if none was drawn yet.
std::string GameConstants::GetHintKey(bool random) {
  if (random) HintIndex = Random::Range(0, int(hintKeys.size()));
  return hintKeys[size_t(*HintIndex)];
}

std::string GameConstants::GetInputName(bool isMale) {
  // A language that the table does not list keeps this row and gets Sophia or Alex.
  const auto* names = &DefaultNames[0];
  for (const auto& row : DefaultNames) {
    if (currentLanguage == row.language) names = &row;
  }
  return std::string(isMale ? names->male : names->female);
}

// Searches one column through all languages, so a default name is still recognised after the
// language was changed. "Alex" is a default for a male character but not for a female one.
bool GameConstants::isDefaultName(const std::string& name, bool isMale) {
  return std::ranges::any_of(DefaultNames,
                             [&](const auto& row) { return name == (isMale ? row.male : row.female); });
}

std::string GameConstants::ImageOptionPrefabName() {
  // The rule for own menus is asked only once the picture menu scrolls; a story with that rule
  // alone gets the plain prefab.
  if (!Has(StoryRule::PictureMenuScrolls)) return "MenuDialogEditImage";
  return Has(StoryRule::MenusOfItsOwn) ? "MenuDialogEditImageScroll_1" : "MenuDialogEditImageScroll";
}

std::string GameConstants::DialogueOptionPrefabName() {
  return Has(StoryRule::MenusOfItsOwn) ? "MenuDialogEdit_1" : "MenuDialogEdit";
}

bool GameConstants::GetDressupToHair(int story) {
  return !IsMicrodramaStory(story) && Has(StoryRule::OutfitsLeadToHair, story);
}

std::string GameConstants::GetPlatformName(SocialManager::Type platformType) {
  switch (platformType) {
    case SocialManager::Type::F_APPLE: return "apple";
    case SocialManager::Type::F_FACEBOOK: return "facebook";
    case SocialManager::Type::F_GOOGLE: return "google";
    default: return "";
  }
}

std::string GameConstants::ActiveSceneName() { return Scenes::ActiveName(); }

std::string GameConstants::GetStoryPlaySceneName(int story) {
  // Microdramas share one scene, while other stories have one each: story 12 plays in "Story12".
  return IsMicrodramaStory(story) ? MicrodramaPlayScene : fmt::format("Story{}", Current(story));
}

int GameConstants::StoryOfScene(const std::string& scene) {
  constexpr std::string_view prefix = "Story";
  // Reads the number back out of such a name: "Story12" gives 12. Without the prefix, or when no
  // number can be read after it, the answer is 0.
  return scene.starts_with(prefix) ? Numbers::ParseInt(scene.substr(prefix.size())).value_or(0) : 0;
}

bool GameConstants::IsStoryPlayScene(const std::string& scene) {
  const std::string& name = scene.empty() ? Scenes::ActiveName() : scene;
  // The microdrama scene carries no number, so StoryOfScene gives 0 for it and it has to be
  // compared by name.
  return StoryOfScene(name) > 0 || name == MicrodramaPlayScene;
}

std::string GameConstants::GetDownloadScene(int story) {
  StoryRef config = GetStoryConfig(story);
  // Only the catalogue is asked here, so a story known just from its shipped record gets the first
  // screen.
  return config && config->GetMinigameID() == 4 ? "DownloadWAMScreen_2" : "DownloadWAMScreen_1";
}

bool GameConstants::IsDownloadScreen() {
  return Scenes::IsLoaded("DownloadWAMScreen_1") || Scenes::IsLoaded("DownloadWAMScreen_2");
}

// The stage moves with the camera.
static Vec2 BesideCamera(Vec2 place) {
  const Node* camera = Scenes::FindTagged("MainCamera");
  // Only x follows the camera. Without a camera the place stays as it was given.
  return {place.x + (camera ? camera->LocalPosition().x : 0), place.y};
}

Vec2 GameConstants::GetDressUpPos() {
  StoryRef config = GetStoryConfig();
  if (!config || !config->HasFullscreenChars()) return BesideCamera({0.25f, 0});
  if (!config->IsLargeCharacters()) return BesideCamera({-0.12f, -0.9f});
  int story = currentStoryNumber;
  // Large characters stand level with the camera's x, and the story number sets their height: 134
  // gives -0.9, 135 gives -1.3 and 136 gives -1.1.
  return BesideCamera({0, story < 135 ? -0.9f : story == 135 ? -1.3f : -1.1f});
}

Vec2 GameConstants::GetDressupOptionPosition() { return BesideCamera({0, -1.27f}); }

bool GameConstants::NetAvailable() { return services::Network::Reachable(); }

bool GameConstants::isNetConnected(const std::string& source, const std::string& button) {
  if (NetAvailable()) return true;
  static const std::map<std::string, std::string> places{
      {"_StoriesSelection", "storyselection"},      {"Store", "store"},
      {"ChapterStartScreen", "chapterstartscreen"}, {"ChapterEndScreen", "chapterend"},
      {"DownloadWAMScreen_1", "minigame"},          {"DownloadWAMScreen_2", "minigame"}};
  auto place = places.find(source);
  bool inChapter = IsStoryPlayScene(source);
  // The table goes first, then "ingame" for a play scene, and any other source is reported
  // unchanged. An empty source is judged by the active scene, so it becomes "ingame" during a
  // chapter and stays empty elsewhere.
  NoInternetPopupSource = place != places.end() ? place->second : inChapter ? "ingame" : source;
  NoInternetPopupButtton = button;
  UIManager::Instance()->ShowNoInternetPopup(NoInternetPopupSource, Action::Free(&CloseNoInternet), button);
  return false;
}

void GameConstants::CloseNoInternet() {
  // While the chapter list is open, its curtain has to stay, and no closing is reported either.
  if (Scenes::FindNode("ChapterListPopup")) return;
  if (Node* curtain = Scenes::FindNode("BlackCurtain")) curtain->SetActive(false);
  const std::string& button = NoInternetPopupButtton;
  NetworkEvents::CloseNoInternetPopupEvent(NoInternetPopupSource, button.empty() ? "close" : button);
}

void GameConstants::SetPurchaseOptionScreenCount(const std::string& id) {
  auto& seen = *purchaseOptionScreens;
  // Keeps the ids in the order they were first seen.
  if (!Contains(seen, id)) seen.push_back(id);
}

bool GameConstants::IsFeatureUpdate() {
  const auto& news = GameData::gameConfigManager->gameConfig().newStories;
  // Only the front entry decides, and 100000 itself is not enough.
  return !news.empty() && news.front() > 100000;
}

}  // namespace vym
