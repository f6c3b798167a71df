#pragma once

#include "engine/tree/Node.h"

namespace engine {

class Label;

// A short notice over everything, which goes by itself and is never in the way of a finger. A newer one takes
// its place. Its look is a template: Widgets/Toast, or another one with a Toast in it.
class Toast : public Component {
 public:
  static void Describe(Description<Toast, Component>& it);

  static Toast* Show(const std::string& text, float seconds = 2.5f,
                     const std::string& look = "Widgets/Toast");

  Ref<Label> label;

 protected:
  void Created() override;

 private:
  Task Live(float seconds);
  Task Fade(float from, float to);
};

}  // namespace engine
