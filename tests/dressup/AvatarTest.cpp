#include <gtest/gtest.h>

#include "Game.h"
#include "Purse.h"
#include "Told.h"
#include "dressup/avatar/SelectionUIScript.h"
#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/TextField.h"
#include "state/GameConstants.h"

using namespace engine;
using namespace vym;
using G = GameConstants;

namespace {

struct AvatarTest : testing::Test {
  AvatarTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
    Place{12}.MakeCurrent();
    Open();
  }
  void Open() {
    Scenes::Load("Story12");
    game.Run(4);
  }
  void TapAll(std::initializer_list<const char*> things) {
    for (const char* thing : things) game.Tap(thing);
    game.Run(0.6);
  }
  static std::string Looks() {
    const Node* you = Scenes::FindNode("You", Hidden::Too);
    return you->Need<CharacterClothes>()->CurrentDress() + ", " +
           you->Need<CharacterHairstyles>()->CurrentHair();
  }
  static bool IsOpen() { return Scenes::Find<SelectionUIScript>() != nullptr; }

  Game game;
};

}  // namespace

TEST_F(AvatarTest, NamesAreTidied) {
  const std::pair<std::string, std::string> names[] = {{"  mARY annE ", "Mary Anne"},
                                                       {"   ", ""},
                                                       {"\u3000\u00a0", ""},
                                                       {"\u3000ゆな\u3000", "ゆな"},
                                                       {"😀✨!", ""},
                                                       {"<b>Eve</b>{$name}", "Bevebname"},
                                                       {"zoë 2", "Zoë 2"},
                                                       {"فاطمة", "فاطمة"},
                                                       {std::string(10000, 'a'), "A" + std::string(19, 'a')}};
  for (const auto& [typed, name] : names) EXPECT_EQ(SelectionUIScript::FormatName(typed), name) << typed;
}

TEST_F(AvatarTest, TheNameIsSaidEverywhereAndAnEmptyOneIsRefused) {
  game.Tap("NameInput");
  game.Tap("Start the story");
  EXPECT_TRUE(IsOpen()) << "the given name made room, and no other came";
  game.Type("  mARY<b> 😀annE ");
  game.Tap("Start the story");
  EXPECT_FALSE(IsOpen());
  EXPECT_EQ(G::PlayerName, "Maryb Anne") << "tags are no letters";
  game.Run(4);
  bool isSaid = false;
  for (const std::string& text : Game::Texts()) isSaid |= text.find("Maryb Anne has the keys") != text.npos;
  EXPECT_TRUE(isSaid);
}

TEST_F(AvatarTest, WhoeverLeavesInBetweenKeepsTheirName) {
  for (const char* typed : {"", "Eve"}) {
    Scenes::Load("_StoriesSelection");
    game.Run(1);
    G::PlayerName = "Ada";
    Open();
    game.Tap("NameInput");
    game.Type(typed);
    Scenes::Load("_StoriesSelection");
    game.Run(1);
    EXPECT_EQ(*G::PlayerName, "Ada") << typed;
  }
}

TEST_F(AvatarTest, AnotherBodyStaysOnlyWithADecision) {
  for (bool decides : {false, true}) {
    Place{168}.MakeCurrent();
    Scenes::Load("Story168");
    game.Run(8);
    TapAll({"bodyTab", "body2", "Done"});
    if (decides) game.Tap("Start the story");
    Scenes::Load("_StoriesSelection");
    game.Run(1);
    EXPECT_EQ(In(Store::Synced).GetInt("S168_selected_body", 0), decides);
  }
}

TEST_F(AvatarTest, OnlyWhatIsOwnedIsKept) {
  Have({600});
  TapAll({"hairTab", "hair3", "dressTab", "Daring"});
  EXPECT_EQ(Looks(), "aviator, braid");
  TapAll({"Done"});
  EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"OutOfCurrencyPopup"}) << "it isn't paid";
  game.Back();
  EXPECT_TRUE(Scenes::FindNode("dressPanel"));
  TapAll({"Comfy", "Get", "Get it"});
  EXPECT_EQ(StoreConstants::totalCoins, 0);
  EXPECT_EQ(Told("clothes", {"dress_label", "cheap"}), 1);
  TapAll({"Daring", "Comfy", "Daring"});
  EXPECT_EQ(Told("tap_clothes_avatar", {"unlock_source", "earned"}), 1) << "of the one that was tapped";
  Open();  // left without a decision
  EXPECT_EQ(Looks(), "dungarees, fringe");
  TapAll({"dressTab", "Comfy", "hairTab", "hair2", "Done", "Start the story"});
  EXPECT_FALSE(IsOpen());
  EXPECT_EQ(Looks(), "knit, waves");
  Place{12, 1, 2}.MakeCurrent();
  Open();
  EXPECT_EQ(Looks(), "knit, waves");
}
