/*
 * Brings a synced save up to date by rewriting, moving or deleting its old keys, spread over
 * frames. Start ends at once if IsDone exists; otherwise OptimizeKeys copies the key names and
 * Upgrade hands each to the first Group whose pattern fits. IsDone is set only after the last key,
 * so an unfinished run is not taken for a complete one.
 */
#include "state/KeyOptimization.h"

#include <regex>

#include "accounts/FireStoreCloudSave.h"
#include "engine/app/Clock.h"
#include "engine/template/FieldText.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

namespace {
constexpr int keysPerFrame = 200;

// The numbers in a key: "S12P1C3collected" has 12, 1 and 3.
std::vector<int> GetNumberFromString(const std::string& key, size_t expected) {
  static const std::regex number("[0-9]+");
  std::vector<int> numbers;
  for (std::sregex_iterator at(key.begin(), key.end(), number), end; at != end; ++at) {
    // A number too large for an int throws, as too few numbers do below. The upgrades delete their
    // key last, so it is still there when Upgrade catches the failure.
    numbers.push_back(std::stoi(at->str()));
  }
  if (numbers.size() < expected) throw std::runtime_error("there are too few numbers in it");
  return numbers;
}

void Delete(const std::string& key) { In(Store::Synced).DeleteKey(key, false); }

void UpgradeCollectedKey(const std::string& key) {
  auto numbers = GetNumberFromString(key, 3);
  // The key counts chapters within its part, the record in combined numbers: with ten chapters in
  // part 1, "S5P2C3collected" unlocks chapter 13 of story 5.
  int chapter = GameConstants::GetCombinedChapterNumber(numbers[0], numbers[1], numbers[2]);
  GameConstants::SetLevelProgress(numbers[0], chapter, LevelProgress::TYPE::UNLOCK);
  Delete(key);
}

void UpgradeCompleteKey(const std::string& key) {
  auto numbers = GetNumberFromString(key, 2);
  GameConstants::SetLevelProgress(numbers[0], numbers[1], LevelProgress::TYPE::COMPLETED);
  Delete(key);
}

void UpgradeDilogueKey(const std::string& key) {
  auto numbers = GetNumberFromString(key, 3);
  GameConstants::UnlockDialogue(numbers[0], numbers[1], numbers[2]);
  Delete(key);
}

void DeleteWhenChosen(const std::string& key) {
  // A key with any other value stays in the save.
  if (In(Store::Synced).GetInt(key, 0) == 1) Delete(key);
}

void MoveToDevice(const std::string& key) {
  In(Store::Device).SetInt(key, In(Store::Synced).GetInt(key, 0));
  Delete(key);
}

struct Group {
  std::regex keys;
  void (*upgrade)(const std::string& key);
};

// The first that fits a key decides.
const std::vector<Group>& Groups() {
  // The patterns fit anywhere in a key and heed case, except the two for dialogues: these ignore
  // case and must fit the whole key. That is why "S1C2unlock3_rv" passes the first of them and is
  // deleted by the second.
  static const auto anyCase = std::regex::ECMAScript | std::regex::icase;
  static const std::vector<Group> groups{
      {std::regex("collected"), &UpgradeCollectedKey},
      {std::regex("IsCompleted"), &UpgradeCompleteKey},
      {std::regex("_unlock_source|hairUnlockSource|RewardVideo_"), &Delete},
      {std::regex("defaultselecteddress"), &DeleteWhenChosen},
      {std::regex("shouldShowBookmark|LastPlayedChapter|aab_state_"), &Delete},
      {std::regex("rewardVideo(Cheap|Terrific|Expensive)"), &MoveToDevice},
      {std::regex("Opened|isChapter1InProgress_"), &Delete},
      {std::regex("^S[0-9]+C[0-9]+unlock[0-9]+$", anyCase), &UpgradeDilogueKey},
      {std::regex("^S[0-9]+C[0-9]+unlock[0-9]+_rv$", anyCase), &Delete},
      {std::regex("Story_RecentCompletedChapter_"), &Delete}};
  return groups;
}

// A key that fits no group is left alone.
void Upgrade(const std::string& key) {
  for (const Group& group : Groups()) {
    if (!std::regex_search(key, group.keys)) continue;
    // An odd key stays as it is.
    Failure::Guard("bringing the saved key " + key + " up to date", [&] { group.upgrade(key); });
    return;
  }
}
}  // namespace

void KeyOptimization::Start(ActionWith<float> onComplete, Component& behaviour) {
  if (IsDone.Exists()) return onComplete(0);
  behaviour.Start(OptimizeKeys(onComplete));
}

Task KeyOptimization::OptimizeKeys(ActionWith<float> onComplete) {
  double start = Clock::Real();
  std::vector<std::string> keys;
  // The names are copied because upgrades add and delete keys, which would upset a walk through
  // the map itself, and because the work pauses between frames.
  for (const auto& [key, value] : In(Store::Synced).gameSaveData->Values()) keys.push_back(key);
  int count = 0;
  for (const std::string& key : keys) {
    if (++count > keysPerFrame) {
      count = 0;
      co_await NextFrame();
    }
    // The key may have gone since the names were copied.
    if (In(Store::Synced).HasKey(key)) Upgrade(key);
  }
  // What is saved before is taken up again.
  IsDone = 1;
  FireStoreCloudSave::SetSaveAll(true);
  // Real time, including the frames spent waiting.
  onComplete(float(Clock::Real() - start));
}

}  // namespace vym
