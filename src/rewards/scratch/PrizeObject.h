#pragma once

#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "remote/values/Reward.h"

namespace engine {
class CanvasGroup;
class Image;
}  // namespace engine

namespace vym {

class PriceTag;

// One of the twelve things under the foil: a face, and what it brings when it is found three times.
class PrizeObject : public engine::Component {
 public:
  static void Describe(engine::Description<PrizeObject, engine::Component>& it);

  void SetInfo(const engine::Sprite& face, const Reward& reward, bool isWinner);
  bool IsWinner() const { return isWinner; }
  const engine::Sprite& Face() const;
  const Reward& GetReward() const { return reward; }

  // It is one of the three.
  void SetWin();
  // It was not.
  void StepBack();

 private:
  engine::Ref<engine::Image> charImage;
  engine::Ref<engine::CanvasGroup> rays;  // the tile as it looks when it has won
  engine::Ref<PriceTag> price;
  Reward reward;
  bool isWinner = false;
};

}  // namespace vym
