#pragma once

#include "engine/tree/Node.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// A thing to choose, see Widgets/Tile: shows whether it can be had, worn or opened. A part that a template
// leaves out is not missed.
class Tile : public engine::Component {
 public:
  enum class State { ToHave, Chosen, Owned, Locked, Collected };
  static void Describe(engine::Description<Tile, engine::Component>& it);

  void Show(State next);
  void SetNew(bool on);

 protected:
  void Created() override { Update(); }

 private:
  void Update();

  State state{};
  bool isNew = false;
  engine::Ref<engine::Image> ground;  // the surface, its own node's by itself
  engine::Ref<engine::Node> price, check, lock, ribbon;
  engine::Ref<engine::Node> window;  // what it shows, paler while it is off
  engine::Ref<engine::Label> caption;
};

}  // namespace vym
