#include "chapter/end/ChapterEnd.h"

#include "accounts/AppRequestReview.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/VymFirebaseConstants.h"
#include "browse/opening/ChapterPrice.h"
#include "chapter/end/ChapterEndPlay.h"
#include "chapter/end/EndscreenInfo.h"
#include "economy/wallet/StoreConstants.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "remote/values/DynamicConstants.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "story/saves/SaveScript.h"
#include "story/stage/CameraManager.h"
#include "ui/SoundManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using Events = VymFirebaseConstants;

void ChapterEnd::Describe(Description<ChapterEnd, Component>& it) {
  it.Fields(FIELD(headerPanel), FIELD(chapterDetails), FIELD(footerPanel), FIELD(MoveIcon), FIELD(MoveText),
            FIELD(endscreenInfo))
      .Operations(OPERATION(OnNext), OPERATION(Replay), OPERATION(Home));
}
REGISTER(ChapterEnd);

void ChapterEnd::Started() {
  auto config = G::ResolveStoryConfig(G::currentStoryNumber);
  partCount = config ? config->GetNumberOfParts() : 1;
  finishedPart = G::currentPlayingStoryPart;
  finishedChapter = G::currentChapterNumber;
  islastchapter = finishedChapter >= G::numberofChapters();
  CameraManager::Instance()->SetEnabled(false);
  KeepBooks();
  UpdateValues();
  endscreenInfo->SetInfo(checkStoryEnded());
  SlideIn();
  if (checkStoryEnded()) {
    G::AddtoStoryCompleteList(G::currentStoryNumber);
    Events::TriggerStoryCompleteEvents();
    StoryIds playing = G::ContinuePlayingList;
    std::erase(playing, int(G::currentStoryNumber));
    G::ContinuePlayingList = playing;
  }
  GameManager::Save(true);
  NextMoveicon();
  if (auto* sounds = SoundManager::instance->Get()) sounds->ResumeMusic();
  StoreConstants::MoveDeductionCallback->Add({this, &ChapterEnd::ShowMoves});
  AppRequestReview::OnRateUsPopupClose->Add({this, &ChapterEnd::Continue});
}

void ChapterEnd::KeepBooks() {
  int story = G::currentStoryNumber, chapter = G::combinedChapterNumber();
  G::OnSessionPlayedChapterCount += 1;
  SessionCompletedChapters += 1;
  G::FTUEChapterCompleteCount += 1;
  if (auto* saves = SaveScript::instance->Get()) saves->DeleteSaves();
  G::isRewind = false;
  G::SetRecentCompletedChapter(story, chapter);
  ChapterComepleteModule::UpdateProgress(1);
  G::open_settings_source = "chapter_end";
  G::SetLevelProgress(story, 0, LevelProgress::TYPE::PLAYING);
  G::ResetHairVideosRewardsCounts();
  G::SetChapterCompleted();
  VymFireBaseHelper::LogFireBaseEvent(
      "screen", {{"story_type", Events::GetCurrentStoryType()},
                 {"end_screen", fmt::format("{} {}", G::getStoryName(), finishedPart)}});
  if (islastchapter && finishedPart == 1 && partCount > 1) FinishPart();
  G::totalGameplays += 1;
  VymFireBaseHelper::LogFireBaseEvent("gameplay_completed_level",
                                      {{"story_type", Events::GetCurrentStoryType()},
                                       {"content_name", G::GetLastPlayedContentName()},
                                       {"gplay_count", G::totalGameplays}});
}

void ChapterEnd::FinishPart() const {
  G::isStoryPartCompleted = true;
  VymFireBaseHelper::LogFireBaseEvent(
      "unlock_story_part",
      {{"content_name", G::getStoryName()}, {"level", finishedChapter}, {"story_part", 2}});
}

void ChapterEnd::UpdateValues() {
  if (finishedChapter >= G::LastCompletedChapter) G::LastCompletedChapter = finishedChapter;
  if (!islastchapter) {
    G::currentChapterNumber = finishedChapter + 1;
    return;
  }
  G::LastPlayedChapter = 1;
  G::currentChapterNumber = 1;
  if (partCount == 1) return;
  G::currentSelectedStoryPart = finishedPart == 1 ? 2 : 1;
  if (finishedPart != 1) G::currentChapterNumber.Of(G::currentStoryNumber, 1) = 1;
}

void ChapterEnd::ResetValues() {
  G::currentPlayingStoryPart = finishedPart;
  G::currentSelectedStoryPart = finishedPart;
  G::currentChapterNumber = finishedChapter;
}

// --- What the next chapter costs

void ChapterEnd::NextMoveicon() {
  ShowMoves();
  if (MoveIcon->IsActive()) Events::DisplayNextOnLevelEndEvent();
}

void ChapterEnd::ShowMoves() {
  int part = partCount > 1 && islastchapter ? 2 : finishedPart;
  int cost = ChapterPrice::Of(G::GetCombinedChapterNumber(part));
  MoveIcon->SetActive(cost > 0);
  MoveText->SetText(std::to_string(cost));
}

// --- The buttons

bool ChapterEnd::CanShowRateUs() const {
  return (SessionCompletedChapters == 1 || SessionCompletedChapters == 3) && !AppRequestReview::hasRated;
}

void ChapterEnd::OnNext() {
  if (!checkStoryEnded() && CanShowRateUs()) return AppRequestReview::RequestNativeReviewAndContinue();
  Continue();
}

// May run again when the start was refused: it goes by what was finished, not by what is current.
void ChapterEnd::Continue() {
  bool locked = MoveIcon->IsActive();
  int story = G::currentStoryNumber;
  if (!islastchapter && !DynamicConstants::IsChapterUnlocked(story, G::combinedChapterNumber())) {
    Events::TriggerLevelContinueEvents(false);
    return GoHome();
  }
  start_level_source = "end_screen_next";
  if (checkStoryEnded()) {
    G::currentSelectedStoryPart = 1;
    G::currentChapterNumber = 1;
    GoHome();
  } else {
    G::select_content_source = "end_screen";
    if (islastchapter) {
      G::currentSelectedStoryPart = 2;
      G::currentPlayingStoryPart = 2;
      G::currentChapterNumber = 1;
      Events::SelectContentFirebaseEvents(story, 2, "unlocked", "end_screen");
    }
    PlayNextFromEnd();
  }
  (*Events::storyCompleteActions)["button_name"] = "next";
  Events::TriggerLevelContinueEvents(locked);
}

void ChapterEnd::PlayNextFromEnd() {
  if (auto* launcher = node->Get<ChapterEndPlay>()) launcher->Play(false);
}

void ChapterEnd::Replay() {
  ResetValues();
  if (auto* saves = SaveScript::instance->Get()) saves->DeleteSaves();
  Events::ReplayLevelFirebaseEvents("end_screen");
  start_level_source = "end_screen_replay";
  if (auto* launcher = node->Get<ChapterEndPlay>()) launcher->Play(true);
}

void ChapterEnd::Home() {
  (*Events::storyCompleteActions)["button_name"] = "home";
  Events::AbandonLevelFirebaseEvents("end_screen_home");
  Events::HomeLevelFirebaseEvents("end_screen_home");
  GoHome();
}

void ChapterEnd::GoHome() const { Scenes::Load("_StoriesSelection"); }

void ChapterEnd::SlideIn() {
  struct Part {
    Node* area;
    float from, delay;
  };
  for (const Part& part :
       {Part{chapterDetails, -2000, 0}, {headerPanel, 300, 0.5f}, {footerPanel, -400, 0.5f}}) {
    Vec2 place = part.area->AnchoredPosition();
    part.area->SetAnchoredPosition(place + Vec2{0, part.from});
    Tween::Move(part.area, place, 0.5f).Eased(Ease::OutBack).Delayed(part.delay);
  }
}

}  // namespace vym
