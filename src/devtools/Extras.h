#pragma once

#include "devtools/WalletCheats.h"
#include "engine/widgets/Toggle.h"
#include "services/Clipboard.h"

namespace engine {
class Label;
}

namespace vym {

// The cheat panel: quick switches for who tests the game on a device. Hidden until its own button shows it.
class Extras : public WalletCheats {
 public:
  static void Describe(engine::Description<Extras, WalletCheats>& it);

  // Of this installation, for the backend's own tools; only the clipboard ever gets it.
  static inline engine::PerLaunch<std::string> installationToken;
  static void CopyInstallationToken() { services::Clipboard::Copy(installationToken); }

  void ToggleCheats();
  void ToggleFPS();
  void Yellow() { AddCoins("100"); }
  void MinusYellow();
  void Green() { AddMoves("10"); }
  void MinusGreen() { RemoveMoves("1"); }
  void SetSpaceRequired(int megabytes);
  void ToggleDailyGift(bool on);
  void ToggleTestAds(bool on);
  void FetchRemote();
  void ResetConcent();
  // Lists an earlier version's preferences in the log, and adds them to "playerPrefs.txt": without ids and
  // tokens.
  void OnGetAllPrefs(std::string path);

 protected:
  void Started() override;
  void EachFrame() override;
  void Changed() override;

 private:
  void OnCopyToken() { CopyInstallationToken(); }

  engine::Ref<engine::Node> Cheatpanel;
  engine::Ref<engine::Toggle> testAdsToggle, giftToggle;
  engine::Ref<engine::Label> AdData, RwData, WriteCallsText, BuildInfo, totalKeyCountText, concentInfo;
};

}  // namespace vym
