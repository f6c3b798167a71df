#pragma once

#include <string>
#include <vector>

#include "engine/tree/Component.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace vym {

// The bar of the first screen, with tips in the player's language. The title screen follows when the bar is
// full and the game is ready.
class PreloaderLoadingBar : public engine::Component {
 public:
  static void Describe(engine::Description<PreloaderLoadingBar, engine::Component>& it);

 protected:
  void Started() override;

 private:
  engine::Task FillBar();
  void InitPreloader();
  engine::Task MoveOn();
  void ChangeLoadingLines();
  void ShowLine();

  engine::Ref<engine::Slider> progressBar;
  engine::Ref<engine::Label> loadingText;
  std::vector<std::string> loadingLines;  // keys of the tips
  int displayIndex = 0;
};

}  // namespace vym
