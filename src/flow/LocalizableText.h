#pragma once

#include <string>

namespace flow {

// A text of a story that is translated: found by its id, never by its place.
class LocalizableText {
 public:
  virtual ~LocalizableText() = default;
  virtual std::string GetStandardText() const = 0;
  virtual void SetStandardText(const std::string& text) = 0;
  virtual std::string GetDescription() const = 0;
  virtual std::string GetStringId() const = 0;
};

}  // namespace flow
