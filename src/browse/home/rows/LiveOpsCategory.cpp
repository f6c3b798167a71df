#include "browse/home/rows/LiveOpsCategory.h"

#include <unicode/datefmt.h>

#include "analytics/events/HomeEvents.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Numbers.h"
#include "engine/text/Shaping.h"
#include "remote/values/LiveOpsManager.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/texts/LanguageMap.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void LiveOpsCategory::Describe(Description<LiveOpsCategory, Component>& it) {
  it.Fields(FIELD(storyImage), FIELD(storyName), FIELD(freeUntil)).Operations(OPERATION(OnPlay));
}
REGISTER(LiveOpsCategory);

// "December 26", as the player's language writes it.
static std::string DayAndMonth(DateTime date) {
  std::string language = LanguageMap::Shipped().GetCode(GameConstants::currentLanguage, false);
  icu::Locale locale(((language == "kr" ? "ko" : language) + "@numbers=latn").c_str());
  UErrorCode failure = U_ZERO_ERROR;
  std::unique_ptr<icu::DateFormat> format(
      icu::DateFormat::createInstanceForSkeleton("MMMMd", locale, failure));
  if (U_FAILURE(failure)) return date.ToString("MM/dd");
  format->setTimeZone(*icu::TimeZone::getGMT());  // the date is in the device's own time already
  icu::UnicodeString words;
  std::string text;
  format->format(UDate(date.ToUnix()), words).toUTF8String(text);
  return text;
}

void LiveOpsCategory::SetInfo(int story) {
  storyID = story;
  if (auto config = GameConstants::ResolveStoryConfig(story)) config->SetBanner(1, storyImage);
  LocalizeConstants::SetDescription(storyName, LocalizeConstants::StoryLocalized(story));
  if (auto end = (*GameManager::liveOpsManager)->data->endDate()) {
    // One that ends at midnight is free on the day before.
    std::string day = DayAndMonth(end->AddSeconds(-1));
    std::string text = FormatText(LocalizeConstants::Word("free_until"), day);
    freeUntil->SetText(Shaping::ForDisplay(text, {.arabicDigits = false}));
  }
  Tell("show");
}

void LiveOpsCategory::OnPlay() {
  StoryPlayHandler::OnPlayStory(storyID, "special_event");
  Tell("tap");
}

void LiveOpsCategory::Tell(const std::string& action) const {
  const auto& event = (*GameManager::liveOpsManager)->data;
  if (!event) return;
  auto text = [](const std::optional<DateTime>& date) { return date ? date->ToString() : ""; };
  HomeEvents::LiveOpsEvents("display_special_events_category", action, storyID, text(event->startDate()),
                            text(event->endDate()));
}

}  // namespace vym
