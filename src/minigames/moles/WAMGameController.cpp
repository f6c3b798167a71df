#include "minigames/moles/WAMGameController.h"

#include "analytics/events/app/DownloadEvents.h"
#include "engine/app/Clock.h"
#include "engine/app/Contains.h"
#include "engine/app/Random.h"
#include "engine/files/Preferences.h"
#include "engine/motion/Animation.h"
#include "engine/motion/Particles.h"
#include "engine/sound/AudioSource.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/TouchEvents.h"
#include "minigames/moles/WAMMole.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "ui/MathUtil.h"
#include "ui/SoundManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void WAMGameController::Describe(Description<WAMGameController, Component>& it) {
  it.Fields(FIELD(levels), FIELD(field), FIELD(hammer), FIELD(streakPanel), FIELD(pauseCanvas),
            FIELD(victoryCanvas), FIELD(coinsText), FIELD(timeText), FIELD(levelText), FIELD(levelProgress),
            FIELD(streakText), FIELD(scoreText), FIELD(bestText))
      .Operations(OPERATION(Pause), OPERATION(Unpause), OPERATION(Restart));
}
REGISTER(WAMGameController);

const char* WAMGameController::SkinOf(int story) {
  static constexpr std::array moleStories{7, 10, 14, 16, 3, 6, 11, 19, 162};
  static constexpr std::array crocodileStories{4, 8, 15, 17};
  return Contains(moleStories, story) ? "Mole" : Contains(crocodileStories, story) ? "Crocodile" : "Angel";
}

// The most hits or coins of one game on this screen.
static std::string HighScoreKey() { return Scenes::ActiveName() + "HighScore"; }
static void KeepHighScore(int score) {
  if (score <= Preferences::GetInt(HighScoreKey(), 0)) return;
  Preferences::SetInt(HighScoreKey(), score);
  Preferences::Flush();
}

// --- A game

void WAMGameController::Created() {
  sounds = node->Need<AudioSource>();
  std::string skin = SkinOf(GameConstants::currentStoryNumber);
  Node* ground = Template::Find("Minigames/Moles/" + skin).Instantiate(field);
  ground->MoveToFirst();
  for (WAMMole* mole : ground->AllBelow<WAMMole>()) moles.push_back(mole);
  guest = ground->FindBelow("guest");
  guest->FindBelow("Sign")->SetActive(false);
  for (int tone = 1; Sound hit = Sound::FromPath(fmt::format("Sounds/Hit{}", tone)); ++tone)
    hits.push_back(hit);
  field->Need<TouchEvents>()->pressed.Add({this, &WAMGameController::Strike});
  field->Need<TouchEvents>()->dragged.Add({this, &WAMGameController::Drag});
  waitingSince = Clock::Real();
  Begin();
}

void WAMGameController::Begin() {
  isOver = false;
  score = tapScore = streak = 0;
  currentLevel = 0;
  startDelay = 1;
  showDelayCount = 0;
  timeLeft = 30;
  pauseCanvas->SetActive(false);
  victoryCanvas->SetActive(false);
  streakPanel->SetActive(false);
  hammer->SetActive(false);
  ApplyLevel();
  ShowCoins(0);
}

void WAMGameController::ApplyLevel() {
  timeLeft += levels.at(currentLevel).timeBonus;
  levelText->SetText(LocalizeConstants::Filled("level_number", int(currentLevel) + 1));
  ShowClock();
}

void WAMGameController::LevelUpEffect() {
  Node* notice = Template::Find("Minigames/Moles/ExtraTime").Instantiate(node);
  int seconds = int(levels[currentLevel].timeBonus);
  LocalizeConstants::SetDescription(notice->GetBelow<Label>(),
                                    LocalizeConstants::Filled("extra_time", seconds));
  Destroy(notice, 1.6f);
  SoundManager::Play("Reward");
}

void WAMGameController::EachFrame() {
  // A question lies over the game.
  if (isOver || isPaused || PopupManager::Instance().GetActivePopup()) return;
  if ((startDelay -= Clock::Delta()) > 0) return;
  timeLeft = std::max(0.f, timeLeft - Clock::Delta());
  ShowClock();
  if ((showDelayCount -= Clock::Delta()) > 0) return;
  showDelayCount = levels[currentLevel].showDelay;
  ShowTargets();
}

void WAMGameController::ShowClock() {
  int seconds = int(std::ceil(timeLeft));
  timeText->SetText(fmt::format("{}:{:02}", seconds / 60, seconds % 60));
}

// Whoever still looks out goes; their holes stay empty this time.
void WAMGameController::ShowTargets() {
  std::vector<Ref<WAMMole>> free;
  for (const Ref<WAMMole>& mole : moles) {
    if (mole->IsFree()) free.push_back(mole);
    mole->Hide();
  }
  Random::Shuffle(free);
  const Level& level = levels[currentLevel];
  free.resize(std::min(free.size(), size_t(level.maximumTargets)));
  // From the second level on one in a wave may be a friend.
  int aFriend = currentLevel > 0 ? Random::Range(0, 2 * int(free.size()) + 1) : -1;
  for (size_t i = 0; i < free.size(); ++i) {
    float after = float(i) * Random::Range(0.08f, 0.2f);
    Start(ComeUp(free[i], after, level.hideDelay, int(i) == aFriend));
  }
}

// Not all in the same moment.
Task WAMGameController::ComeUp(Ref<WAMMole> mole, float after, float stays, bool isFriend) {
  co_await Seconds(after);
  mole->ShowMole(stays, isFriend);
}

void WAMGameController::HideAll() {
  StopTasks();
  for (const Ref<WAMMole>& mole : moles) mole->Hide();
}

// --- The hammer

void WAMGameController::Strike(Vec2 at) {
  if (isOver || isPaused) return;
  hammer->SetActive(true);
  hammer->SetLocalPosition(at);
  hammer->GetBelow<Animation>()->Play("HammerDown");
  if (!Hit(at)) Miss(at);
}

void WAMGameController::Drag(Vec2) {
  if (isOver || isPaused) return;
  Vec2 at = Input::PointerIn(field);
  hammer->SetLocalPosition(at);
  if (Hit(at)) hammer->GetBelow<Animation>()->Play("HammerDown");
}

// Who stands in front is hit first.
bool WAMGameController::Hit(Vec2 at) {
  Vec2 place = field->World() * at;
  for (size_t i = moles.size(); i-- > 0;) {
    WAMMole& mole = *moles[i];
    if (!mole.node->WorldRect().Contains(place) || !mole.Hit()) continue;
    HitBonus(mole);
    return true;
  }
  return false;
}

void WAMGameController::Miss(Vec2 at) {
  streak = 0;
  ShowStreak();
  sounds->PlayOneShot(Sound::FromPath("Sounds/HitGround"));
  Node* dust = Template::Find("Minigames/Moles/Dust").Instantiate(field);
  dust->SetLocalPosition(at);
  Destroy(dust, 1);
}

static constexpr int coinsForHit = 3;

void WAMGameController::HitBonus(const WAMMole& mole) {
  int counts = mole.BonusMultiplier();
  streak = counts > 0 ? streak + 1 : 0;
  tapScore = std::max(0, tapScore + counts);
  if (counts > 0) score = std::min(int(DynamicConstants::minigameMaxCoins), score + coinsForHit);
  Celebrate(mole);
  UpdateScore();
}

void WAMGameController::Celebrate(const WAMMole& mole) {
  bool isFriend = mole.BonusMultiplier() < 0;
  if (isFriend) {
    sounds->PlayOneShot(Sound::FromPath("Sounds/HitGround"));
  } else if (!hits.empty()) {
    sounds->PlayOneShot(hits[std::min(size_t(streak), hits.size()) - 1]);
  }
  // The longer the row, the harder it shakes and the more flies about.
  float power = std::min(1.f, float(streak) / 8);
  Tween::KillAll(field, true);
  Tween::Shake(field, Vec2{1, 1} * (8 + 16 * power), 0.18f + 0.1f * power);
  Node* bonus = Template::Find("Minigames/Moles/Bonus").Instantiate(field);
  bonus->GetBelow<Label>()->SetText(isFriend ? "-1" : fmt::format("+{}", coinsForHit));
  bonus->SetWorldPosition(mole.node->World() * Vec2{0, 390});
  bonus->SetRotation(float(Random::Range(-10, 10)));
  Tween::MoveLocal(bonus, bonus->LocalPosition() + Vec2{0, 170}, 0.7f).Eased(Ease::OutCubic);
  Destroy(bonus, 0.9f);
  ShowStreak();
}

void WAMGameController::ShowStreak() {
  bool isRow = streak >= 3;
  streakPanel->SetActive(isRow);
  if (!isRow) return;
  streakText->SetText(fmt::format("x{}", streak));
  Tween::KillAll(streakPanel);
  streakPanel->SetScale(1.5f);
  Tween::Scale(streakPanel, 1 + 0.04f * float(std::min(streak, 12)), 0.25f).Eased(Ease::OutBack);
  if (streak % 5 == 0) {
    if (auto* sparks = streakPanel->GetBelow<Particles>()) sparks->Play();
  }
}

void WAMGameController::ShowCoins(int coins) {
  coinsText->SetText(fmt::format("{} / {}", coins, DynamicConstants::minigameMaxCoins()));
  int from = currentLevel > 0 ? levels[currentLevel - 1].scoreToNextLevel : 0;
  levelProgress->SetSilently(float(coins - from) / float(levels[currentLevel].scoreToNextLevel - from));
}

void WAMGameController::UpdateScore() {
  ShowCoins(score);
  Tween::KillAll(coinsText->node, true);
  Tween::PunchScale(coinsText->node, {0.25f, 0.25f}, 0.3f, 2);
  if (isOver || score < levels[currentLevel].scoreToNextLevel) return;
  if (currentLevel + 1 == levels.size()) return Win();
  ++currentLevel;
  ApplyLevel();
  ShowCoins(score);
  LevelUpEffect();
}

// --- Its end

// Behind the box, so that its hole is not seen.
Task WAMGameController::ShowGuest(Ref<Node> canvas) {
  guest->SetActive(false);
  co_await Frames(3);  // by then the box has its height
  const Node* box = canvas->Find("content");
  guest->SetParent(canvas);
  guest->SetSiblingIndex(box->SiblingIndex());
  guest->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  guest->SetAnchoredPosition(box->AnchoredPosition() + Vec2{0, box->Size().y / 2 - 110});
  for (Animation* part : guest->AllBelow<Animation>(Hidden::Too)) part->realTime = true;
  guest->SetActive(true);
}

// Those who are seen beside the panel come to say goodbye.
void WAMGameController::Gather() {
  constexpr float forGood = 1e6f;
  for (size_t i = 0; i < 3; ++i) Start(ComeUp(moles.at(i), 0.15f * float(i), forGood, false));
}

void WAMGameController::Win() {
  isOver = true;
  HideAll();
  KeepHighScore(score);
  streakPanel->SetActive(false);
  victoryCanvas->SetActive(true);
  Start(ShowGuest(victoryCanvas));
  scoreText->SetText(MathUtil::FormatNumber(score));
  bestText->SetText(MathUtil::FormatNumber(Preferences::GetInt(HighScoreKey(), 0)));
  SoundManager::Play("Reward");
}

void WAMGameController::SetBestScore() {
  isOver = true;
  Unpause();
  HideAll();
  victoryCanvas->SetActive(false);
  for (const Ref<Label>& running : {timeText, levelText}) running->node->Parent()->SetActive(false);
  streakPanel->SetActive(false);
  After(0.5, {this, &WAMGameController::Gather});
  KeepHighScore(tapScore);
  DynamicConstants::storyDownloadCoinsAwarded = score;
  DownloadEvents::PetAMoleFirebaseEvents(score, tapScore, Clock::Real() - waitingSince,
                                         Letters::Lower(SkinOf(GameConstants::currentStoryNumber)));
  Tween::Count(this, score, DynamicConstants::minigameMaxCoins, 1, {this, &WAMGameController::ShowCoins});
}

void WAMGameController::Restart() {
  Unpause();
  HideAll();
  Begin();
}

void WAMGameController::Pause() {
  if (isOver) return;
  isPaused = true;
  pauseCanvas->SetActive(true);
  Start(ShowGuest(pauseCanvas));
  Clock::SetScale(0);
}

void WAMGameController::Unpause() {
  if (!std::exchange(isPaused, false)) return;
  pauseCanvas->SetActive(false);
  Clock::SetScale(1);
}

// Whoever comes back to the game finds it as they left it. Below a question it waits already.
void WAMGameController::PauseChanged(bool paused) {
  if (paused && !PopupManager::Instance().GetActivePopup()) Pause();
}

void WAMGameController::Destroyed() {
  if (isPaused) Clock::SetScale(1);
}

}  // namespace vym
