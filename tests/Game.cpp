#include "Game.h"

#include <fstream>
#include <stdexcept>

#include "browse/home/HomeGreetings.h"
#include "engine/Finger.h"
#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/app/Screen.h"
#include "engine/app/Settings.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/TextField.h"
#include "engine/widgets/Widget.h"
#include "rewards/gifts/LoginRewardsPopup.h"
#include "services/Network.h"
#include "services/RemoteValues.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"
#include "story/lines/DialogInput.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace {

// The finger would reach it, its caption or the button that it belongs to.
bool IsInReach(const Node* node) {
  Vec2 at = Finger::On(node);
  if (!Rect{{}, Screen::Size()}.Contains(at)) return false;  // nor does any popup cover it there
  std::vector<Node*> there = Input::Under(at);
  return !there.empty() && (there[0] == node || there[0]->IsBelow(node) || node->IsBelow(there[0]));
}

void Collect(Node* node, std::vector<Game::Seen>& all) {
  if (!node->IsActive() || node->IsDying()) return;
  auto* group = node->Get<CanvasGroup>();
  if (group && group->Alpha() <= 0.05f) return;
  if (node->WorldRect().Overlaps({{}, Screen::Size()})) {
    auto* label = node->Get<Label>();
    auto* widget = node->GetAbove<Widget>();
    bool canBeTapped = widget && widget->IsUsable() && IsInReach(node);
    if (label && !label->Text().empty()) all.push_back({node, label->Text(), canBeTapped});
    bool hasCaption = node->GetBelow<Label>() != nullptr;
    if (canBeTapped && widget->node == node && !hasCaption) all.push_back({node, node->name, true});
  }
  for (Node* child : node->Children()) Collect(child, all);
}

// Of several with one name the one that the finger reaches.
Node* FindInReach(Node* below, const std::string& name) {
  if (!below->IsActive()) return nullptr;
  if (below->name == name && IsInReach(below)) return below;
  for (Node* child : below->Children()) {
    if (Node* found = FindInReach(child, name)) return found;
  }
  return nullptr;
}

// Of several with one text the button, not the title above it.
Node* Find(const std::string& what) {
  Node* text = nullptr;
  for (const Game::Seen& seen : Game::Look()) {
    if (seen.text != what) continue;
    if (seen.canBeTapped) return seen.node;
    if (!text || !IsInReach(text)) text = seen.node;
  }
  if (text) return text;
  if (Node* node = Scenes::FindPath(what)) return node;
  for (Node* root : Scenes::SearchOrder()) {
    if (Node* found = FindInReach(root, what)) return found;
  }
  return Scenes::FindNode(what);
}

}  // namespace

Game::Game(std::string dataFolder) : folder(std::move(dataFolder)), isTemporary(folder.empty()) {
  setenv("LC_ALL", "C", 1);  // what is tapped is named in English, whatever this machine speaks
  Log::ShowOnTerminal(false);
  if (isTemporary) {
    folder =
        (std::filesystem::temp_directory_path() / ("talevora-game-" + std::to_string(getpid()))).string();
    std::filesystem::remove_all(folder);
  }
  std::filesystem::create_directories(folder);
}

Game::~Game() {
  End();
  if (isTemporary) std::filesystem::remove_all(folder);
}

void Game::Launch(const std::string& scene) {
  End();
  Screen::Set(screen);
  App::Launch({.dataFolder = folder,
               .contentFolders = {TALEVORA_BUILT, TALEVORA_CONTENT "/resources"},
               .settingsFile = TALEVORA_CONTENT "/settings.json",
               .scene = scene,
               .simulated = true,
               .wallMilliseconds = wallMilliseconds});
  if (!asksForConsent) Settings::Set("consentRequired", "false");
  if (!greets) {
    for (const char* greeting : {"FTUE_Shown", "login_popup_shown", "prizepet_howtoplay_shown"}) {
      vym::In(vym::Store::Device).SetBool(greeting, true);
    }
    vym::In(vym::Store::Device).SetInt("InstagramPopupCount", 5);
    vym::HomeGreetings::maxPopupUpsellCount = 0;
    Settings::Set("service.review", "fail");
    vym::ProgressionData::OnProgressionDataLoaded->Add(Action::Free([] {
      vym::LoginRewardsPopup::SetLastClaimDate(vym::LoginRewardsPopup::Today());
      vym::In(vym::Store::Synced).SetBool("progression_reward_ftue", true);
    }));
  }
  isRunning = true;
}

void Game::End() {
  if (!std::exchange(isRunning, false)) return;
  wallMilliseconds = Clock::WallMilliseconds();
  App::End();
}

void Game::StayAway(double days) {
  End();
  wallMilliseconds += int64_t(days * 86400000);
}

void Game::Run(double seconds) {
  for (int i = 0; i < int(seconds * 60 + 0.5); ++i) App::Frame(1 / 60.0);
}

double Game::RunUntil(const std::function<bool()>& holds, double longest, const std::string& what) {
  double waited = 0;
  for (; !holds(); waited += 1 / 60.0) {
    if (waited > longest) throw std::runtime_error(what + " did not come");
    App::Frame(1 / 60.0);
  }
  return waited;
}

double Game::WaitFor(const std::string& scene, double longest) {
  return RunUntil([&] { return Scenes::ActiveName() == scene; }, longest, scene);
}

void Game::GoHome() {
  WaitFor("IntroScreen");
  Run(0.1);
  if (Scenes::FindNode("play")) Tap("play");
  WaitFor("_StoriesSelection");
  Run(1);
}

void Game::Tap(const std::string& what) {
  Run(0.1);
  Node* node = Find(what);
  if (!node) throw std::runtime_error("nothing on the screen is '" + what + "'");
  if (!IsInReach(node)) {
    std::vector<Node*> there = Input::Under(Finger::On(node));
    throw std::runtime_error(there.empty() ? fmt::format("'{}' is off the screen", what)
                                           : fmt::format("'{}' lies over '{}'", there[0]->name, what));
  }
  // In a chapter one taps anywhere to read on.
  if (!Input::TapTakerAt(Finger::On(node)) && !Scenes::Find<vym::DialogInput>())
    throw std::runtime_error(fmt::format("'{}' takes no taps", what));
  if (!Finger::Await(node)) throw std::runtime_error(fmt::format("'{}' has gone", what));
  Finger::Tap(Finger::On(node));
  Run(0.3);
}

void Game::Type(const std::string& text) {
  Input::TypeText(text);
  Run(0.1);
}

void Game::Back() {
  Input::BackKey();
  Run(0.3);
}

void Game::WatchAd() {
  RunUntil([] { return Scenes::FindNode("closeAd"); }, 20, "an ad");
  Tap("closeAd");
}

void Game::SetNetwork(bool on) { services::Network::SetReachable(on); }

void Game::Announce(const Json& values) {
  std::string file = App::DataFolder() + "/announced.json";
  std::ofstream(file) << values;
  Settings::Set("remoteValues", file);
  services::RemoteValues::Fetch(0, Action::Free([] { services::RemoteValues::Activate(); }));
  Run(0.2);
}

void Game::SetScreen(Vec2 size) {
  screen = size;
  Screen::Set(size);
  if (isRunning) Run(0.1);
}

void Game::SetLanguage(const std::string& language) {
  vym::GameConstants::ChangeLanguage(language);
  vym::GameData::Save(true);
  Scenes::Load(Scenes::ActiveName());
  Run(0.1);
}

std::vector<Game::Seen> Game::Look() {
  std::vector<Seen> all;
  for (Node* root : Scenes::SearchOrder()) Collect(root, all);
  std::ranges::stable_sort(all, [](const Seen& a, const Seen& b) {
    Vec2 first = Finger::On(a.node), second = Finger::On(b.node);
    return std::abs(first.y - second.y) > 20 ? first.y > second.y : first.x < second.x;
  });
  return all;
}

std::vector<std::string> Game::Texts() {
  std::vector<std::string> texts;
  for (const Seen& seen : Look()) {
    if (seen.node->Get<Label>()) texts.push_back(seen.text);
  }
  return texts;
}

std::vector<std::string> Game::OpenPopups() {
  std::vector<std::string> names;
  for (const auto& popup : vym::PopupManager::Instance().Popups) {
    if (popup && popup->node->IsActive()) names.push_back(popup->node->name);
  }
  return names;
}
