/*
 * Sends one analytics event, built from the command's fields and the current place in the story,
 * and then lets the story go on. It shows nothing itself and changes no choice.
 */
#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// Tells that the player was asked to choose somebody's looks.
class ChooseLookEvent : public flow::Command {
 public:
  static void Describe(Description<ChooseLookEvent, flow::Command>& it) {
    it.Fields(FIELD(option), FIELD(id), FIELD(charName));
  }

  void OnEnter() override {
    // Name and part are joined by a blank: a story called Roses in part 2 is sent as "Roses 2".
    std::string story =
        fmt::format("{} {}", GameConstants::getStoryName(), GameConstants::currentPlayingStoryPart);
    // option, id and charName go out as the script gave them; what it leaves out is sent as 0 or
    // as an empty name.
    VymFireBaseHelper::LogFireBaseEvent("display_choose_look_dialogue",
                                        {{"content_name", story},
                                         {"action", "tap"},
                                         {"options", option},
                                         {"id", id},
                                         {"name", charName},
                                         {"story_rewind", EventContext::Rewound()},
                                         {"level", GameConstants::currentChapterNumber}});
    Continue();
  }

 private:
  int option = 0, id = 0;
  std::string charName;
};
REGISTER(ChooseLookEvent);

}  // namespace vym
