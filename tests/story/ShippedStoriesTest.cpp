#include <gtest/gtest.h>

#include <pugixml.hpp>
#include <set>

#include "chapter/end/NextChapterDetails.h"
#include "dressup/looks/StoryHairData.h"
#include "engine/TestApp.h"
#include "engine/files/Resources.h"
#include "story/stage/CastList.h"
#include "ui/texts/CSVReader.h"

using namespace engine;
using namespace vym;

// What the chapters of our stories name is drawn: places, people, and how those stand and dress.
class ShippedStoriesTest : public testing::Test {
 protected:
  ShippedStoriesTest() {
    for (const char* folder :
         {TALEVORA_CONTENT "/resources", TALEVORA_CONTENT "/server/stories", TALEVORA_BUILT "/../served"}) {
      Resources::MountBehind(Resources::Folder(folder));
    }
  }
  // All that are played, chats too; films are written elsewhere.
  static std::vector<int> Played() {
    std::vector<int> stories;
    for (const std::string& path : Resources::List("Stories", ".xml")) {
      int story = 0;
      if (std::sscanf(path.c_str(), "Stories/Story%d/Chapter1", &story) == 1 && path.ends_with("/Chapter1"))
        stories.push_back(story);
    }
    EXPECT_GT(stories.size(), 5u);
    return stories;
  }
  // As they are written, from the first.
  static std::vector<pugi::xml_document> ChaptersOf(int story) {
    std::vector<pugi::xml_document> chapters;
    while (auto text = Resources::Find(fmt::format("Stories/Story{}/Chapter{}", story, chapters.size() + 1),
                                       {".xml"})) {
      EXPECT_TRUE(chapters.emplace_back().load_string(text->bytes.c_str())) << story;
    }
    EXPECT_FALSE(chapters.empty()) << story;
    return chapters;
  }
  static void ExpectPicture(const std::string& path, const std::string& where) {
    EXPECT_TRUE(Resources::Find(path, {".png"})) << where << ": " << path;
  }
  TestApp app;
};

TEST_F(ShippedStoriesTest, NothingIsNamedThatIsNotDrawn) {
  for (int story : Played()) {
    CastList cast = CastList::Of(story);
    ASSERT_TRUE(cast.Lead()) << story;
    int chapter = 0;
    for (const pugi::xml_document& document : ChaptersOf(story)) {
      std::string path = fmt::format("Story {}, chapter {}", story, ++chapter);
      auto expectPerson = [&](pugi::xml_node line, const char* who, const char* pose, const char* mood) {
        std::string name = line.attribute(who).value();
        if (name.empty() || line.attribute("characters").as_string() == std::string("0")) return;
        std::string where = path + " line " + line.attribute("itemId").value();
        const CastList::Member* member = cast.Find(name);
        ASSERT_TRUE(member) << where << ": " << name << " is not in the cast";
        if (member->pose.empty()) return;  // only writes
        std::string stands = line.attribute(pose).as_string(member->pose.c_str());
        ExpectPicture(fmt::format("Figures/{}/Body/{}", member->person, stands), where);
        if (auto feels = line.attribute(mood)) {
          ExpectPicture(std::string("Figures/Maya/Eyes/") + feels.value(), where);
        }
        ExpectPicture(
            fmt::format("Figures/{}/Outfits/{}/{}", member->person, member->Outfit(chapter), stands), where);
      };
      for (auto found : document.select_nodes("//Block/*")) {
        if (auto place = found.node().attribute("backGroundName")) {
          ExpectPicture(std::string("Backgrounds/") + place.value(), path);
        }
        if (std::string_view(found.node().name()) == "ShowCharacterDressup") {
          const CastList::Member* dressed = cast.Find(found.node().attribute("character").value());
          EXPECT_TRUE(dressed && std::ranges::count(dressed->trays, chapter, &CastList::Tray::chapter))
              << path << ": a dress-up without a tray";
        }
        expectPerson(found.node(), "character", "pose", "expression");
        expectPerson(found.node(), "other", "otherPose", "otherExpression");
      }
    }
    pugi::xml_document scene;
    auto text = Resources::Find(fmt::format("Scenes/Story{}", story), {".xml"});
    ASSERT_TRUE(text && scene.load_string(text->bytes.c_str())) << story;
    for (auto call : scene.select_nodes("//Use[@template='Story/Call']")) {
      const CastList::Member* caller = cast.Find(call.node().attribute("who").value());
      ASSERT_TRUE(caller) << story;
      ExpectPicture(fmt::format("Figures/{}/Body/phone", caller->person), "who calls holds a telephone");
    }
    // Both together, drawn with each hairstyle that the player can have given her.
    pugi::xml_document together;
    auto closeUps = Resources::Find(fmt::format("Stories/Story{}/Together", story), {".xml"});
    if (closeUps) together.load_string(closeUps->bytes.c_str());
    for (auto both : together.select_nodes("//Use[@person and also/YouSimilar]")) {
      for (const std::string& style : cast.Lead()->avatar.hair)
        ExpectPicture(fmt::format("Figures/{}/Hair/{}", both.node().attribute("person").value(), style),
                      "a close-up");
    }
    for (const CastList::Member& member : cast.people) {
      if (member.pose.empty()) continue;
      ExpectPicture(fmt::format("Figures/{}/Hair/{}", member.person, member.hair), member.name);
    }
  }
}

// Each chapter has an end, each block leads on, and no two lines share a number.
TEST_F(ShippedStoriesTest, NoReaderIsLeftStanding) {
  for (int story : Played()) {
    int number = 0;
    for (const pugi::xml_document& chapter : ChaptersOf(story)) {
      std::string path = fmt::format("Story {}, chapter {}", story, ++number);
      EXPECT_TRUE(chapter.select_node("//SavePoint[@isStartPoint='true']")) << path << " has no start";
      EXPECT_TRUE(chapter.select_node("//LoadScene")) << path << " has no end";
      for (auto found :
           chapter.select_nodes("//Block[not(Call or MenuEdit or MenuEditImage or LoadScene)]")) {
        std::string name = found.node().attribute("name").value();
        EXPECT_TRUE(chapter.select_node(
            fmt::format("//Call[@then and (@target='{0}' or contains(@target, '/{0}'))]", name).c_str()))
            << path << ": nothing follows " << name;
      }
      for (auto found : chapter.select_nodes("//*[@placement!='left' and @placement!='right']")) {
        ADD_FAILURE() << path << " line " << found.node().attribute("itemId").value()
                      << " is told, not spoken";
      }
      for (auto flowchart : chapter.select_nodes("//Flowchart")) {
        std::set<std::string> known;
        for (auto line : flowchart.node().select_nodes("Block/*[@itemId and text()]")) {
          std::string id = fmt::format("{} {}", line.node().name(), line.node().attribute("itemId").value());
          EXPECT_TRUE(known.insert(id).second) << path << ": two of " << id;
        }
      }
    }
  }
}

TEST_F(ShippedStoriesTest, SavedChoicesLeadToDrawnOutfits) {
  CastList cast = CastList::Of(155);
  EXPECT_EQ(cast.Drawn(155, "YouS155C2cheap"), "sundress");
  EXPECT_EQ(cast.Drawn(155, "YouS155C4exceptional"), "sequins");
  EXPECT_EQ(cast.Drawn(155, "YouS155C1cheap"), "") << "nothing could be chosen there";
  EXPECT_EQ(cast.Find("Noah")->Outfit(1), "shirt");
  EXPECT_EQ(cast.Find("Noah")->Outfit(99), cast.Find("Noah")->outfits.back()) << "worn from then on";
  EXPECT_TRUE(CastList::Of(99).people.empty());
}

// What an answer leaves for later chapters, somebody there speaks of: a name that nobody reads is a slip.
TEST_F(ShippedStoriesTest, WhatAStoryKeepsIsReadAgain) {
  for (int story : {12, 158, 162}) {
    std::set<std::string> kept, read;
    for (const pugi::xml_document& chapter : ChaptersOf(story)) {
      for (auto found : chapter.select_nodes("//*[@playerPrefKey]")) {
        bool isKept = std::string_view(found.node().name()).starts_with("Set");
        (isKept ? kept : read).insert(found.node().attribute("playerPrefKey").value());
      }
    }
    // What is kept by its tray and by the looks screen.
    std::erase_if(read, [](const std::string& key) {
      return key.ends_with("lastchosen") || key.ends_with("defaultselectedbody");
    });
    EXPECT_FALSE(kept.empty());
    EXPECT_EQ(kept, read) << story;
  }
}

TEST_F(ShippedStoriesTest, WhoeverComesBackToALaterChapterIsDressedAsChosen) {
  for (int story : {155, 162}) {
    CastList cast = CastList::Of(story);
    const auto& trays = cast.Lead()->trays;
    ASSERT_FALSE(trays.empty()) << story;
    auto chapters = ChaptersOf(story);
    for (size_t i = size_t(trays.front().chapter); i < chapters.size(); ++i) {
      for (auto place : chapters[i].select_nodes("//Block[SavePoint and ChangeBGTo]")) {
        EXPECT_TRUE(place.node().child("ChangeCharacterClothes"))
            << story << ", chapter " << i + 1 << ", block " << place.node().attribute("name").value();
      }
    }
  }
}

// Rewinding goes back by one save point: from an answer's own block to the one that asked.
TEST_F(ShippedStoriesTest, RewindingFromAnAnswerLeadsToItsQuestion) {
  for (int story : Played()) {
    for (const pugi::xml_document& chapter : ChaptersOf(story)) {
      for (auto found : chapter.select_nodes("//MenuEdit | //MenuEditImage | //MenuTimer")) {
        pugi::xml_node asks = found.node().parent();
        const char* answer = found.node().attribute("targetBlock").value();
        pugi::xml_node answers = asks.parent().find_child_by_attribute("Block", "name", answer);
        SCOPED_TRACE(fmt::format("{}: {} -> {}", story, asks.attribute("name").value(), answer));
        EXPECT_STREQ(answers.first_child().name(), "SavePoint");
        EXPECT_TRUE(asks.child("SavePoint"));
      }
    }
  }
}

// Whoever comes back after the first line begins at the save point before it.
TEST_F(ShippedStoriesTest, NobodyIsAskedForTheirNameTwice) {
  for (int story : Played()) {
    for (const pugi::xml_document& chapter : ChaptersOf(story)) {
      EXPECT_FALSE(chapter.select_node("//ShowDressUp[following-sibling::*[@itemId]]")) << story;
    }
  }
}

// "Noah will remember that you asked": a later chapter knows it, on each of its tracks.
TEST_F(ShippedStoriesTest, WhatSomebodyWillRememberIsSaidAgain) {
  for (int story : Played()) {
    auto chapters = ChaptersOf(story);
    for (size_t i = 0; i < chapters.size(); ++i) {
      for (auto toast : chapters[i].select_nodes("//ShowToast[contains(text(), 'will remember')]")) {
        auto kept = toast.node().parent().select_nodes("*[starts-with(name(), 'SetPlayerPrefValue')]");
        auto isRead = [&](pugi::xml_node flowchart) {
          return std::ranges::any_of(kept, [&](const pugi::xpath_node& found) {
            auto value = [&](const char* name) { return found.node().attribute(name).value(); };
            return bool(flowchart.select_node(
                fmt::format(".//*[(self::If or self::ElseIf) and @variable='{}' and @value='{}']",
                            value("playerPrefKey"), value("playerPrefValue"))
                    .c_str()));
          });
        };
        // Itself, or what it calls for both tracks.
        auto isReadOn = [&](const pugi::xpath_node& track) {
          auto calls = track.node().select_nodes(".//Call[contains(@target, '/')]");
          return isRead(track.node()) || std::ranges::any_of(calls, [&](const pugi::xpath_node& call) {
                   std::string target = call.node().attribute("target").value();
                   return isRead(track.node().parent().find_child_by_attribute(
                       "name", target.substr(0, target.find('/')).c_str()));
                 });
        };
        bool isSaidAgain = std::any_of(chapters.begin() + long(i) + 1, chapters.end(), [&](auto& later) {
          return std::ranges::all_of(later.select_nodes("//Flowchart[.//SavePoint and .//*[@character]]"),
                                     isReadOn);
        });
        EXPECT_TRUE(isSaidAgain) << story << ", chapter " << i + 1 << ": " << toast.node().text().get();
      }
    }
  }
}

// What one bought in a tray would only be worn again from the next one.
TEST_F(ShippedStoriesTest, NoTraySellsWhatAnEarlierOneSold) {
  for (int story : {155, 162}) {
    CastList cast = CastList::Of(story);
    StoryHairDataSO hair = StoryHairDataSO::Of(story);
    std::map<std::string, int> soldIn;  // a chapter sells the same on all its tracks
    for (const CastList::Tray& tray : cast.Lead()->trays) {
      std::vector<std::string> sold(tray.outfits.begin() + 1, tray.outfits.end());
      if (auto* list = hair.hairLevelData.GetLevelHairData(tray.chapter - 1, std::max(tray.track - 1, 0))) {
        for (const HairObject& style : list->HairObjectData)
          sold.push_back(cast.Lead()->otherHair.at(size_t(style.hairIndex)));
      }
      for (const std::string& thing : sold)
        EXPECT_EQ(soldIn.try_emplace(thing, tray.chapter).first->second, tray.chapter)
            << story << ": " << thing;
    }
  }
}

// The end screen cuts longer ones off before their point.
TEST_F(ShippedStoriesTest, TeasersOfChaptersAreReadWhole) {
  for (int story : {12, 138, 155, 158, 161, 162, 168}) {
    std::string texts = Resources::Text(fmt::format("Stories/Story{}/About", story)).value_or("");
    CSVReader table(texts);
    while (auto row = table.ReadCSV()) {
      if (!row->at(0).ends_with("desc")) continue;
      for (const std::string& teaser : *row) EXPECT_EQ(NextChapterDetails::Shortened(teaser), teaser);
    }
  }
}

// A comma outside quotation marks would move the rest of a line into the next language.
TEST_F(ShippedStoriesTest, TranslationsStandInTheirColumns) {
  for (int story : Played()) {
    std::string texts = Resources::Text(fmt::format("Stories/Story{}/Texts", story)).value_or("");
    CSVReader table(texts);
    auto languages = table.ReadCSV();
    while (auto row = table.ReadCSV())
      EXPECT_EQ(row->size(), languages->size()) << story << ": " << row->at(0);
  }
}
