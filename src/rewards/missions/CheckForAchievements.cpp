#include "rewards/missions/CheckForAchievements.h"

#include "accounts/SocialManager.h"
#include "accounts/popups/AchievementsPopup.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "engine/files/Resources.h"
#include "engine/template/FieldText.h"
#include "services/GameServices.h"
#include "state/GameConstants.h"
#include "ui/texts/CSVReader.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void CheckForAchievements::DressSelectionAchievement(int selectedClothes) {
  if (selectedClothes > 0) Check("outfit");
}

void CheckForAchievements::ParallelTrackAchievement(int parallelID) {
  auto track = G::ParallelTrack.Of(*G::currentStoryNumber, G::combinedChapterNumber());
  if (!track.Exists()) return;
  In(Store::Synced).SetInt(track.Key() + std::to_string(parallelID), 1);
  Check("track");
}

// Earlier choices that an achievement asks for: "S3C22parallel1=1 S3C22parallel2=1".
static bool HasChosen(const std::string& needs) {
  return std::ranges::all_of(SplitList(needs, ' '), [](const std::string& need) {
    size_t equals = need.find('=');
    return equals == need.npos ||
           std::to_string(In(Store::Synced).GetInt(need.substr(0, equals), 0)) == need.substr(equals + 1);
  });
}

void CheckForAchievements::Check(const std::string& when) {
  std::vector<std::string> here{std::to_string(G::currentStoryNumber),
                                std::to_string(G::combinedChapterNumber()), when};
  std::string table = Resources::Text("ScriptableObjects/Achievements").value_or("");
  CSVReader reader(table);
  while (auto row = reader.ReadCSV()) {
    row->resize(5);  // an empty last cell is none
    if (std::equal(here.begin(), here.end(), row->begin()) && HasChosen((*row)[4])) {
      return UnlockAchievements((*row)[3]);
    }
  }
}

static void OnUnlocked(std::string id, bool isNew, bool isTheirs) {
  if (isNew && isTheirs) AchievementsPopup::Tell(id);
}

// Where the platform has an id of its own for it, that is a setting.
void CheckForAchievements::UnlockAchievements(const std::string& name) {
  std::string id = Settings::Text("achievement." + name);
  if (id.empty()) id = name;
  bool isNew = !Contains(services::GameServices::Achievements(), id);
  SocialManager::Instance().UnlockAchievements(id, SocialManager::Type::GPGS,
                                               ActionWith<bool>::Free(&OnUnlocked, id, isNew));
}

}  // namespace vym
