#pragma once

#include <string>
#include <vector>

#include "flow/Command.h"

namespace vym {

class Character;

// Lets the player dress somebody; the story's next command waits until that is done:
//   <ShowCharacterDressup character="You" EnableHair="true" costIndex="1"
//                         dressupTags="BASIC, BREEZY, POWERFUL, MAJESTIC"/>
// The outfits are those of the cast list's tray for this chapter, the tags a word for each. ContinueHair: the
// first hairstyle is not the avatar's, but the one that the story has put on; DefaultHairStyleName names it.
class ShowCharacterDressup : public flow::Command {
 public:
  static void Describe(engine::Description<ShowCharacterDressup, flow::Command>& it);
  void OnEnter() override;

 private:
  engine::Ref<Character> character;
  std::string mcDressNumber, DefaultDressName, DefaultHairStyleName;
  bool EnableHair = false, isMale = false, ContinueHair = false;
  int costIndex = 0;
  std::vector<std::string> dressupTags{"BASIC", "HOT", "PERFECT", "TERRIFIC"};
};

}  // namespace vym
