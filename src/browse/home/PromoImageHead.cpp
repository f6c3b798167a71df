#include "browse/home/OtherGames.h"

#include "analytics/events/ChapterEndEvents.h"
#include "analytics/events/HomeEvents.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"
#include "engine/template/Describe.h"
#include "services/Links.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

const std::vector<OtherGame>& OtherGames::All() {
  static PerLaunch<std::optional<OtherGames>> shipped;
  if (!*shipped) shipped = Resources::Data<OtherGames>("ScriptableObjects/OtherGames").value_or(OtherGames());
  return (*shipped)->games;
}

void PromoImageHead::Describe(Description<PromoImageHead, Component>& it) {
  it.Fields(FIELD(gameImage)).Operations(OPERATION(Tap));
}
REGISTER(PromoImageHead);

void PromoImageHead::Show(size_t game) {
  shown = game;
  gameImage->SetSprite(Sprite::FromPath(OtherGames::All()[game].picture));
}

bool PromoImageHead::OpenURL(const std::string& source) const {
  return GameConstants::isNetConnected(source) && services::Links::Open(OtherGames::All()[shown].address);
}

void PromoImageHead::Tap() {
  if (!OpenURL("also_play")) return;
  const OtherGame& game = OtherGames::All()[shown];
  HomeEvents::TriggerCrossPromotion(int(shown) + 1, game.address);
  ChapterEndEvents::CrossPromotionFirebaseEvents(int(shown), game.campaign, "tap");
}

}  // namespace vym
