/*
 * Measures text: laying out a new paragraph, and drawing frames in which a hundred labels stay the
 * same. The second also counts allocations, through the operator new below, which replaces the
 * usual one in the whole program. The counter is set to 0 just before the measured rounds and
 * divided by their number at the end.
 */
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <cstdlib>

#include "engine/TestApp.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/picture/Canvas.h"
#include "engine/text/Label.h"

using namespace engine;

static int64_t allocations = 0;
void* operator new(size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
// Memory from malloc must go back through free, so these two have to change together with operator
// new.
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace {

// A line of a story, 200 characters, as it is set for the first time.
void Paragraph(benchmark::State& state) {
  state.SetLabel("at most 100 us");
  TestApp app;
  std::string text =
      "The lighthouse had been dark for nine years. Mira climbed the stairs, slowly, one by one, with the "
      "letter in her hand. Who had written it? The light came on above her, and somebody said her name: "
      "Mira.";
  TextLayout layout;
  for (auto _ : state) {
    // Changing the first letter makes each text differ from the one before, so that a layout kept
    // from the last round would not fit.
    text.front() = text.front() == 'T' ? 'J' : 'T';
    layout.Read(text, {});
    layout.Place({900, 600});
  }
}
BENCHMARK(Paragraph)->Unit(benchmark::kMicrosecond);

// 100 labels that stay as they are, at 540 x 960 without a graphics card.
void UnchangedLabels(benchmark::State& state) {
  state.SetLabel("at most 2 ms, nothing allocated");
  Screen::Set({540, 960});
  Window window("bench", Window::Kind::Hidden);
  TestApp app;
  Node* canvas = Node::Create("canvas")->Add<Canvas>()->node;
  for (int i = 0; i < 100; ++i) {
    auto* label = Node::Create("label", canvas)->Add<Label>();
    label->SetText("A label with a text");
    label->node->SetSizeDelta({500, 60});
    // Two columns of 50: label 0 is at (-260, -880), label 99 at (260, 884).
    label->node->SetAnchoredPosition({i % 2 ? 260.f : -260.f, float(i / 2) * 36 - 880});
  }
  // The first frames set the texts and may allocate; they must be over before the count starts.
  app.Frames(3);
  allocations = 0;
  for (auto _ : state) {
    // No label is touched, so the frame is told that something changed.
    Node::MarkChanged();
    app.Frames();
    glFinish();
  }
  state.counters["allocations"] = benchmark::Counter(double(allocations), benchmark::Counter::kAvgIterations);
}
BENCHMARK(UnchangedLabels)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
