#pragma once

#include "engine/tree/Node.h"

namespace engine {
class Image;
}  // namespace engine

namespace vym {

// "+10" with arrows that run where it goes. Seen for a moment.
class SeekSign : public engine::Component {
 public:
  static void Describe(engine::Description<SeekSign, engine::Component>& it);

  void Flash() { Show({0, 0, 0.6f}); }        // that it was done
  void Teach() { Show({0.1f, 0.7f, 0.4f}); }  // that it can be done
  void Hide() { node->SetActive(false); }

 protected:
  void Created() override;
  void EachFrame() override;

 private:
  struct Course {  // seconds
    float fadeIn = 0, hold = 0, fadeOut = 0;
  };
  void Show(const Course& next);

  std::vector<engine::Ref<engine::Image>> Arrow;  // from the inside out
  std::vector<float> places;
  float way = 1;  // -1: to the left
  Course course;
  float passed = 0;
};

}  // namespace vym
