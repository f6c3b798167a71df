#include "analytics/events/MiniStoryEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "minigames/ministory/MiniGameDataManager.h"
#include "state/GameConstants.h"

namespace vym {

using G = GameConstants;
using E = EventContext;

void MiniStoryEvents::MiniStoryScorecard(const std::string& action, const std::string& button,
                                         bool hasChoices, int totalAttempt, const std::string& endReason,
                                         const std::string& status) {
  auto story = G::GetCurrentStoryConfig();
  bool tells = hasChoices && story && story->IsMiniStory();
  std::string chosen = MiniGameDataManager::AnswersGiven(G::currentStoryNumber);
  VymFireBaseHelper::LogFireBaseEvent("scorecard", {Common::Part(),
                                                    Common::LastLevel(),
                                                    {"button_name", button, Optional},
                                                    Common::StoryType(),
                                                    {"minigame", "ministory"},
                                                    {"dialogue_chosen", chosen, tells && !chosen.empty()},
                                                    {"end_reason", endReason, tells && !endReason.empty()},
                                                    {"total_attempt", totalAttempt, Optional},
                                                    {"status", status, Optional},
                                                    {"action", action}});
}

void MiniStoryEvents::TriggerDisplayToastEvents(const std::string& popup, const std::string& action,
                                                const std::string& button, const std::string& source) {
  bool isEpisode = G::IsMicrodramaStory(G::currentStoryNumber);
  VymFireBaseHelper::LogFireBaseEvent("display_toast_popup",
                                      {Common::Part(),
                                       Common::CombinedLevel(),
                                       {"popup_type", popup, Optional},
                                       {"source", source, Optional},
                                       {"button_name", button, Optional},
                                       {"story_type", E::GetCurrentStoryType(), isEpisode},
                                       {"action", action}});
}

}  // namespace vym
