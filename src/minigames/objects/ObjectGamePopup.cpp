#include "minigames/objects/ObjectGamePopup.h"

#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/events/ObjectGameEvents.h"
#include "engine/app/Settings.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "minigames/objects/ObjectUIManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoEmoticonPopup.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void ObjectGamePopup::Describe(Description<ObjectGamePopup, MiniGamePopup>& it) { it.Fields(FIELD(manager)); }
REGISTER(ObjectGamePopup);

void ObjectGamePopup::Open(const ObjectGame& game, Level level, Action onClose) {
  auto* popup = PopupManager::Instance().Open<ObjectGamePopup>(game.InHub().popup);
  if (!popup) return;
  popup->SetInfo(game.InHub(), std::move(onClose));
  popup->Show();
  popup->manager->InitLevel(std::move(level), "start");
  popup->manager->Introduce();
  if (Settings::Flag("developerTools")) Template::Find("UI/Developer/Level").Instantiate(popup->node);
}

void ObjectGamePopup::Tell(OpenScreens& screens) const {
  MiniGamePopup::Tell(screens);
  if (manager->Game().isGuest) screens.minigame = manager->Play().minigame;
  screens.minigameLevel = manager->Play().level + 1;
}

// --- The way out

// Once a level is decided its result comes, which has a way out of its own.
void ObjectGamePopup::CloseThis(const std::string& button) {
  if (manager->IsDecided()) return;
  auto* question = PopupManager::Instance().Open<YesNoEmoticonPopup>("LeaveGamePopup");
  if (!question) return;
  auto text = [](const char* key) { return TextLocalization::Get(key); };
  question->SetEmoticon(EMOTICON_TYPE::SAD);
  question->SetInfoParamNo(
      text("dont_give_up_titlecase"), text("sure_giving_up"), {this, &ObjectGamePopup::OnQuit, button},
      {this, [this, button](const std::string& how) { TellAnswer(how == "no" ? "no" : "close", button); }},
      text("quit"), text("claim_and_quit_no_button"));
  question->Show();
  ObjectGameEvents::Minigame_Abondon_ExitPopup("shown", button, manager->Play().minigame,
                                               manager->Play().level);
}

void ObjectGamePopup::OnQuit(const std::string& button) {
  TellAnswer("yes", button);
  ObjectGameEvents::Minigame_abondon(button, manager->Play().minigame, manager->Play().level);
  EventContext::UpdateCachedMiniGameValues();
  VymAdHelper::CheckForInterstitial("", manager->Game().ads.abandon,
                                    manager->Game().isGuest ? "close" : "abandon_minigame",
                                    {this, &ObjectGamePopup::CloseSilently});
}

void ObjectGamePopup::TellAnswer(const std::string& answer, const std::string& button) const {
  std::string told = manager->Game().isGuest ? "ingame_" + answer + "_" + button
                     : answer == "yes"       ? "yes"
                                             : "no";
  ObjectGameEvents::Minigame_Abondon_ExitPopup("tap", told, manager->Play().minigame, manager->Play().level);
}

}  // namespace vym
