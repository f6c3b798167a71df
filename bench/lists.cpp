/*
 * Measures a long ListView that scrolls in every frame, with and without drawing. Roll does the
 * work for both benchmarks: it builds the list from a template, moves it on by a fixed step each
 * round and counts how often a row is filled. That count shows whether rows are filled as they
 * come in or far more often.
 */
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <optional>

#include "engine/TestApp.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/text/Label.h"
#include "engine/widgets/ListView.h"

using namespace engine;

namespace {

// A list of 1,000 rows rolls by, a new row comes in with nearly every frame.
void Roll(benchmark::State& state, bool drawn) {
  // Declared before the app, so it is destroyed after it; without drawing it stays empty.
  std::optional<Window> window;
  if (drawn) {
    Screen::Set({540, 960});
    window.emplace("bench", Window::Kind::Hidden);
  }
  TestApp app;
  Node* canvas = Template::Parse(R"(<Canvas><Image anchor="fill"/><ListView size="1000 1600" spacing="10">
      <Node name="content" anchor="fill-top" pivot="0.5 1">
        <HorizontalGroup name="row" size="1000 180" spacing="20" align="MiddleLeft">
          <Button name="picture" size="160 160"><also><Image sprite="UI/Panel"/></also></Button>
          <VerticalGroup name="texts" size="600 160">
            <Label size="600 60" color="#3b1f33" text="The lighthouse"/>
            <Label size="600 40" color="#3b1f33" text="Nobody has lit it for nine years" fontSize="32"/>
          </VerticalGroup>
          <Toggle size="80 80"><Image name="mark" sprite="UI/CheckOn"/></Toggle>
        </HorizontalGroup></Node></ListView></Canvas>)",
                                 "list")
                     .Instantiate();
  auto* list = canvas->GetBelow<ListView>();
  int filled = 0;
  // The row passed in may have shown another story before, so the text is set on each call.
  list->Show(1000, {list, [&filled](Node* row, int index) {
                      ++filled;
                      row->Find("texts")->Child(0)->Get<Label>()->SetText(fmt::format("Story {}", index));
                    }});
  float offset = 0;
  for (auto _ : state) {
    // A row with its spacing takes 190, so a step of 150 brings a new one in about four frames of
    // five. After 1,000 steps it starts again at 0, well before the end of the list at about
    // 190,000.
    offset = std::fmod(offset + 150, 150000.f);
    list->SetOffset({0, offset});
    app.Frames();
    if (drawn) glFinish();
  }
  // Divided by the number of rounds: the fillings for one frame.
  state.counters["rows"] = benchmark::Counter(filled, benchmark::Counter::kAvgIterations);
}

void LongList(benchmark::State& state) {
  state.SetLabel("at most 500 us");
  Roll(state, false);
}
BENCHMARK(LongList)->Unit(benchmark::kMicrosecond);

// At 540 x 960 without a graphics card.
void LongListDrawn(benchmark::State& state) {
  state.SetLabel("at most 16 ms");
  Roll(state, true);
}
BENCHMARK(LongListDrawn)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
