#include "analytics/events/app/AccountEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"

namespace vym {

using G = GameConstants;
using E = EventContext;

static EventParms Session() { return {"session", *G::sessionCount}; }

std::string AccountEvents::PlatformName() {
  return G::GetPlatformName(GameManager::GetFirebaseLoggedInPlatform());
}

void AccountEvents::DisplaySignInEvents(const std::string& action, const std::string& source,
                                        const std::string& button) {
  VymFireBaseHelper::LogFireBaseEvent("display_sign_in_popup",
                                      {{"action", action},
                                       Common::StoryType(),
                                       Common::PlayedLast(),
                                       Common::LastLevel(),
                                       {"source", source},
                                       {"user_type", G::sessionCount < 3 ? "new" : "update"},
                                       {"button_name", button, Optional},
                                       Session()});
}

void AccountEvents::LoginProcessEvents(const std::string& action, const std::string& source,
                                       const std::string& platform) {
  VymFireBaseHelper::LogFireBaseEvent("get_login_process", {Common::PlayedLast(),
                                                            Common::LastLevel(),
                                                            {"action", action},
                                                            {"source", source},
                                                            {"social_platform", platform},
                                                            Session()});
}

void AccountEvents::CloudProcessEvents(const std::string& action, const std::string& source,
                                       const std::string& platform, const std::string& user_type) {
  bool isUserKnown = !user_type.empty();
  VymFireBaseHelper::LogFireBaseEvent("get_cloud_process", {{"action", action},
                                                            {"source", source},
                                                            {"social_platform", platform, isUserKnown},
                                                            {"user_type", user_type, isUserKnown},
                                                            Session()});
}

void AccountEvents::ProgressFoundEvents(const std::string& action, const std::string& source,
                                        const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent(
      "display_progress_found_popup",
      {{"action", action}, {"button_name", button_name, Optional}, {"source", source}});
}

void AccountEvents::WelcomePopupEvents(const std::string& action, const std::string& source,
                                       const std::string& platform, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("display_welcome_popup", {{"action", action},
                                                                {"source", source},
                                                                {"button_name", button_name, Optional},
                                                                {"social_platform", platform},
                                                                Session()});
}

void AccountEvents::SignInErrorEvents(const std::string& action, const std::string& source,
                                      const std::string& platform, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("display_sign_in_error_popup", {{"action", action},
                                                                      {"source", source},
                                                                      Common::PlayedLast(),
                                                                      Common::LastLevel(),
                                                                      {"button_name", button_name, Optional},
                                                                      {"social_platform", platform}});
}

void AccountEvents::SignoutPopupEvents(const std::string& action, const std::string& source,
                                       const std::string& platform, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("display_sign_out_popup", {{"action", action},
                                                                 {"source", source},
                                                                 {"button_name", button_name, Optional},
                                                                 {"social_platform", platform}});
}

void AccountEvents::DeleteAccountEvents(const std::string& source, const std::string& action,
                                        const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("display_delete_account_popup",
                                      {Common::Part(),
                                       {"level", G::currentChapterNumber},
                                       {"source", source},
                                       {"button_name", button_name, Optional},
                                       {"social_platform", PlatformName(), Optional},
                                       {"action", action}});
}

void AccountEvents::RateusEvent(const std::string& action, const std::string& button,
                                const std::string& source, int count) {
  VymFireBaseHelper::LogFireBaseEvent(
      (action == "shown" ? "display" : "tap") + std::string("_custom_rateus_popup"),
      {{"content_name", G::getStoryName()},
       Common::LastLevel(),
       {"action", action},
       {"button_name", button, Optional},
       {"source", source},
       Common::StoryType(),
       {"count", count}});
}

}  // namespace vym
