#include "story/stage/Figure.h"

#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void Figure::Describe(Description<Figure, Component>& it) {
  it.Fields(FIELD(person), FIELD(pose), FIELD(outfit), FIELD(hair), FIELD(silent), FIELD(hairBehind),
            FIELD(body), FIELD(clothes), FIELD(hairFront))
      .Operations(OPERATION(Wear), OPERATION(Stand), OPERATION(DoHair));
}
REGISTER(Figure);

void Figure::Created() {
  Stand(pose);
  DoHair(hair);
}

void Figure::Wear(const std::string& next) {
  outfit = next;
  Show(clothes, fmt::format("Outfits/{}/{}", outfit, stands));
}

void Figure::Stand(const std::string& next) {
  stands = next.empty() ? pose : next;
  Show(body, "Body/" + stands);
  Wear(outfit);
}

// Short hair has nothing behind the head.
void Figure::DoHair(const std::string& next) {
  hair = next;
  Show(hairBehind, "HairBehind/" + hair);
  Show(hairFront, "Hair/" + hair);
}

void Figure::Show(SpriteRenderer* layer, const std::string& picture) const {
  if (layer) layer->SetSprite(Sprite::FromPath(fmt::format("Figures/{}/{}", person, picture)));
}

void Figure::SetSpeaking(bool speaks) {
  for (SpriteRenderer* layer : node->AllBelow<SpriteRenderer>(Hidden::Too)) {
    layer->SetColor((speaks ? Color() : silent).WithAlpha(layer->Alpha()));
  }
}

}  // namespace vym
