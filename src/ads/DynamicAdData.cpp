#include "ads/DynamicAdData.h"

#include "analytics/EventContext.h"
#include "remote/values/RemoteRecord.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

const DynamicAdData& DynamicAdData::InForce() {
  static const DynamicAdData builtIn;
  static PerLaunch<RemoteRecord<DynamicAdData>> remote{"ad_data"};
  static PerLaunch<std::string> rejected;
  if (!remote->Get()) {
    std::string text = VymRemoteConfigHelper::FetchString("ad_data");
    if (text != *rejected) remote->Read(text);
    rejected = text;
  }
  return remote->Get() ? *remote->Get() : builtIn;
}

bool DynamicAdData::AdsEnabledForScene(const std::string& sceneName) const {
  if (sceneName == "ChapterEndScreen") return end;
  if (!GameConstants::IsStoryPlayScene(sceneName)) return true;
  return EventContext::Screens().interim ? end : inGame;
}

DynamicAdData::Interval DynamicAdData::IntervalFor(const std::string& sceneName) const {
  OpenScreens open = EventContext::Screens();
  struct Rule {
    bool holds;
    int seconds;
    const char* name;  // none: events name the next one that holds
  };
  const Rule rules[] = {
      {open.minigame == "word_connect", GeneralTimers.wcTimer, "wordconnect_timer"},
      {open.minigame == "oddmanout", GeneralTimers.omoTimer, "oddmanout_timer"},
      {open.minigame == "hiddenobjects", GeneralTimers.hiddenTimer, nullptr},
      {open.minigame == "spot_the_difference", GeneralTimers.stdTimer, nullptr},
      {!open.rewardsHub.empty(), GeneralTimers.minigameTimer, "minigame_timer"},
      {sceneName == "ChapterEndScreen", GeneralTimers.EndScreenTimer, "chapterendscreen_timer"},
      {sceneName == "DailyReward", 0, nullptr},
      {true, GeneralTimers.InGameTimer, "ingame_timer"}};
  const Rule* interval = std::ranges::find(rules, true, &Rule::holds);
  const Rule* named =
      std::find_if(interval, std::end(rules), [](auto& rule) { return rule.holds && rule.name; });
  return {interval->seconds, named->name};
}

}  // namespace vym
