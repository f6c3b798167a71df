#include "story/stage/ChangeBGTo.h"

#include "analytics/events/InChapterEvents.h"
#include "chapter/play/StoryScript.h"
#include "engine/app/Log.h"
#include "engine/app/Screen.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "story/lines/ScreenId.h"
#include "story/stage/AllBackgrounds.h"
#include "story/stage/Figure.h"
#include "ui/fit/DeviceSize.h"

using namespace engine;

namespace vym {

void ChangeBGTo::Describe(Description<ChangeBGTo, flow::Command>& it) { it.Fields(FIELD(backGroundName)); }
REGISTER(ChangeBGTo);

void ChangeBGTo::OnEnter() {
  for (Node* root : Scenes::Roots(Scenes::ActiveName())) {
    if (root->name != "Background") continue;
    bgRenderer = root->Get<SpriteRenderer>();
    break;
  }
  auto* backgrounds = Scenes::Find<AllBackgrounds>(Hidden::Too);
  if (backgrounds && backgrounds->next && backgrounds->next.Name() == backGroundName) {
    Show(*backgrounds);
  } else {
    Start(ShowSoon());
  }
  StoryScript::LastBGName = backGroundName;
  StoryScript::LastSceneID = ScreenId(*this);
  Continue();
}

void ChangeBGTo::Expect() const {
  if (auto* backgrounds = Scenes::Find<AllBackgrounds>(Hidden::Too)) backgrounds->Expect(backGroundName);
}

Task ChangeBGTo::ShowSoon() {
  co_await NextFrame();
  if (StoryScript::LastBGName != backGroundName) co_return;  // another place has come since
  if (auto* backgrounds = Scenes::Find<AllBackgrounds>(Hidden::Too)) Show(*backgrounds);
}

// Places are drawn for screens up to 3:4. An opened foldable is wider: it gets them larger.
static Vec2 SizeOf(const Sprite& picture, float scale) {
  constexpr float stageHeight = 8, pixelsInUnit = 100;
  Vec2 own = picture.Size() / pixelsInUnit;
  float seen = stageHeight * DeviceSize::AspectRatio();
  return own * std::max(1.f, seen / std::max(0.01f, own.x * scale));
}

// Whatever place is there by then.
void ChangeBGTo::Fit() {
  if (bgRenderer) bgRenderer->SetSize(SizeOf(bgRenderer->GetSprite(), bgRenderer->node->Scale().x));
}

void ChangeBGTo::Show(AllBackgrounds& backgrounds) {
  Sprite picture = backgrounds.HasSprite(backGroundName);
  if (!picture) Log::Warning("there is no background '{}'", backGroundName);
  if (!bgRenderer) return;
  // Until here the place before was seen: a black frame between them would flash.
  bgRenderer->SetSprite(picture);
  bgRenderer->SetColor(picture ? Color() : Color{0, 0, 0, 1});
  if (!picture) return;
  Fit();
  Screen::OnChanged->AddOnce({this, &ChangeBGTo::Fit});
  Figure::placeLight = picture.Light();
  const auto& all = *StoryScript::BGList;
  size_t place = size_t(std::ranges::find(all, Ref<Component>(this)) - all.begin());
  InChapterEvents::TriggerBgChangeEvents(backGroundName);
  InChapterEvents::TriggerBgChangeIndexedEvents(backGroundName, int(place) + 1);
}

}  // namespace vym
