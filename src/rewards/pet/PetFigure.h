#pragma once

#include <string>
#include <vector>

#include "engine/template/Template.h"
#include "engine/tree/Component.h"

namespace engine {
class Image;
}

namespace vym {

struct PrizePetData;

// The pet in a popup: its picture, and as soon as its bundle is there, the living animal with its jar. It
// does one thing after the other and then goes on with the last. Whoever taps it makes it happy.
class PetFigure : public engine::Component {
 public:
  static void Describe(engine::Description<PetFigure, engine::Component>& it);

  // The one of the current story. Percent: how full its jar is.
  void Show(int percent);
  void FillJar(int percent);
  // Movements of Toys/Pet: "Eating", "Waiting".
  void Play(std::vector<std::string> movements);
  void OnTap();

 protected:
  void Enabled() override;

 private:
  void ComeAlive(engine::Template pet);
  engine::Task Live();
  double Move(const std::string& movement);

  engine::Ref<engine::Image> petImage;
  std::vector<std::string> plays;  // what it does when it comes
  size_t next = 0;
  engine::Ref<engine::Node> alive;
  int jar = 0;
  engine::TaskHandle living;
};

}  // namespace vym
