#pragma once

#include "engine/app/Screen.h"

namespace vym {

// The shape of the screen; layouts ask it where a rule of the layout itself would not do.
class DeviceSize {
 public:
  // Width by height, in pixels: 0.45 on a long phone, 0.75 on a tablet.
  static float AspectRatio() { return engine::Screen::Size().x / engine::Screen::Size().y; }
  // The height of a story's picture in its widths: square on phones, half as high on tablets.
  static float PictureHeight() { return AspectRatio() >= 0.6f ? 0.5f : 1; }
  static bool isPhone() { return Inches() <= 6.5f; }
  // What a notch covers is left free by the canvas; no screen needs a layout of its own for it.
  static constexpr bool IsNotchDevice() { return false; }
  static float Inches() { return engine::Screen::Size().Length() / engine::Screen::DotsPerInch(); }
};

}  // namespace vym
