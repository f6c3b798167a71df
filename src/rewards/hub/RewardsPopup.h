#pragma once

#include "analytics/events/ToldInEvents.h"
#include "chapter/play/HomeMusic.h"
#include "ui/popups/Popup.h"

namespace vym {

class MiniGamePopup;

// The rewards hub: all that brings coins and moves for nothing, each with its banner. Games open above it.
class RewardsPopup : public Popup, public ToldInEvents {
 public:
  static void Describe(engine::Description<RewardsPopup, Popup>& it);
  RewardsPopup() { secondsToAutoPlay = 4; }

  // What leads to it is hidden until something can be won there.
  static bool IsThere();
  // Source: the screen, as events name it. While it is open, at most the store above it closes.
  static void Open(const std::string& source, engine::Action onClose = {});

  void Show() override;
  void Close() override { Close("esc"); }
  void OnCloseTap() { Close("close"); }
  void Tell(OpenScreens& screens) const override { screens.rewardsHub = source; }

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void Destroyed() override { music.End(); }

 private:
  void SetInfo(const std::string& source, engine::Action onClose);
  void Close(const std::string& button);
  void OnHudBack();
  void OnStoreOpened();
  void OnMinigameClosed(MiniGamePopup* game);

  engine::Ref<engine::Node> bannerContainer;
  std::string source;
  engine::Action onClose;
  HomeMusic music;
};

}  // namespace vym
