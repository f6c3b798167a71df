#include "engine/picture/Brush.h"

#include <GLES3/gl3.h>
#include <fmt/format.h>

#include <cstddef>

#include "engine/app/Screen.h"
#include "engine/picture/Shader.h"

namespace engine {

namespace {

constexpr const char* vertexShader = R"(
layout(location = 0) in vec2 at;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in float grey;
uniform vec2 screen;
out vec2 fragUv;
out vec4 fragColor;
out float fragGrey;
out vec2 fragAt;
void main() {
  gl_Position = vec4(at / screen * 2.0 - 1.0, 0.0, 1.0);
  fragUv = uv;
  fragColor = color;
  fragGrey = grey;
  fragAt = at;
})";

constexpr const char* fragmentStart = R"(
in vec2 fragUv;
in vec4 fragColor;
in float fragGrey;
in vec2 fragAt;
uniform sampler2D picture;
out vec4 result;
)";

// How much of a place is inside a rectangle with round corners, faded over one pixel; or a picture's opacity.
constexpr const char* shapes = R"(
uniform vec4 turn[SHAPES];    // from the screen into the rectangle's units
uniform vec4 box[SHAPES];     // offset, half its size
uniform vec3 corner[SHAPES];  // radius, pixels in a unit, whether a picture masks
uniform vec4 maskUv[SHAPES];
uniform sampler2D mask[SHAPES];
float inside(vec4 turn, vec4 box, vec3 corner, vec4 maskUv, sampler2D mask) {
  vec2 p = vec2(dot(turn.xy, fragAt), dot(turn.zw, fragAt)) + box.xy;
  vec2 d = abs(p) - box.zw + corner.x;
  float outside = length(max(d, 0.0)) + min(max(d.x, d.y), 0.0) - corner.x;
  float share = clamp(0.5 - outside * corner.y, 0.0, 1.0);
  if (corner.z < 0.5) return share;
  vec2 where = vec2(p.x / box.z, -p.y / box.w) * 0.5 + 0.5;
  return share * texture(mask, maskUv.xy + where * maskUv.zw).a;
}
)";

std::string FragmentShader(int count) {
  std::string text = fragmentStart;
  if (count > 0) text += fmt::format("#define SHAPES {}\n{}", count, shapes);
  text += R"(
void main() {
  // A copy that is a little too large is sharper than one too small.
  vec4 color = texture(picture, fragUv, -0.4) * fragColor;
  float light = dot(color.rgb, vec3(0.299, 0.587, 0.114));
  result = vec4(mix(color.rgb, vec3(light), fragGrey), color.a);
)";
  for (int i = 0; i < count; ++i) {
    text += fmt::format("result *= inside(turn[{0}], box[{0}], corner[{0}], maskUv[{0}], mask[{0}]);\n", i);
  }
  return text + "}";
}

}  // namespace

Brush::Brush() {
  glGenVertexArrays(1, &array);
  glGenBuffers(1, &buffer);
  glGenBuffers(1, &indices);
  glBindVertexArray(array);
  glBindBuffer(GL_ARRAY_BUFFER, buffer);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
  using Corner = Painting::Corner;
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

Brush::~Brush() {
  for (const Program& program : programs) glDeleteProgram(program.id);
  glDeleteBuffers(1, &buffer);
  glDeleteBuffers(1, &indices);
  glDeleteVertexArrays(1, &array);
}

void Brush::Draw(const Painting& painting, int width, int height, std::span<const Rect> places, On on) {
  if (places.empty()) return;
  pixels = Vec2{float(width), float(height)} / Screen::Size();
  glViewport(0, 0, width, height);
  glEnable(GL_SCISSOR_TEST);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  Load(painting);
  for (const Rect& place : places) {
    if (on == On::Background) {
      UseClip(painting, -1, place);
      const Color& color = painting.background;
      glClearColor(color.r, color.g, color.b, 1);
      glClear(GL_COLOR_BUFFER_BIT);
    }
    DrawPlace(painting, place);
  }
  glDisable(GL_SCISSOR_TEST);
}

void Brush::Load(const Painting& painting) {
  glBindVertexArray(array);
  glBindBuffer(GL_ARRAY_BUFFER, buffer);
  const auto& corners = painting.corners;
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof(corners[0])), corners.data(),
               GL_STREAM_DRAW);
  if (corners.size() / 4 <= indexed) return;
  indexed = std::max<size_t>(corners.size() / 2, 1024);
  std::vector<uint32_t> order;
  for (size_t i = 0; i < indexed; ++i) {
    for (int corner : {0, 1, 2, 0, 2, 3}) order.push_back(uint32_t(i * 4 + size_t(corner)));
  }
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(order.size() * 4), order.data(), GL_STATIC_DRAW);
}

// Neighbours that need no other state are drawn in one go.
void Brush::DrawPlace(const Painting& painting, const Rect& place) {
  const auto& pieces = painting.pieces;
  int clip = -2;
  for (size_t i = 0; i < pieces.size();) {
    const Painting::Piece& piece = pieces[i++];
    if (!piece.bounds.Overlaps(place)) continue;
    size_t end = piece.first + piece.corners;
    for (; i < pieces.size(); end += pieces[i++].corners) {
      const Painting::Piece& next = pieces[i];
      if (next.texture != piece.texture || next.clip != piece.clip || next.isOpaque != piece.isOpaque ||
          !next.bounds.Overlaps(place)) {
        break;
      }
    }
    if (clip != piece.clip) UseClip(painting, clip = piece.clip, place);
    piece.isOpaque ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
    piece.texture->Bind();
    glDrawElements(GL_TRIANGLES, GLsizei((end - piece.first) / 4 * 6), GL_UNSIGNED_INT,
                   reinterpret_cast<void*>(piece.first / 4 * 6 * sizeof(uint32_t)));
  }
}

const Brush::Program& Brush::Use(int shapes) {
  Program& program = programs[size_t(shapes)];
  if (program.id) {
    glUseProgram(program.id);
  } else {
    program.id = MakeShader(vertexShader, FragmentShader(shapes));
    auto find = [&](const char* name) { return glGetUniformLocation(program.id, name); };
    program = {program.id, find("turn"), find("box"), find("corner"), find("maskUv")};
    glUseProgram(program.id);
    for (int i = 0; i < shapes; ++i) glUniform1i(find(fmt::format("mask[{}]", i).c_str()), i + 1);
  }
  Vec2 screen = Screen::Size();
  glUniform2f(glGetUniformLocation(program.id, "screen"), screen.x, screen.y);
  return program;
}

// Scissors cut to the bounds of all clips, the shader to the shapes of the inner ones.
void Brush::UseClip(const Painting& painting, int clip, const Rect& place) {
  Rect seen = clip < 0 ? place : place.Intersection(painting.clips[size_t(clip)].bounds);
  Vec2 low = seen.min * pixels, high = seen.Max() * pixels;
  GLint x = GLint(std::lround(low.x)), y = GLint(std::lround(low.y));
  glScissor(x, y, GLint(std::lround(high.x)) - x, GLint(std::lround(high.y)) - y);

  std::array<const Clip*, MostShapes> found;
  int shapes = 0;
  for (int at = clip; at >= 0 && shapes < MostShapes; at = painting.clips[size_t(at)].outer) {
    if (painting.clips[size_t(at)].hasShape) found[size_t(shapes++)] = &painting.clips[size_t(at)].clip;
  }
  const Program& program = Use(shapes);
  for (int i = 0; i < shapes; ++i) {
    const Clip& shape = *found[size_t(i)];
    Affine inside = shape.place.Inverse();
    Vec2 half = shape.rect.size / 2, offset = Vec2{inside.tx, inside.ty} - shape.rect.Center();
    const Rect& uv = shape.pictureUv;
    glUniform4f(program.turn + i, inside.a, inside.c, inside.b, inside.d);
    glUniform4f(program.box + i, offset.x, offset.y, half.x, half.y);
    glUniform3f(program.corner + i, std::min({shape.radius, half.x, half.y}),
                shape.place.Scale().x * pixels.x, shape.picture ? 1 : 0);
    glUniform4f(program.maskUv + i, uv.min.x, uv.min.y, uv.size.x, uv.size.y);
    if (!shape.picture) continue;
    glActiveTexture(GLenum(GL_TEXTURE1 + i));
    shape.picture->Bind();
    glActiveTexture(GL_TEXTURE0);
  }
}

}  // namespace engine
