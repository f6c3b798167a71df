#include "minigames/words/WordConnectPopup.h"

#include "ads/AdPlacements.h"
#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/events/RewardEvents.h"
#include "analytics/events/WordEvents.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "engine/app/Settings.h"
#include "engine/files/Resources.h"
#include "engine/motion/Tween.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/text/Shaping.h"
#include "minigames/words/ChapterCompleteScreen.h"
#include "minigames/words/LetterWheel.h"
#include "minigames/words/OlderSave.h"
#include "minigames/words/UIController.h"
#include "minigames/words/WordBoard.h"
#include "minigames/words/WordHelp.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"
#include "ui/MathUtil.h"
#include "ui/SoundManager.h"
#include "ui/popups/OKPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoEmoticonPopup.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using namespace WordConnect;
using G = GameConstants;
using Spelled = GameController::Spelled;

static constexpr float fading = 0.35f;  // from one screen to the next

void WordConnectPopup::Describe(Description<WordConnectPopup, MiniGamePopup>& it) {
  it.Fields(FIELD(lists), FIELD(gamePanel), FIELD(help), FIELD(completePanel), FIELD(place),
            FIELD(placeBefore), FIELD(screenTitle), FIELD(screenSubtitle), FIELD(board), FIELD(letterWheel),
            FIELD(spelledGround), FIELD(spelledText), FIELD(extraWords), FIELD(extraWordsText),
            FIELD(extraWordsLabel))
      .Operations(OPERATION(OnNext), OPERATION(ShowCategories));
}
REGISTER(WordConnectPopup);

std::string WordConnectPopup::ExtraWordsLocalised(int count) {
  return LocalizeConstants::Word(count < 2 ? "word_connect_extra_word" : "word_connect_extra_words");
}

// What the server says, or else what ships with the game.
const WordConnectData& WordConnectPopup::Config() {
  if (auto* remote = VymRemoteConfigHelper::Instance(); remote && remote->GetWordConnectData()) {
    return *remote->GetWordConnectData();
  }
  return Resources::Shipped<WordConnectData>("ScriptableObjects/WordConnectData");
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
  if (completed < 0 || completed >= Catalogue::LevelCount()) completed = 0;  // once more from the beginning
  rules = std::make_unique<GameController>(*this, completed);
  rules->board = board;
  rules->GamePoints = GamePoints;
  letterWheel->OnSelectedLettersUpdated = {this, &WordConnectPopup::OnSpelling};
  letterWheel->OnWordSelected = {this, &WordConnectPopup::OnSpelled};
  StartLevel(completed + 1, "word_connect");
  if (!WordHelp::IsFTUEHowToPlayDone) help->OnClickHowToPlay();
  if (Settings::Flag("developerTools")) Template::Find("UI/Developer/Words").Instantiate(node);
}

// The store may have hidden it while a result was on its way.
void WordConnectPopup::Enabled() {
  MiniGamePopup::Enabled();
  if (rules && screen == Screen::Game && !rules->IsRunning()) ShowResult();
}

void WordConnectPopup::Disabled() {
  completePanel->Land();
  MiniGamePopup::Disabled();
}

// Another view every three levels.
static std::string PlaceOf(int level) {
  constexpr int levels = 3;
  const auto& packs = Catalogue::Packs();
  return packs[size_t((level - 1) / levels) % packs.size()].Place();
}

template <class Seen>
static void FadeIn(Seen* seen) {
  Tween::KillAll(seen);
  seen->SetAlpha(0);
  Tween::Fade(seen, 1, fading);
}

void WordConnectPopup::Go(Screen next) {
  backStack.push_back(screen);
  Show(next);
}

void WordConnectPopup::Show(Screen next) {
  screen = next;
  lists->node->SetActive(screen == Screen::Packs || screen == Screen::Levels);
  gamePanel->SetActive(screen == Screen::Game);
  completePanel->node->SetActive(screen == Screen::Complete);
  std::string title, subtitle, behind = PlaceOf(Level());
  switch (screen) {
    case Screen::Packs:
      title = TextLocalization::Get("word_connect");
      subtitle = LocalizeConstants::Filled("game_points", rules->GamePoints);
      lists->ShowPacks();
      break;
    case Screen::Levels:
      behind = lists->SelectedPack().Place();
      title = TextLocalization::Get(lists->SelectedCategory().displayName);
      subtitle = TextLocalization::Get(lists->SelectedPack().packName);
      lists->ShowLevels();
      break;
    case Screen::Game:
      title = LocalizeConstants::Filled("level_number", Level());
      subtitle = TextLocalization::Get(Catalogue::PackOf(rules->Level()).packName);
      break;
    case Screen::Complete:
    case Screen::None: break;
  }
  screenTitle->SetText(title);
  screenSubtitle->SetText(subtitle);
  for (Node* seen : {lists->node, gamePanel.Get(), completePanel->node}) {
    if (seen->IsActive()) FadeIn(seen->Need<CanvasGroup>());
  }
  FadeIn(screenTitle.Get());
  FadeIn(screenSubtitle.Get());
  SetBackground(Sprite::FromPath(behind));
}

// The one before fades away over it.
void WordConnectPopup::SetBackground(const Sprite& next) {
  if (place->GetSprite() == next) return;
  placeBefore->node->SetActive(bool(place->GetSprite()));
  placeBefore->SetSprite(place->GetSprite());
  placeBefore->SetColor({});
  Tween::Fade(placeBefore, 0, fading);
  place->SetSprite(next);
}

bool WordConnectPopup::GoBack() {
  if (backStack.empty()) return false;
  Screen before = backStack.back();
  backStack.pop_back();
  Show(before);
  return true;
}

// A decided level has a way out of its own, once its result is there.
void WordConnectPopup::Back(const std::string& how) {
  if (help->StopChoosing()) return;
  if (screen == Screen::Complete) {
    TellInterim("levelcleared_" + how);
    return Leave();
  }
  if (screen == Screen::Game) return rules->IsRunning() ? AskToLeave("ingame_" + how) : void();
  WordEvents::LogCategoryEvents(screen == Screen::Levels, "tap", Level(), "", how);
  std::string list = screen == Screen::Packs ? "allcategories_" : "category_level_";
  if (!GoBack()) AskToLeave(list + how);
}

void WordConnectPopup::AskToLeave(const std::string& how) {
  auto* question = PopupManager::Instance().Open<YesNoEmoticonPopup>("LeaveGamePopup");
  if (!question) return;
  auto yes = [this, how] {
    WordEvents::LogAbandonLevelPopup("tap", Level(), "yes");
    if (GoBack()) return;
    WordEvents::LogDisplayMiniGameAbandon(Level(), how);
    Leave();
  };
  question->SetEmoticon(EMOTICON_TYPE::SAD);
  question->SetInfo(TextLocalization::Get("dont_give_up_titlecase"), TextLocalization::Get("sure_giving_up"),
                    {this, yes}, {this, [this] { WordEvents::LogAbandonLevelPopup("tap", Level(), "no"); }},
                    TextLocalization::Get("quit"), TextLocalization::Get("claim_and_quit_no_button"));
  question->Show();
  WordEvents::LogAbandonLevelPopup("shown", Level(), how);
}

void WordConnectPopup::Leave() {
  EventContext::UpdateCachedMiniGameValues();
  VymAdHelper::CheckForInterstitial("", AdPlacements::INT_ABONDON, "abandon_minigame",
                                    {this, [this] { MiniGamePopup::Close(); }});
}

// --- A level

void WordConnectPopup::StartLevel(int number, const std::string& reason) {
  if (rules->StartLevel(number)) LevelStarted(reason);
}

void WordConnectPopup::LevelStarted(const std::string& reason) {
  ending.Stop();
  completePanel->Land();
  const LevelData& level = rules->Level();
  Color color = Catalogue::PackOf(level).color;
  Show(Screen::Game);
  board->Setup(*rules, color);
  letterWheel->Setup(level.letters, color);
  spelledGround->node->SetActive(false);
  extraWords->SetActive(false);
  help->LevelStarted(*rules);
  WordEvents::LogDisplayMiniGameGamePlay("shown", "start", Level(), reason);
  RewardEvents::TriggerMiniGameStartEvents("word_connect", Level());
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
  constexpr float shrinking = 0.25f;
  switch (rules->OnWordSelected(word)) {
    case Spelled::Correct: SoundManager::Play("Shine"); return FlyWord(known ? board->node : nullptr);
    case Spelled::Extra:
      if (!extraWords->IsActive()) break;  // a solved level does not count them
      SoundManager::Play("Coin");
      return FlyWord(extraWords);
    case Spelled::Wrong:
      SoundManager::Play("HitGround");
      Tween::PunchPosition(spelledGround->node, {14, 0}, 0.3f, 5);
      break;
    case Spelled::AlreadyFound:
      if (!known) Tween::PunchPosition(extraWords, {10, 0}, 0.25f, 4);
      break;
    case Spelled::Nothing: break;
  }
  Tween::Scale(spelledGround->node, 0, shrinking).Eased(Ease::InBack).Delayed(0.25f);
}

// The word flies to where it belongs.
void WordConnectPopup::FlyWord(Node* to) {
  Node* word = spelledGround->node;
  constexpr float flight = 0.28f;
  if (to) Tween::MoveWorld(word, to->WorldPosition(), flight).Eased(Ease::InQuad);
  Tween::Scale(word, 0.2f, flight).Eased(Ease::InQuad).OnComplete({word, [word] { word->SetActive(false); }});
}

void WordConnectPopup::OnGameProgress(bool isReplay) {
  WordEvents::LogDisplayMiniGameGamePlay("tap", isReplay ? "replay" : "in_progress", Level(), "",
                                         HowItWent());
}

WordEvents::More WordConnectPopup::HowItWent() const {
  const LevelSaveData& play = rules->Play();
  auto word = [](int count) { return count > 0 ? "yes" : "no"; };
  return {{"total_words", rules->Level().words.size()},
          {"correct_words", play.foundWords.size()},
          {"wrong_words", play.wrongWords},
          {"hints_used", word(play.hintsUsed)},
          {"shuffle_used", word(play.shuffleUsed)},
          {"hint_number", play.hintsUsed},
          {"extrawords_count", play.extraWords}};
}

void WordConnectPopup::TellInterim(const std::string& button, const std::string& action) const {
  WordEvents::More more = HowItWent();
  more.push_back({"count_coins", completePanel->Collected(), Optional});
  WordEvents::LevelInterimScreen(button, Level(), action, more);
}

void WordConnectPopup::OnExtraWordFound(int count) {
  extraWords->SetActive(true);
  extraWordsText->SetText(MathUtil::FormatNumber(count));
  LocalizeConstants::SetCentredText(extraWordsLabel, ExtraWordsLocalised(count));
  help->ExplainExtraWords();
}

void WordConnectPopup::OnCoinedWordFound(const std::vector<WordData::Cell>& cells) {
  Price coins{int(cells.size())};
  StoreConstants::Earn(coins);
  GameData::Save(true);
  CoinFlyAnimation::StartAnimation(coins, board->At(cells.front()));
}

void WordConnectPopup::SkipLevel() {
  if (!rules->IsRunning()) return;
  rules->SkipLevel();
  SetProgress(rules->LastCompletedLevelNumber);
  LevelStarted("skip_level");
}

void WordConnectPopup::SetProgress(int completedLevels) {
  rules->LastCompletedLevelNumber = G::LastCompletedWordConnectLevel = completedLevels;
  GameData::Save(true);
}

// --- The end of a level

void WordConnectPopup::OnLevelComplete(const LevelEnd& end) {
  G::LastCompletedWordConnectLevel = rules->LastCompletedLevelNumber;
  GamePoints = rules->GamePoints;
  completePanel->Win(end);
  ending = After(1, {this, &WordConnectPopup::ShowResult});
}

void WordConnectPopup::ShowResult() {
  backStack.clear();
  Show(Screen::Complete);
  completePanel->Show();
}

void WordConnectPopup::OnNext() {
  if (!G::isNetConnected("wordconnect")) return;
  TellInterim("next");
  EventContext::CacheJustPlayedMiniGameDisplayLevelForAds(Level(), "word_connect");
  VymAdHelper::CheckForInterstitial("", AdPlacements::INT_PLAY, "next_wordconnect",
                                    {this, &WordConnectPopup::PlayNextLevelSilently});
}

void WordConnectPopup::PlayNextLevelSilently() {
  if (screen != Screen::Complete) return;  // tapped twice
  rules->StartNextLevel();
  LevelStarted("next_level");
}

void WordConnectPopup::ShowCategories() {
  if (!G::isNetConnected("wordconnect")) return;
  EventContext::CacheJustPlayedMiniGameDisplayLevelForAds(Level(), "word_connect");
  TellInterim("all_categories");
  VymAdHelper::CheckForInterstitial("", AdPlacements::INT_PLAY, "all_categories_wordconnect",
                                    {this, &WordConnectPopup::GoToCategories});
}

void WordConnectPopup::GoToCategories() {
  if (screen != Screen::Complete) return;  // tapped twice
  WordEvents::LogCategoryEvents(false, "shown", Level(), "", "");
  Go(Screen::Packs);
}

void WordConnectPopup::Play(int level) {
  std::erase(backStack, Screen::Complete);  // of a level before
  backStack.push_back(screen);
  StartLevel(level, "word_connect_categories");
}

}  // namespace vym
