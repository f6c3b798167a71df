#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/text/Font.h"
#include "engine/tree/Component.h"

namespace vym {

// Holds the typefaces that scripts need, for as long as the game runs.
class ThaiLoader : public engine::Component {
 public:
  static void Describe(engine::Description<ThaiLoader, engine::Component>& it);
  static ThaiLoader* Instance() { return *instance; }

  engine::Font thaiFont, AfacadMedium;

 protected:
  void Created() override;

 private:
  static inline engine::PerLaunch<engine::Ref<ThaiLoader>> instance;
};

}  // namespace vym
