#pragma once

namespace vym {

// What a chapter leaves behind when it was read to its end.
class FinishedChapter {
 public:
  // The reader has finished the chapter and stands in the next one. All of it goes into one save, with the
  // reward that was paid just before: whenever the game is killed, the reader has both or reads on.
  static void KeepBooks();
};

}  // namespace vym
