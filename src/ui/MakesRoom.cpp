#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "engine/tree/Scenes.h"

using namespace engine;

namespace vym {

// Hides others while this is seen, for notices that lie where buttons are: <MakesRoom hides="offers"/>.
class MakesRoom : public Component {
 public:
  static void Describe(Description<MakesRoom, Component>& it) { it.Fields(FIELD(hides)); }

 protected:
  void Enabled() override {
    for (const std::string& name : hides) {
      Node* there = Scenes::FindNode(name);
      if (!there) continue;
      hidden.push_back(there);
      there->SetActive(false);
    }
  }

  // The last notice brings them back.
  void Disabled() override {
    std::vector<Ref<Node>> back = std::exchange(hidden, {});
    for (MakesRoom* other : Scenes::FindAll<MakesRoom>()) {
      if (other == this) continue;
      std::erase_if(back, [&](const Ref<Node>& there) {
        bool needsIt = there && Contains(other->hides, there->name);
        if (needsIt) other->hidden.push_back(there);
        return needsIt;
      });
    }
    for (const Ref<Node>& there : back) {
      if (there) there->SetActive(true);
    }
  }

 private:
  std::vector<std::string> hides;
  std::vector<Ref<Node>> hidden;
};
REGISTER(MakesRoom);

}  // namespace vym
