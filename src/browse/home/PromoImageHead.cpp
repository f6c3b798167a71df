#include "browse/home/PromoImageHead.h"

#include "analytics/events/ChapterEndEvents.h"
#include "analytics/events/HomeEvents.h"
#include "engine/template/Describe.h"
#include "services/Links.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

void PromoImageHead::Describe(Description<PromoImageHead, Component>& it) {
  it.Fields(FIELD(wide), FIELD(gameImage)).Operations(OPERATION(Tap));
}
REGISTER(PromoImageHead);

void PromoImageHead::Show(size_t slot) {
  shown = slot;
  gameImage->SetSprite(wide ? Game().wide : Game().picture);
}

bool PromoImageHead::OpenURL(const std::string& source) const {
  return GameConstants::isNetConnected(source) && services::Links::Open(Game().clickURL);
}

void PromoImageHead::Tap() {
  if (!OpenURL("also_play")) return;
  HomeEvents::TriggerCrossPromotion(int(shown) + 1, Game().clickURL);
  ChapterEndEvents::CrossPromotionFirebaseEvents(int(shown), Game().campaign, "tap");
}

}  // namespace vym
