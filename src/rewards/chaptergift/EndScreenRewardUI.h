#pragma once

#include "rewards/Winnings.h"
#include "rewards/hub/MiniGamePopup.h"

namespace engine {
class Label;
}

namespace vym {

enum class AdResult;
class ChapterComepleteModule;
class PriceTag;
class ToggleImage;

// The gift for every few chapters that were read: it can be taken, once or doubled with a video, or bookmarks
// show how many chapters are still missing.
class EndScreenRewardUI : public MiniGamePopup {
 public:
  static void Describe(engine::Description<EndScreenRewardUI, MiniGamePopup>& it);

  // Nothing happens while another game of the hub is open.
  static bool Open(engine::Action onClose = {});

  void Show() override;
  void Close() override { Leave("back"); }
  void OnCloseTap() override { Leave("close"); }

  void OnClaim();
  void OnClaim2X();

 protected:
  void EachFrame() override;
  void Disabled() override;

 private:
  void ShowGift();
  void ShowChapters(const ChapterComepleteModule* gift) const;
  void OnVideoOver(AdResult result);
  void Collect(int multiplier);
  void Leave(const std::string& button);
  void End() { MiniGamePopup::Close(); }

  engine::Ref<engine::Node> progressGameObject, comepleteGameObject;  // it fills, or it is ready
  std::vector<engine::Ref<ToggleImage>> progressbars;                 // a bookmark for each chapter
  engine::Ref<engine::Label> infoText;
  engine::Ref<PriceTag> won, single, doubled;

  Winnings winnings;
  int rewardAmount = 0;  // none: it is not ready
  bool isKnown = false, collecting = false;
};

}  // namespace vym
