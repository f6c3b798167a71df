#include "analytics/NetworkEvents.h"

#include "analytics/EventContext.h"
#include "core/GameConstants.h"
#include "core/VymFireBaseHelper.h"

namespace vym {

void NetworkEvents::CloseNoInternetPopupEvent(const std::string& source, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("no_internet_popup", {{"action", "close"},
                                                            {"content_name", EventContext::StoryPartName()},
                                                            {"level", GameConstants::combinedChapterNumber()},
                                                            {"button_name", button_name},
                                                            {"source", source}});
}

}  // namespace vym
