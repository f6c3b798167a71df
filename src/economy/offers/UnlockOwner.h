#pragma once

#include <string>

namespace vym {

// Whoever has something to sell: an answer, a tray of outfits, the avatar's wardrobe. The popups that it
// opens never take money and never write what is bought. They tell their owner, who does both, once.
class UnlockOwner {
 public:
  virtual ~UnlockOwner() = default;

  // The player wants it for the price that is shown or, byVideos, has watched the last video that it takes:
  // then it is free. Says whether it is the player's now; the popup closes if so.
  virtual bool Pay(bool byVideos) = 0;
  // What was missing is there. The popup that said so has closed; the buy panel is next.
  virtual void Enough() {}
  // A video has lowered the price.
  virtual void PriceChanged() {}
  // The popup was closed.
  virtual void Closed() {}
  // The outfit that is being tried on, as events name it.
  virtual std::string Outfit() const { return ""; }
};

}  // namespace vym
