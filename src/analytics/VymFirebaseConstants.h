#pragma once

#include "analytics/AdEvents.h"
#include "analytics/ChapterEndEvents.h"
#include "analytics/ChapterListEvents.h"
#include "analytics/ChapterStartEvents.h"
#include "analytics/ChoiceEvents.h"
#include "analytics/DownloadEvents.h"
#include "analytics/EventContext.h"
#include "analytics/HomeEvents.h"
#include "analytics/InChapterEvents.h"
#include "analytics/LaunchEvents.h"
#include "analytics/NetworkEvents.h"
#include "analytics/OutfitEvents.h"
#include "analytics/RewardEvents.h"
#include "analytics/StoreEvents.h"
#include "analytics/StoryLaunchEvents.h"
#include "analytics/StoryNoticeEvents.h"
#include "analytics/StoryReleaseEvents.h"
#include "analytics/UnlockEvents.h"

namespace vym {

// The catalogue of events: one operation for each, called at the moment when it happens. Each family of
// events is a class of its own; callers find them all here.
class VymFirebaseConstants : public EventContext,
                             public ChapterStartEvents,
                             public ChoiceEvents,
                             public InChapterEvents,
                             public ChapterEndEvents,
                             public ChapterListEvents,
                             public DownloadEvents,
                             public HomeEvents,
                             public LaunchEvents,
                             public NetworkEvents,
                             public OutfitEvents,
                             public RewardEvents,
                             public StoryLaunchEvents,
                             public StoryNoticeEvents,
                             public StoryReleaseEvents,
                             public StoreEvents,
                             public UnlockEvents,
                             public AdEvents {};

}  // namespace vym
