#pragma once

#include <memory>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/picture/Geometry.h"
#include "engine/picture/Material.h"
#include "engine/tree/Component.h"

namespace engine {

// Looks at the stage, which lies below all canvases: at its node's place, turned with it.
class StageCamera : public Component {
 public:
  static void Describe(Description<StageCamera, Component>& it);
  // The first that is running; none when no stage is open.
  static StageCamera* Main();

  // Half the height that it sees, in units of the stage.
  float Size() const { return size; }
  void SetSize(float next);
  float Aspect() const;  // width by height

  // Screen: pixels of the game's screen. Viewport: shares of it. Both from the lower left.
  Vec2 WorldToScreen(Vec2 world) const { return View() * world; }
  Vec2 ScreenToWorld(Vec2 screen) const { return View().Inverse() * screen; }
  Vec2 WorldToViewport(Vec2 world) const;
  Affine View() const;  // from the stage to the screen

  // Filters the picture of the stage; none ends it.
  void SetEffect(std::shared_ptr<Material> next);
  const std::shared_ptr<Material>& Effect() const { return effect; }

  // What is seen where nothing stands.
  Color background{0, 0, 0, 1};

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  static inline PerLaunch<std::vector<StageCamera*>> running;
  float size = 4;
  std::shared_ptr<Material> effect;
};

}  // namespace engine
