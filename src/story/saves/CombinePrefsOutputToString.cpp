#include "analytics/EventContext.h"
#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "minigames/ministory/MiniGameDataManager.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// Puts the answers of a mini story into one text, "1,2,3", and remembers them as one way through it.
class CombinePrefsOutputToString : public flow::Command {
 public:
  static void Describe(Description<CombinePrefsOutputToString, flow::Command>& it) {
    it.Fields(FIELD(intKeyNames), FIELD(outputStringKey));
  }
  void OnEnter() override {
    if (!outputStringKey.empty()) {
      VymPrefs& store = In(Store::Synced);
      std::string answers;
      MiniGameDataManager::Attempt attempt;
      for (const std::string& key : intKeyNames) {
        if (!store.HasKey(key)) continue;
        attempt.push_back(store.GetInt(key, 0));
        answers += std::to_string(attempt.back()) + (key == intKeyNames.back() ? "" : ",");
      }
      store.SetString(outputStringKey, answers);
      EventContext::HasChoices = true;
      MiniGameDataManager::SavePlayerAttempt(GameConstants::currentStoryNumber, attempt);
    }
    Continue();
  }
  std::string GetSummary() const override {
    return fmt::format("Save values of [{}] keys as string in '{}'", intKeyNames.size(), outputStringKey);
  }

 private:
  std::vector<std::string> intKeyNames;
  std::string outputStringKey;
};
REGISTER(CombinePrefsOutputToString);

}  // namespace vym
