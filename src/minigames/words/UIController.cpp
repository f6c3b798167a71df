#include "minigames/words/UIController.h"

#include "analytics/events/WordEvents.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/widgets/ScrollView.h"
#include "minigames/words/WordConnectPopup.h"
#include "minigames/words/WordLists.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoPopup.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym::WordConnect {

void UIController::Describe(Description<UIController, Component>& it) {
  it.Fields(FIELD(packsPanel), FIELD(levelsPanel), FIELD(packListContainer), FIELD(levelListContainer),
            FIELD(playButton), FIELD(playButtonText), FIELD(packScrollRect))
      .Operations(OPERATION(OnMainScreenPlayClicked));
}
REGISTER(UIController);

WordConnectPopup& UIController::Game() const { return *node->GetAbove<WordConnectPopup>(); }
const GameController& UIController::Rules() const { return Game().Rules(); }

void UIController::Hide() {
  packsPanel->SetActive(false);
  levelsPanel->SetActive(false);
}

// --- Packs

void UIController::ShowPacks() {
  packsPanel->SetActive(true);
  levelsPanel->SetActive(false);
  packListContainer->DestroyChildren();
  const auto& packs = Catalogue::Packs();
  for (int p = 0; p < int(packs.size()); ++p) {
    const auto& categories = packs[size_t(p)].categoryInfos;
    auto* pack = Template::Find("UI/Words/Pack").Instantiate<PackItemUI>(packListContainer);
    pack->Setup(packs[size_t(p)]);
    for (int c = 0; c < int(categories.size()); ++c) {
      auto* row = Template::Find("UI/Words/Category").Instantiate<CategoryItemUI>(pack->Categories());
      row->Setup(categories[size_t(c)], Rules(), {this, &UIController::OnCategorySelected, p, c});
    }
  }
  playButtonText->SetText(LocalizeConstants::Filled("play_level", NextLevel()));
  playButton->SetActive(Rules().LastCompletedLevelNumber < Catalogue::LevelCount());
  Start(ShowCurrentPack());
}

// In the middle, once all have their places.
Task UIController::ShowCurrentPack() {
  co_await Frames(2);
  Node* pack = packListContainer->Children()[size_t(Rules().Level().PackIndex)];
  float fromTop = -(packListContainer->World().Inverse() * pack->WorldRect().Center()).y;
  float seen = packScrollRect->node->Size().y, hidden = packListContainer->Size().y - seen;
  packScrollRect->SetOffset({0, std::clamp(fromTop - seen / 2, 0.f, std::max(0.f, hidden))});
}

int UIController::NextLevel() const {
  return std::min(Rules().LastCompletedLevelNumber + 1, Catalogue::LevelCount());
}

void UIController::OnMainScreenPlayClicked() { Game().Play(NextLevel()); }

void UIController::OnCategorySelected(int pack, int category) {
  const PackInfo& info = Catalogue::Packs()[size_t(pack)];
  const CategoryInfo& chosen = info.categoryInfos[size_t(category)];
  int played = Rules().Level().GameLevelNumber;
  WordEvents::LogCategoryEvents(false, "tap", played, info.packName, chosen.displayName);
  WordEvents::LogCategoryEvents(true, "shown", played, chosen.displayName, "");
  if (const LevelData& first = chosen.levels.front(); Rules().IsLevelLocked(first))
    return TellLocked(first.GameLevelNumber, played, info.packName);
  selectedPack = pack;
  selectedCategory = category;
  Game().Go(WordConnectPopup::Screen::Levels);
}

// --- The levels of a category

void UIController::ShowLevels() {
  packsPanel->SetActive(false);
  levelsPanel->SetActive(true);
  levelListContainer->DestroyChildren();
  for (const LevelData& level : SelectedCategory().levels) {
    Template::Find("UI/Words/Level")
        .Instantiate<LevelItemUI>(levelListContainer)
        ->Setup(level, Rules(), {this, &UIController::OnLevelSelected, level.GameLevelNumber});
  }
}

void UIController::OnLevelSelected(int number) {
  if (Rules().IsLevelLocked(*Catalogue::Level(number))) return TellLocked(number, number);
  WordEvents::LogCategoryEvents(true, "tap", Rules().Level().GameLevelNumber, SelectedCategory().displayName,
                                fmt::format("level{}", Catalogue::Level(number)->CategoryLevelNumber()));
  Game().Play(number);
}

// --- What is locked: the way there is the level that is next.

void UIController::TellLocked(int number, int level, const std::string& category) {
  auto* notice = PopupManager::Instance().Open<YesNoPopup>("WordLockedPopup");
  if (!notice) return;
  auto told = [level, category](const char* button) {
    WordEvents::DisplayCommonPopup("complete_previous_level", *button ? "tap" : "shown", button, level,
                                   category);
  };
  auto play = [this, told] {
    told("okay");
    OnMainScreenPlayClicked();
  };
  notice->SetInfo(LocalizeConstants::Filled("level_number", number),
                  TextLocalization::Get("complete_previous_level"), {this, play},
                  {this, [told] { told("close"); }}, LocalizeConstants::Filled("play_level", NextLevel()),
                  "");
  told("");
  notice->Show();
}

}  // namespace vym::WordConnect
