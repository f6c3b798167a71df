#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/picture/Geometry.h"
#include "engine/tree/Event.h"
#include "engine/widgets/Touchable.h"

namespace engine {
class Mask;
class Texture;
}  // namespace engine

namespace vym {

// Foil that a finger scratches away with a coin. It tears, it is not cut: under its edge one sees its paper
// and its shadow. Once enough of it is gone, the rest falls off by itself.
class ScratchSurface : public engine::Component, public engine::Touchable {
 public:
  static void Describe(engine::Description<ScratchSurface, engine::Component>& it);

  engine::Event<> scratchStarted;
  engine::Event<> scratched;  // open: nothing can be scratched any more

  // From 0 to 1: how much of it is gone.
  float Progress() const { return float(gone) / float(left.size()); }

  engine::Touchable* AsTouchable() override { return this; }
  bool WantsDrag(engine::Vec2) const override { return true; }
  void Pressed(const engine::Pointer& pointer) override;
  void Released(const engine::Pointer&) override { Rest(); }
  void DragBegan(const engine::Pointer& pointer) override;
  void Dragged(const engine::Pointer& pointer) override;
  void DragEnded(const engine::Pointer&) override { Rest(); }

 protected:
  void Created() override;
  void EachFrame() override;

 private:
  // A pixel for so many units of the node.
  static constexpr int Grain = 2;

  void Scratch(engine::Vec2 from, engine::Vec2 to);
  void Tear(engine::Vec2 from, engine::Vec2 to);
  void DropShavings(engine::Vec2 at);
  void ShowTear();
  void Rest();
  void FallOff();

  engine::Ref<engine::Mask> shadow, paper, foil;
  engine::Ref<engine::Node> sheet, coin, shavings;
  float thumb = 74;     // the radius of what one stroke takes away
  float enough = 0.6f;  // the share that has to be gone

  int width = 0, height = 0;
  // For each pixel how far it is from the edge of what is gone: below Edge it is gone itself.
  std::vector<uint8_t> left;
  size_t gone = 0;
  std::vector<float> ragged;  // how far the edge is torn there, from 0 to 1
  engine::Vec2 last;
  float sinceShavings = 0, loudness = 0, way = 0;
  bool isOpen = false, isTorn = false;
};

}  // namespace vym
