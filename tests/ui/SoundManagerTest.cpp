/*
 * Checks what a player hears, from the music in the background to the sound of a single touch and
 * the setting that silences the game. The music is followed through the AudioSource on the
 * manager's own node, with the app run for set times so that fades and tracks can pass. Touches
 * are real taps on a small canvas, compared with what the Listener has heard.
 */
#include "ui/SoundManager.h"

#include <gtest/gtest.h>

#include "engine/Finger.h"
#include "engine/TestApp.h"
#include "engine/sound/Listener.h"
#include "engine/template/Template.h"
#include "engine/tree/Node.h"
#include "state/Saved.h"

using namespace engine;
using namespace vym;

class SoundManagerTest : public testing::Test {
 protected:
  SoundManagerTest()
      : app({{"Scenes/First.xml",
              R"(<Scene><SoundManager musicTrack='Postcard,Missing,Garden'><also><AudioSource/></also>
               <AudioSource name='coinCollection' clip='Sounds/CoinSplash'/>
               <AudioSource name='coinCollectCompletion' clip='Sounds/CoinComplete'/></SoundManager></Scene>)"}}) {
  }
  // The instance comes from the First scene in the fixture, so the app must have loaded that
  // before this is called.
  SoundManager& Manager() { return *SoundManager::Instance(); }
  AudioSource& Music() { return *Manager().node->Get<AudioSource>(); }
  TestApp app;
};

TEST_F(SoundManagerTest, MusicGoesFromTrackToTrackAndWaitsWhileItIsPaused) {
  Manager().Initialize();
  EXPECT_EQ(Music().clip.Name(), "Postcard");
  // The music has reached full volume after 1.1, and after a pause it needs no longer than that to
  // fall silent.
  app.Run(1.1);
  EXPECT_EQ(Music().volume, 1);

  Manager().PauseMusic();
  app.Run(0.5);
  // Only 0.5 has passed, so the fading out is still under way and has to be called off. The 2 that
  // follow would be enough for it to finish.
  Manager().ResumeMusic();
  app.Run(2);
  EXPECT_TRUE(Music().IsPlaying()) << "the pause was taken back in time";

  Manager().PauseMusic();
  app.Run(1.1);
  EXPECT_FALSE(Music().IsPlaying());
  // A whole track's length goes by in the pause, and the next track must not start meanwhile. It
  // comes after the music is resumed.
  app.Run(Music().clip.Seconds());
  EXPECT_EQ(Music().clip.Name(), "Postcard");
  Manager().ResumeMusic();
  app.Run(1.1);
  EXPECT_EQ(Music().clip.Name(), "Garden") << "a missing track is passed over";
  EXPECT_EQ(Music().volume, 1);
}

TEST_F(SoundManagerTest, ATouchHasOneSound) {
  Node* canvas = Template::Parse(R"(<Canvas>
    <Button name="plain" size="99 99" at="0 600"/>
    <Toggle name="switch" size="99 99" at="0 400"/>
    <Button name="answer" size="99 99" at="0 200" sound="Pop"/>
    <Button name="quiet" size="99 99" sound="none"/>
    <Button name="opens" size="99 99" at="0 -200" click="question.Show"/>
    <Button name="broken" size="99 99" at="0 -400" interactable="false"/>
    <Popup name="question"/></Canvas>)",
                                 "test")
                     .Instantiate();
  app.Frames();
  for (auto [name, heard] : {std::pair{"plain", "Tap"},
                             {"switch", "Tick"},
                             {"answer", "Pop"},
                             {"quiet", ""},
                             {"opens", "Open"},
                             {"broken", ""}}) {
    Finger::Tap(canvas->FindBelow(name));
    // The whole list is compared, so a second sound would fail too: the button that opens a popup
    // gives Open alone, not Tap and Open.
    EXPECT_EQ(fmt::format("{}", fmt::join(Listener::Heard(), " ")), heard) << name;
    app.Run(2);
  }
}

TEST_F(SoundManagerTest, ThePlayerHearsWhatTheSettingSays) {
  // Off comes first, so that on has to bring the volume back up from 0 and can't pass merely
  // because it was never lowered.
  for (auto [setting, volume] : {std::pair{"off", 0.f}, {"on", 1.f}}) {
    In(Store::Synced).SetString("ingamesound", setting);
    SoundManager::ApplySetting();
    EXPECT_EQ(Listener::Volume(), volume);
  }
}
