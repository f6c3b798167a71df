#pragma once

#include <vector>

#include "engine/widgets/TouchEvents.h"
#include "minigames/objects/STDSpot.h"
#include "minigames/objects/STPCross.h"

namespace vym {

// A level's picture in its frame, with rings around what was found in it. Its node is the room that it has:
// the picture is as large there as it can be while all that counts is seen.
//   picture->SetInfo(level->GetSprite(level->spriteA), level->diffPositions, STDSpot::STATE::HIDDEN);
//   picture->OnObjectFound.Add({this, &Game::OnFound});
class STDImage : public engine::Component {
 public:
  static void Describe(engine::Description<STDImage, engine::Component>& it);

  // Places count from the picture's middle, to the right and up. Those with a size can be tapped all over it,
  // and their ring goes around it. A picture that begins with all found shows a result and takes no taps.
  void SetInfo(const engine::Sprite& sprite, const std::vector<engine::Vec2>& diffPositions,
               STDSpot::STATE defaultState, const std::vector<engine::Vec2>& sizes = {});
  void ClearSpots();
  // While a level's end is on its way, taps wait.
  void TakeTaps(bool on) { takesTaps = on; }

  engine::Event<int, engine::Vec2> OnObjectFound;  // its number, and its place on the screen
  engine::Event<> OnObjectNotFound;

  void SetFound(int id, bool animate = true) { SetState(id, STDSpot::STATE::FOUND, animate); }
  // What was found hops, one after the other.
  void Cheer(float afterSeconds);
  void ShowHint(int id) { SetState(id, STDSpot::STATE::HINT, true); }
  void SetCheat(bool show);
  // The numbers of those in this state.
  std::vector<int> GetList(STDSpot::STATE state) const;
  // What lies on it moves and grows with it.
  engine::Node* Picture() const { return difImage->node; }
  engine::Node* GetSpot(int id) const { return sTDSpots.at(size_t(id))->node; }

 protected:
  void Created() override;
  void LateFrame() override;

 private:
  void OnTap();
  void SetState(int id, STDSpot::STATE state, bool animate);
  void Fit();

  engine::Ref<engine::Node> frame;
  engine::Ref<engine::TouchEvents> window;
  engine::Ref<engine::Image> difImage;
  engine::Ref<STPCross> wrongTapObject;
  std::vector<engine::Ref<STDSpot>> sTDSpots;

  float least = 770;  // so much of its height is always seen
  float reach = 80;   // how far from its middle a thing can be tapped, on a screen 1080 wide
  engine::Vec2 rim{48, 64};
  engine::Vec2 fitted;
  bool takesTaps = true;
};

}  // namespace vym
