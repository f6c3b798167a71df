#pragma once

#include <vector>

#include "rewards/missions/MissionBlock.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// A question with two answers. In a poll both are paid; a quiz has a right one, and is over with the wrong.
class MissionPollHandler : public MissionBlock {
 public:
  static void Describe(engine::Description<MissionPollHandler, MissionBlock>& it);

  void SetInfo(int tier, const Mission& mission) override;
  // 1 or 2.
  void SelectedOption(int option);

 protected:
  bool IsMet() const override;
  void Disabled() override { GiveUp(); }

 private:
  bool IsWrong() const { return choosenOption > 0 && !IsMet(); }
  void GiveUp();

  engine::Ref<engine::Label> question;
  std::vector<engine::Ref<engine::Node>> options, ticks, crosses;
  std::vector<engine::Ref<engine::Label>> texts;
  std::vector<engine::Ref<engine::Image>> pictures;
};

}  // namespace vym
