#pragma once

#include "flow/Command.h"

namespace engine {
class SpriteRenderer;
}

namespace vym {

class AllBackgrounds;

// Another place: <ChangeBGTo backGroundName="Cafe"/>. It stays black when there is no such background.
class ChangeBGTo : public flow::Command {
 public:
  static void Describe(engine::Description<ChangeBGTo, flow::Command>& it);
  void OnEnter() override;
  std::string GetSummary() const override { return " : " + backGroundName; }
  // It probably comes soon.
  void Expect() const;

 private:
  engine::Task ShowSoon();
  void Show(AllBackgrounds& backgrounds);
  void Fit();

  std::string backGroundName;
  engine::Ref<engine::SpriteRenderer> bgRenderer;
};

}  // namespace vym
