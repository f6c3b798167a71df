#include "analytics/VymFirebaseConstants.h"
#include "chapter/play/StoryScript.h"
#include "engine/app/Log.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "story/lines/ScreenId.h"
#include "story/stage/AllBackgrounds.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

// Another place: <ChangeBGTo backGroundName="Cafe"/>. It stays black when there is no such background.
class ChangeBGTo : public flow::Command {
 public:
  static void Describe(Description<ChangeBGTo, flow::Command>& it) { it.Fields(FIELD(backGroundName)); }

  void OnEnter() override {
    for (Node* root : Scenes::Roots(Scenes::ActiveName())) {
      if (root->name != "Background") continue;
      bgRenderer = root->Get<SpriteRenderer>();
      break;
    }
    if (bgRenderer) {
      bgRenderer->SetSprite({});
      bgRenderer->SetColor({0, 0, 0, 1});
    }
    Start(LoadSprite(backGroundName));
    StoryScript::LastBGName = backGroundName;
    StoryScript::LastSceneID = ScreenId(*this);
    Continue();
  }
  std::string GetSummary() const override { return " : " + backGroundName; }

 private:
  Task LoadSprite(std::string bgName) {
    co_await NextFrame();
    auto* backgrounds = Scenes::Find<AllBackgrounds>(Hidden::Too);
    Sprite picture = backgrounds ? backgrounds->HasSprite(bgName) : Sprite();
    if (!picture) Log::Warning("there is no background '{}'", bgName);
    if (!picture || !bgRenderer) co_return;
    bgRenderer->SetSprite(picture);
    Figure::placeLight = picture.Light();
    bgRenderer->SetColor({});
    auto place = std::ranges::find(*StoryScript::BGList, Ref<Component>(this));
    VymFirebaseConstants::TriggerBgChangeEvents(bgName);
    VymFirebaseConstants::TriggerBgChangeIndexedEvents(bgName, int(place - StoryScript::BGList->begin()) + 1);
  }

  std::string backGroundName;
  Ref<SpriteRenderer> bgRenderer;
};
REGISTER(ChangeBGTo);

}  // namespace vym
