#pragma once

#include <sys/types.h>

#include <filesystem>
#include <string>
#include <vector>

#include "engine/picture/Pixels.h"

// A virtual display with a program on it, and the mouse of whoever sits before it.
class Desktop {
 public:
  // The program with its arguments. Its window may have this size, and it finds a home of its own.
  Desktop(std::vector<std::string> program, engine::Vec2 size);
  ~Desktop();
  Desktop(const Desktop&) = delete;

  // What the program's window shows; without pixels as long as there is none.
  engine::Pixels Picture() const;
  // Places in the window, from its lower left corner.
  void Click(engine::Vec2 at) const;

 private:
  static pid_t Start(std::vector<std::string> program);
  // Of the program's window; false while there is none.
  bool FindWindow(int& x, int& y, int& width, int& height) const;

  const std::filesystem::path home;
  pid_t server = 0, program = 0;
  struct _XDisplay* display = nullptr;
};
