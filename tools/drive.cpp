// Plays the game by commands; tools/drive builds and runs it.

#include <fmt/format.h>

#include <cstdio>
#include <fstream>
#include <iostream>
#include <map>
#include <set>
#include <sstream>

#include "Game.h"
#include "ads/AdPlacements.h"
#include "chapter/end/FeedbackUIScript.h"
#include "economy/offers/SpecialOfferUIHandler.h"
#include "economy/panels/PackPanels.h"
#include "economy/panels/RelayDiscountPopup.h"
#include "engine/Finger.h"
#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Enums.h"
#include "engine/app/Log.h"
#include "engine/app/Options.h"
#include "engine/app/Random.h"
#include "engine/app/Screen.h"
#include "engine/app/Settings.h"
#include "engine/app/Window.h"
#include "engine/picture/Drawing.h"
#include "engine/sound/Listener.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Input.h"
#include "minigames/Spelling.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "rewards/gifts/LoginRewardsPopup.h"
#include "rewards/hub/MiniGamePopup.h"
#include "services/Analytics.h"
#include "services/StandIn.h"
#include "state/GameConstants.h"
#include "state/GameSaveData.h"
#include "state/Saved.h"
#include "state/StoreConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace {

constexpr const char* help = R"(drive [--data DIR] [--seed N]
Reads one command a line and ends each answer with "ok" or "failed: WHY".
  launch [SCENE]       starts the game, again if it runs
  quit                 ends it
  away DAYS            the same, and the next launch is so many days later
  run SECONDS          lets time pass
  open SCENE           goes there, also where no screen leads
  popup NAME           the same for popups: FeedbackPopup
  setting NAME VALUE   as in settings.json, for this launch and later ones: developerTools true
  until SCENE SECONDS  waits for a scene, at most so long
  tap TEXT-OR-PATH     what is seen, by its text, or any node
  press X Y            a finger comes down on the screen, in its pixels from the lower left corner
  move X Y             and goes there, within ten frames
  release
  draw WORD            through the letters of word connect; "WOR..." doesn't let go
  type TEXT            into the field that was tapped
  back                 the back key
  network on|off       this, "service", "server" and "disk" also before "launch"; later launches keep them
  language NAME        German; the scene is opened again
  screen WIDTH HEIGHT [NOTCH]   the notch until the next launch
  see                  the scene, what is heard, open popups, all texts from top to bottom; [what can be tapped]
  events               those since the last time
  get STORE KEY        STORE is device or synced
  set STORE KEY VALUE  as saves write it: i250, f0.5, sMaya
  service NAME ok|fail|never|slow SECONDS
  service ads ok|none|fail|early|late|twice|never
                       what becomes of the next ones: none there, not shown, closed before the reward, closed
                       and then rewarded, rewarded twice, no answer
  server ok            stories come at once; or, also while one comes:
  server rate|stall|drop BYTES    so many a second; nothing, or a broken connection, after so many
  server refuse|damage
  disk MEGABYTES|ok    how much room there is
  shot FILE            a picture of the screen
)";

struct Driver {
  Game game;
  int seed;
  size_t toldEvents = 0;
  std::map<std::string, std::string> behaviour;  // settings, from the first moment of a launch on

  void Launch(std::istream& words) {
    game.asksForConsent = game.greets = true;
    std::string scene = "_Preloader";
    words >> scene;
    toldEvents = 0;
    game.Launch(scene);
    for (const auto& [setting, how] : behaviour) Settings::Set(setting, how);
    if (seed) Random::Seed(uint64_t(seed));
    game.Run(0.1);
  }
  void Quit(std::istream&) { game.End(); }
  void Away(std::istream& words) { game.StayAway(Read<double>(words)); }
  void Open(std::istream& words) {
    Scenes::Load(Rest(words));
    game.Run(0.1);
  }
  // Popups that no screen of the game opens; some are told what they are about.
  void Popup(std::istream& words) {
    auto name = Read<std::string>(words);
    if (name == "SpecialOfferPopup") {
      vym::SpecialOfferUIHandler::SelfInstantiate({}, "drive");
      return game.Run(0.1);
    }
    vym::Popup* popup = vym::PopupManager::Instance().GetPopup(name);
    if (!popup) throw std::runtime_error("there is no popup '" + name + "'");
    if (auto* ladder = dynamic_cast<vym::RelayDiscountPopup*>(popup)) {
      vym::UnlockableItemData item{.uniqueID = "drive"};
      item.SetPrice({vym::DynamicConstants::UnlockDialogueCoinValues().back()});
      ladder->SetInfo(item, vym::AdPlacements::HD_VIDEO_INGAME_BUYPANEL, {}, "sufficient_tray", true);
    } else if (auto* hair = dynamic_cast<vym::OutOfCoinsPopUpHair*>(popup)) {
      hair->SetInfo(vym::StoreConstants::totalCoins + 100, 0);
    } else if (auto* feedback = dynamic_cast<vym::FeedbackUIScript*>(popup)) {
      feedback->SetInfo({}, "drive");
    } else if (auto* gift = dynamic_cast<vym::LoginRewardsPopup*>(popup)) {
      auto* remote = vym::VymRemoteConfigHelper::Instance();
      if (!remote || !remote->GetLoginRewardsData()) {
        throw std::runtime_error("its gifts come from the server: launch the game from its start");
      }
      gift->SetInfo(*remote->GetLoginRewardsData(), {}, "drive");
    } else if (auto* played = dynamic_cast<vym::MiniGamePopup*>(popup)) {
      if (const vym::RewardGame* its = GameOf(name)) played->SetInfo(*its, {});
    }
    popup->Show();
    game.Run(0.1);
  }
  void Setting(std::istream& words) {
    auto name = Read<std::string>(words);
    Behave(name, Read<std::string>(words));
  }
  void Run(std::istream& words) { game.Run(Read<double>(words)); }
  void Until(std::istream& words) {
    auto scene = Read<std::string>(words);
    game.WaitFor(scene, Read<double>(words));
  }
  void Tap(std::istream& words) { game.Tap(Rest(words)); }
  void Press(std::istream& words) {
    auto x = Read<float>(words);
    Finger::Press({x, Read<float>(words)});
  }
  void Move(std::istream& words) {
    Vec2 from = Input::Current().at;
    auto x = Read<float>(words);
    Vec2 way = Vec2{x, Read<float>(words)} - from;
    for (int i = 1; i <= 10; ++i) Finger::MoveTo(from + way * (float(i) / 10));
  }
  void Release(std::istream&) { Finger::Release(); }
  void Draw(std::istream& words) {
    std::string word = Rest(words);
    bool letsGo = !word.ends_with("...");
    Spell(letsGo ? word : word.substr(0, word.size() - 3), letsGo);
  }
  void Type(std::istream& words) { game.Type(Rest(words)); }
  void Back(std::istream&) { game.Back(); }
  void Network(std::istream& words) {
    Behave("service.network", OneOf(words, {"on", "off"}) == "on" ? "" : "fail");
  }
  void Language(std::istream& words) { game.SetLanguage(Rest(words)); }
  void SetScreen(std::istream& words) {
    auto width = Read<float>(words);
    game.SetScreen({width, Read<float>(words)});
    if (float notch = 0; words >> notch) Screen::Set(Screen::Size(), Screen::DotsPerInch(), notch);
  }

  void See(std::istream&) {
    fmt::print("scene {}\n", Scenes::ActiveName());
    for (const std::string& sound : Listener::Heard()) fmt::print("heard {}\n", sound);
    for (const std::string& popup : Game::OpenPopups()) fmt::print("popup {}\n", popup);
    for (const Game::Seen& seen : Game::Look()) {
      fmt::print("{}\n", seen.canBeTapped ? "[" + seen.text + "]" : seen.text);
    }
  }

  void Events(std::istream&) {
    const auto& events = *services::Analytics::events;
    for (; toldEvents < events.size(); ++toldEvents) {
      fmt::print("{}\n", services::Analytics::ToLine(events[toldEvents]));
    }
  }

  void Get(std::istream& words) {
    vym::VymPrefs& store = Store(words);
    const auto* value = store.gameSaveData->Find(Rest(words));
    fmt::print("{}\n", value ? vym::GameSaveData::WriteValue(*value) : "none");
  }
  void Set(std::istream& words) {
    vym::VymPrefs& store = Store(words);
    auto key = Read<std::string>(words);
    auto value = vym::GameSaveData::ReadValue(Rest(words));
    if (!value) throw std::runtime_error("a value begins with i, f or s");
    store.SetValue(key, *value);
  }

  void Service(std::istream& words) {
    std::string name = OneOf(words, services::StandIn::names);
    std::string how = name == "ads" ? OneOf(words, {"ok", "none", "fail", "early", "late", "twice", "never"})
                                    : OneOf(words, {"ok", "fail", "never", "slow"});
    if (how == "slow") how = std::to_string(Read<int>(words));
    Behave("service." + name, how == "ok" ? "" : how);
  }
  void Server(std::istream& words) {
    static const std::map<std::string, std::string> settings{{"rate", "server.rate"},
                                                             {"stall", "server.stallsAt"},
                                                             {"drop", "server.dropsAt"},
                                                             {"refuse", "server.refuses"},
                                                             {"damage", "server.damages"}};
    std::string how = OneOf(words, {"ok", "rate", "stall", "drop", "refuse", "damage"});
    if (how == "ok") {
      for (const auto& [word, setting] : settings) Behave(setting, "");
    } else {
      bool isFlag = how == "refuse" || how == "damage";
      Behave(settings.at(how), isFlag ? "true" : std::to_string(Read<int64_t>(words)));
    }
  }
  void Disk(std::istream& words) {
    auto megabytes = Read<std::string>(words);
    Behave("freeSpace", megabytes == "ok" ? "" : megabytes);
  }
  void Shot(std::istream& words) {
    std::string name = Rest(words);
    std::ofstream file(name, std::ios::binary);
    if (!(file << Drawing::Picture().EncodePng()).flush())
      throw std::runtime_error(name + " cannot be written");
  }

 private:
  // The game of the rewards hub that this popup belongs to.
  static const vym::RewardGame* GameOf(const std::string& popup) {
    for (size_t type = 0; type < Enums<vym::RewardGame::Type>::All().size(); ++type) {
      const auto* its = vym::RewardGame::Of(vym::RewardGame::Type(type));
      if (its && its->popup == popup) return its;
    }
    return nullptr;
  }
  void Behave(const std::string& setting, const std::string& how) {
    behaviour[setting] = how;
    if (game.IsRunning()) Settings::Set(setting, how);
  }
  template <class T>
  static T Read(std::istream& words) {
    T value;
    if (!(words >> value)) throw std::runtime_error("something is missing; see help");
    return value;
  }
  static std::string Rest(std::istream& words) {
    std::string rest;
    std::getline(words >> std::ws, rest);
    if (rest.empty()) throw std::runtime_error("something is missing; see help");
    return rest;
  }
  static std::string OneOf(std::istream& words, const std::vector<std::string>& known) {
    auto word = Read<std::string>(words);
    if (std::ranges::find(known, word) == known.end()) throw std::runtime_error(fmt::format("'{}'?", word));
    return word;
  }
  static vym::VymPrefs& Store(std::istream& words) {
    return In(OneOf(words, {"device", "synced"}) == "device" ? vym::Store::Device : vym::Store::Synced);
  }
};

const std::map<std::string, void (Driver::*)(std::istream&)> commands = {
    {"launch", &Driver::Launch},   {"quit", &Driver::Quit},         {"away", &Driver::Away},
    {"open", &Driver::Open},       {"run", &Driver::Run},           {"until", &Driver::Until},
    {"tap", &Driver::Tap},         {"type", &Driver::Type},         {"back", &Driver::Back},
    {"network", &Driver::Network}, {"language", &Driver::Language}, {"screen", &Driver::SetScreen},
    {"see", &Driver::See},         {"events", &Driver::Events},     {"get", &Driver::Get},
    {"set", &Driver::Set},         {"service", &Driver::Service},   {"server", &Driver::Server},
    {"disk", &Driver::Disk},       {"shot", &Driver::Shot},         {"press", &Driver::Press},
    {"move", &Driver::Move},       {"draw", &Driver::Draw},         {"release", &Driver::Release},
    {"popup", &Driver::Popup},     {"setting", &Driver::Setting},
};

void Obey(Driver& driver, const std::string& line) {
  std::istringstream words(line);
  std::string name;
  if (!(words >> name)) return;
  if (name == "help") {
    fmt::print("{}", help);
    return;
  }
  auto command = commands.find(name);
  if (command == commands.end()) throw std::runtime_error("there is no command '" + name + "'; see help");
  static const std::set<std::string> always{"launch",  "quit",   "away", "screen", "network",
                                            "service", "server", "disk", "setting"};
  bool needsGame = !always.contains(name);
  if (needsGame && !driver.game.IsRunning()) throw std::runtime_error("launch it first");
  int errors = Log::Count(Log::Level::Error);
  (driver.*command->second)(words);
  if (Log::Count(Log::Level::Error) == errors) return;
  for (const auto& line : Log::Recent()) {
    if (line.level == Log::Level::Error) throw std::runtime_error("the game has logged: " + line.text);
  }
}

}  // namespace

int main(int count, char** words) {
  Options options({words + 1, size_t(count - 1)}, {{"--data", ""}, {"--seed", "0"}}, help);
  Window window("drive", Window::Kind::Still);
  Driver driver{Game(options["--data"]), std::atoi(options["--seed"].c_str())};
  for (std::string line; std::getline(std::cin, line);) {
    try {
      Obey(driver, line);
      fmt::print("ok\n");
    } catch (const std::exception& failure) {
      fmt::print("failed: {}\n", failure.what());
    }
    std::fflush(stdout);
  }
}
