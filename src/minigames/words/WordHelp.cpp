#include "minigames/words/WordHelp.h"

#include "ads/AdPlacements.h"
#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/events/WordEvents.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Shaping.h"
#include "minigames/words/GameController.h"
#include "minigames/words/LetterWheel.h"
#include "minigames/words/WordBoard.h"
#include "minigames/words/WordConnectPopup.h"
#include "minigames/words/WordHintsPopup.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"
#include "ui/MathUtil.h"
#include "ui/SoundManager.h"
#include "ui/popups/OKPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using namespace WordConnect;
using G = GameConstants;

void WordHelp::Describe(Description<WordHelp, Component>& it) {
  it.Fields(FIELD(freeHintCounterText), FIELD(skipLevelCounterText), FIELD(hintRVIcon), FIELD(skipRVIcon),
            FIELD(choosing))
      .Operations(OPERATION(ShowHint), OPERATION(OnCoinHints), OPERATION(OnPlaceTapped),
                  OPERATION(ShuffleLetters), OPERATION(SkipLevel), OPERATION(OnClickHowToPlay));
}
REGISTER(WordHelp);

// What each kind of help is for. Its key on the device remembers that the player knows.
struct WordHelp::Lesson {
  const char *shown, *type, *title, *text;
};
static constexpr WordHelp::Lesson hintLesson{"HintToastPopupShown", "hint", "hint", "word_hint_toast"},
    shuffleLesson{"ShuffleToastPopupShown", "shuffle", "shuffle", "shuffle_toast"},
    skipLesson{"SkipLevelToastPopupShown", "skip_level", "skip", "skip_toast"},
    extraWordsLesson{"ExtraWordsToastPopup", "extra_words", "word_connect_extra_words", "extra_words_toast"};

WordConnectPopup& WordHelp::Game() const { return *node->GetAbove<WordConnectPopup>(); }
int WordHelp::Level() const { return rules->Level().GameLevelNumber; }

void WordHelp::LevelStarted(GameController& level) {
  rules = &level;
  choosing->SetActive(false);
  freeHintCount = std::max(0, WordConnectPopup::Config().hintCount);
  ShowBadges();
}

void WordHelp::ExplainExtraWords() { WasExplained(extraWordsLesson); }

void WordHelp::ShowBadges() {
  if (!SkipLevelCounterWC.Exists()) SkipLevelCounterWC = WordConnectPopup::Config().skipCount;
  bool hasHints = freeHintCount > 0, hasSkips = SkipLevelCounterWC > 0;
  bool hasPass = MiniGamePopup::IsAllAccessPassSubscription;
  freeHintCounterText->SetText(MathUtil::FormatNumber(freeHintCount));
  skipLevelCounterText->SetText(MathUtil::FormatNumber(SkipLevelCounterWC));
  freeHintCounterText->node->Parent()->SetActive(hasHints && !hasPass);
  skipLevelCounterText->node->Parent()->SetActive(hasSkips && !hasPass);
  hintRVIcon->SetActive(!hasHints && !hasPass);
  skipRVIcon->SetActive(!hasSkips && !hasPass);
}

bool WordHelp::WasExplained(const Lesson& lesson, Action then) {
  static const OnDevice<bool> shown{"{}"};
  if (shown.Of(std::string(lesson.shown))) return true;
  shown.Of(std::string(lesson.shown)) = true;
  auto* toast = PopupManager::Instance().Open<OKPopup>("OKPopup");
  if (!toast) return true;
  auto closed = [this, &lesson, then] {
    WordEvents::DisplayWordToast("tap", Level(), lesson.type, "okay");
    then();
  };
  toast->SetInfo(TextLocalization::Get(lesson.title), TextLocalization::Get(lesson.text), {this, closed});
  toast->Show();
  WordEvents::DisplayWordToast("shown", Level(), lesson.type);
  return false;
}

void WordHelp::ShowHint() {
  if (!rules->CanHint()) return;
  bool isExplained = WasExplained(hintLesson);
  bool isFree = !isExplained || freeHintCount > 0 || MiniGamePopup::IsAllAccessPassSubscription;
  WordEvents::TapScreenButton(isFree ? "free_hint" : "hint", Level(),
                              {{"hint_number", rules->Play().hintsUsed + 1}});
  if (!isExplained) return;
  if (!isFree) {
    if (!G::isNetConnected("hint_wordconnect") || !VymAdHelper::wcHintTimerCompleted()) return;
    return ShowVideo(AdPlacements::RV_HINT, "hint_wordconnect", {this, &WordHelp::OnHintVideo});
  }
  freeHintCount = std::max(0, freeHintCount - 1);
  rules->ShowHint();
  SoundManager::Play("Pop");
  ShowBadges();
}

void WordHelp::OnHintVideo(AdResult result) {
  if (result != AdResult::Rewarded || !rules->ShowHint()) return;
  WordEvents::WatchWordVideo(Level(), AdPlacements::RV_HINT, 0);
}

// --- Hints for coins. They are paid once there was a letter to show.

static const std::vector<int> hintCosts{10, 25, 50};  // one, one of a chosen place, several at once
static constexpr int lettersAtOnce = 5;

void WordHelp::OnCoinHints() {
  if (!rules->CanHint()) return;
  auto* popup = PopupManager::Instance().Open<WordHintsPopup>("WordHintsPopup");
  if (!popup) return;
  popup->SetInfo(hintCosts, {this, &WordHelp::OnCoinHint});
  popup->Show();
}

void WordHelp::OnCoinHint(int which) {
  if (which == 1) return choosing->SetActive(true);
  if (StoreConstants::Covers({hintCosts[size_t(which)]}) &&
      (which == 0 ? rules->ShowHint() : rules->ShowMultiHint(lettersAtOnce))) {
    PayFor(which);
  }
}

bool WordHelp::StopChoosing() {
  bool wasOpen = choosing->IsActive();
  choosing->SetActive(false);
  return wasOpen;
}

// Elsewhere than on an empty place it is given up, for nothing.
void WordHelp::OnPlaceTapped() {
  StopChoosing();
  auto cell = node->GetBelow<WordBoard>()->Touched();
  if (cell && StoreConstants::Covers({hintCosts[1]}) && rules->ShowTargetHint(*cell)) PayFor(1);
}

void WordHelp::PayFor(int hint) {
  Price price{hintCosts[size_t(hint)]};
  if (auto share = StoreConstants::Pay(price)) {
    VymFireBaseHelper::spendVirtualCurrency(price, "word_connect_hint", *share);
  }
  GameData::Save(true);
  SoundManager::Play("Pop");
}

void WordHelp::ShowVideo(const char* placement, const char* button, ActionWith<AdResult> then) {
  EventContext::UpdateCachedMiniGameValues();
  VymAdHelper::ShowRewardedVideo(placement, "", std::move(then), button,
                                 VymAdHelper::First::OnlyInterstitial);
}

void WordHelp::ShuffleLetters() {
  if (!rules->IsRunning()) return;
  auto shuffle = [this] {
    if (!node->GetBelow<LetterWheel>()->Scramble()) return;
    rules->CountShuffle();
    WordEvents::TapScreenButton("shuffle", Level(), {{"shuffle_number", rules->Play().shuffleUsed}});
  };
  if (WasExplained(shuffleLesson, {this, shuffle})) shuffle();
}

// The first ones are free, the others take an ad when one is due.
void WordHelp::SkipLevel() {
  if (!rules->IsRunning()) return;
  bool isExplained = WasExplained(skipLesson);
  WordEvents::TapScreenButton("skip_level", Level());
  WordEvents::LogDisplayMiniGameGamePlay("tap", "skip", Level(), "skip_level");
  if (!isExplained) return;
  if (MiniGamePopup::IsAllAccessPassSubscription) return Game().SkipLevel();
  if (SkipLevelCounterWC > 0) {
    SkipLevelCounterWC -= 1;
    return Game().SkipLevel();
  }
  if (!G::isNetConnected("skip_wordconnect")) return;
  if (!VymAdHelper::wcSkipTimerCompleted()) return Game().SkipLevel();
  ShowVideo(AdPlacements::INT_SKIP_LEVEL, "skip_wordconnect", {this, &WordHelp::OnSkipVideo});
}

void WordHelp::OnSkipVideo(AdResult result) {
  if (result == AdResult::Refused) return;  // nobody has waited for it
  if (result == AdResult::Rewarded) WordEvents::WatchWordVideo(Level(), AdPlacements::INT_SKIP_LEVEL, 0);
  Game().SkipLevel();
}

void WordHelp::OnClickHowToPlay() {
  auto* popup = PopupManager::Instance().Open<OKPopup>("WordHowToPlayPopup");
  if (!popup) return;
  const char* source = IsFTUEHowToPlayDone ? "gameplay_screen" : "auto";
  IsFTUEHowToPlayDone = true;
  WordEvents::HowToPlayScreen(source, "shown", Level());
  bool isEnglish = G::currentLanguage == "English";
  auto text = [](const char* key) { return TextLocalization::Get(key, false, false); };
  std::string lesson =
      text("how_to_play_words") + (isEnglish ? "" : fmt::format("\n{}", text("words_are_english")));
  popup->SetInfo(TextLocalization::Get("how_to_play"), Shaping::ForDisplay(lesson),
                 {this, [this, source] { WordEvents::HowToPlayScreen(source, "tap", Level(), "lets_go"); }},
                 TextLocalization::Get("lets_play"));
  popup->Show();
}

}  // namespace vym
