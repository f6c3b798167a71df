#include <gtest/gtest.h>

#include <cstdlib>

#include "TestApp.h"
#include "engine/app/Background.h"
#include "engine/app/Clock.h"
#include "engine/files/Resources.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Listener.h"
#include "engine/sound/Mixer.h"

using namespace engine;

namespace {
AudioSource* Source() { return Node::Create("source")->Add<AudioSource>(); }

std::string Rain() { return Resources::Find("Sounds/Rain", {".ogg"})->bytes; }

// All samples of a stream, or as many as these.
std::vector<float> Heard(SoundStream& stream, size_t most = 10'000'000) {
  std::vector<float> all;
  for (size_t count = 1; count > 0 && all.size() < most;) {
    std::vector<float> part(std::min<size_t>(2046, most - all.size()));
    count = stream.Read(part);
    all.insert(all.end(), part.begin(), part.begin() + ptrdiff_t(count));
  }
  return all;
}
}  // namespace

TEST(Sounds, GoOnInSilenceAndEndWhenTheyWould) {
  TestApp app;
  EXPECT_FALSE(Sound::FromPath("Sounds/NoSuchSound"));
  AudioSource* source = Source();
  source->clip = Sound::FromPath("Sounds/Phone");
  ASSERT_EQ(source->clip.Name(), "Phone");
  ASSERT_NEAR(source->clip.Seconds(), 3.4, 0.1);

  source->Play();
  app.Run(2);
  EXPECT_NEAR(source->SecondsLeft(), 1.4, 0.1);
  source->Pause();
  app.Run(5);
  EXPECT_FALSE(source->IsPlaying());
  source->UnPause();
  Listener::Pause(true);
  app.Run(5);
  EXPECT_TRUE(source->IsPlaying()) << "what holds all sound does not end any";
  Listener::Pause(false);
  app.Run(1.5);
  EXPECT_FALSE(source->IsPlaying());

  source->loop = true;
  source->Play();
  source->FadeTo(0, 1);
  app.Run(9);
  EXPECT_TRUE(source->IsPlaying());
  EXPECT_EQ(source->volume, 0);
  source->node->SetActive(false);
  EXPECT_FALSE(source->IsPlaying());
}

// The device that swallows all takes the place of a real one.
TEST(Sounds, AreUnpackedPlayedAndGivenBackWithADevice) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  setenv("DBUS_SESSION_BUS_ADDRESS", "disabled:", 1);  // SDL asks for it, and libdbus looking for one leaks
  TestApp app({{"Scenes/First.xml", "<Scene/>"}}, false);
  AudioSource* source = Source();
  source->clip = Sound::FromPath("Sounds/Phone");
  source->Play();
  for (int i = 0; i < 40; ++i)
    source->PlayOneShot(Sound::FromPath("Sounds/Tap"), 0.5f);  // more than are heard
  Background::Settle();
  app.Run(1);
  EXPECT_TRUE(source->IsPlaying());
  Listener::SetVolume(0);
  source->Play();
  DestroyNow(source->node);
  Background::Settle();
  app.Run(0.1);
}

TEST(Sounds, GoRoundWithoutMissingASample) {
  TestApp app;
  SoundStream once(Rain(), false), round(Rain(), true);
  std::vector<float> all = Heard(once);
  EXPECT_EQ(all.size(), size_t(2 * SoundStream::rate * 8)) << "as long as the score says";
  std::vector<float> twice = Heard(round, 2 * all.size() + 5000);
  for (size_t i = 0; i < twice.size(); ++i) ASSERT_EQ(twice[i], all[i % all.size()]) << i;
  EXPECT_THROW(SoundStream("no sound", false), std::runtime_error);
}

TEST(Sounds, ChangePauseAndEndWithoutAJump) {
  TestApp app;
  SoundStream alone(Rain(), false);
  std::vector<float> all = Heard(alone);
  Mixer mixer;
  auto track = std::make_shared<Mixer::Track>();
  track->stream = std::make_unique<SoundStream>(Rain(), false);
  mixer.Play(track);

  // How loud each moment is at its beginning and its end.
  size_t at = 0;
  auto moment = [&] {
    std::vector<float> mixed(2048);
    mixer.Mix(mixed);
    auto share = [&](size_t from) {
      double heard = 0, there = 0;
      for (size_t i = from; i < from + 64; ++i) heard += std::abs(mixed[i]), there += std::abs(all[at + i]);
      return heard / there;
    };
    return std::pair(share(0), share(mixed.size() - 64));
  };
  auto expect = [&](double first, double last, const char* what) {
    auto [begins, ends] = moment();
    EXPECT_NEAR(begins, first, 0.05) << what;
    EXPECT_NEAR(ends, last, 0.05) << what;
  };
  expect(1, 1, "as it is, from its first sample on");
  at += 2048;
  track->volume = 0.4f;
  expect(1, 0.4, "softer");
  at += 2048;
  track->holds = true;
  expect(0.4, 0, "fades out to pause");
  at += 2048;
  expect(0, 0, "waits");
  track->holds = false;
  expect(0, 0.4, "goes on where it was");
  at += 2048;
  track->stops = true;
  expect(0.4, 0, "fades out to end");
  EXPECT_EQ(track.use_count(), 1) << "and is given back";
}
