/*
 * Decides between two lines of a story whether to open an ad break. The callback that resumes the
 * story is either handed to the break or run at once, so a caller must leave going on to it.
 */
#include "story/commands/IngameInterstitialChecker.h"

#include "ads/VymAdHelper.h"
#include "chapter/play/InGameUIHandler.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "state/GameConstants.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;

namespace vym {

void IngameInterstitialChecker::CheckForInterstital(const Action& continueCallback) const {
  // Reading the tester's request also clears it, so one request gives one break; IsAdDue is not
  // even asked then.
  std::exchange(*isAskedFor, false) || IsAdDue() ? SetForAdBreak(continueCallback) : continueCallback();
}

bool IngameInterstitialChecker::IsAdDue() {
  if (!GameConstants::NetAvailable()) return false;
  if (!VymAdHelper::IntersitialEnabled()) return false;
  // This stands before the timer and the availability check, so the question can open a break with
  // no ad ready.
  if (GameConstants::CanShowAdsConscentPopup()) return true;  // the break begins with that question
  if (GameConstants::HasAdsConscent(false)) return false;     // switched off by the player
  if (!VymAdHelper::AdTimerCompleted(Scenes::ActiveName())) return false;
  if (VymAdHelper::IsInterstitialAvailable()) return true;
  VymAdHelper::DelayedCheckForInterstitial();
  return false;
}

void IngameInterstitialChecker::SetForAdBreak(const Action& continueCallback) const {
  // The characters leave even when there is nothing to show the break and the callback runs at
  // once.
  if (auto* stage = Scenes::Find<CharacterManagement>()) stage->NoCharacter();
  auto* controls = Scenes::Find<InGameUIHandler>();
  if (controls && controls->storybud) {
    controls->storybud->ShowAdBreak(continueCallback);
  } else {
    continueCallback();
  }
}

// Older chapters asked for an ad at places of their own; lines do it by themselves now.
class CheckForInterstitals : public flow::Command {
 public:
  static void Describe(Description<CheckForInterstitals, flow::Command>&) {}
  void OnEnter() override { Continue(); }
};
REGISTER(CheckForInterstitals);

}  // namespace vym
