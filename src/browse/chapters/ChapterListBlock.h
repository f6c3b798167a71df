#pragma once

#include "engine/tree/Component.h"
#include "state/Place.h"

namespace engine {
class Label;
}  // namespace engine

namespace vym {

class FavouriteButtonUIScript;
class LongText;
class ToggleImage;

// A chapter in the list: what it is called and about, what it costs, and whether the player is there, was
// there, or has to read the one before it first.
class ChapterListBlock : public engine::Component {
 public:
  enum class State { Open, Current, Locked };
  static void Describe(engine::Description<ChapterListBlock, engine::Component>& it);

  void SetInfo(const Place& chapter, engine::ActionWith<Place> play);
  State GetState() const;
  void OnPlay() { play(chapter); }
  void OnLocked();

 private:
  void ShowPrice();

  Place chapter;
  engine::ActionWith<Place> play;
  engine::Ref<engine::Label> ChapterNumber, ChapterName, movesText;
  engine::Ref<LongText> ChapterDescription;
  engine::Ref<FavouriteButtonUIScript> heart;
  engine::Ref<engine::Node> movesGO, BookmarkPatch, dresupObject, parallelTrackObject, texts;
  engine::Ref<engine::Node> playImage, goOnImage, lock;  // one of them is seen
  engine::Ref<engine::Node> LockedMask;                  // takes all taps
  engine::Ref<ToggleImage> background;
};

}  // namespace vym
