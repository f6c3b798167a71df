#pragma once

#include "analytics/EventContext.h"
#include "analytics/events/ChapterEndEvents.h"
#include "analytics/events/ChapterListEvents.h"
#include "analytics/events/ChapterStartEvents.h"
#include "analytics/events/ChoiceEvents.h"
#include "analytics/events/GiftEvents.h"
#include "analytics/events/HomeEvents.h"
#include "analytics/events/InChapterEvents.h"
#include "analytics/events/MiniStoryEvents.h"
#include "analytics/events/MissionEvents.h"
#include "analytics/events/ObjectGameEvents.h"
#include "analytics/events/OutfitEvents.h"
#include "analytics/events/PetEvents.h"
#include "analytics/events/RewardEvents.h"
#include "analytics/events/StoreEvents.h"
#include "analytics/events/StoryLaunchEvents.h"
#include "analytics/events/StoryNoticeEvents.h"
#include "analytics/events/UnlockEvents.h"
#include "analytics/events/WordEvents.h"
#include "analytics/events/app/AccountEvents.h"
#include "analytics/events/app/AdEvents.h"
#include "analytics/events/app/DownloadEvents.h"
#include "analytics/events/app/LaunchEvents.h"
#include "analytics/events/app/NetworkEvents.h"
#include "analytics/events/app/StoryReleaseEvents.h"

namespace vym {

// The catalogue of events: one operation for each, called at the moment when it happens. Each family of
// events is a class of its own, and who tells one includes only that; all of them together are here.
class VymFirebaseConstants : public EventContext,
                             public AccountEvents,
                             public ChapterStartEvents,
                             public ChoiceEvents,
                             public InChapterEvents,
                             public ChapterEndEvents,
                             public ChapterListEvents,
                             public DownloadEvents,
                             public GiftEvents,
                             public HomeEvents,
                             public LaunchEvents,
                             public MiniStoryEvents,
                             public MissionEvents,
                             public NetworkEvents,
                             public ObjectGameEvents,
                             public OutfitEvents,
                             public PetEvents,
                             public RewardEvents,
                             public StoryLaunchEvents,
                             public StoryNoticeEvents,
                             public StoryReleaseEvents,
                             public StoreEvents,
                             public UnlockEvents,
                             public WordEvents,
                             public AdEvents {
 public:
  // Of a prize, and of a search.
  using ObjectGameEvents::Minigame_gameplay_Screen;
  using RewardEvents::Minigame_gameplay_Screen;
};

}  // namespace vym
