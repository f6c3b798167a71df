/*
 * Applies one of two stored placements to its node, at the start and whenever SetLayOut is called;
 * as IsNotchDevice is constantly false, that is NormalMode.
 */
#include "ui/fit/NotchDeviceUIFix.h"

#include "engine/template/Describe.h"
#include "ui/fit/DeviceSize.h"

using namespace engine;

namespace vym {

void NotchDeviceUIFix::Describe(Description<NotchDeviceUIFix, Component>& it) {
  it.Fields(FIELD(NotchMode), FIELD(NormalMode)).Operations(OPERATION(SetLayOut));
}
REGISTER(NotchDeviceUIFix);

void NotchDeviceUIFix::SetLayOut() {
  RectData::ApplyGlobalRectData(node, DeviceSize::IsNotchDevice() ? NotchMode : NormalMode);
}

// Both are stored first, because SetLayOut reads the fields; a later Started applies the same ones
// again.
void NotchDeviceUIFix::ConfigureAndApply(const RectData& notchMode, const RectData& normalMode) {
  NotchMode = notchMode;
  NormalMode = normalMode;
  SetLayOut();
}

}  // namespace vym
