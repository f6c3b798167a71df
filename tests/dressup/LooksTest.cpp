#include <gtest/gtest.h>

#include "chapter/play/StoryScript.h"
#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/outfits/DressSelectionBase.h"
#include "dressup/trays/DressupManager.h"
#include "engine/TestApp.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "flow/Flowchart.h"
#include "state/GameConstants.h"
#include "story/stage/Character.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;
using namespace vym;

namespace {

// A heroine and her friend, in a story of two parts with two chapters each.
const std::map<std::string, std::string> wardrobeFiles{
    {"Stories/Story155/Cast.json", R"({"lead": "You", "people": [
        {"name": "You", "nameText": "Maya", "person": "Maya", "pose": "hip", "hair": "waves",
         "outfits": ["tee", "tee", "jumper"], "accessoryOf": {"suit": "hoop"}, "bodyOf": {"gown": "June"},
         "fits": {"hoop": {"bun": {"show": false}, "braid": {"at": [0.2, 0.1], "scale": 1.5, "turn": 20}}}, "otherHair": ["bun", "braid"], "hairOf": {"oilskin": "hat"},
         "avatar": {"outfits": ["knit", "suit"], "hair": ["bob"]},
         "trays": [{"chapter": 2, "outfits": ["tee", "sundress", "blazer", "gown"]},
                   {"chapter": 3, "track": 2, "outfits": ["tee", "silk"]},
                   {"chapter": 3, "outfits": ["tee", "sundress", "trench", "gown"]}]},
        {"name": "Noah", "nameText": "Noah", "person": "Noah", "pose": "hip", "hair": "quiff",
         "outfits": ["shirt"]}]})"},
    {"Figures/People.json", R"({"Maya": {"poses": ["hip"],
        "outfits": ["tee", "sundress", "blazer", "gown", "silk", "trench", "knit", "suit", "jumper", "oilskin"],
        "hair": ["waves", "bun", "braid", "bob", "hat", "braids"]}})"},
    {"ScriptableObjects/StoryConfig/PersistantStoryConfig/PersistantStoryConfig_155.json",
     R"({"persistantStoryConfig": {"name": "S", "acronym": "S", "ID": 155, "chapters": [2, 2]}})"}};

constexpr const char* wardrobeScene = R"(
<Scene>
  <View name="Center"/>
  <Node name="Characters" tag="CharactersTag">
    <Character name="You"><also><CharacterVariants/><CharacterHairstyles/><CharacterAccessories/>
        <CharacterFacialFeatures/><CharacterBodyAccessories accessoryParent="pieces"/><CharacterClothes/></also>
      <Node name="pieces"><Node name="gown"/><Node name="suit"/></Node>
      <Figure name="figure">
        <SpriteRenderer name="hairFront"/><SpriteRenderer name="body"/><SpriteRenderer name="clothes"/><SpriteRenderer name="marks"/><SpriteRenderer name="marks"/>
        <SpriteRenderer name="accessories"/><SpriteRenderer name="accessories"/><SpriteRenderer name="accessories"/>
      </Figure></Character>
  </Node>
  <Figure name="reflection" person="Maya" pose="hip" active="false"><also><YouSimilar original="You"/></also>
    <SpriteRenderer name="hairFront"/></Figure>
  <Figure name="guest" person="Maya" pose="hip" active="false"><also><OCDualSkinSet OCSkinChoice="S155_guest"/>
      <OCHairstyleSet ChapterNos="1, 2" str="S155_none, S155_guestHair" hairstyles="bun, waves, bun, braid" defHair="waves"/></also>
    <SpriteRenderer name="head"/><SpriteRenderer name="hairFront"/></Figure>
  <CharacterManagement/>
</Scene>)";

struct LooksTest : testing::Test {
  LooksTest() { Begin({155, 1, 2}); }

  // The chapter's scene is loaded anew: a restart, a rewind, another chapter.
  void Begin(const Place& place, const std::string& commands = "") {
    auto saved = app ? In(Store::Synced).gameSaveData : nullptr;
    auto files = wardrobeFiles;
    files["Scenes/First.xml"] = wardrobeScene;
    files["Scenes/Told.xml"] = std::string(wardrobeScene);
    std::string& told = files["Scenes/Told.xml"];
    told.insert(told.rfind("</Scene>"),
                "<Flowchart><Block name='Start' when='start'>" + commands + "</Block></Flowchart>");
    app.reset();
    app = std::make_unique<TestApp>(files);
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    if (saved) In(Store::Synced).gameSaveData = saved;
    place.MakeCurrent();
    Scenes::Load("Told");
    app->Frames(4);
    Node* you = Scenes::FindNode("You", Hidden::Too);
    clothes = you->Get<CharacterClothes>();
    hair = you->Get<CharacterHairstyles>();
  }
  std::string Looks() const {
    return clothes->GetLevelDress(clothes->CurrentDress()) + ", " + hair->CurrentHair();
  }

  // The pictures of its layers with this name.
  static std::string Seen(const std::string& layer) {
    Node* you = Scenes::FindNode("You", Hidden::Too);
    you->SetActive(true);
    std::string seen;
    for (auto* picture : you->AllBelow<SpriteRenderer>()) {
      if (picture->node->name == layer) seen += (seen.empty() ? "" : " ") + picture->GetSprite().Name();
    }
    return seen;
  }

  std::unique_ptr<TestApp> app;
  CharacterClothes* clothes = nullptr;
  CharacterHairstyles* hair = nullptr;
};

}  // namespace

TEST_F(LooksTest, TheUsualLooksAreTheAvatarsElseTheCastLists) {
  EXPECT_EQ(Looks(), "tee, waves");
  clothes->SelectDefaultDress(2);
  EXPECT_EQ(Looks(), "knit, waves") << "tried on";
  Begin({155, 2, 1});
  EXPECT_EQ(Looks(), "jumper, waves");
  clothes->ChangeDefaultDress(3);
  clothes->ChangeDefaultDress(7);  // there is none
  hair->ChangeDefaultHairStyle(2);
  Begin({155, 1, 1});
  EXPECT_EQ(Looks(), "suit, bob");
}

TEST_F(LooksTest, AnOutfitOfADressUpComesBackWhereTheStoryAsksForIt) {
  clothes->PurchaseDress(2, "");
  EXPECT_EQ(Looks(), "sundress, waves");
  EXPECT_EQ(In(Store::Synced).GetString("YouS155C2lastchosen", ""), "YouS155C2cheap");
  EXPECT_EQ(In(Store::Synced).GetInt("YouS155C2boughtcheap", 0), 1);
  Begin({155, 2, 1});
  EXPECT_EQ(Looks(), "jumper, waves");
  Begin({155, 2, 1}, "<ChangeCharacterClothes character='You' isPurchased='true' levelPurchasedIn='2'/>");
  EXPECT_EQ(Looks(), "sundress, waves");
  Begin({155, 2, 1}, "<ChangeCharacterClothes character='You' clothes='gown'/>");
  EXPECT_EQ(Looks(), "gown, waves") << "a costume of the story";
  clothes->ChangeDress("pyjamas");
  EXPECT_EQ(Looks(), "gown, waves") << "nobody has drawn it";
}

TEST_F(LooksTest, ATrackHasItsOwnOutfitsOrThoseOfAll) {
  GameConstants::ParallelTrackOf.Of(155, 3) = 2;
  Begin({155, 2, 1});
  EXPECT_EQ(clothes->LastChosen(3).Key(), "YouS155C3_2lastchosen") << "without a choice the second is played";
  GameConstants::ParallelTrack.Of(155, 2) = 2;
  Begin({155, 2, 1});
  clothes->PurchaseDress(2, "");
  EXPECT_EQ(Looks(), "silk, waves");
  EXPECT_EQ(In(Store::Synced).GetString("YouS155C3_2lastchosen", ""), "YouS155C3_2cheap");
  EXPECT_TRUE(In(Store::Synced).HasKey("YouS155C3_2boughtcheap"));
  clothes->PurchaseDress(3, "");
  EXPECT_EQ(Looks(), "trench, waves") << "the track has none of its own";
  Begin({155, 2, 2}, "<ChangeCharacterClothes character='You' isPurchased='true' levelPurchasedIn='3'/>");
  EXPECT_EQ(Looks(), "trench, waves");
}

TEST_F(LooksTest, AHairstyleStaysUntilAnotherIsChosen) {
  hair->SelectOtherInGameHair(1);
  EXPECT_EQ(Looks(), "tee, bun");
  hair->ChooseHair(2);
  Begin({155, 2, 1});
  EXPECT_EQ(Looks(), "jumper, braid");
  clothes->ChangeDress("oilskin");
  EXPECT_EQ(Looks(), "oilskin, hat") << "it brings its own";
  hair->SelectOtherInGameHair(1);
  EXPECT_EQ(Looks(), "oilskin, hat");
  clothes->WearDefaultDress();
  EXPECT_EQ(Looks(), "jumper, braid");
  hair->ChooseHair(0);
  EXPECT_EQ(Looks(), "jumper, waves");
  EXPECT_TRUE(hair->IsHairOwned(0));
  EXPECT_FALSE(hair->IsHairOwned(1));
  hair->SetHairOwned(1);
  EXPECT_TRUE(hair->IsHairOwned(1));
  hair->AddHairstyle("braid");
  EXPECT_EQ(Looks(), "jumper, braids") << "of several names that contain it the last";
}

TEST_F(LooksTest, TheHairOfAnOutfitComesBackWithIt) {
  constexpr const char* asChosen =
      "<ChangeCharacterClothes character='You' isPurchased='true' levelPurchasedIn='2'/>";
  clothes->PurchaseDress(3, "");
  hair->ChooseHair(1);
  Begin({155, 2, 1}, asChosen);
  EXPECT_EQ(Looks(), "blazer, bun");
  Begin({155, 1, 2}, "<ChangeCharacterInGameHair character='You' setDefaultHair='true'/>");
  EXPECT_EQ(Looks(), "tee, waves");
  Begin({155, 2, 1}, asChosen);
  EXPECT_EQ(Looks(), "blazer, bun");
  Begin({155, 1, 2});
  hair->ChooseHair(2);  // decided anew
  Begin({155, 2, 1}, asChosen);
  EXPECT_EQ(Looks(), "blazer, braid");
}

TEST_F(LooksTest, CommandsPutThingsOnHeadAndFace) {
  Begin({155, 1, 2},
        "<ChangeCharacterAccessory character='You' accessory='spectacles'/>"
        "<ChangeCharacterAccessory character='You' accessory='flower' isMultiple='true' "
        "accessoryPlacement='1'/>"
        "<ChangeCharacterFeature character='You' feature='tears'/><ChangeCharacterFeature character='You' "
        "removeAll='true'/><ChangeCharacterFeature character='You' feature='oil'/>");
  clothes->ChangeDress("suit");
  EXPECT_EQ(Seen("accessories"), "spectacles flower hoop") << "one came with the suit";
  EXPECT_EQ(Seen("marks"), "oil ");
  clothes->ChangeDress("gown");
  EXPECT_EQ(Seen("accessories"), "spectacles flower ");
}

TEST_F(LooksTest, AnOutfitMayBringItsOwnBodyAndPieces) {
  Node* pieces = Scenes::FindNode("You", Hidden::Too)->Find("pieces");
  struct Row {
    const char *outfit, *body, *piece;
  };
  for (const Row& row : {Row{"gown", "June", "gown"}, {"suit", "Maya", "suit"}, {"tee", "Maya", ""}}) {
    clothes->ChangeDress(row.outfit);
    Node* you = Scenes::FindNode("You", Hidden::Too);
    you->SetActive(true);
    EXPECT_EQ(you->FindBelow("body")->Get<SpriteRenderer>()->GetSprite(),
              Sprite::FromPath(fmt::format("Figures/{}/Body/hip", row.body)));
    for (Node* piece : pieces->Children())
      EXPECT_EQ(piece->IsActive(), piece->name == row.piece) << row.outfit;
  }
}

TEST_F(LooksTest, WhatIsOnTheHeadFitsTheHair) {
  clothes->ChangeDress("suit");
  auto hoop = [] { return Seen("accessories"); };
  EXPECT_EQ(hoop(), "hoop");
  hair->SelectOtherInGameHair(1);
  EXPECT_EQ(hoop(), "") << "there is no room under a bun";
  hair->SelectOtherInGameHair(2);
  EXPECT_EQ(hoop(), "hoop");
  auto layers = Scenes::FindNode("You")->AllBelow<SpriteRenderer>();
  auto last = std::ranges::find_if(layers, [](auto* layer) { return layer->GetSprite().Name() == "hoop"; });
  EXPECT_EQ((*last)->node->Scale(), Vec2(1.5f, 1.5f));
}

TEST_F(LooksTest, CopiesLookLikeTheirOriginalWhenTheyAreShown) {
  Node* copy = Scenes::FindNode("reflection", Hidden::Too);
  for (int number : {1, 2}) {
    hair->SelectOtherInGameHair(number);
    copy->SetActive(true);
    EXPECT_EQ(copy->Find("hairFront")->Get<SpriteRenderer>()->GetSprite().Name(), hair->CurrentHair());
    copy->SetActive(false);
  }
}

// Some figures follow a choice of the story when they are shown.
TEST_F(LooksTest, AnotherFigureFollowsAChoice) {
  Node* copy = Scenes::FindNode("guest", Hidden::Too);
  In(Store::Synced).SetInt("S155_guestHair", 2);
  for (int choice : {1, 3}) {
    In(Store::Synced).SetInt("S155_guest", choice);
    copy->SetActive(true);
    EXPECT_EQ(copy->Find("head")->Get<SpriteRenderer>()->GetSprite(),
              Sprite::FromPath(choice == 3 ? "Figures/Maya/Head" : "Figures/Maya/Tones/2/Head"));
    EXPECT_EQ(copy->Find("hairFront")->Get<SpriteRenderer>()->GetSprite().Name(), "braid");
    copy->SetActive(false);
  }
}

TEST_F(LooksTest, ACostumeForOneChapterGivesTheOldOneBack) {
  GameConstants::ParallelTrackOf.Of(155, 3) = 2;
  const struct {
    Place place;
    const char *chapter, *before;
  } rows[] = {{{155, 1, 2}, "YouS155C2", "sundress, bun"}, {{155, 2, 1}, "YouS155C3_2", "silk, bun"}};
  for (const auto& row : rows) {
    SCOPED_TRACE(row.chapter);
    Begin(row.place);
    clothes->PurchaseDress(2, "");
    hair->ChooseHair(1);
    EXPECT_EQ(Looks(), row.before);
    Begin(row.place, "<SetDressCommand character='You' activeState='false'/>");
    Node::Create("story")->Add<StoryScript>();
    clothes->PurchaseDress(4, "");
    hair->ChooseHair(2);
    EXPECT_EQ(Looks(), "gown, braid");
    Scenes::Load("First");
    app->Frames(4);
    EXPECT_EQ(In(Store::Synced).GetString(std::string(row.chapter) + "lastchosen", ""),
              std::string(row.chapter) + "cheap");
    EXPECT_EQ(In(Store::Synced).GetInt(fmt::format("YouS155C{}HairAtLevel", row.place.Combined()), 0), 1);
  }
}

// Older chapters open and close the tray by commands of their own.
TEST_F(LooksTest, ATrayIsOpenUntilTheStoryTakesItAway) {
  for (const char* close :
       {"<DestroyDressUp/>", "<SetOtherDressCommand character='You' activeState='false'/>"}) {
    Begin({155, 1, 2}, std::string("<SetOtherDressCommand character='You' mcDressNumber='2'/>") + close);
    EXPECT_TRUE(Scenes::Find<DressupManager>());
    flow::Flowchart::Active()[0]->Commands()[1]->OnEnter();
    app->Frames(1);
    EXPECT_FALSE(Scenes::Find<DressupManager>()) << close;
  }
}
