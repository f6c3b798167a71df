#pragma once

#include "ui/popups/MessagePopup.h"

namespace vym {

// What is offered to unlock more of a story, or all of them.
struct UnlockOffer {
  int storyID = 0;
  std::string source;  // where it came up, for analytics
  engine::Action play, onBeforeClose, onAfterClose;
};

// A popup that makes such an offer.
class UnlockOfferPopup : public MessagePopup {
 public:
  virtual void SetInfo(const UnlockOffer& offer) = 0;
};

}  // namespace vym
