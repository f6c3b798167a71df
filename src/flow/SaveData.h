#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/tree/Component.h"

namespace flow {

class Flowchart;

// Keeps the variables of a scene's flowcharts at a save point: those that it lists, or else all.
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
  std::vector<Flowchart*> Kept() const;
  std::vector<engine::Ref<Flowchart>> flowcharts;
};

}  // namespace flow
