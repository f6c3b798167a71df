#include "browse/home/StorySelectionUIScript.h"

#include "accounts/LoginHandler.h"
#include "ads/consent/ConcentPopups.h"
#include "ads/consent/VymPermissions.h"
#include "browse/home/HomeGreetings.h"
#include "browse/home/rows/BannerListScript.h"
#include "browse/opening/ChapterDetailsUI.h"
#include "engine/layout/LayoutGroup.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/ScrollView.h"
#include "remote/catalogue/StoryImagesCaching.h"
#include "rewards/entries/FloaterDragSnap.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/ProgressionData.h"
#include "ui/SceneUtils.h"
#include "ui/SoundManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void StorySelectionUIScript::Describe(Description<StorySelectionUIScript, Component>& it) {
  it.Fields(FIELD(devider), FIELD(rows), FIELD(floater)).Operations(OPERATION(onScroll));
}
REGISTER(StorySelectionUIScript);

void StorySelectionUIScript::Enabled() {
  G::isRewind = false;
  ProgressionData::OnProgressionDataUpdated->AddOnce({this, &StorySelectionUIScript::OnCloudDataUpdate});
  GameManager::OnLoginProcessComplete->AddOnce({this, &StorySelectionUIScript::OnLoginProcessComplete});
  Start(StartBanners());
}

void StorySelectionUIScript::Started() {
  devider->SetActive(false);
  G::SetupLocalToCloudCompletedStoryList();
  node->Need<HomeGreetings>()->HandlePopupFlow();
  if (auto* catalogue = StoryImagesCaching::Instance()) catalogue->HandleStoryConfigDownload();
  SceneUtils::hideChapterDetailsPopup();
  G::SceneLoading = false;
  if (auto* sounds = SoundManager::Instance()) sounds->ResumeMusic();
  ConcentPopups::HandleConcentPopups();
}

// Nobody turns pages behind a popup.
Task StorySelectionUIScript::StartBanners() {
  do {
    co_await Seconds(1);
  } while (PopupManager::Instance().GetActivePopup());
  if (auto* banners = Scenes::Find<BannerListScript>()) banners->StartAutoPlay();
}

void StorySelectionUIScript::BeginWith(GameConfig::Categories firstRow) {
  hasBannersOnTop = firstRow == GameConfig::Categories::BANNERS;
  constexpr float counters = 172;
  auto* column = rows->node->GetBelow<LayoutGroup>();
  Padding around = column->GetPadding();
  around.top = hasBannersOnTop ? 0 : counters;
  column->SetPadding(around);
  floater->GoLow(!hasBannersOnTop);
}

void StorySelectionUIScript::onScroll() {
  bool isMoved = rows->VerticalPosition() <= 0.99f;
  devider->SetActive(isMoved);
  floater->GoLow(isMoved || !hasBannersOnTop);
  constexpr float slow = 80;  // units a second: it comes to rest
  if (rows->IsDragged() || rows->Velocity().Length() > slow) floater->StepAside();
}

void StorySelectionUIScript::OnLoginProcessComplete(bool success) {
  LoginHandler::ShowWelcomeAfter = success;
  node->Need<HomeGreetings>()->HandlePopupFlow();
}

void StorySelectionUIScript::ShowVymConcent() {
  if (auto* terms = PopupManager::Instance().Open<VymPermissions>("PermissionsPopup")) terms->Show();
}

void StorySelectionUIScript::OnCloudDataUpdate() {
  G::SetupLocalToCloudCompletedStoryList();
  bool isChapterOpening = PopupManager::Instance().GetPopupOfType<ChapterDetailsUI>() != nullptr;
  if (isChapterOpening || Scenes::ActiveName() != "_StoriesSelection") return;
  G::ChangeLanguage(G::currentLanguage);
  Scenes::Load("_StoriesSelection");
}

}  // namespace vym
