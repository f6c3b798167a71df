#pragma once

#include "engine/template/FieldText.h"

namespace engine {
class Node;
}

namespace vym {

// A placement that a screen can switch to:
//   <set field="iPadMode">{"AnchoredPosition": "0 40", "SizeDelta": "900 600"}</set>
struct RectData {
  engine::Vec2 AnchorMin{0.5f, 0.5f}, AnchorMax{0.5f, 0.5f}, AnchoredPosition, SizeDelta, Pivot{0.5f, 0.5f};
  RECORD(AnchorMin, AnchorMax, AnchoredPosition, SizeDelta, Pivot)
  static void ApplyGlobalRectData(engine::Node* target, const RectData& Input);
};

// All of a node's placement, to be put back later.
struct RectTransformData {
  engine::Vec2 LocalPosition, LocalScale, SizeDelta, AnchorMin, AnchorMax, AnchoredPosition, Pivot;
  RECORD(LocalPosition, LocalScale, SizeDelta, AnchorMin, AnchorMax, AnchoredPosition, Pivot)
};
RectTransformData CopyRectTransformData(const engine::Node* rectTransform);
void ApplyRectTransformData(engine::Node* rectTransform, const RectTransformData& data);

}  // namespace vym
