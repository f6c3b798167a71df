#include "analytics/events/HomeEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

static std::string Names(const std::vector<int>& stories) {
  std::vector<std::string> names;
  for (int story : stories) names.push_back(G::getStoryName(story));
  return fmt::format("{}", fmt::join(names, ","));
}

static EventParms SessionLevel() { return {"level", *G::lastCombinedChapterThisSession}; }

void HomeEvents::CategoryShownEvents(const std::vector<int>& stories, const std::string& category) {
  std::vector<EventParms> parameters{{"action", "shown"}};
  auto add = [&](const std::string& key, const std::string& list) {
    for (auto& [name, piece] : EventContext::DivideLongString(key, list, 80))
      parameters.push_back({name, piece});
  };
  add("content_name", Names(stories));
  add("position_no", fmt::format("{}", fmt::join(stories, ",")));
  parameters.push_back({"category", category});
  VymFireBaseHelper::LogFireBaseEvent("display_category", std::move(parameters));
}

void HomeEvents::BUDevents(const std::string& action, const std::string& source,
                           const std::string& category) {
  VymFireBaseHelper::LogFireBaseEvent("display_bud", {Common::PlayedLast(),
                                                      SessionLevel(),
                                                      {"action", action},
                                                      {"category", category, action == "tap"},
                                                      {"source", source}});
}

void HomeEvents::BannerTapEvents(int storynumber, int index) {
  VymFireBaseHelper::LogFireBaseEvent(fmt::format("tap_header_thumbnail_{}", index),
                                      {{"story_name", EventContext::StoryPartName(Place::In(storynumber))},
                                       {"story_type", EventContext::GetStoryType(storynumber)},
                                       {"action", "tap"}});
}

void HomeEvents::TriggerRSEvents(const std::vector<int>& stories) {
  std::vector<size_t> places(stories.size());
  for (size_t i = 0; i < places.size(); ++i) places[i] = i + 1;
  VymFireBaseHelper::LogFireBaseEvent("display_recomended_for_you",
                                      {{"action", "shown"},
                                       {"story_ids", Names(stories)},
                                       {"story_no", fmt::format("{}", fmt::join(places, ","))}});
}

void HomeEvents::SelectDynamicThumbnails(int storynumber, const std::string& imagename,
                                         const std::string& imageurl) {
  VymFireBaseHelper::LogFireBaseEvent(
      "dynamic_thumbnails",
      {{"content_name", G::getStoryName(storynumber)}, {"image", imagename}, {"image_url", imageurl}});
}

void HomeEvents::LiveOpsEvents(const std::string& eventname, const std::string& action, int storyID,
                               const std::string& startDate, const std::string& EndDate) {
  VymFireBaseHelper::LogFireBaseEvent(eventname, {Common::Part(Place::In(storyID)),
                                                  {"source", "story_select"},
                                                  {"start_date", startDate},
                                                  {"end_date", EndDate},
                                                  {"action", action}});
}

// --- Out into the world

void HomeEvents::ShareButtonEvents(const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent("get_share_button", {Common::Part(EventContext::Told()),
                                                           {"level", EventContext::GetLevelNumber()},
                                                           Common::StoryType(),
                                                           {"source", source},
                                                           {"button_name", "share"},
                                                           {"action", "tap"}});
}

// Popups count before the screen that they lie on.
static std::string InstagramSource(const std::string& button, const std::string& comingSoon) {
  std::string screen = Scenes::ActiveName();
  auto isOpen = [](const char* name) {
    const auto& popups = PopupManager::Instance().Popups;
    return std::ranges::any_of(popups,
                               [&](const Ref<Popup>& popup) { return popup && popup->node->name == name; });
  };
  if (isOpen("SettingsPopup")) {
    static constexpr std::pair<const char*, const char*> places[] = {
        {"_StoriesSelection", "settings_home"},
        {"ChapterEndScreen", "settings_levelend"},
        {"ChapterStartScreen", "settings_chapterInfo"}};
    for (auto [scene, source] : places) {
      if (screen == scene) return source;
    }
    return "pause_settings";
  }
  if (isOpen("PauseUIScript")) return isOpen("ChapterListPopup") ? "pause_chapter_list" : "pause";
  if (screen == "_StoriesSelection") return comingSoon.empty() ? "home_screen" : "notify_me_" + comingSoon;
  if (screen == "ChapterEndScreen") return button == "InstagramBanner" ? "levelend_promo" : "levelend";
  return screen == "ChapterStartScreen" ? "level_select" : "";
}

void HomeEvents::TriggerScreenEvents() {
  VymFireBaseHelper::LogFireBaseEvent("screen", {Common::StoryType(),
                                                 {"chapter_select", "shown"},
                                                 {"floater_creative", *GameConstants::CurrentMiniGameName},
                                                 {"action", "shown"}});
}

void HomeEvents::TriggerInstaEvents(const std::string& parent, const std::string& comingSoon) {
  VymFireBaseHelper::LogFireBaseEvent("tap_insta_icon", {Common::Part(EventContext::Told()),
                                                         Common::StoryType(),
                                                         {"level", EventContext::GetLevelNumber()},
                                                         {"source", InstagramSource(parent, comingSoon)},
                                                         {"action", "tap"}});
}

// --- Popups

void HomeEvents::TriggerWhatsNewEvents(const std::string& action, int storyID) {
  bool isStory = !G::IsFeatureUpdate();
  VymFireBaseHelper::LogFireBaseEvent("display_whats_new_popup",
                                      {{"text", isStory ? "new_story" : "new_feature"},
                                       {"content_name", G::getStoryName(storyID), isStory},
                                       {"story_type", EventContext::GetCurrentStoryType(), isStory},
                                       {"level", 1},
                                       {"action", action}});
}

void HomeEvents::CategoryRecomendationEvents(const std::string& action, const std::string& category,
                                             const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("category_popup", {Common::PlayedLast(),
                                                         {"level", EventContext::GetLevelNumber()},
                                                         {"button_name", button_name, Optional},
                                                         {"category_type", category},
                                                         {"action", action}});
}

void HomeEvents::TriggerStoryRecomendationEvents(const std::string& action, const std::vector<int>& stories,
                                                 const std::string& tappedstory, const std::string& source,
                                                 const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("display_story_recommendation_popup",
                                      {Common::PlayedLast(),
                                       SessionLevel(),
                                       {"button_name", button_name, Optional},
                                       {"source", source},
                                       {"action", action},
                                       {"story_tap", tappedstory, Optional},
                                       {"story_shown", Names(stories)}});
}

void HomeEvents::TriggerFTUECancelEvent(const std::string& action, const std::string& source,
                                        const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent(
      "ftue_story_recommend_cancel",
      {{"button_name", button_name, Optional}, {"source", source, !action.empty()}, {"action", action}});
}

void HomeEvents::TriggerAlsoPlayRecommendationShown(const std::string& games) {
  VymFireBaseHelper::LogFireBaseEvent("display_also_play_recommendation_popup",
                                      {Common::PlayedLast(),
                                       SessionLevel(),
                                       {"source", "also_play_recommendation_popup"},
                                       {"action", "shown"},
                                       {"zovi_shown", games}});
}

// The game is called as its store does.
void HomeEvents::TriggerCrossPromotion(int slot, const std::string& address) {
  size_t id = address.find("id=");
  VymFireBaseHelper::LogFireBaseEvent("cross_promotion",
                                      {{"image_url", id == address.npos ? address : address.substr(id + 3)},
                                       {"slot", slot},
                                       {"days_since_install", G::daysSinceInstall},
                                       {"session", G::sessionCount}});
}

void HomeEvents::TriggerAlsoPlayRecommendationTap(int slot, const std::string& campaign) {
  VymFireBaseHelper::LogFireBaseEvent("tap_promotions", {Common::PlayedLast(),
                                                         SessionLevel(),
                                                         {"campaign_type", "zovi"},
                                                         {"action", "tap"},
                                                         {"source", "also_play_recommendation_popup"},
                                                         {"campaign", campaign},
                                                         {"slot", slot}});
}

}  // namespace vym
