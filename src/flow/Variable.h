#pragma once

#include <string>
#include <variant>

#include "engine/files/Record.h"

namespace flow {

// What a flowchart remembers: a text, a whole number, a decimal one, or yes and no. It keeps its kind.
using Value = std::variant<std::string, int, float, bool>;

struct Variable {
  std::string key;
  Value value;
};

std::string ToText(const Value& value);
// As the same kind as the old one; a text that is no number leaves 0.
Value ReadAs(const Value& kind, const std::string& text);
Value ReadValue(const engine::Json& json);

}  // namespace flow
