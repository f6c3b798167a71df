#include "chapter/episodes/SeekTapCatcher.h"

#include "analytics/events/InChapterEvents.h"
#include "chapter/episodes/MicrodramaStoryPlayer.h"
#include "chapter/episodes/SeekSign.h"
#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Input.h"

using namespace engine;

namespace vym {

void SeekTapCatcher::Describe(Description<SeekTapCatcher, Component>& it) {
  it.Fields(FIELD(Back), FIELD(Forward));
}
REGISTER(SeekTapCatcher);

void SeekTapCatcher::Created() { Owner = node->GetAbove<MicrodramaStoryPlayer>(); }

void SeekTapCatcher::Pressed(const Pointer&) {
  if (!Owner->IsShown() || Owner->Video().IsSeeking()) return;
  Side side = Input::PointerIn(node).x < node->LocalRect().Center().x ? Side::Back : Side::Forward;
  bool isSecond = side == lastTapSide && Clock::Unscaled() - lastTapTime <= TapWindow;
  lastTapSide = isSecond ? Side::None : side;
  lastTapTime = Clock::Unscaled();
  if (isSecond) SeekBy(side);
}

void SeekTapCatcher::SeekBy(Side side) {
  bool isBack = side == Side::Back;
  Owner->Seek(Owner->Video().Time() + (isBack ? -SeekStep : SeekStep));
  (isBack ? Back : Forward)->Flash();
  InChapterEvents::TriggerRewindForwardEvents(isBack ? "rewind" : "forward");
}

// --- Shown once

void SeekTapCatcher::TryShowSeekTutorial() {
  if (seekHintSeen != 1) tutorial = Start(ShowSeekTutorial());
}

// As soon as the picture has moved for a moment; another episode does it if this one doesn't get so far.
Task SeekTapCatcher::ShowSeekTutorial() {
  constexpr double afterStart = 0.2, patience = 20;
  double waited = 0, moved = 0;
  while (moved < afterStart) {
    co_await NextFrame();
    moved = Owner->IsShown() && Owner->Video().IsLive() ? moved + Clock::UnscaledDelta() : 0;
    waited += Clock::UnscaledDelta();
    if (waited > patience) co_return;
  }
  seekHintSeen = 1;
  Back->Teach();
  Forward->Teach();
}

void SeekTapCatcher::HideSeekTutorial() {
  tutorial.Stop();
  Back->Hide();
  Forward->Hide();
}

}  // namespace vym
