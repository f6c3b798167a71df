#include "chapter/episodes/MicrodramaStoryPlayer.h"

#include "analytics/events/ChapterEndEvents.h"
#include "analytics/events/ChapterStartEvents.h"
#include "analytics/events/InChapterEvents.h"
#include "chapter/end/ChapterCompletePopup.h"
#include "chapter/end/FinishedChapter.h"
#include "chapter/episodes/MicrodramaProgressSlider.h"
#include "chapter/episodes/SeekTapCatcher.h"
#include "chapter/play/BegunChapter.h"
#include "chapter/play/GameSound.h"
#include "chapter/play/Pause.h"
#include "chapter/play/PauseUIScript.h"
#include "engine/app/Clock.h"
#include "engine/app/Settings.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/SceneUtils.h"
#include "ui/SoundManager.h"
#include "ui/ToggleImage.h"
#include "ui/popups/UIManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void MicrodramaStoryPlayer::Describe(Description<MicrodramaStoryPlayer, Component>& it) {
  it.Fields(FIELD(player), FIELD(progressSlider), FIELD(seekLayer), FIELD(BufferSpinner), FIELD(scaleToggle))
      .Operations(OPERATION(ToggleScaleMode));
}
REGISTER(MicrodramaStoryPlayer);

int MicrodramaStoryPlayer::GetLastEpisode() {
  auto story = G::ResolveStoryConfig(G::currentStoryNumber);
  return story && story->GetNumberOfParts() > 0 ? std::max(1, story->GetChapterCount(0)) : 5;
}

std::string MicrodramaStoryPlayer::GetEpisodeUrl() {
  int episode = std::min(std::max(1, *G::currentChapterNumber), GetLastEpisode());
  return fmt::format("{}/Zv/microdrama-mc/drama1/ep{:02}/master.m3u8", Settings::Address("contentServer"),
                     episode);
}

// --- The episode begins

void MicrodramaStoryPlayer::Created() {
  // One that was opened by itself counts as a launch.
  const std::vector<int>& stories = GameConfigManager::GetMicrodramaStoryIds();
  if (!G::IsMicrodramaStory() && !stories.empty()) Place::In(stories.front()).MakeCurrent();
  BegunChapter::KeepBooks(Place::Current());
  GameData::Save(true);
}

void MicrodramaStoryPlayer::Started() {
  G::levelStartTime = DateTime::Now();
  if (auto* sounds = SoundManager::Instance()) sounds->PauseMusic();
  player->happened.Add({this, &MicrodramaStoryPlayer::OnMediaEvent});
  Open(0);
}

void MicrodramaStoryPlayer::Open(double from) {
  SceneUtils::showChapterDetailsPopup(true, true);
  player->OpenMedia(GetEpisodeUrl(), from);
  detailsClosed = startLevelLogged = false;
  showing.Stop();
  showing = Start(ShowEpisode());
}

// Once its card could be read. One that takes too long is waited for in front of the empty picture, where the
// way home is open.
Task MicrodramaStoryPlayer::ShowEpisode() {
  constexpr double toRead = 1.5, patience = 20;
  co_await RealSeconds(toRead);
  double end = Clock::Real() + patience - toRead;
  co_await Until([this, end] { return player->IsOpen() || Clock::Real() >= end; });
  SceneUtils::hideChapterDetailsPopup();
  G::isDetailsShown = true;
  detailsClosed = true;
}

void MicrodramaStoryPlayer::OnMediaEvent(MediaEvent what) {
  if (what == MediaEvent::Error) return HandlePlaybackError();
  if (what == MediaEvent::FinishedPlaying) return ShowReward();
  if (what != MediaEvent::FirstFrameReady || std::exchange(startLevelLogged, true)) return;
  ChapterStartEvents::StartLevelFirebaseEvents(G::StartLevelSource);
  seekLayer->TryShowSeekTutorial();
}

// --- While it is watched

bool MicrodramaStoryPlayer::IsShown() const {
  return detailsClosed && player->IsOpen() && !showingError && !rewardShown && !Pause::paused;
}

void MicrodramaStoryPlayer::EachFrame() {
  progressSlider->node->SetActive(IsShown());
  bool isWatched = detailsClosed && !rewardShown && !Pause::paused && !isAway && !progressSlider->IsDragged();
  if (isWatched && !showingError) {
    player->Play();
  } else {
    player->Pause();
  }
  player->SetMuted(!GameSound::IsOn());
  constexpr float soon = 0.3f;  // most places are there at once: no flicker for these
  waited = isWatched && !player->IsLive() ? waited + Clock::UnscaledDelta() : 0;
  BufferSpinner->SetActive(waited > soon);
}

void MicrodramaStoryPlayer::Seek(double seconds) {
  player->Seek(seconds);
  seekLayer->HideSeekTutorial();
}

void MicrodramaStoryPlayer::ToggleScaleMode() {
  if (rewardShown || showingError) return;
  scaleToCrop = !scaleToCrop;
  player->SetCropped(scaleToCrop);
  scaleToggle->ToggleImageTo(scaleToCrop ? 0 : 1);
  InChapterEvents::TriggerFullScreenButtonEvents(scaleToCrop ? "zoom_in" : "zoom_out");
}

bool MicrodramaStoryPlayer::OnBackKey() {
  if (!rewardShown) PauseUIScript::Open();
  return true;
}

void MicrodramaStoryPlayer::SaveAndExitFunction() {
  ChapterEndEvents::SaveExitAnalyticsEvents();
  ChapterEndEvents::AbandonLevelFirebaseEvents("save_exit");
  SceneUtils::GoHome();
}

// No frame runs in the background: what is heard has to stop now.
void MicrodramaStoryPlayer::FocusChanged(bool focused) {
  isAway = !focused;
  resuming.Stop();
  if (isAway) {
    progressSlider->EndDrag();
    player->Pause();
  } else if (player->IsOpen()) {
    resuming = Start(ResumePlayback());
  }
}

// Devices take much from whoever is not in front. What doesn't go on by itself is opened again, at the same
// second.
Task MicrodramaStoryPlayer::ResumePlayback() {
  constexpr double patience = 3, patienceAfterwards = 12;
  auto goesOn = [this](double seconds) {
    return Until([this, end = Clock::Real() + seconds] {
      return !player->IsPlaying() || player->IsLive() || Clock::Real() >= end;
    });
  };
  co_await NextFrame();
  co_await goesOn(patience);
  if (!player->IsPlaying() || player->IsLive()) co_return;
  player->OpenMedia(GetEpisodeUrl(), player->Time());
  player->Play();
  co_await goesOn(patienceAfterwards);
  if (player->IsPlaying() && !player->IsLive()) HandlePlaybackError();
}

// --- It breaks

void MicrodramaStoryPlayer::HandlePlaybackError() {
  if (rewardShown || std::exchange(showingError, true)) return;
  showing.Stop();
  resuming.Stop();
  SceneUtils::hideChapterDetailsPopup();
  detailsClosed = true;
  Start(ShowErrorPopup());
}

// Between two of them there is a moment in which the buttons above the picture lead home.
Task MicrodramaStoryPlayer::ShowErrorPopup() {
  constexpr double moment = 3;
  co_await Until([end = triedAgainAt + moment] { return Clock::Real() >= end; });
  UIManager::Instance()->ShowNoInternetPopup("microdrama", {this, &MicrodramaStoryPlayer::RetrySameEpisode},
                                             "");
}

void MicrodramaStoryPlayer::RetrySameEpisode() {
  triedAgainAt = Clock::Real();
  if (!G::NetAvailable()) {
    Start(ShowErrorPopup());
    return;
  }
  showingError = false;
  Open(player->Time());
}

// --- It ends

void MicrodramaStoryPlayer::ShowReward() {
  if (showingError || std::exchange(rewardShown, true)) return;
  if (auto* sounds = SoundManager::Instance()) sounds->ResumeMusic();
  Action finish = Action::Free(&FinishedChapter::KeepBooks);
  if (ChapterCompletePopup::Offer({this, &MicrodramaStoryPlayer::LoadChapterEnd}, finish)) return;
  finish();
  LoadChapterEnd();
}

void MicrodramaStoryPlayer::LoadChapterEnd() {
  player->CloseMedia();
  Scenes::Load("ChapterEndScreen");
}

}  // namespace vym
