#include "browse/home/popups/UpdatePopup.h"

#include "analytics/VymFireBaseHelper.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "remote/values/DynamicConstants.h"
#include "ui/MathUtil.h"

using namespace engine;

namespace vym {

void UpdatePopup::Describe(Description<UpdatePopup, YesNoPopup>& it) { it.Fields(FIELD(coinCount)); }
REGISTER(UpdatePopup);

// Half an event each time: all that happened goes out together, when another event begins.
static void TellUpdate(const char* what, const char* value) {
  VymFireBaseHelper::LogFireBaseEvent("updated_popup", EventParms(what, std::string(value)), false);
}

void UpdatePopup::Show() {
  coinCount->SetText(MathUtil::FormatNumber(DynamicConstants::AppUpdateReward));
  TellUpdate("shown", "auto");
  YesNoPopup::Show();
}

void UpdatePopup::OnYes() {
  TellUpdate("tap", "download");
  YesNoPopup::OnYes();
}

void UpdatePopup::OnNo() {
  TellUpdate("tap", "later");
  YesNoPopup::OnNo();
}

void UpdatePopup::CloseTap() {
  TellUpdate("tap", "close");
  YesNoPopup::CloseTap();
}

}  // namespace vym
