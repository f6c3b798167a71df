#include "analytics/EventContext.h"

#include "engine/files/Preferences.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

static constexpr const char* playAndEarnKey = "PlayAndEarnPopupCount";

int EventContext::GetPlayAndEarnPopupCount() { return Preferences::GetInt(playAndEarnKey); }

void EventContext::SetPlayAndEarnPopupCount(int count) {
  Preferences::SetInt(playAndEarnKey, count);
  Preferences::Flush();
}

// Before the first chapter of a run, the current story is one that nobody has chosen.
static bool IsChosen(int story) {
  return story != 1 || G::currentStoryNumber != 1 || !G::lastStoryPlayedThisSession->empty();
}

std::string EventContext::StoryName(const Place& chapter) {
  return IsChosen(chapter.story) ? G::getStoryName(chapter.story) : "no_story";
}

std::string EventContext::StoryPartName(const Place& chapter) {
  std::string name = StoryName(chapter);
  return IsChosen(chapter.story) ? fmt::format("{}_{}", name, chapter.part) : name;
}

std::string EventContext::GetStoryType(int story) {
  auto config = G::GetStoryConfig(story);
  if (!IsChosen(story) || !config) return "no_story";
  static constexpr std::array labels{"visual_story", "text_story", "mini_story", "microdrama"};
  return labels[size_t(config->GetStoryType())];
}

std::string EventContext::GetCurrentStoryType() { return GetStoryType(Place::Topic().story); }

Place EventContext::Told() {
  Place topic = Place::Topic(), ended = Place::Ended();
  return topic.story == ended.story ? ended : topic;
}

int EventContext::GetLevelNumber() {
  Place told = Told();
  return told == Place::Current() ? *G::LastActiveCombinedChapter : told.Combined();
}

std::string EventContext::BodyType() { return G::selectedBodyType == 1 ? "plus_size" : "default"; }

std::string EventContext::Rewound() { return GameConstants::isRewind ? "yes" : "no"; }

int EventContext::GetParallelTrack() {
  int story = G::currentStoryNumber;
  return G::ParallelTrack.Of(story, *G::ParallelTrackOf.Of(story, G::combinedChapterNumber()));
}

OpenScreens EventContext::Screens() {
  OpenScreens screens;
  for (const ToldInEvents* open : Scenes::FindAll<ToldInEvents>()) open->Tell(screens);
  return screens;
}

OpenScreens EventContext::ScreensForAds() {
  OpenScreens screens = Screens();
  if (!cachedMiniGameType->empty()) screens.minigame = cachedMiniGameType;
  if (cachedMiniGameLevel >= 0) screens.minigameLevel = cachedMiniGameLevel;
  return screens;
}

std::string EventContext::DiscountStep() {
  int step = Screens().discountStep;
  return step > 0 ? fmt::format("rvd_{}", step) : "";
}

// The screens that events call by another name.
static std::string LoadedScreen() {
  static constexpr std::pair<const char*, const char*> labels[] = {
      {"Store", "store"},
      {"_StoriesSelection", "home_screen"},
      {"ChapterStartScreen", "level_select_play"},
      {"ChapterEndScreen", "levelend"}};
  for (auto [scene, label] : labels) {
    if (Scenes::IsLoaded(scene)) return label;
  }
  return "";
}

std::string EventContext::GetSceneNameForAnalytics() {
  std::string screen = LoadedScreen();
  if (!screen.empty()) return screen;
  OpenScreens open = Screens();
  if (!open.rewardsHub.empty()) return open.rewardsHub;
  return open.interim ? "interim" : "ingame";
}

std::string EventContext::TriggerSource() {
  std::string screen = LoadedScreen();
  if (screen == "store") return Screens().store;
  return screen.empty() ? "ingame" : screen;
}

std::string EventContext::GetInGameSource() {
  if (Scenes::FindNode("CustomizationUI")) return "avatar";
  return Scenes::FindNode("DressSelectionUI") ? "dressup" : "ingame";
}

bool EventContext::IsStorySceneActive() {
  return Letters::Lower(G::ActiveSceneName()).find("story") != std::string::npos;
}

int EventContext::GetTop10Rank() {
  std::vector<int> top = DynamicConstants::GetGenreData(GameConfig::Categories::TOP10).stories;
  auto place = std::ranges::find(top, int(G::currentStoryNumber));
  return place == top.end() ? 0 : int(place - top.begin()) + 1;
}

std::map<std::string, std::string> EventContext::DivideLongString(const std::string& prefix,
                                                                  const std::string& input,
                                                                  int DivideLength) {
  std::map<std::string, std::string> pieces;
  for (size_t from = 0; from < input.size();) {
    size_t comma = input.find(',', from + size_t(std::max(1, DivideLength)) - 1);
    size_t end = comma == input.npos ? input.size() : comma + 1;
    pieces[prefix + std::to_string(pieces.size() + 1)] = input.substr(from, end - from);
    from = end;
  }
  return pieces;
}

void EventContext::UpdateCachedMiniGameValues() {
  OpenScreens open = Screens();
  cachedMiniGameType = open.minigame;
  cachedMiniGameLevel = open.minigameLevel;
}

void EventContext::ForgetMiniGame() {
  cachedMiniGameType = "";
  cachedMiniGameLevel = -1;
}

void EventContext::CacheJustPlayedMiniGameForAds(int zeroBasedLevelIndex, const std::string& minigameType) {
  CacheJustPlayedMiniGameDisplayLevelForAds(zeroBasedLevelIndex < 0 ? -1 : zeroBasedLevelIndex + 1,
                                            minigameType);
}

void EventContext::CacheJustPlayedMiniGameDisplayLevelForAds(int displayLevel,
                                                             const std::string& minigameType) {
  std::string played = minigameType.empty() ? GetMiniGameType() : minigameType;
  if (!played.empty()) cachedMiniGameType = played;
  if (displayLevel > 0) cachedMiniGameLevel = displayLevel;
}

}  // namespace vym
