#include "browse/home/HUDManager.h"

#include <map>
#include <sstream>

#include "analytics/events/InChapterEvents.h"
#include "browse/home/panels/GenrePanel.h"
#include "chapter/end/ChapterCompletePopup.h"
#include "chapter/play/GameSound.h"
#include "economy/offers/SpecialOfferUIHandler.h"
#include "economy/panels/UnlockPopup.h"
#include "economy/store/StoreUI.h"
#include "engine/app/Contains.h"
#include "engine/layout/Layout.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "rewards/gifts/LoginRewardsPopup.h"
#include "rewards/hub/RewardsPopup.h"
#include "state/GameConstants.h"
#include "ui/ToggleImage.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using State = HUDManager::HUD_STATE;

void HUDManager::Describe(Description<HUDManager, Component>& it) {
  it.Fields(FIELD(hudState), FIELD(left), FIELD(right), FIELD(muteButton))
      .Operations(OPERATION(OnCoins), OPERATION(OnDiamonds), OPERATION(OnMoves), OPERATION(OnBack),
                  OPERATION(OnPause), OPERATION(OnSaveExit), OPERATION(OnSoundToggle), OPERATION(OpenPopup));
}
REGISTER(HUDManager);

namespace {

// Every part that a bar can have, by its node's name, and the popup that a button leads to.
const std::map<std::string, const char*> parts = {{"back", ""},
                                                  {"coins", ""},
                                                  {"plus", ""},
                                                  {"diamonds", ""},
                                                  {"moves", ""},
                                                  {"offer", "SpecialOfferPopup"},
                                                  {"search", "SearchPopup"},
                                                  {"settings", "SettingsPopup"},
                                                  {"muteButton", ""},
                                                  {"saveExit", ""},
                                                  {"pause", ""}};

// What is seen in each state; all states that are not named here show the last line.
const std::map<State, const char*> looks = {
    {State::STORY_SELECT, "coins plus diamonds moves offer search settings"},
    {State::END_SCREEN, "coins plus diamonds moves settings"},
    {State::STORE, "back coins diamonds moves"},
    {State::STORY, "coins diamonds muteButton saveExit pause"},
    {State::CHAPTER_COMPLETE, "coins diamonds"},
    {State::END_REWARD, "coins plus diamonds moves"},
    {State::SURPRISE, "coins diamonds"},
    {State::STD_COMPLETE, "coins plus diamonds"},
    {State::SP_OFFERS, "coins plus diamonds moves"},
    {State::DAILY_REWARD, "coins plus diamonds moves"},
    {State::LOGIN_REWARDS, "coins plus diamonds moves"},
    {State::SPIN_WHEEL, "coins plus diamonds moves"},
    {State::POP_COINS, "coins plus diamonds moves"},
    {State::SCRATCH_CARD, "coins plus diamonds moves"},
    {State::RELAY_REWARDS, "coins plus diamonds moves"},
    {State::REDEEM, "coins plus diamonds moves"},
    {State::REDEEM_REWARDS, "coins plus diamonds moves"},
    {State::WORD_CONNECT, "back coins plus"},
    {State::REWARDS, "back coins plus diamonds moves"}};
constexpr const char* usualLook = "back coins plus diamonds moves";
constexpr const char* episodeLook = "muteButton saveExit pause";

// Only the home screen can search. The plus leads to the store, which may be open already.
bool LeadsSomewhere(const std::string& part) {
  std::string popup = parts.at(part);
  if (part == "plus" && GameConstants::isStoreLoaded) return false;
  if (part == "search" && Scenes::ActiveName() != "_StoriesSelection") return false;
  return popup.empty() || Popup::Exists(popup);
}

}  // namespace

static PerLaunch<std::vector<Ref<HUDManager>>> barsOfPopups;

void HUDManager::Created() {
  UpdateState();
  popup = node->GetAbove<Popup>();
  if (popup) barsOfPopups->push_back(this);
}

void HUDManager::Enabled() {
  ShowSound(GameSound::IsOn());
  GameSound::OnTurned->AddOnce({this, &HUDManager::ShowSound});
}

void HUDManager::SetInfo(HUD_STATE state) {
  hudState = state;
  UpdateState();
}

void HUDManager::UpdateState() {
  bool isEpisode = hudState == State::STORY && GameConstants::IsMicrodramaStory();
  auto look = looks.find(hudState);
  std::istringstream words(isEpisode ? episodeLook : look == looks.end() ? usualLook : look->second);
  std::vector<std::string> seen{std::istream_iterator<std::string>(words), {}};
  for (const auto& [part, popup] : parts) {
    if (Node* there = node->FindBelow(part)) there->SetActive(Contains(seen, part) && LeadsSomewhere(part));
  }
}

bool HUDManager::IsSeenOnPopup() const {
  auto* group = popup->node->Get<CanvasGroup>();
  return node->IsActiveInTree() && !(group && group->Alpha() <= 0);
}

// The counters of a popup are seen alone. Who has much, or waits for moves, still finds the buttons.
void HUDManager::LateFrame() {
  if (!left || !right) return;
  std::erase_if(*barsOfPopups, [](const Ref<HUDManager>& bar) { return !bar; });
  bool isBelow = !popup && std::ranges::any_of(*barsOfPopups, &HUDManager::IsSeenOnPopup);
  if (isBelow || left->Get<CanvasGroup>()) left->GetOrAdd<CanvasGroup>()->SetAlpha(isBelow ? 0 : 1);
  constexpr float gap = 24;
  float wished = Layout::PreferredWidth(left);
  float room = left->Size().x - Layout::PreferredWidth(right) - gap;
  left->SetScale(wished > room && room > 0 ? room / wished : 1);
}

void HUDManager::ShowSound(bool on) {
  if (muteButton) muteButton->ToggleImageTo(on);
}

// The bars of the store and of a panel are their own; all others belong to whoever listens.
void HUDManager::OnBack() {
  auto* panel = hudState == State::GENRE_PANEL ? node->GetAbove<TakesBack>() : nullptr;
  if (panel) {
    panel->OnBackKey();
    return;
  }
  auto* store = hudState == State::STORE ? Scenes::Find<StoreUI>() : nullptr;
  store ? store->Close() : OnHudBack->Raise();
}

void HUDManager::OnSoundToggle() { GameSound::Toggle("ingame_hud"); }

void HUDManager::OpenPopup(std::string part) {
  if (UnlockPopup* asks = UnlockPopup::FindOpen()) asks->Close();
  if (part == "rewards") return RewardsPopup::Open("hud");
  if (part == "search") InChapterEvents::TriggerTapScreenEvents("search", "home");
  if (Popup* popup = PopupManager::Instance().GetPopup(parts.at(part))) popup->Show();
}

// --- To the store

// The screen that it is opened from, as events name it.
static std::string StoreOpener() {
  const PopupManager& popups = PopupManager::Instance();
  if (popups.GetPopupOfType<LoginRewardsPopup>()) return "loginRewards";
  if (popups.GetPopupOfType<ChapterCompletePopup>()) return "chapter_complete_popup";
  if (Scenes::ActiveName() == "ChapterEndScreen") return "end_screen";
  if (Scenes::ActiveName() == "ChapterStartScreen") return "level_select";
  if (Scenes::ActiveName() != "_StoriesSelection") return "ingame";
  auto* panel = Scenes::Find<GenrePanel>();
  if (!panel || !panel->IsVisible()) return "home_screen";
  using enum GameConfig::Categories;
  return GenrePanel::lastGenreID == COMPLETED_STORIES   ? "completed_stories"
         : GenrePanel::lastGenreID == FAVOURITE_STORIES ? "favorite_stories"
                                                        : "see_all_screen";
}

void HUDManager::OpenStore(Reward::Type section) {
  if (hudState == State::STORE) return;
  // It lies behind the rewards. A game above them stays where it is, and so does its prize.
  if (GameConstants::isStoreLoaded) {
    if (dynamic_cast<RewardsPopup*>(PopupManager::Instance().GetActivePopup())) OnHudBack->Raise();
    return;
  }
  if (auto* offers = PopupManager::Instance().GetPopupOfType<SpecialOfferUIHandler>()) {
    return offers->OpenStore(section);
  }
  if (UnlockPopup* asks = UnlockPopup::FindOpen()) asks->Close();
  StoreUI::OpenTop(section, StoreOpener());
}

}  // namespace vym
