#include "browse/opening/StoryPlayHandler.h"

#include "analytics/VymFirebaseConstants.h"
#include "browse/opening/ChapterPrice.h"
#include "browse/opening/ChapterSelectionPopup.h"
#include "browse/opening/LoadStoryScene.h"
#include "browse/opening/StoryStartInfoPopup.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "remote/values/DynamicConstants.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/SceneUtils.h"
#include "ui/popups/OKPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UIManager.h"
#include "ui/texts/LanguageManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using Progress = LevelProgress::TYPE;

static const Synced<bool> ftueStartLevel{"ftue_start_level"};

void StoryPlayHandler::Describe(Description<StoryPlayHandler, Component>& it) { it.Fields(FIELD(LoadStory)); }
REGISTER(StoryPlayHandler);

bool StoryPlayHandler::IsContinuePlayingStory(int ID) {
  auto playing = DynamicConstants::GetGenreData(GameConfig::Categories::CONTINUE_PLAYING).stories;
  return Contains(playing, ID);
}

void StoryPlayHandler::OnPlayStory(int _storyID, const std::string& _source, int _storyPart) {
  config = G::ResolveStoryConfig(_storyID);
  source = _source;
  storyID = _storyID;
  storyPart = _storyPart;
  Play();
}

void StoryPlayHandler::Play() {
  if (!LoadStoryScene::IsHere(storyID)) return ShowNotHere();
  auto& answered = *LanguageManager::OnNoLanguageAvailableResponse;
  answered.Remove({this, &StoryPlayHandler::OnNoLanguageResponse});
  if (!LanguageManager::IsLanguageAvailable(storyID, G::currentLanguage)) {
    return answered.Add({this, &StoryPlayHandler::OnNoLanguageResponse});
  }
  G::currentStoryNumber = storyID;
  if (G::IsMicrodramaStory()) PrepareMicrodramaLaunch();
  if (G::currentChapterNumber == 0) G::currentChapterNumber = 1;
  if (!PopupManager::Instance().GetPopupOfType<ChapterSelectionPopup>()) {
    bool released = DynamicConstants::IsChapterUnlocked(storyID, G::combinedChapterNumber());
    VymFirebaseConstants::StoryContentCombinedFirebaseEvents(storyID, G::currentPlayingStoryPart,
                                                             released ? "unlocked" : "locked", source);
  }
  int level = G::GetLevelProgress(storyID, Progress::UNLOCK);
  if (G::IsMicrodramaStory() && !G::isMovesGiven) {
    VymFirebaseConstants::AwardMoves();
    G::isMovesGiven = true;
  }
  if (level > 0 || BeginStory(level)) DecideHowToOpenStory(level);
}

void StoryPlayHandler::OnNoLanguageResponse(bool response) {
  LanguageManager::OnNoLanguageAvailableResponse->Remove({this, &StoryPlayHandler::OnNoLanguageResponse});
  if (!response) return;
  G::ChangeLanguage("English");
  TextLocalization::LocalizationChanged->Raise();
  Play();
}

void StoryPlayHandler::ShowNotHere() {
  if (auto* notice = PopupManager::Instance().Open<OKPopup>("OKPopup")) {
    notice->SetInfo(LocalizeConstants::StoryLocalized(storyID), TextLocalization::Get("story_coming_soon"));
    notice->Show();
  }
}

// Episodes always begin with the first part.
void StoryPlayHandler::PrepareMicrodramaLaunch() {
  G::currentSelectedStoryPart = 1;
  G::currentPlayingStoryPart = 1;
  storyPart = 1;
}

bool StoryPlayHandler::BeginStory(int level) {
  if (!DynamicConstants::CanPlayWithCurrentNetworkStatus()) {
    ShowOfflinePopup();
    return false;
  }
  if (G::isMovesGiven) return true;
  if (config && config->IsMiniStory()) {
    G::isMovesGiven = true;
    return true;
  }
  if (auto* intro = PopupManager::Instance().Open<StoryStartInfoPopup>("StoryStartInfoPopup")) {
    intro->SetInfo(storyID, {this, &StoryPlayHandler::GrantMoves, level}, source);
    intro->Show();
    return false;
  }
  VymFirebaseConstants::AwardMoves();
  G::isMovesGiven = true;
  return true;
}

void StoryPlayHandler::GrantMoves(int level) {
  VymFirebaseConstants::AwardMoves();
  G::isMovesGiven = true;
  DecideHowToOpenStory(level);
}

bool StoryPlayHandler::OffersChapters(int level) const {
  static constexpr std::array direct{"story_recommendation_popup", "ftue_story_recommendation_popup",
                                     "chapter_select", "chapter_list", "incomplete_part_2_popup_playnow"};
  if (Contains(direct, source)) return false;
  if (config && config->IsMiniStory()) return false;
  bool episodes = G::IsMicrodramaStory(storyID);
  if (episodes && G::GetLastCompletedChapter(storyID, 1) <= 0) return false;
  if (level > 0) return true;
  const auto& news = GameManager::gameConfigManager->gameConfig().newStories;
  bool isNew = Contains(news, storyID);
  return !isNew && (episodes || (config && config->IsDownloadable()));
}

void StoryPlayHandler::DecideHowToOpenStory(int level) {
  PopupManager& popups = PopupManager::Instance();
  if (OffersChapters(level) && !popups.GetPopupOfType<ChapterSelectionPopup>()) {
    if (auto* chapters = popups.Open<ChapterSelectionPopup>("ChapterSelectionPopup")) {
      chapters->SetInfo(this, source);
      return chapters->Show();
    }
  }
  checkforMoves();
}

void StoryPlayHandler::checkforMoves() {
  G::currentPlayingStoryPart = storyPart;
  if (!ChapterPrice::CanPay()) return OutOfCurrencyPopup::ShowOutofMoves(G::RVP_InGameMoves, source);
  ChapterPrice::Pay();
  SetStartLabels();
  LoadScene();
}

// The very first start of a chapter is told as such, and where it came from beside it.
void StoryPlayHandler::SetStartLabels() {
  if (ftueStartLevel.Exists()) {
    G::StartLevelSource = source;
    return;
  }
  G::StartLevelSource = "ftue_start_level";
  ftueStartLevel = true;
  G::start_ftue_level_source = source;
}

void StoryPlayHandler::LoadScene() {
  bool mayPlay =
      G::IsMicrodramaStory() ? G::NetAvailable() : DynamicConstants::CanPlayWithCurrentNetworkStatus();
  mayPlay ? StartLoadingStory() : ShowOfflinePopup();
}

void StoryPlayHandler::StartLoadingStory() {
  SceneUtils::showChapterDetailsPopup(false, false);
  LoadStory->StartLoading();
}

void StoryPlayHandler::ShowOfflinePopup() { UIManager::Instance()->ShowNoInternetPopup(source, {}, ""); }

}  // namespace vym
