#pragma once

#include "rewards/gifts/SurpriseGiftData.h"
#include "ui/popups/Popup.h"

namespace vym {

// A gift that comes up between the choices of a chapter.
class SurpriseGiftPopup : public Popup {
 public:
  virtual void SetInfo(const SurpriseData& gift, const std::string& source) = 0;
};

}  // namespace vym
