#include "economy/store/SubscriptionRotationHandler.h"

#include "economy/store/SubScriptionStoreUI.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

void SubscriptionRotationHandler::Describe(Description<SubscriptionRotationHandler, Component>&) {}
REGISTER(SubscriptionRotationHandler);

void SubscriptionRotationHandler::RefreshActiveOffer() const {
  auto passes = node->AllBelow<SubScriptionStoreUI>(Hidden::Too);
  int count = int(passes.size());
  if (count == 0) return;
  VymPrefs& device = In(Store::Device);
  int turn = device.GetInt(PrefsKey, 0);
  if (turn < 0 || turn >= count) turn = 0;  // there were more passes once
  for (int i = 0; i < count; ++i) {
    passes[size_t(i)]->SetInfo("interim");
    passes[size_t(i)]->node->SetActive(i == turn);
  }
  device.SetInt(PrefsKey, (turn + 1) % count);
  GameData::Save(false);
}

}  // namespace vym
