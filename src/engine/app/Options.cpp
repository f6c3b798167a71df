#include "engine/app/Options.h"

#include <cstdio>
#include <cstdlib>

namespace engine {

Options::Options(std::span<char* const> words, std::map<std::string, std::string> known, const char* help)
    : values(std::move(known)), help(help) {
  for (size_t i = 0; i < words.size(); i += 2) {
    auto option = values.find(words[i]);
    if (option == values.end() || i + 1 == words.size()) {
      EndWithHelp(words[i] == std::string_view("--help") ? 0 : 2);
    }
    option->second = words[i + 1];
  }
}

void Options::EndWithHelp(int result) const {
  std::fputs(help, stdout);
  std::exit(result);
}

Vec2 Options::Size(const std::string& name) const {
  int width = 0, height = 0;
  bool isSize = std::sscanf(values.at(name).c_str(), "%dx%d", &width, &height) == 2;
  if (!isSize || width < 1 || height < 1) EndWithHelp(2);
  return {float(width), float(height)};
}

}  // namespace engine
