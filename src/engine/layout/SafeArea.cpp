/*
 * Turns the safe part of the screen into anchors, as fractions of the screen's size. With no size
 * delta and no offset, the node's edges lie exactly on those anchors.
 */
#include "engine/layout/SafeArea.h"

#include "engine/app/Screen.h"
#include "engine/template/Describe.h"

namespace engine {

void SafeArea::Describe(Description<SafeArea, LayoutRule>&) {}
REGISTER(SafeArea);

// The safe area can change while the watched size stays the same, so a screen change arranges
// directly.
void SafeArea::Created() { Screen::OnChanged->Add({this, &SafeArea::Arrange}); }

void SafeArea::Arrange() {
  Rect safe = Screen::SafeArea();
  Vec2 screen = Screen::Size();
  node->SetAnchors({safe.min.x / screen.x, safe.min.y / screen.y},
                   {safe.Max().x / screen.x, safe.Max().y / screen.y});
  node->SetSizeDelta({});
  node->SetAnchoredPosition({});
}

}  // namespace engine
