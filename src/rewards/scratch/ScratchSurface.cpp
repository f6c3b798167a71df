#include "rewards/scratch/ScratchSurface.h"

#include "engine/app/Clock.h"
#include "engine/app/Random.h"
#include "engine/motion/Tween.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Mask.h"
#include "engine/sound/AudioSource.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Input.h"

using namespace engine;

namespace vym {

void ScratchSurface::Describe(Description<ScratchSurface, Component>& it) {
  it.Fields(FIELD(shadow), FIELD(paper), FIELD(foil), FIELD(sheet), FIELD(coin), FIELD(shavings),
            FIELD(thumb), FIELD(enough), FIELD(scratchStarted), FIELD(scratched));
}
REGISTER(ScratchSurface);

// A pixel's distance from the edge, in units of the node, as it is kept in a byte.
static constexpr float Edge = 128, Steps = 10;

// Random heights in a grid, with straight lines between them: the edge of torn paper.
static std::vector<float> TornEdges(int width, int height) {
  constexpr int cell = 9;
  int columns = width / cell + 2, rows = height / cell + 2;
  std::vector<float> heights(size_t(columns) * size_t(rows));
  for (float& each : heights) each = Random::Value();
  std::vector<float> edges;
  edges.reserve(size_t(width) * size_t(height));
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      const float* at = &heights[size_t(y / cell) * size_t(columns) + size_t(x / cell)];
      float right = float(x % cell) / cell, down = float(y % cell) / cell;
      edges.push_back(Mix(Mix(at[0], at[1], right), Mix(at[columns], at[columns + 1], right), down));
    }
  }
  return edges;
}

void ScratchSurface::Created() {
  Vec2 size = node->Size() / Grain;
  width = int(size.x);
  height = int(size.y);
  left.assign(size_t(width) * size_t(height), 255);
  ragged = TornEdges(width, height);
  coin->SetActive(false);
  node->Need<AudioSource>()->volume = 0;
}

// --- The finger

void ScratchSurface::Pressed(const Pointer&) {
  if (isOpen) return;
  scratchStarted.Raise();
  last = Input::PointerIn(node);
  coin->SetActive(true);
  coin->SetLocalPosition(last);
  Tween::KillAll(coin);
  coin->SetScale(1.25f);
  Tween::Scale(coin, 1, 0.16f).Eased(Ease::OutBack);
  Scratch(last, last);
}

void ScratchSurface::DragBegan(const Pointer& pointer) {
  if (isOpen) return;
  coin->SetActive(true);
  Dragged(pointer);
}

void ScratchSurface::Dragged(const Pointer&) {
  if (isOpen) return;
  Vec2 at = Input::PointerIn(node);
  Scratch(std::exchange(last, at), at);
}

void ScratchSurface::Rest() { coin->SetActive(false); }

void ScratchSurface::Scratch(Vec2 from, Vec2 to) {
  float length = (to - from).Length();
  way += length;
  coin->SetLocalPosition(to);
  coin->SetRotation(13 * std::sin(way / 34));
  // A quick stroke is louder.
  loudness = std::max(loudness, std::min(1.f, 0.25f + length / 60));
  size_t before = gone;
  Tear(from, to);
  if (gone == before) return;
  isTorn = true;
  sinceShavings += length + 12;
  if (sinceShavings > 55) DropShavings(to);
  if (Progress() >= enough) FallOff();
}

void ScratchSurface::DropShavings(Vec2 at) {
  sinceShavings = 0;
  Node* fallen = Template::Find("UI/Rewards/Shavings").Instantiate(shavings);
  fallen->SetLocalPosition(at);
  Destroy(fallen, 1.2f);
}

void ScratchSurface::EachFrame() {
  // The noise ends when the coin does not move any more, not only when it is lifted.
  loudness = std::max(0.f, loudness - Clock::Delta() * 7);
  node->Need<AudioSource>()->volume = loudness;
  if (std::exchange(isTorn, false)) ShowTear();
}

// --- The foil

void ScratchSurface::Tear(Vec2 from, Vec2 to) {
  Rect rect = node->LocalRect();
  // As pixels: from the top left.
  auto placed = [&](Vec2 at) { return Vec2{at.x - rect.min.x, rect.Max().y - at.y} / Grain; };
  Vec2 start = placed(from), way = placed(to) - start;
  float squared = way.x * way.x + way.y * way.y;
  float reach = (thumb + (255 - Edge) / Steps) / Grain;
  auto range = [&](float a, float b, int end) {
    return std::pair{std::clamp(int(std::min(a, b) - reach), 0, end),
                     std::clamp(int(std::max(a, b) + reach) + 1, 0, end)};
  };
  auto [firstX, endX] = range(start.x, start.x + way.x, width);
  auto [firstY, endY] = range(start.y, start.y + way.y, height);
  for (int y = firstY; y < endY; ++y) {
    for (int x = firstX; x < endX; ++x) {
      Vec2 here = Vec2{float(x), float(y)} - start;
      float along = squared > 0 ? std::clamp((here.x * way.x + here.y * way.y) / squared, 0.f, 1.f) : 0;
      size_t at = size_t(y) * size_t(width) + size_t(x);
      float distance = (here - way * along).Length() * Grain - thumb * (0.76f + 0.24f * ragged[at]);
      uint8_t now = uint8_t(std::clamp(Edge + distance * Steps, 0.f, 255.f));
      if (now >= left[at]) continue;
      gone += left[at] >= Edge && now < Edge;
      left[at] = now;
    }
  }
}

void ScratchSurface::ShowTear() {
  // Each layer begins so many units behind the edge.
  struct Layer {
    Mask* mask;
    float behind;
  };
  for (auto [mask, behind] : {Layer{shadow, -1}, Layer{paper, 0}, Layer{foil, 5}}) {
    std::array<uint8_t, 256> opacity;
    for (size_t i = 0; i < opacity.size(); ++i) {
      float inside = (float(i) - Edge) / Steps - behind;
      opacity[i] = uint8_t(std::clamp(inside / Grain + 0.5f, 0.f, 1.f) * 255);
    }
    std::vector<uint8_t> pixels(left.size());
    std::ranges::transform(left, pixels.begin(), [&](uint8_t distance) { return opacity[distance]; });
    auto shape = Texture::Create(width, height, Texture::Format::Alpha, {});
    shape->Fill(0, 0, width, height, pixels.data());
    mask->SetShape(shape);
  }
}

void ScratchSurface::FallOff() {
  isOpen = true;
  Rest();
  Rect rect = node->LocalRect();
  for (int i = 0; i < 12; ++i) {
    DropShavings(rect.min + rect.size * Vec2{Random::Value(), Random::Range(0.2f, 1.f)});
  }
  float seconds = 0.55f;
  Tween::MoveLocal(sheet, sheet->LocalPosition() - Vec2{0, 420}, seconds).Eased(Ease::InCubic);
  Tween::Rotate(sheet, -5, seconds).Eased(Ease::InCubic);
  Tween::Fade(sheet->Need<CanvasGroup>(), 0, seconds).Eased(Ease::InCubic);
  scratched.Raise();
}

}  // namespace vym
