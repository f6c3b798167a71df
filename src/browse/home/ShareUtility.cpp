#include "browse/home/ShareUtility.h"

#include "analytics/events/HomeEvents.h"
#include "engine/app/Settings.h"
#include "engine/widgets/Toast.h"
#include "services/Clipboard.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

// No device here has a sheet that would take the invitation to a messenger; the player pastes it there.
void ShareUtility::OnShare(const std::string& source) {
  HomeEvents::ShareButtonEvents(source);
  services::Clipboard::Copy(fmt::format("{}\n{}\n{}", TextLocalization::Get("share_subject", false, false),
                                        TextLocalization::Get("share_text", false, false),
                                        Settings::Text("website")));
  Toast::Show(TextLocalization::Get("invitation_copied"));
}

}  // namespace vym
