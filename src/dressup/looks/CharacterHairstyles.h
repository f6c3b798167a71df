#pragma once

#include <string>
#include <vector>

#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "flow/SaveData.h"
#include "state/Saved.h"
#include "story/stage/CastList.h"

namespace vym {

// Decides which hairstyle somebody on the stage wears. There are two kinds, both numbered from 1: the default
// ones, of which the player picks one for the avatar, and the others, which trays sell. Number 0 of the
// others is the default one.
class CharacterHairstyles : public engine::Component, public flow::KeptAtSavePoints {
 public:
  static void Describe(engine::Description<CharacterHairstyles, engine::Component>& it);

  void Play(const CastList::Member& member);

  const std::vector<std::string>& Hairstyles() const { return hairstyles; }
  const std::vector<std::string>& OtherHairstyles() const { return otherHairstyles; }
  std::string GetHairStyle(int index) const;       // of the default ones, from 0; empty behind the last
  std::string GetOtherHairStyle(int index) const;  // the same of the others
  int GetOtherHairStyleIndex(const std::string& name) const;  // 0 when there is none
  bool Hashairstyle(const std::string& name) const;
  engine::Sprite Icon(const std::string& name) const;  // by itself
  const std::string& CurrentHair() const { return worn; }

  // What was chosen last: in a tray, else for the avatar, else what the cast list says.
  void WearDefaultHairstyle();
  // Select tries on, Change keeps it.
  void SelectDefaultHairStyle(int choice);
  void ChangeDefaultHairStyle(int choice);
  // Nothing changes while an outfit brings its own hairstyle.
  void SelectOtherInGameHair(int number);
  // Until the scene ends number 0 is this one, by its drawn name. Empty or unknown: the avatar's again.
  void SetDefaultHairStyle(const std::string& name);
  std::string DefaultHairStyle() const;
  void ApplyHairByIndex(int number) { SelectOtherInGameHair(std::max(0, number)); }
  // By its drawn name, whoever offers it. Of several names that contain this one the last counts.
  void AddHairstyle(const std::string& name);
  void RemoveAllHairstyles();
  // What was chosen with the outfit of one chapter, or in another one; else what was chosen last. What comes
  // back stays chosen there, even if it was forgotten meanwhile.
  void WearHairOfLevel(int ofOutfit, int ofHair, bool comesBack);
  // For an outfit that brings its own.
  void chooseDresshairstyle(const std::string& name) { Put(name); }

  // Decided in a tray: for this chapter, and from now on.
  void ChooseHair(int number);
  bool IsHairOwned(int number) const;
  void SetHairOwned(int number);

  // Where saves keep it; chapters are counted across parts.
  Synced<int> AvatarHair() const;
  Synced<int> TrayHair() const;
  Synced<int> HairAtLevel(int chapter) const;
  static Synced<int> HairAtLevel(const std::string& person, int story, int chapter);
  Synced<int> HairWithDress(int chapter) const;
  Synced<int> HairBought(int number) const;

  // Before a dress-up the hairstyle that is chosen there is not on yet.
  flow::SaveData::Item Keep() const override;
  void Return(const std::string& data) override;

 private:
  std::string Owner() const;
  void Put(const std::string& hairstyle);

  CastList::Member member;
  std::vector<std::string> hairstyles, otherHairstyles;
  int defaultSelectionNumber = 0;  // 0: nobody has chosen yet
  std::string given;               // by the story, for number 0
  std::string worn;
};

}  // namespace vym
