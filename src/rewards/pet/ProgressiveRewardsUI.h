#pragma once

#include "engine/tree/Component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// The pet in a chapter's bar: grey, and coloured as far as its jar is full. It introduces itself once, and
// says once when there is something to take. Stories without a pet don't show it.
class ProgressiveRewardsUI : public engine::Component {
 public:
  static void Describe(engine::Description<ProgressiveRewardsUI, engine::Component>& it);
  void OnTap();
  // The player has seen on this device what a full jar means.
  static void KnowsFullJar();

 protected:
  void Started() override;
  void Enabled() override;
  void Disabled() override;

 private:
  void OnSavePointAdded(int count);
  engine::Task CatchCoin();
  void UpdateUI();
  engine::Task Introduce();
  void TellWhenFull();
  engine::Task TellFullJar();
  void Open(const char* popup);
  void OnRewardPopupClose();

  bool isThere = false;  // the story has a pet
  engine::TaskHandle telling;
  engine::Ref<engine::Image> petImage, petImageGray;
  engine::Ref<engine::Node> alert;         // light behind a full jar
  engine::Ref<engine::Node> petRewardBox;  // what it holds then
  engine::Ref<engine::Label> rewardsText;
  engine::Ref<engine::Node> coin;  // falls into the jar
  engine::Vec2 maskRange{0, 1};    // how much of the picture is coloured: of an empty jar, of a full one
};

}  // namespace vym
