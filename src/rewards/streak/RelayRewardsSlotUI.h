/*
 * Declares the component for one slot of a row of rewards. It is filled from a reward set, an id
 * and one of three states, and it passes a tap on through its event, so that whoever listens
 * decides what follows.
 */
#pragma once

#include "engine/tree/Event.h"
#include "remote/values/Reward.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// One reward of the trail.
class RelayRewardsSlotUI : public engine::Component {
 public:
  static void Describe(engine::Description<RelayRewardsSlotUI, engine::Component>& it);

  enum class SlotState { CLAIMED, READY, LOCKED };

  void SetInfo(const RewardSet& set, int id, SlotState state);
  void SetState(SlotState state);
  // With a stamp.
  void Claim();
  void OnTap() { tapped.Raise(); }

  engine::Event<> tapped;

 private:
  engine::Ref<engine::Image> picture;
  engine::Ref<engine::Node> CointInfo, MoveInfo, greenBorder, TickMark, ClaimButton, lock, content;
  engine::Ref<engine::Label> coinText, moveText;
};

}  // namespace vym
