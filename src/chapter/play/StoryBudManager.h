#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

enum class AdResult;
class AutoPlay;
class RewindButton;
class ToggleImage;

// The buttons of a playing chapter, auto-play and rewind. It also runs the breaks for ads: three seconds of
// warning, the ad, and then the story goes on, once, whatever became of the ad.
class StoryBudManager : public engine::Component {
 public:
  static void Describe(engine::Description<StoryBudManager, engine::Component>& it);
  // The seconds before an ad: the back key does nothing.
  static inline engine::PerLaunch<bool> isAdPopupShown{false};

  void SetInfo();
  void ShowAdBreak(const engine::Action& _continueCallback);

 protected:
  void Disabled() override;

 private:
  void OnRewind();
  engine::Task StartCountDown();
  void AskPlayAndEarn();
  void OnPlayAndEarn(bool wanted);
  void ShowInterstitial();
  void OnAdOver(AdResult result);
  void ContinueStory();

  engine::Ref<engine::Node> adAnticipationObject, adAnticipationInputBlocker;
  engine::Ref<engine::Label> countdownText, InGameAdReward;
  engine::Ref<ToggleImage> inGameAdRewardImage;
  engine::Ref<AutoPlay> autoPlay;
  engine::Ref<RewindButton> rewindButton;
  engine::Ref<engine::Node> freeRewardsButton;  // where ads can be switched on and off
  engine::Action continueCallback;              // none: no break is under way
};

}  // namespace vym
