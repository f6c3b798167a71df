#include "dressup/looks/CharacterAccessories.h"

#include "dressup/looks/CharacterHairstyles.h"
#include "engine/template/Describe.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

void CharacterAccessories::Describe(Description<CharacterAccessories, Component>& it) {}
REGISTER(CharacterAccessories);

void CharacterAccessories::AddAccessory(int order, const std::string& accessoryName) {
  if (auto* figure = node->GetBelow<Figure>(Hidden::Too)) figure->PutOnHead(size_t(order), accessoryName);
}

void CharacterAccessories::RemoveAllAccessories() {
  selectedHeadAccessory.clear();
  for (int order = 0; order < Places; ++order) RemoveAccessory(order);
}

void CharacterAccessories::chooseDressAccessory(const CastList::Member& member, const std::string& outfit) {
  auto own = member.accessoryOf.find(outfit);
  selectedHeadAccessory = own == member.accessoryOf.end() ? "" : own->second;
  auto known = member.fits.find(selectedHeadAccessory);
  fits = known == member.fits.end() ? std::map<std::string, CastList::Fit>() : known->second;
  SetHeadAccessory();
}

void CharacterAccessories::SetHeadAccessory() {
  auto* hairstyles = node->Get<CharacterHairstyles>();
  auto known = fits.find(hairstyles ? hairstyles->CurrentHair() : "");
  CastList::Fit fit = known == fits.end() ? CastList::Fit() : known->second;
  AddAccessory(Places - 1, fit.show ? selectedHeadAccessory : "");
  if (auto* figure = node->GetBelow<Figure>(Hidden::Too)) figure->FitOnHead(Places - 1, fit);
}

}  // namespace vym
