#pragma once

#include <string>

#include "engine/tree/Action.h"

namespace services {

// The platform's own question whether advertisers may use what they know of the player. Whether it has to be
// asked depends on where the player lives; here the setting "consentRequired" says so. The answer stays on
// this device, in the form that advertisers read.
class Consent {
 public:
  enum class Status { Unknown = 0, NotRequired = 1, Required = 2, Obtained = 3 };
  // With what went wrong, or an empty text.
  using Answered = engine::ActionWith<std::string>;

  // inEurope: as if the player lived there, to try the form out.
  static void Update(bool inEurope, Answered done);
  // Asks at once when that is required, and answers when the player has.
  static void ShowFormIfRequired(Answered done);
  static Status Now();
  // As if the player had never been asked.
  static void Reset();
  static bool CanRequestAds();

  // Where the answer is kept: whom the player agreed to, "2~1.35~dv.9".
  static constexpr const char* additionalConsent = "IABTCF_AddtlConsent";
};

}  // namespace services
