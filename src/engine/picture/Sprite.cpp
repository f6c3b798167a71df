#include "engine/picture/Sprite.h"

#include <SDL_video.h>

#include <condition_variable>
#include <mutex>

#include "engine/app/Background.h"
#include "engine/app/Failure.h"
#include "engine/app/Log.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/Record.h"
#include "engine/files/Resources.h"
#include "engine/template/FieldText.h"
#include "engine/tree/Node.h"

namespace engine {

namespace {

// Small pictures share a texture, so that many of them are drawn in one go. A page goes when its last picture
// does.
class Page {
 public:
  static constexpr int across = 1024, down = 512, gap = 4, largest = 320;

  std::shared_ptr<Texture> texture = Texture::Create(across, down, Texture::Format::Rgba, {});

  static bool Takes(const Pixels& pixels) { return pixels.width <= largest && pixels.height <= largest; }
  // With the room around it.
  static int Framed(int length) {
    return (length + gap + Texture::PartStep - 1) / Texture::PartStep * Texture::PartStep;
  }

  // Shelves from the top: each as high as its highest picture.
  std::optional<std::pair<int, int>> Take(int width, int height) {
    width = Framed(width), height = Framed(height);
    if (x + width > across) x = 0, y += shelf, shelf = 0;
    if (y + height > down) return std::nullopt;
    shelf = std::max(shelf, height);
    std::pair place(x, y);
    x += width;
    return place;
  }

 private:
  int x = 0, y = 0, shelf = 0;
};

PerLaunch<std::vector<std::weak_ptr<Page>>> pages;

// What is seen of a large picture: the empty room around it needs no memory. A rim of it stays, which is what
// the card finds wherever it looks further out, in the smaller copies too.
struct Seen {
  static constexpr int copies = 4, rim = 1 << copies;

  int left, top, right, bottom;

  explicit Seen(const Pixels& pixels) : left(pixels.width), top(pixels.height), right(0), bottom(0) {
    for (int y = 0; y < pixels.height; ++y) {
      auto isClear = [&](int x) { return pixels.At(x, y)[3] == 0; };
      int from = 0, to = pixels.width;
      while (from < to && isClear(from)) ++from;
      if (from == to) continue;
      while (isClear(to - 1)) --to;
      left = std::min(left, from);
      right = std::max(right, to);
      top = std::min(top, y);
      bottom = y + 1;
    }
    auto before = [](int at) { return std::max(0, at / rim - 1) * rim; };
    auto after = [](int at, int end) { return std::min(end, ((at + rim - 1) / rim + 1) * rim); };
    left = before(left), right = after(right, pixels.width);
    top = before(top), bottom = after(bottom, pixels.height);
  }

  Pixels CutFrom(const Pixels& whole) const {
    Pixels part{right - left, bottom - top, {}};
    part.rgba.reserve(size_t(part.width) * size_t(part.height) * 4);
    for (int y = top; y < bottom; ++y) {
      part.rgba.insert(part.rgba.end(), whole.At(left, y), whole.At(left, y) + size_t(part.width) * 4);
    }
    return part;
  }
};

// What pixels cannot say: the file Pictures.json of each source has it for all pictures there.
struct PictureFacts {
  std::vector<float> border;  // left, top, right, bottom
  std::vector<float> pivot;
  std::string light;
  RECORD(border, pivot, light)
};

PictureFacts FactsOf(const Resources::File& file) {
  using Facts = std::map<std::string, PictureFacts>;
  static PerLaunch<std::map<std::weak_ptr<ResourceSource>, Facts, std::owner_less<>>> known;
  auto [entry, isNew] = known->try_emplace(file.source);
  if (isNew) {
    Failure::Guard("Pictures.json", [&] {
      if (auto text = file.source->Read("Pictures.json")) FromJson(Json::parse(*text), entry->second);
    });
  }
  auto found = entry->second.find(file.name.substr(0, file.name.rfind('.')));
  return found == entry->second.end() ? PictureFacts() : found->second;
}

}  // namespace

struct Sprite::Picture {
  std::string name, path;
  Vec2 size, pivot{0.5f, 0.5f};
  Border border;
  Color light;

  // Filled by another thread, or by who draws it before one had time.
  std::mutex lock;
  std::condition_variable ready;
  std::string file;  // until somebody reads it
  bool isRead = true;
  Pixels pixels;
  std::shared_ptr<Texture> texture;

  // For the main thread.
  bool isAsked = true;    // another thread was told to read it
  bool isPlaced = false;  // its texture is known

  std::shared_ptr<Page> page;
  int x = 0, y = 0;
  Rect uv{{0, 0}, {1, 1}};  // without a page

  static void ReadAhead(const std::shared_ptr<Picture>& self) {
    if (std::exchange(self->isAsked, true)) return;
    Background::Run([self] { self->Read(); }, [] { Node::MarkChanged(); });
  }

  void Read() {
    std::unique_lock guard(lock);
    if (file.empty()) return;
    std::string bytes = std::exchange(file, {});
    guard.unlock();
    Pixels decoded;
    try {
      decoded = Pixels::Decode(bytes);
    } catch (const std::exception& e) {
      Log::Error("{}: {}", name, e.what());
    }
    guard.lock();
    pixels = std::move(decoded);
    if (!Page::Takes(pixels)) MakeTexture();
    isRead = true;
    ready.notify_all();
  }

  void Place() {
    isPlaced = true;
    Read();
    {
      std::unique_lock guard(lock);
      ready.wait(guard, [this] { return isRead; });
    }
    if (texture) return;
    bool isBroken = pixels.width == 0;
    if (isBroken) pixels = {1, 1, {0, 0, 0, 0}};
    if (isBroken || !Page::Takes(pixels)) return MakeTexture();
    Pack();
    pixels.rgba = std::vector<uint8_t>();
  }

  void MakeTexture() {
    int copies = 16;
    Seen seen(pixels);
    Vec2 whole{float(pixels.width), float(pixels.height)};
    Vec2 part{float(seen.right - seen.left), float(seen.bottom - seen.top)};
    if (part.x > 0 && part.y > 0 && part != whole) {
      pixels = seen.CutFrom(pixels);
      uv = {Vec2{float(-seen.left), float(-seen.top)} / part, whole / part};
      copies = Seen::copies;
    }
    texture =
        Texture::Create(pixels.width, pixels.height, Texture::Format::Rgba, std::move(pixels.rgba), copies);
  }

  void Pack() {
    std::optional<std::pair<int, int>> place;
    std::erase_if(*pages, [](const auto& known) { return known.expired(); });
    for (const auto& known : *pages) {
      page = known.lock();
      place = page->Take(pixels.width, pixels.height);
      if (place) break;
    }
    if (!place) {
      page = std::make_shared<Page>();
      pages->push_back(page);
      place = page->Take(pixels.width, pixels.height);
    }
    texture = page->texture;
    // Its edge is repeated around it, so that scaling never mixes in what lies beside it.
    constexpr int rim = Page::gap / 2;
    Pixels framed{Page::Framed(pixels.width), Page::Framed(pixels.height), {}};
    framed.rgba.resize(size_t(framed.width) * size_t(framed.height) * 4);
    for (int row = 0; row < framed.height; ++row) {
      for (int column = 0; column < framed.width; ++column) {
        const uint8_t* from = pixels.At(std::clamp(column - rim, 0, pixels.width - 1),
                                        std::clamp(row - rim, 0, pixels.height - 1));
        std::copy_n(from, 4, framed.At(column, row));
      }
    }
    texture->Fill(place->first, place->second, framed.width, framed.height, framed.rgba.data());
    x = place->first + rim;
    y = place->second + rim;
  }
};

Sprite Sprite::FromPath(std::string_view path) {
  struct Known {
    std::weak_ptr<Picture> picture;
    std::weak_ptr<ResourceSource> source;
    int sources;  // when it was last looked for
  };
  static PerLaunch<std::map<std::string, Known, std::less<>>> pictures;
  auto known = pictures->find(path);
  std::shared_ptr<Picture> alive = known == pictures->end() ? nullptr : known->second.picture.lock();
  if (alive && known->second.sources == Resources::Sources()) return Sprite(alive);

  auto file = Resources::Find(path, {".png", ".jpg"});
  if (!file) return {};
  if (alive && known->second.source.lock() == file->source) {
    known->second.sources = Resources::Sources();
    return Sprite(alive);
  }
  Sprite sprite = FromBytes(std::string(path.substr(path.find_last_of("/:") + 1)), std::move(file->bytes));
  if (!sprite) return sprite;
  sprite.picture->path = path;
  PictureFacts facts = FactsOf(*file);
  if (facts.border.size() == 4) {
    sprite.picture->border = {facts.border[0], facts.border[3], facts.border[2], facts.border[1]};
  }
  if (!facts.light.empty()) sprite.picture->light = ReadColor(facts.light);
  if (facts.pivot.size() == 2) sprite.picture->pivot = {facts.pivot[0], facts.pivot[1]};
  pictures->insert_or_assign(std::string(path), Known{sprite.picture, file->source, Resources::Sources()});
  return sprite;
}

Sprite Sprite::FromBytes(std::string name, std::string bytes) {
  auto size = Pixels::SizeOf(bytes);
  if (!size) {
    Log::Error("{} is no picture that can be shown", name);
    return {};
  }
  auto picture = std::make_shared<Picture>();
  picture->name = std::move(name);
  picture->size = *size;
  picture->file = std::move(bytes);
  picture->isRead = picture->isAsked = false;
  return Sprite(picture);
}

Sprite Sprite::FromPixels(std::string name, Pixels pixels) {
  auto picture = std::make_shared<Picture>();
  picture->name = std::move(name);
  picture->size = {float(pixels.width), float(pixels.height)};
  picture->pixels = std::move(pixels);
  return Sprite(picture);
}

const std::string& Sprite::Name() const {
  static const std::string none;
  return picture ? picture->name : none;
}
Sprite Sprite::Beside(std::string_view ending) const {
  return picture && !picture->path.empty() ? FromPath(fmt::format("{}{}", picture->path, ending)) : Sprite();
}
Vec2 Sprite::Size() const { return picture ? picture->size : Vec2(); }
Vec2 Sprite::Pivot() const { return picture ? picture->pivot : Vec2{0.5f, 0.5f}; }
Color Sprite::Light() const { return picture ? picture->light : Color(); }
const Sprite::Border& Sprite::GetBorder() const {
  static const Border none;
  return picture ? picture->border : none;
}

void Sprite::ReadAhead() const {
  // Without a window nobody may ever look at it. One that opens later reads what it shows.
  if (picture && SDL_GL_GetCurrentContext()) Picture::ReadAhead(picture);
}

const std::shared_ptr<Texture>& Sprite::GetTexture() const {
  if (!picture->isPlaced) picture->Place();
  return picture->texture;
}

bool Sprite::IsThere() const {
  if (!picture || picture->isPlaced) return true;
  std::lock_guard guard(picture->lock);
  if (!picture->isRead) Picture::ReadAhead(picture);
  return picture->isRead;
}

Rect Sprite::Uv() const {
  GetTexture();
  if (!picture->page) return picture->uv;
  Vec2 page{Page::across, Page::down};
  return {Vec2{float(picture->x), float(picture->y)} / page, picture->size / page};
}

}  // namespace engine
