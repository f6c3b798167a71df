#pragma once

#include "engine/tree/Component.h"
#include "state/Place.h"

namespace vym {

// The heart of a single chapter: whoever liked it finds it again in the list.
class FavouriteButtonUIScript : public engine::Component {
 public:
  static void Describe(engine::Description<FavouriteButtonUIScript, engine::Component>& it);
  void SetInfo(const Place& chapter);
  void SelectIcon(bool isFavourite);

 private:
  Place chapter;
};

}  // namespace vym
