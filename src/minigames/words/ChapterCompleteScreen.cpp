#include "minigames/words/ChapterCompleteScreen.h"

#include "ads/AdPlacements.h"
#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/events/WordEvents.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "economy/wallet/PriceTag.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Shaping.h"
#include "engine/widgets/Slider.h"
#include "minigames/words/WordConnectPopup.h"
#include "state/GameConstants.h"
#include "ui/SoundManager.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

using namespace WordConnect;

void ChapterCompleteScreen::Describe(Description<ChapterCompleteScreen, Component>& it) {
  it.Fields(FIELD(claimBox), FIELD(nextBox), FIELD(wonTitle), FIELD(nextTitle), FIELD(categoryText),
            FIELD(extraWordsText), FIELD(playText), FIELD(categoryProgressSlider), FIELD(won), FIELD(single),
            FIELD(doubled))
      .Operations(OPERATION(OnClaim), OPERATION(OnClaim2X));
}
REGISTER(ChapterCompleteScreen);

WordConnectPopup& ChapterCompleteScreen::Game() const { return *node->GetAbove<WordConnectPopup>(); }

void ChapterCompleteScreen::Win(const LevelEnd& finished) {
  end = finished;
  winnings.Win({{Coins(), Reward::Type::COIN}});
}

void ChapterCompleteScreen::Show() {
  SoundManager::Play("Win");
  int number = end->level->GameLevelNumber;
  std::string title = LocalizeConstants::Filled("level_completed", number);
  wonTitle->SetText(title);
  nextTitle->SetText(title);
  won->Show({Coins(), Reward::Type::COIN});
  single->Show({Coins(), Reward::Type::COIN});
  doubled->Show({Coins() * 2, Reward::Type::COIN});
  const CategoryInfo& category = Catalogue::CategoryOf(*end->level);
  categoryText->SetText(
      Shaping::ForDisplay(fmt::format("{} {} / {}", LocalizeConstants::Word(category.displayName),
                                      end->level->CategoryLevelNumber(), category.levels.size()),
                          {.arabicDigits = false}));
  std::string extra =
      fmt::format("+ {} {}", end->extraCoins, WordConnectPopup::ExtraWordsLocalised(end->extraCoins));
  extraWordsText->SetText(end->extraCoins > 0 ? Shaping::ForDisplay(extra, {.arabicDigits = false}) : "");
  playText->SetText(LocalizeConstants::Filled("play_level", end->isLast ? 1 : number + 1));
  claimBox->SetActive(Coins() > 0);
  nextBox->SetActive(false);
  Game().TellInterim("", "shown");
  if (Coins() <= 0) ShowNextBox();
}

int ChapterCompleteScreen::Collected() const {
  return !end || claimBox->IsActive() ? 0 : Coins() * (winnings.IsDoubled() ? 2 : 1);
}

void ChapterCompleteScreen::OnClaim() {
  if (!claimBox->IsActive()) return;
  CoinFlyAnimation::StartAnimation({Coins()}, won->node, {this, &ChapterCompleteScreen::Land});
  ShowNextBox();
  Game().TellInterim(winnings.IsDoubled() ? "claim_2x" : "claim");
}

void ChapterCompleteScreen::OnClaim2X() {
  if (!GameConstants::isNetConnected("wordconnect")) return;
  EventContext::CacheJustPlayedMiniGameDisplayLevelForAds(end->level->GameLevelNumber, "word_connect");
  VymAdHelper::ShowRewardedVideo(AdPlacements::RV_MULTIPLIER, "", {this, &ChapterCompleteScreen::OnDoubled});
}

void ChapterCompleteScreen::OnDoubled(AdResult result) {
  if (result != AdResult::Rewarded || !claimBox->IsActiveInTree()) return;
  winnings.Double();
  WordEvents::WatchWordVideo(end->level->GameLevelNumber, AdPlacements::RV_MULTIPLIER, 2 * Coins());
  OnClaim();
}

void ChapterCompleteScreen::ShowNextBox() {
  claimBox->SetActive(false);
  nextBox->SetActive(true);
  categoryProgressSlider->SetSilently(end->isReplay ? end->progress : end->progressBefore);
  if (!end->isReplay) Tween::Slide(categoryProgressSlider, end->progress, 0.5f).Delayed(0.3f);
}

}  // namespace vym
