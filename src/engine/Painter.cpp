/*
 * Gathers quads in world coordinates and draws them in one call once something that holds for the
 * whole batch changes. Each corner carries the place, tint, alpha and grey in force when it was
 * added, so these may change between quads without a draw. Texture and clips hold for the batch,
 * so a change of either flushes first. Flush then picks the plain or the clipping shader and the
 * scissors through UseClip. Begin comes before the rest, and a last Flush after it, or the
 * remaining corners stay undrawn.
 */
#include "engine/Painter.h"

#include <GLES3/gl3.h>

#include <cstddef>

#include "engine/Shader.h"

namespace engine {

namespace {

constexpr const char* vertexShader = R"(
layout(location = 0) in vec2 at;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in float grey;
uniform vec4 view;  // scale and offset from the world to the card's units
out vec2 fragUv;
out vec4 fragColor;
out float fragGrey;
out vec2 fragAt;
void main() {
  gl_Position = vec4(at * view.xy + view.zw, 0.0, 1.0);
  fragUv = uv;
  fragColor = color;
  fragGrey = grey;
  fragAt = at;
})";

// Colours arrive multiplied by their opacity, and grey is a weighted sum of them, so the result
// stays multiplied too.
constexpr const char* fragmentStart = R"(
in vec2 fragUv;
in vec4 fragColor;
in float fragGrey;
in vec2 fragAt;
uniform sampler2D picture;
out vec4 result;
vec4 tinted() {
  vec4 color = texture(picture, fragUv) * fragColor;
  float light = dot(color.rgb, vec3(0.299, 0.587, 0.114));
  return vec4(mix(color.rgb, vec3(light), fragGrey), color.a);
})";

constexpr const char* plainEnd = "void main() { result = tinted(); }";

// The distance to a rectangle with round corners, faded over one pixel; or a picture's opacity.
constexpr const char* clippedEnd = R"(
uniform vec4 turn;    // from the world into the rectangle's units
uniform vec4 box;     // offset, half its size
uniform vec3 corner;  // radius, pixels in a unit, whether a picture masks
uniform vec4 maskUv;
uniform sampler2D mask;
void main() {
  vec2 p = vec2(turn.x * fragAt.x + turn.y * fragAt.y, turn.z * fragAt.x + turn.w * fragAt.y) + box.xy;
  vec2 d = abs(p) - box.zw + corner.x;
  float outside = length(max(d, 0.0)) + min(max(d.x, d.y), 0.0) - corner.x;
  float share = clamp(0.5 - outside * corner.y, 0.0, 1.0);
  if (corner.z > 0.5) {
    vec2 where = vec2(p.x / box.z, -p.y / box.w) * 0.5 + 0.5;
    share *= texture(mask, maskUv.xy + where * maskUv.zw).a;
  }
  result = tinted() * share;
})";

// The extremes of a turned rectangle lie at its corners: a 2 by 2 square turned by 45 degrees is
// bounded by about 2.83 by 2.83.
Rect BoundsOf(const Affine& place, const Rect& rect) {
  Vec2 far = rect.Max(), low, high;
  bool first = true;
  for (Vec2 corner : {rect.min, Vec2{far.x, rect.min.y}, far, Vec2{rect.min.x, far.y}}) {
    Vec2 p = place * corner;
    low = first ? p : Vec2{std::min(low.x, p.x), std::min(low.y, p.y)};
    high = first ? p : Vec2{std::max(high.x, p.x), std::max(high.y, p.y)};
    first = false;
  }
  return {low, high - low};
}

}  // namespace

Painter::Painter() {
  std::string start = fragmentStart;
  plainProgram = MakeShader(vertexShader, start + plainEnd);
  clippedProgram = MakeShader(vertexShader, start + clippedEnd);
  // Stands in for a null texture: a tint multiplied by white is unchanged, so plain colour needs
  // no shader of its own.
  white = Texture::Create(1, 1, Texture::Format::Rgba, {255, 255, 255, 255});
  glGenVertexArrays(1, &array);
  glGenBuffers(1, &buffer);
  glGenBuffers(1, &indices);
  glBindVertexArray(array);
  glBindBuffer(GL_ARRAY_BUFFER, buffer);
  // The vertex array remembers this binding, so Flush reaches the index buffer by binding the
  // array alone.
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
  // Entry i feeds layout location i of the vertex shader, so the order here must match it.
  constexpr struct {
    int count;
    size_t offset;
  } parts[] = {{2, offsetof(Corner, x)},
               {2, offsetof(Corner, u)},
               {4, offsetof(Corner, r)},
               {1, offsetof(Corner, grey)}};
  for (GLuint i = 0; i < 4; ++i) {
    glEnableVertexAttribArray(i);
    glVertexAttribPointer(i, parts[i].count, GL_FLOAT, GL_FALSE, sizeof(Corner),
                          reinterpret_cast<void*>(parts[i].offset));
  }
}

Painter::~Painter() {
  glDeleteProgram(plainProgram);
  glDeleteProgram(clippedProgram);
  glDeleteBuffers(1, &buffer);
  glDeleteBuffers(1, &indices);
  glDeleteVertexArrays(1, &array);
}

void Painter::Begin(const Area& on, const Rect& world) {
  area = on;
  shown = world;
  clips.clear();
  glViewport(area.x, area.y, area.width, area.height);
  glDisable(GL_SCISSOR_TEST);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

float Painter::PixelsPerUnit() const {
  Vec2 scale = place.Scale();
  return std::max(scale.x, scale.y) * float(area.height) / shown.size.y;
}

void Painter::Quads(const std::shared_ptr<Texture>& next, std::span<const Vertex> vertices) {
  const auto& wanted = next ? next : white;
  constexpr size_t most = 16384;  // corners at a time, which 16 bits can count
  // Flush draws with the current texture, so it comes before the change. With 16380 corners
  // waiting, 8 more would pass the limit and flush first.
  if (texture != wanted || corners.size() + vertices.size() > most) Flush();
  texture = wanted;
  for (const Vertex& vertex : vertices) {
    Vec2 at = place * vertex.at;
    float opacity = vertex.color.a * alpha;
    corners.push_back({at.x, at.y, vertex.uv.x, vertex.uv.y, vertex.color.r * opacity,
                       vertex.color.g * opacity, vertex.color.b * opacity, opacity, grey});
    // One call with more than the limit is cut here; 16384 is divisible by 4, so no quad is split.
    if (corners.size() == most) Flush();
  }
}

void Painter::PushClip(const Clip& clip) {
  Flush();
  // Each bounds is cut by the one before, so the last alone covers all nested clips.
  Rect bounds = BoundsOf(clip.place, clip.rect).Intersection(Visible());
  bool upright = clip.place.b == 0 && clip.place.c == 0;
  clips.push_back({clip, bounds, upright && clip.radius <= 0 && !clip.picture});
}

void Painter::PopClips() {
  Flush();
  clips.clear();
}

// Scissors cut to the bounds of all clips; the innermost with a shape of its own is cut to that.
void Painter::UseClip() {
  auto shaped =
      std::find_if(clips.rbegin(), clips.rend(), [](const Clipping& clip) { return !clip.isPlain; });
  GLuint program = shaped == clips.rend() ? plainProgram : clippedProgram;
  glUseProgram(program);
  Vec2 scale{2 / shown.size.x, 2 / shown.size.y};
  // Maps the shown part to -1 to 1: from 100 with size 200, the scale is 0.01 and the offset -2,
  // so 300 lands on 1.
  glUniform4f(glGetUniformLocation(program, "view"), scale.x, scale.y, -1 - shown.min.x * scale.x,
              -1 - shown.min.y * scale.y);
  if (!clips.empty()) {
    Vec2 pixels{float(area.width) / shown.size.x, float(area.height) / shown.size.y};
    Rect bounds = clips.back().bounds;
    Vec2 low = (bounds.min - shown.min) * pixels, high = (bounds.Max() - shown.min) * pixels;
    // Rounds edges rather than sizes, so neighbouring clips meet without a gap: 10.4 to 20.6
    // becomes 10 with width 11.
    int x = int(std::lround(low.x)), y = int(std::lround(low.y));
    glScissor(area.x + x, area.y + y, std::max(0, int(std::lround(high.x)) - x),
              std::max(0, int(std::lround(high.y)) - y));
    glEnable(GL_SCISSOR_TEST);
  } else {
    glDisable(GL_SCISSOR_TEST);
  }
  if (shaped == clips.rend()) return;
  const Clip& clip = shaped->clip;
  Affine inside = clip.place.Inverse();
  Vec2 half = clip.rect.size / 2, offset = Vec2{inside.tx, inside.ty} - clip.rect.Center();
  float pixelsInUnit = clip.place.Scale().x * float(area.width) / shown.size.x;
  glUniform4f(glGetUniformLocation(program, "turn"), inside.a, inside.c, inside.b, inside.d);
  glUniform4f(glGetUniformLocation(program, "box"), offset.x, offset.y, half.x, half.y);
  // A radius beyond half the shorter side is cut: 30 in a 100 by 40 rectangle becomes 20.
  glUniform3f(glGetUniformLocation(program, "corner"), std::min({clip.radius, half.x, half.y}), pixelsInUnit,
              clip.picture ? 1 : 0);
  const Rect& uv = clip.pictureUv;
  glUniform4f(glGetUniformLocation(program, "maskUv"), uv.min.x, uv.min.y, uv.size.x, uv.size.y);
  glUniform1i(glGetUniformLocation(program, "mask"), 1);
  glActiveTexture(GL_TEXTURE1);
  (clip.picture ? clip.picture : white)->Bind();
  // Flush binds the picture next, which has to land on unit 0.
  glActiveTexture(GL_TEXTURE0);
}

void Painter::Flush() {
  if (corners.empty()) return;
  glBindVertexArray(array);
  UseClip();
  texture->Bind();
  glBindBuffer(GL_ARRAY_BUFFER, buffer);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof(Corner)), corners.data(), GL_STREAM_DRAW);
  size_t quads = corners.size() / 4;
  // Every batch uses the same index pattern, so the buffer is rebuilt only to grow; the second
  // quad gets 4, 5, 6, 4, 6, 7.
  if (quads > indexed) {
    std::vector<uint16_t> order;
    indexed = std::max<size_t>(quads, 1024);
    for (size_t i = 0; i < indexed; ++i) {
      for (int corner : {0, 1, 2, 0, 2, 3}) order.push_back(uint16_t(i * 4 + size_t(corner)));
    }
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(order.size() * 2), order.data(), GL_STATIC_DRAW);
  }
  glDrawElements(GL_TRIANGLES, GLsizei(quads * 6), GL_UNSIGNED_SHORT, nullptr);
  corners.clear();
}

}  // namespace engine
