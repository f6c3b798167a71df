#pragma once

#include "story/lines/Writer.h"

namespace vym {

// Writes into whatever label it is given: each message of a chat stands in a new one.
class WriterForTextDialog : public Writer {
 public:
  static void Describe(engine::Description<WriterForTextDialog, Writer>& it);
  void SetTextTarget(engine::Label* next) { WriteInto(next); }
};

}  // namespace vym
