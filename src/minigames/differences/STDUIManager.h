#pragma once

#include <string>
#include <vector>

#include "ads/VymAdHelper.h"
#include "analytics/events/ObjectGameEvents.h"
#include "minigames/levels/LevelResult.h"
#include "minigames/levels/PerLevelData.h"
#include "minigames/levels/STDImage.h"

namespace vym {

// Spot the difference while it is played: two pictures, ten differences, three lives. A level is decided when
// all are found or no life is left; from then until its result has come nothing else can be done.
class STDUIManager : public engine::Component {
 public:
  static void Describe(engine::Description<STDUIManager, engine::Component>& it);
  using Search = ObjectGameEvents::Search;

  // Status: how the player came to it, as events name it.
  void InitLevel(Level levelData, const std::string& status);
  void OnHintTap();
  void OnClickSkipButton();

  // What the result leads to.
  void OnRestart();
  void OnGotLife();

  bool IsDecided() const { return isDecided; }
  bool IsWon() const { return play.found >= int(levelData->diffPositions.size()); }
  const Search& Play() const { return play; }
  const PerLevelData& LevelData() const { return *levelData; }
  std::vector<engine::Vec2> FoundPositions() const;
  LevelResult& Result() { return result; }

  // A video was watched to its end: for how many coins, if it brought any.
  static void TellVideo(const std::string& placement, const Search& play, int coins = 0);

  // For testers: where the differences are.
  void SetCheat(bool show);
  void OnNextTap();

 protected:
  void Created() override;
  void Disabled() override { result.Land(); }

 private:
  void OnFound(int id, engine::Vec2 place);
  void OnNotFound();
  void Decide();
  void MoveOn();
  void SetGameOver();

  void ShowNextHint();
  void ShowVideo(bool hint);
  void OnHintVideo(AdResult watched);
  void OnSkipVideo(AdResult watched);
  void ShowHTPSkip();
  void EnterNextGame(Level next);

  void UpdateHUD();
  void Tell(const std::string& action) const;

  std::vector<engine::Ref<STDImage>> sTDImages;
  std::vector<engine::Ref<engine::Image>> heartImage;
  engine::Ref<engine::Node> lives, scorePos, trailEffect;
  engine::Ref<engine::Node> scoreText, hintPlay, hintCount, skipPlay, skipCount;

  Level levelData;
  Search play;
  LevelResult result;
  bool hasFreeHint = false;  // once for each level and device
  bool isDecided = false;
  engine::TaskHandle ending;  // until its result comes
};

}  // namespace vym
