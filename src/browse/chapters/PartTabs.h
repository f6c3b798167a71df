#pragma once

#include "engine/tree/Event.h"
#include "engine/tree/Node.h"

namespace engine {
class Button;
}

namespace vym {

// The two parts of a story, to choose from; a story of one part has none. The second is pale until the first
// is finished.
class PartTabs : public engine::Component {
 public:
  static void Describe(engine::Description<PartTabs, engine::Component>& it);

  void SetInfo(int story, int openPart);
  // By a finger, unless it is open already.
  void Choose(int part);
  engine::Event<int> chosen;

  static bool IsPart2Open(int story);

 private:
  void Show(int part);
  int open = 1;
  engine::Ref<engine::Button> part1, part2;
};

}  // namespace vym
