#pragma once

#include "engine/app/PerLaunch.h"
#include "rewards/Winnings.h"
#include "rewards/pet/PetPopup.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace vym {

enum class AdResult;
class PriceTag;

// A look into the jar of the pet: how full it is, or what it holds for the player. A full one is emptied
// whichever way the popup is left, doubled with a video, and the pet says thank you for its room.
class ProgressiveRewardsPopup : public PetPopup {
 public:
  static void Describe(engine::Description<ProgressiveRewardsPopup, PetPopup>& it);

  void OnClaim();
  void OnClaim2X();
  void OpenStore();
  void ClosePopup() { HandlePopupClose("close"); }
  void Close() override { HandlePopupClose("back"); }

 protected:
  void Fill() override;
  void Disabled() override { winnings.Land(); }

 private:
  void ShowJar();
  void OnVideoOver(AdResult result);
  void ClaimAmount(int times);
  void OnAdOver();
  void HandlePopupClose(const std::string& reason);
  void Tell(const std::string& action, int coins, const std::string& button = "") const;

  engine::Ref<engine::Node> winContent, infoContent, winGround;  // one or the other
  engine::Ref<PetFigure> fullPet;
  engine::Ref<PriceTag> won, single, doubled;
  engine::Ref<engine::Label> title, coins, infoText;
  engine::Ref<engine::Slider> progress;

  int reward = 0, percent = 0;
  bool collected = false;
  Winnings winnings;
  static inline engine::PerLaunch<int> titleIndex{-1};  // the two titles take turns
};

}  // namespace vym
