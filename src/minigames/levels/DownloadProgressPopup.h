#pragma once

#include "minigames/levels/LevelDownload.h"
#include "ui/popups/Popup.h"

namespace vym {

// How the game itself brings a level: at once, or with a popup that shows how it is downloaded.
//   DownloadProgressPopup::Load(AssetBundleManager::SpotTheDifference(), 3, {this, &Game::EnterNextGame});
class DownloadProgressPopup : public Popup {
 public:
  static void Describe(engine::Description<DownloadProgressPopup, Popup>& it);
  // Nothing comes when the player has given up.
  static void Load(AssetBundleManager& levels, int index, engine::ActionWith<Level> enter);

  void Close() override { download->OnCloseButton(); }

 private:
  void End() { Popup::Close(); }
  engine::Ref<LevelDownload> download;
};

}  // namespace vym
