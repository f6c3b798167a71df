#include "ui/LegalPages.h"

#include "analytics/VymFireBaseHelper.h"
#include "engine/app/Settings.h"
#include "services/Links.h"
#include "state/GameConstants.h"

namespace vym {

void LegalPages::Open(const std::string& page) {
  if (!GameConstants::isNetConnected("storyselection")) return;
  services::Links::Open(engine::Settings::Text("website") + "/legal/" + page);
}

void LegalPages::OpenTermsOfService() {
  VymFireBaseHelper::LogFireBaseEvent("tos", {{"tap", "tap"}});
  Open("terms-of-service");
}

void LegalPages::OpenPrivacyPolicy() {
  VymFireBaseHelper::LogFireBaseEvent("privacy_policy", {{"tap", "tap"}});
  Open("privacy-policy");
}

}  // namespace vym
