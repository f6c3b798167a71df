#include "minigames/levels/DownloadProgressPopup.h"

#include "engine/template/Describe.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void DownloadProgressPopup::Describe(Description<DownloadProgressPopup, Popup>& it) {
  it.Fields(FIELD(download));
}
REGISTER(DownloadProgressPopup);

void DownloadProgressPopup::Load(AssetBundleManager& levels, int index, ActionWith<Level> enter) {
  if (levels.IsHere(index)) return levels.LoadLevelDataFromBundle(index, {.OnFinal = std::move(enter)});
  auto* popup = PopupManager::Instance().Open<DownloadProgressPopup>("DownloadProgressPopup");
  if (!popup) return;
  popup->download->Begin(levels, index, std::move(enter), {popup, &Popup::Show},
                         {popup, &DownloadProgressPopup::End});
}

}  // namespace vym
