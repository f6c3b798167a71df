#include "ads/consent/VymPermissions.h"

#include "engine/template/Describe.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

void VymPermissions::Describe(Description<VymPermissions, Popup>& it) {
  it.Operations(OPERATION(Accept), OPERATION(OnTermsOfService), OPERATION(OnPrivacyPolicy));
}
REGISTER(VymPermissions);

void VymPermissions::Accept() {
  GameConstants::askLocationPermission = true;
  Popup::Close();
  OnAccept();
}

}  // namespace vym
