#include "story/lines/AutoPlay.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/InChapterEvents.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Button.h"
#include "flow/Hold.h"
#include "state/GameConstants.h"
#include "story/lines/Writer.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoPopup.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

static const Synced<int> wasExplained{"AutoplayConcent"};

void AutoPlay::Describe(Description<AutoPlay, Component>& it) {
  it.Fields(FIELD(playGO), FIELD(pauseGO)).Operations(OPERATION(AutoPlayTap));
}
REGISTER(AutoPlay);

void AutoPlay::UpdateAutoPlaySpeed() {
  static constexpr std::pair<float, float> steps[] = {{1, 1}, {2, 4}, {3, 8}};
  for (auto [step, speed] : steps) {
    if (AutoPlaySpeed == step) Writer::writingspeedmultiplier = speed;
  }
}

// The last chapter may have been left while it was interrupted.
void AutoPlay::SetInfo() {
  SetState(isAutoPlayON);
  if (isAutoPlayON || autoplayState) StartAutoPlay();
  UpdateAutoPlaySpeed();
}

void AutoPlay::SetState(bool state) {
  if (playGO) playGO->SetActive(state);
  if (pauseGO) pauseGO->SetActive(!state);
}

void AutoPlay::StartAutoPlay() {
  isAutoPlayON = true;
  SetState(true);
  UpdateAutoPlaySpeed();
}

void AutoPlay::StopAutoPlay() {
  isAutoPlayON = false;
  UpdateAutoPlaySpeed();
  SetState(false);
}

// --- What opens over the chapter

// A tray may have hidden it just before it went on.
void AutoPlay::Enabled() {
  if (!isInterrupted && autoplayState) StartAutoPlay();
}

void AutoPlay::EachFrame() {
  std::optional<float> hold = flow::Hold::UntilAutoPlay();
  if (!hold && GameConstants::MenuOptionsShowing) hold = 0;
  std::optional<float> before = std::exchange(held, hold);
  if (hold && !before) AutoPlayInterrupted();
  if (!hold && before) AutoPlayUnInterrupted(*before);
}

void AutoPlay::AutoPlayInterrupted() {
  if (!isInterrupted) autoplayState = isAutoPlayON || (resumes && autoPlayCouroutine.IsRunning());
  isInterrupted = true;
  StopAutoPlayCouroutine();
  SetInteractable(false);
  StopAutoPlay();
}

void AutoPlay::AutoPlayUnInterrupted(float delay) {
  if (GameConstants::MenuOptionsShowing) return;
  StopAutoPlayCouroutine();
  resumes = autoplayState;
  autoPlayCouroutine = Start(Resume(delay));
}

Task AutoPlay::Resume(float delay) {
  isInterrupted = false;
  SetInteractable(true);
  if (delay > 0) co_await Seconds(delay);
  if (autoplayState) StartAutoPlay();
}

void AutoPlay::SetInteractable(bool on) const {
  if (auto* button = node->Get<Button>()) button->SetInteractable(on);
}

// --- The button

void AutoPlay::AutoPlayTap() {
  if (isAutoPlayON) {
    StopAutoPlay();
    autoplayState = false;
    return AutoPlayFirebaseEvents("stop");
  }
  if (wasExplained != 0) {
    StartAutoPlay();
    return AutoPlayFirebaseEvents("start");
  }
  wasExplained = 1;
  auto* question = PopupManager::Instance().Open<YesNoPopup>("AutoPlayConcentPopup");
  if (!question) return OnYesAutoPlay();
  auto text = [](const char* key) { return TextLocalization::Get(key); };
  question->SetInfoParamNo(text("autoplay"), text("autoplay_info_text1"), {this, &AutoPlay::OnYesAutoPlay},
                           {this, &AutoPlay::OnNoAutoPlay}, text("yes_small"), text("no_small"));
  InChapterEvents::TriggerAutoPlayPopupEvents("shown");
  question->Show();
}

void AutoPlay::OnYesAutoPlay() {
  InChapterEvents::TriggerAutoPlayPopupEvents("close", "yes");
  AutoPlayTap();
}

void AutoPlay::OnNoAutoPlay(std::string button_name) {
  InChapterEvents::TriggerAutoPlayPopupEvents("close", button_name);
  closePreAutoplay();
}

void AutoPlay::closePreAutoplay() {
  if (auto* question = PopupManager::Instance().GetPopupOfType<YesNoPopup>()) question->CloseSilently();
}

void AutoPlay::AutoPlayFirebaseEvents(const std::string& action) const {
  VymFireBaseHelper::LogFireBaseEvent("autoplay", {{"content_name", EventContext::StoryPartName()},
                                                   {"level", GameConstants::currentChapterNumber},
                                                   {"story_type", EventContext::GetCurrentStoryType()},
                                                   {"tap", action}});
}

}  // namespace vym
