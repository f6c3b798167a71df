#include "engine/picture/StageCamera.h"

#include "engine/app/Screen.h"
#include "engine/template/Describe.h"

namespace engine {

void StageCamera::Describe(Description<StageCamera, Component>& it) {
  it.Fields(FIELD(size), FIELD(background));
}
REGISTER(StageCamera);

StageCamera* StageCamera::Main() { return running->empty() ? nullptr : running->front(); }

void StageCamera::Enabled() {
  running->push_back(this);
  Node::MarkChanged();
}
void StageCamera::Disabled() {
  std::erase(*running, this);
  Node::MarkChanged();
}

void StageCamera::SetSize(float next) {
  if (size == next) return;
  size = next;
  Node::MarkChanged();
}

void StageCamera::SetEffect(std::shared_ptr<Material> next) {
  effect = std::move(next);
  Node::MarkChanged();
}

float StageCamera::Aspect() const { return Screen::Size().x / Screen::Size().y; }

Affine StageCamera::View() const {
  const Affine& world = node->World();
  float turn = std::atan2(world.b, world.a) * 57.29577951f;
  float pixels = Screen::Size().y / (2 * std::max(size, 0.0001f));
  return Affine::Placed(Screen::Size() / 2, {pixels, pixels}) *
         Affine::Placed(node->WorldPosition(), {1, 1}, turn).Inverse();
}

Vec2 StageCamera::WorldToViewport(Vec2 world) const {
  Vec2 at = WorldToScreen(world), screen = Screen::Size();
  return {at.x / screen.x, at.y / screen.y};
}

}  // namespace engine
