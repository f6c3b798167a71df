#include "engine/picture/Material.h"

#include <GLES3/gl3.h>

#include "engine/files/Resources.h"
#include "engine/picture/Shader.h"
#include "engine/tree/Node.h"

namespace engine {

namespace {
// One triangle that is larger than the screen.
constexpr const char* materialVertexShader = R"(
out vec2 at;
void main() {
  at = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
  gl_Position = vec4(at * 2.0 - 1.0, 0.0, 1.0);
})";

constexpr const char* materialStart = R"(
in vec2 at;
out vec4 color;
uniform sampler2D stage;
)";

struct Setter {
  GLuint program;
  const std::string& name;
  GLint place;
  int& unit;  // of the next picture

  void operator()(float value) const { glUniform1f(place, value); }
  void operator()(Vec2 value) const { glUniform2f(place, value.x, value.y); }
  void operator()(const Color& value) const { glUniform4f(place, value.r, value.g, value.b, value.a); }
  void operator()(const Sprite& value) const {
    if (!value) return;
    glActiveTexture(GLenum(GL_TEXTURE0 + unit));
    value.GetTexture()->Bind();
    glUniform1i(place, unit++);
    Rect uv = value.Uv();
    glUniform4f(glGetUniformLocation(program, (name + "Place").c_str()), uv.min.x, uv.min.y, uv.size.x,
                uv.size.y);
  }
};
}  // namespace

std::shared_ptr<Material> Material::FromPath(std::string_view path) {
  auto file = Resources::Find(path, {".glsl"});
  if (!file) return nullptr;
  std::shared_ptr<Material> material(new Material);
  material->path = path;
  material->source = std::move(file->bytes);
  return material;
}

Material::~Material() {
  if (program) glDeleteProgram(program);
  if (corners) glDeleteVertexArrays(1, &corners);
}

void Material::Set(std::string_view name, const Value& value) {
  auto known = values.find(name);
  if (known == values.end()) {
    values.emplace(name, value);
  } else if (known->second == value) {
    return;
  } else {
    known->second = value;
  }
  Node::MarkChanged();
}

void Material::Draw(uint32_t stage) {
  if (!program) {
    program = MakeShader(materialVertexShader, materialStart + source);
    glGenVertexArrays(1, &corners);
  }
  glUseProgram(program);
  int unit = 1;
  for (const auto& [name, value] : values) {
    GLint place = glGetUniformLocation(program, name.c_str());
    if (place >= 0) std::visit(Setter{program, name, place, unit}, value);
  }
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, stage);
  glUniform1i(glGetUniformLocation(program, "stage"), 0);
  glBindVertexArray(corners);
  glDisable(GL_BLEND);
  glDrawArrays(GL_TRIANGLES, 0, 3);
  glEnable(GL_BLEND);
}

}  // namespace engine
