/*
 * Checks by ear how the story's music changes: one piece fades out before the next begins, and
 * volume, stopping and playing may overlap without one losing the other.
 */
#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "engine/sound/Listener.h"
#include "flow/MusicManager.h"

using namespace engine;
using flow::MusicManager;

namespace {
std::string Heard() { return fmt::format("{}", fmt::join(Listener::Heard(), " ")); }
}  // namespace

TEST(StoryMusic, GoesFromPieceToPieceThroughSilence) {
  TestApp app;
  MusicManager& music = MusicManager::Instance();
  auto play = [&](const char* name) { music.PlayMusic(Sound::FromPath(name), true, 1); };
  play("Music/Calm");
  app.Run(1.1);
  EXPECT_EQ(Heard(), "Calm");
  play("Music/Tension");
  app.Run(0.4);
  EXPECT_EQ(Heard(), "Calm") << "fades out first";
  music.SetAudioVolume(0.5f, 0.1f);
  app.Run(0.3);
  EXPECT_EQ(Heard(), "Tension") << "a change of the volume doesn't hold it up";

  music.SetAudioVolume(0, 0.5f);
  app.Run(0.6);
  EXPECT_EQ(Heard(), "");
  play("Music/Calm");
  app.Run(1.1);
  EXPECT_EQ(Heard(), "") << "a game lies over the story";
  music.SetAudioVolume(1, 0.5f);
  app.Run(0.1);
  // The piece was exchanged while the volume was 0, so the first sound to return is already Calm
  // and not Tension.
  EXPECT_EQ(Heard(), "Calm");

  music.StopMusic();
  play("Music/Calm");
  app.Run(1.1);
  EXPECT_EQ(Heard(), "Calm") << "the next chapter begins as this one ended";
  music.StopMusic();
  app.Run(1.1);
  EXPECT_EQ(Heard(), "");
}
