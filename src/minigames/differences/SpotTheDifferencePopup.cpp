/*
 * Frames a level of spot the difference as a popup: it opens, hands the level to its manager and
 * explains the game if this device hasn't seen that yet. Both ways of closing ask the player
 * first, and only a yes leads through the interstitial check to the real closing. Once the level
 * is decided they do nothing, and the result popup closes this one from outside.
 */
#include "minigames/differences/SpotTheDifferencePopup.h"

#include "ads/VymAdHelper.h"
#include "analytics/VymFirebaseConstants.h"
#include "engine/template/Describe.h"
#include "minigames/differences/STDHowToPlayPopup.h"
#include "minigames/differences/STDUIManager.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoEmoticonPopup.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using Events = VymFirebaseConstants;

void SpotTheDifferencePopup::Describe(Description<SpotTheDifferencePopup, MiniGamePopup>& it) {
  it.Fields(FIELD(manager));
}
REGISTER(SpotTheDifferencePopup);

void SpotTheDifferencePopup::Open(Level level, Action onClose) {
  auto* popup = PopupManager::Instance().Open<SpotTheDifferencePopup>("SpotTheDifferencePopup");
  if (!popup) return;
  popup->SetInfo(*RewardGame::Of(RewardGame::Type::SPOT_THE_DIFFERENCE), std::move(onClose));
  popup->Show();
  // Shown before the level begins, since Begin may open the explanation on top of it.
  popup->Begin(std::move(level));
}

void SpotTheDifferencePopup::Begin(Level level) {
  // The level comes first, because the explanation takes the play that InitLevel sets up.
  manager->InitLevel(std::move(level), "start");
  constexpr const char* tutorial = "STDHowToPlayPopup";
  if (!STDHowToPlayPopup::WasShown(tutorial)) STDHowToPlayPopup::Open(tutorial, "auto", manager->Play());
}

void SpotTheDifferencePopup::Tell(OpenScreens& screens) const {
  screens.minigame = manager->Play().minigame;
  // Counted from one for the outside: level 4 of the play is reported as 5.
  screens.minigameLevel = manager->Play().level + 1;
}

// --- The way out

// Once a level is decided its result comes, which has a way out of its own.
void SpotTheDifferencePopup::CloseThis(const std::string& button) {
  // A life bought in the result makes the level undecided again, and then leaving asks as before.
  if (manager->IsDecided()) return;
  auto* question = PopupManager::Instance().Open<YesNoEmoticonPopup>("YesNoEmoticonPopup");
  if (!question) return;
  auto text = [](const char* key) { return TextLocalization::Get(key); };
  question->SetEmoticon(EMOTICON_TYPE::SAD);
  // The button that began the leaving is bound to the yes, so OnQuit can report it. The no only
  // sends an event, and the level stays as it is.
  question->SetInfo(
      text("dont_give_up_titlecase"), text("sure_giving_up"), {this, &SpotTheDifferencePopup::OnQuit, button},
      {this,
       [this] {
         Events::Minigame_Abondon_ExitPopup("tap", "no", manager->Play().minigame, manager->Play().level);
       }},
      text("yesexit"), text("noexit"));
  question->Show();
  Events::Minigame_Abondon_ExitPopup("shown", button, manager->Play().minigame, manager->Play().level);
}

void SpotTheDifferencePopup::OnQuit(const std::string& button) {
  Events::Minigame_Abondon_ExitPopup("tap", "yes", manager->Play().minigame, manager->Play().level);
  Events::Minigame_abondon(button, manager->Play().minigame, manager->Play().level);
  Events::UpdateCachedMiniGameValues();
  Events::INT_ButtonName = "abandon_minigame";
  VymAdHelper::CheckForInterstitial("", GameConstants::INT_STD_ABONDON,
                                    {this, &SpotTheDifferencePopup::CloseSilently});
}

}  // namespace vym
