#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "story/chats/ShowPhoneConvSetup.h"
#include "story/lines/SayDialog.h"
#include "story/stage/Character.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;
using namespace vym;

namespace {

std::unique_ptr<TestApp> OpenStory(int story, const std::string& scene) {
  auto app = std::make_unique<TestApp>();
  app->Put("Messages.xml", "<TextDialog name='Messages' size='10 10'/>");
  app->Put(fmt::format("Scenes/Story{}.xml", story), "<Scene>" + scene + "</Scene>");
  Place::In(story).MakeCurrent();
  Scenes::Load(fmt::format("Story{}", story));
  app->Frames(4);
  return app;
}
Node* FindPath(const char* path) { return Scenes::FindPath(path, Hidden::Too); }

}  // namespace

TEST(PhoneTest, EachStoryHasThePhoneOfItsTime) {
  const std::string head = "<Image name='CharacterImage'><Label name='name'/></Image>",
                    phones =
                        "<Canvas name='Canvas'><Node name='Mobile'>" + head +
                        "<Node name='Panel'/></Node><Node name='MobileNew'>" + head +
                        "<Node name='Panel'/><Node name='Back'><Node name='Layout'><Node name='whitePatch'>" +
                        head + head + "</Node></Node></Node></Node></Canvas>";
  struct Case {
    int story;
    const char *head, *panel;
    Vec2 size;
  };
  for (Case c : {Case{121, "Canvas/Mobile/CharacterImage", "Canvas/Mobile/Panel/Messages", {10, 10}},
                 {122, "Canvas/MobileNew/CharacterImage", "Canvas/MobileNew/Panel/Messages", {10, 10}},
                 {132, nullptr, "Canvas/MobileNew/Panel/Messages", {600, 970}}}) {
    auto app = OpenStory(c.story, phones +
                                      "<Character name='Noah'/><Flowchart><Block when='start'>"
                                      "<SetTextMessagesCharacter textCharacter='Noah'/>"
                                      "<SetSayDialog dialogPrefab='Messages'/></Block></Flowchart>");
    Node* shown = c.head ? FindPath(c.head) : FindPath("Canvas/MobileNew/Back/Layout/whitePatch")->Child(1);
    EXPECT_EQ(shown->GetBelow<Label>()->Text(), "Noah") << c.story;
    ASSERT_TRUE(FindPath(c.panel)) << c.story;
    EXPECT_EQ(FindPath(c.panel)->SizeDelta(), c.size) << c.story;
    EXPECT_EQ(SayDialog::GetSayDialog()->node, FindPath(c.panel));
  }
}

TEST(PhoneTest, WhoIsCalledStandsInThePhoneUntilTheCallEnds) {
  std::string call = "<ShowPhoneConvSetup setPhoneConvActive='true'/>", end = "<ShowPhoneConvSetup/>";
  auto open = [](const std::string& callers, const std::string& commands) {
    return OpenStory(
        12, callers +
                "<Node name='Stage'><Node name='You'><Node/></Node><Node name='Dee'><Node "
                "name='figure'/><Node/><Node name='usual'/><Node name='calls' active='false'/></Node>"
                "</Node><Flowchart><Block when='start'>" +
                commands + "<SetActive target='Stage' active='false'/></Block></Flowchart>");
  };
  std::string callers =
      "<PhoneCharacters characterTransforms='You, Dee' phoneCharacterPos='1 2, 3 4' ogCharPos='5 6, 7 8'>"
      "<Node name='window'/></PhoneCharacters>";
  auto app = open(callers, call);
  Node* figure = Scenes::FindNode("figure", Hidden::Too);
  EXPECT_EQ(figure->LocalPosition(), Vec2(3, 4));
  EXPECT_EQ(figure->Parent()->Parent()->name, "window");
  EXPECT_TRUE(Scenes::FindNode("calls", Hidden::Too)->IsActive());
  EXPECT_TRUE(ShowPhoneConvSetup::setPhoneConv);
  app.reset();

  app = open(callers, call + end);
  figure = Scenes::FindNode("figure", Hidden::Too);
  EXPECT_EQ(figure->LocalPosition(), Vec2(7, 8));
  EXPECT_EQ(figure->Parent()->Parent()->name, "Stage");
  EXPECT_TRUE(Scenes::FindNode("usual", Hidden::Too)->IsActive());
  EXPECT_FALSE(ShowPhoneConvSetup::setPhoneConv);
  app.reset();

  app = open("", call);
  EXPECT_FALSE(Scenes::FindNode("Stage", Hidden::Too)->IsActive()) << "without callers the story goes on";
  ExpectErrors("nobody in this scene can be called");
}

// Whatever else somebody on the stage has around them.
TEST(PhoneTest, OnlyTheFigureMovesIntoThePhone) {
  auto app = OpenStory(
      12,
      "<PhoneCharacters characterTransforms='You, Dee' phoneCharacterPos='1 2, 3 4' ogCharPos='5 6, "
      "7 8'><Node name='window'/></PhoneCharacters>"
      "<Node name='Stage'><Node name='You'/><Node name='Dee'><Node name='beam' active='false'/>"
      "<Node name='dark' active='false'/><Figure name='figure'/></Node></Node>"
      "<Flowchart><Block when='start'><ShowPhoneConvSetup setPhoneConvActive='true'/></Block>"
      "</Flowchart>");
  Node* figure = Scenes::FindNode("figure");
  ASSERT_TRUE(figure) << "nobody is seen";
  EXPECT_EQ(figure->LocalPosition().x, 3) << "up and down it breathes";
  EXPECT_FALSE(Scenes::FindNode("beam"));
}

TEST(PhoneTest, WhoIsCalledStaysInSightWhileThePlayerChooses) {
  for (bool ends : {false, true}) {
    auto app =
        OpenStory(12, std::string("<Node name='Stage'><Character name='You'/><Character name='Dee'/></Node>"
                                  "<CharacterManagement CharactersParent='Stage'/>"
                                  "<PhoneCharacters characterTransforms='You, Dee'><Node name='window'/>"
                                  "</PhoneCharacters><Flowchart><Block when='start'>"
                                  "<ShowPhoneConvSetup setPhoneConvActive='true'/>") +
                          (ends ? "<ShowPhoneConvSetup/>" : "") + "</Block></Flowchart>");
    if (!ends) Scenes::Find<CharacterManagement>()->NoCharacter();
    EXPECT_FALSE(Scenes::FindNode("You"));
    EXPECT_EQ(Scenes::FindNode("Dee") != nullptr, !ends);
  }
}
