#include "engine/Drawing.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <optional>

#include "engine/Canvas.h"
#include "engine/CanvasGroup.h"
#include "engine/Failure.h"
#include "engine/Mask.h"
#include "engine/Painter.h"
#include "engine/PerLaunch.h"
#include "engine/Scenes.h"
#include "engine/Screen.h"
#include "engine/SpriteRenderer.h"
#include "engine/StageCamera.h"
#include "engine/Visual.h"
#include "engine/Window.h"

namespace engine {

namespace {

// A picture on the card that can be drawn on.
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

  const int width, height;
  GLuint texture = 0, frame = 0;
};

// What is drawn, collected from the tree and then put in order.
struct Shown {
  Visual* visual;
  int order, mask;  // mask: its place in the list of masks, -1 for none
  float alpha;
};
struct MaskAbove {
  const Mask* mask;
  int outer;
};

struct Target {
  GLuint frame;
  int x, y, width, height;  // pixels of the window
};

class Artist {
 public:
  void Draw(const Target& target) {
    Texture::Sweep();
    StageCamera* camera = StageCamera::Main();
    std::shared_ptr<Material> effect = camera ? camera->Effect() : nullptr;
    if (effect) {
      if (!behind || behind->width != target.width || behind->height != target.height) {
        behind.emplace(target.width, target.height);
      }
      DrawStage(*camera, {behind->frame, 0, 0, target.width, target.height});
      Begin(target, {0, 0, 0, 1});
      if (!Failure::Guard("effect", [&] { effect->Draw(behind->texture); })) camera->SetEffect(nullptr);
    } else {
      behind.reset();
      if (camera) {
        DrawStage(*camera, target);
      } else {
        Begin(target, {0, 0, 0, 1});
      }
    }
    for (Canvas* canvas : Canvas::InDrawingOrder()) {
      Collect(canvas->node, 1, -1, true);
      Paint({});
    }
    painter.Flush();
  }

 private:
  void Begin(const Target& target, const Color& background) {
    glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
    painter.Begin({target.x, target.y, target.width, target.height}, {{}, Screen::Size()});
    glClearColor(background.r, background.g, background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
  }

  void DrawStage(const StageCamera& camera, const Target& target) {
    Begin(target, camera.background);
    for (Node* root : Scenes::SearchOrder()) Collect(root, 1, -1, false);
    std::stable_sort(shown.begin(), shown.end(),
                     [](const Shown& a, const Shown& b) { return a.order < b.order; });
    Paint(camera.View());
    painter.Flush();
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
    int inside = -1;
    for (const Shown& item : shown) {
      if (item.mask != inside) Enter(inside = item.mask, view);
      if (inside >= 0 && IsFarOutside(*item.visual->node, view)) continue;
      painter.Place(view * item.visual->node->World(), item.alpha);
      Failure::Guard("drawing", [&] { item.visual->Draw(painter); });
    }
    Enter(-1, view);
    shown.clear();
    masks.clear();
  }

  // Rows that are scrolled away. What overflows its rectangle by less than its size is still drawn.
  bool IsFarOutside(const Node& node, const Affine& view) const {
    if (view != Affine()) return false;
    Rect rect = node.WorldRect();
    bool hasSize = rect.size.x > 0 && rect.size.y > 0;
    return hasSize && !Rect{rect.min - rect.size, rect.size * 3}.Overlaps(painter.Visible());
  }

  void Enter(int mask, const Affine& view) {
    painter.PopClips();
    path.clear();
    for (int at = mask; at >= 0; at = masks[size_t(at)].outer) path.push_back(masks[size_t(at)].mask);
    for (size_t i = path.size(); i-- > 0;) {
      Clip clip = path[i]->GetClip();
      clip.place = view * clip.place;
      painter.PushClip(clip);
    }
  }

  Painter painter;
  std::optional<Surface> behind;
  std::vector<Shown> shown;
  std::vector<MaskAbove> masks;
  std::vector<const Mask*> path;
};

// Made with the first frame that is drawn, since most tests draw none.
PerLaunch<std::unique_ptr<Artist>> artist;

void DrawOn(const Target& target) {
  if (!*artist) *artist = std::make_unique<Artist>();
  (*artist)->Draw(target);
}

}  // namespace

void Drawing::Draw() {
  SDL_Window* window = SDL_GL_GetCurrentWindow();
  if (!window || !Window::DrawsFrames() || !std::exchange(Node::changed, false)) return;
  int width = 0, height = 0;
  SDL_GL_GetDrawableSize(window, &width, &height);
  // The whole of the game's screen, as large as the window allows.
  Vec2 screen = Screen::Size();
  float scale = std::min(float(width) / screen.x, float(height) / screen.y);
  int shownWidth = int(std::lround(screen.x * scale)), shownHeight = int(std::lround(screen.y * scale));
  DrawOn({0, (width - shownWidth) / 2, (height - shownHeight) / 2, shownWidth, shownHeight});
  SDL_GL_SwapWindow(window);
}

Pixels Drawing::Picture() {
  int width = int(Screen::Size().x), height = int(Screen::Size().y);
  Surface surface(width, height);
  // Texts that have another size than in the window are sharp from the second time on.
  for (int i = 0; i < 2; ++i) DrawOn({surface.frame, 0, 0, width, height});
  Pixels upsideDown{width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4)};
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.rgba.data());
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  Pixels picture = upsideDown;
  for (int y = 0; y < height; ++y) {
    std::copy_n(upsideDown.At(0, height - 1 - y), size_t(width) * 4, picture.At(0, y));
    for (int x = 0; x < width; ++x) picture.At(x, y)[3] = 255;
  }
  return picture;
}

}  // namespace engine
