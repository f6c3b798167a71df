#include "engine/motion/Animation.h"

#include <gtest/gtest.h>

#include "TestApp.h"
#include "engine/app/Clock.h"
#include "engine/motion/Particles.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace {

struct Mole : Component {
  static void Describe(Description<Mole, Component>& it) {
    it.Fields(FIELD(body)).Operations(OPERATION(OnGone), OPERATION(OnBlink));
  }
  void OnGone() { ++gone; }
  void OnBlink() { ++blinked; }
  Ref<Animation> body;
  int gone = 0, blinked = 0;
};
REGISTER(Mole);

const char* const mole = R"(
<Mole name="mole">
  <Animation name="body" at="5 5" plays="Idle"><set field="movements">{
    "Idle": {"loop": true, "y": [[0, 0], [0.5, 12], [1, 0]], "calls": [{"at": 0.5, "name": "OnBlink"}]},
    "Hide": {"scale": [[0, 1], [0.3, 0]], "calls": [{"at": 0.3, "name": "OnGone"}]}
  }</set></Animation>
</Mole>)";

}  // namespace

TEST(Animations, PlayByNameAndCallWhatTheirTemplateSays) {
  TestApp app;
  Template file = Template::Parse(mole, "mole");
  EXPECT_EQ(file.Mistakes(), std::vector<std::string>());
  auto* shown = file.Instantiate<Mole>();
  Animation* body = shown->body;
  app.Run(0.5);
  EXPECT_NEAR(body->node->AnchoredPosition().y, 17, 0.1);
  app.Run(2.2);
  EXPECT_EQ(shown->blinked, 3);

  body->Play("Hide");
  EXPECT_EQ(body->node->AnchoredPosition().y, 5) << "what it did before is undone";
  app.Run(0.4);
  EXPECT_EQ(body->node->Scale().x, 0);
  EXPECT_EQ(shown->gone, 1);
  EXPECT_EQ(body->Playing(), "");

  body->node->SetActive(false);
  body->node->SetActive(true);
  EXPECT_EQ(body->node->Scale().x, 1);
  body->JumpTo(0.5f);
  EXPECT_EQ(body->node->AnchoredPosition().y, 17);

  Clock::SetScale(0);
  app.Run(0.5);
  EXPECT_EQ(body->node->AnchoredPosition().y, 17);
  body->realTime = true;
  app.Run(0.5);
  EXPECT_NEAR(body->node->AnchoredPosition().y, 5, 0.1);
}

TEST(ParticlesOnScreen, BurstOnceOrFlowUntilTheyAreStopped) {
  TestApp app;
  auto make = [](const char* xml) { return Template::Parse(xml, "effect").Instantiate<Particles>(); };
  Particles* burst = make(R"(<Particles burst="20" life="0.5 1"/>)");
  Particles* flow = make(R"(<Particles rate="30" life="0.5 1"/>)");
  app.Run(1.1);
  EXPECT_FALSE(burst->IsAlive());
  EXPECT_TRUE(flow->IsAlive());
  burst->Play();
  EXPECT_TRUE(burst->IsAlive());
  flow->Stop();
  app.Run(0.2);
  EXPECT_TRUE(flow->IsAlive()) << "what flies ends its way";
  app.Run(0.9);
  EXPECT_FALSE(flow->IsAlive());
}
