#include "engine/text/Label.h"

#include "engine/layout/Layout.h"
#include "engine/picture/Sprite.h"
#include "engine/template/Describe.h"
#include "engine/text/GlyphAtlas.h"

namespace engine {

void Label::Describe(Description<Label, Visual>& it) {
  it.Fields(FIELD(text), FIELD(font), FIELD(fontSize), FIELD(bestFit), FIELD(minSize), FIELD(maxSize),
            FIELD(align), FIELD(wrap), FIELD(shorten), FIELD(lineSpacing), FIELD(markup),
            FIELD(visibleCharacters), FIELD(sprites), FIELD(advanced), FIELD(shadow), FIELD(italic))
      .Operations(OPERATION(SetText));
}
REGISTER(Label);

void Label::Changed() {
  Layout::Changed(node);
  Node::MarkChanged();
}

void Label::SetVisibleCharacters(int count) {
  if (std::exchange(visibleCharacters, count) != count) Node::MarkChanged();
}

TextLayout& Label::Read() const {
  layout.Read(text,
              {font, fontSize, align, wrap, shorten, markup, bestFit, minSize, maxSize, lineSpacing, italic});
  return layout;
}

TextLayout& Label::Placed() const {
  Read().Place(node->Size());
  return layout;
}

Rect Label::PlaceOf(int character) const {
  Rect place = Placed().PlaceOf(character);
  place.min += node->LocalRect().min;
  return place;
}

// --- Drawing

void Label::Draw(Painter& painter) {
  if (text.empty()) return;
  float scale = painter.PixelsPerUnit(),
        worldScale = std::max(node->World().Scale().x, node->World().Scale().y);
  if (scale <= 0 || worldScale <= 0) return;
  // While it grows or shrinks, its glyphs are stretched; they are sharp again once it rests.
  bool rests = lastScale == 0 || lastScale == scale;
  if (!rests) Node::MarkChanged();
  lastScale = scale;
  Look look{Placed().Version(),
            Affine::Placed({}, Vec2{1, 1} * (scale / worldScale)) * node->World(),
            rests || built.scale == 0 ? scale : built.scale,
            color,
            shadow,
            visibleCharacters};
  if (look != built) Build(look);
  for (const Part& part : parts) painter.Quads(part.texture, part.corners);
}

void Label::Build(const Look& look) {
  built = look;
  for (Part& part : parts) part.corners.clear();
  if (look.shadow.a > 0) AddGlyphs(look, true);
  AddGlyphs(look, false);
  std::erase_if(parts, [](const Part& part) { return part.corners.empty(); });
}

void Label::AddGlyphs(const Look& look, bool asShadow) {
  constexpr float shadowDepth = 3;
  const Affine& place = look.place;
  bool upright = place.b == 0 && place.c == 0 && place.a == look.scale && place.d == look.scale;
  Vec2 corner = node->LocalRect().min - Vec2{0, asShadow ? shadowDepth : 0};
  SpriteSet set = sprites || layout.Sprites().empty() ? sprites : SpriteSet::FromPath("UI/Emoji");
  for (const TextLayout::Glyph& glyph : layout.Glyphs()) {
    if (look.visible >= 0 && glyph.character >= look.visible) continue;
    Color tint = glyph.color ? glyph.color->WithAlpha(glyph.color->a * color.a) : color;
    if (tint.a <= 0 || (asShadow && !glyph.typeface)) continue;
    if (asShadow) tint = look.shadow.WithAlpha(look.shadow.a * tint.a);
    Vec2 pen = corner + glyph.at;
    std::shared_ptr<Texture> texture;
    Rect uv, rect;
    if (!glyph.typeface) {
      Sprite sprite = set.Find(layout.Sprites()[glyph.number]);
      if (!sprite) continue;
      texture = sprite.GetTexture();
      uv = sprite.Uv();
      rect = {pen, {glyph.size, glyph.size}};
      if (!glyph.color) tint = Color{1, 1, 1, color.a};
    } else {
      float pixels = std::min(glyph.size * look.scale, GlyphAtlas::LargestSize), unit = glyph.size / pixels;
      int quarters = 0;
      if (upright) {  // on whole pixels up and down, on quarters sideways
        Vec2 at = place * pen;
        float x = std::floor(at.x * 4 + 0.5f) / 4;
        quarters = int((x - std::floor(x)) * 4);
        pen += Vec2{std::floor(x) - at.x, std::round(at.y) - at.y} / look.scale;
      }
      GlyphAtlas::Spot spot = GlyphAtlas::Find(glyph.typeface, glyph.number, pixels, quarters);
      if (!spot.texture) continue;
      texture = spot.texture;
      uv = spot.uv;
      rect = {pen + spot.place.min * unit, spot.place.size * unit};
    }
    auto part = std::ranges::find(parts, texture, &Part::texture);
    if (part == parts.end()) part = parts.insert(part, {texture, {}});
    std::ranges::copy(Corners(rect, uv, tint), std::back_inserter(part->corners));
  }
}

}  // namespace engine
