#include "economy/store/StoreUI.h"

#include "economy/store/StoreScript.h"
#include "engine/files/Resources.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

bool StoreUI::IsThere() { return bool(Resources::Find("Scenes/Store", {".xml"})); }

void StoreUI::Open(Reward::Type section, const std::string& source) {
  if (!IsThere()) return;
  OpenSection = section;
  StoreScript::Local_Iap_Source = source;
  GameConstants::isStoreLoaded = true;
  Scenes::LoadAdditive("Store");
}

}  // namespace vym
