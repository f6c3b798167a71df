#pragma once

namespace engine {

// A component that looks to the left or to the right. Where one reads from the right, a template's things
// change sides, see Template::ReadFromRight.
class HasSides {
 public:
  virtual ~HasSides() = default;
  virtual void ChangeSides() = 0;
};

}  // namespace engine
