#include "dressup/looks/CharacterVariants.h"

#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

static const Synced<int> avatarBody{"{}S{}defaultselectedbody", 1};

void CharacterVariants::Describe(Description<CharacterVariants, Component>& it) {}
REGISTER(CharacterVariants);

Synced<int> CharacterVariants::AvatarBody() const {
  return avatarBody.Of(node->name, *GameConstants::currentStoryNumber);
}

void CharacterVariants::Play(const CastList::Member& member) {
  tones = Drawings::Of(member.person).tones;
  SelectDefaultVariation(AvatarBody());
}

void CharacterVariants::SelectDefaultVariation(int choice) {
  auto* figure = node->GetBelow<Figure>(Hidden::Too);
  if (figure && choice >= 1 && size_t(choice) <= tones.size()) figure->Colour(choice);
}

void CharacterVariants::ChangeDefaultVariation(int choice) {
  AvatarBody() = choice;
  SelectDefaultVariation(choice);
}

}  // namespace vym
