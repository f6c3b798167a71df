#include "engine/widgets/ListView.h"

#include "engine/template/Describe.h"
#include "engine/template/Template.h"

namespace engine {

void ListView::Describe(Description<ListView, ScrollView>& it) {
  it.Fields(FIELD(row), FIELD(spacing)).Operations(OPERATION(GoTo));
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
  rowHeight = row->Size().y;
  content->SetSize({content->Size().x, std::max(0.f, float(count) * RowStep() - spacing)});
  Refresh();
}

void ListView::Refresh() {
  for (Shown& shown : rows) shown.index = -1;
  Update();
}

void ListView::GoTo(int index) {
  Stop();
  SetOffset({Offset().x, std::clamp(float(index) * RowStep(), 0.f, HiddenSize().y)});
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

void ListView::Update() {
  if (!row || RowStep() <= 0) return;
  float top = Offset().y;
  int first = std::clamp(int(std::floor(top / RowStep())), 0, count);
  int last = std::clamp(int(std::ceil((top + View()->Size().y) / RowStep())), first, count);
  auto isSeen = [&](int index) { return index >= first && index < last; };

  for (int index = first; index < last; ++index) {
    if (RowOf(index)) continue;
    auto spare = std::find_if(rows.begin(), rows.end(), [&](const Shown& s) { return !isSeen(s.index); });
    if (spare == rows.end()) spare = rows.insert(rows.end(), Shown{});
    if (!spare->node) spare->node = Clone(row.Get(), Content());
    spare->index = index;
    Node* placed = spare->node;
    Vec2 pivot = row->Pivot();
    placed->SetAnchors({row->AnchorMin().x, 1}, {row->AnchorMax().x, 1});
    placed->SetSizeDelta({row->SizeDelta().x, rowHeight});
    placed->SetAnchoredPosition(
        {row->AnchoredPosition().x, -float(index) * RowStep() - rowHeight * (1 - pivot.y)});
    placed->SetActive(true);
    fill(placed, index);
  }
  for (Shown& shown : rows) {
    if (shown.node && !isSeen(shown.index)) shown.node->SetActive(false);
  }
}

}  // namespace engine
