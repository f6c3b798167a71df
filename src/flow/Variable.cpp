#include "flow/Variable.h"

#include "engine/text/Numbers.h"

using namespace engine;

namespace flow {

std::string ToText(const Value& value) {
  if (auto* text = std::get_if<std::string>(&value)) return *text;
  if (auto* number = std::get_if<int>(&value)) return std::to_string(*number);
  if (auto* number = std::get_if<float>(&value)) return Numbers::ToText(*number);
  return std::get<bool>(value) ? "True" : "False";
}

Value ReadAs(const Value& kind, const std::string& text) {
  if (std::holds_alternative<int>(kind)) return Numbers::ParseInt(text).value_or(0);
  if (std::holds_alternative<float>(kind)) return Numbers::ParseFloat(text).value_or(0);
  if (std::holds_alternative<bool>(kind)) return text == "True" || text == "true";
  return text;
}

Value ReadValue(const Json& json) {
  if (json.is_boolean()) return json.get<bool>();
  if (json.is_number_integer()) return json.get<int>();
  if (json.is_number()) return json.get<float>();
  return json.is_string() ? json.get<std::string>() : json.dump();
}

}  // namespace flow
