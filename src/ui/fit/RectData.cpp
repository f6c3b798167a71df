/*
 * Writes stored placements to nodes and reads them back, either the five values of the rectangle
 * alone or these with local position and scale.
 */
#include "ui/fit/RectData.h"

#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Scale is left as it is, so a node that was scaled elsewhere stays so.
void RectData::ApplyGlobalRectData(Node* target, const RectData& Input) {
  target->SetSizeDelta(Input.SizeDelta);
  target->SetAnchoredPosition(Input.AnchoredPosition);
  target->SetAnchors(Input.AnchorMin, Input.AnchorMax);
  target->SetPivot(Input.Pivot);
}

RectTransformData CopyRectTransformData(const Node* rect) {
  // The values must stand in the order of the struct's fields: all are Vec2, so two that changed
  // places would still compile.
  return {rect->LocalPosition(),    rect->Scale(), rect->SizeDelta(), rect->AnchorMin(), rect->AnchorMax(),
          rect->AnchoredPosition(), rect->Pivot()};
}

// The anchored position comes last but one, and so decides where it stands.
void ApplyRectTransformData(Node* rect, const RectTransformData& data) {
  rect->SetLocalPosition(data.LocalPosition);
  rect->SetScale(data.LocalScale);
  rect->SetSizeDelta(data.SizeDelta);
  rect->SetAnchors(data.AnchorMin, data.AnchorMax);
  rect->SetAnchoredPosition(data.AnchoredPosition);
  rect->SetPivot(data.Pivot);
}

}  // namespace vym
