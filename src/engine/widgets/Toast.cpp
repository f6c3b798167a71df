/*
 * Shows one notice at a time: Show clears away former ones, makes a new one from a template and
 * starts Live, which fades it in, waits, fades it out and destroys the whole sheet from its root.
 */
#include "engine/widgets/Toast.h"

#include "engine/app/Clock.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"

namespace engine {

void Toast::Describe(Description<Toast, Component>& it) { it.Fields(FIELD(label)); }
REGISTER(Toast);

Toast* Toast::Show(const std::string& text, float seconds, const std::string& look) {
  for (Toast* former : Scenes::FindAll<Toast>()) Destroy(former->node->Root());
  Node* sheet = Template::Find(look).Instantiate();
  auto* toast = sheet ? sheet->GetBelow<Toast>() : nullptr;
  if (!toast) return nullptr;
  Scenes::Survive(sheet);
  toast->label->SetText(text);
  toast->Start(toast->Live(seconds));
  return toast;
}

// Fade relies on this group being there.
void Toast::Created() { node->GetOrAdd<CanvasGroup>()->blocksTouches = false; }

Task Toast::Live(float seconds) {
  co_await Fade(0, 1);
  // The fades come on top: 2.5 seconds make about 2.9 in all.
  co_await RealSeconds(seconds);
  co_await Fade(1, 0);
  Destroy(node->Root());
}

Task Toast::Fade(float from, float to) {
  const float duration = 0.2f;
  for (float passed = 0; passed < duration; passed += Clock::UnscaledDelta()) {
    node->Get<CanvasGroup>()->SetAlpha(Mix(from, to, passed / duration));
    co_await NextFrame();
  }
  // The loop ends short of the goal, so the last value is set here.
  node->Get<CanvasGroup>()->SetAlpha(to);
}

}  // namespace engine
