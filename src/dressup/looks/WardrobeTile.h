#pragma once

#include <string>
#include <vector>

#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "state/Price.h"

namespace engine {
class Image;
}  // namespace engine

namespace vym {

// An outfit or a hairstyle in a tray, see Story/WardrobeTile. While it is tried on and not owned, its price
// stands on the strong button that buys it.
class WardrobeTile : public engine::Component {
 public:
  static void Describe(engine::Description<WardrobeTile, engine::Component>& it);

  // Tag: a key of the texts, or none.
  void SetInfo(const engine::Sprite& thing, const std::string& tag, bool isMirrored = false);
  // Marked: with the check of what is owned. Not sold: its price stands there, but no button.
  void Show(bool isWorn, bool isMarked, const Price& price = {}, bool isSold = true);
  // Says "this one you can have".
  void Hop();

 protected:
  void Enabled() override { Update(); }

 private:
  void Land();
  void Update() const;

  bool isWorn = false, isMarked = false, isSold = true;
  Price price;

  std::vector<engine::Color> ground;  // behind it, from above
  engine::Ref<engine::Image> picture;
  engine::Ref<engine::Node> getButton;
};

}  // namespace vym
