#include "story/chats/ChatReturn.h"

#include "engine/app/Contains.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "story/lines/Say.h"
#include "story/saves/SaveManager.h"

using namespace engine;
using flow::CatchUp;

namespace vym {

namespace {

struct Way {
  std::vector<std::string> ahead;   // what was read and has not come yet
  std::string restorePoint;         // the last line that is passed over
  std::vector<size_t> readAtPoint;  // how much had been read at each save point
};
PerLaunch<Way> way;

const std::vector<std::string>& Read() {
  return SaveManager::Instance().GetChatSaveData(GameConstants::GetCurrentChatSaveDataID()).saveKeys;
}

bool Exists(const std::string& lineId) {
  return std::ranges::any_of(Scenes::FindAll<Say>(Hidden::Too),
                             [&](const Say* line) { return line->GetStandardId() == lineId; });
}

}  // namespace

void ChatReturn::Begin() {
  *way = {};
  CatchUp::isOn = false;
  if (!GameConstants::IsChatStory()) return;
  way->ahead = Read();
  CatchUp::isOn = !way->ahead.empty();
  std::string last =
      SaveManager::Instance().GetChatDialogueRestorePoint(GameConstants::GetCurrentChatSaveDataID());
  // A newer version of the story may no longer have that line: then nothing would ever be shown again.
  if (Exists(last)) way->restorePoint = last;
}

// What has not come by then is no longer part of the story.
void ChatReturn::End() {
  CatchUp::isOn = false;
  way->ahead.clear();
}

ChatReturn::Line ChatReturn::Meet(const std::string& lineId) {
  if (IsOn() && !Contains(Read(), lineId)) End();
  if (!IsOn()) return Line::New;
  std::erase(way->ahead, lineId);
  if (way->restorePoint.empty()) return Line::Recent;
  if (lineId == way->restorePoint) way->restorePoint.clear();
  return Line::LongAgo;
}

bool ChatReturn::GivesAgain(const std::string& answerId, const std::vector<std::string>& asked) {
  if (!IsOn()) return false;
  auto isAnswer = [](const std::string& key) { return key.starts_with("MENU."); };
  if (std::ranges::none_of(way->ahead, isAnswer)) return End(), false;
  auto given = std::ranges::find_if(way->ahead, [&](const std::string& key) { return Contains(asked, key); });
  if (given == way->ahead.end() || *given != answerId) return false;
  way->ahead.erase(given);
  return true;
}

bool ChatReturn::PassSavePoint() {
  if (!GameConstants::IsChatStory()) return false;
  way->readAtPoint.push_back(Read().size() - way->ahead.size());
  return int(way->readAtPoint.size()) <= SaveManager::Instance().NumSavePoints();
}

void ChatReturn::GoBack() {
  size_t latest = size_t(SaveManager::Instance().NumSavePoints()) - 1;
  if (latest >= way->readAtPoint.size()) return;
  SaveManager::Instance().CutChatSaveData(GameConstants::GetCurrentChatSaveDataID(),
                                          way->readAtPoint[latest]);
}

}  // namespace vym
