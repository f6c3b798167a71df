#include "story/menus/MenuDialogEdit.h"

#include "analytics/VymFirebaseConstants.h"
#include "chapter/play/StoryScript.h"
#include "engine/app/Clock.h"
#include "engine/app/Contains.h"
#include "engine/app/Random.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/ScrollView.h"
#include "flow/Flowchart.h"
#include "flow/Hold.h"
#include "rewards/missions/CheckForAchievements.h"
#include "state/GameConstants.h"
#include "story/lines/SayDialog.h"
#include "story/menus/MenuOption.h"
#include "story/menus/PaidOption.h"
#include "story/saves/SaveManager.h"
#include "ui/SoundManager.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;
using flow::Block;

namespace vym {

void MenuDialogEdit::Describe(Description<MenuDialogEdit, Component>& it) {
  it.Fields(FIELD(autoSelectFirstButton), FIELD(isMobile), FIELD(isChatStory), FIELD(defaultSprite),
            FIELD(menu1Sprite), FIELD(menu2Sprite));
}
REGISTER(MenuDialogEdit);

MenuDialogEdit* MenuDialogEdit::GetMenuDialog() {
  if (!*ActiveMenuDialogEdit) ActiveMenuDialogEdit = GetDefaultDialogue();
  return *ActiveMenuDialogEdit;
}

MenuDialogEdit* MenuDialogEdit::GetDefaultDialogue() {
  if (!*_defaultDialogue) {
    auto* menu =
        Template::Find("Story/" + GameConstants::DialogueOptionPrefabName()).Instantiate<MenuDialogEdit>();
    if (!menu) return nullptr;
    menu->node->name = "MenuDialogEditPrefab";
    menu->SetActive(false);
    _defaultDialogue = menu;
  }
  return *_defaultDialogue;
}

void MenuDialogEdit::Choose(MenuDialogEdit* menu) {
  ActiveMenuDialogEdit = menu->node->name == "MenuDialogEdit" ? GetDefaultDialogue() : menu;
}

void MenuDialogEdit::Created() {
  for (MenuOption* option : node->AllBelow<MenuOption>(Hidden::Too)) cachedButtons.push_back(option);
  cachedSlider = node->GetBelow<Slider>(Hidden::Too);
  Clear();
}

void MenuDialogEdit::Enabled() {
  if (!isMobile || isChatStory) return;
  for (auto& option : cachedButtons) {
    for (Label* label : option->node->AllBelow<Label>(Hidden::Too))
      label->SetColor(Color::FromBytes(0x2e7d99ff));
  }
}

int MenuDialogEdit::DisplayedOptionsCount() const {
  return int(std::ranges::count_if(cachedButtons, [](auto& option) { return option->node->IsActive(); }));
}

// --- Options

// A hidden option takes its button too, but shows none.
MenuOption* MenuDialogEdit::Show(const StoryOption& option, bool strong) {
  MenuOption* taken = cachedButtons[size_t(nextOptionIndex++)];
  taken->node->SetActive(!option.hidden);
  if (option.hidden) return nullptr;
  SoundManager::Play("Choice");
  taken->button->SetInteractable(option.interactable);
  if (autoSelectFirstButton && option.interactable && !Input::Selected()) Input::Select(taken->button->node);
  LocalizeConstants::SetCentredText(taken->optionText, option.text);
  LocalizeConstants::SetCentredText(taken->hintText, option.hint);
  if (taken->hintData) taken->hintData->SetActive(!option.hint.empty());
  if (taken->optionImage) taken->optionImage->SetSprite(strong ? menu2Sprite : defaultSprite);
  if (taken->hintBg && taken->hintBgs.size() > size_t(strong)) {
    taken->hintBg->SetSprite(taken->hintBgs[size_t(strong)]);
  }
  if (taken->offer) taken->offer->Withdraw();
  return taken;
}

bool MenuDialogEdit::AddFreeOption(const StoryOption& option) {
  if (option.DressupEventIndex == 1) VymFirebaseConstants::GobackDressupEvents("shown", "", "dress");
  if (!HasRoom()) return false;
  if (MenuOption* shown = Show(option, false)) {
    if (isChatStory) shown->optionText->SetColor(Color::FromBytes(0x505050ff));
    shown->button->click.Add({this, &MenuDialogEdit::ChooseFree, option});
    Start(ChooseAgain(option, shown->button));
  }
  return true;
}

bool MenuDialogEdit::AddParallelOption(const StoryOption& option) {
  if (!HasRoom()) return false;
  bool odd = option.parallelID % 2 != 0;
  if (MenuOption* shown = Show(option, odd)) {
    if (shown->optionImage && !odd) shown->optionImage->SetSprite(menu1Sprite);
    shown->button->click.Add({this, &MenuDialogEdit::ChooseParallel, option});
  }
  return true;
}

bool MenuDialogEdit::AddPaidOption(const StoryOption& option) {
  if (!HasRoom()) return false;
  if (MenuOption* shown = Show(option, true)) {
    if (isChatStory || isMobile) shown->optionText->SetColor({1, 1, 1, 1});
    shown->offer->SetInfo(option.coinsID, option.costIndex, {this, &MenuDialogEdit::ChoosePaid, option});
    if (option.targetBlock) {
      shown->button->click.Add({shown->offer.Get(), &PaidOption::Tap});
    } else {
      shown->button->click.Add({this, &MenuDialogEdit::ChoosePaid, option});
    }
    Start(ChooseAgain(option, shown->button));
  }
  return true;
}

bool MenuDialogEdit::AddOption(const std::string& text, const std::string& hint, bool interactable,
                               Action callback, const std::string& commandID) {
  SetActive(true);
  if (!HasRoom()) return false;
  StoryOption option{.text = text, .hint = hint, .commandID = commandID, .interactable = interactable};
  MenuOption* shown = Show(option, false);
  shown->button->click.Add({this, &MenuDialogEdit::RunCallback, callback});
  Start(ChooseAgain(option, shown->button));
  return true;
}

// --- Choices

// A chat that is taken up again gives the answers of before.
Task MenuDialogEdit::ChooseAgain(StoryOption option, Ref<Button> button) {
  auto story = GameConstants::GetCurrentStoryConfig();
  if (!story || !story->IsChatStory()) co_return;
  co_await NextFrame();
  const auto& keys =
      SaveManager::Instance().GetChatSaveData(GameConstants::GetCurrentChatSaveDataID()).saveKeys;
  if (button && Contains(keys, option.commandID)) button->Click();
}

void MenuDialogEdit::Close() {
  Input::Select(nullptr);
  Clear();
  HideSayDialog();
}

static Task StartAtEndOfFrame(Ref<Block> block) {
  co_await EndOfFrame();
  if (block) block->StartExecution();
}

// The flowchart starts it, so that hiding the menu does not stop that.
static void StartLater(Block* block) { block->GetFlowchart()->Start(StartAtEndOfFrame(block)); }

void MenuDialogEdit::GoTo(const StoryOption& option) {
  SetActive(false);
  if (auto* story = Scenes::Find<StoryScript>()) story->OnOptionSelected(option.targetBlock);
  StartLater(option.targetBlock);
  SaveManager::Instance().AddKeyToChatSaveData(GameConstants::GetCurrentChatSaveDataID(), option.commandID);
}

void MenuDialogEdit::ChooseFree(StoryOption option) {
  Close();
  if (!option.targetBlock) return;
  GoTo(option);
  GameConstants::retry_dressup = option.DressupEventIndex == 1;
  if (option.DressupEventIndex == 0) return;
  const char* button = option.DressupEventIndex == 1 ? "button_a" : "button_b";
  VymFirebaseConstants::GobackDressupEvents("tap", button, "dress");
}

void MenuDialogEdit::RememberTrack(int track) {
  using G = GameConstants;
  G::ParallelTrack.Of(*G::currentStoryNumber, G::combinedChapterNumber()) = track;
  CheckForAchievements::ParallelTrackAchievement(track);
  VymFirebaseConstants::ParallelTracksFirebaseEvents(track);
}

void MenuDialogEdit::ChooseParallel(StoryOption option) {
  Close();
  if (!option.targetBlock) return;
  RememberTrack(option.parallelID);
  GoTo(option);
}

void MenuDialogEdit::ChoosePaid(StoryOption option) {
  Close();
  if (!option.targetBlock) return;
  if (option.parallelID != -1) RememberTrack(option.parallelID);
  GoTo(option);
}

void MenuDialogEdit::RunCallback(Action callback) {
  Close();
  After(0, callback);
}

void MenuDialogEdit::ResumeCallback(Block* block) {
  if (block) {
    SetActive(false);
    StartLater(block);
  }
  Close();
}

// --- The time to answer

void MenuDialogEdit::ShowTimer(float duration, Block* targetBlock) {
  if (!cachedSlider) return;
  cachedSlider->node->SetActive(true);
  SetActive(true);
  timer.Stop();
  timer = Start(WaitForTimeout(duration, targetBlock));
}

Task MenuDialogEdit::WaitForTimeout(float duration, Ref<Block> targetBlock) {
  Ref<Label> seconds = cachedSlider->node->GetBelow<Label>();
  for (float elapsed = 0; elapsed < duration; elapsed += flow::Hold::IsOn() ? 0 : Clock::Delta()) {
    cachedSlider->SetValue(1 - elapsed / duration);
    if (seconds) seconds->SetText(fmt::format("{:.0f}", std::ceil(duration - elapsed)));
    co_await NextFrame();
  }
  Clear();
  SetActive(false);
  HideSayDialog();
  if (auto* story = Scenes::Find<StoryScript>()) story->OnMenuExpired();
  if (targetBlock) targetBlock->StartExecution();
}

// --- Between menus

void MenuDialogEdit::Clear() {
  GameConstants::MenuOptionsShowing = false;
  StopTasks();
  nextOptionIndex = 0;
  for (size_t i = 0; i < cachedButtons.size(); ++i) {
    MenuOption* option = cachedButtons[i];
    option->button->click.Clear();
    option->SetAdLockOverlayVisible(false);
    option->node->SetSiblingIndex(int(i));
    option->node->SetActive(false);
  }
  if (cachedSlider) cachedSlider->node->SetActive(false);
}

void MenuDialogEdit::HideSayDialog() const {
  if (SayDialog* dialog = *SayDialog::ActiveSayDialog) dialog->FadeWhenDone = true;
}

void MenuDialogEdit::Shuffle() {
  for (auto& option : cachedButtons)
    option->node->SetSiblingIndex(Random::Range(0, int(cachedButtons.size())));
}

void MenuDialogEdit::ScrollChatToBottom() {
  auto* scroll = isChatStory && node->Parent() ? node->Parent()->GetBelow<ScrollView>() : nullptr;
  if (!scroll) return;
  Tween::Value(scroll, scroll->VerticalPosition(), 0, 0.1f, {scroll, &ScrollView::SetVerticalPosition})
      .Delayed(0.1f);
}

}  // namespace vym
