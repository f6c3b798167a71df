#pragma once

#include "rewards/hub/MiniGamePopup.h"

namespace engine {
class Label;
}

namespace vym {

class ToggleGameObject;

// Whether short ads may come in the middle of a chapter; each of them pays.
class PlayAndEarnPopup : public MiniGamePopup {
 public:
  static void Describe(engine::Description<PlayAndEarnPopup, MiniGamePopup>& it);

  // The answer comes once, whichever way the popup is left; left alone, it is what it was before.
  // flyTo: where the switch can be found again.
  void SetInfo(const std::string& source, engine::ActionWith<bool> onAnswer = {},
               engine::Node* flyTo = nullptr);
  void SetInfo(const RewardGame& game, engine::Action onClose) override;
  void Show() override;

  void OnYesClick() { Answer(true, "on"); }
  void OnNoClick() { Answer(false, "off"); }
  void OnCloseTap() override { Answer(isOn, "close"); }
  void Close() override { Answer(isOn, "back"); }

 private:
  void Answer(bool on, const std::string& button);
  void TellEvent(const std::string& action, const std::string& button = "") const;
  void End();

  engine::Ref<ToggleGameObject> yesTick, noTick;
  engine::Ref<engine::Node> content;
  engine::Ref<engine::Label> descText;

  std::string source;
  engine::ActionWith<bool> onAnswer;
  engine::Ref<engine::Node> flyTo;
  bool isOn = true, answered = false;
};

}  // namespace vym
