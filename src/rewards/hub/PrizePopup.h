#pragma once

#include "rewards/Winnings.h"
#include "rewards/hub/MiniGamePopup.h"

namespace engine {
class Label;
}

namespace vym {

enum class AdResult;
class PriceTag;
class Timer;

// A game that is won again and again: a round is played, its prize is claimed, doubled with a video, and then
// the game rests, or begins once more for another video. A game says how a round begins and what it has won;
// all else is the same for all of them:
//   class ScratchCardPopup : public PrizePopup {
//     void BeginRound() override { DealCard(); }
//     void OnAllFound(Price prize) { Win(prize); }
class PrizePopup : public MiniGamePopup {
 public:
  static void Describe(engine::Description<PrizePopup, MiniGamePopup>& it);

  enum class State {
    READY,       // a round can be played, or is
    CLAIM,       // its prize is shown; it is paid already
    PLAY_AGAIN,  // the game rests, a video ends that
    NEXT         // it rests
  };

  void SetInfo(const RewardGame& game, engine::Action onClose) override;
  void Show() override;
  void Close() override { Leave("back"); }
  void OnCloseTap() override { Leave("close"); }

  void OnClaim();
  void OnClaim2X();
  void OnPlayAgain();
  void OnNext();

 protected:
  // After "next" and its ad. Most games are over then; others begin another round.
  virtual void GoOn() { End(); }
  void PlayOn() { SetState(State::READY); }
  // The player leaves; all is told and paid.
  virtual void End() { MiniGamePopup::Close(); }

  virtual void BeginRound() = 0;
  // The round is over. The prize is in the wallet from here on; so many seconds later it is shown.
  void Win(const Price& prize, float untilShown = 0);
  // How events name the button that the round is played with: "tap_to_spin".
  virtual std::string PlayButton() const = 0;
  // The player has begun it.
  void BeganToPlay();

  // What events say of the game while it is played, and between two rounds.
  virtual void TellGameplay(const std::string& action, const std::string& button = "",
                            const std::string& status = "");
  // Once more, after its rest ("time_complete") or a video ("play_again").
  virtual void TellReady(const std::string& because) {}
  virtual void TellInterim(const std::string& action, const std::string& button = "");
  virtual int Level() const { return 0; }  // none

  // The screen follows the state.
  virtual void ShowState(State state) {}
  // A round waits to be played.
  bool CanPlay() const { return state == State::READY && claimed; }
  bool IsPrizeShown() const { return state == State::CLAIM; }
  bool IsDoubled() const { return winnings.IsDoubled(); }
  void Enabled() override;
  void Disabled() override;

 private:
  void TellRound(const std::string& status);
  void SetState(State next);
  void ShowClaim() { SetState(State::CLAIM); }
  void OnDoubled(AdResult result);
  void OnAgain(AdResult result);
  void OnTimerComplete();
  void EndClaim(engine::Node* from);
  void AfterClaim();
  void TellClaimed();
  void Leave(const std::string& button);

  engine::Ref<engine::Node> tapPanel, claimPanel, resultPanel, playAgainButton;  // one for each state
  engine::Ref<PriceTag> won, single, doubled;  // the prize, and what its two buttons bring

  engine::Ref<Timer> timer;

  State state = State::READY;
  Price prize;
  Winnings winnings;
  bool claimed = true;       // the prize has been taken, single or doubled
  bool playedAgain = false;  // once for a video: then it rests
};

}  // namespace vym
