#include "story/saves/SavePoint.h"

#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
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
  bool isNew = !ChatReturn::PassSavePoint();
  if (isNew) SaveManager::Instance().AddSavePoint(Key(), description);
  if (fireEvent) NotifyLoaded(Key());
  Continue();
  if (isNew) GameData::Save(true);
}

bool SavePoint::NotifyLoaded(const std::string& savePointKey) {
  bool started = false;
  for (flow::Flowchart* flowchart : flow::Flowchart::Active()) {
    for (Block* block : flowchart->Blocks()) {
      bool waits =
          block->when == Block::When::savePointLoaded && Contains(block->savePointKeys, savePointKey);
      if (waits) started = block->StartExecution() || started;
    }
  }
  return started;
}

}  // namespace vym
