#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/picture/Geometry.h"

namespace engine {

// The game's one look, from Styles.xml: named colours, and styles, each a list of attributes that an element
// with style="name" begins with.
//   <color name="berry" value="#c8385a"/>
//   <style name="title" based="text" font="title" fontSize="64" color="ink"/>
class Look {
 public:
  using Attributes = std::vector<std::pair<std::string, std::string>>;

  static std::optional<Color> FindColor(std::string_view name);
  static std::vector<std::string> ColorNames();
  // With those of the style that it is based on; none when it does not exist.
  static const Attributes* FindStyle(std::string_view name);
  static std::vector<std::string> StyleNames();
};

}  // namespace engine
