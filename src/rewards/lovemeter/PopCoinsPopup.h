#pragma once

#include "analytics/events/RewardEvents.h"
#include "rewards/hub/PrizePopup.h"

namespace vym {

class TapAHeartUIController;
class TextLocalize;

// The love meter. Its places take turns; a game that is left before its end pays nothing.
class PopCoinsPopup : public PrizePopup {
 public:
  static void Describe(engine::Description<PopCoinsPopup, PrizePopup>& it);

  void Close() override { Leave("back"); }
  void OnCloseTap() override { Leave("close"); }

 protected:
  void Created() override;
  void BeginRound() override;
  void ShowState(State state) override;
  void GoOn() override;
  void End() override;
  std::string PlayButton() const override { return ""; }
  void TellGameplay(const std::string& action, const std::string& button, const std::string& status) override;
  int Level() const override;
  void TellReady(const std::string& because) override;
  void TellInterim(const std::string& action, const std::string& button) override;

 private:
  void OnGameComplete();
  void Leave(const std::string& button);
  bool IsOver() const;
  void AskToQuit(const std::string& button);
  void OnQuit(const std::string& button);
  void OnStay();
  void NextLevel();
  RewardEvents::Round Played() const;

  engine::Ref<TapAHeartUIController> controller;
  engine::Ref<engine::Node> HUD;
  engine::Ref<TextLocalize> claimTitle;
};

}  // namespace vym
