#pragma once

#include <string>

#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace services {

// An ad of our own: a picture as large as the screen, and what is said about it.
struct HouseAd {
  engine::Sprite picture;
  std::string ribbon, title, line;
  float lineSpacing = 1;  // -1 for texts that are read from the right
  // What watching it brings: a sign and a text, or nothing.
  engine::Sprite prizeSign;
  std::string prize;
};

// It on the screen, above everything. It can be closed when its seconds are over; they pass while the game's
// clock stands.
class HouseAdScreen : public engine::Component {
 public:
  static void Describe(engine::Description<HouseAdScreen, engine::Component>& it);
  // None when its template is missing.
  static HouseAdScreen* Open(const HouseAd& ad, float seconds);

  engine::Action onSeen, onTap, onClosed;  // onSeen: its seconds are over
  // Does nothing before they are.
  void Close();

 protected:
  void EachFrame() override;

 private:
  void Tap() { onTap(); }

  float seconds = 0, passed = 0;
  engine::Ref<engine::Image> picture, ring, prizeSign;
  engine::Ref<engine::Label> ribbon, title, line, prize, countdown;
  engine::Ref<engine::Node> clock, close;
};

}  // namespace services
