#include "ui/LegalPages.h"

#include "analytics/VymFireBaseHelper.h"
#include "engine/app/Settings.h"
#include "services/Links.h"
#include "state/GameConstants.h"

namespace vym {

static void OpenPage(const std::string& event, const std::string& path) {
  VymFireBaseHelper::LogFireBaseEvent(event, {"tap", "tap"}, true);
  if (GameConstants::isNetConnected("storyselection")) {
    services::Links::Open(engine::Settings::Text("website") + path);
  }
}

void LegalPages::OpenTermsOfService() { OpenPage("tos", "/legal/terms-of-service"); }
void LegalPages::OpenPrivacyPolicy() { OpenPage("privacy_policy", "/legal/privacy-policy"); }

}  // namespace vym
