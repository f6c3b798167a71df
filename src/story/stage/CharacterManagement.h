#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "engine/tree/Node.h"
#include "flow/View.h"

namespace vym {

class Character;
class SayDialog;

// Directs the stage of a story: who stands on it, who of them speaks and on which side. For each line it is
// told how many there are, who the silent one is, and then who speaks:
//   stage->ChangeNumberofCharacters(2);
//   stage->ChangeOtherCharacter(noah);
//   stage->TalkingCharacter(maya, "left");
class CharacterManagement : public engine::Component {
 public:
  static void Describe(engine::Description<CharacterManagement, engine::Component>& it);

  // Finds the characters, the dialog boxes and the middle of the scene, and clears the stage.
  void SetAll();
  void ResetAll();

  void ChangeNumberofCharacters(int number);
  void ChangeOtherCharacter(Character* other);  // none: nobody beside the speaker
  void TalkingCharacter(Character* talker, const std::string& position);
  Character* TalkingCharacter() const { return talkingCharacter; }
  void NoCharacter();
  // The box for "left" or "right", for what is said or thought there; narration for any other position.
  SayDialog* ActiveDialogBox(const std::string& position, bool optionalthinking = false) const;
  // The stage follows the camera: its middle is where this view is.
  void ActiveView(flow::View* focus);

  // To a place from outside the stage; off it; or from one place to the other.
  void BringInToLeftPrimary(Character* character) { BringIn(character, Primary, Left); }
  void BringInToLeftSecondary(Character* character) { BringIn(character, Secondary, Left); }
  void BringInToRightPrimary(Character* character) { BringIn(character, Primary, Right); }
  void BringInToRightSecondary(Character* character) { BringIn(character, Secondary, Right); }
  void SendOutFromLeft(Character* character) { Glide(character, Away, Left); }
  void SendOutFromRight(Character* character) { Glide(character, Away, Right); }
  void BringUpLeft(Character* character) { Glide(character, Primary, Left); }
  void BringUpRight(Character* character) { Glide(character, Primary, Right); }
  void SendBackLeft(Character* character) { Glide(character, Secondary, Left); }
  void SendBackRight(Character* character) { Glide(character, Secondary, Right); }

  // Pictures of people that the next line will show, read ahead.
  std::vector<engine::Sprite> expected;

 protected:
  // Away: where they come from and go to. Primary: the speaker's. Secondary: whoever listens.
  enum Place { Away, Primary, Secondary };
  enum Side { Left, Right, Nowhere };
  struct Spot {
    engine::Vec2 left, right;
    float scale;  // on the left they are mirrored
  };
  struct Spots {
    Spot of[3];               // by Place
    bool followsView = true;  // otherwise they are places of the scene itself
  };
  virtual const Spots& GetSpots() const;
  // Of all together; the places stay as they are.
  virtual float PeopleScale() const { return 1; }

  static constexpr Spot Mirrored(float x, float y, float scale) { return {{-x, y}, {x, y}, scale}; }
  static const Spots usual;
  static bool IsTallScreen();
  static bool IsPhoneCall();

  void Started() override { SetAll(); }

 private:
  void BringIn(Character* character, Place place, Side side);
  void Glide(Character* character, Place place, Side side);
  void Move(Character* character, Place place, Side side, float seconds);
  void ScalePeople() const;
  void ClearStage();
  static void Light(Character* character, bool speaks);
  static Side SideOf(const std::string& position);
  static Side Opposite(Side side);

  int numberOfCharacters = 0, previousCharacters = 0;
  engine::Ref<Character> talkingCharacter, previousTalkingCharacter, otherCharacter, previousOtherCharacter;
  Side speakerStands = Nowhere;  // not always the side of the line: who speaks on stays
  engine::Ref<flow::View> activeView;
  engine::Ref<engine::Node> CharactersParent;
  std::vector<engine::Ref<Character>> allcharacters;
  std::map<std::string, engine::Ref<Character>> characters;      // by the name that the player reads
  std::map<std::string, engine::Ref<engine::Node>> dialogBoxes;  // by position, with "thinking" behind it
};

}  // namespace vym
