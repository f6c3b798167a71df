#include <benchmark/benchmark.h>

#include "engine/ListView.h"
#include "engine/TestApp.h"

using namespace engine;

namespace {

// At most 0.5 ms: a list of 1,000 rows rolls by, a new row comes in with nearly every frame.
void LongList(benchmark::State& state) {
  TestApp app;
  Node* canvas = Template::Parse(R"(<Canvas><ListView size="1000 1600" spacing="10">
      <Node name="content" anchor="fill-top" pivot="0.5 1">
        <HorizontalGroup name="row" size="1000 180" spacing="20" align="MiddleLeft">
          <Button name="picture" size="160 160"/>
          <VerticalGroup name="texts" size="600 160"><Node size="600 60"/><Node size="600 40"/></VerticalGroup>
          <Toggle size="80 80"><Node name="mark"/></Toggle>
        </HorizontalGroup></Node></ListView></Canvas>)",
                                 "list")
                     .Instantiate();
  auto* list = canvas->GetBelow<ListView>();
  int filled = 0;
  list->Show(1000, {list, [&filled](Node* row, int) {
                      ++filled;
                      row->Find("texts")->Child(0)->SetSize({float(filled % 600), 60});
                    }});
  float offset = 0;
  for (auto _ : state) {
    offset = std::fmod(offset + 150, 150000.f);
    list->SetOffset({0, offset});
    app.Frames();
  }
  if (filled < 9) state.SkipWithError("no rows came in");
}
BENCHMARK(LongList)->Unit(benchmark::kMicrosecond);

}  // namespace
