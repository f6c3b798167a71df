#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"

namespace flow {

// A short form that a story's author may write in its lines: "[Maya]" for "{color=red}".
class CustomTag : public engine::Component {
 public:
  static void Describe(engine::Description<CustomTag, engine::Component>& it);

  // The line with all short forms of the open scenes written out.
  static std::string WriteOut(std::string text);

 protected:
  void Enabled() override { active->push_back(this); }
  void Disabled() override { std::erase(*active, this); }

 private:
  std::string tagStartSymbol, tagEndSymbol, replaceTagStartWith, replaceTagEndWith;
  static inline engine::PerLaunch<std::vector<CustomTag*>> active;
};

}  // namespace flow
