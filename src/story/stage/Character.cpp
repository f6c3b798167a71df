#include "story/stage/Character.h"

#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/looks/CharacterVariants.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "flow/TextTagParser.h"
#include "state/GameConstants.h"
#include "story/lines/Localization.h"
#include "story/lines/SayDialog.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

void Character::Describe(Description<Character, Component>& it) {
  it.Fields(FIELD(nameText), FIELD(description), FIELD(nameColor), FIELD(soundEffect), FIELD(portraits),
            FIELD(portraitsFace), FIELD(ProfileSprite), FIELD(setSayDialog));
}
REGISTER(Character);

void Character::Enabled() { activeCharacters->push_back(this); }
void Character::Disabled() { std::erase(*activeCharacters, Ref<Character>(this)); }

Character* Character::GetClone() {
  size_t chosen = size_t(*GameConstants::selectedBodyType);
  Character* clone = chosen < clones.size() ? clones[chosen].Get() : nullptr;
  return clone ? clone : this;
}

void Character::Play(const CastList::Member& member, int chapter) {
  nameText = member.nameText;
  auto translated = Localization::localizedStrings->find(GetStringId());
  if (translated != Localization::localizedStrings->end()) nameText = translated->second;
  if (portraits.empty()) portraits = {Sprite::FromPath("UI/Faces/" + member.person)};
  clones.clear();
  for (const std::string& body : member.bodies) {
    if (Node* other = node->Parent()->Find(body)) clones.push_back(other->Get<Character>());
  }
  if (auto* figure = node->GetBelow<Figure>(Hidden::Too)) figure->Play(member, chapter);
  if (auto* variants = node->Get<CharacterVariants>()) variants->Play(member);
  if (auto* hairstyles = node->Get<CharacterHairstyles>()) hairstyles->Play(member);
  if (auto* clothes = node->Get<CharacterClothes>()) clothes->Play(member, chapter);
}

std::string Character::DisplayName() const {
  std::string name = nameText.empty() ? node->name : nameText;
  FillInName(name);
  return name;
}

void Character::FillInName(std::string& text) {
  Letters::Replace(text, "{$name}", flow::TextTagParser::Literal(GameConstants::PlayerName));
}

bool Character::NameStartsWith(const std::string& matchString) const {
  std::string start = Letters::Lower(matchString);
  return Letters::Lower(node->name).starts_with(start) || Letters::Lower(nameText).starts_with(start);
}

Sprite Character::GetPortrait(const std::string& portraitString) const {
  for (const Sprite& portrait : portraits) {
    if (!portraitString.empty() && Letters::Lower(portrait.Name()) == Letters::Lower(portraitString))
      return portrait;
  }
  return {};
}

}  // namespace vym
