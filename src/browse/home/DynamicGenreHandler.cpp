#include "browse/home/DynamicGenreHandler.h"

#include <map>

#include "analytics/events/HomeEvents.h"
#include "browse/home/StorySelectionUIScript.h"
#include "browse/home/panels/GenrePanel.h"
#include "browse/home/panels/MoodLandingPanel.h"
#include "browse/home/rows/AlsoPlayGenre.h"
#include "browse/home/rows/BannerListScript.h"
#include "browse/home/rows/CategoryList.h"
#include "browse/home/rows/ComingSoonGenre.h"
#include "browse/home/rows/GenreUIScript.h"
#include "browse/home/rows/LatestStoryGenre.h"
#include "browse/home/rows/LiveOpsCategory.h"
#include "browse/home/rows/MoodRetroGenre.h"
#include "browse/home/rows/MyLibraryGenre.h"
#include "browse/home/rows/ShareGenre.h"
#include "browse/home/rows/TopChartScript.h"
#include "economy/offers/Promotions.h"
#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/LiveOpsManager.h"
#include "start/GameManager.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using Categories = GameConfig::Categories;

static const GameConfig& Home() { return GameData::gameConfigManager->gameConfig(); }

void DynamicGenreHandler::Describe(Description<DynamicGenreHandler, Component>& it) {
  it.Fields(FIELD(StoryContainer), FIELD(genrePanel), FIELD(moodLandingPanel))
      .Operations(OPERATION(ReloadContent));
}
REGISTER(DynamicGenreHandler);

void DynamicGenreHandler::Enabled() {
  TextLocalization::LocalizationChanged->Add({this, &DynamicGenreHandler::ReloadContent});
}

// --- The rows

void DynamicGenreHandler::StartContentLoad() {
  loading.Stop();
  loading = Start(LoadContent());
}

void DynamicGenreHandler::ReloadContent() {
  genrePanel->HideGenrePanel();
  moodLandingPanel->Hide();
  StoryContainer->DestroyChildren();
  StartContentLoad();
}

Task DynamicGenreHandler::LoadContent() {
  if (ReopenPanel()) co_await NextFrame();
  rows = 0;
  bool isOnTop = true, hasWays = false;
  for (Categories category : std::vector(Home().categoryOrder)) {
    if (rows >= 3) co_await NextFrame();
    // Missions and rewards stand below the first row, or below the banners and what is being read.
    bool belongsOnTop = category == Categories::BANNERS || category == Categories::CONTINUE_PLAYING;
    if (rows > 0 && !(isOnTop && belongsOnTop) && !std::exchange(hasWays, true)) AddWays();
    if (!AddRow(category)) continue;
    isOnTop = isOnTop && belongsOnTop;
    if (rows++ == 0) node->Need<StorySelectionUIScript>()->BeginWith(category);
  }
  if (!hasWays) AddWays();
}

void DynamicGenreHandler::AddWays() const {
  Template::Find("UI/StorySelection/Ways").Instantiate(StoryContainer);
}

bool DynamicGenreHandler::AddRow(Categories category) {
  using Handler = DynamicGenreHandler;
  static const std::map<Categories, bool (Handler::*)()> rows = {
      {Categories::BANNERS, &Handler::AddBanners},
      {Categories::CONTINUE_PLAYING, &Handler::AddContinuePlaying},
      {Categories::EDITOR_CHOICE, &Handler::AddEditorChoice},
      {Categories::TOP_CHARTS, &Handler::AddTopCharts},
      {Categories::LATEST_STORIES, &Handler::AddLatestStories},
      {Categories::COMING_SOON, &Handler::AddComingSoon},
      {Categories::MOOD_RETRO, &Handler::AddMoodRetro},
      {Categories::LIVEOPS, &Handler::AddLiveOps},
      {Categories::CATEGORY_LIST, &Handler::AddCategoryList},
      {Categories::MYLIBRARY, &Handler::AddLibrary},
      {Categories::ALSO_PLAY, &Handler::AddAlsoPlay},
      {Categories::SHARE, &Handler::AddShare}};
  auto row = rows.find(category);
  return row == rows.end() ? AddGenre(Of(category)) : (this->*row->second)();
}

bool DynamicGenreHandler::AddGenre(const StoryOrder& list) {
  if (list.stories.empty()) return false;
  NewRow<GenreUIScript>("DynamicGenreList")->SetInfo(list, {this, &DynamicGenreHandler::OpenGenrePanel});
  return true;
}

bool DynamicGenreHandler::AddContinuePlaying() {
  StoryOrder list = Of(Categories::CONTINUE_PLAYING);
  if (list.stories.empty()) return false;
  auto* row = NewRow<GenreUIScript>("ContinuePlayingList");
  OpenStoryList openAll = {this, &DynamicGenreHandler::OpenGenrePanel};
  if (DynamicConstants::ContinuePlayingShowThumbs()) {
    row->SetInfo(list, openAll);
  } else {
    row->SetInfoAsSliver(list, openAll);
  }
  return true;
}

bool DynamicGenreHandler::AddEditorChoice() {
  StoryOrder list = Of(Categories::EDITOR_CHOICE);
  if (!AddGenre(list)) return false;
  HomeEvents::TriggerRSEvents(list.stories);
  return true;
}

bool DynamicGenreHandler::AddBanners() {
  if (Offered(Home().bannerOrder).empty()) return false;
  NewRow<BannerListScript>("BannerList")->SetInfo(Home().bannerOrder, "header_thumbnail", rows == 0);
  return true;
}

bool DynamicGenreHandler::AddTopCharts() {
  StoryOrder list = Of(Categories::TOP_CHARTS);
  if (list.stories.empty()) return false;
  NewRow<TopChartScript>("Topcharts")->SetInfo(list);
  return true;
}

bool DynamicGenreHandler::AddLatestStories() {
  StoryOrder list = Of(Categories::LATEST_STORIES);
  if (list.stories.empty()) return false;
  NewRow<LatestStoryGenre>("LatestStoryGenre")->SetInfo(list, {this, &DynamicGenreHandler::OpenGenrePanel});
  return true;
}

bool DynamicGenreHandler::AddComingSoon() {
  std::vector<int> announced = Home().comingsoonList;
  std::erase_if(announced, &StoryShelf::IsReadable);  // it is out by now
  if (announced.empty()) return false;
  NewRow<ComingSoonGenre>("ComingSoon")->SetInfo(announced);
  return true;
}

bool DynamicGenreHandler::AddMoodRetro() {
  auto* row = NewRow<MoodRetroGenre>("MoodRetroGenre");
  if (row->SetInfo(Home().moodRetroOrder, {this, &DynamicGenreHandler::OpenMoodRetroChild})) return true;
  Destroy(row->node);
  return false;
}

bool DynamicGenreHandler::AddLiveOps() {
  LiveOpsManager* events = *GameManager::liveOpsManager;
  if (!events || !events->isEventEnabled || !events->IsEventReady() || !IsOffered(events->data->storyID)) {
    return false;
  }
  NewRow<LiveOpsCategory>("LiveOpsCatPrefab")->SetInfo(events->data->storyID);
  return true;
}

bool DynamicGenreHandler::AddCategoryList() {
  NewRow<CategoryList>("CategoryList")
      ->SetInfo(Home().categoryListOrder, {this, &DynamicGenreHandler::OpenGenrePanel});
  return true;
}

bool DynamicGenreHandler::AddLibrary() {
  NewRow<MyLibraryGenre>("MyLibraryPrefab")->SetInfo({this, &DynamicGenreHandler::OpenGenrePanel});
  return true;
}

bool DynamicGenreHandler::AddAlsoPlay() {
  return !FetchAlsoPlay::slots->empty() && NewRow<AlsoPlayGenre>("AlsoPlayNew");
}

bool DynamicGenreHandler::AddShare() {
  NewRow<ShareGenre>("Share")->SetInfo("home");
  return true;
}

// --- The panels

void DynamicGenreHandler::OpenGenrePanel(StoryOrder genre, std::string source) {
  genrePanel->SetupGenrePanelUI(genre, source);
}

void DynamicGenreHandler::OpenMoodRetroChild(Categories child) {
  if (child == Categories::WHATS_YOUR_MOOD) {
    if (!moodLandingPanel->Show(Home().moodOrder)) Log::Warning("there is no story for any mood");
    return;
  }
  StoryOrder list = Of(child);
  if (!list.stories.empty()) OpenGenrePanel(list, KeyOf(child));
}

bool DynamicGenreHandler::ReopenPanel() {
  static constexpr std::array storyScreens{"DownloadWAMScreen_1", "DownloadWAMScreen_2",
                                           "ChapterStartScreen"};
  const GameManager* game = GameManager::Instance();
  std::vector<std::string> visited = game ? game->scenesLoadedOrder : std::vector<std::string>();
  if (visited.size() < 2) return false;
  bool wantsHome = std::exchange(*G::fromHomeButton, false);
  if (wantsHome || !Contains(storyScreens, visited[visited.size() - 2])) {
    GenrePanel::lastGenreID = Categories::NONE;
    GenrePanel::lastMoodId->clear();
    return false;
  }
  if (TryRestoreMoodGrid()) return true;
  static const std::map<Categories, const char*> sources = {
      {Categories::FAVOURITE_STORIES, "mylibrary_favorite"},
      {Categories::COMPLETED_STORIES, "mylibrary_completed"}};
  Categories last = GenrePanel::lastGenreID;
  if (last == Categories::NONE || last == Categories::WHATS_YOUR_MOOD) return false;
  auto source = sources.find(last);
  OpenGenrePanel(Of(last), source == sources.end() ? "" : source->second);
  return true;
}

bool DynamicGenreHandler::TryRestoreMoodGrid() {
  auto mood = std::ranges::find(Home().moodOrder, *GenrePanel::lastMoodId, &MoodOrder::moodId);
  if (mood == Home().moodOrder.end() || !moodLandingPanel->Show(Home().moodOrder)) return false;
  moodLandingPanel->OpenMoodGrid(*mood);
  return true;
}

}  // namespace vym
