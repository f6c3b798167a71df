#include "minigames/words/OlderSave.h"

#include "engine/app/Contains.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Record.h"
#include "minigames/words/WordLevels.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym::WordConnect {

namespace {
constexpr const char* fileName = "save.json";

struct Older {
  struct Play {
    bool completed = false;
    RECORD(completed)
  };
  struct Level {
    std::string id;
    Play data;
    RECORD(id, data)
  };
  std::optional<int> last_completed_level_number, version, coins, game_points;
  std::vector<Level> levels;
  RECORD(last_completed_level_number, version, coins, game_points, levels)

  // Another file may bear the same name.
  bool IsOurs() const { return last_completed_level_number || coins || game_points || !levels.empty(); }

  // Before version 2 the completed levels count, wherever they stand by now.
  int LastCompleted() const {
    int last = last_completed_level_number.value_or(0);
    if (version == 2 || std::ranges::none_of(levels, &Play::completed, &Level::data)) return last;
    last = 0;
    for (const Level& level : levels) {
      const LevelData* known = level.data.completed ? Catalogue::Find(level.id) : nullptr;
      if (known) last = std::max(last, known->GameLevelNumber);
    }
    return last;
  }
};
}  // namespace

void OlderSave::MoveOver() {
  auto content =
      DataFiles::Read(fileName, [](const std::string& text) { return ParseRecord<Older>(text).has_value(); });
  auto older = ParseRecord<Older>(content.text);
  if (!older || !older->IsOurs()) return;
  auto& last = GameConstants::LastCompletedWordConnectLevel;
  last = std::clamp(older->LastCompleted(), *last, std::max(*last, Catalogue::LevelCount()));
  GameData::Save(true);
  DataFiles::Delete(fileName);
}

}  // namespace vym::WordConnect
