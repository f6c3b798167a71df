#include "chapter/play/StoryBudManager.h"

#include "ads/VymAdHelper.h"
#include "analytics/events/InChapterEvents.h"
#include "economy/offers/RemoveAdsPopup.h"
#include "engine/files/Preferences.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "flow/Hold.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/entries/FreeRewardsButtonFlipper.h"
#include "rewards/hub/PlayAndEarnPopup.h"
#include "state/GameConstants.h"
#include "story/lines/AutoPlay.h"
#include "story/saves/RewindButton.h"
#include "ui/MathUtil.h"
#include "ui/ToggleImage.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void StoryBudManager::Describe(Description<StoryBudManager, Component>& it) {
  it.Fields(FIELD(adAnticipationObject), FIELD(adAnticipationInputBlocker), FIELD(countdownText),
            FIELD(InGameAdReward), FIELD(inGameAdRewardImage), FIELD(autoPlay), FIELD(rewindButton),
            FIELD(freeRewardsButton));
}
REGISTER(StoryBudManager);

void StoryBudManager::SetInfo() {
  adAnticipationObject->SetActive(false);
  adAnticipationInputBlocker->SetActive(false);
  if (autoPlay) autoPlay->SetInfo();
  if (rewindButton) rewindButton->SetInfo({this, &StoryBudManager::OnRewind});
}

void StoryBudManager::Disabled() { isAdPopupShown = false; }

// --- The break for an ad

void StoryBudManager::ShowAdBreak(const Action& _continueCallback) {
  continueCallback = _continueCallback;
  DynamicConstants::SetNextIngameRewards();
  Start(StartCountDown());
}

Task StoryBudManager::StartCountDown() {
  adAnticipationInputBlocker->SetActive(true);
  adAnticipationObject->SetActive(true);
  Vec2 place = adAnticipationObject->AnchoredPosition();
  adAnticipationObject->SetAnchoredPosition(place - Vec2{200, 0});
  Tween::Move(adAnticipationObject, place, 0.5f).Eased(Ease::OutBack);
  InChapterEvents::TriggetAdStartingSoon("shown");
  Reward reward = DynamicConstants::GetIngameAdRewards();
  inGameAdRewardImage->ToggleImageTo(reward.type != Reward::Type::COIN);
  InGameAdReward->SetText(MathUtil::FormatNumber(reward.Amount));
  isAdPopupShown = true;
  flow::Hold::By(this, 3);
  for (int seconds = 3; seconds > 0; --seconds) {
    countdownText->SetText(std::to_string(seconds));
    co_await Seconds(1);
  }
  // Whoever has opened something meanwhile, perhaps a game, is not disturbed there.
  co_await Until([] { return !PopupManager::Instance().GetActivePopup(); });
  adAnticipationObject->SetActive(false);
  adAnticipationInputBlocker->SetActive(false);
  isAdPopupShown = false;
  if (freeRewardsButton) freeRewardsButton->Need<FreeRewardsButtonFlipper>()->ForceResetToFreeRewards();
  G::CanShowAdsConscentPopup() ? AskPlayAndEarn() : ShowInterstitial();
}

void StoryBudManager::AskPlayAndEarn() {
  G::adsConscentShown = 1;
  auto* question = PopupManager::Instance().Open<PlayAndEarnPopup>("PlayAndEarnPopup");
  if (!question) return ContinueStory();
  question->SetInfo("ingame_auto", {this, &StoryBudManager::OnPlayAndEarn}, freeRewardsButton);
  question->Show();
}

void StoryBudManager::OnPlayAndEarn(bool wanted) { wanted ? ShowInterstitial() : ContinueStory(); }

void StoryBudManager::ShowInterstitial() {
  VymAdHelper::CheckForInterstitial(Scenes::ActiveName(), G::GetIngameIntPlacementID(), "change_bg",
                                    {this, &StoryBudManager::OnAdOver});
}

// Whoever has seen one ad is asked a second time, later.
void StoryBudManager::OnAdOver(AdResult result) {
  bool seen = result == AdResult::Closed;
  if (seen) InChapterEvents::AdSeenInChapter();
  constexpr const char* twice = "PlayAndEarnShownTwice";
  if (seen && Preferences::GetInt(twice) == 0 && !G::HasAdsConscent(false)) {
    G::adsConscentShown.Delete();
    Preferences::SetInt(twice, 1);
  }
  // The best moment to offer a game without them.
  if (seen && RemoveAdsPopup::NeedToShow()) {
    return RemoveAdsPopup::Open("no_ads_auto_popup", {this, &StoryBudManager::ContinueStory});
  }
  if (seen && freeRewardsButton) freeRewardsButton->Need<FreeRewardsButtonFlipper>()->TriggerShowNoAds();
  ContinueStory();
}

void StoryBudManager::ContinueStory() {
  flow::Hold::End(this);
  std::exchange(continueCallback, {})();
}

// --- Rewind

// Nothing may reach the story until the scene stands anew.
void StoryBudManager::OnRewind() {
  adAnticipationInputBlocker->SetActive(true);
  After(1, {this, [this] { adAnticipationInputBlocker->SetActive(false); }});
}

}  // namespace vym
