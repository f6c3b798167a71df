#pragma once

namespace vym {

// A chapter is paid for with moves, once: when it is unlocked. The current one unless another is named, of
// the current story and counted across parts.
class ChapterPrice {
 public:
  static int Of(int chapter);  // 0 for an unlocked one
  static bool CanPay();
  static void Pay();
};

}  // namespace vym
