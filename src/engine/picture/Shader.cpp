#include "engine/picture/Shader.h"

#include <GLES3/gl3.h>

#include <stdexcept>

namespace engine {

static GLuint Compile(GLenum kind, const std::string& text) {
  std::string whole = "#version 300 es\nprecision highp float;\n" + text;
  const char* source = whole.c_str();
  GLuint shader = glCreateShader(kind);
  glShaderSource(shader, 1, &source, nullptr);
  glCompileShader(shader);
  GLint good = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
  if (good) return shader;
  char why[1000] = "";
  glGetShaderInfoLog(shader, sizeof(why), nullptr, why);
  throw std::runtime_error(std::string("a shader does not compile: ") + why);
}

uint32_t MakeShader(const std::string& vertex, const std::string& fragment) {
  GLuint program = glCreateProgram();
  GLuint halves[] = {Compile(GL_VERTEX_SHADER, vertex), Compile(GL_FRAGMENT_SHADER, fragment)};
  for (GLuint half : halves) glAttachShader(program, half);
  glLinkProgram(program);
  for (GLuint half : halves) glDeleteShader(half);
  GLint good = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &good);
  if (!good) throw std::runtime_error("a shader does not link");
  return program;
}

}  // namespace engine
