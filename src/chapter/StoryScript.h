#pragma once

#include <string>
#include <vector>

#include "analytics/ToldInEvents.h"
#include "engine/Component.h"
#include "engine/PerLaunch.h"
#include "flow/Command.h"

namespace vym {

// Runs a chapter of a story.
class StoryScript : public engine::Component, public ToldInEvents {
 public:
  static void Describe(engine::Description<StoryScript, engine::Component>& it);

  // The background that was last asked for, and by which block.
  static inline engine::PerLaunch<std::string> LastBGName, LastSceneID;
  // All commands of the chapter that change the background, in their order.
  static inline engine::PerLaunch<std::vector<engine::Ref<engine::Component>>> BGList;
  // A chat that goes on: its lines are skipped up to this one.
  static inline engine::PerLaunch<std::string> ChatDialogueRestorePoint;

  // Choice menus tell what they offer, option by option, and what became of it.
  struct MenuOptionInfo {
    engine::Ref<flow::Command> item;
    engine::Ref<flow::Block> targetBlock;
    bool isCoinUnlock = false;
    std::string buttonName;
  };
  void AddMenuCommand(const MenuOptionInfo& option) {}
  void OnOptionSelected(const flow::Block* targetBlock) {}
  void OnMenuExpired() {}

  // "hide": the card before the chapter is gone, time runs again.
  void ChapterDetailShown(const std::string& state);
  void Tell(OpenScreens& screens) const override { screens.background = LastBGName; }

 protected:
  void Created() override;
  void Started() override;
  void Disabled() override;

 private:
  void BeginAtStart();
};

}  // namespace vym
