#include "ads/consent/GoogleCMPHandler.h"

#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/template/FieldText.h"
#include "engine/tree/Survivors.h"

using namespace engine;
using services::Consent;

namespace vym {

static constexpr const char* DEBUG_TAG = "[GoogleCMPHandler]:";

GoogleCMPHandler& GoogleCMPHandler::Instance() {
  return Survivors::Shared<GoogleCMPHandler>("GoogleCMPHandler");
}

void GoogleCMPHandler::SendRequest(OnConsentCallback callback) {
  onConsentCallbackEvent = std::move(callback);
  Log::Info("{} SendRequest", DEBUG_TAG);
  Consent::Update(USE_DEBUG_MODE && IS_DEBUG_GEGOGRAPHY_EEA_ON,
                  {this, &GoogleCMPHandler::OnConsentInfoUpdated});
}

void GoogleCMPHandler::OnConsentInfoUpdated(std::string consentError) {
  CONSENT_REQUESTED = true;
  if (!consentError.empty()) {
    Log::Warning("{} OnConsentInfoUpdated :: Message = {}", DEBUG_TAG, consentError);
    return HandleCallbackEvent(ConsentResult::NotRequired, consentError);
  }
  if (!IsSettled(GetConsentResult())) HandleCallbackEvent(GetConsentResult(), "");
  Consent::ShowFormIfRequired({this, &GoogleCMPHandler::OnFormOver});
}

void GoogleCMPHandler::OnFormOver(std::string formError) {
  if (!formError.empty()) {
    Log::Error("{} LoadAndShowConsentFormIfRequired :: Message = {}", DEBUG_TAG, formError);
    return HandleCallbackEvent(ConsentResult::NotRequired, formError);
  }
  cmpConsent = AllowsAds();
  Log::Info("{} ConsentStatus => {}", DEBUG_TAG, int(GetConsentResult()));
  HandleCallbackEvent(GetConsentResult(), "");
}

bool GoogleCMPHandler::AllowsAds() {
  if (!Consent::CanRequestAds()) return false;
  return GetConsentResult() == ConsentResult::NotRequired ||
         ContainAddtlConsentString(Get_IABTCF_AddtlConsent());
}

void GoogleCMPHandler::HandleCallbackEvent(ConsentResult result, const std::string& error) {
  onConsentCallbackEvent(result);
  (*OnConsentInfoUpdateCallbackEvent)(result, error);
}

std::string GoogleCMPHandler::Get_IABTCF_AddtlConsent() {
  return Preferences::GetString(Consent::additionalConsent);
}

// "1~" and the ids of those agreed to, or "2~", those, "~dv." and the ids of who was only named.
bool GoogleCMPHandler::ContainAddtlConsentString(const std::string& addtlString) {
  bool isOlder = addtlString.starts_with("1~");
  if (!isOlder && !addtlString.starts_with("2~")) return false;
  size_t end = isOlder ? addtlString.size() : addtlString.rfind('~');
  if (end <= 2) return false;
  return Contains(SplitList(addtlString.substr(2, end - 2), '.'), std::string("2878"));
}

}  // namespace vym
