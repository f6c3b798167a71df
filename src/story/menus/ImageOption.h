#pragma once

#include <string>

#include "engine/tree/Component.h"

namespace engine {
class Image;
class Label;
class Node;
class Sprite;
}  // namespace engine

namespace vym {

class Character;
struct ScrollOptionData;

// What an answer shows: its picture, or somebody who wears it.
class ImageOption : public engine::Component {
 public:
  static void Describe(engine::Description<ImageOption, engine::Component>& it);

  void SetInfo(const engine::Sprite& sprite, const std::string& hint = "");
  // A copy of the character, dressed as it says.
  void SetFigure(const Character& character, const ScrollOptionData& looks);
  // How far from the middle of its row it stands, in pages: there it is smaller and darker.
  void StandAside(float pages);

 private:
  engine::Ref<engine::Image> propImage, propImageFull;  // for square pictures, and for all others
  engine::Ref<engine::Image> shade, groundColor;
  engine::Ref<engine::Label> hintText;
  engine::Ref<engine::Node> card, ground;  // behind a picture, and behind a figure
  engine::Ref<engine::Node> stage;         // where the figure stands
  float aside = -1;
};

}  // namespace vym
