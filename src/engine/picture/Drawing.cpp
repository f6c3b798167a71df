#include "engine/picture/Drawing.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <optional>

#include "engine/app/Background.h"
#include "engine/app/Clock.h"
#include "engine/app/Failure.h"
#include "engine/app/PerLaunch.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/picture/Brush.h"
#include "engine/picture/Canvas.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Mask.h"
#include "engine/picture/Painter.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/picture/StageCamera.h"
#include "engine/picture/Visual.h"
#include "engine/tree/Scenes.h"

namespace engine {

namespace {

// A picture on the card that keeps what was drawn on it.
class Surface {
 public:
  Surface(int width, int height) : width(width), height(height) {
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
    for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) {
      glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
    }
    for (GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) {
      glTexParameteri(GL_TEXTURE_2D, side, GL_CLAMP_TO_EDGE);
    }
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
  }
  ~Surface() {
    glDeleteFramebuffers(1, &frame);
    glDeleteTextures(1, &texture);
  }
  Surface(const Surface&) = delete;

  bool HasSize(int w, int h) const { return width == w && height == h; }
  Vec2 PixelsInUnit() const { return Vec2{float(width), float(height)} / Screen::Size(); }

  const int width, height;
  GLuint texture = 0, frame = 0;
  Painting painting;  // what it shows
};

// What is seen, collected from the tree and then put in order.
struct Shown {
  Visual* visual;
  int order, mask;  // mask: its place in the list of masks, -1 for none
  float alpha;
};
struct MaskAbove {
  const Mask* mask;
  int outer;
};

PerLaunch<Drawing::Count> counted;

class Artist {
 public:
  void DrawFrame(SDL_Window* window) {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    // The whole of the game's screen, as large as the window allows.
    Vec2 screen = Screen::Size();
    float scale = std::min(float(width) / screen.x, float(height) / screen.y);
    int w = std::max(1, int(std::lround(screen.x * scale)));
    int h = std::max(1, int(std::lround(screen.y * scale)));
    DrawFrame(w, h);
    changes.empty() ? ++counted->alike : ++counted->changed;
    if (changes.empty() && !isStale) return;

    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame->frame);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    if (std::exchange(isStale, false) || !keepsPicture) {
      changes = {{{}, screen}};
      glClearColor(0, 0, 0, 1);
      glClear(GL_COLOR_BUFFER_BIT);
    }
    int x = (width - w) / 2, y = (height - h) / 2;
    for (const Rect& place : changes) {
      Vec2 low = place.min * frame->PixelsInUnit(), high = place.Max() * frame->PixelsInUnit();
      int left = int(std::lround(low.x)), bottom = int(std::lround(low.y));
      int right = int(std::lround(high.x)), top = int(std::lround(high.y));
      glBlitFramebuffer(left, bottom, right, top, x + left, y + bottom, x + right, y + top,
                        GL_COLOR_BUFFER_BIT, GL_NEAREST);
    }
    SDL_GL_SwapWindow(window);
  }

  void ShowAgain() { isStale = true; }

  void Dissolve(float seconds) {
    if (!frame) return;
    glBindFramebuffer(GL_FRAMEBUFFER, frame->frame);
    former = Texture::Copy(frame->width, frame->height);
    dissolvedAt = Clock::Real();
    dissolveSeconds = seconds;
    Node::MarkChanged();
  }

  // What has changed since the last one.
  const Surface& DrawFrame(int width, int height) {
    if (!frame || !frame->HasSize(width, height)) frame.emplace(width, height);
    Draw(*frame);
    return *frame;
  }

  void Draw(Surface& surface) {
    Texture::Sweep();
    StageCamera* camera = StageCamera::Main();
    std::shared_ptr<Material> effect = camera ? camera->Effect() : nullptr;
    painter.Begin(next, float(surface.height) / Screen::Size().y);
    next.Begin(Screen::Size(), camera ? camera->background : Color{0, 0, 0, 1});
    if (camera) PaintStage(*camera);
    if (!effect) {
      behind.reset();
      PaintCanvases();
      PaintFormer();
      return ShowOn(surface);
    }
    if (!behind || !behind->HasSize(surface.width, surface.height)) {
      behind.emplace(surface.width, surface.height);
    }
    ShowOn(*behind);
    glBindFramebuffer(GL_FRAMEBUFFER, surface.frame);
    if (!Failure::Guard("effect", [&] { effect->Draw(behind->texture); })) camera->SetEffect(nullptr);
    next.Begin(Screen::Size(), {});
    PaintCanvases();
    PaintFormer();
    changes = {{{}, Screen::Size()}};
    brush.Draw(next, surface.width, surface.height, changes, Brush::On::Picture);
    surface.painting = {};
  }

 private:
  // Those that it touches.
  static Rect WholePixels(const Rect& place, Vec2 pixels) {
    Vec2 low = place.min * pixels, high = place.Max() * pixels;
    low = {std::floor(low.x), std::floor(low.y)};
    high = {std::ceil(high.x), std::ceil(high.y)};
    return {low / pixels, (high - low) / pixels};
  }

  // Draws where the surface looks different.
  void ShowOn(Surface& surface) {
    next.FindChanges(surface.painting, changes);
    for (Rect& place : changes) place = WholePixels(place, surface.PixelsInUnit());
    glBindFramebuffer(GL_FRAMEBUFFER, surface.frame);
    brush.Draw(next, surface.width, surface.height, changes, Brush::On::Background);
    std::swap(surface.painting, next);
  }

  void PaintStage(const StageCamera& camera) {
    for (Node* root : Scenes::SearchOrder()) Collect(root, 1, -1, false);
    std::stable_sort(shown.begin(), shown.end(),
                     [](const Shown& a, const Shown& b) { return a.order < b.order; });
    Paint(camera.View());
  }

  void PaintCanvases() {
    for (Canvas* canvas : Canvas::InDrawingOrder()) {
      Collect(canvas->node, 1, -1, true);
      Paint({});
    }
  }

  void PaintFormer() {
    if (!former) return;
    float share = 1 - float(Clock::Real() - dissolvedAt) / dissolveSeconds;
    Node::MarkChanged();
    if (share <= 0) return former.reset();
    painter.Place({}, share, -1);
    painter.Quads(former, Corners({{}, Screen::Size()}, {{0, 1}, {1, -1}}, {}));  // it lies upside down
  }

  void Collect(const Node* node, float alpha, int mask, bool onCanvas) {
    if (!node->IsActive() || node->IsDying()) return;
    const Mask* own = nullptr;
    for (Component* component : node->Components()) {
      if (!component->IsRunning()) continue;
      if (!onCanvas && dynamic_cast<Canvas*>(component)) return;
      if (auto* group = dynamic_cast<CanvasGroup*>(component)) alpha *= group->Alpha();
      if (auto* found = dynamic_cast<Mask*>(component)) own = found;
    }
    if (alpha <= 0) return;
    for (Component* component : node->Components()) {
      Visual* visual = component->IsRunning() ? component->AsVisual() : nullptr;
      if (!visual) continue;
      auto* sprite = onCanvas ? nullptr : dynamic_cast<SpriteRenderer*>(component);
      shown.push_back({visual, sprite ? sprite->Order() : 0, mask, alpha});
    }
    if (own) {
      masks.push_back({own, mask});
      mask = int(masks.size()) - 1;
    }
    for (const Node* child : node->Children()) Collect(child, alpha, mask, onCanvas);
  }

  void Paint(const Affine& view) {
    clips.clear();
    for (const MaskAbove& above : masks) {
      Clip clip = above.mask->GetClip();
      clip.place = view * BehindNotch(*above.mask->node, view) * clip.place;
      clips.push_back(next.AddClip(clip, above.outer < 0 ? -1 : clips[size_t(above.outer)]));
    }
    auto clipOf = [&](const Shown& item) { return item.mask < 0 ? -1 : clips[size_t(item.mask)]; };
    std::erase_if(shown, [&](const Shown& item) {
      int clip = clipOf(item);
      return clip >= 0 && IsFarOutside(*item.visual->node, view, next.clips[size_t(clip)].bounds);
    });
    // All at once, by other threads; the first that has to be there is waited for.
    for (const Shown& item : shown) item.visual->ReadAhead();
    for (const Shown& item : shown) {
      int clip = clipOf(item);
      const Node& node = *item.visual->node;
      painter.Place(view * BehindNotch(node, view) * node.World(), item.alpha, clip);
      Failure::Guard("drawing", [&] { item.visual->Draw(painter); });
    }
    shown.clear();
    masks.clear();
  }

  // Grounds and pictures that fill a canvas go on behind the notch that it leaves free.
  static Affine BehindNotch(const Node& node, const Affine& view) {
    float top = Screen::Size().y, safe = Screen::SafeArea().Max().y;
    if (safe >= top || view != Affine()) return {};
    Rect rect = node.WorldRect();
    bool isWide = rect.min.x <= 1 && rect.Max().x >= Screen::Size().x - 1;
    if (!isWide || rect.Max().y < safe - 1 || rect.Max().y >= top || rect.min.y >= safe) return {};
    float stretch = (top - rect.min.y) / rect.size.y;
    return Affine::Placed({0, rect.min.y * (1 - stretch)}, {1, stretch});
  }

  // Rows that are scrolled away. What overflows its rectangle by less than its size is still drawn.
  static bool IsFarOutside(const Node& node, const Affine& view, const Rect& seen) {
    if (view != Affine()) return false;
    Rect rect = node.WorldRect();
    return !rect.IsEmpty() && !Rect{rect.min - rect.size, rect.size * 3}.Overlaps(seen);
  }

  Painter painter;
  Brush brush;
  Painting next;
  std::optional<Surface> frame, behind;  // for the window; of the stage when an effect filters it
  std::shared_ptr<Texture> former;       // fades above all
  double dissolvedAt = 0;
  float dissolveSeconds = 0;
  std::vector<Shown> shown;
  std::vector<MaskAbove> masks;
  std::vector<int> clips;
  std::vector<Rect> changes;
  bool isStale = true;  // the window doesn't show the frame
  // Where the processor draws, a window still has what it showed last: only what changed is copied there.
  const bool keepsPicture =
      std::string_view(reinterpret_cast<const char*>(glGetString(GL_RENDERER))).starts_with("llvmpipe");
};

// Made with the first frame that is drawn, since most tests draw none.
PerLaunch<std::unique_ptr<Artist>> artist;
Artist& TheArtist() {
  if (!*artist) *artist = std::make_unique<Artist>();
  return **artist;
}

}  // namespace

void Drawing::Draw() {
  SDL_Window* window = SDL_GL_GetCurrentWindow();
  if (!window || !Window::DrawsFrames() || !std::exchange(Node::changed, false)) return;
  TheArtist().DrawFrame(window);
}

void Drawing::Dissolve(float seconds) {
  if (*artist) (*artist)->Dissolve(seconds);
}

void Drawing::ShowAgain() {
  if (*artist) (*artist)->ShowAgain();
  Node::MarkChanged();
}

const Drawing::Count& Drawing::Counted() { return counted; }

static void ReadPixels(const Surface& surface, Pixels& picture) {
  picture.width = surface.width;
  picture.height = surface.height;
  size_t row = size_t(surface.width) * 4;
  picture.rgba.resize(row * size_t(surface.height));
  glBindFramebuffer(GL_FRAMEBUFFER, surface.frame);
  glReadPixels(0, 0, surface.width, surface.height, GL_RGBA, GL_UNSIGNED_BYTE, picture.rgba.data());
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  for (int top = 0, low = picture.height - 1; top < low; ++top, --low) {
    std::swap_ranges(picture.At(0, top), picture.At(0, top) + row, picture.At(0, low));
  }
  for (size_t i = 3; i < picture.rgba.size(); i += 4) picture.rgba[i] = 255;
}

Pixels Drawing::Picture() {
  Surface surface(int(Screen::Size().x), int(Screen::Size().y));
  // The second time all pictures are there, and texts that have another size than in the window are sharp.
  TheArtist().Draw(surface);
  Background::Settle();
  TheArtist().Draw(surface);
  Pixels picture;
  ReadPixels(surface, picture);
  return picture;
}

void Drawing::Film(Pixels& picture) {
  ReadPixels(TheArtist().DrawFrame(int(Screen::Size().x), int(Screen::Size().y)), picture);
}

}  // namespace engine
