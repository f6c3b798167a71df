#include "ui/popups/RateBox.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace vym::RateSystem {

void RateBox::Describe(Description<RateBox, Component>& it) {
  it.Fields(FIELD(starToggles), FIELD(rated)).Operations(OPERATION(OnStarTap));
}
REGISTER(RateBox);

void RateBox::SetStars(int id) {
  for (int star = 0; star < int(starToggles.size()); ++star) starToggles[size_t(star)]->SetState(star <= id);
  currentRate = previousRate = id;
}

void RateBox::OnStarTap(int id) {
  float delay = 0;
  if (id < currentRate) {
    if (previousRate >= 0) id = std::max(id, previousRate - 1);
    for (int star = currentRate; star > id; --star, delay += 0.2f)
      starToggles[size_t(star)]->SetState(false, delay);
  } else {
    for (int star = currentRate + 1; star <= id; ++star, delay += 0.1f)
      starToggles[size_t(star)]->SetState(true, delay);
  }
  currentRate = id;
  rated.Raise();
}

}  // namespace vym::RateSystem
