#include "engine/template/Describe.h"
#include "state/Saved.h"

using namespace engine;

namespace vym {

// Keeps a choice of the story under a second name when it is shown, for a chapter that asks by that one.
class OCChoiceSave : public Component {
 public:
  static void Describe(Description<OCChoiceSave, Component>& it) { it.Fields(FIELD(strRef), FIELD(strSet)); }

 protected:
  void Enabled() override {
    VymPrefs& saves = In(Store::Synced);
    saves.SetInt(strSet, saves.GetInt(strRef, 0));
  }

 private:
  std::string strRef, strSet;
};
REGISTER(OCChoiceSave);

}  // namespace vym
