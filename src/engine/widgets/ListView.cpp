#include "engine/widgets/ListView.h"

#include "engine/template/Describe.h"
#include "engine/template/Template.h"

namespace engine {

void ListView::Describe(Description<ListView, ScrollView>& it) {
  it.Fields(FIELD(row), FIELD(spacing), FIELD(edge)).Operations(OPERATION(GoTo));
}
REGISTER(ListView);

void ListView::Created() {
  ScrollView::Created();
  if (row) row->SetActive(false);
}

void ListView::Show(int newCount, Fill newFill) {
  count = std::max(0, newCount);
  fill = std::move(newFill);
  Node* content = Content();
  if (!row || !content) return;
  rowLength = Along(row->Size());
  whole = std::max(0.f, float(count) * RowStep() - spacing) + 2 * edge;
  FitContent();
  Refresh();
}

void ListView::Refresh() {
  for (Shown& shown : rows) shown.index = -1;
  Update();
}

// One that runs sideways fills its view, so that a short one stays at its own side.
void ListView::FitContent() {
  Node* content = Content();
  Vec2 size =
      vertical ? Vec2{content->Size().x, whole} : Vec2{std::max(whole, View()->Size().x), content->Size().y};
  if (content->Size() != size) content->SetSize(size);
}

float ListView::Moved() const {
  if (vertical) return Offset().y;
  return RunsLeft() ? HiddenSize().x - Offset().x : Offset().x;
}

void ListView::MoveTo(float start) {
  float more = start - Moved();
  SetOffset(Offset() + (vertical ? Vec2{0, more} : Vec2{RunsLeft() ? -more : more, 0}));
}

void ListView::GoTo(int index) {
  Stop();
  MoveTo(std::clamp(float(index) * RowStep(), 0.f, Along(HiddenSize())));
  Update();
}

Node* ListView::RowOf(int index) const {
  for (const Shown& shown : rows) {
    if (shown.index == index) return shown.node;
  }
  return nullptr;
}

void ListView::LateFrame() {
  ScrollView::LateFrame();
  Update();
}

void ListView::Place(Node* placed, int index) const {
  Vec2 low = row->AnchorMin(), high = row->AnchorMax(), size = row->SizeDelta(), pivot = row->Pivot();
  Vec2 at = row->AnchoredPosition();
  float before = edge + float(index) * RowStep();
  if (vertical) {
    low.y = high.y = 1;
    size.y = rowLength;
    at.y = -before - rowLength * (1 - pivot.y);
  } else {
    low.x = high.x = RunsLeft() ? 1 : 0;
    size.x = rowLength;
    at.x = RunsLeft() ? -before - rowLength * (1 - pivot.x) : before + rowLength * pivot.x;
  }
  placed->SetAnchors(low, high);
  placed->SetSizeDelta(size);
  placed->SetAnchoredPosition(at);
}

void ListView::Update() {
  if (!row || RowStep() <= 0) return;
  if (!vertical) FitContent();
  float start = Moved() - edge;
  int first = std::clamp(int(std::floor(start / RowStep())), 0, count);
  int last = std::clamp(int(std::ceil((start + Along(View()->Size())) / RowStep())), first, count);
  auto isSeen = [&](int index) { return index >= first && index < last; };

  for (int index = first; index < last; ++index) {
    if (RowOf(index)) continue;
    auto spare = std::find_if(rows.begin(), rows.end(), [&](const Shown& s) { return !isSeen(s.index); });
    if (spare == rows.end()) spare = rows.insert(rows.end(), Shown{});
    if (!spare->node) spare->node = Clone(row.Get(), Content());
    spare->index = index;
    Place(spare->node, index);
    spare->node->SetActive(true);
    fill(spare->node, index);
  }
  for (Shown& shown : rows) {
    if (!shown.node || isSeen(shown.index)) continue;
    shown.node->SetActive(false);
    shown.index = -1;
  }
}

}  // namespace engine
