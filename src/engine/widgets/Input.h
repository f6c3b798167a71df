#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Touchable.h"

namespace engine {

// What the player does. The window or a test tells it at any time, the game hears of it at the start of the
// next frame.
class Input {
 public:
  // Told from outside. Fingers have any numbers, the mouse has 0.
  static void PointerDown(Vec2 at, int id = 0);
  static void PointerMoved(Vec2 at, int id = 0);
  static void PointerUp(Vec2 at, int id = 0);
  static void Wheel(Vec2 at, Vec2 way);
  static void BackKey();
  static void TypeText(std::string text);
  static void PressKey(Key key);

  static void Dispatch();

  // The latest tap has read on. While more follow at its place, what comes up there takes none for so many
  // seconds.
  static void ReadOn();
  static constexpr double secondsToSettle = 1.2;

  // The pointer whose touch is being handled, otherwise the latest.
  static const Pointer& Current();
  static Vec2 PointerIn(const Node* node);  // in the node's own units
  // What lies there and takes touches, the topmost first.
  static std::vector<Node*> Under(Vec2 at);
  static Component* TapTakerAt(Vec2 at);
  static bool IsOverWidgets() { return !Under(Current().at).empty(); }

  // Whether back went down in this frame and nobody has used it yet; taking it uses it up.
  static bool IsBackPressed();
  static bool TakeBack();
  // Whether Enter or Space went down in this frame while nobody was typing.
  static bool GoesOn();

  static Node* Selected();
  static void Select(Node* node);  // none: nothing is selected any more

 private:
  struct State;
  static State& Now();
  struct Finger;
  static void Down(Finger& finger);
  static void Moved(Finger& finger);
  static void Up(Finger& finger);
  static void WatchPlace();
  static bool HasSettled(Component* taker, Vec2 at);
};

}  // namespace engine
