#include "rewards/scratch/ScratchCardUIManager.h"

#include "engine/app/Random.h"
#include "engine/motion/Tween.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/sound/AudioSource.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "rewards/scratch/PrizeObject.h"
#include "state/GameData.h"
#include "state/LocalProgressionData.h"

using namespace engine;

namespace vym {

void ScratchCardUIManager::Describe(Description<ScratchCardUIManager, Component>& it) {
  it.Fields(FIELD(ScratchPanel), FIELD(tutorial), FIELD(chars))
      .Operations(OPERATION(HideTutorial), OPERATION(OnScrachComplete));
}
REGISTER(ScratchCardUIManager);

// Cards bring the prizes in their order. One that was dealt and left has had its turn.
static int NextPrize(int count) {
  constexpr const char* key = "ScratchCardLastIndex";
  int next = (std::clamp(GameData::localProgressionData->GetInt(key, -1), -1, count - 1) + 1) % count;
  GameData::localProgressionData->SetInt(key, next);
  return next;
}

// What lies beside the winners, so many of them. Where a list is too short it begins again, so that nothing
// but the winning face is there three times.
template <class T>
static std::vector<T> Decoys(std::vector<T> from, size_t without, int count) {
  if (from.size() > 1) from.erase(from.begin() + std::ptrdiff_t(without));
  Random::Shuffle(from);
  std::vector<T> decoys;
  for (int i = 0; i < count; ++i) decoys.push_back(from[size_t(i) % from.size()]);
  return decoys;
}

void ScratchCardUIManager::SetInfo(const std::vector<Reward>& prizes) {
  constexpr int others = numberOfPrizesDisplay - same;
  auto prize = size_t(NextPrize(int(prizes.size())));
  auto face = size_t(Random::Range(0, int(chars.size())));
  std::vector<Sprite> otherFaces = Decoys(chars, face, others);
  std::vector<Reward> otherPrizes = Decoys(prizes, prize, others);

  std::array<bool, numberOfPrizesDisplay> wins{true, true, true};
  static_assert(same == 3);
  Random::Shuffle(wins);
  Template tile = Template::Find("UI/Rewards/ScratchTile");
  for (size_t i = 0, other = 0; i < wins.size(); ++i) {
    auto* object = tile.Instantiate(ScratchPanel)->Need<PrizeObject>();
    if (wins[i]) {
      object->SetInfo(chars[face], prizes[prize], true);
    } else {
      object->SetInfo(otherFaces[other], otherPrizes[other], false);
      ++other;
    }
    PrizeDisplays.push_back(object);
  }
}

void ScratchCardUIManager::HideTutorial() {
  if (!tutorial->IsActive()) return;
  tutorial->SetActive(false);
  OnCardScratchStart.Raise();
}

void ScratchCardUIManager::OnScrachComplete() {
  LightUp();
  for (const Ref<PrizeObject>& object : PrizeDisplays) {
    if (object->IsWinner()) return OnPrizeWin.Raise(object->GetReward());
  }
}

// Also while the store lies over it.
void ScratchCardUIManager::LightUp() {
  node->Need<AudioSource>()->PlayOneShot(Sound::FromPath("Sounds/Win"));
  std::vector<Ref<PrizeObject>> winners;
  for (const Ref<PrizeObject>& object : PrizeDisplays) {
    object->IsWinner() ? winners.push_back(object) : object->StepBack();
  }
  for (size_t i = 0; i < winners.size(); ++i) {
    Tween::Call(this, 0.3f * float(i), {this, [this, i, winner = winners[i]] {
                                          node->Need<AudioSource>()->PlayOneShot(
                                              Sound::FromPath(fmt::format("Sounds/Hit{}", 2 * i + 2)));
                                          winner->SetWin();
                                        }});
  }
}

}  // namespace vym
