#include "minigames/objects/STDImage.h"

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
  OnObjectNotFound.Raise();
}

void STDImage::SetState(int id, STDSpot::STATE state, bool animate) {
  sTDSpots.at(size_t(id))->SetUI(state, animate);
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
