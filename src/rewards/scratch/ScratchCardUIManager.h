#pragma once

#include <vector>

#include "engine/picture/Sprite.h"
#include "engine/tree/Event.h"
#include "remote/values/Reward.h"

namespace vym {

class PrizeObject;

// A scratch card: twelve faces under foil, and one of them is there three times.
class ScratchCardUIManager : public engine::Component {
 public:
  static void Describe(engine::Description<ScratchCardUIManager, engine::Component>& it);

  // Deals the card. Its prize is the next of the list, card by card, on this device.
  void SetInfo(const std::vector<Reward>& prizes);

  engine::Event<> OnCardScratchStart;
  // It is open. The faces that have won light up one after the other.
  engine::Event<Reward> OnPrizeWin;
  static constexpr float SecondsOfLight = 1.7f;

 private:
  static constexpr int numberOfPrizesDisplay = 12, same = 3;

  void HideTutorial();
  void OnScrachComplete();
  void LightUp();

  engine::Ref<engine::Node> ScratchPanel, tutorial;
  std::vector<engine::Sprite> chars;
  std::vector<engine::Ref<PrizeObject>> PrizeDisplays;
};

}  // namespace vym
