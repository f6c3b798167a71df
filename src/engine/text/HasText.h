#pragma once

#include <string>

namespace engine {

// Something with a text that a story can type into: a label, a text field.
class HasText {
 public:
  virtual ~HasText() = default;
  virtual const std::string& Text() const = 0;
  virtual void SetText(std::string next) = 0;
};

}  // namespace engine
