#include "minigames/objects/STDImage.h"

#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/widgets/Input.h"

using namespace engine;

namespace vym {

void STDImage::Describe(Description<STDImage, Component>& it) {
  it.Fields(FIELD(frame), FIELD(window), FIELD(difImage), FIELD(wrongTapObject), FIELD(least), FIELD(reach),
            FIELD(rim));
}
REGISTER(STDImage);

void STDImage::Created() { window->tapped.Add({this, &STDImage::OnTap}); }

void STDImage::SetInfo(const Sprite& sprite, const std::vector<Vec2>& diffPositions,
                       STDSpot::STATE defaultState, const std::vector<Vec2>& sizes) {
  ClearSpots();
  difImage->SetSprite(sprite);
  for (size_t i = 0; i < diffPositions.size(); ++i) {
    auto* spot = Template::Find("Minigames/Objects/Spot").Instantiate<STDSpot>(difImage->node);
    spot->node->SetLocalPosition(diffPositions[i]);
    if (!sizes.empty()) spot->SetArea(sizes[i]);
    spot->SetInfo(int(i), defaultState);
    sTDSpots.push_back(spot);
  }
  takesTaps = defaultState != STDSpot::STATE::FOUND;
  Fit();
  Tween::KillAll(frame, true);
  frame->SetScale(0.94f);
  Tween::Scale(frame, 1, 0.3f).Eased(Ease::OutBack);
}

void STDImage::ClearSpots() {
  for (const auto& spot : sTDSpots) Destroy(spot->node);
  sTDSpots.clear();
}

// --- Taps

// The nearest thing counts, so that two that lie close together can both be tapped.
void STDImage::OnTap() {
  if (!takesTaps) return;
  Vec2 place = Input::PointerIn(difImage->node);
  auto distance = [&](const Ref<STDSpot>& spot) { return spot->DistanceTo(place); };
  auto nearest = std::ranges::min_element(sTDSpots, {}, distance);
  if (nearest != sTDSpots.end() && distance(*nearest) * difImage->node->Scale().x <= reach) {
    if ((*nearest)->GetState() == STDSpot::STATE::FOUND) return;
    return OnObjectFound.Raise(int(nearest - sTDSpots.begin()), (*nearest)->node->WorldPosition());
  }
  if (wrongTapObject->IsShowing()) return;
  wrongTapObject->StartEffect(place);
  Tween::KillAll(frame, true);
  Tween::PunchPosition(frame, {12, 0}, 0.35f, 5);
  OnObjectNotFound.Raise();
}

void STDImage::SetState(int id, STDSpot::STATE state, bool animate) {
  sTDSpots.at(size_t(id))->SetUI(state, animate);
}

void STDImage::Cheer(float afterSeconds) {
  constexpr float seconds = 0.3f, from = 0.05f;  // from one to the next
  for (int id : GetList(STDSpot::STATE::FOUND)) {
    Tween::Scale(sTDSpots[size_t(id)]->node, 1.25f, seconds / 2)
        .Delayed(afterSeconds + from * float(id))
        .BackAndForth(2);
  }
}

void STDImage::SetCheat(bool show) {
  for (const auto& spot : sTDSpots) spot->SetCheat(show);
}

std::vector<int> STDImage::GetList(STDSpot::STATE state) const {
  std::vector<int> found;
  for (size_t i = 0; i < sTDSpots.size(); ++i) {
    if (sTDSpots[i]->GetState() == state) found.push_back(int(i));
  }
  return found;
}

// --- Its place

void STDImage::LateFrame() {
  if (node->Size() != fitted) Fit();
}

void STDImage::Fit() {
  fitted = node->Size();
  Vec2 picture = difImage->node->Size(), room = fitted - rim;
  float scale = std::max(0.f, std::min(room.x / picture.x, room.y / std::min(least, picture.y)));
  difImage->node->SetScale(scale);
  frame->SetSize(Vec2{picture.x * scale, std::min(room.y, picture.y * scale)} + rim);
}

}  // namespace vym
