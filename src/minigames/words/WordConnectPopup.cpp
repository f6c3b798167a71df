#include "minigames/words/WordConnectPopup.h"

#include "ads/AdPlacements.h"
#include "ads/VymAdHelper.h"
#include "analytics/VymFirebaseConstants.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "economy/wallet/PriceTag.h"
#include "economy/wallet/StoreConstants.h"
#include "engine/app/Settings.h"
#include "engine/files/Resources.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/text/Shaping.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "minigames/words/LetterWheel.h"
#include "minigames/words/OlderSave.h"
#include "minigames/words/WordBoard.h"
#include "minigames/words/WordLists.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/SoundManager.h"
#include "ui/popups/OKPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoEmoticonPopup.h"
#include "ui/popups/YesNoPopup.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using namespace WordConnect;
using G = GameConstants;
using Events = VymFirebaseConstants;
using Spelled = GameController::Spelled;

void WordConnectPopup::Describe(Description<WordConnectPopup, MiniGamePopup>& it) {
  it.Fields(FIELD(packsPanel), FIELD(levelsPanel), FIELD(gamePanel), FIELD(completePanel), FIELD(place),
            FIELD(placeBefore), FIELD(screenTitle), FIELD(screenSubtitle), FIELD(board), FIELD(letterWheel),
            FIELD(spelledGround), FIELD(spelledText), FIELD(freeHintCounterText), FIELD(skipLevelCounterText),
            FIELD(hintRVIcon), FIELD(skipRVIcon), FIELD(extraWords), FIELD(extraWordsText),
            FIELD(extraWordsLabel), FIELD(coinFlyAnimation), FIELD(claimBox), FIELD(nextBox), FIELD(wonTitle),
            FIELD(nextTitle), FIELD(categoryText), FIELD(extraText), FIELD(playText), FIELD(categoryProgress),
            FIELD(won), FIELD(single), FIELD(doubled), FIELD(packRows), FIELD(levelRows), FIELD(playOn),
            FIELD(playOnText), FIELD(packScrollRect))
      .Operations(OPERATION(ShowHint), OPERATION(ShuffleLetters), OPERATION(SkipLevel),
                  OPERATION(OnClickHowToPlay), OPERATION(OnClaim), OPERATION(OnClaim2X), OPERATION(OnNext),
                  OPERATION(ShowCategories), OPERATION(PlayOn));
}
REGISTER(WordConnectPopup);

// What each kind of help is for. Its key on the device remembers that the player knows.
struct WordConnectPopup::Lesson {
  const char *shown, *type, *title, *text;
};
static constexpr WordConnectPopup::Lesson hintLesson{"HintToastPopupShown", "hint", "hint", "hint_toast"},
    shuffleLesson{"ShuffleToastPopupShown", "shuffle", "shuffle", "shuffle_toast"},
    skipLesson{"SkipLevelToastPopupShown", "skip_level", "skip", "skip_toast"},
    extraWordsLesson{"ExtraWordsToastPopup", "extra_words", "word_connect_extra_words", "extra_words_toast"};

static std::string Numbered(const char* key, int number) {
  return LocalizeConstants::Filled(key, std::to_string(number));
}

static std::string ExtraWords(int count) {
  return LocalizeConstants::Word(count < 2 ? "word_connect_extra_word" : "word_connect_extra_words");
}

// What the server says, or else what ships with the game.
const WordConnectData& WordConnectPopup::Config() {
  static PerLaunch<std::optional<WordConnectData>> shipped;
  if (auto* remote = VymRemoteConfigHelper::Instance(); remote && remote->GetWordConnectData()) {
    return *remote->GetWordConnectData();
  }
  if (!*shipped) {
    shipped =
        Resources::Data<WordConnectData>("ScriptableObjects/WordConnectData").value_or(WordConnectData());
  }
  return **shipped;
}

void WordConnectPopup::Tell(OpenScreens& screens) const {
  MiniGamePopup::Tell(screens);
  if (rules) screens.minigameLevel = Level();
}

// --- The way in and out

void WordConnectPopup::Show() {
  bool isFirst = !rules;
  MiniGamePopup::Show();
  if (!isFirst) return;  // back from the store
  OlderSave::MoveOver();
  int completed = G::LastCompletedWordConnectLevel;
  if (completed >= Catalogue::LevelCount()) completed = 0;  // once more from the beginning
  rules = std::make_unique<GameController>(*this, completed);
  rules->board = board;
  letterWheel->OnSelectedLettersUpdated = {this, &WordConnectPopup::OnSpelling};
  letterWheel->OnWordSelected = {this, &WordConnectPopup::OnSpelled};
  StartLevel(completed + 1, "word_connect");
  if (!IsFTUEHowToPlayDone) OnClickHowToPlay();
  if (Settings::Flag("developerTools")) Template::Find("UI/Developer/Words").Instantiate(node);
}

void WordConnectPopup::Disabled() {
  winnings.Land();
  MiniGamePopup::Disabled();
}

void WordConnectPopup::Go(Screen next, bool remembers) {
  if (remembers && screen != Screen::None) backStack.push_back(screen);
  screen = next;
  ShowScreen();
}

void WordConnectPopup::ShowScreen() {
  const auto& level = rules->Level();
  packsPanel->SetActive(screen == Screen::Packs);
  levelsPanel->SetActive(screen == Screen::Levels);
  gamePanel->SetActive(screen == Screen::Game);
  completePanel->SetActive(screen == Screen::Complete);
  std::string title, subtitle;
  if (screen == Screen::Game) title = Numbered("level_number", Level());
  if (screen == Screen::Packs) title = TextLocalization::Get("word_connect");
  const PackInfo& pack =
      screen == Screen::Levels ? Catalogue::Packs()[size_t(selectedPack)] : Catalogue::PackOf(level);
  if (screen == Screen::Levels) {
    title = TextLocalization::Get(pack.categoryInfos[size_t(selectedCategory)].displayName);
    subtitle = TextLocalization::Get(pack.packName);
  }
  screenTitle->SetText(title);
  screenSubtitle->SetText(subtitle);
  SetBackground(Sprite::FromPath(pack.Place()));
  if (screen == Screen::Packs) FillPacks();
  if (screen == Screen::Levels) FillLevels();
}

// The one before fades away over it.
void WordConnectPopup::SetBackground(const Sprite& next) {
  if (place->GetSprite() == next) return;
  constexpr float backgroundFadeDuration = 0.35f;
  placeBefore->node->SetActive(bool(place->GetSprite()));
  placeBefore->SetSprite(place->GetSprite());
  placeBefore->SetColor({});
  Tween::Fade(placeBefore, 0, backgroundFadeDuration);
  place->SetSprite(next);
}

bool WordConnectPopup::GoBack() {
  if (backStack.empty()) return false;
  screen = backStack.back();
  backStack.pop_back();
  ShowScreen();
  return true;
}

// A decided level has a way out of its own, once its result is there.
void WordConnectPopup::Back(const std::string& how) {
  if (screen == Screen::Complete) {
    Events::LevelInterimScreen("levelcleared_" + how, Level(), "tap", {});
    return Leave(how);
  }
  if (screen == Screen::Game) return rules->IsRunning() ? AskToLeave("ingame_" + how) : void();
  Events::LogCategoryEvents(screen == Screen::Levels, "tap", Level(), "", how);
  std::string list = screen == Screen::Packs ? "allcategories_" : "category_level_";
  if (!GoBack()) AskToLeave(list + how);
}

void WordConnectPopup::AskToLeave(const std::string& how) {
  auto* question = PopupManager::Instance().Open<YesNoEmoticonPopup>("LeaveGamePopup");
  if (!question) return;
  auto yes = [this, how] {
    Events::LogAbandonLevelPopup("tap", Level(), "yes");
    if (GoBack()) return;
    Events::LogDisplayMiniGameAbandon(Level(), how);
    Leave(how);
  };
  question->SetEmoticon(EMOTICON_TYPE::SAD);
  question->SetInfo(TextLocalization::Get("dont_give_up_titlecase"), TextLocalization::Get("sure_giving_up"),
                    {this, yes}, {this, [this] { Events::LogAbandonLevelPopup("tap", Level(), "no"); }},
                    TextLocalization::Get("quit"), TextLocalization::Get("claim_and_quit_no_button"));
  question->Show();
  Events::LogAbandonLevelPopup("shown", Level(), how);
}

void WordConnectPopup::Leave(const std::string&) {
  Events::INT_ButtonName = "abandon_minigame";
  Events::UpdateCachedMiniGameValues();
  VymAdHelper::CheckForInterstitial("", AdPlacements::INT_ABONDON,
                                    {this, [this] { MiniGamePopup::Close(); }});
}

// --- A level

void WordConnectPopup::StartLevel(int number, const std::string& reason) {
  if (rules->StartLevel(number)) LevelStarted(reason);
}

void WordConnectPopup::LevelStarted(const std::string& reason) {
  ending.Stop();
  end.reset();
  winnings.Land();
  const LevelData& level = rules->Level();
  Color color = Catalogue::PackOf(level).color;
  Go(Screen::Game, false);
  board->Setup(*rules, color);
  letterWheel->Setup(level.letters, color);
  spelledGround->node->SetActive(false);
  extraWords->SetActive(false);
  freeHintCount = std::max(0, Config().hintCount);
  ShowBadges();
  Events::LogDisplayMiniGameGamePlay("shown", "start", Level(), reason);
}

void WordConnectPopup::OnSpelling(std::string letters) {
  Tween::KillAll(spelledGround->node);
  Tween::KillAll(spelledGround);
  spelledGround->node->SetActive(true);
  spelledGround->node->SetAnchoredPosition({});
  spelledGround->node->SetScale(1);
  spelledGround->SetColor(Catalogue::PackOf(rules->Level()).color);
  spelledText->SetText(letters);
}

void WordConnectPopup::OnSpelled(std::string word) {
  const WordData* known = rules->Level().GetLevelWordData(word);
  constexpr float fading = 0.25f;
  switch (rules->OnWordSelected(word)) {
    case Spelled::Correct: SoundManager::Play("Shine"); return FlyWord(known ? board->node : nullptr);
    case Spelled::Extra: SoundManager::Play("Coin"); return FlyWord(extraWords);
    case Spelled::Wrong:
      SoundManager::Play("HitGround");
      Tween::PunchPosition(spelledGround->node, {14, 0}, 0.3f, 5);
      break;
    case Spelled::AlreadyFound:
      if (!known) Tween::PunchPosition(extraWords, {10, 0}, 0.25f, 4);
      break;
    case Spelled::Nothing: break;
  }
  Tween::Scale(spelledGround->node, 0, fading).Eased(Ease::InBack).Delayed(0.25f);
}

// The word flies to where it belongs.
void WordConnectPopup::FlyWord(Node* to) {
  Node* word = spelledGround->node;
  constexpr float flight = 0.28f;
  if (to) Tween::MoveWorld(word, to->WorldPosition(), flight).Eased(Ease::InQuad);
  Tween::Scale(word, 0.2f, flight).Eased(Ease::InQuad).OnComplete({word, [word] { word->SetActive(false); }});
}

void WordConnectPopup::OnGameProgress(bool isReplay) {
  Events::LogDisplayMiniGameGamePlay("tap", isReplay ? "replay" : "in_progress", Level(), "", HowItWent());
}

WordEvents::More WordConnectPopup::HowItWent() const {
  const LevelSaveData& play = end ? end->play : rules->Play();
  auto word = [](int count) { return count > 0 ? "yes" : "no"; };
  return {{"total_words", rules->Level().words.size()},
          {"correct_words", play.foundWords.size()},
          {"wrong_words", play.wrongWords},
          {"hints_used", word(play.hintsUsed)},
          {"shuffle_used", word(play.shuffleUsed)},
          {"hint_number", play.hintsUsed},
          {"extrawords_count", play.extraWords}};
}

void WordConnectPopup::OnExtraWordFound(int count) {
  extraWords->SetActive(true);
  extraWordsText->SetText(std::to_string(count));
  LocalizeConstants::SetCentredText(extraWordsLabel, ExtraWords(count));
  WasExplained(extraWordsLesson);
}

void WordConnectPopup::OnCoinedWordFound(const std::vector<WordData::Cell>& cells) {
  StoreConstants::Earn({int(cells.size()), Reward::Type::COIN});
  GameManager::Save(true);
  coinFlyAnimation->StartAnimation(board->At(cells.front()), screenTitle->node);
}

// --- Help

void WordConnectPopup::ShowBadges() {
  if (!SkipLevelCounterWC.Exists()) SkipLevelCounterWC = Config().skipCount;
  bool hasHints = freeHintCount > 0, hasSkips = SkipLevelCounterWC > 0;
  freeHintCounterText->SetText(std::to_string(freeHintCount));
  skipLevelCounterText->SetText(std::to_string(SkipLevelCounterWC));
  freeHintCounterText->node->Parent()->SetActive(hasHints);
  skipLevelCounterText->node->Parent()->SetActive(hasSkips);
  hintRVIcon->SetActive(!hasHints);
  skipRVIcon->SetActive(!hasSkips);
}

bool WordConnectPopup::WasExplained(const Lesson& lesson, Action then) {
  static const OnDevice<bool> shown{"{}"};
  if (shown.Of(std::string(lesson.shown))) return true;
  shown.Of(std::string(lesson.shown)) = true;
  auto* toast = PopupManager::Instance().Open<OKPopup>("OKPopup");
  if (!toast) return true;
  auto closed = [this, &lesson, then] {
    Events::DisplayWordToast("tap", Level(), lesson.type, "okay");
    then();
  };
  toast->SetInfo(TextLocalization::Get(lesson.title), TextLocalization::Get(lesson.text), {this, closed});
  toast->Show();
  Events::DisplayWordToast("shown", Level(), lesson.type);
  return false;
}

void WordConnectPopup::ShowHint() {
  if (!rules->CanHint() || !WasExplained(hintLesson)) return;
  bool isFree = freeHintCount > 0;
  Events::TapScreenButton(isFree ? "free_hint" : "hint", Level(),
                          {{"hint_number", rules->Play().hintsUsed + 1}});
  if (!isFree) {
    if (!G::isNetConnected("hint_wordconnect") || !VymAdHelper::wcHintTimerCompleted()) return;
    Events::INT_ButtonName = "hint_wordconnect";
    return ShowVideo(AdPlacements::RV_HINT, {this, &WordConnectPopup::OnHintVideo});
  }
  freeHintCount -= 1;
  rules->ShowHint();
  SoundManager::Play("Pop");
  ShowBadges();
}

void WordConnectPopup::OnHintVideo(AdResult result) {
  if (result != AdResult::Rewarded || !rules->ShowHint()) return;
  Events::WatchWordVideo(Level(), AdPlacements::RV_HINT, 0);
}

void WordConnectPopup::ShowVideo(const char* placement, ActionWith<AdResult> then) {
  Events::INT_PlacementID = placement;
  Events::UpdateCachedMiniGameValues();
  VymAdHelper::ShowRewardedVideo(placement, "", std::move(then), VymAdHelper::First::OnlyInterstitial);
}

void WordConnectPopup::ShuffleLetters() {
  if (!rules->IsRunning()) return;
  auto shuffle = [this] {
    if (!letterWheel->Scramble()) return;
    rules->CountShuffle();
    Events::TapScreenButton("shuffle", Level(), {{"shuffle_number", rules->Play().shuffleUsed}});
  };
  if (WasExplained(shuffleLesson, {this, shuffle})) shuffle();
}

// The first ones are free, the others take an ad when one is due.
void WordConnectPopup::SkipLevel() {
  if (!rules->IsRunning() || !WasExplained(skipLesson)) return;
  Events::TapScreenButton("skip_level", Level());
  Events::LogDisplayMiniGameGamePlay("tap", "skip", Level(), "skip_level");
  if (SkipLevelCounterWC > 0) {
    SkipLevelCounterWC -= 1;
    return SkipNow();
  }
  if (!G::isNetConnected("skip_wordconnect")) return;
  if (!VymAdHelper::wcSkipTimerCompleted()) return SkipNow();
  Events::INT_ButtonName = "skip_wordconnect";
  ShowVideo(AdPlacements::INT_SKIP_LEVEL, {this, &WordConnectPopup::OnSkipVideo});
}

void WordConnectPopup::OnSkipVideo(AdResult result) {
  if (result == AdResult::Rewarded) Events::WatchWordVideo(Level(), AdPlacements::INT_SKIP_LEVEL, 0);
  SkipNow();
}

void WordConnectPopup::SkipNow() {
  if (!rules->IsRunning()) return;
  rules->SkipLevel();
  SetProgress(rules->LastCompletedLevelNumber);
  LevelStarted("skip_level");
}

void WordConnectPopup::SetProgress(int completedLevels) {
  rules->LastCompletedLevelNumber = G::LastCompletedWordConnectLevel = completedLevels;
  GameManager::Save(true);
}

void WordConnectPopup::OnClickHowToPlay() {
  auto* popup = PopupManager::Instance().Open<OKPopup>("WordHowToPlayPopup");
  if (!popup) return;
  const char* source = IsFTUEHowToPlayDone ? "gameplay_screen" : "auto";
  IsFTUEHowToPlayDone = true;
  Events::HowToPlayScreen(source, "shown", Level());
  popup->SetInfo(TextLocalization::Get("how_to_play"), TextLocalization::Get("how_to_play_words"),
                 {this, [this, source] { Events::HowToPlayScreen(source, "tap", Level(), "lets_go"); }},
                 TextLocalization::Get("lets_play"));
  popup->Show();
}

// --- The end of a level

// Its coins are the player's at once, in the same save as the level.
void WordConnectPopup::OnLevelComplete(const LevelEnd& finished) {
  end = finished;
  G::LastCompletedWordConnectLevel = rules->LastCompletedLevelNumber;
  winnings.Win({{finished.coins + finished.extraCoins, Reward::Type::COIN}});
  ending = After(1, {this, &WordConnectPopup::ShowComplete});
}

void WordConnectPopup::ShowComplete() {
  backStack.clear();
  Go(Screen::Complete, false);
  SoundManager::Play("Win");
  Price prize{end->coins + end->extraCoins, Reward::Type::COIN};
  wonTitle->SetText(Numbered("level_completed", Level()));
  nextTitle->SetText(Numbered("level_completed", Level()));
  won->Show(prize);
  single->Show(prize);
  doubled->Show({prize.amount * 2, prize.currency});
  const CategoryInfo& category = Catalogue::CategoryOf(*end->level);
  categoryText->SetText(
      Shaping::ForDisplay(fmt::format("{} {} / {}", LocalizeConstants::Word(category.displayName),
                                      end->level->CategoryLevelNumber(), category.levels.size()),
                          {.arabicDigits = false}));
  std::string extra = fmt::format("+ {} {}", end->extraCoins, ExtraWords(end->extraCoins));
  extraText->SetText(end->extraCoins > 0 ? Shaping::ForDisplay(extra, {.arabicDigits = false}) : "");
  playText->SetText(Numbered("play_level", end->isLast ? 1 : Level() + 1));
  claimBox->SetActive(prize.amount > 0);
  nextBox->SetActive(false);
  Events::LevelInterimScreen("", Level(), "shown", HowItWent());
  if (prize.amount <= 0) ShowNextBox();
}

void WordConnectPopup::OnClaim() {
  if (!claimBox->IsActive()) return;
  Events::LevelInterimScreen(winnings.IsDoubled() ? "claim_2x" : "claim", Level(), "tap", HowItWent());
  coinFlyAnimation->StartAnimation(won->node, screenTitle->node, {this, [this] { winnings.Land(); }});
  ShowNextBox();
}

void WordConnectPopup::OnClaim2X() {
  if (!G::isNetConnected("wordconnect")) return;
  Events::CacheJustPlayedMiniGameDisplayLevelForAds(Level(), "word_connect");
  VymAdHelper::ShowRewardedVideo(AdPlacements::RV_MULTIPLIER, "", {this, &WordConnectPopup::OnDoubled});
}

void WordConnectPopup::OnDoubled(AdResult result) {
  if (result != AdResult::Rewarded || screen != Screen::Complete || !claimBox->IsActive()) return;
  winnings.Double();
  Events::WatchWordVideo(Level(), AdPlacements::RV_MULTIPLIER, 2 * (end->coins + end->extraCoins));
  OnClaim();
}

void WordConnectPopup::ShowNextBox() {
  claimBox->SetActive(false);
  nextBox->SetActive(true);
  categoryProgress->SetSilently(end->isReplay ? end->progress : end->progressBefore);
  if (!end->isReplay) Tween::Slide(categoryProgress, end->progress, 0.5f).Delayed(0.3f);
}

void WordConnectPopup::OnNext() {
  if (!G::isNetConnected("wordconnect")) return;
  Events::LevelInterimScreen("next", Level(), "tap", HowItWent());
  Events::INT_ButtonName = "next_wordconnect";
  Events::CacheJustPlayedMiniGameDisplayLevelForAds(Level(), "word_connect");
  VymAdHelper::CheckForInterstitial("", AdPlacements::INT_PLAY,
                                    {this, &WordConnectPopup::PlayNextLevelSilently});
}

void WordConnectPopup::PlayNextLevelSilently() {
  if (screen != Screen::Complete) return;  // tapped twice
  rules->StartNextLevel();
  LevelStarted("next_level");
}

// --- Packs and levels

void WordConnectPopup::ShowCategories() {
  Events::LogCategoryEvents(false, "shown", Level(), "", "");
  Go(Screen::Packs);
}

void WordConnectPopup::FillPacks() {
  packRows->DestroyChildren();
  const auto& packs = Catalogue::Packs();
  for (int p = 0; p < int(packs.size()); ++p) {
    auto* pack = Template::Find("UI/Words/Pack").Instantiate<PackItemUI>(packRows);
    pack->Setup(packs[size_t(p)]);
    for (int c = 0; c < int(packs[size_t(p)].categoryInfos.size()); ++c) {
      auto* row = Template::Find("UI/Words/Category").Instantiate<CategoryItemUI>(pack->Categories());
      row->Setup(packs[size_t(p)].categoryInfos[size_t(c)], *rules,
                 {this, &WordConnectPopup::OnCategory, p, c});
    }
  }
  playOnText->SetText(Numbered("play_level", NextLevel()));
  playOn->SetActive(rules->LastCompletedLevelNumber < Catalogue::LevelCount());
  Start(ShowCurrentPack());
}

// In the middle, once all have their places.
Task WordConnectPopup::ShowCurrentPack() {
  co_await Frames(2);
  Node* pack = packRows->Children()[size_t(rules->Level().PackIndex)];
  float fromTop = -(packRows->World().Inverse() * pack->WorldRect().Center()).y;
  float seen = packScrollRect->node->Size().y, hidden = packRows->Size().y - seen;
  packScrollRect->SetOffset({0, std::clamp(fromTop - seen / 2, 0.f, std::max(0.f, hidden))});
}

int WordConnectPopup::NextLevel() const {
  return std::min(rules->LastCompletedLevelNumber + 1, Catalogue::LevelCount());
}

void WordConnectPopup::PlayOn() {
  backStack.clear();
  StartLevel(NextLevel(), "word_connect_categories");
}

void WordConnectPopup::OnCategory(int pack, int category) {
  const CategoryInfo& chosen = Catalogue::Packs()[size_t(pack)].categoryInfos[size_t(category)];
  Events::LogCategoryEvents(false, "tap", Level(), Catalogue::Packs()[size_t(pack)].packName,
                            chosen.displayName);
  if (rules->IsLevelLocked(chosen.levels.front())) return TellLocked(chosen.levels.front().GameLevelNumber);
  selectedPack = pack;
  selectedCategory = category;
  Go(Screen::Levels);
}

void WordConnectPopup::FillLevels() {
  levelRows->DestroyChildren();
  for (const LevelData& level :
       Catalogue::Packs()[size_t(selectedPack)].categoryInfos[size_t(selectedCategory)].levels) {
    Template::Find("UI/Words/Level")
        .Instantiate<LevelItemUI>(levelRows)
        ->Setup(level, *rules, {this, &WordConnectPopup::OnLevel, level.GameLevelNumber});
  }
}

void WordConnectPopup::OnLevel(int number) {
  if (rules->IsLevelLocked(*Catalogue::Level(number))) return TellLocked(number);
  Events::LogCategoryEvents(true, "tap", Level(), "", fmt::format("level{}", number));
  StartLevel(number, "word_connect_categories");
}

void WordConnectPopup::TellLocked(int number) {
  auto* notice = PopupManager::Instance().Open<YesNoPopup>("WordLockedPopup");
  if (!notice) return;
  auto told = [number](const char* button) {
    Events::DisplayCommonPopup("complete_previous_level", *button ? "tap" : "shown", button, number);
  };
  auto play = [this, told] {
    told("okay");
    PlayOn();
  };
  notice->SetInfo(Numbered("level_number", number), TextLocalization::Get("complete_previous_level"),
                  {this, play}, {this, [told] { told("close"); }}, Numbered("play_level", NextLevel()), "");
  told("");
  notice->Show();
}

}  // namespace vym
