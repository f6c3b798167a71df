#pragma once

#include <string>
#include <vector>

#include "engine/widgets/Widget.h"
#include "minigames/objects/HowToPlayPopup.h"
#include "minigames/objects/LevelResult.h"
#include "minigames/objects/ObjectGame.h"
#include "minigames/objects/STDImage.h"

namespace engine {
class AudioSource;
class Label;
}  // namespace engine

namespace vym {

enum class AdResult;

// One of the games in which one looks for something, while it is played. A level is decided when all is found
// or no life is left; from then until its result has come nothing else can be done. A class for each game
// shows its pictures and its hints.
class ObjectUIManager : public engine::Component {
 public:
  static void Describe(engine::Description<ObjectUIManager, engine::Component>& it);
  using Search = ObjectGameEvents::Search;

  virtual const ObjectGame& Game() const = 0;
  // To somebody who plays it for the first time.
  virtual void Introduce() { Explain(""); }
  // Status: how the player came to the level, as events name it.
  void InitLevel(Level levelData, const std::string& status);
  void OnHintTap();
  void OnClickSkipButton();

  // What the result leads to.
  void OnRestart();
  void OnGotLife();

  bool IsDecided() const { return isDecided; }
  int TotalCount() const { return int(levelData->items.size() + levelData->diffPositions.size()); }
  bool IsWon() const { return play.found >= TotalCount(); }
  const Search& Play() const { return play; }
  const PerLevelData& LevelData() const { return *levelData; }
  std::vector<engine::Vec2> FoundPositions() const;
  LevelResult& Result() { return result; }

  // A video was watched to its end: for what, if it brought anything.
  static void TellVideo(const std::string& placement, const Search& play,
                        const std::vector<Price>& paid = {});

  // What testers can do at once.
  void ShowNextHint();
  void OnNextTap();
  void SetSpecificLevel(int index);
  void SetCheat(bool show);

 protected:
  void Created() override;
  void Disabled() override { result.Land(); }

  virtual void ShowLevel() = 0;
  virtual bool HasFreeHint() const { return play.hints == 0; }
  virtual void UseFreeHint() {}
  // One of those that are still to be found begins to glow.
  virtual void ShowHint();
  // What is seen of a find beside its ring: a mark flies from there to the number of all finds.
  virtual void Celebrate(int id, engine::Vec2 place);
  // From the last find to its result.
  virtual float SecondsToResult() const { return 1; }
  bool Explain(const std::string& about, engine::Action onClose = {}) {
    return HowToPlayPopup::Open(Game(), about, play, std::move(onClose));
  }

  Level levelData;
  Search play;
  std::vector<engine::Ref<STDImage>> sTDImages;

 private:
  void OnFound(int id, engine::Vec2 place);
  void OnNotFound();
  void Decide();
  void SetGameOver();

  bool IsHintGlowing() const { return !sTDImages.at(0)->GetList(STDSpot::STATE::HINT).empty(); }
  bool HasFreeSkip() const;
  void Skip();
  void OnSkipped(Level next);
  void SetLevel(Level next, const std::string& status);
  bool ShowVideo(bool hint);
  void OnHintVideo(AdResult watched);
  void OnSkipVideo(AdResult watched);

  void UpdateHUD();
  void Tell(const std::string& action) const;

  std::vector<engine::Ref<engine::Image>> heartImage;
  engine::Ref<engine::Node> lives, scorePos, trailEffect;
  engine::Ref<engine::Label> scoreText;
  engine::Ref<engine::Node> hintPlay, hintCount, skipPlay, skipCount;
  engine::Ref<engine::Widget> hint;
  engine::Ref<engine::AudioSource> sounds;

  LevelResult result;
  bool isDecided = false;
  bool skipIsPaid = false;    // a video was watched for it, but the next level did not come
  engine::TaskHandle ending;  // until its result comes
};

}  // namespace vym
