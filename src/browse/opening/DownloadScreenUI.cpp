#include "browse/opening/DownloadScreenUI.h"

#include "analytics/events/InChapterEvents.h"
#include "analytics/events/StoryLaunchEvents.h"
#include "analytics/events/app/DownloadEvents.h"
#include "browse/opening/LoadStoryScene.h"
#include "engine/app/Clock.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Messenger.h"
#include "engine/widgets/Slider.h"
#include "minigames/moles/WAMGameController.h"
#include "remote/downloads/DownloadManager.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"
#include "ui/MathUtil.h"
#include "ui/SceneUtils.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoEmoticonPopup.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void DownloadScreenUI::Describe(Description<DownloadScreenUI, Component>& it) {
  it.Fields(FIELD(game), FIELD(storyName), FIELD(categoryName), FIELD(storyDescription), FIELD(downloadText),
            FIELD(downloadHint), FIELD(downloadProgressText), FIELD(loadingBar), FIELD(StoryThumb),
            FIELD(cover), FIELD(preloadUI), FIELD(playPanel))
      .Operations(OPERATION(OnTapPlay), OPERATION(OnTapCloseDownload));
}
REGISTER(DownloadScreenUI);

void DownloadScreenUI::Created() {
  loading = node->Need<LoadStoryScene>();
  auto config = G::ResolveStoryConfig(G::currentStoryNumber);
  if (!config) return;
  // In the order of its letters, since the whole is put in display order.
  std::string name = TextLocalization::Get(fmt::format("story{}name", config->GetStoryID()), false, false);
  downloadText->SetText(LocalizeConstants::Filled("story_on_its_way", name));
  storyName->SetText(LocalizeConstants::StoryLocalized(config->GetStoryID()));
  categoryName->SetText(TextLocalization::Get(G::GetGenreDisplayKey(config)));
  for (const Ref<Image>& picture : {StoryThumb, cover}) config->SetIntroImage(1, picture);
  preloadUI->Need<Image>()->SetColor(config->GetDownloadBGColor());
  for (const Ref<Label>& text : {downloadText, downloadHint, downloadProgressText}) {
    text->SetColor(config->GetDownloadTextColor());
  }
  std::string about = TextLocalization::Get(fmt::format("story_description_{}", config->GetStoryID()));
  LocalizeConstants::SetDescription(storyDescription, about);
}

void DownloadScreenUI::Enabled() {
  preloadUI->SetActive(true);
  playPanel->SetActive(false);
  Messenger::Listen<std::string>(LoadStoryScene::StoryDownloaded, {this, &DownloadScreenUI::ShowPlay});
}

void DownloadScreenUI::Disabled() {
  Messenger::StopListening<std::string>(LoadStoryScene::StoryDownloaded, {this, &DownloadScreenUI::ShowPlay});
}

// --- While it comes

int DownloadScreenUI::Percent() const { return int(loadingBar->Value() * 100); }

void DownloadScreenUI::EachFrame() {
  if (!preloadUI->IsActive()) return;
  downloadProgressText->SetText(MathUtil::FormatPercent(Percent()));
  downloadHint->SetText(
      DownloadManager::Instance().IsSlow()
          ? TextLocalization::Get("slow_network")
          : LocalizeConstants::Filled("play_while_waiting", DynamicConstants::minigameMaxCoins));
  float now = loading->Progress();
  if (now <= shown) return;
  shown = now;
  Tween::KillAll(loadingBar);
  Tween::Slide(loadingBar, now, 2).OnRealTime();
}

void DownloadScreenUI::OnTapCloseDownload() {
  bool isThere = playPanel->IsActive();
  StoryLaunchEvents::StoryStartInfoEvents("tap", G::StartLevelSource, "download", "close",
                                          G::currentStoryNumber);
  if (!isThere) return ShowDownloadPopup();
  InChapterEvents::TriggerTapScreenEvents("close", "download_complete");
  SceneUtils::GoHome();
}

bool DownloadScreenUI::OnBackKey() {
  OnTapCloseDownload();
  return true;
}

void DownloadScreenUI::ShowDownloadPopup() {
  auto* question = PopupManager::Instance().Open<YesNoEmoticonPopup>("LeaveGamePopup");
  if (!question) return;
  question->SetEmoticon(EMOTICON_TYPE::STOP);
  question->SetInfo(TextLocalization::Get("almostdone"), TextLocalization::Get("stopdownloadtext"),
                    {this, &DownloadScreenUI::AnswerStop, std::string("yes")},
                    {this, &DownloadScreenUI::AnswerStop, std::string("no")},
                    TextLocalization::Get("yes_small"), TextLocalization::Get("no_small"));
  question->Show();
  DownloadEvents::DownloadClosePopupEvent("shown", Percent());
}

void DownloadScreenUI::AnswerStop(const std::string& action) {
  DownloadEvents::DownloadClosePopupEvent(action, Percent());
  if (action != "yes") return;
  DownloadEvents::DownloadCancelEvents("user_cancelled", Percent());
  DynamicConstants::storyDownloadCoinsAwarded = 0;
  loading->CloseDownload();
}

// --- Once it is there

void DownloadScreenUI::ShowPlay(std::string) {
  if (auto* question = PopupManager::Instance().GetPopupOfType<YesNoEmoticonPopup>()) question->BaseClose();
  preloadUI->SetActive(false);
  playPanel->SetActive(true);
  Node* panel = playPanel;
  Tween::MoveY(panel, -panel->Size().y, 0.35f).From().Eased(Ease::OutBack).OnRealTime();
  playShownAt = Clock::Real();
  game->SetBestScore();
  AddcoinsToUser();
  StoryLaunchEvents::StoryStartInfoEvents("shown", G::StartLevelSource, "download", "",
                                          G::currentStoryNumber);
  GameData::Save(true);
}

void DownloadScreenUI::AddcoinsToUser() const {
  int coins = DynamicConstants::minigameMaxCoins;
  StoreConstants::Earn({coins});
  DownloadEvents::GetStoryCoinsEvent(coins);
}

// The thumb was hammering here a moment ago.
void DownloadScreenUI::OnTapPlay() {
  if (Clock::Real() - playShownAt < 0.5) return;
  StoryLaunchEvents::StoryStartInfoEvents("tap", G::StartLevelSource, "download", "play",
                                          G::currentStoryNumber);
  loading->LoadLevel();
}

}  // namespace vym
