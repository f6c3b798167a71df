#include "minigames/ministory/MiniGameDataManager.h"

#include <map>

#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/Saved.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

namespace {
struct AttemptHistory {
  struct Attempt {
    std::vector<int> choices;
    RECORD(choices)
  };
  std::vector<Attempt> allAttempts;
  RECORD(allAttempts)
};
const Synced<AttemptHistory> history{"AttemptHistory_{}"};
// The story writes these.
const Synced<std::string> status{"S{}_ministory_status"}, answersGiven{"ChoiceOptionS{}_Combine"};
PerLaunch<std::map<int, MiniStoryData>> storyDataCache;

std::string Translated(const std::string& key, const std::string& otherwise) {
  return TextLocalization::Exists(key) ? TextLocalization::Get(key) : otherwise;
}
}  // namespace

std::string ChoicePointData::OptionData::Text() const { return Translated(localizationKey, optionText); }
std::string ChoicePointData::Title() const { return Translated(localizationKey, choicePointTitle); }

std::string ChoicePointData::TextOf(int optionID) const {
  auto option = std::ranges::find(options, optionID, &OptionData::optionID);
  return option == options.end() ? "---" : option->Text();
}

const MiniStoryData* MiniGameDataManager::LoadStoryDataByID(int storyID) {
  auto known = storyDataCache->find(storyID);
  if (known != storyDataCache->end()) return &known->second;
  auto data = Resources::Data<MiniStoryData>(fmt::format("MiniStoryData/MiniStory{}", storyID));
  return data ? &storyDataCache->emplace(storyID, std::move(*data)).first->second : nullptr;
}

void MiniGameDataManager::SavePlayerAttempt(int storyID, const Attempt& completedAttempt) {
  if (!LoadStoryDataByID(storyID)) return;
  AttemptHistory all = history.Of(storyID);
  all.allAttempts.push_back({completedAttempt});
  history.Of(storyID) = all;
  GameData::Save(true);
}

bool MiniGameDataManager::HasAttempts(int storyID) { return history.Of(storyID).Exists(); }

std::vector<MiniGameDataManager::Attempt> MiniGameDataManager::LoadAllAttempts(int storyID) {
  std::vector<Attempt> attempts;
  AttemptHistory all = history.Of(storyID);
  for (auto& attempt : all.allAttempts) attempts.push_back(std::move(attempt.choices));
  return attempts;
}

bool MiniGameDataManager::IsLost(int storyID) {
  auto story = GameConstants::ResolveStoryConfig(storyID);
  return story && story->IsMiniStory() && status.Of(storyID) != "win";
}

std::string MiniGameDataManager::AnswersGiven(int storyID) { return answersGiven.Of(storyID); }

bool MiniGameDataManager::IsRight(const MiniStoryData& story, const Attempt& attempt) {
  return std::ranges::equal(attempt, story.choicePoints, {}, {}, &ChoicePointData::correctOptionID);
}

}  // namespace vym
