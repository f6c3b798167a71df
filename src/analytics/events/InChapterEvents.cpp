#include "analytics/events/InChapterEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"

namespace vym {

using G = GameConstants;

void InChapterEvents::TriggerTapScreenEvents(const std::string& buttonName, const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent("tap_screen_button",
                                      {{"source", source},
                                       {"level", EventContext::GetLevelNumber()},
                                       {"bg_name", EventContext::Screens().background, Optional},
                                       Common::ScreenId(),
                                       Common::PlayedLast(),
                                       Common::StoryType(),
                                       {"button_name", buttonName}});
}

void InChapterEvents::TriggerAutoPlayPopupEvents(const std::string& action, const std::string& buttonName) {
  VymFireBaseHelper::LogFireBaseEvent("display_autoplay_popup", {Common::Part(),
                                                                 {"level", G::currentChapterNumber},
                                                                 {"button_name", buttonName, Optional},
                                                                 Common::StoryType(),
                                                                 {"action", action}});
}

void InChapterEvents::RewindInfoPopupEvents(const std::string& action, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("rewind_info_popup",
                                      {Common::PlayedLast(),
                                       Common::CombinedLevel(),
                                       {"button_name", button_name, Optional},
                                       {"bg_name", EventContext::Screens().background, Optional},
                                       Common::ScreenId(),
                                       Common::StoryType(),
                                       {"action", action}});
}

void InChapterEvents::TriggerBgChangeEvents(const std::string& bgName) {
  VymFireBaseHelper::LogFireBaseEvent(
      "get_bg_change",
      {Common::Part(), Common::CombinedLevel(), Common::Rewound(), Common::StoryType(), {"bg_name", bgName}});
}

void InChapterEvents::TriggerBgChangeIndexedEvents(const std::string& bgName, int BgChangeIndex) {
  EventContext::lastBgChange = fmt::format("get_bg_change_{}", BgChangeIndex);
  VymFireBaseHelper::LogFireBaseEvent(EventContext::lastBgChange, {Common::PlayedLast(),
                                                                   Common::CombinedLevel(),
                                                                   Common::StoryType(),
                                                                   Common::Rewound(),
                                                                   {"bg_name", bgName}});
}

void InChapterEvents::BackgroundChangeFirebaseEvents(const std::string& backgroundname) {
  VymFireBaseHelper::LogFireBaseEvent(
      "background_change", {Common::Part(), {"level", G::currentChapterNumber}, {"bgname", backgroundname}});
}

void InChapterEvents::StoryToastEvents(const std::string& screen_id, const std::string& action) {
  VymFireBaseHelper::LogFireBaseEvent("display_toast_message", {Common::Part(),
                                                                {"level", G::currentChapterNumber},
                                                                {"screen_id", screen_id},
                                                                {"screen_type", "free"},
                                                                {"action", action}});
}

void InChapterEvents::TriggerPauseEvents() {
  VymFireBaseHelper::LogFireBaseEvent("pause_button", {{"tap", "tap"},
                                                       {"source", EventContext::GetInGameSource()},
                                                       {"screen", *EventContext::lastBgChange},
                                                       {"action", "tap"},
                                                       {"checkpoint_no", G::LastSavedScene},
                                                       Common::StoryType(),
                                                       Common::Part(),
                                                       Common::CombinedLevel()});
}

void InChapterEvents::TriggetAdStartingSoon(const std::string& action) {
  Reward reward = DynamicConstants::GetIngameAdRewards();
  VymFireBaseHelper::LogFireBaseEvent(
      "ads_starting_soon",
      {Common::Part(),
       Common::CombinedLevel(),
       {"source", "ingame"},
       {reward.type == Reward::Type::COIN ? "count_coins" : "count_diamonds", reward.Amount},
       {"action", action},
       Common::StoryType(),
       {"ads_type", "interstitials"}});
}

void InChapterEvents::AdSeenInChapter() {
  VymFireBaseHelper::LogFireBaseEvent("ads_starting_soon", {Common::Part(),
                                                            {"level", G::currentChapterNumber},
                                                            Common::StoryType(),
                                                            {"ads_seen", "interstitials"}});
}

static void TellEpisodeButton(const char* event, const std::string& button) {
  VymFireBaseHelper::LogFireBaseEvent(event, {{"action", "tap"},
                                              {"button_name", button},
                                              Common::Part(),
                                              Common::StoryType(),
                                              Common::CombinedLevel()});
}

void InChapterEvents::TriggerFullScreenButtonEvents(const std::string& buttonName) {
  TellEpisodeButton("full_screen_button", buttonName);
}

void InChapterEvents::TriggerRewindForwardEvents(const std::string& buttonName) {
  TellEpisodeButton("tap_rewind_forward", buttonName);
}

void InChapterEvents::DisplayDialogueScreenFirebaseEvents(const DialogueScreen& menu) {
  bool selected = menu.Action == "selected", leafed = menu.Action == "navigation",
       shown = !selected && !leafed;
  bool paid = selected && !menu.isFree, locked = menu.DialogueType == "locked";
  if (selected || !menu.button_name.empty()) {
    EventContext::lastButtonName = selected ? "" : menu.button_name;
    EventContext::lastIndex = selected ? 0 : menu.index;
  }
  if (selected) EventContext::selectedID = menu.selectedID;
  VymFireBaseHelper::LogFireBaseEvent(
      shown ? "display_dialogues_screen" : "tap_dialogues_screen",
      {{"interstitial_counter", *G::Interstitial_counter, shown && locked},
       Common::Rewound(),
       Common::Part(),
       {"level", G::currentChapterNumber},
       {"action", menu.Action},
       {"screen_type", menu.DialogueType},
       {"ui_type", menu.menuType},
       {"screen_id", menu.blockID},
       Common::StoryType(),
       {"coin_balance", StoreConstants::totalCoins},
       {"move_balance", StoreConstants::totalMoves},
       {"diamonds_balance", StoreConstants::totalDiamonds},
       {"item_chosen", fmt::format("{}_{}", menu.selectedID, menu.isFree ? "free" : "locked"), selected},
       {"spent_type", *EventContext::unlockDialogueWith, paid},
       {"item_code", *EventContext::unlockDialogueCode, paid},
       {"button_name", shown ? "auto" : menu.button_name},
       {"page_no", leafed ? menu.index : 0, !shown},
       {"iap_name", "all_access", shown && EventContext::dialogueAapUpsellShown},
       {"option_count", menu.OptionNumbers}});
  if (shown && locked) G::Interstitial_counter = 0;
  if (!leafed) EventContext::dialogueAapUpsellShown = false;
}

}  // namespace vym
