#include "engine/text/GlyphAtlas.h"

#include "engine/app/PerLaunch.h"
#include "engine/text/Typeface.h"

namespace engine {

namespace {

constexpr int Side = 1024, MostTextures = 8;

struct Atlas {
  std::map<std::tuple<const Typeface*, uint32_t, int, int>, GlyphAtlas::Spot> spots;
  std::shared_ptr<Texture> texture;  // the one that is being filled, row by row
  int textures = 0, x = 0, y = 0, rowHeight = 0;

  // Room for a glyph and a seam around it.
  void MakeRoom(int width, int height) {
    if (x + width > Side) {
      x = 0;
      y += std::exchange(rowHeight, 0);
    }
    if (!texture || y + height > Side) {
      // Labels hold the textures that they show, so that all can be forgotten here.
      if (textures++ == MostTextures) {
        spots.clear();
        textures = 1;
      }
      texture = Texture::Create(Side, Side, Texture::Format::Alpha, {});
      x = y = rowHeight = 0;
    }
    rowHeight = std::max(rowHeight, height);
  }
};
PerLaunch<Atlas> atlas;

}  // namespace

GlyphAtlas::Spot GlyphAtlas::Find(const Typeface* typeface, uint32_t glyph, float pixels, int quarters) {
  std::tuple key{typeface, glyph, int(std::lround(pixels * 64)), quarters};
  if (auto found = atlas->spots.find(key); found != atlas->spots.end()) return found->second;
  Typeface::Picture picture = typeface->Draw(glyph, pixels, float(quarters) / 4);
  Spot spot;
  if (picture.width > 0 && picture.height > 0) {
    int width = picture.width + 2, height = picture.height + 2;
    atlas->MakeRoom(width, height);
    int x = std::exchange(atlas->x, atlas->x + width), y = atlas->y;
    atlas->texture->Fill(x + 1, y + 1, picture.width, picture.height, picture.pixels.data());
    // With the seam: a stretched glyph fades into it.
    Vec2 size{float(width), float(height)};
    spot = {atlas->texture,
            {Vec2{float(x), float(y)} / Side, size / Side},
            {{float(picture.left - 1), float(picture.top + 1 - height)}, size}};
  }
  return atlas->spots[key] = spot;
}

}  // namespace engine
