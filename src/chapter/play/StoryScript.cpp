#include "chapter/play/StoryScript.h"

#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/events/ChapterEndEvents.h"
#include "analytics/events/InChapterEvents.h"
#include "chapter/play/BegunChapter.h"
#include "chapter/play/InternetChecker.h"
#include "chapter/play/PauseUIScript.h"
#include "chapter/play/StoryBudManager.h"
#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/outfits/DressSelectionBase.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Contains.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Input.h"
#include "flow/Flowchart.h"
#include "flow/MusicManager.h"
#include "remote/values/DynamicConstants.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/chats/ChatReturn.h"
#include "story/chats/ShowPhoneConvSetup.h"
#include "story/lines/AutoPlay.h"
#include "story/lines/InGameChapterDetails.h"
#include "story/lines/ScreenId.h"
#include "story/menus/AnswerCommand.h"
#include "story/saves/SavePoint.h"
#include "story/saves/SaveScript.h"
#include "story/stage/CameraManager.h"
#include "story/stage/ChangeBGTo.h"
#include "story/stage/Character.h"
#include "ui/SceneUtils.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using flow::Block;
using flow::Command;
using flow::Flowchart;

namespace vym {

using G = GameConstants;
using Progress = LevelProgress::TYPE;

// What to put on again when the player leaves in the middle of dressing up.
static const OnDevice<std::string> revertName{"RevertName"}, revertDress{"RevertDress"};
static const OnDevice<int> revertHair{"RevertHair", -1};

void StoryScript::Describe(Description<StoryScript, Component>& it) {
  it.Fields(FIELD(levels))
      .Operations(OPERATION(OpenPause), OPERATION(SaveAndExitFunction), OPERATION(Home),
                  OPERATION(CallLevelEnd), OPERATION(GameExit));
}
REGISTER(StoryScript);

// --- The chapter begins

void StoryScript::Created() {
  // The scene says which story is played. One that was opened by itself counts as a launch.
  int named = G::StoryOfScene(Scenes::ActiveName());
  if (named > 0 && named != G::currentStoryNumber) Place::In(named).MakeCurrent();
  place = Place::Current();
  int story = place.story, chapter = place.Combined();
  BegunChapter::KeepBooks(place);
  if (auto* saves = SaveScript::Instance()) {
    saves->UpdateKey(fmt::format("Story{}saveDataKey", story));
    // What was saved belongs to the chapter that was being played; none is, once it was finished.
    if (G::GetLevelProgress(story, Progress::PLAYING) != chapter) saves->DeleteSaves();
  }
  auto weekly = DynamicConstants::GetGenreData(GameConfig::Categories::WEEKLY).stories;
  ShowPhoneConvSetup::setPhoneConv = false;
  const StoryUnlockData* plan = DynamicConstants::GetStoryUnlockData(story);
  if (plan && Contains(weekly, story)) plan->SetNewContent();
}

void StoryScript::Enabled() {
  G::SetLevelProgress(place.story, place.Combined(), Progress::PLAYING);
  G::ResetPurchaseOptionScreenCount();
  auto* card = G::isDetailsShown ? nullptr : Scenes::Find<InGameChapterDetails>();
  if (card) {
    card->ShowChapterDetails("show");
    Clock::SetScale(0);
  }
  ActivateLevel();
  if (Node* curtain = Scenes::FindNode("BlackCurtain", Hidden::Too)) {
    if (auto* image = curtain->Get<Image>()) image->SetColor({0, 0, 0, 1});
    curtain->SetActive(false);
  }
  Every(1, 1, {this, &StoryScript::WatchNetwork});
}

void StoryScript::ActivateLevel() {
  if (auto* saves = SaveScript::Instance()) saves->Load();
  int number = std::max(1, place.Combined());
  if (levels) {
    levels->SetActive(true);
    for (Node* chapter : levels->Children()) chapter->SetActive(false);
    level = levels->Child(number - 1);
  }
  if (level) level->SetActive(true);
  ResetBGList(level);
  CameraManager::Instance()->SetEnabled(true);
  RememberTrack(number);
  GameData::Save(true);
  After(1, {this, &StoryScript::BeginAtStart});
  After(4, {this, &StoryScript::ReverseOptions});
}

// Events and texts ask which choice of track this chapter depends on.
void StoryScript::RememberTrack(int number) const {
  auto config = G::GetStoryConfig();
  auto followed = G::ParallelTrackOf.Of(place.story, number);
  int option = config ? config->GetBaseParallelLevel(number) : 0;
  if (option > 0 && !followed.Exists()) followed = option;
}

void StoryScript::ResetBGList(const Node* level) {
  BGList->clear();
  if (!level) return;
  for (Block* block : level->AllBelow<Block>(Hidden::Too)) {
    for (const Ref<Command>& command : block->commandList) {
      if (dynamic_cast<ChangeBGTo*>(command.Get())) BGList->push_back(command);
    }
  }
}

void StoryScript::Started() {
  ChatReturn::Begin();
  G::Interstitial_counter = 0;
  flow::MusicManager::Instance().SetAudioVolume(1, 0);  // whoever lowered it may be gone
}

// Unless the story was taken up where it was left.
void StoryScript::BeginAtStart() {
  auto flowcharts = Flowchart::Active();
  if (std::ranges::any_of(flowcharts, &Flowchart::HasExecutingBlocks) || G::MenuOptionsShowing) return;
  for (const Flowchart* flowchart : flowcharts) {
    for (const SavePoint* point : flowchart->node->AllBelow<SavePoint>()) {
      if (!point->isStartPoint) continue;
      point->ParentBlock()->StartExecution();
      return;
    }
  }
}

void StoryScript::ChapterDetailShown(const std::string& state) {
  if (state != "hide") return;
  Clock::SetScale(1);
  if (G::newSession) VymAdHelper::ResetInterstitialTimer();
  G::newSession = false;
  G::levelStartTime = DateTime::Now();
}

// Some players see the cheapest answer first. What a running block has already offered stays, and each answer
// stays in its branch.
void StoryScript::ReverseOptions() {
  if (!level || DynamicConstants::GetDialogueOrder() != "low_to_high") return;
  auto isAnswer = [](const Ref<Command>& command) { return dynamic_cast<AnswerCommand*>(command.Get()); };
  for (Block* block : level->AllBelow<Block>(Hidden::Too)) {
    auto next = block->commandList.begin() + block->IndexOf(block->ActiveCommand()) + 1;
    const auto end = block->commandList.end();
    while ((next = std::find_if(next, end, isAnswer)) != end) {
      auto first = std::exchange(next, std::find_if_not(next, end, isAnswer));
      std::reverse(first, next);
    }
  }
}

// --- Choice menus

void StoryScript::AddMenuCommand(AnswerCommand* option) {
  MenuOptionList.push_back(option);
  if (MenuOptionList.size() > 1) return;
  EventContext::UnlockDailogueScreen = ScreenId(*option);
  Start(TellMenuShown(option));
}

// In the next frame all options are known.
Task StoryScript::TellMenuShown(Ref<AnswerCommand> first) {
  co_await NextFrame();
  if (ChatReturn::IsOn()) co_await NextFrame();  // it may be answered as before
  if (!MenuOptionList.empty() && MenuOptionList[0] == first) TellMenu("shown", MenuOptionList.size());
}

size_t StoryScript::OptionTo(const Block* targetBlock) const {
  auto found = std::ranges::find_if(MenuOptionList, [targetBlock](const Ref<AnswerCommand>& option) {
    return option->Target() == targetBlock;
  });
  return size_t(found - MenuOptionList.begin());
}

void StoryScript::TellMenu(const std::string& action, size_t selected, int index,
                           const std::string& direction) const {
  bool chosen = selected < MenuOptionList.size();
  const AnswerCommand& option = *MenuOptionList[chosen ? selected : 0];
  bool paid = std::ranges::any_of(MenuOptionList, [](auto& option) { return option->IsCoinUnlock(); });
  InChapterEvents::DisplayDialogueScreenFirebaseEvents(
      {.blockID = ScreenId(option),
       .menuType = option.MenuType(),
       .DialogueType = paid ? "locked" : "free",
       .OptionNumbers = int(MenuOptionList.size()),
       .Action = action,
       .selectedID = chosen ? int(selected) + 1 : -1,
       .isFree = !chosen || !option.IsCoinUnlock(),
       .index = index,
       .button_name = action == "selected" ? option.ButtonName() : direction});
}

void StoryScript::OnOptionSelected(const Block* targetBlock) {
  size_t selected = OptionTo(targetBlock);
  if (selected == MenuOptionList.size()) return;
  const AnswerCommand& option = *MenuOptionList[selected];
  EventContext::UnlockDailogueScreen = ScreenId(option);
  if (!ChatReturn::IsOn()) TellMenu("selected", selected);
  MenuOptionList.clear();
  if (!option.IsCoinUnlock()) OutOfCurrencyPopup::CloseOpen();
}

void StoryScript::ScrollNavigationEvents(const Block* targetBlock, int index, const std::string& direction) {
  size_t selected = OptionTo(targetBlock);
  if (selected < MenuOptionList.size()) TellMenu("navigation", selected, index, direction);
}

// --- What comes in between

void StoryScript::WatchNetwork() {
  if (G::NetAvailable() || !GameManager::Instance()) return;
  double offline = DateTime::Now() - GameManager::Instance()->NoInternetSince;
  PopupManager& popups = PopupManager::Instance();
  if (offline < DynamicConstants::NointernetMaxTime || popups.GetPopupOfType<InternetChecker>()) return;
  if (auto* notice = popups.Open<InternetChecker>("InternetChecker")) {
    notice->SetInfo();
    notice->Show();
  }
}

// Whoever taps where no button is reads on, also while no line is there: a gift is still on its way, say.
void StoryScript::EachFrame() {
  const Pointer& finger = Input::Current();
  if (finger.wentDown && !G::isStoreLoaded && !Input::TapTakerAt(finger.at)) Input::ReadOn();
}

void StoryScript::PauseChanged(bool paused) {
  if (!paused || IgnoreAppStateCallback) return;
  PopupManager& popups = PopupManager::Instance();
  bool dressing = DressSelectionBase::isDressSelectionShowing;
  if (G::isStoreLoaded || popups.GetActivePopup() || dressing) {
    if (auto* pause = popups.GetPopupOfType<PauseUIScript>()) pause->Close();
  } else if (AutoPlay::isAutoPlayON) {
    if (auto* autoPlay = Scenes::Find<AutoPlay>()) {
      autoPlay->AutoPlayInterrupted();
      autoPlay->AutoPlayUnInterrupted(3);
    }
  }
}

bool StoryScript::OnBackKey() {
  if (!StoryBudManager::isAdPopupShown && !DressSelectionBase::isDressSelectionShowing) OpenPause();
  return true;
}

void StoryScript::OpenPause() {
  if (!PopupManager::Instance().GetPopupOfType<PauseUIScript>()) PauseUIScript::Open();
}

// --- The player leaves

void StoryScript::SaveAndExitFunction() {
  GameData::Save(false);
  CameraManager::Instance()->SetEnabled(false);
  for (Flowchart* flowchart : Flowchart::Active()) {
    if (flowchart->HasExecutingBlocks()) G::LastSavedScene = flowchart->Name();
  }
  ChapterEndEvents::SaveExitAnalyticsEvents();
  ChapterEndEvents::AbandonLevelFirebaseEvents("save_exit");
  G::ResetHairVideosRewardsCounts();
  SceneUtils::GoHome();
}

void StoryScript::Home() { SceneUtils::GoHome(); }
void StoryScript::CallLevelEnd() { Scenes::Load("ChapterEndScreen"); }
void StoryScript::GameExit() { App::Quit(); }

void StoryScript::Disabled() {
  ChatReturn::End();
  if (auto* music = Scenes::Find<flow::MusicManager>()) music->StopMusic();
  G::screen_id = "";
  IgnoreAppStateCallback = false;
  G::SceneLoading = false;
  Clock::SetScale(1);
  UndoDressUp();
  LastBGName = "";
  LastSceneID = "";
  G::ResetPurchaseOptionScreenCount();
}

void StoryScript::UndoDressUp() const {
  std::string name = revertName, dress = revertDress;
  int story = place.story, chapter = place.Combined(), hair = revertHair;
  if (!name.empty() && !dress.empty()) CharacterClothes::LastChosen(name, story, chapter) = dress;
  if (!name.empty() && hair != -1) CharacterHairstyles::HairAtLevel(name, story, chapter) = hair;
  clearDressHairRevertValues();
}

void StoryScript::KeepDressHairValues(const Character& character) {
  revertName = character.node->name;
  revertDress = character.node->Need<CharacterClothes>()->LastChosen(G::combinedChapterNumber());
  revertHair = character.node->Need<CharacterHairstyles>()->HairAtLevel(G::combinedChapterNumber());
}

void StoryScript::clearDressHairRevertValues() {
  revertName = "";
  revertDress = "";
  revertHair = -1;
}

}  // namespace vym
