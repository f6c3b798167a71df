#pragma once

#include "ads/VymAdHelper.h"
#include "minigames/differences/STDUIManager.h"
#include "ui/popups/Popup.h"

namespace vym {

class CoinFlyAnimation;
class PriceTag;

// The result of a level, won or lost. Its coins are in the wallet already; here they fly there, once or
// doubled by a video. Who has lost can also go on with one more life.
class STDLosePopup : public Popup {
 public:
  static void Describe(engine::Description<STDLosePopup, Popup>& it);
  static void Open(STDUIManager* manager);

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
  void SetInfo(STDUIManager* manager);
  void SetUI(engine::Node* panel);
  void ClaimRewards(engine::Node* from, const std::string& button);
  void OnClaimed();
  void OnDoubled(AdResult watched);
  void OnLifeBought(AdResult watched);
  void EnterGame(Level next);
  void Next(Level next);
  void OnHudBack() { Leave("back"); }
  void Leave(const std::string& button);
  void CloseThis(const std::string& button);
  int Coins() const { return stdUIManager->Result().Amount(Reward::Type::COIN); }
  void Tell(const std::string& action, const std::string& button) const;

  std::vector<engine::Ref<engine::Node>> onWin, onLoss;
  engine::Ref<engine::Node> getLifeButton;
  engine::Ref<engine::Node> getRewardsPanel, restartPanel, CompletePanel;  // one of them is seen
  engine::Ref<engine::Node> scoreText;
  engine::Ref<PriceTag> rewards, finalReward;
  std::vector<engine::Ref<PriceTag>> rewards2x;
  engine::Ref<STDImage> stdImage;
  engine::Ref<CoinFlyAnimation> coinFlyAnimation;

  engine::Ref<STDUIManager> stdUIManager;
  STDUIManager::Search play;  // as it ended
  bool isWon = false, isClaimed = false, isFlying = false;
};

}  // namespace vym
