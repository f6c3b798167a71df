#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/picture/Geometry.h"
#include "engine/picture/Pixels.h"
#include "engine/picture/Texture.h"

namespace engine {

// A picture, or none. Copies are cheap and are the same picture. Its size is known at once; its pixels are
// read by another thread once something on the screen shows it, put together with others, and given back when
// nothing holds the picture any more.
class Sprite {
 public:
  Sprite() = default;
  // From the app's resources: "UI/Panel". None when there is no such picture.
  static Sprite FromPath(std::string_view path);
  // From the bytes of a PNG or JPG file; none when they are no picture or one too large to be meant.
  static Sprite FromBytes(std::string name, std::string bytes);
  static Sprite FromPixels(std::string name, Pixels pixels);

  explicit operator bool() const { return picture != nullptr; }
  bool operator==(const Sprite& other) const = default;

  // The last part of its path: what stored choices and look-ups know it by.
  const std::string& Name() const;
  // The picture beside it whose name goes on like this: "UI/ButtonTeal" has "UI/ButtonTealPressed".
  Sprite Beside(std::string_view ending) const;
  Vec2 Size() const;  // in pixels
  // From the lower left corner, as shares.
  Vec2 Pivot() const;
  // What a nine-slice keeps: left, bottom, right, top, in pixels.
  struct Border {
    float left = 0, bottom = 0, right = 0, top = 0;
    bool IsNone() const { return left == 0 && bottom == 0 && right == 0 && top == 0; }
  };
  const Border& GetBorder() const;
  // The colour that a place gives to people: what is full of light is white.
  Color Light() const;

  static constexpr float PixelsPerUnit = 100;

  // It will be seen soon: begins to read its pixels.
  void ReadAhead() const;
  // To draw it: where its pixels are. Waits for them when they are not there yet.
  const std::shared_ptr<Texture>& GetTexture() const;
  bool IsThere() const;  // nobody would wait
  Rect Uv() const;       // from the top left, with the size downwards

 private:
  struct Picture;
  explicit Sprite(std::shared_ptr<Picture> picture) : picture(std::move(picture)) {}
  std::shared_ptr<Picture> picture;
};

}  // namespace engine
