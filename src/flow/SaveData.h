#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/tree/Component.h"

namespace flow {

class Flowchart;

// Keeps the variables of a scene's flowcharts at a save point: those that it lists, or else all. With them it
// keeps what was said, and what is KeptAtSavePoints.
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

// A component of the scene that save points keep something of: whoever comes back finds it as it was there.
class KeptAtSavePoints {
 public:
  virtual ~KeptAtSavePoints() = default;
  // Under a name of its own; without data there is nothing to keep.
  virtual SaveData::Item Keep() const = 0;
  virtual void Return(const std::string& data) = 0;
};

}  // namespace flow
