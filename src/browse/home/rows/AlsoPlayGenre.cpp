#include "browse/home/rows/AlsoPlayGenre.h"

#include "browse/home/OtherGames.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"

using namespace engine;

namespace vym {

void AlsoPlayGenre::Describe(Description<AlsoPlayGenre, Component>& it) { it.Fields(FIELD(game)); }
REGISTER(AlsoPlayGenre);

void AlsoPlayGenre::Created() {
  game->SetActive(false);
  for (size_t i = 0; i < OtherGames::All().size(); ++i) {
    Node* card = Clone(game.Get());
    card->SetActive(true);
    card->Need<PromoImageHead>()->Show(i);
  }
}

}  // namespace vym
