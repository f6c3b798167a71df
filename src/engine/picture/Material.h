#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "engine/picture/Sprite.h"

namespace engine {

// A shader of the game with its values: a filter for the picture of the whole stage. The shader, a file like
// "Shaders/Drunk.glsl", has void main() with the picture as `stage`, the place in it as `at` (0 to 1, from
// the lower left) and its answer as `color`.
class Material {
 public:
  // None when there is no such shader.
  static std::shared_ptr<Material> FromPath(std::string_view path);
  ~Material();

  using Value = std::variant<float, Vec2, Color, Sprite>;
  // By the name that the shader gives it; one that it does not use is left out. Pictures share textures:
  // where in it "_Lines" lies comes as vec4 _LinesPlace, its upper left corner and its size.
  void Set(std::string_view name, const Value& value);

  // For Drawing: covers all that is drawn on with this texture of the card, seen through the shader.
  void Draw(uint32_t stage);

 private:
  Material() = default;
  std::string path, source;
  std::map<std::string, Value, std::less<>> values;
  uint32_t program = 0, corners = 0;
};

}  // namespace engine
