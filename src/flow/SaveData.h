#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/tree/Component.h"

namespace flow {

class Flowchart;

// Lists the flowcharts of a scene whose variables a save point keeps.
class SaveData : public engine::Component {
 public:
  struct Item {
    std::string dataType, data;
    RECORD(dataType, data)
  };
  static void Describe(engine::Description<SaveData, engine::Component>& it);

  std::vector<Item> Encode() const;
  void Decode(const std::vector<Item>& items) const;

 private:
  std::vector<engine::Ref<Flowchart>> flowcharts;
};

}  // namespace flow
