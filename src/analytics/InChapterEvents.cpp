#include "analytics/InChapterEvents.h"

#include "analytics/EventContext.h"
#include "core/GameConstants.h"
#include "core/VymFireBaseHelper.h"

namespace vym {

using G = GameConstants;

static EventParms ScreenId() { return {"screen_id", *G::screen_id, EventContext::IsStorySceneActive()}; }
static EventParms Rewound() { return {"story_rewind", G::isRewind ? "yes" : "no"}; }

void InChapterEvents::TriggerTapScreenEvents(const std::string& buttonName, const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent("tap_screen_button",
                                      {{"source", source},
                                       {"level", EventContext::GetLevelNumber()},
                                       {"bg_name", EventContext::Screens().background, Optional},
                                       ScreenId(),
                                       {"content_name", G::GetLastPlayedContentName()},
                                       {"story_type", EventContext::GetCurrentStoryType()},
                                       {"button_name", buttonName}});
}

void InChapterEvents::TriggerAutoPlayPopupEvents(const std::string& action, const std::string& buttonName) {
  VymFireBaseHelper::LogFireBaseEvent("display_autoplay_popup",
                                      {{"content_name", EventContext::StoryPartName()},
                                       {"level", G::currentChapterNumber},
                                       {"button_name", buttonName, Optional},
                                       {"story_type", EventContext::GetCurrentStoryType()},
                                       {"action", action}});
}

void InChapterEvents::RewindInfoPopupEvents(const std::string& action, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("rewind_info_popup",
                                      {{"content_name", G::GetLastPlayedContentName()},
                                       {"level", G::combinedChapterNumber()},
                                       {"button_name", button_name, Optional},
                                       {"bg_name", EventContext::Screens().background, Optional},
                                       ScreenId(),
                                       {"story_type", EventContext::GetCurrentStoryType()},
                                       {"action", action}});
}

void InChapterEvents::TriggerBgChangeEvents(const std::string& bgName) {
  VymFireBaseHelper::LogFireBaseEvent("get_bg_change", {{"content_name", EventContext::StoryPartName()},
                                                        {"level", G::combinedChapterNumber()},
                                                        Rewound(),
                                                        {"story_type", EventContext::GetCurrentStoryType()},
                                                        {"bg_name", bgName}});
}

void InChapterEvents::TriggerBgChangeIndexedEvents(const std::string& bgName, int BgChangeIndex) {
  EventContext::lastBgChange = fmt::format("get_bg_change_{}", BgChangeIndex);
  VymFireBaseHelper::LogFireBaseEvent(EventContext::lastBgChange,
                                      {{"content_name", G::GetLastPlayedContentName()},
                                       {"level", G::combinedChapterNumber()},
                                       {"story_type", EventContext::GetCurrentStoryType()},
                                       Rewound(),
                                       {"bg_name", bgName}});
}

void InChapterEvents::StoryToastEvents(const std::string& screen_id, const std::string& action) {
  VymFireBaseHelper::LogFireBaseEvent("display_toast_message",
                                      {{"content_name", EventContext::StoryPartName()},
                                       {"level", G::currentChapterNumber},
                                       {"screen_id", screen_id},
                                       {"screen_type", "free"},
                                       {"action", action}});
}

}  // namespace vym
