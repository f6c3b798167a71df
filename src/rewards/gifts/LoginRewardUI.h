#pragma once

#include <vector>

#include "engine/tree/Component.h"
#include "engine/tree/Event.h"

namespace engine {
class Label;
}

namespace vym {

class GiftTag;
struct LoginRewardData;
class Tile;
class ToggleImage;

// A day of the streak, and what it brings.
class LoginRewardUI : public engine::Component {
 public:
  static void Describe(engine::Description<LoginRewardUI, engine::Component>& it);
  enum class Status { CLAIMED, CLAIM, NOT_AVAILABLE };

  // Id: counted from 0.
  void SetInfo(const LoginRewardData& reward, int id, Status status,
               engine::ActionWith<engine::Ref<LoginRewardUI>> onClaim);
  void OnClaimButton();

 private:
  void UpdateUIStatus();

  engine::Ref<engine::Label> dateText;
  std::vector<engine::Ref<GiftTag>> gift;
  engine::Ref<ToggleImage> picture;                 // has one for each imageID
  engine::Ref<engine::Node> claimed, claim, later;  // "later" is seen of all but today's
  engine::Ref<Tile> ground;                         // the last day has one of its own

  Status rewardStatus{};
  engine::ActionWith<engine::Ref<LoginRewardUI>> onClaim;
};

}  // namespace vym
