#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"

namespace engine {
class Component;
}

namespace flow {

class Block;
class Command;
struct TextTagToken;

// What the framework tells whoever wants to know.
class FlowSignals {
  template <class... Args>
  using Signal = engine::PerLaunch<engine::Event<Args...>>;

 public:
  static inline Signal<Block*> OnBlockStart, OnBlockEnd;
  static inline Signal<Command*> OnWait;  // the story pauses at this command
  // A piece of a line is reached: which one of how many.
  static inline Signal<TextTagToken, int, int> OnTextTag;

  // What a writer does, glyph by glyph.
  enum class WriterState { Start, Pause, Resume, End };
  static inline Signal<engine::Component*, WriterState> OnWriterState;
  static inline Signal<engine::Component*> OnWriterInput, OnWriterGlyph;

  // With the key of the save point, and what it is called.
  static inline Signal<std::string, std::string> OnSavePointAdded;
  static inline Signal<std::string> OnSavePointLoaded;
};

}  // namespace flow
