#include "story/stage/Figure.h"

#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void Figure::Describe(Description<Figure, Component>& it) {
  it.Fields(FIELD(person), FIELD(pose), FIELD(outfit), FIELD(hair), FIELD(moods), FIELD(silent),
            FIELD(hairBehind), FIELD(body), FIELD(clothes), FIELD(head), FIELD(face), FIELD(mouth),
            FIELD(eyes), FIELD(hairFront))
      .Operations(OPERATION(Wear), OPERATION(Stand), OPERATION(DoHair), OPERATION(Feel));
}
REGISTER(Figure);

void Figure::Enabled() {
  Show(head, "Head");
  Stand(stands);
  DoHair(hair);
  Feel(mood);
}

void Figure::Disabled() {
  for (SpriteRenderer* layer : node->AllBelow<SpriteRenderer>(Hidden::Too)) layer->SetSprite({});
}

void Figure::Wear(const std::string& next) {
  outfit = next;
  Show(clothes, fmt::format("Outfits/{}/{}", outfit, stands.empty() ? pose : stands));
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

void Figure::Feel(int next) {
  mood = next;
  if (mood < 0 || size_t(mood) >= moods.size()) return;
  Show(face, "Faces/" + moods[size_t(mood)]);
  Show(mouth, "Mouths/" + moods[size_t(mood)]);
  Show(eyes, "Eyes/" + moods[size_t(mood)]);
}

void Figure::Show(SpriteRenderer* layer, const std::string& picture) const {
  if (layer && IsRunning()) layer->SetSprite(Sprite::FromPath(fmt::format("Figures/{}/{}", person, picture)));
}

void Figure::SetSpeaking(bool speaks) {
  for (SpriteRenderer* layer : node->AllBelow<SpriteRenderer>(Hidden::Too)) {
    layer->SetColor((speaks ? Color() : silent).WithAlpha(layer->Alpha()));
    layer->SetOrder(speaks ? 2 : 1);
  }
}

}  // namespace vym
