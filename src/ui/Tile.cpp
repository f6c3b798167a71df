#include "ui/Tile.h"

#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/picture/Look.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"

using namespace engine;

namespace vym {

void Tile::Describe(Description<Tile, Component>& it) {
  it.Fields(FIELD(state), FIELD(isNew), FIELD(ground), FIELD(price), FIELD(check), FIELD(lock), FIELD(ribbon),
            FIELD(caption), FIELD(window))
      .Operations(OPERATION(SetNew));
}
REGISTER(Tile);

namespace {
struct Appearance {
  const char* ground;
  bool price, check, lock;
  const char* ink;
  float strength;  // of what it shows
};
constexpr Appearance tileLooks[] = {
    {"UI/Tile", true, false, false, "ink", 1},             // to have
    {"UI/TileChosen", true, false, false, "ink", 1},       // chosen
    {"UI/Tile", false, true, false, "ink", 1},             // owned
    {"UI/TileOff", false, false, true, "inkSoft", 0.35f},  // locked
    {"UI/TileOff", false, true, false, "inkSoft", 0.35f},  // collected
};
}  // namespace

void Tile::Show(State next) {
  state = next;
  Update();
}

void Tile::SetNew(bool on) {
  isNew = on;
  Update();
}

void Tile::Update() {
  const Appearance& look = tileLooks[size_t(state)];
  Image* surface = ground ? ground.Get() : node->Get<Image>();
  if (surface) surface->SetSprite(Sprite::FromPath(look.ground));
  auto show = [](const Ref<Node>& part, bool on) {
    if (part) part->SetActive(on);
  };
  show(price, look.price);
  if (auto* ground = price ? price->Get<Image>() : nullptr) {
    ground->SetSprite(Sprite::FromPath(state == State::Chosen ? "UI/Tag" : "UI/Pill"));
  }
  show(check, look.check);
  show(lock, look.lock);
  show(ribbon, isNew);
  if (auto color = Look::FindColor(look.ink); caption && color) caption->SetColor(*color);
  if (window) window->GetOrAdd<CanvasGroup>()->SetAlpha(look.strength);
}

}  // namespace vym
