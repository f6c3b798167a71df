#pragma once

#include <memory>
#include <vector>

#include "engine/picture/Geometry.h"
#include "engine/picture/Texture.h"

namespace engine {

// What of the screen is drawn on: a rectangle, perhaps turned or with round corners, or where a picture is
// opaque.
struct Clip {
  Affine place;  // of the rectangle's units on the screen
  Rect rect;
  float radius = 0;  // of the corners, in its units
  std::shared_ptr<Texture> picture;
  Rect pictureUv{{0, 0}, {1, 1}};  // from the top left
  bool operator==(const Clip&) const = default;
};

// All that is seen in a frame, in order and in pixels of the game's screen. The next frame is compared with
// it, and drawn only where it differs.
class Painting {
 public:
  struct Corner {  // as the card gets it, colours with their opacity
    float x, y, u, v, r, g, b, a, grey;
  };
  // Quads of one visual with the same texture.
  struct Piece {
    std::shared_ptr<Texture> texture;
    int clip;               // its place among the clips, -1 for none
    size_t first, corners;  // the first one and how many
    Rect bounds;
    bool isOpaque;
  };
  struct Clipping {
    Clip clip;
    int outer;
    Rect bounds;    // upright, of all clips around it too
    bool hasShape;  // else its bounds are all that there is to it
  };

  void Begin(Vec2 nextScreen, const Color& nextBackground);
  // Takes the last corners as a piece, from this one on.
  void AddPiece(const std::shared_ptr<Texture>& texture, int clip, size_t first);
  int AddClip(const Clip& clip, int outer);
  // Where something with this clip can be seen; -1 for none.
  Rect Within(int clip) const { return clip < 0 ? Rect{{}, screen} : clips[size_t(clip)].bounds; }
  // The upright places where it does not look like this one. Elsewhere it becomes the same.
  void FindChanges(const Painting& before, std::vector<Rect>& changes);

  Vec2 screen;
  Color background;
  std::vector<Corner> corners;
  std::vector<Piece> pieces;
  std::vector<Clipping> clips;

 private:
  bool IsSame(Piece& piece, const Painting& before, const Piece& old);
};

}  // namespace engine
