#pragma once

#include "engine/tree/Component.h"
#include "rewards/missions/Mission.h"

namespace vym {

class PriceTag;

// A mission on its card, until it is paid. Kinds differ in what they show and in when they are met.
class MissionBlock : public engine::Component {
 public:
  static void Describe(engine::Description<MissionBlock, engine::Component>& it);

  virtual void SetInfo(int tier, const Mission& mission);
  void ClaimReward();

 protected:
  virtual bool IsMet() const = 0;
  // The coins stand alone until they can be collected.
  void ShowClaim();
  // Also once it was answered wrongly or paid: another one may be on offer by now.
  bool IsOver() const;
  void Tell(const std::string& action, int choice = 0) const;
  int choosenOption = 0;  // of polls and quizzes

  int tier = 1;
  const Mission* mission = nullptr;

 private:
  engine::Ref<engine::Node> claimButton;
  engine::Ref<PriceTag> claimed, worth;  // on that button, and alone
};

}  // namespace vym
