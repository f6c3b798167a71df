/*
 * Checks what the game hands to the outside: analytics events as lines of JSON, web links, and
 * links that arrive with push messages.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "ads/VymFirebaseMessaging.h"
#include "engine/TestApp.h"
#include "engine/app/Settings.h"
#include "services/Analytics.h"
#include "services/Links.h"

using namespace services;

TEST(Outside, EventsAreLinesAndLinksAreWebPages) {
  TestApp app;
  engine::Settings::Set("analyticsFile", "events.jsonl");
  Analytics::LogEvent({"spend", {{"level", int64_t(3)}, {"name", "a"}, {"name", "b"}}});
  std::string line;
  std::getline(std::ifstream(app.folder / "events.jsonl"), line);
  // Parameters are pairs in a list, so two of the same name both stay, in their order.
  EXPECT_EQ(line, R"({"event":"spend","parameters":[["level",3],["name","a"],["name","b"]]})");

  EXPECT_TRUE(Links::Open("https://talevora.example/terms"));
  for (const char* bad : {"file:///etc/passwd", "javascript:1", "; ls", ""}) EXPECT_FALSE(Links::Open(bad));
}

TEST(Outside, OnlyTheFirstTappedNotificationOpensItsLink) {
  TestApp app({{"Scenes/First.xml", "<Scene><VymFirebaseMessaging/></Scene>"}});
  vym::VymFirebaseMessaging::Instance()->SetupMessaging();
  std::pair<std::string, std::string> first{"open_url", "https://a.example"},
      last{"open_url", "https://b.example"};
  // The first message isn't tapped and the second has no data. The fourth has two links under one
  // key, of which the later is opened; the fifth is tapped as well but comes too late.
  for (const PushMessage& message :
       {PushMessage{{first}, false}, PushMessage{{}, true}, PushMessage{{{"open_url", ""}}, true},
        PushMessage{{first, last}, true}, PushMessage{{first}, true}}) {
    PushMessages::Deliver(message);
  }
  EXPECT_EQ(*Links::opened, std::vector<std::string>{last.second});
}
