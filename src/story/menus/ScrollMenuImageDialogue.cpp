#include "story/menus/ScrollMenuImageDialogue.h"

#include "chapter/play/StoryScript.h"
#include "economy/wallet/PriceTag.h"
#include "engine/motion/Tween.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Toggle.h"
#include "story/menus/ImageOption.h"
#include "story/menus/MenuOption.h"
#include "story/menus/PaidOption.h"
#include "story/stage/Character.h"

using namespace engine;

namespace vym {

void ScrollMenuImageDialogue::Describe(Description<ScrollMenuImageDialogue, AnswerMenu>& it) {
  it.Fields(FIELD(pageTemplate), FIELD(pages), FIELD(previous), FIELD(next));
}
REGISTER(ScrollMenuImageDialogue);

void ScrollMenuImageDialogue::Created() {
  pages->turned.Add({this, &ScrollMenuImageDialogue::OnPageChange});
  AnswerMenu::Created();
}

// Whom a page shows, as they stand on the stage.
static Character* OnStage(const StoryOption& option) {
  Node* person =
      option.figure.character.empty() ? nullptr : Scenes::FindNode(option.figure.character, Hidden::Too);
  return person ? person->Get<Character>() : nullptr;
}

bool ScrollMenuImageDialogue::Show(const StoryOption& option) {
  if (option.hidden) return true;
  if (!HasRoom()) return false;
  auto* page = pageTemplate.Instantiate<ImageOption>(pages->content);
  options.push_back(page);
  StoryOption onButton = option;
  if (Character* character = OnStage(option)) {
    page->SetFigure(*character, option.figure);
  } else {
    page->SetInfo(option.picture, std::exchange(onButton.hint, ""));
  }
  Fill(TakeButton(), onButton);
  if (options.size() == 1) Start(Open());
  return true;
}

// In the next frame all pages are there.
Task ScrollMenuImageDialogue::Open() {
  auto* group = node->Need<CanvasGroup>();
  group->SetAlpha(0);
  co_await NextFrame();
  pages->wraps = options.size() > 2;  // with two, one would stand on both sides
  pages->Refresh();
  ShowPrices();
  SetOption(0);
  Tween::Fade(group, 1, 0.5f).Delayed(0.1f);
}

// In place of their dots.
void ScrollMenuImageDialogue::ShowPrices() {
  prices.clear();
  for (Toggle* dot : pages->dots->AllBelow<Toggle>()) {
    if (dot->node->IsDying() || prices.size() == offered.size()) continue;
    PaidOption* offer = offered[prices.size()].button->offer;
    auto* price = dot->node->GetBelow<PriceTag>(Hidden::Too);
    bool costs = offer->IsForSale();
    dot->node->Find("plain")->SetActive(!costs);
    price->node->SetActive(costs);
    if (costs) offer->ShowPriceOn(price);
    dot->node->SetSize({costs ? 140.f : 30.f, 90});
    prices.push_back(price->node);
  }
}

void ScrollMenuImageDialogue::SetOption(int page) {
  previous->SetActive(pages->wraps || page > 0);
  next->SetActive(pages->wraps || page + 1 < int(offered.size()));
  for (size_t i = 0; i < offered.size(); ++i) {
    bool isSeen = int(i) == page;
    offered[i].button->node->SetActive(isSeen);
    if (i < prices.size()) prices[i]->SetScale(isSeen ? 0.9f : 0.7f);
    if (isSeen) options[i]->node->MoveToLast();  // before its neighbours
  }
}

void ScrollMenuImageDialogue::OnPageChange(int page, Pager::Turn direction) {
  if (offered.empty()) return;
  static constexpr const char* names[] = {"", "left_arrow", "right_arrow", "swipe"};
  SetOption(page);
  if (auto* story = Scenes::Find<StoryScript>()) {
    story->ScrollNavigationEvents(offered.back().option.targetBlock, page, names[size_t(direction)]);
  }
}

void ScrollMenuImageDialogue::LateFrame() {
  float width = pages->step * pages->node->Size().x;
  for (const auto& option : options) option->StandAside(option->node->LocalPosition().x / width);
}

void ScrollMenuImageDialogue::Chosen(const StoryOption& option) {
  if (Character* character = OnStage(option)) option.figure.PutOn(*character);
}

void ScrollMenuImageDialogue::Clear() {
  AnswerMenu::Clear();
  for (const auto& option : options) Destroy(option->node);
  options.clear();
}

}  // namespace vym
