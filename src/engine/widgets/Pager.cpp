#include "engine/widgets/Pager.h"

#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Toggle.h"

namespace engine {

void Pager::Describe(Description<Pager, Component>& it) {
  it.Fields(FIELD(content), FIELD(dots), FIELD(wraps), FIELD(step), FIELD(every), FIELD(changed),
            FIELD(turned), FIELD(settled))
      .Operations(OPERATION(GoTo), OPERATION(Previous), OPERATION(Next));
}
REGISTER(Pager);

void Pager::Created() {
  if (pages.empty()) Refresh();
}

void Pager::Disabled() { dragging = false; }

void Pager::Refresh(int startPage) {
  pages.clear();
  for (Node* child : (content ? content.Get() : node)->Children()) {
    if (child->IsActive() && !child->IsDying() && dots != child) pages.push_back(child);
  }
  page = std::clamp(startPage, 0, std::max(0, PageCount() - 1));
  at = goal = float(page);
  speed = waited = 0;
  dragging = moving = false;
  Place();

  if (!dots || dots->ChildCount() == 0) return;
  marks.clear();
  auto* first = dots->Child(0)->Get<Toggle>();
  for (Node* dot : dots->Children()) {
    if (dot != dots->Child(0)) Destroy(dot);
  }
  if (!first) return;
  first->node->SetActive(PageCount() > 1);
  for (int i = 0; i < PageCount(); ++i) marks.push_back(i == 0 ? first : Clone(first));
  ShowDots();
}

void Pager::ShowDots() {
  for (size_t i = 0; i < marks.size(); ++i) {
    if (marks[i]) marks[i]->SetSilently(int(i) == page);
  }
}

// --- Turning

void Pager::GoTo(int next) { TurnTo(goal + float(next - page), next < page ? Turn::Previous : Turn::Next); }

void Pager::TurnTo(float next, Turn how) {
  int count = PageCount();
  if (count == 0) return;
  goal = wraps ? next : std::clamp(next, 0.f, float(count - 1));
  moving = true;
  waited = 0;
  int turnedTo = int(std::lround(goal)) % count;
  if (turnedTo < 0) turnedTo += count;
  if (turnedTo == page) return;
  page = turnedTo;
  ShowDots();
  changed.Raise(page);
  turned.Raise(page, how);
}

void Pager::EachFrame() {
  float seconds = Clock::UnscaledDelta(), before = at;
  if (!dragging && moving) {
    at = Mix(at, goal, 1 - std::exp(-14 * seconds));
    if (std::abs(at - goal) * Step() < 0.5f) at = goal;
  }
  if (seconds > 0) speed = (at - before) / seconds;
  if (at != before || placedFor != Step()) Place();
  if (moving && !dragging && at == goal) {
    moving = false;
    speed = 0;
    at = goal = float(page);  // back among the real numbers
    settled.Raise(page);
  }
  if (every <= 0 || dragging || moving || PageCount() < 2) return;
  waited += Clock::Delta();
  if (waited >= every) Next();
}

void Pager::Place() {
  placedFor = Step();
  float count = float(PageCount());
  for (size_t i = 0; i < pages.size(); ++i) {
    if (!pages[i]) continue;
    float away = float(i) - at;
    // Of two pages the other one follows.
    if (wraps && count > 1) away -= count * std::ceil(away / count - 0.5f);
    pages[i]->SetLocalPosition({away * Step() * way, pages[i]->LocalPosition().y});
  }
}

// --- The finger

bool Pager::LetsThrough(Vec2 place) const {
  return node->LocalRect().Contains(node->World().Inverse() * place);
}

bool Pager::WantsDrag(Vec2 direction) const {
  return PageCount() > 1 && std::abs(direction.x) > std::abs(direction.y);
}

void Pager::DragBegan(const Pointer&) {
  dragging = true;
  dragStart = at;
  fingerStart = Input::PointerIn(node).x;
}

void Pager::Dragged(const Pointer&) {
  if (!dragging || Step() <= 0) return;
  at = dragStart - (Input::PointerIn(node).x - fingerStart) * way / Step();
  if (!wraps) {
    float kept = std::clamp(at, 0.f, float(PageCount() - 1));
    at = kept + (at - kept) * 0.3f;
  }
  Place();
}

void Pager::DragEnded(const Pointer&) {
  if (!dragging) return;
  dragging = false;
  // A short swipe is enough, and turns one page at most.
  float swiped = at - dragStart, from = std::round(dragStart);
  TurnTo(from + (std::abs(swiped) < 0.12f ? 0 : swiped > 0 ? 1.f : -1.f), Turn::Swipe);
}

}  // namespace engine
