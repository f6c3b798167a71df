#include "flow/SaveHistory.h"

#include "engine/tree/Scenes.h"
#include "flow/FlowSignals.h"

using namespace engine;

namespace flow {

static std::string Pretty(const Json& json) {
  return json.dump(4, ' ', false, Json::error_handler_t::replace);
}

void SaveHistory::AddSavePoint(const std::string& key, const std::string& description, int chapter) {
  SavePointData point{key, description, Scenes::ActiveName(), chapter, {}};
  if (auto* data = Scenes::Find<SaveData>(Hidden::Too)) point.saveDataItems = data->Encode();
  file.savePoints.push_back(Pretty(engine::ToJson(point)));
  ClearRewoundSavePoints();
}

static void MoveLast(std::vector<std::string>& from, std::vector<std::string>& to) {
  if (from.empty()) return;
  to.push_back(std::move(from.back()));
  from.pop_back();
}

void SaveHistory::Rewind() { MoveLast(file.savePoints, file.rewoundSavePoints); }
void SaveHistory::FastForward() { MoveLast(file.rewoundSavePoints, file.savePoints); }

void SaveHistory::KeepOnly(const std::string& scene) {
  std::erase_if(file.savePoints, [&](const std::string& text) {
    auto point = ParseRecord<SavePointData>(text);
    return !point || point->sceneName != scene;
  });
}

SavePointData SaveHistory::Latest() const {
  auto point = file.savePoints.empty() ? std::nullopt : ParseRecord<SavePointData>(file.savePoints.back());
  return point.value_or(SavePointData());
}

bool SaveHistory::LoadLatestSavePoint() const {
  SavePointData latest = Latest();
  if (latest.sceneName.empty()) return false;
  // Heard by nobody of the old scene, which is gone by then.
  using Handler = Event<std::string, Scenes::Mode>::Handler;
  static PerLaunch<Handler> waiting;
  Scenes::OnLoaded->Remove(waiting);
  waiting = Handler::Free(
      [](SavePointData point, std::string scene, Scenes::Mode mode) {
        if (mode != Scenes::Mode::Single || scene != point.sceneName) return;
        Scenes::OnLoaded->Remove(waiting);
        if (auto* data = Scenes::Find<SaveData>(Hidden::Too)) data->Decode(point.saveDataItems);
        FlowSignals::OnSavePointLoaded->Raise(point.savePointKey);
      },
      latest);
  Scenes::OnLoaded->Add(waiting);
  Scenes::Load(latest.sceneName);
  return true;
}

std::string SaveHistory::ToJson() const { return Pretty(engine::ToJson(file)); }

std::optional<SaveHistory> SaveHistory::FromJson(const std::string& json) {
  auto read = ParseRecord<File>(json);
  if (!read) return std::nullopt;
  for (const std::string& text : read->savePoints) {
    if (!ParseRecord<SavePointData>(text)) return std::nullopt;
  }
  SaveHistory history;
  history.file = std::move(*read);
  return history;
}

std::string SaveHistory::GetDebugInfo() const {
  std::string info = "Save points:\n";
  for (const std::string& text : file.savePoints) info += text + "\n";
  return info + "Rewound save points:\n" + std::to_string(NumRewoundSavePoints());
}

}  // namespace flow
