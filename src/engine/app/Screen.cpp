#include "engine/app/Screen.h"

namespace engine {

Rect Screen::SafeArea() { return {{}, {now->size.x, now->size.y - now->notch}}; }

void Screen::Set(Vec2 size, float dotsPerInch, float notch) {
  *now = {size, dotsPerInch, notch};
  OnChanged->Raise();
}

}  // namespace engine
