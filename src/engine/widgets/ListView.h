#pragma once

#include <vector>

#include "engine/widgets/ScrollView.h"

namespace engine {

// A long list that needs only as many rows as are seen: one that leaves at the top comes back at the bottom
// with the next thing in it. The template has one row, which is copied. With horizontal="true" and
// vertical="false" it runs sideways, from the side that its content is held at.
class ListView : public ScrollView {
 public:
  static void Describe(Description<ListView, ScrollView>& it);

  using Fill = ActionWith<Node*, int>;

  Ref<Node> row;
  float spacing = 0;
  float edge = 0;  // free before the first and after the last

  // Fills a row whenever it gets another number.
  void Show(int count, Fill fill);
  // The things have changed, not their number.
  void Refresh();
  int Count() const { return count; }
  // Brings a row to the top, as far as the list allows.
  void GoTo(int index);
  Node* RowOf(int index) const;  // none while it is not seen

 protected:
  void Created() override;
  void LateFrame() override;

 private:
  struct Shown {
    Ref<Node> node;
    int index = -1;
  };
  float RowStep() const { return rowLength + spacing; }
  float Along(Vec2 size) const { return vertical ? size.y : size.x; }
  bool RunsLeft() const { return !vertical && Content()->Pivot().x > 0.5f; }
  // How far the list has been moved from its beginning.
  float Moved() const;
  void MoveTo(float start);
  void FitContent();
  void Place(Node* placed, int index) const;
  void Update();

  std::vector<Shown> rows;
  Fill fill;
  int count = 0;
  float rowLength = 0, whole = 0;
};

}  // namespace engine
