#include "services/ads/Consent.h"

#include "engine/app/PerLaunch.h"
#include "engine/app/Settings.h"
#include "engine/files/Preferences.h"
#include "services/Network.h"
#include "services/StandIn.h"
#include "services/ads/ConsentForm.h"

using namespace engine;

namespace services {

static PerLaunch<Consent::Status> status{Consent::Status::Unknown};

void Consent::Update(bool inEurope, Answered done) {
  StandIn::Answer("consent", [inEurope, done](Outcome outcome) {
    if (outcome != Outcome::Success || !Network::Reachable())
      return done("the consent service did not answer");
    bool isRequired = inEurope || Settings::Flag("consentRequired");
    status = Preferences::HasKey(additionalConsent) ? Status::Obtained
             : isRequired                           ? Status::Required
                                                    : Status::NotRequired;
    done("");
  });
}

// One advertiser of the list is ours; whoever refuses keeps it among those who were only named.
static void KeepAnswer(Consent::Answered done, bool agreed) {
  Preferences::SetString(Consent::additionalConsent, agreed ? "2~1.35.2878~dv.9.21" : "2~~dv.1.9.21.35.2878");
  status = Consent::Status::Obtained;
  done("");
}

void Consent::ShowFormIfRequired(Answered done) {
  if (status != Status::Required) return done("");
  auto* form = ConsentForm::Open();
  if (!form) return done("there is no consent form");
  form->onAnswer = ActionWith<bool>::Free(&KeepAnswer, std::move(done));
}

void Consent::Reset() {
  Preferences::DeleteKey(additionalConsent);
  status = Status::Unknown;
}

Consent::Status Consent::Now() { return status; }

bool Consent::CanRequestAds() { return status == Status::NotRequired || status == Status::Obtained; }

}  // namespace services
