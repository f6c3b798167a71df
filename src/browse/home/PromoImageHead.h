#pragma once

#include <string>

#include "economy/offers/Promotions.h"
#include "engine/picture/Image.h"

namespace vym {

// The picture of another game of ours, which leads to its page.
class PromoImageHead : public engine::Component {
 public:
  static void Describe(engine::Description<PromoImageHead, engine::Component>& it);
  // By its place in FetchAlsoPlay::slots.
  void Show(size_t slot);
  const FetchAlsoPlay::Slot& Game() const { return FetchAlsoPlay::slots->at(shown); }
  // False without network; the player is told. source: the screen, as events name it.
  bool OpenURL(const std::string& source) const;
  void Tap();

 private:
  size_t shown = 0;
  bool wide = false;  // the other one of its two pictures
  engine::Ref<engine::Image> gameImage;
};

}  // namespace vym
