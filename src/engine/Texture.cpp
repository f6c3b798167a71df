#include "engine/Texture.h"

#include <GLES3/gl3.h>

#include <cstring>
#include <mutex>

namespace engine {

namespace {
std::mutex lock;
std::vector<GLuint> gone;

size_t BytesOf(Texture::Format format) { return format == Texture::Format::Rgba ? 4 : 1; }

// The card blends colours that already hold their opacity.
void Premultiply(uint8_t* pixels, size_t count) {
  for (uint8_t* p = pixels; count > 0; --count, p += 4) {
    if (p[3] == 255) continue;
    for (int i = 0; i < 3; ++i) p[i] = uint8_t((p[i] * p[3] + 127) / 255);
  }
}
}  // namespace

std::shared_ptr<Texture> Texture::Create(int width, int height, Format format, std::vector<uint8_t> pixels) {
  std::shared_ptr<Texture> texture(new Texture);
  texture->width = width;
  texture->height = height;
  texture->format = format;
  pixels.resize(size_t(width) * size_t(height) * BytesOf(format));
  if (format == Format::Rgba) Premultiply(pixels.data(), pixels.size() / 4);
  texture->pixels = std::move(pixels);
  return texture;
}

Texture::~Texture() {
  if (!card) return;
  std::lock_guard guard(lock);
  gone.push_back(card);
}

void Texture::Sweep() {
  std::lock_guard guard(lock);
  if (!gone.empty()) glDeleteTextures(GLsizei(gone.size()), gone.data());
  gone.clear();
}

void Texture::Update(int x, int y, int partWidth, int partHeight, const uint8_t* part) {
  size_t bytes = BytesOf(format), row = size_t(partWidth) * bytes;
  // Those that change keep their pixels on this side: it happens in bursts, and the card gets them once.
  if (pixels.empty()) pixels.resize(size_t(width) * size_t(height) * bytes);
  for (int i = 0; i < partHeight; ++i) {
    uint8_t* to = pixels.data() + (size_t(y + i) * size_t(width) + size_t(x)) * bytes;
    std::memcpy(to, part + size_t(i) * row, row);
    if (format == Format::Rgba) Premultiply(to, size_t(partWidth));
  }
  changed = changes = true;
}

void Texture::Upload() {
  bool alpha = format == Format::Alpha;
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glTexImage2D(GL_TEXTURE_2D, 0, alpha ? GL_R8 : GL_RGBA8, width, height, 0, alpha ? GL_RED : GL_RGBA,
               GL_UNSIGNED_BYTE, pixels.data());
  if (!alpha) glGenerateMipmap(GL_TEXTURE_2D);
  changed = false;
  if (!changes) pixels = std::vector<uint8_t>();
}

void Texture::Bind() {
  if (!card) {
    glGenTextures(1, &card);
    glBindTexture(GL_TEXTURE_2D, card);
    bool alpha = format == Format::Alpha;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, alpha ? GL_LINEAR : GL_LINEAR_MIPMAP_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    if (alpha) {
      for (GLenum channel :
           {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A}) {
        glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
      }
    }
  }
  glBindTexture(GL_TEXTURE_2D, card);
  if (changed) Upload();
}

}  // namespace engine
