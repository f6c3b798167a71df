#include "chapter/play/PauseUIScript.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/ChapterEndEvents.h"
#include "analytics/events/InChapterEvents.h"
#include "browse/chapters/ChapterListScript.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "chapter/play/ChapterPausePlay.h"
#include "chapter/play/GameSound.h"
#include "chapter/play/StoryScript.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Slider.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/lines/AutoPlay.h"
#include "story/saves/SaveManager.h"
#include "story/saves/SaveScript.h"
#include "ui/SceneUtils.h"
#include "ui/ToggleImage.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoPopup.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void PauseUIScript::Describe(Description<PauseUIScript, MessagePopup>& it) {
  it.Fields(FIELD(autoPlaySlider), FIELD(Sound), FIELD(storyThumbImage), FIELD(chapterName),
            FIELD(chaptersText), FIELD(AutoPlayPanel))
      .Operations(OPERATION(Resume), OPERATION(Home), OPERATION(Replay), OPERATION(OnSoundToggle),
                  OPERATION(OnAutoPlayChange), OPERATION(OpenChapterList), OPERATION(Settings));
}
REGISTER(PauseUIScript);

void PauseUIScript::Open() {
  StoryScript::IgnoreAppStateCallback = true;
  if (auto* pause = PopupManager::Instance().Open<PauseUIScript>("PausePopup")) {
    pause->SetInfo();
    pause->Show();
  }
}

void PauseUIScript::SetInfo() {
  int story = G::currentStoryNumber;
  auto config = G::ResolveStoryConfig(story);
  if (config) config->SetBanner(1, storyThumbImage);
  LocalizeConstants::SetDescription(titleText, LocalizeConstants::StoryLocalized(story));
  chapterName->SetText(ChapterDetailConstants::GetChapterName(story, G::combinedChapterNumber()));
  chaptersText->SetText(LocalizeConstants::ChaptersLocalized());
  AutoPlayPanel->SetActive(!G::IsMicrodramaStory());
}

void PauseUIScript::Show() {
  ShowAutoPlaySpeed();
  G::open_settings_source = "pause_screen";
  InChapterEvents::TriggerPauseEvents();
  ShowSound(GameSound::IsOn());
  GameSound::OnTurned->AddOnce({this, &PauseUIScript::ShowSound});
  MessagePopup::Show();
}

void PauseUIScript::ShowAutoPlaySpeed() { autoPlaySlider->SetSilently(AutoPlay::AutoPlaySpeed); }

void PauseUIScript::ShowSound(bool on) { Sound->ToggleImageTo(on); }

void PauseUIScript::OnSoundToggle() { GameSound::Toggle(GameSound::IsOn() ? "pause" : "pasue"); }

void PauseUIScript::SetAutoPlaySpeed(float value, const std::string& screen) {
  AutoPlay::AutoPlaySpeed = value;
  AutoPlay::UpdateAutoPlaySpeed();
  VymFireBaseHelper::LogFireBaseEvent("autoplay_pause",
                                      {{"speed", value},
                                       {"content_name", G::GetLastPlayedContentName()},
                                       {"story_type", EventContext::GetCurrentStoryType()}});
  InChapterEvents::TriggerTapScreenEvents(fmt::format("autoplay_{:g}", value), screen);
}

void PauseUIScript::Resume() {
  VymFireBaseHelper::LogFireBaseEvent("resume_button", {{"action", "resume"},
                                                        {"content_name", EventContext::StoryPartName()},
                                                        {"story_type", EventContext::GetCurrentStoryType()},
                                                        {"level", G::combinedChapterNumber()}});
  Popup::Close();
}

// --- To other popups

void PauseUIScript::OpenChapterList() {
  ChapterListScript::Open({.story = G::currentStoryNumber,
                           .source = "pause",
                           .play = {Scenes::Find<ChapterPausePlay>(), &ChapterPausePlay::PlayChapter},
                           .playPrevious = {this, &PauseUIScript::OnPrevious}});
}

void PauseUIScript::OnPrevious() {
  if (auto* list = PopupManager::Instance().GetPopupOfType<ChapterListScript>()) list->Close();
  Resume();
}

void PauseUIScript::Settings() {
  if (Popup* settings = PopupManager::Instance().GetPopup("SettingsPopup")) settings->Show();
}

void PauseUIScript::Disabled() { GameData::Save(true); }

// Also when it was closed with all others, unasked.
void PauseUIScript::Destroyed() { StoryScript::IgnoreAppStateCallback = false; }

void PauseUIScript::Home() { SceneUtils::GoHome("pause_home"); }

void PauseUIScript::Replay() {
  auto* question = PopupManager::Instance().Open<YesNoPopup>("ExitPopup");
  if (!question) return OnReplay();
  auto text = [](const char* key) { return TextLocalization::Get(key); };
  question->SetInfo(text("start_again"), text("begin_again_question"), {this, &PauseUIScript::OnReplay}, {},
                    text("start_again"), text("resume"));
  question->Show();
}

void PauseUIScript::OnReplay() {
  if (auto* saves = SaveScript::Instance()) saves->DeleteSaves();
  SaveManager::Instance().ClearChatSaveData(G::GetCurrentChatSaveDataID());
  G::isDetailsShown = false;
  ChapterEndEvents::AbandonLevelFirebaseEvents("pause_replay");
  VymFireBaseHelper::LogFireBaseEvent(
      "screen", {{"story_type", EventContext::GetCurrentStoryType()},
                 {"start_screen", fmt::format("{} {}", G::getStoryName(), G::currentPlayingStoryPart)}});
  ChapterEndEvents::ReplayLevelFirebaseEvents("pause");
  G::StartLevelSource = "pause_replay";
  SceneUtils::showChapterDetailsPopup(true, false);
  G::isRewind = false;
  Start(BeginAgain());
}

Task PauseUIScript::BeginAgain() {
  co_await Seconds(0.5);
  Scenes::Load(G::GetStoryPlaySceneName());
}

}  // namespace vym
