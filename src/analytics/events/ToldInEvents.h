#pragma once

#include <string>

namespace vym {

// What events say of the screens that are open.
struct OpenScreens {
  std::string rewardsHub;  // where the rewards hub was opened from
  std::string store;       // where the store was opened from
  std::string background;  // of the chapter
  bool interim = false;    // the popup at the end of a chapter
  int discount = 0;        // percent that a video takes off what a popup sells
  int discountStep = 0;    // how many videos have lowered a price in the popup with all its steps
  std::string iapName;     // the offer that stands out there
  std::string products;    // all that it sells, as the platform's store names them
  std::string comboType;   // "combo_1": it sells an outfit with its hairstyle
  std::string dressUp;     // "_1", or "_2" for the second tray of outfits in a chapter
  std::string minigame;
  int minigameLevel = -1;  // counted from 1
};

// A component that events speak of tells them what they need; so no event has to know a screen.
//   class StoreScript : public Component, public ToldInEvents {
//     void Tell(OpenScreens& screens) const override { screens.store = source; }
class ToldInEvents {
 public:
  virtual ~ToldInEvents() = default;
  virtual void Tell(OpenScreens& screens) const = 0;
};

}  // namespace vym
