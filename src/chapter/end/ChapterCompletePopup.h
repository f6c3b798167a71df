#pragma once

#include "analytics/ToldInEvents.h"
#include "ui/popups/MessagePopup.h"

namespace engine {
class Image;
}

namespace vym {

enum class AdResult;
class CoinFlyAnimation;

// What the player has earned with a chapter. It is paid once, however the popup is left; then, perhaps after
// an ad, the end of the chapter goes on.
class ChapterCompletePopup : public MessagePopup, public ToldInEvents {
 public:
  static void Describe(engine::Description<ChapterCompletePopup, MessagePopup>& it);
  ChapterCompletePopup() { sound = "Reward"; }

  // Shown for stories that pay for their chapters; none for chats and episodes.
  // onPaid: what belongs into the same save as the reward.
  static ChapterCompletePopup* Offer(engine::Action onComplete, engine::Action onPaid = {});
  void SetInfo(engine::Action onComplete, engine::Action onPaid = {});
  void OnClaim();
  // With a video the reward is multiplied.
  void OnClaim2x();
  void PreClosePopup();
  void Close() override;
  void BaseClose() { MessagePopup::Close(); }

  void Tell(OpenScreens& screens) const override { screens.interim = true; }

 private:
  void OnVideoOver(AdResult result);
  void Claim(int times);
  void ClosePopup(const std::string& button);
  engine::Task FlyRewards(int coins, int diamonds);
  void RequestEndScreenInterstitial();
  void OnAdOver();

  engine::Ref<engine::Label> defaultCoinReward, defaultDiamondReward, rewarCoindBonus, rewarDiamonddBonus,
      bonusTimes;
  engine::Ref<engine::Node> claimDiamondObject, bonusDiamondObject, coinImage;
  engine::Ref<engine::Image> cheer;  // the story's heroine or hero
  engine::Ref<CoinFlyAnimation> coinFlyAnimation, diamondFlyAnimation;

  engine::Action _onComplete, _onPaid;
  int levelEndCoinsAwarded = 0, levelEndDiamondsAwarded = 0, multiplier = 2;
  std::string buttonSufix;  // of the event that tells of the ad
  bool claimed = false, doubledViaRewardedVideo = false, endScreenRequested = false;
};

}  // namespace vym
