/*
 * Queues pixels in main memory and uploads them in order at the next Bind, which also makes the
 * card's texture the first time. Create, Fill and the destructor make no graphics calls: a
 * destroyed texture leaves its name in a shared list, and Sweep deletes those names. The lock
 * covers that list only, not the queue of parts. Colour pixels are multiplied by their opacity
 * before they are queued.
 */
#include "engine/Texture.h"

#include <GLES3/gl3.h>

#include <mutex>

namespace engine {

namespace {
std::mutex lock;
std::vector<GLuint> gone;

size_t BytesOf(Texture::Format format) { return format == Texture::Format::Rgba ? 4 : 1; }

// The card blends colours that already hold their opacity. Says whether all are opaque.
bool Premultiply(std::vector<uint8_t>& pixels) {
  bool areOpaque = true;
  for (size_t at = 0; at < pixels.size(); at += 4) {
    uint8_t* p = &pixels[at];
    if (p[3] == 255) continue;
    areOpaque = false;
    // Rounds to the nearest: 100 at opacity 129 gives 13027 / 255, so 51 where plain division
    // gives 50.
    for (int i = 0; i < 3; ++i) p[i] = uint8_t((p[i] * p[3] + 127) / 255);
  }
  return areOpaque;
}

struct CardFormat {
  GLint kept;
  GLenum given;
};
CardFormat CardFormatOf(Texture::Format format) {
  return format == Texture::Format::Rgba ? CardFormat{GL_RGBA8, GL_RGBA} : CardFormat{GL_R8, GL_RED};
}
}  // namespace

std::shared_ptr<Texture> Texture::Create(int width, int height, Format format, std::vector<uint8_t> pixels) {
  std::shared_ptr<Texture> texture(new Texture);
  texture->width = width;
  texture->height = height;
  texture->format = format;
  if (pixels.empty()) return texture;
  // Cuts or pads with zeros to the exact size, so the upload finds as many bytes as it reads.
  pixels.resize(size_t(width) * size_t(height) * BytesOf(format));
  if (format == Format::Rgba) texture->isOpaque = Premultiply(pixels);
  texture->waiting.push_back({0, 0, width, height, std::move(pixels)});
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

void Texture::Fill(int x, int y, int partWidth, int partHeight, const uint8_t* pixels) {
  size_t bytes = size_t(partWidth) * size_t(partHeight) * BytesOf(format);
  Part part{x, y, partWidth, partHeight, {pixels, pixels + bytes}};
  // Once false, it stays false, even if opaque pixels cover the part later.
  if (format == Format::Rgba) isOpaque &= Premultiply(part.pixels);
  waiting.push_back(std::move(part));
}

void Texture::Make() {
  glGenTextures(1, &card);
  glBindTexture(GL_TEXTURE_2D, card);
  bool alpha = format == Format::Alpha;
  // Only colour textures get mipmaps in Bind; a filter that needs them would leave an alpha
  // texture incomplete.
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
  // The first upload has to allocate the full size. If the first part has another size, zeros go
  // in front of it.
  if (!waiting.empty() && waiting[0].width == width && waiting[0].height == height) return;
  waiting.insert(waiting.begin(), {0, 0, width, height,
                                   std::vector<uint8_t>(size_t(width) * size_t(height) * BytesOf(format))});
}

void Texture::Bind() {
  bool isNew = !card;
  if (isNew) Make();
  glBindTexture(GL_TEXTURE_2D, card);
  if (waiting.empty()) return;
  auto [kept, given] = CardFormatOf(format);
  // Rows are packed tightly, while the default expects multiples of 4 bytes: 3 alpha pixels take
  // 3.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  for (const Part& part : waiting) {
    const uint8_t* pixels = part.pixels.data();
    if (std::exchange(isNew, false)) {
      glTexImage2D(GL_TEXTURE_2D, 0, kept, width, height, 0, given, GL_UNSIGNED_BYTE, pixels);
    } else {
      glTexSubImage2D(GL_TEXTURE_2D, 0, part.x, part.y, part.width, part.height, given, GL_UNSIGNED_BYTE,
                      pixels);
    }
  }
  waiting = {};
  if (format == Format::Rgba) glGenerateMipmap(GL_TEXTURE_2D);
}

}  // namespace engine
