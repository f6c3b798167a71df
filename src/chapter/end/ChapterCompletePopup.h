#pragma once

#include "analytics/events/ToldInEvents.h"
#include "rewards/Winnings.h"
#include "ui/popups/MessagePopup.h"

namespace engine {
class Image;
}

namespace vym {

enum class AdResult;
class TextLocalize;

// What the player has earned with a chapter. It is theirs before the popup is seen, whatever becomes of it;
// here it flies to the counters, and then, perhaps after an ad, the end of the chapter goes on.
class ChapterCompletePopup : public MessagePopup, public ToldInEvents {
 public:
  static void Describe(engine::Description<ChapterCompletePopup, MessagePopup>& it);
  ChapterCompletePopup() { sound = "Reward"; }

  // Shown for stories that pay for their chapters; none for chats.
  // save: writes the reward to the disk, with what else belongs into the same save.
  static ChapterCompletePopup* Offer(engine::Action onComplete, const engine::Action& save = {});
  void SetInfo(engine::Action onComplete, const engine::Action& save = {});
  void OnClaim();
  void Show() override;
  // With a video the reward is multiplied.
  void OnClaim2x();
  void PreClosePopup();
  void Close() override;
  void BaseClose() { MessagePopup::Close(); }

  void Tell(OpenScreens& screens) const override { screens.interim = true; }

 protected:
  void Enabled() override;
  void Disabled() override { winnings.Land(); }

 private:
  void ShowCheer();
  void OnVideoOver(AdResult result);
  void Claim();
  void ClosePopup(const std::string& button);
  engine::Task FlyRewards();
  void RequestEndScreenInterstitial();
  void OnAdOver();

  engine::Ref<engine::Label> defaultCoinReward, defaultDiamondReward, rewarCoindBonus, rewarDiamonddBonus,
      bonusTimes;
  engine::Ref<engine::Node> claimDiamondObject, bonusDiamondObject, claimCoins, bonusCoins, bonusButton,
      feast;
  engine::Ref<TextLocalize> bonusButtonText;
  engine::Ref<engine::Image> cheer;   // the story's heroine or hero
  engine::Ref<engine::Node> dressed;  // the same as a figure

  engine::Action _onComplete;
  Winnings winnings;
  int levelEndCoinsAwarded = 0, levelEndDiamondsAwarded = 0, multiplier = 2;
  std::string buttonSufix;  // of the event that tells of the ad
  bool claimed = false, endScreenRequested = false;
};

}  // namespace vym
