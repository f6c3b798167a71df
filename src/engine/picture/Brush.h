#pragma once

#include <array>

#include "engine/picture/Painting.h"

namespace engine {

// Brings paintings to the graphics card.
class Brush {
 public:
  Brush();
  ~Brush();
  Brush(const Brush&) = delete;

  // Draws these places of it, which are whole pixels, on the surface in use, which is this large and shows
  // the whole screen; on what is already there, or on the painting's background.
  enum class On { Background, Picture };
  void Draw(const Painting& painting, int width, int height, std::span<const Rect> places, On on);

 private:
  // Each has one more clip with a shape than the last.
  static constexpr int MostShapes = 3;
  struct Program {
    uint32_t id = 0;
    int turn = -1, box = -1, corner = -1, maskUv = -1;
  };
  void Load(const Painting& painting);
  void DrawPlace(const Painting& painting, const Rect& place);
  void UseClip(const Painting& painting, int clip, const Rect& place);
  const Program& Use(int shapes);

  std::array<Program, MostShapes + 1> programs;
  uint32_t buffer = 0, indices = 0, array = 0;
  size_t indexed = 0;
  Vec2 pixels;  // of the surface in one of the screen
};

}  // namespace engine
