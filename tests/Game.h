#pragma once

#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/Finger.h"
#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/app/Screen.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/TextField.h"
#include "engine/widgets/Widget.h"
#include "services/Network.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

// The shipped game in a player's hands: without a window, on simulated time, for tests and scripts. What
// cannot be done is thrown as a std::runtime_error that says why.
class Game {
 public:
  // Without a folder the game is a new installation each time.
  explicit Game(std::string dataFolder = "") : folder(std::move(dataFolder)), isTemporary(folder.empty()) {
    engine::Log::ShowOnTerminal(false);
    if (isTemporary) {
      folder =
          (std::filesystem::temp_directory_path() / ("talevora-game-" + std::to_string(getpid()))).string();
      std::filesystem::remove_all(folder);
    }
    std::filesystem::create_directories(folder);
  }
  ~Game() {
    End();
    if (isTemporary) std::filesystem::remove_all(folder);
  }

  void Launch(const std::string& scene = "_Preloader") {
    End();
    engine::Screen::Set(screen);
    engine::App::Launch({.dataFolder = folder,
                         .contentFolders = {TALEVORA_BUILT, TALEVORA_CONTENT "/resources"},
                         .settingsFile = TALEVORA_CONTENT "/settings.json",
                         .scene = scene,
                         .simulated = true,
                         .wallMilliseconds = wallMilliseconds});
    isRunning = true;
  }
  void End() {
    if (!std::exchange(isRunning, false)) return;
    wallMilliseconds = engine::Clock::WallMilliseconds();
    engine::App::End();
  }
  bool IsRunning() const { return isRunning; }
  void StayAway(double days) {
    End();
    wallMilliseconds += int64_t(days * 86400000);
  }

  void Run(double seconds) {
    for (int i = 0; i < int(seconds * 60 + 0.5); ++i) engine::App::Frame(1 / 60.0);
  }
  // How long that took.
  template <class Condition>
  double RunUntil(Condition holds, double longest, const std::string& what) {
    double waited = 0;
    for (; !holds(); waited += 1 / 60.0) {
      if (waited > longest) throw std::runtime_error(what + " did not come");
      engine::App::Frame(1 / 60.0);
    }
    return waited;
  }
  double WaitFor(const std::string& scene, double longest = 20) {
    return RunUntil([&] { return engine::Scenes::ActiveName() == scene; }, longest, scene);
  }

  // By what it says, or by its name or path.
  void Tap(const std::string& what) {
    Run(0.1);
    engine::Node* node = Find(what);
    if (!node) throw std::runtime_error("nothing on the screen is '" + what + "'");
    if (!IsInReach(node)) throw std::runtime_error("something lies over '" + what + "'");
    Finger::Tap(node);
    Run(0.3);
  }
  void Type(const std::string& text) {
    engine::Input::TypeText(text);
    Run(0.1);
  }
  void Back() {
    engine::Input::BackKey();
    Run(0.3);
  }
  void SetNetwork(bool on) { services::Network::SetReachable(on); }
  // Kept by later launches too.
  void SetScreen(engine::Vec2 size) {
    screen = size;
    engine::Screen::Set(size);
    if (isRunning) Run(0.1);
  }
  void SetLanguage(const std::string& language) {
    vym::GameConstants::ChangeLanguage(language);
    vym::GameManager::Save(true);
    engine::Scenes::Load(engine::Scenes::ActiveName());
    Run(0.1);
  }

  struct Seen {
    engine::Node* node;
    std::string text;  // a widget without one goes by its name
    bool canBeTapped;
  };
  // From top to bottom, and then from left to right.
  static std::vector<Seen> Look() {
    std::vector<Seen> all;
    for (engine::Node* root : engine::Scenes::SearchOrder()) Collect(root, all);
    std::ranges::stable_sort(all, [](const Seen& a, const Seen& b) {
      engine::Vec2 first = Finger::On(a.node), second = Finger::On(b.node);
      return std::abs(first.y - second.y) > 20 ? first.y > second.y : first.x < second.x;
    });
    return all;
  }
  static std::vector<std::string> Texts() {
    std::vector<std::string> texts;
    for (const Seen& seen : Look()) {
      if (seen.node->Get<engine::Label>()) texts.push_back(seen.text);
    }
    return texts;
  }
  static std::vector<std::string> OpenPopups() {
    std::vector<std::string> names;
    for (const auto& popup : vym::PopupManager::Instance().Popups) {
      if (popup && popup->node->IsActive()) names.push_back(popup->node->name);
    }
    return names;
  }

 private:
  // The finger would reach it, its caption or the button that it belongs to.
  static bool IsInReach(const engine::Node* node) {
    std::vector<engine::Node*> there = engine::Input::Under(Finger::On(node));
    return !there.empty() && (there[0] == node || there[0]->IsBelow(node) || node->IsBelow(there[0]));
  }

  static void Collect(engine::Node* node, std::vector<Seen>& all) {
    if (!node->IsActive() || node->IsDying()) return;
    auto* group = node->Get<engine::CanvasGroup>();
    if (group && group->Alpha() <= 0.05f) return;
    if (node->WorldRect().Overlaps({{}, engine::Screen::Size()})) {
      auto* label = node->Get<engine::Label>();
      auto* widget = node->GetAbove<engine::Widget>();
      bool canBeTapped = widget && widget->IsUsable() && IsInReach(node);
      if (label && !label->Text().empty()) all.push_back({node, label->Text(), canBeTapped});
      bool hasCaption = node->GetBelow<engine::Label>() != nullptr;
      if (canBeTapped && widget->node == node && !hasCaption) all.push_back({node, node->name, true});
    }
    for (engine::Node* child : node->Children()) Collect(child, all);
  }

  static engine::Node* Find(const std::string& what) {
    std::vector<Seen> all = Look();
    for (const Seen& seen : all) {
      if (seen.text == what) return seen.node;
    }
    engine::Node* node = engine::Scenes::FindPath(what);
    return node ? node : engine::Scenes::FindNode(what);
  }

  std::string folder;
  bool isTemporary, isRunning = false;
  int64_t wallMilliseconds = 1750000000000;
  engine::Vec2 screen{1080, 1920};
};
