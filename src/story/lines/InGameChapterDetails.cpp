#include "story/lines/InGameChapterDetails.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/ChapterStartEvents.h"
#include "chapter/play/StoryScript.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "ui/SceneUtils.h"

using namespace engine;

namespace vym {

using G = GameConstants;
static const OnDevice<int> startWasTold{"ftuestartlevel"};

void InGameChapterDetails::Describe(Description<InGameChapterDetails, Component>& it) {}
REGISTER(InGameChapterDetails);

void InGameChapterDetails::ShowChapterDetails(const std::string& detail) {
  G::SceneLoading = true;
  if (detail == "show") SceneUtils::showChapterDetailsPopup(true, false);
  hiding = Start(HideDetails());
}

Task InGameChapterDetails::HideDetails() {
  co_await RealSeconds(1.5);  // the game's own time stands still meanwhile
  HideChapterDetails();
}

void InGameChapterDetails::HideChapterDetails() {
  hiding.Stop();
  G::SceneLoading = false;
  G::HasStoryFireBaseTriggered = true;
  TellFirstStart();
  ChapterStartEvents::StartLevelFirebaseEvents(G::StartLevelSource);
  G::isDetailsShown = true;
  if (auto* chapter = Scenes::Find<StoryScript>()) chapter->ChapterDetailShown("hide");
  // The first place is there when the card goes: else one would look into the dark.
  After(0.4, {this, [] { SceneUtils::releaseChapterDetailsPopup(); }});
  After(0.5, {this, [] { SceneUtils::hideChapterDetailsPopup(); }});
}

// The very first chapter that is started on a device is an event of its own.
void InGameChapterDetails::TellFirstStart() {
  if (G::FTUEvents == 1 && !startWasTold.Exists()) {
    if (!(G::StartLevelSource == "ftue_start_level")) G::start_ftue_level_source = *G::StartLevelSource;
    VymFireBaseHelper::LogFireBaseEvent("ftue_start_level_1",
                                        {{"content_name", EventContext::StoryPartName()},
                                         {"source", *G::start_ftue_level_source},
                                         {"rank", EventContext::GetTop10Rank(), Optional},
                                         {"story_type", EventContext::GetCurrentStoryType()},
                                         {"session", G::sessionCount}});
  }
  startWasTold = 1;
}

}  // namespace vym
