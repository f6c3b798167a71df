#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/files/Preferences.h"
#include "engine/tree/Component.h"
#include "services/ads/Consent.h"

namespace vym {

using ConsentResult = services::Consent::Status;

// Yes or no, kept in the device's preferences.
class PreferenceMark {
 public:
  explicit constexpr PreferenceMark(const char* key) : key(key) {}
  operator bool() const { return engine::Preferences::GetInt(key) == 1; }
  const PreferenceMark& operator=(bool on) const { return engine::Preferences::SetInt(key, on), *this; }

 private:
  const char* key;
};

// Settles whether the ad network is told that the player agreed to it. Nobody agreed until a request was
// settled that allows it.
class GoogleCMPHandler : public engine::Component {
 public:
  using OnConsentCallback = engine::ActionWith<ConsentResult>;

  static GoogleCMPHandler& Instance();

  static bool GetConsent() { return cmpConsent; }
  static void ForceSetConsent(bool enable) { cmpConsent = enable; }
  static ConsentResult GetConsentResult() { return services::Consent::Now(); }
  static bool IsSettled(ConsentResult result) {
    return result == ConsentResult::NotRequired || result == ConsentResult::Obtained;
  }

  // Called with every result of this request. Those before a settled one only say that a form comes.
  void SendRequest(OnConsentCallback callback);
  static inline engine::PerLaunch<engine::ActionWith<ConsentResult, std::string>>
      OnConsentInfoUpdateCallbackEvent;

  // The list of advertisers whom the player agreed to names ours.
  static bool ContainAddtlConsentString(const std::string& addtlString);
  static std::string Get_IABTCF_AddtlConsent();

  static constexpr PreferenceMark CONSENT_REQUESTED{"GOOGLE_CMP_REQUESTED"};  // and answered, once
  static constexpr PreferenceMark USE_DEBUG_MODE{"USE_DEBUG_MODE_2024"};
  // While that is on, as if the player lived in Europe.
  static constexpr PreferenceMark IS_DEBUG_GEGOGRAPHY_EEA_ON{"GOOGLE_CMP_DEBUG_GEOGRAPHY"};

 private:
  void OnConsentInfoUpdated(std::string consentError);
  void OnFormOver(std::string formError);
  void HandleCallbackEvent(ConsentResult result, const std::string& error);
  static bool AllowsAds();

  static inline engine::PerLaunch<bool> cmpConsent{false};
  OnConsentCallback onConsentCallbackEvent;
};

}  // namespace vym
