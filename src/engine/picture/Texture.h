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

  // Rgba pixels come as pictures have them, not premultiplied. Without pixels it begins transparent. Smaller
  // copies are made for what is shown smaller, each half as large as the last.
  static std::shared_ptr<Texture> Create(int width, int height, Format format, std::vector<uint8_t> pixels,
                                         int mostCopies = 16);
  // What was drawn on the surface in use, row by row from below.
  static std::shared_ptr<Texture> Copy(int width, int height);
  ~Texture();

  int Width() const { return width; }
  int Height() const { return height; }
  Format GetFormat() const { return format; }
  // Nothing is seen through it.
  bool IsOpaque() const { return isOpaque; }
  // Pixels for a part that nothing has shown yet, row by row from the top. Rgba: a part whose place and size
  // are multiples of this, because smaller copies are kept for what is shown smaller.
  static constexpr int PartStep = 4;
  void Fill(int x, int y, int width, int height, const uint8_t* pixels);

  // For those who draw: makes it the one in use.
  void Bind();
  // Gives back what textures that are gone had on the card.
  static void Sweep();

 private:
  struct Part {
    int level, x, y, width, height;
    std::vector<uint8_t> pixels;
  };
  Texture() = default;
  void Add(int x, int y, int width, int height, std::vector<uint8_t> pixels);
  void Make();

  int width = 0, height = 0;
  int levels = 1;  // with the smaller copies
  Format format = Format::Rgba;
  bool isOpaque = false;
  std::vector<Part> waiting;  // for the card
  uint32_t card = 0;
};

}  // namespace engine
