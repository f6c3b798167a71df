// A chapter of 500 lines, read from its first to its last with every tap and answer: under a second.
#include <benchmark/benchmark.h>

#include "chapter/play/StoryScript.h"
#include "engine/Finger.h"
#include "engine/TestApp.h"
#include "flow/Flowchart.h"
#include "flow/NarrativeLog.h"
#include "start/VymFirebaseInitialize.h"
#include "story/menus/MenuOption.h"

using namespace engine;

// 20 blocks, B0 to B19. The number of lines must be a multiple of linesOfBlock, else the last
// block would not be closed.
constexpr int lines = 500, linesOfBlock = 25;

// Used for writing the chapter and for checking the log, so both agree on each text.
static std::string Said(int line) {
  return fmt::format("Line {} of them all, and it has some words to say.", line);
}

// Builds the scene as text. Each block has 25 lines, then adds to a variable, tests it and offers
// two answers; both lead to the next block.
static std::string Chapter() {
  std::string blocks;
  for (int line = 1; line <= lines; ++line) {
    int block = (line - 1) / linesOfBlock;
    if (line % linesOfBlock == 1)
      blocks += fmt::format("<Block name='B{}' when='{}'>", block, block ? "called" : "start");
    const char* side = line % 2 ? "left" : "right";
    blocks += fmt::format("<SayDialogEdit character='{}' other='{}' placement='{}'>{}</SayDialogEdit>",
                          line % 2 ? "Maya" : "Noah", line % 2 ? "Noah" : "Maya", side, Said(line));
    if (line % linesOfBlock != 0) continue;
    blocks +=
        "<SetVariable variable='trust' to='Add' value='1'/><If variable='trust' is='GreaterThan' value='0'/>";
    // The last block offers no answer, which is how the reading comes to its end. The variable
    // starts at 0 and grows before each test, so the test always holds and the answers always
    // show.
    if (line < lines) {
      blocks += fmt::format(
          "<MenuEdit targetBlock='B{0}'>On</MenuEdit><MenuEdit targetBlock='B{0}'>Away</MenuEdit>",
          block + 1);
    }
    blocks += "<End/></Block>";
  }
  return R"(
<Scene>
  <StageCamera name="Camera"/><View name="Center"/>
  <Node name="Characters" tag="CharactersTag">
    <Use template="Story/Person" person="Maya"/><Use template="Story/Person" person="Noah"/>
  </Node>
  <Use template="Story/DialogBoxes"/>
  <StoryScript name="Story"><also><CharacterManagement/></also></StoryScript>
  <Flowchart name="Evening"><set field="variables">{"trust": 0}</set>)" +
         blocks + "</Flowchart></Scene>";
}

static void ReadAChapter(benchmark::State& state) {
  state.SetLabel("at most 1000 ms");
  for (auto _ : state) {
    state.PauseTiming();
    // A new app for each round, so that no round finds the log or the scene of the one before.
    // Building it and the text is not timed.
    TestApp app;
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    vym::VymFirebaseInitialize::IsFirebaseInited = true;
    app.Put("Scenes/Story155.xml", Chapter());
    state.ResumeTiming();
    Scenes::Load("Story155");
    app.Frames(2);
    // A block may be over while its answers still wait for a tap, so both are asked.
    while (flow::Flowchart::Active()[0]->HasExecutingBlocks() || Scenes::Find<vym::MenuOption>()) {
      auto* answer = Scenes::Find<vym::MenuOption>();
      // Whichever answer is found will do. Without one, the tap on the screen moves the talk on.
      Finger::Tap(answer ? Finger::On(answer->node) : Vec2{540, 1000});
    }
    state.PauseTiming();
    const auto& log = flow::NarrativeLog::GetLines();
    for (int line = 1; line <= lines; ++line) {
      // The size is compared first, so a log that is too short is not read past its end.
      if (log.size() != lines || log[size_t(line - 1)].text != Said(line))
        state.SkipWithError("not what was written");
    }
    state.ResumeTiming();
  }
}
BENCHMARK(ReadAChapter)->Unit(benchmark::kMillisecond);
