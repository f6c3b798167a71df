#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"

using namespace engine;

namespace vym {

// A counter for screens that are only tried out: it knows nothing of the wallet.
class Coins : public Component {
 public:
  static void Describe(Description<Coins, Component>& it) { it.Operations(OPERATION(EndStory)); }
  void EndStory() { Scenes::Load("ChapterEndScreen"); }
  static constexpr int totalCoins = 5000;
};
REGISTER(Coins);

class ShowCoins : public Component {
 public:
  static void Describe(Description<ShowCoins, Component>&) {}

 protected:
  void EachFrame() override { node->Need<Label>()->SetText(fmt::format("Coins: {}", Coins::totalCoins)); }
};
REGISTER(ShowCoins);

}  // namespace vym
