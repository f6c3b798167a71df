// Dates that testers change: of a season's offer, and of a weekly story's chapters.

#include "engine/files/Preferences.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Numbers.h"
#include "engine/widgets/TextField.h"
#include "engine/widgets/Toggle.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// Each date in six fields: day, month, year, hour, minute, second.
class CheatHandler : public Component {
 public:
  static void Describe(Description<CheatHandler, Component>& it) {
    it.Fields(FIELD(StartDate), FIELD(EndDate)).Operations(OPERATION(SaveOfferDates));
  }
  void SaveOfferDates() {
    Preferences::SetString("halloweenStartDate", DateOf(StartDate));
    Preferences::SetString("halloweenEndDate", DateOf(EndDate));
  }

 private:
  using Fields = std::vector<Ref<TextField>>;
  // As it was typed: "10-25-2024 18:30:00".
  static std::string DateOf(const Fields& f) {
    auto text = [&](size_t i) { return i < f.size() ? f[i]->Text() : ""; };
    return fmt::format("{}-{}-{} {}:{}:{}", text(1), text(0), text(2), text(3), text(4), text(5));
  }
  Fields StartDate, EndDate;
};
REGISTER(CheatHandler);

// When some chapters come out.
class UnlockDataHelper : public Component {
 public:
  static void Describe(Description<UnlockDataHelper, Component>& it) {
    it.Fields(FIELD(timeInput), FIELD(levelInput));
  }
  Ref<TextField> timeInput, levelInput;
};
REGISTER(UnlockDataHelper);

// Reads a weekly story's plan into fields, and keeps what was made of it on this device.
class UnlockStoryHelper : public Component {
 public:
  static void Describe(Description<UnlockStoryHelper, Component>& it) {
    it.Fields(FIELD(StoryIdInput), FIELD(DefaultLevelsInput), FIELD(unlockdayInput), FIELD(holder),
              FIELD(toggle))
        .Operations(OPERATION(OnGetData), OPERATION(OnSetData), OPERATION(OnToggle));
  }

  void OnGetData() {
    auto story = Numbers::ParseInt(StoryIdInput->Text());
    const StoryUnlockData* plan = story ? DynamicConstants::GetStoryUnlockData(*story) : nullptr;
    if (!plan) return;
    DefaultLevelsInput->SetText(plan->defaultLevel);
    unlockdayInput->SetText(std::to_string(plan->unlockDay));
    holder->DestroyChildren();
    dataObjects.clear();
    for (const UnlockData& release : plan->unlockData) {
      auto* row = Template::Find("UI/Developer/Release").Instantiate<UnlockDataHelper>(holder);
      row->timeInput->SetText(release.timeStamp);
      row->levelInput->SetText(release.Levels);
      dataObjects.push_back(row);
    }
  }

  void OnSetData() {
    auto story = Numbers::ParseInt(StoryIdInput->Text()), day = Numbers::ParseInt(unlockdayInput->Text());
    if (!story || !day) return;
    StoryUnlockData plan{*story, DefaultLevelsInput->Text(), *day, {}};
    for (const auto& row : dataObjects) {
      plan.unlockData.push_back({row->timeInput->Text(), row->levelInput->Text()});
    }
    DynamicConstants::KeepUnlockPlan(plan);
  }

  void OnToggle(bool on) {
    GameConstants::overrideRemoteUnlockData = on;
    DynamicConstants::UpdateStoryUnlockData();
  }

 protected:
  void Started() override { toggle->SetSilently(GameConstants::overrideRemoteUnlockData); }

 private:
  Ref<TextField> StoryIdInput, DefaultLevelsInput, unlockdayInput;
  Ref<Node> holder;
  Ref<Toggle> toggle;
  std::vector<Ref<UnlockDataHelper>> dataObjects;
};
REGISTER(UnlockStoryHelper);

}  // namespace vym
