#include <gtest/gtest.h>

#include <cstdlib>

#include "TestApp.h"
#include "engine/app/Background.h"
#include "engine/app/Clock.h"
#include "engine/sound/AudioSource.h"

using namespace engine;

namespace {
AudioSource* Source() { return Node::Create("source")->Add<AudioSource>(); }
}  // namespace

TEST(Sounds, GoOnInSilenceAndEndWhenTheyWould) {
  TestApp app;
  EXPECT_FALSE(Sound::FromPath("Sounds/NoSuchSound"));
  AudioSource* source = Source();
  source->clip = Sound::FromPath("Sounds/Phone");
  ASSERT_EQ(source->clip.Name(), "Phone");
  ASSERT_NEAR(source->clip.Seconds(), 3.3, 0.1);

  source->Play();
  app.Run(2);
  EXPECT_NEAR(source->SecondsLeft(), 1.3, 0.1);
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
