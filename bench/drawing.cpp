/*
 * Measures how long a frame takes to build and draw when one small picture changes, and when the
 * camera's size changes too. The scene is made here from flat pixels, so it needs no content
 * folder. The screen size is set first, then the hidden window opens and the app launches. The
 * inner block ends the app while its window still stands, and the data folder goes last.
 */
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/app/App.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/picture/Canvas.h"
#include "engine/picture/Image.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/picture/StageCamera.h"

using namespace engine;

namespace {

Sprite Picture(const char* name, int width, int height) {
  Pixels pixels{width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4, 200)};
  return Sprite::FromPixels(name, std::move(pixels));
}

// A place, two figures in layers, a panel with 40 small pictures, at 540 x 960 without a graphics card.
void DrawnFrame(benchmark::State& state, bool all) {
  state.SetLabel("at most 6 ms on idle cores");
  auto folder = std::filesystem::temp_directory_path() / ("talevora-bench-" + std::to_string(getpid()));
  std::filesystem::create_directories(folder);
  {
    Screen::Set({540, 960});
    Window window("bench", Window::Kind::Hidden);
    App::Launch({.dataFolder = folder.string(), .simulated = true});
    auto* camera = Node::Create("camera")->Add<StageCamera>();
    auto stand = [](const Sprite& sprite, Vec2 at) {
      auto* renderer = Node::Create(sprite.Name())->Add<SpriteRenderer>();
      renderer->SetSprite(sprite);
      renderer->node->SetLocalPosition(at);
      renderer->node->SetScale(0.4f);
    };
    stand(Picture("place", 1400, 2000), {});
    Sprite layer = Picture("figure", 700, 1700);
    // Even numbers stand left and odd ones right, so four layers lie on each other at either side.
    for (int i = 0; i < 8; ++i) stand(layer, {i % 2 ? 1.f : -1.f, -0.5f});
    Node* canvas = Node::Create("canvas")->Add<Canvas>()->node;
    Sprite small = Picture("small", 60, 60);
    Image* image = nullptr;
    for (int i = 0; i < 40; ++i) {
      image = Node::Create("image", canvas)->Add<Image>();
      image->SetSprite(small);
      image->node->SetSizeDelta({80, 80});
      // Rows of eight: picture 0 is at (-350, 0), picture 39 at (350, -400).
      image->node->SetAnchoredPosition({float(i % 8) * 100 - 350, float(i / 8) * -100});
    }
    // The first frame, with its one-time work, stays out of the measurement.
    App::Frame(1 / 60.0);
    for (auto _ : state) {
      // The alpha of the last picture is the memory between rounds: 1 becomes 0.5, and 0.5 becomes
      // 1 again, so no two frames in a row are the same.
      bool odd = image->Alpha() == 1;
      image->SetAlpha(odd ? 0.5f : 1);
      if (all) camera->SetSize(odd ? 4 : 3.99f);
      App::Frame(1 / 60.0);
      glFinish();
    }
    App::End();
  }
  std::filesystem::remove_all(folder);
}
BENCHMARK_CAPTURE(DrawnFrame, OneThingChanges, false)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(DrawnFrame, AllMoves, true)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
