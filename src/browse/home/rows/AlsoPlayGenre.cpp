#include "browse/home/rows/AlsoPlayGenre.h"

#include "browse/home/PromoImageHead.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"

using namespace engine;

namespace vym {

void AlsoPlayGenre::Describe(Description<AlsoPlayGenre, Component>& it) { it.Fields(FIELD(game)); }
REGISTER(AlsoPlayGenre);

void AlsoPlayGenre::Created() {
  game->SetActive(false);
  for (size_t i = 0; i < FetchAlsoPlay::slots->size(); ++i) {
    Node* card = Clone(game.Get());
    card->SetActive(true);
    card->Need<PromoImageHead>()->Show(i);
  }
}

}  // namespace vym
