#pragma once

#include "story/lines/SpokenLine.h"

namespace vym {

// A line of a chat, or of an older story. A chat that is taken up again passes over what was read long ago.
class Say : public SpokenLine {
 public:
  static void Describe(engine::Description<Say, SpokenLine>& it);

  void OnEnter() override;
  // Its translation also names who speaks, as lines call them.
  std::string GetStringId() const override;

 private:
  engine::Task ShowNextFrame();
  void Show();
  void SetStage() const;
  static int ExpressionNumber(const std::string& name);
  void End();
};

}  // namespace vym
