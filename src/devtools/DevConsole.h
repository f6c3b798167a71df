#pragma once

#include <vector>

#include "devtools/WalletCheats.h"
#include "engine/sound/Sound.h"
#include "engine/widgets/Toggle.h"
#include "ui/popups/Popup.h"

namespace engine {
class Label;
class TextField;
}  // namespace engine

namespace vym {

// Opens the console, and stays away while it is open.
class DevConsoleButton : public engine::Component {
 public:
  static void Describe(engine::Description<DevConsoleButton, engine::Component>& it);
  void OnTap();

 private:
  void OnConsoleClose() { content->SetActive(true); }
  engine::Ref<engine::Node> content;
};

// A page of the console: filled whenever it is opened.
class BaseTab {
 public:
  virtual ~BaseTab() = default;
  virtual void SetInfo() = 0;
};

// The testers' console: device and build, wallet, ads, the chapter being played, the remote values.
class DevConsolePopup : public Popup {
 public:
  static void Describe(engine::Description<DevConsolePopup, Popup>& it);
  void SetInfo(engine::Action _onClose) { onClose = std::move(_onClose); }
  void Show() override;
  void ShowTab(int number);

 protected:
  void Destroyed() override { onClose(); }  // also when the scene changes

 private:
  std::vector<engine::Ref<engine::Node>> tabs;
  engine::Action onClose;
};

class GeneralTab : public engine::Component, public BaseTab {
 public:
  static void Describe(engine::Description<GeneralTab, engine::Component>& it);
  void SetInfo() override;
  void ToggleFPS(bool on);
  void ToastToggle(bool on);
  void OnCMPToggle(bool on);
  void OnThumbnailShowTitleToggle(bool on);
  void OnContinuePlayingThumbsToggle(bool on);
  void OnContinuePlayingProgressToggle(bool on);

 private:
  engine::Ref<engine::Label> deviceInfo, appInfo, userInfo;
  engine::Ref<engine::Toggle> fpsToggle, toastToggle, cmpToggle, thumbnailShowTitleToggle,
      continuePlayingThumbsToggle, continuePlayingProgressToggle;
};

class WalletTab : public WalletCheats, public BaseTab {
 public:
  static void Describe(engine::Description<WalletTab, WalletCheats>& it);
  void SetInfo() override;

 protected:
  void Changed() override { SetInfo(); }

 private:
  engine::Ref<engine::Label> currentCoins, currentMoves, currentDiamonds;
};

class AdsTab : public engine::Component, public BaseTab {
 public:
  static void Describe(engine::Description<AdsTab, engine::Component>& it);
  void SetInfo() override;
  void OnAdBreak();
  void ShowTerms();
  void ResetConcent();
  void CopyPNSToken();
  void CopyAdvertisingId();
  void ValidateIntegration();
  void LaunchTestSuite();

 protected:
  void EachFrame() override;

 private:
  engine::Ref<engine::Label> interstitialTimerText, infoText, cmpText;
};

class GamePlayTab : public WalletCheats, public BaseTab {
 public:
  static void Describe(engine::Description<GamePlayTab, WalletCheats>& it);
  void SetInfo() override;
  void ToggleAllChapterUnlock(bool on);
  void TogglePrizePetBGCounterHelper(bool on);
  void OnEndChapter();
  void GetPriceData();
  void CopyPriceData();
  void PlayNextMusic();
  // Of the game with pictures that is open; else spot the difference begins there.
  void SetSTDLevel(std::string level);

 protected:
  void Changed() override;

 private:
  void FindTracks();

  engine::Ref<engine::Toggle> chapterUnlockToggle, prizePetBGCounterHelperToggle;
  engine::Ref<engine::Node> endChapterButton, PlayNextMusicButton;
  engine::Ref<engine::Label> TrackName, totalKeyCountText;
  std::vector<engine::Sound> AllTracks;  // of the story, once somebody wanted one
  size_t LastTrackIndex = 0;
};

// A remote value, which is shown when its row is opened.
class TextToggle : public engine::Component {
 public:
  static void Describe(engine::Description<TextToggle, engine::Component>& it);
  void SetInfo(const std::string& _title);
  void OnToggle(bool on);
  void CopyData();

 private:
  engine::Ref<engine::Label> title, info;
};

class RemoteCofigTab : public engine::Component, public BaseTab {
 public:
  static void Describe(engine::Description<RemoteCofigTab, engine::Component>& it);
  void SetInfo() override;

 private:
  engine::Ref<engine::Node> content;
};

}  // namespace vym
