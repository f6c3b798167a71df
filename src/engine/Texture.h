#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

// Pixels for the graphics card. Made on any thread, given to the card when first drawn, taken back when
// nothing holds it any more. Without a window it is only a size.
class Texture {
 public:
  enum class Format { Rgba, Alpha };  // Alpha: white, as opaque as each byte says

  static std::shared_ptr<Texture> Create(int width, int height, Format format, std::vector<uint8_t> pixels);
  ~Texture();

  int Width() const { return width; }
  int Height() const { return height; }
  // New pixels for a part of it, row by row from the top.
  void Update(int x, int y, int width, int height, const uint8_t* pixels);

 private:
  friend class Painter;
  Texture() = default;
  int width = 0, height = 0;
  Format format = Format::Rgba;
  struct Card;
  std::unique_ptr<Card> card;
};

}  // namespace engine
