#pragma once

#include <string>
#include <vector>

#include "analytics/events/ToldInEvents.h"
#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "flow/Block.h"
#include "state/Place.h"
#include "ui/popups/TakesBack.h"

namespace vym {

class Character;

class AnswerCommand;

// Runs a chapter of a story. Its scene holds all chapters, one node each; this one switches on the chapter
// that was chosen, holds the game's time until its card is gone, and begins it, or goes on where it was left.
//
// What lies over the chapter lets the story stand still: flow::Hold. Only ads and the card before the chapter
// stop the game's time too.
class StoryScript : public engine::Component, public ToldInEvents, public TakesBack {
 public:
  static void Describe(engine::Description<StoryScript, engine::Component>& it);

  // Somebody else answers when the app goes to the background: the pause screen, the store.
  static inline engine::PerLaunch<bool> IgnoreAppStateCallback{false};
  // The background that was last asked for, and by which block.
  static inline engine::PerLaunch<std::string> LastBGName, LastSceneID;
  // All commands of the chapter that change the background, in their order.
  static inline engine::PerLaunch<std::vector<engine::Ref<engine::Component>>> BGList;
  static void ResetBGList(const engine::Node* level);

  // Choice menus tell what they offer, option by option, and what became of it.
  void AddMenuCommand(AnswerCommand* option);
  void OnOptionSelected(const flow::Block* targetBlock);
  void OnMenuExpired() { MenuOptionList.clear(); }
  void ScrollNavigationEvents(const flow::Block* targetBlock, int index, const std::string& direction);

  // "hide": the card before the chapter is gone, time runs again.
  void ChapterDetailShown(const std::string& state);
  void OpenPause();
  void SaveAndExitFunction();
  // For a story's own buttons.
  void Home();
  void CallLevelEnd();
  void GameExit();
  // What somebody wears by now comes back when the chapter is left, whatever is chosen meanwhile.
  static void KeepDressHairValues(const Character& character);
  static void clearDressHairRevertValues();

  BackTurn TurnForBack() const override { return BackTurn::Screen; }
  bool OnBackKey() override;
  void Tell(OpenScreens& screens) const override { screens.background = LastBGName; }

 protected:
  void Created() override;
  void Enabled() override;
  void Started() override;
  void EachFrame() override;
  void Disabled() override;
  void PauseChanged(bool paused) override;

 private:
  void ActivateLevel();
  void RememberTrack(int level) const;
  void BeginAtStart();
  void ReverseOptions();
  void WatchNetwork();
  void UndoDressUp() const;

  engine::Task TellMenuShown(engine::Ref<AnswerCommand> first);
  void TellMenu(const std::string& action, size_t selected, int index = -1,
                const std::string& direction = "") const;
  // Past the last one when it is not on the screen.
  size_t OptionTo(const flow::Block* targetBlock) const;

  Place place;  // which chapter this is, also when the reader already stands in the next one
  engine::Ref<engine::Node> levels;
  engine::Ref<engine::Node> level;  // the chapter that is played
  std::vector<engine::Ref<AnswerCommand>> MenuOptionList;
};

}  // namespace vym
