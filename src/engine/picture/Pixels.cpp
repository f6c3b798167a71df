#include "engine/picture/Pixels.h"

#include <SDL_image.h>

#include <memory>
#include <stdexcept>

namespace engine {

namespace {
using SdlSurface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

SdlSurface SurfaceOf(const Pixels& pixels) {
  return {SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(pixels.rgba.data()), pixels.width,
                                             pixels.height, 32, pixels.width * 4, SDL_PIXELFORMAT_RGBA32),
          SDL_FreeSurface};
}
}  // namespace

std::optional<Vec2> Pixels::SizeOf(const std::string& file) {
  constexpr int largestSide = 8192;
  constexpr int64_t mostPixels = 32 << 20;
  auto byte = [&](size_t i) { return int64_t(uint8_t(file[i])); };
  auto sized = [](int64_t width, int64_t height) -> std::optional<Vec2> {
    if (width < 1 || height < 1 || width > largestSide || height > largestSide ||
        width * height > mostPixels) {
      return std::nullopt;
    }
    return Vec2{float(width), float(height)};
  };
  if (file.size() > 24 && file.starts_with("\x89PNG")) {
    return sized(byte(16) << 24 | byte(17) << 16 | byte(18) << 8 | byte(19),
                 byte(20) << 24 | byte(21) << 16 | byte(22) << 8 | byte(23));
  }
  if (!file.starts_with("\xFF\xD8")) return std::nullopt;
  for (size_t i = 2; i + 9 < file.size() && byte(i) == 0xFF;
       i += size_t(2 + (byte(i + 2) << 8 | byte(i + 3)))) {
    int64_t mark = byte(i + 1);
    bool isFrame = mark >= 0xC0 && mark <= 0xCF && mark != 0xC4 && mark != 0xC8 && mark != 0xCC;
    if (isFrame) return sized(byte(i + 7) << 8 | byte(i + 8), byte(i + 5) << 8 | byte(i + 6));
  }
  return std::nullopt;
}

Pixels Pixels::Decode(const std::string& file) {
  SdlSurface read(IMG_Load_RW(SDL_RWFromConstMem(file.data(), int(file.size())), 1), SDL_FreeSurface);
  if (!read) throw std::runtime_error(std::string("a picture cannot be read: ") + IMG_GetError());
  Pixels pixels{read->w, read->h, std::vector<uint8_t>(size_t(read->w) * size_t(read->h) * 4)};
  SDL_SetSurfaceBlendMode(read.get(), SDL_BLENDMODE_NONE);
  if (SDL_BlitSurface(read.get(), nullptr, SurfaceOf(pixels).get(), nullptr) != 0) {
    throw std::runtime_error(std::string("a picture cannot be read: ") + SDL_GetError());
  }
  return pixels;
}

std::string Pixels::EncodePng() const {
  // Room enough for pixels that do not get smaller.
  std::string png(rgba.size() + rgba.size() / 100 + 4096, '\0');
  SDL_RWops* file = SDL_RWFromMem(png.data(), int(png.size()));
  bool good = IMG_SavePNG_RW(SurfaceOf(*this).get(), file, 0) == 0;
  png.resize(good ? size_t(SDL_RWtell(file)) : 0);
  SDL_RWclose(file);
  return png;
}

Pixels Pixels::Resized(int newWidth, int newHeight) const {
  Pixels result{newWidth, newHeight, std::vector<uint8_t>(size_t(newWidth) * size_t(newHeight) * 4)};
  SdlSurface from = SurfaceOf(*this), to = SurfaceOf(result);
  SDL_SoftStretchLinear(from.get(), nullptr, to.get(), nullptr);
  return result;
}

}  // namespace engine
