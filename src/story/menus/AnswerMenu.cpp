#include "story/menus/AnswerMenu.h"

#include "ads/VymAdHelper.h"
#include "analytics/events/ChoiceEvents.h"
#include "chapter/play/StoryScript.h"
#include "engine/app/Clock.h"
#include "engine/app/Random.h"
#include "engine/layout/Layout.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Toast.h"
#include "flow/Flowchart.h"
#include "flow/Hold.h"
#include "rewards/missions/CheckForAchievements.h"
#include "state/GameConstants.h"
#include "story/lines/SayDialog.h"
#include "story/menus/MenuOption.h"
#include "story/menus/PaidOption.h"
#include "ui/SoundManager.h"
#include "ui/fit/KeepInsideViewport.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using flow::Block;

namespace vym {

void AnswerMenu::Describe(Description<AnswerMenu, Component>& it) {
  it.Fields(FIELD(autoSelectFirstButton), FIELD(defaultSprite), FIELD(menu1Sprite), FIELD(menu2Sprite));
}

AnswerMenu* AnswerMenu::Waiting() {
  AnswerMenu* menu = *filled;
  return menu && menu->IsActive() && !menu->offered.empty() ? menu : nullptr;
}

void AnswerMenu::Created() {
  for (MenuOption* option : node->AllBelow<MenuOption>(Hidden::Too)) cachedButtons.push_back(option);
  cachedSlider = node->GetBelow<Slider>(Hidden::Too);
  Clear();
}

// Also when its scene is left or begun again.
void AnswerMenu::Disabled() { GameConstants::MenuOptionsShowing = false; }

// --- Answers

bool AnswerMenu::AddOption(const StoryOption& option) {
  SetActive(true);
  for (auto* component : node->AllBelow<KeepInsideViewport>(Hidden::Too)) {
    Layout::Update(component->node);
    component->node->SetAnchoredPosition({0, component->node->AnchoredPosition().y});
  }
  filled = this;
  GameConstants::MenuOptionsShowing = true;
  if (!Show(option)) return false;
  const Offered* locked = AdLocked();
  for (const Offered& one : offered) one.button->SetAdLockOverlayVisible(&one == locked);
  Layout::Update(node);
  return true;
}

void AnswerMenu::Fill(MenuOption& shown, const StoryOption& option) {
  offered.push_back({option, &shown});
  SoundManager::Play("Choice");
  bool paid = option.IsPaid();
  shown.node->SetActive(true);
  shown.button->SetInteractable(option.interactable);
  if (autoSelectFirstButton && option.interactable && !Input::Selected()) Input::Select(shown.button->node);
  LocalizeConstants::SetCentredText(shown.optionText, option.text);
  LocalizeConstants::SetCentredText(shown.hintText, option.hint);
  if (shown.hintData) shown.hintData->SetActive(!option.hint.empty());
  shown.SetLook(paid ? menu2Sprite : defaultSprite, paid);

  shown.button->click.Clear();
  if (shown.offer) shown.offer->Withdraw();
  Action choose{this, paid ? &AnswerMenu::Choose : &AnswerMenu::Tap, option};
  if (paid) shown.offer->SetInfo(option.coinsID, option.costIndex, choose);
  bool isSold = paid && option.targetBlock;
  shown.button->click.Add(isSold ? Action{shown.offer.Get(), &PaidOption::Tap} : choose);
}

// --- The ad before a free answer

// Of the free answers the first that is marked; none once an ad was seen for one of them, or where chapters
// have no ads.
const AnswerMenu::Offered* AnswerMenu::AdLocked() const {
  if (!GameConstants::IsDialogueAdLockActiveForPhase(AdLockPhase())) return nullptr;
  if (!VymAdHelper::IntersitialEnabled()) return nullptr;
  const Offered* locked = nullptr;
  for (const Offered& one : offered) {
    if (one.option.IsPaid() || one.option.parallelID != -1 || one.option.DressupEventIndex != 0) continue;
    if (GameConstants::HasDialogueAdLockBeenConsumed(one.option.commandID)) return nullptr;
    if (one.option.isAdLocked && !locked) locked = &one;
  }
  return locked;
}

void AnswerMenu::Tap(StoryOption option) {
  const Offered* locked = AdLocked();
  if (!locked || locked->option.commandID != option.commandID) return Choose(option);
  std::string button = fmt::format("{}_free", locked->button->node->SiblingIndex() + 1);
  VymAdHelper::ShowDialogueFreeOptionAd(button, {this, &AnswerMenu::OnAdOver, option});
}

// Without an ad the others are left. Where there is no other, the story would stand still.
void AnswerMenu::OnAdOver(StoryOption option, AdResult result) {
  bool isSeen = result == AdResult::Rewarded || result == AdResult::Closed;
  if (isSeen) GameConstants::MarkDialogueAdLockConsumed(option.commandID);
  auto usable = std::ranges::count_if(offered, [](const Offered& one) { return one.option.interactable; });
  if (usable > 0 && (isSeen || usable == 1)) return Choose(option);
  bool isTold =
      result == AdResult::Refused && GameConstants::NetAvailable();  // while the player waited for one
  if (!isTold) Toast::Show(TextLocalization::Get("no_video"));
}

// --- Choices

void AnswerMenu::Close() {
  Input::Select(nullptr);
  Clear();
  if (SayDialog* dialog = *SayDialog::ActiveSayDialog) dialog->FadeWhenDone = true;
}

static Task StartAtEndOfFrame(Ref<Block> block) {
  co_await EndOfFrame();
  if (block) block->StartExecution();
}

// The flowchart starts it, so that hiding the menu does not stop that.
static void StartLater(Block* block) { block->GetFlowchart()->Start(StartAtEndOfFrame(block)); }

void AnswerMenu::Choose(StoryOption option) {
  Close();
  if (option.callback) After(0, option.callback);
  if (!option.targetBlock) return;
  if (option.parallelID != -1) RememberTrack(option.parallelID);
  SetActive(false);
  if (auto* story = Scenes::Find<StoryScript>()) story->OnOptionSelected(option.targetBlock);
  StartLater(option.targetBlock);
  Chosen(option);
}

void AnswerMenu::RememberTrack(int track) {
  using G = GameConstants;
  G::ParallelTrack.Of(*G::currentStoryNumber, G::combinedChapterNumber()) = track;
  CheckForAchievements::ParallelTrackAchievement(track);
  ChoiceEvents::ParallelTracksFirebaseEvents(track);
}

void AnswerMenu::ResumeCallback(Block* block) {
  Close();
  if (!block) return;
  SetActive(false);
  StartLater(block);
}

// --- The time to answer

void AnswerMenu::ShowTimer(float duration, Block* targetBlock) {
  if (!cachedSlider) return;
  cachedSlider->node->SetActive(true);
  SetActive(true);
  timer.Stop();
  timer = Start(WaitForTimeout(duration, targetBlock));
}

Task AnswerMenu::WaitForTimeout(float duration, Ref<Block> targetBlock) {
  Ref<Label> seconds = cachedSlider->node->GetBelow<Label>();
  for (float elapsed = 0; elapsed < duration; elapsed += flow::Hold::IsOn() ? 0 : Clock::Delta()) {
    cachedSlider->SetValue(1 - elapsed / duration);
    if (seconds) seconds->SetText(fmt::format("{:.0f}", std::ceil(duration - elapsed)));
    co_await NextFrame();
  }
  Close();
  SetActive(false);
  if (auto* story = Scenes::Find<StoryScript>()) story->OnMenuExpired();
  if (targetBlock) targetBlock->StartExecution();
}

// --- Between menus

void AnswerMenu::Clear() {
  GameConstants::MenuOptionsShowing = false;
  StopTasks();
  nextOptionIndex = 0;
  offered.clear();
  for (size_t i = 0; i < cachedButtons.size(); ++i) {
    MenuOption* option = cachedButtons[i];
    option->button->click.Clear();
    option->SetAdLockOverlayVisible(false);
    option->node->SetSiblingIndex(int(i));
    option->node->SetActive(false);
  }
  if (cachedSlider) cachedSlider->node->SetActive(false);
}

void AnswerMenu::Shuffle() {
  for (auto& option : cachedButtons)
    option->node->SetSiblingIndex(Random::Range(0, int(cachedButtons.size())));
}

// --- Which menu it is

AnswerMenu* MenuChoice::Get() {
  if (!chosen) chosen = Common();
  return chosen;
}

void MenuChoice::Set(AnswerMenu* menu) { chosen = menu->node->name == templateName() ? Common() : menu; }

AnswerMenu* MenuChoice::Common() {
  if (common) return common;
  common = Template::Find("Story/" + templateName()).Instantiate<AnswerMenu>();
  if (!common) return nullptr;
  common->node->name = name;
  common->SetActive(false);
  return common;
}

}  // namespace vym
