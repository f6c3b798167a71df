#pragma once

#include "minigames/objects/ObjectUIManager.h"
#include "ui/popups/Popup.h"

namespace engine {
class Label;
}

namespace vym {

class GiftTag;

// The result of a level, won or lost. What it has brought is in the wallet already; here it flies there, once
// or doubled by a video. Who has lost can also go on with one more life.
class LosePopup : public Popup {
 public:
  static void Describe(engine::Description<LosePopup, Popup>& it);
  static void Open(ObjectUIManager* manager);

  void OnClaimTap();
  void OnClaim2X();
  void OnGetLifeTap();
  void OnRestartTap();
  void OnNextTap();
  void OnCloseTap() { Leave("close"); }
  void Close() override { Leave("back"); }

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void SetInfo(ObjectUIManager* manager);
  void SetUI(engine::Node* panel);
  void ClaimRewards(const std::vector<engine::Ref<GiftTag>>& from, const std::string& button);
  void OnClaimed();
  void OnDoubled(AdResult watched);
  void OnLifeBought(AdResult watched);
  void EnterGame(Level next);
  void Next(Level next);
  void OnHudBack() { Leave("back"); }
  void Leave(const std::string& button);
  void CloseThis(const std::string& button);
  const ObjectGame& Game() const { return manager->Game(); }
  const char* DoublingAd() const { return isWon ? Game().ads.twiceWon : Game().ads.twiceLost; }
  bool IsOnlineFor(const std::string& button) const;
  void Tell(const std::string& action, const std::string& button) const;

  std::vector<engine::Ref<engine::Node>> onWin, onLoss;
  engine::Ref<engine::Node> getLifeButton;
  engine::Ref<engine::Node> getRewardsPanel, restartPanel, CompletePanel;  // one of them is seen
  engine::Ref<engine::Label> scoreText;
  std::vector<engine::Ref<GiftTag>> rewards, rewards2x;  // where each is said
  engine::Ref<GiftTag> finalReward;
  engine::Ref<STDImage> stdImage;     // the level with all that was found
  engine::Ref<engine::Image> ground;  // or as it was

  engine::Ref<ObjectUIManager> manager;
  ObjectUIManager::Search play;  // as it ended
  bool isWon = false, isClaimed = false, isFlying = false;
};

}  // namespace vym
