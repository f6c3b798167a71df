#pragma once

#include <string_view>

#include "engine/picture/Geometry.h"

namespace engine {

// A finger, or the mouse. Places are pixels of the game's screen.
struct Pointer {
  int id = 0;
  Vec2 at, pressedAt;
  Vec2 moved;           // since it was last told, or in this frame for who asks
  float travelled = 0;  // the farthest from where it went down, in units of a 1080 x 1920 screen
  bool isDown = false, wentDown = false, wentUp = false;
};

enum class Key {
  Enter,
  Space,
  Backspace,
  Delete,
  Left,
  Right,
  Home,
  End,
  // The same with Shift: what they pass is selected.
  SelectLeft,
  SelectRight,
  SelectHome,
  SelectEnd,
  SelectAll,
  Copy,
  Cut,
  Paste
};

// What a component does when it is touched. Whatever is pressed is always released, also when the finger
// turns out to drag something else; only a tap is tapped.
class Touchable {
 public:
  virtual ~Touchable() = default;
  // Whether touches here may reach what lies below its node in the tree.
  virtual bool LetsThrough(Vec2 at) const { return true; }

  virtual bool WantsTaps() const { return true; }
  virtual void Pressed(const Pointer& pointer) {}
  virtual void Released(const Pointer& pointer) {}
  virtual void Tapped(const Pointer& pointer) {}

  virtual bool WantsDrag(Vec2 direction) const { return false; }
  virtual void DragBegan(const Pointer& pointer) {}
  virtual void Dragged(const Pointer& pointer) {}
  virtual void DragEnded(const Pointer& pointer) {}

  // The mouse's wheel, in notches to the right and down.
  virtual bool WantsWheel(Vec2 direction) const { return false; }
  virtual void Wheeled(Vec2 way) {}

  // The selected one gets what is typed.
  virtual bool WantsSelection() const { return false; }
  virtual bool WantsKeyboard() const { return false; }
  virtual void Selected() {}
  virtual void Deselected() {}
  virtual void Typed(std::string_view text) {}
  virtual void KeyPressed(Key key) {}
};

}  // namespace engine
