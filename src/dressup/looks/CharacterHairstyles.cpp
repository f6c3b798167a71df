#include "dressup/looks/CharacterHairstyles.h"

#include "dressup/looks/CharacterAccessories.h"
#include "dressup/looks/CharacterClothes.h"
#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "engine/text/Numbers.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

// By character, story, and chapter or number.
static const Synced<int> avatarHair{"{}S{}defaultselectedhair", 1}, trayHair{"{}S{}defaultselectedhairNEW"},
    hairBought{"{}S{}HairBought{}"}, hairAtLevel{"{}S{}C{}HairAtLevel"}, hairWithDress{"{}S{}C{}Hairbaught"};

void CharacterHairstyles::Describe(Description<CharacterHairstyles, Component>& it) {}
REGISTER(CharacterHairstyles);

// Another pose of the player's figure wears what she does.
std::string CharacterHairstyles::Owner() const { return node->name == "YouSit" ? "You" : node->name; }

Synced<int> CharacterHairstyles::AvatarHair() const {
  return avatarHair.Of(Owner(), *GameConstants::currentStoryNumber);
}
Synced<int> CharacterHairstyles::TrayHair() const {
  return trayHair.Of(Owner(), *GameConstants::currentStoryNumber);
}
Synced<int> CharacterHairstyles::HairAtLevel(int chapter) const {
  return HairAtLevel(Owner(), GameConstants::currentStoryNumber, chapter);
}
Synced<int> CharacterHairstyles::HairAtLevel(const std::string& person, int story, int chapter) {
  return hairAtLevel.Of(person, story, chapter);
}
Synced<int> CharacterHairstyles::HairWithDress(int chapter) const {
  return hairWithDress.Of(Owner(), *GameConstants::currentStoryNumber, chapter);
}
Synced<int> CharacterHairstyles::HairBought(int number) const {
  std::string owner = member.bodies.empty() ? Owner() : member.Owner();
  return hairBought.Of(owner, *GameConstants::currentStoryNumber, number);
}

void CharacterHairstyles::Play(const CastList::Member& next) {
  member = next;
  hairstyles = {member.hair};
  std::ranges::copy(member.avatar.hair, std::back_inserter(hairstyles));
  otherHairstyles = member.otherHair;
  defaultSelectionNumber = AvatarHair();
  WearDefaultHairstyle();
}

// --- What there is

static std::string StyleAt(const std::vector<std::string>& styles, int index) {
  return index >= 0 && size_t(index) < styles.size() ? styles[size_t(index)] : "";
}
std::string CharacterHairstyles::GetHairStyle(int index) const { return StyleAt(hairstyles, index); }
std::string CharacterHairstyles::GetOtherHairStyle(int index) const {
  return StyleAt(otherHairstyles, index);
}

int CharacterHairstyles::GetOtherHairStyleIndex(const std::string& name) const {
  auto found = std::ranges::find(otherHairstyles, name);
  return found == otherHairstyles.end() ? 0 : int(found - otherHairstyles.begin());
}

bool CharacterHairstyles::Hashairstyle(const std::string& name) const { return Contains(hairstyles, name); }

Sprite CharacterHairstyles::Icon(const std::string& name) const {
  return Sprite::FromPath(fmt::format("Wardrobe/{}/Hair/{}", member.person, name));
}

// --- What it wears

void CharacterHairstyles::Put(const std::string& hairstyle) {
  worn = hairstyle;
  if (auto* figure = node->GetBelow<Figure>(Hidden::Too)) figure->DoHair(worn);
  if (auto* accessories = node->Get<CharacterAccessories>()) accessories->SetHeadAccessory();
}

void CharacterHairstyles::WearDefaultHairstyle() {
  std::string chosen = GetOtherHairStyle(TrayHair() - 1);
  if (chosen.empty()) chosen = given;
  if (chosen.empty()) chosen = GetHairStyle(defaultSelectionNumber - 1);
  Put(chosen.empty() ? member.hair : chosen);
}

void CharacterHairstyles::SelectDefaultHairStyle(int choice) {
  std::string chosen = GetHairStyle(choice - 1);
  if (chosen.empty()) return;
  defaultSelectionNumber = choice;
  Put(chosen);
}

void CharacterHairstyles::ChangeDefaultHairStyle(int choice) {
  if (GetHairStyle(choice - 1).empty()) return;
  AvatarHair() = choice;
  SelectDefaultHairStyle(choice);
}

void CharacterHairstyles::SelectOtherInGameHair(int number) {
  auto* clothes = node->Get<CharacterClothes>();
  if (clothes && clothes->hasHairForDress) return;
  std::string chosen = GetOtherHairStyle(number - 1);
  if (chosen.empty()) chosen = given;
  if (!chosen.empty()) return Put(chosen);
  SelectDefaultHairStyle(AvatarHair());
}

void CharacterHairstyles::SetDefaultHairStyle(const std::string& name) {
  given = Contains(Drawings::Of(member.person).hair, name) ? name : "";
}

std::string CharacterHairstyles::DefaultHairStyle() const {
  return given.empty() ? GetHairStyle(AvatarHair() - 1) : given;
}

void CharacterHairstyles::WearHairOfLevel(int ofOutfit, int ofHair, bool comesBack) {
  auto withDress = HairWithDress(ofOutfit), atLevel = HairAtLevel(ofOutfit), elsewhere = HairAtLevel(ofHair);
  bool isPlayer = Owner() == "You";
  if (ofOutfit > 0 && withDress.Exists() && (isPlayer || comesBack)) {
    if (comesBack) atLevel = *withDress;
    SelectOtherInGameHair(withDress);
  } else if (ofOutfit > 0 && atLevel.Exists()) {
    if (atLevel != 0) withDress = *atLevel;
    SelectOtherInGameHair(atLevel);
  } else if (ofHair > 0 && elsewhere.Exists()) {
    SelectOtherInGameHair(elsewhere);
  } else {
    SelectOtherInGameHair(TrayHair());
  }
}

void CharacterHairstyles::ChooseHair(int number) {
  int chapter = GameConstants::combinedChapterNumber();
  TrayHair() = number;
  HairAtLevel(chapter) = number;
  HairWithDress(chapter).Delete();
  SelectOtherInGameHair(number);
}

void CharacterHairstyles::AddHairstyle(const std::string& name) {
  std::string chosen = member.hair;
  for (const std::string& style : Drawings::Of(member.person).hair) {
    if (style.find(name) != style.npos) chosen = style;
  }
  Put(chosen);
}

void CharacterHairstyles::RemoveAllHairstyles() { Put(""); }

// --- At save points

flow::SaveData::Item CharacterHairstyles::Keep() const {
  return {TrayHair().Key(), otherHairstyles.empty() ? "" : std::to_string(TrayHair())};
}

void CharacterHairstyles::Return(const std::string& data) {
  TrayHair() = Numbers::ParseInt(data).value_or(0);
  if (!hairstyles.empty()) WearDefaultHairstyle();
}

// --- What is owned

bool CharacterHairstyles::IsHairOwned(int number) const { return number <= 0 || HairBought(number).Exists(); }

void CharacterHairstyles::SetHairOwned(int number) {
  if (number <= 0) return;
  HairBought(number) = 1;
  GameData::Save(false);
}

}  // namespace vym
