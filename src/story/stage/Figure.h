#pragma once

#include <string>
#include <vector>

#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"

namespace engine {
class SpriteRenderer;
}

namespace vym {

// Somebody drawn in layers that are put over each other: hair behind, body, outfit, head, face, hair. The
// pictures stand in Figures/PERSON, and are held only while somebody is on the stage: they are large.
class Figure : public engine::Component {
 public:
  static void Describe(engine::Description<Figure, engine::Component>& it);

  void Wear(const std::string& outfit);
  // As usual when no pose is named.
  void Stand(const std::string& pose);
  void DoHair(const std::string& hairstyle);
  void Feel(int mood);
  // Whoever speaks stands in front; a figure that is silent is a little darker.
  void SetSpeaking(bool speaks);

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void Show(engine::SpriteRenderer* layer, const std::string& picture) const;

  std::string person, pose, outfit, hair;
  std::string stands;              // the pose that is seen
  std::vector<std::string> moods;  // in the order in which stories number them
  int mood = 0;
  engine::Color silent;  // what darkens it
  engine::Ref<engine::SpriteRenderer> hairBehind, body, clothes, head, face, mouth, eyes, hairFront;
};

}  // namespace vym
