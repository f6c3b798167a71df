#include "chapter/InGameUIHandler.h"

#include "browse/HUDManager.h"
#include "chapter/PauseUIScript.h"
#include "chapter/StoryScript.h"
#include "core/GameConstants.h"
#include "core/GameManager.h"
#include "economy/OutOfCurrencyPopup.h"
#include "engine/Describe.h"
#include "engine/Scenes.h"
#include "engine/Template.h"

using namespace engine;

namespace vym {

void InGameUIHandler::Describe(Description<InGameUIHandler, Component>& it) {}
REGISTER(InGameUIHandler);

void InGameUIHandler::Created() {
  auto* hud = Template::Find("UI/HUD_GAME_PLAY").Instantiate<HUDManager>(node);
  if (!hud) return;
  hud->SetInfo(HUDManager::HUD_STATE::STORY);
  HUDManager::OnHudPause->Add({this, &InGameUIHandler::OpenPause});
  HUDManager::OnHudSaveExit->Add({this, &InGameUIHandler::SaveAndExitFunction});
  if (GameConstants::IsMicrodramaStory()) return;
  storybud = Template::Find("Story/StoryBUD").Instantiate<StoryBudManager>(node);
  if (storybud) storybud->SetInfo();
}

void InGameUIHandler::OpenPause() {
  OutOfCurrencyPopup::CloseOpen();
  GameManager::Save(false);
  PauseUIScript::Open();
}

void InGameUIHandler::SaveAndExitFunction() {
  if (auto* chapter = Scenes::Find<StoryScript>()) chapter->SaveAndExitFunction();
}

}  // namespace vym
