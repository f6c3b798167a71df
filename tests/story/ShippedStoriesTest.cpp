#include <gtest/gtest.h>

#include <pugixml.hpp>

#include "engine/TestApp.h"
#include "engine/files/Resources.h"
#include "story/stage/CastList.h"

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
  static void ExpectPicture(const std::string& path, const std::string& where) {
    EXPECT_TRUE(Resources::Find(path, {".png"})) << where << ": " << path;
  }
  TestApp app;
};

TEST_F(ShippedStoriesTest, NothingIsNamedThatIsNotDrawn) {
  for (int story : {12, 138, 155, 162}) {
    CastList cast = CastList::Of(story);
    ASSERT_TRUE(cast.Lead()) << story;
    for (int chapter = 1;; ++chapter) {
      std::string path = fmt::format("Stories/Story{}/Chapter{}", story, chapter);
      auto text = Resources::Find(path, {".xml"});
      if (!text) {
        EXPECT_GT(chapter, 1);
        break;
      }
      pugi::xml_document document;
      ASSERT_TRUE(document.load_string(text->bytes.c_str())) << path;
      auto expectPerson = [&](pugi::xml_node line, const char* who, const char* pose) {
        std::string name = line.attribute(who).value();
        if (name.empty()) return;
        std::string where = path + " line " + line.attribute("itemId").value();
        const CastList::Member* member = cast.Find(name);
        ASSERT_TRUE(member) << where << ": " << name << " is not in the cast";
        std::string stands = line.attribute(pose).as_string(member->pose.c_str());
        ExpectPicture(fmt::format("Figures/{}/Body/{}", member->person, stands), where);
        ExpectPicture(
            fmt::format("Figures/{}/Outfits/{}/{}", member->person, member->Outfit(chapter), stands), where);
      };
      for (auto found : document.select_nodes("//Block/*")) {
        if (auto place = found.node().attribute("backGroundName")) {
          ExpectPicture(std::string("Backgrounds/") + place.value(), path);
        }
        expectPerson(found.node(), "character", "pose");
        expectPerson(found.node(), "other", "otherPose");
      }
    }
    for (const CastList::Member& member : cast.people) {
      ExpectPicture(fmt::format("Figures/{}/Hair/{}", member.person, member.hair), member.name);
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

TEST_F(ShippedStoriesTest, WhoeverComesBackToALaterChapterIsDressedAsChosen) {
  for (int story : {155, 162}) {
    CastList cast = CastList::Of(story);
    const auto& trays = cast.Lead()->trays;
    ASSERT_FALSE(trays.empty()) << story;
    for (int chapter = trays.front().chapter + 1;; ++chapter) {
      std::string path = fmt::format("Stories/Story{}/Chapter{}", story, chapter);
      auto text = Resources::Find(path, {".xml"});
      if (!text) break;
      pugi::xml_document document;
      ASSERT_TRUE(document.load_string(text->bytes.c_str())) << path;
      for (auto place : document.select_nodes("//Block[SavePoint and ChangeBGTo]")) {
        EXPECT_TRUE(place.node().child("ChangeCharacterClothes"))
            << path << ", block " << place.node().attribute("name").value();
      }
    }
  }
}
