#include <gtest/gtest.h>

#include "engine/FilmServer.h"
#include "engine/TestApp.h"
#include "engine/video/VideoPlayer.h"

using namespace engine;
using Happened = VideoPlayer::MediaEvent;
using Mood = FilmServer::Mood;

namespace {

// A film of 12 seconds in six parts, watched in real time.
class VideoTest : public testing::Test {
 protected:
  TestApp app{{{"Scenes/First.xml", R"(<Scene><Canvas><VideoPlayer anchor="fill"/></Canvas></Scene>)"}},
              false};
  FilmServer server{TALEVORA_BUILT "/../film"};
  VideoPlayer* player = Scenes::Find<VideoPlayer>();
  std::vector<Happened> told;
  double longestStep = 0;  // by which the picture went on, also after a wait

  VideoTest() {
    player->happened.Add({player, [this](Happened what) { told.push_back(what); }});
  }

  void Watch(const std::string& name = "/master.m3u8", double from = 0) {
    player->OpenMedia(server.root + name, from);
    player->Play();
  }
  bool WasTold(Happened what) const { return std::ranges::find(told, what) != told.end(); }
  template <class Holds>
  bool Until(const Holds& holds, double longest = 30) {
    for (double waited = 0; waited < longest; waited += 0.01) {
      if (holds()) return true;
      double before = player->Time();
      app.Frames(1, 0.01);
      if (!player->IsSeeking()) longestStep = std::max(longestStep, player->Time() - before);
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    return false;
  }
  static double UsedMegabytes() {
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / 1e6;
  }
  bool UntilTold(Happened what) {
    return Until([&] { return WasTold(what); });
  }
};

}  // namespace

TEST_F(VideoTest, IsWatchedToItsEnd) {
  Watch();
  ASSERT_TRUE(UntilTold(Happened::FirstFrameReady));
  EXPECT_NEAR(player->Duration(), 12, 0.2);
  ASSERT_TRUE(Until([&] { return player->Time() > 0.3; }));

  player->Pause();
  Until([] { return false; }, 0.3);
  double held = player->Time();
  Until([] { return false; }, 0.3);
  EXPECT_EQ(player->Time(), held);

  player->Play();
  player->Seek(11);
  EXPECT_EQ(player->Time(), 11);
  ASSERT_TRUE(UntilTold(Happened::FinishedSeeking));
  EXPECT_FALSE(WasTold(Happened::FinishedPlaying));
  ASSERT_TRUE(UntilTold(Happened::FinishedPlaying));
  EXPECT_FALSE(WasTold(Happened::Error));
}

TEST_F(VideoTest, GoesOnAtTheSameSecondWhenTheServerComesBack) {
  for (Mood mood : {Mood::Stalls, Mood::Drops}) {
    told.clear();
    longestStep = 0;
    server.moodBeginsWith = "3.ts";
    server.mood = mood;
    Watch("/master.m3u8", 5);
    ASSERT_TRUE(UntilTold(Happened::Stalled));
    EXPECT_GE(player->Time(), 5);
    EXPECT_LT(player->Time(), 6.1);
    server.mood = Mood::Serves;
    ASSERT_TRUE(Until([&] { return player->Time() > 6.5; }));
    EXPECT_LT(longestStep, 0.5);
    EXPECT_FALSE(WasTold(Happened::Error));
  }
}

// FILMS=50 for a long evening (tools/soak).
TEST_F(VideoTest, ManyFilmsLeaveNothingBehind) {
  const char* asked = std::getenv("FILMS");
  int films = asked ? std::atoi(asked) : 5;
  double before = 0;
  for (int film = 1; film <= films; ++film) {
    told.clear();
    player->OpenMedia("file://" TALEVORA_BUILT "/../film/master.m3u8");
    player->Play();
    ASSERT_TRUE(UntilTold(Happened::FirstFrameReady));
    player->Seek(11.7);
    ASSERT_TRUE(UntilTold(Happened::FinishedPlaying));
    if (film == 3) before = UsedMegabytes();  // by then all is loaded that stays
  }
  player->CloseMedia();
  RecordProperty("megabytes", int(UsedMegabytes() - before));
#if !__has_feature(address_sanitizer)  // it keeps for a while what is freed
  EXPECT_LT(UsedMegabytes() - before, 15);
#endif
}

TEST_F(VideoTest, WhatIsNotThereIsAnError) {
  Watch("/another.m3u8");
  EXPECT_TRUE(UntilTold(Happened::Error));
}
