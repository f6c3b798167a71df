#pragma once

#include <optional>

#include "engine/tree/Component.h"
#include "minigames/words/GameController.h"
#include "rewards/Winnings.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace vym {

enum class AdResult;
class PriceTag;
class WordConnectPopup;

// What a level of word connect has brought: to take as it is or doubled, and then the way on.
class ChapterCompleteScreen : public engine::Component {
 public:
  static void Describe(engine::Description<ChapterCompleteScreen, engine::Component>& it);

  // The coins are the player's at once, in the same save as the level. It shows them when it opens.
  void Win(const WordConnect::LevelEnd& end);
  void Show();
  // The counters add up what didn't fly.
  void Land() { winnings.Land(); }

  // How much of it was taken so far.
  int Collected() const;

  void OnClaim();
  void OnClaim2X();

 private:
  WordConnectPopup& Game() const;
  void OnDoubled(AdResult result);
  void ShowNextBox();
  int Coins() const { return end->coins + end->extraCoins; }

  std::optional<WordConnect::LevelEnd> end;
  Winnings winnings;

  engine::Ref<engine::Node> claimBox, nextBox;
  engine::Ref<engine::Label> wonTitle, nextTitle, categoryText, extraWordsText, playText;
  engine::Ref<engine::Slider> categoryProgressSlider;
  engine::Ref<PriceTag> won, single, doubled;
};

}  // namespace vym
