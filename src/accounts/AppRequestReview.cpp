#include "accounts/AppRequestReview.h"

#include "engine/app/Log.h"
#include "start/GameManager.h"

namespace vym {

void AppRequestReview::RequestNativeReviewAndContinue() {
  hasRated = true;
  RateUsAttempt += 1;
  GameManager::Save(false);
  engine::Log::Info("The platform's question for a rating would stand here");
  OnRateUsPopupClose->Raise();
}

}  // namespace vym
