#include <gtest/gtest.h>

#include "Errors.h"
#include "TestApp.h"
#include "engine/app/Clock.h"
#include "engine/app/PerLaunch.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace {

PerLaunch<std::string> story;

// Writes down every step that it gets.
class Witness : public Component {
 public:
  static void Describe(Description<Witness>& it) { it.Fields(FIELD(mark), FIELD(inCreated)); }
  std::string mark = "?", inCreated;

 protected:
  void Created() override {
    Tell("created");
    if (inCreated == "destroy") Destroy(node);
    if (inCreated == "hide") node->SetActive(false);
    if (inCreated == "fail") throw std::runtime_error("on purpose");
  }
  void Enabled() override { Tell("enabled"); }
  void Started() override { Tell("started"); }
  void EachFrame() override { Tell("frame"); }
  void LateFrame() override { Tell("late"); }
  void Disabled() override { Tell("disabled"); }
  void Destroyed() override { Tell("destroyed"); }
  void FocusChanged(bool on) override { Tell(on ? "focus" : "no focus"); }
  void PauseChanged(bool on) override { Tell(on ? "pause" : "resume"); }

 private:
  void Tell(const char* step) { *story += mark + " " + step + ", "; }
};
REGISTER(Witness);

std::string Told() { return std::exchange(*story, ""); }

}  // namespace

TEST(Lifecycle, StepsComeInOrderOfCreation) {
  TestApp app({{"Scenes/First.xml",
                "<Scene><Witness mark='a'><Witness mark='b'/></Witness><Witness mark='c'/></Scene>"}});
  EXPECT_EQ(Told(), "a created, a enabled, b created, b enabled, c created, c enabled, ");
  app.Frames();
  EXPECT_EQ(Told(), "a started, b started, c started, a frame, b frame, c frame, a late, b late, c late, ");
}

TEST(Lifecycle, AHiddenNodeWakesAtItsFirstActivation) {
  TestApp app(
      {{"Scenes/First.xml", "<Scene><Node name='box' active='false'><Witness mark='a'/></Node></Scene>"}});
  app.Frames();
  EXPECT_EQ(Told(), "");
  Node* box = Scenes::FindNode("box", Hidden::Too);
  box->SetActive(true);
  EXPECT_EQ(Told(), "a created, a enabled, ");
  box->SetActive(false);
  box->SetActive(true);
  EXPECT_EQ(Told(), "a disabled, a enabled, ");
  app.Frames();
  EXPECT_EQ(Told(), "a started, a frame, a late, ");
}

TEST(Lifecycle, WhatEndsInItsCreatedStepIsNeitherEnabledNorStarted) {
  for (const char* how : {"destroy", "hide"}) {
    TestApp app(
        {{"Scenes/First.xml", std::string("<Scene><Witness mark='a' inCreated='") + how + "'/></Scene>"}});
    app.Frames();
    EXPECT_EQ(Told(), std::string(how) == "destroy" ? "a created, a destroyed, " : "a created, ");
  }
}

TEST(Lifecycle, AFailedStepEndsOnlyItself) {
  TestApp app(
      {{"Scenes/First.xml", "<Scene><Witness mark='a' inCreated='fail'/><Witness mark='b'/></Scene>"}});
  EXPECT_EQ(Told(), "a created, a enabled, b created, b enabled, ");
  ExpectErrors("on purpose");
}

TEST(Lifecycle, DestructionTakesEffectOnceAFrameAndReferencesThenReadNone) {
  TestApp app;
  Ref<Witness> witness = Node::Create("a")->Add<Witness>();
  Ref<Node> node = witness->node;
  Destroy(node);
  Destroy(node);
  EXPECT_EQ(Scenes::FindNode("a"), node);
  EXPECT_TRUE(witness);
  app.Frames();
  EXPECT_FALSE(witness);
  EXPECT_FALSE(node);
  EXPECT_EQ(Scenes::FindNode("a"), nullptr);
  EXPECT_THROW(witness->node->SetActive(true), MissingObject);
  Destroy(node.Get());
  app.Frames();
}

TEST(Lifecycle, WhatGoesLaterGoesAtOnceWhenItIsHidden) {
  TestApp app;
  Node* below = Node::Create("below");
  for (bool isHidden : {false, true}) {
    Ref<Node> sparks = Node::Create("sparks", below);
    sparks->Add<Witness>();
    Destroy(sparks.Get(), 1);
    app.Run(0.5);
    EXPECT_TRUE(sparks);
    below->SetActive(!isHidden);
    app.Frames(2);
    EXPECT_EQ(bool(sparks), !isHidden);
    app.Run(0.6);
    EXPECT_FALSE(sparks);
  }
}

TEST(Lifecycle, AComponentCanEndAlone) {
  TestApp app;
  Node* node = Node::Create("a");
  Ref<Witness> first = node->Add<Witness>();
  Ref<Witness> second = node->Add<Witness>();
  Destroy(first);
  app.Frames();
  EXPECT_FALSE(first);
  EXPECT_EQ(node->Get<Witness>(), second);
  second->SetEnabled(false);
  Told();
  app.Frames();
  EXPECT_EQ(Told(), "");
}

TEST(Lifecycle, TheAppLeavesAndComesBackInTheOrderOfAPhone) {
  TestApp app({{"Scenes/First.xml", "<Scene><Witness mark='a'/></Scene>"}});
  app.Frames();
  Told();
  App::SetInBackground(true);
  EXPECT_EQ(Told(), "a no focus, a pause, ");
  app.Run(5);
  EXPECT_EQ(Told(), "");
  EXPECT_NEAR(Clock::Real(), 5, 0.1);
  EXPECT_LT(Clock::Game(), 0.1);
  App::SetInBackground(false);
  EXPECT_EQ(Told(), "a resume, a focus, ");
}

TEST(Scenes, SwitchAfterTheCallAndInOrder) {
  TestApp app({{"Scenes/First.xml", "<Scene><Witness mark='old'/></Scene>"},
               {"Scenes/Second.xml", "<Scene><Witness mark='new'/></Scene>"}});
  app.Frames();
  Told();
  Scenes::OnActiveChanged->Add(
      ActionWith<std::string, std::string>::Free([](std::string from, std::string to) {
        *story += from + " to " + to + ", ";
        EXPECT_EQ(Scenes::ActiveName(), "Second");
      }));
  Scenes::OnLoaded->Add(ActionWith<std::string, Scenes::Mode>::Free(
      [](std::string name, Scenes::Mode) { *story += name + " loaded, "; }));
  auto load = Scenes::Load("Second");
  EXPECT_FALSE(load->done);
  EXPECT_EQ(Scenes::ActiveName(), "First");
  app.Frames();
  EXPECT_TRUE(load->done);
  EXPECT_EQ(
      Told(),
      "old frame, old late, old disabled, old destroyed, new created, new enabled, First to Second, Second "
      "loaded, ");
  app.Frames();
  EXPECT_EQ(Told(), "new started, new frame, new late, ");
}

TEST(Scenes, ALoadThatIsAskedForDuringAChangeWaitsForTheNextFrame) {
  TestApp app({{"Scenes/First.xml", "<Scene/>"},
               {"Scenes/Second.xml", "<Scene/>"},
               {"Scenes/Third.xml", "<Scene/>"}});
  Scenes::OnLoaded->Add(ActionWith<std::string, Scenes::Mode>::Free([](std::string name, Scenes::Mode) {
    if (name == "Second") Scenes::Load("Third");
  }));
  Scenes::Load("First");
  Scenes::Load("Second");
  app.Frames();
  EXPECT_EQ(Scenes::ActiveName(), "Second");
  app.Frames();
  EXPECT_EQ(Scenes::ActiveName(), "Third");
  Scenes::Load("Nowhere");
  app.Frames();
  ExpectErrors("there is no scene 'Nowhere'");
  EXPECT_EQ(Scenes::ActiveName(), "Third");
}

TEST(Scenes, AnAdditiveOneLeavesTheActiveOneActive) {
  TestApp app({{"Scenes/First.xml", "<Scene><Node name='x'/></Scene>"},
               {"Scenes/Store.xml", "<Scene><Node name='x'/></Scene>"}});
  Node* kept = Node::Create("survivor");
  Scenes::Survive(kept);
  Ref<Node> survivor = kept;
  Scenes::LoadAdditive("Store");
  app.Frames();
  EXPECT_EQ(Scenes::ActiveName(), "First");
  EXPECT_TRUE(Scenes::IsLoaded("Store"));
  EXPECT_EQ(Scenes::NameOf(Scenes::FindNode("x")), "First");
  Scenes::Unload("Store");
  app.Frames();
  EXPECT_FALSE(Scenes::IsLoaded("Store"));
  Scenes::Load("First");
  app.Frames();
  EXPECT_TRUE(survivor);
}

TEST(Launch, StartsWithFreshStaticsAndTheSameFiles) {
  static PerLaunch<int> count{7};
  TestApp app;
  count = 8;
  Clock::SetScale(0);
  std::filesystem::create_directory(app.folder / "kept");
  app.End();
  app.Launch();
  EXPECT_EQ(count, 7);
  EXPECT_EQ(Clock::Scale(), 1);
  EXPECT_EQ(Clock::Frame(), 0);
  EXPECT_TRUE(std::filesystem::exists(app.folder / "kept"));
}

TEST(Nodes, AHundredThousandAreMadeFoundAndDestroyed) {
  TestApp app;
  Node* parent = Node::Create("parent");
  for (int i = 0; i < 100000; ++i) {
    Node* node = Node::Create(std::to_string(i), parent);
    if (i % 10 == 0) node->Add<Witness>();
  }
  EXPECT_EQ(Scenes::FindNode("99999")->SiblingIndex(), 99999);
  Destroy(parent);
  app.Frames();
  EXPECT_EQ(Scenes::FindNode("99999"), nullptr);
}
