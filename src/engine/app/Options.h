#pragma once

#include <map>
#include <span>
#include <string>

#include "engine/picture/Geometry.h"

namespace engine {

// What a program was started with, "--data DIR --seed 7", and otherwise the values that it has by itself.
class Options {
 public:
  // An option that is not among them ends the program with its help, as --help does.
  Options(std::span<char* const> words, std::map<std::string, std::string> known, const char* help);
  const std::string& operator[](const std::string& name) const { return values.at(name); }
  // Written 1080x1920; the help ends the program when it is no size.
  Vec2 Size(const std::string& name) const;

 private:
  [[noreturn]] void EndWithHelp(int result) const;

  std::map<std::string, std::string> values;
  const char* help;
};

}  // namespace engine
