#include "engine/app/Window.h"

#include <gtest/gtest.h>

#include <fstream>
#include <thread>

#include "Desktop.h"
#include "Game.h"
#include "engine/Finger.h"
#include "engine/picture/Drawing.h"

using namespace engine;

namespace {

// Mean colours of the places that a picture consists of: breath, blinking and falling hearts hardly change
// them.
std::vector<Color> Places(const Pixels& picture) {
  constexpr int step = 20;  // pixels
  std::vector<Color> places;
  for (int top = 0; top + step <= picture.height; top += step) {
    for (int left = 0; left + step <= picture.width; left += step) {
      int sum[3] = {};
      for (int i = 0; i < step * step; ++i) {
        const uint8_t* pixel = picture.At(left + i % step, top + i / step);
        for (int part = 0; part < 3; ++part) sum[part] += pixel[part];
      }
      constexpr float all = 255 * step * step;
      places.push_back({float(sum[0]) / all, float(sum[1]) / all, float(sum[2]) / all});
    }
  }
  return places;
}

bool AreAlike(const std::vector<Color>& one, const std::vector<Color>& other, float mayDiffer) {
  auto differ = [](const Color& a, const Color& b) {
    return std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) > 0.3f;
  };
  int different = 0;
  for (size_t i = 0; i < std::min(one.size(), other.size()); ++i) different += differ(one[i], other[i]);
  return one.size() == other.size() && float(different) <= mayDiffer * float(one.size());
}

std::string Save(const Pixels& picture, const char* name) {
  auto file = std::filesystem::temp_directory_path() / name;
  std::ofstream(file, std::ios::binary) << picture.EncodePng();
  return file;
}

}  // namespace

// All other tests do without a window. Here the game is started as players start it, and goes on by mouse.
// What it should look like, the same game on simulated time says: it is ahead, and keeps some moments of each
// screen.
TEST(WindowTest, ShowsANewPlayerAllFromTheLoadingScreenToTheFirstLine) {
  Window still("test", Window::Kind::Still);
  Game game;
  game.greets = game.asksForConsent = true;
  game.SetScreen({540, 960});
  game.Launch();
  game.Run(1);
  Drawing::Picture();  // the first one takes longest
  Desktop desktop({TALEVORA_BUILT "/../talevora", "--screen", "540x960"}, Screen::Size());

  struct {
    const char *screen, *tapped;
    double seconds;           // until it is there
    float mayDiffer = 0.01f;  // of its places; the first stories stand in any order
  } steps[] = {{"the loading screen", nullptr, 0},
               {"the title", nullptr, 1},
               {"the question about ads", "play", 2},
               {"the first stories", "Don’t allow", 1, 0.75f},
               {"home", "closeBtn", 1},
               {"a story's page", "Story155", 1},
               {"its first line", "Play", 6}};
  std::vector<std::vector<Color>> before, moments;
  for (const auto& step : steps) {
    Vec2 click;
    if (step.tapped) {
      game.Tap(step.tapped);
      click = Input::Current().at;
      desktop.Click(click);
    }
    game.Run(step.seconds);
    before = std::exchange(moments, {});
    for (int waits = 1;; ++waits) {
      std::vector<Color> seen = Places(desktop.Picture());
      auto isSeen = [&](const auto& moment) { return AreAlike(seen, moment, step.mayDiffer); };
      if (std::ranges::any_of(moments, isSeen)) break;
      ASSERT_LT(waits, 150) << step.screen << " looks like " << Save(desktop.Picture(), "seen.png")
                            << ", not like " << Save(Drawing::Picture(), "wanted.png");
      if (moments.size() < 20) {
        moments.push_back(Places(Drawing::Picture()));
        game.Run(0.3);
      }
      // What has only just come takes no taps yet.
      if (step.tapped && waits % 10 == 0 && std::ranges::any_of(before, isSeen)) desktop.Click(click);
      std::this_thread::sleep_for(std::chrono::milliseconds(100));
    }
  }
}
