#pragma once

#include "rewards/Winnings.h"
#include "ui/popups/Popup.h"

namespace vym {

// A popup that brings a gift. It is paid before it is taken (Winnings), so it cannot be lost, and nobody gets
// it twice. Once it is taken it flies to the counters, and the popup goes.
class GiftPopup : public Popup {
 public:
  static void Describe(engine::Description<GiftPopup, Popup>& it);

 protected:
  void Collect(engine::Node* from);
  bool IsCollected() const { return collected; }
  // The popup goes, by itself after the flight.
  virtual void End() { Popup::Close(); }

  void Enabled() override;
  void Disabled() override { winnings.Land(); }

  Winnings winnings;

 private:
  void EndSoon() { After(1.6, {this, &GiftPopup::End}); }

  bool collected = false;
};

}  // namespace vym
