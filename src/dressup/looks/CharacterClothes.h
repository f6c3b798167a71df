#pragma once

#include <set>
#include <string>

#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "state/Saved.h"
#include "story/stage/CastList.h"

namespace vym {

class CharacterHairstyles;

// Decides what somebody on the stage wears: what a command of the story put on, else what the player chose,
// else what the story's cast list says. The figure only draws it.
//
// Outfits go by two names, and all of this takes either: the drawn one, "sundress", and that of a choice at a
// dress-up, "YouS155C2cheap", which saved games hold.
class CharacterClothes : public engine::Component {
 public:
  static void Describe(engine::Description<CharacterClothes, engine::Component>& it);

  // Somebody of the cast, in this chapter of the current story (counted across parts).
  void Play(const CastList::Member& member, int chapter);

  engine::Sprite BodyPicture() const;  // from head to knee, for who can choose between several
  // As it stands to be looked at.
  void Pose() const;

  // Under whose name saves keep what was bought.
  const std::string& Owner() const { return member.Owner(); }

  // What it wears now, by the name it was put on by; and whether this brings its own hairstyle.
  const std::string& CurrentDress() const { return worn; }
  bool hasHairForDress = false;

  // Usually: choice 1 is what the cast list says, 2 to 4 the avatar's other outfits. Select tries on, Change
  // keeps it.
  void WearDefaultDress();
  void SelectDefaultDress(int choice);
  void ChangeDefaultDress(int choice);
  void UpdateToAvatarDefault() { ChangeDefaultDress(AvatarDress()); }
  std::string GetDress(int index) const;     // empty behind the last one
  std::string GetDressTag(int index) const;  // the key of its word

  // At dress-ups. An outfit that nobody has drawn changes nothing.
  bool HasDress(const std::string& outfit) const { return !GetLevelDress(outfit).empty(); }
  void ChangeDress(const std::string& outfit);
  std::string GetLevelDress(const std::string& outfit) const;                  // as it is drawn
  engine::Sprite GetDedicatedDressThumbnail(const std::string& outfit) const;  // by itself

  // The outfit of this chapter's dress-up: 1 the usual one, 2 cheap, 3 expensive, 4 exceptional. It is on the
  // chapter's track, or on none where the track has no outfits of its own.
  std::string DressOf(int choice, const std::string& dressNumber) const;
  bool IsBought(int choice, const std::string& dressNumber) const;
  // All of this choice that somebody's dress-ups have sold, as they are drawn.
  static std::set<std::string> Bought(const CastList::Member& who, int story, int choice);
  // Puts it on, for later chapters too, and keeps that it is owned.
  void PurchaseDress(int choice, const std::string& dressNumber, const std::string& defaultDress = "");
  void WearPurchasedDress();
  void WearPurchasedDressFromLevel(int chapter);

  // Where saves keep it; chapters are counted across parts.
  Synced<int> AvatarDress() const;
  // An outfit of the avatar screen that was paid for, by its choice.
  static Synced<int> AvatarBought(const std::string& owner, int story, int choice);
  Synced<std::string> LastChosen(int chapter) const { return LastChosen(node->name, story, chapter); }
  static Synced<std::string> LastChosen(const std::string& person, int story, int chapter);

 private:
  void Put(const std::string& outfit);
  void Own(int choice, const std::string& dressNumber);

  CastList::Member member;
  int story = 0, chapter = 1;
  std::string usual;  // what it wears when nobody says otherwise
  std::string worn;
};

}  // namespace vym
