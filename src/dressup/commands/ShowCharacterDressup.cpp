#include "dressup/trays/DressupManager.h"
#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "state/GameConstants.h"
#include "story/lines/ScreenId.h"

using namespace engine;

namespace vym {

// Lets the player dress somebody; the story's next command waits until that is done:
//   <ShowCharacterDressup character="You" EnableHair="true" costIndex="1"
//                         dressupTags="BASIC, BREEZY, POWERFUL, MAJESTIC"/>
// The outfits are those of the cast list's tray for this chapter, the tags a word for each.
class ShowCharacterDressup : public flow::Command {
 public:
  static void Describe(Description<ShowCharacterDressup, flow::Command>& it) {
    it.Fields(FIELD(character), FIELD(mcDressNumber), FIELD(EnableHair), FIELD(costIndex), FIELD(dressupTags),
              FIELD(DefaultDressName));
  }

  void OnEnter() override {
    GameConstants::screen_id = ScreenId(*this);
    DressupManager::Open({.character = character,
                          .mcDressNumber = mcDressNumber,
                          .EnableHair = EnableHair,
                          .costIndex = costIndex,
                          .dressupTags = dressupTags,
                          .DefaultDressName = DefaultDressName});
    Continue();
  }

 private:
  Ref<Character> character;
  std::string mcDressNumber, DefaultDressName;
  bool EnableHair = false;
  int costIndex = 0;
  std::vector<std::string> dressupTags{"BASIC", "HOT", "PERFECT", "TERRIFIC"};
};
REGISTER(ShowCharacterDressup);

}  // namespace vym
