#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "story/lines/ScreenId.h"
#include "story/stage/AllBackgrounds.h"
#include "story/stage/CharacterManagement.h"
#include "story/stage/PropHolder.h"

using namespace engine;

namespace vym {

// Every story's scene has one, but may name one of its own.
static PropHolder* FindHolder() {
  auto* table = Scenes::Find<AllBackgrounds>(Hidden::Too);
  return table && table->propHolder ? table->propHolder.Get() : Scenes::Find<PropHolder>(Hidden::Too);
}

// Holds up a thing that moves or consists of parts, until the player goes on from the next line or, with
// manual, until HidePropObject.
class ShowPropObject : public flow::Command {
 public:
  static void Describe(Description<ShowPropObject, flow::Command>& it) {
    it.Fields(FIELD(propName), FIELD(manual));
  }
  void OnEnter() override {
    if (auto* stage = Scenes::Find<CharacterManagement>()) stage->NoCharacter();
    PropHolder* holder = FindHolder();
    auto* table = Scenes::Find<AllBackgrounds>(Hidden::Too);
    Template prop = table ? table->GetPropObject(propName) : Template();
    if (!prop) Log::Warning("{}: the scene has no prop '{}'", ScreenId(*this), propName);
    if (holder && prop) {
      holder->node->SetScale(0.9f);
      holder->node->SetLocalPosition({holder->node->LocalPosition().x, 0.2f});
      holder->ShowProp(prop);
    }
    if (holder && !manual) holder->RegSayContinue();
    Continue();
  }
  std::string GetSummary() const override { return "Show prop object " + propName; }

 private:
  std::string propName;
  bool manual = false;
};
REGISTER(ShowPropObject);

class HidePropObject : public flow::Command {
 public:
  static void Describe(Description<HidePropObject, flow::Command>& it) {}
  void OnEnter() override {
    if (PropHolder* holder = FindHolder()) holder->HideProp();
    Continue();
  }
  std::string GetSummary() const override { return "Hides all prop objects"; }
};
REGISTER(HidePropObject);

}  // namespace vym
