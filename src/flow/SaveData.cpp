#include "flow/SaveData.h"

#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/Flowchart.h"
#include "flow/NarrativeLog.h"

using namespace engine;

namespace flow {

namespace {

template <class T>
struct Pair {
  std::string key;
  T value{};
  RECORD(key, value)
};

struct FlowchartData {
  std::string flowchartName;
  std::vector<Pair<std::string>> stringVars;
  std::vector<Pair<int>> intVars;
  std::vector<Pair<float>> floatVars;
  std::vector<Pair<bool>> boolVars;
  RECORD(flowchartName, stringVars, intVars, floatVars, boolVars)

  template <class Use>
  void ForEachKind(Use use) {
    use(stringVars);
    use(intVars);
    use(floatVars);
    use(boolVars);
  }
};

constexpr const char* FlowchartItem = "FlowchartData";
constexpr const char* LogItem = "NarrativeLogData";

}  // namespace

void SaveData::Describe(Description<SaveData, Component>& it) { it.Fields(FIELD(flowcharts)); }
REGISTER(SaveData);

std::vector<Flowchart*> SaveData::Kept() const {
  if (flowcharts.empty()) return Flowchart::Active();
  std::vector<Flowchart*> kept;
  for (const Ref<Flowchart>& flowchart : flowcharts) {
    if (flowchart) kept.push_back(flowchart);
  }
  return kept;
}

std::vector<SaveData::Item> SaveData::Encode() const {
  std::vector<Item> items;
  for (Flowchart* flowchart : Kept()) {
    FlowchartData data{.flowchartName = flowchart->Name()};
    for (const Variable& variable : flowchart->Variables()) {
      data.ForEachKind([&](auto& list) {
        using T = decltype(list.front().value);
        if (auto* value = std::get_if<std::remove_cvref_t<T>>(&variable.value))
          list.push_back({variable.key, *value});
      });
    }
    items.push_back({FlowchartItem, WriteRecord(data)});
  }
  items.push_back({LogItem, NarrativeLog::ToJson()});
  for (const auto* kept : Scenes::FindAll<KeptAtSavePoints>(Hidden::Too)) {
    if (Item item = kept->Keep(); !item.data.empty()) items.push_back(item);
  }
  return items;
}

void SaveData::Decode(const std::vector<Item>& items) const {
  for (auto* kept : Scenes::FindAll<KeptAtSavePoints>(Hidden::Too)) {
    auto item = std::ranges::find(items, kept->Keep().dataType, &Item::dataType);
    if (item != items.end()) kept->Return(item->data);
  }
  for (const Item& item : items) {
    if (item.dataType == LogItem) NarrativeLog::FromJson(item.data);
    auto data = item.dataType == FlowchartItem ? ParseRecord<FlowchartData>(item.data) : std::nullopt;
    if (!data) continue;
    for (Flowchart* flowchart : Kept()) {
      if (flowchart->Name() != data->flowchartName) continue;
      data->ForEachKind([&](auto& list) {
        for (auto& pair : list) flowchart->SetVariable(pair.key, pair.value);
      });
    }
  }
}

}  // namespace flow
