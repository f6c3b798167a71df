#include "engine/picture/Texture.h"

#include <GLES3/gl3.h>

#include <bit>
#include <mutex>

namespace engine {

namespace {
std::mutex texturesLock;
std::vector<GLuint> gone;

// The card blends colours that already hold their opacity. Says whether all are opaque.
bool Premultiply(std::vector<uint8_t>& pixels) {
  bool areOpaque = true;
  for (size_t at = 0; at < pixels.size(); at += 4) {
    uint8_t* p = &pixels[at];
    if (p[3] == 255) continue;
    areOpaque = false;
    for (int i = 0; i < 3; ++i) p[i] = uint8_t((p[i] * p[3] + 127) / 255);
  }
  return areOpaque;
}

// Half as large: each pixel is the middle of four.
std::vector<uint8_t> Halved(const std::vector<uint8_t>& pixels, int width, int height) {
  size_t row = size_t(width) * 4, right = width > 1 ? 4 : 0, below = height > 1 ? row : 0;
  size_t columns = size_t(std::max(1, width / 2)), rows = size_t(std::max(1, height / 2));
  std::vector<uint8_t> half(columns * rows * 4);
  uint8_t* to = half.data();
  for (size_t y = 0; y < rows; ++y) {
    const uint8_t* from = &pixels[y * 2 * row];
    for (size_t x = 0; x < columns; ++x, from += 8) {
      for (size_t i = 0; i < 4; ++i) {
        *to++ = uint8_t((from[i] + from[i + right] + from[i + below] + from[i + right + below] + 2) / 4);
      }
    }
  }
  return half;
}
}  // namespace

std::shared_ptr<Texture> Texture::Create(int width, int height, Format format, std::vector<uint8_t> pixels,
                                         int mostCopies) {
  std::shared_ptr<Texture> texture(new Texture);
  texture->width = width;
  texture->height = height;
  texture->format = format;
  if (format == Format::Alpha) return texture;
  if (pixels.empty()) {
    texture->levels = 1 + std::countr_zero(unsigned(PartStep));
    return texture;
  }
  while (texture->levels <= mostCopies && std::min(width, height) >> texture->levels >= 8) ++texture->levels;
  texture->isOpaque = true;
  texture->Add(0, 0, width, height, std::move(pixels));
  return texture;
}

std::shared_ptr<Texture> Texture::Copy(int width, int height) {
  std::shared_ptr<Texture> texture(new Texture);
  texture->width = width;
  texture->height = height;
  texture->isOpaque = true;
  texture->Make();
  glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 0, 0, width, height);
  return texture;
}

Texture::~Texture() {
  if (!card) return;
  std::lock_guard guard(texturesLock);
  gone.push_back(card);
}

void Texture::Sweep() {
  std::lock_guard guard(texturesLock);
  if (!gone.empty()) glDeleteTextures(GLsizei(gone.size()), gone.data());
  gone.clear();
}

void Texture::Fill(int x, int y, int partWidth, int partHeight, const uint8_t* pixels) {
  size_t bytes = size_t(partWidth) * size_t(partHeight) * (format == Format::Rgba ? 4 : 1);
  Add(x, y, partWidth, partHeight, {pixels, pixels + bytes});
}

void Texture::Add(int x, int y, int partWidth, int partHeight, std::vector<uint8_t> pixels) {
  if (format == Format::Rgba) isOpaque &= Premultiply(pixels);
  for (int level = 0; level < levels; ++level) {
    std::vector<uint8_t> next;
    if (level + 1 < levels) next = Halved(pixels, partWidth, partHeight);
    waiting.push_back({level, x >> level, y >> level, partWidth, partHeight, std::move(pixels)});
    pixels = std::move(next);
    partWidth = std::max(1, partWidth / 2);
    partHeight = std::max(1, partHeight / 2);
  }
}

void Texture::Make() {
  bool alpha = format == Format::Alpha;
  glGenTextures(1, &card);
  glBindTexture(GL_TEXTURE_2D, card);
  glTexStorage2D(GL_TEXTURE_2D, levels, alpha ? GL_R8 : GL_RGBA8, width, height);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, alpha ? GL_LINEAR : GL_LINEAR_MIPMAP_NEAREST);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  if (!alpha) return;
  for (GLenum channel :
       {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A}) {
    glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
  }
  // Between letters it stays transparent.
  std::vector<uint8_t> empty(size_t(width) * size_t(height));
  waiting.insert(waiting.begin(), {0, 0, 0, width, height, std::move(empty)});
}

void Texture::Bind() {
  if (!card) Make();
  glBindTexture(GL_TEXTURE_2D, card);
  if (waiting.empty()) return;
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  for (const Part& part : waiting) {
    glTexSubImage2D(GL_TEXTURE_2D, part.level, part.x, part.y, part.width, part.height,
                    format == Format::Alpha ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, part.pixels.data());
  }
  waiting = {};
}

}  // namespace engine
