#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/picture/Image.h"
#include "engine/tree/Component.h"

namespace vym {

// Another game of ours, with a picture from the resources and the page where it can be had.
struct OtherGame {
  std::string name, picture, address;
  std::string campaign;  // as events call it
  RECORD(name, picture, address, campaign)
};

// None so far: what promotes them stays out of sight.
struct OtherGames {
  std::vector<OtherGame> games;
  RECORD(games)
  static const std::vector<OtherGame>& All();
};

// The picture of one, which leads to its page.
class PromoImageHead : public engine::Component {
 public:
  static void Describe(engine::Description<PromoImageHead, engine::Component>& it);
  // One of OtherGames::All().
  void Show(size_t game);
  // False without network; the player is told. source: the screen, as events name it.
  bool OpenURL(const std::string& source) const;
  void Tap();

 private:
  size_t shown = 0;
  engine::Ref<engine::Image> gameImage;
};

}  // namespace vym
