#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"

namespace vym {

// The heart of a story. Wherever it is shown, all of them follow when one is tapped.
class FavouriteButton : public engine::Component {
 public:
  static void Describe(engine::Description<FavouriteButton, engine::Component>& it);

  // source: the screen, as events name it.
  void SetInfo(int story, const std::string& source);
  void OnToggle(bool on);

  static inline engine::PerLaunch<engine::Event<>> OnFavouriteToggle;

 private:
  void ShowState();
  int story = 0;
  std::string source;
};

}  // namespace vym
