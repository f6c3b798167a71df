#pragma once

#include "rewards/hub/PrizePopup.h"

namespace vym {

class ScratchCardUIManager;

// The scratch card of the rewards hub: each round is a new card.
class ScratchCardPopup : public PrizePopup {
 public:
  static void Describe(engine::Description<ScratchCardPopup, PrizePopup>& it);

 protected:
  void BeginRound() override;
  void ShowState(State state) override;
  std::string PlayButton() const override { return "scratch"; }
  void TellGameplay(const std::string& action, const std::string& button, const std::string& status) override;

 private:
  void OnCardScratchStart() { BeganToPlay(); }
  void OnPrizeWin(Reward won);

  engine::Ref<engine::Node> gameHolder, title;
  engine::Ref<ScratchCardUIManager> cardUIManager;
};

}  // namespace vym
