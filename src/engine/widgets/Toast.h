#pragma once

#include "engine/tree/Node.h"

namespace engine {

class Label;

// A short notice over everything, which goes by itself and is never in the way of a finger. A newer one takes
// its place. Its look is the template Widgets/Toast.
class Toast : public Component {
 public:
  static void Describe(Description<Toast, Component>& it);

  static void Show(const std::string& text, float seconds = 2.5f);

  Ref<Label> label;

 protected:
  void Created() override;

 private:
  Task Live(float seconds);
  Task Fade(float from, float to);
};

}  // namespace engine
