/*
 * Records a place in the story when its command is entered, and leads from a saved key back into
 * the running flowcharts. SaveManager asks IsKnown whether a key still means anything, then uses
 * NotifyLoaded for the blocks that wait for it and Find for the command to go on after.
 */
#include "story/saves/SavePoint.h"

#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"
#include "flow/Flowchart.h"
#include "state/GameData.h"
#include "story/chats/ChatReturn.h"
#include "story/saves/SaveManager.h"

using namespace engine;
using flow::Block;

namespace vym {

void SavePoint::Describe(Description<SavePoint, Command>& it) {
  it.Fields(FIELD(isStartPoint), FIELD(resumeOnLoad), FIELD(customKey), FIELD(description), FIELD(fireEvent));
}
REGISTER(SavePoint);

void SavePoint::OnEnter() {
  // A point that ChatReturn passes is neither recorded nor saved again, but its event and the
  // commands after it still run.
  bool isNew = !ChatReturn::PassSavePoint();
  if (isNew) SaveManager::Instance().AddSavePoint(Key(), description);
  if (fireEvent) NotifyLoaded(Key());
  Continue();
  if (isNew) GameData::Save(true);
}

SavePoint* SavePoint::Find(const std::string& savePointKey) {
  for (SavePoint* point : Scenes::FindAll<SavePoint>()) {
    // Upper and lower case do not matter: "Intro" finds "intro". A point with resumeOnLoad off is
    // passed over, so its key is known only if a block waits for it.
    if (point->resumeOnLoad && Letters::Lower(point->Key()) == Letters::Lower(savePointKey)) return point;
  }
  return nullptr;
}

// Collects the blocks before any is started, so starting one cannot disturb the walk through the
// flowcharts.
static std::vector<Block*> WaitingFor(const std::string& savePointKey) {
  std::vector<Block*> waiting;
  for (flow::Flowchart* flowchart : flow::Flowchart::Active()) {
    for (Block* block : flowchart->Blocks()) {
      bool waits =
          block->when == Block::When::savePointLoaded && Contains(block->savePointKeys, savePointKey);
      if (waits) waiting.push_back(block);
    }
  }
  return waiting;
}

bool SavePoint::IsKnown(const std::string& savePointKey) {
  return Find(savePointKey) || !WaitingFor(savePointKey).empty();
}

bool SavePoint::NotifyLoaded(const std::string& savePointKey) {
  bool started = false;
  // StartExecution stands before the "or" on purpose: the other way round, the first block that
  // starts would keep the rest from starting.
  for (Block* block : WaitingFor(savePointKey)) started = block->StartExecution() || started;
  return started;
}

}  // namespace vym
