/*
 * Plays through the real game in a hidden window and fails wherever the picture flashes during a
 * change of screen. One component measures the light and contrast of each finished frame, and the
 * test walks from the title to a story and back, looking through the measurements after each step.
 * The steps build on one another: each starts on the screen where the one before has ended.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "Game.h"
#include "dressup/avatar/SelectionUIScript.h"
#include "engine/app/Clock.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/picture/Drawing.h"
#include "engine/tree/Component.h"
#include "engine/tree/Scenes.h"

using namespace engine;
using namespace vym;

namespace {

// Looks at every frame.
class Eye : public Component {
 public:
  struct Sight {
    float light = 0, contrast = 0;  // from 0 to 1
  };
  std::vector<Sight> seen;

  // Frames that turn dark or empty at once, and are back before anybody knows what it was.
  std::vector<size_t> Flashes() const {
    // A flash is a drop of at least 0.08 from one frame to the next that is made good, to within
    // 0.04, in one of the twelve frames after it. With light at 0.5, 0.3, 0.5 the middle frame is
    // reported; 0.5, 0.3, 0.3 and so on is a lasting change and is not. A frame that loses both
    // light and contrast is listed twice.
    std::vector<size_t> flashes;
    for (size_t i = 0; i + 1 < seen.size(); ++i) {
      for (float Sight::*part : {&Sight::light, &Sight::contrast}) {
        if (seen[i].*part - seen[i + 1].*part < 0.08f) continue;
        for (size_t j = i + 2; j < std::min(seen.size(), i + 14); ++j) {
          if (seen[j].*part < seen[i].*part - 0.04f) continue;
          flashes.push_back(i + 1);
          break;
        }
      }
    }
    return flashes;
  }

 protected:
  void Started() override { Start(Watch()); }

 private:
  Task Watch() {
    Pixels picture;
    while (true) {
      // The picture is complete only at the end of the frame; filmed earlier, it could lack what
      // is still to be drawn.
      co_await EndOfFrame();
      Drawing::Film(picture);
      double sum = 0, squares = 0;
      size_t count = picture.rgba.size() / 4;
      for (size_t i = 0; i < picture.rgba.size(); i += 4) {
        // The three colours of a pixel add up to 765 at most, so white gives 1 and black 0. Alpha
        // is left out.
        double light = double(picture.rgba[i] + picture.rgba[i + 1] + picture.rgba[i + 2]) / 765;
        sum += light, squares += light * light;
      }
      double mean = sum / double(count);
      // Contrast is the standard deviation of the light: 0 for an even picture, 0.5 for one that
      // is half black and half white. Rounding can push the difference just below zero, where the
      // root would not be a number, hence the max.
      seen.push_back({float(mean), float(std::sqrt(std::max(0., squares / double(count) - mean * mean)))});
      // For whoever wants to see it.
      if (const char* folder = getenv("FILM")) {
        // FILM names a folder that must exist already, since opening a file doesn't create one.
        // Five digits keep the pictures in order when sorted by name.
        std::ofstream(fmt::format("{}/{:05}.png", folder, Clock::Frame()), std::ios::binary)
            << picture.EncodePng();
      }
    }
  }
};

}  // namespace

TEST(MotionTest, NoScreenFlashesWhenItComesOrGoes) {
  Screen::Set({135, 240});
  Window window("test", Window::Kind::Hidden);
  Game game;
  game.SetScreen(Screen::Size());
  game.Launch();
  game.WaitFor("IntroScreen");
  game.Run(1);
  Node* node = Node::Create("eye");
  // The steps below change scenes, and the eye has to go on watching through each change.
  Scenes::Survive(node);
  Eye* eye = node->Add<Eye>();

  const std::pair<const char*, std::function<void()>> ways[] = {
      {"from the title home", [&] { game.Tap("play"), game.WaitFor("_StoriesSelection"); }},
      {"a box comes", [&] { game.Tap("settings"); }},
      {"and goes", [&] { game.Back(); }},
      {"a story's page", [&] { game.Tap("Story12"); }},
      {"the chapter's card", [&] { game.Tap("Play"); }},
      {"its first picture", [&] { game.WaitFor("Story12"), game.Run(3.5); }},
      {"the looks screen",
       [&] {
         // The story has to be tapped forward until the looks screen turns up, so the condition
         // itself taps while it isn't there.
         game.RunUntil(
             [&] {
               if (!Scenes::Find<SelectionUIScript>()) game.Tap("continueButton");
               return Scenes::Find<SelectionUIScript>();
             },
             30, "the looks screen");
       }},
      {"and back", [&] { Scenes::Find<SelectionUIScript>()->SubmitHandler(); }},
      {"home again", [&] { game.Tap("saveExit"), game.WaitFor("_StoriesSelection"); }},
  };
  for (const auto& [what, go] : ways) {
    // Starting afresh makes the reported frame numbers count from the beginning of this step.
    eye->seen.clear();
    go();
    // A flash is recognised only by the frames that follow it, so the watching goes on a little
    // after the step has arrived.
    game.Run(0.6);
    for (size_t frame : eye->Flashes())
      ADD_FAILURE() << what << ": frame " << frame << " of " << eye->seen.size();
  }
}
