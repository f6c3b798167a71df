// The game in the hands of a script or of somebody who has never seen its code: one command a line, a plain
// answer that ends with "ok" or "failed: WHY". tools/drive builds and runs it.

#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <sstream>

#include "core/GameConstants.h"
#include "engine/App.h"
#include "engine/Button.h"
#include "engine/Drawing.h"
#include "engine/FieldText.h"
#include "engine/Finger.h"
#include "engine/Label.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/Random.h"
#include "engine/Scenes.h"
#include "engine/Settings.h"
#include "engine/Window.h"
#include "services/Analytics.h"
#include "services/Network.h"
#include "ui/PopupManager.h"

using namespace engine;
using namespace vym;
using services::Analytics;
using Words = std::vector<std::string>;

namespace {

struct Refusal : std::runtime_error {
  using std::runtime_error::runtime_error;
};

std::string dataFolder;
int seed = 1;
bool running = false;
size_t eventsTold = 0;

void Say(const std::string& line) { std::cout << line << '\n'; }

std::string Rest(const Words& words, size_t from) {
  std::string text;
  for (size_t i = from; i < words.size(); ++i) text += (i > from ? " " : "") + words[i];
  return text;
}

double Seconds(const std::string& word) {
  auto number = Numbers::ParseDouble(word);
  if (!number || *number < 0) throw Refusal(word + " is no number of seconds");
  return *number;
}

void Run(double seconds) {
  for (int frames = int(seconds * 60 + 0.5); frames > 0; --frames) App::Frame(1 / 60.0);
}

void Quit(const Words&) {
  if (running) App::End();
  running = false;
}

void Launch(const Words&) {
  Quit({});
  App::Launch({.dataFolder = dataFolder,
               .contentFolders = {TALEVORA_BUILT, TALEVORA_CONTENT "/resources"},
               .settingsFile = TALEVORA_CONTENT "/settings.json",
               .scene = "_Preloader",
               .simulated = true,
               .wallMilliseconds = 1750000000000});
  Random::Seed(uint64_t(seed));
  running = true;
  eventsTold = 0;
}

void Until(const Words& words) {
  for (double left = Seconds(words[2]); Scenes::ActiveName() != words[1]; left -= 1 / 60.0) {
    if (left <= 0) throw Refusal("the scene is " + Scenes::ActiveName());
    App::Frame(1 / 60.0);
  }
  Run(0.1);
}

// Whether a finger put there would reach it.
bool IsInReach(const Node* node) {
  auto under = Input::Under(Finger::On(node));
  return !under.empty() && (under[0] == node || under[0]->IsBelow(node) || node->IsBelow(under[0]));
}

bool IsOnScreen(const Node* node) { return Rect{{0, 0}, Screen::Size()}.Overlaps(node->WorldRect()); }

void Tap(const Words& words) {
  std::string wanted = Rest(words, 1);
  Node* found = nullptr;
  for (Label* label : Scenes::FindAll<Label>()) {
    if (label->Text() == wanted && IsOnScreen(label->node) && (!found || IsInReach(label->node)))
      found = label->node;
  }
  if (!found) found = Scenes::FindPath(wanted);
  if (!found) found = Scenes::FindNode(wanted);
  if (!found) throw Refusal("nothing is called or says that");
  if (!IsOnScreen(found)) throw Refusal("it is not on the screen");
  if (!IsInReach(found)) throw Refusal("something lies over it");
  Finger::Tap(found);
}

// From top to bottom. What can be tapped stands in brackets.
void See(const Words&) {
  Say("scene " + Scenes::ActiveName());
  for (const Ref<Popup>& popup : PopupManager::Instance().Popups) {
    if (popup && popup->node->IsActive()) Say("popup " + popup->node->name);
  }
  std::vector<std::pair<Vec2, std::string>> seen;
  for (Label* label : Scenes::FindAll<Label>()) {
    if (label->Text().empty() || label->Alpha() == 0 || !IsOnScreen(label->node)) continue;
    bool isCaption = label->node->GetAbove<Button>() && IsInReach(label->node);
    seen.emplace_back(Finger::On(label->node), isCaption ? "[" + label->Text() + "]" : label->Text());
  }
  for (Button* button : Scenes::FindAll<Button>()) {
    if (button->node->GetBelow<Label>() || !IsOnScreen(button->node) || !IsInReach(button->node)) continue;
    seen.emplace_back(Finger::On(button->node), "[" + button->node->name + "]");
  }
  std::ranges::stable_sort(seen, [](const auto& a, const auto& b) { return a.first.y > b.first.y; });
  for (const auto& [at, text] : seen) Say(text);
}

void TellEvents(const Words&) {
  for (; eventsTold < Analytics::events->size(); ++eventsTold)
    Say(Analytics::ToLine((*Analytics::events)[eventsTold]));
}

VymPrefs& StoreCalled(const std::string& name) {
  if (name != "device" && name != "synced") throw Refusal("the stores are device and synced");
  return In(name == "device" ? Store::Device : Store::Synced);
}

// Values are written as in the stores: i250, f0.5, stext.
void Get(const Words& words) {
  const GameSaveData::Value* value = StoreCalled(words[1]).gameSaveData->Find(words[2]);
  if (!value) throw Refusal("there is no such key");
  if (auto* whole = std::get_if<int>(value)) Say("i" + std::to_string(*whole));
  if (auto* number = std::get_if<float>(value)) Say("f" + Numbers::ToText(*number));
  if (auto* text = std::get_if<std::string>(value)) Say("s" + *text);
}

void Set(const Words& words) {
  std::string value = Rest(words, 3), text = value.substr(std::min<size_t>(1, value.size()));
  VymPrefs& store = StoreCalled(words[1]);
  if (value.starts_with('s')) return store.SetString(words[2], text);
  auto number = Numbers::ParseFloat(text);
  if (!number || (value[0] != 'i' && value[0] != 'f')) throw Refusal("a value is like i250, f0.5 or stext");
  value[0] == 'i' ? store.SetInt(words[2], int(ReadWhole(text))) : store.SetFloat(words[2], *number);
}

void ChangeLanguage(const Words& words) {
  GameConstants::ChangeLanguage(words[1]);
  Scenes::Load(Scenes::ActiveName());
  Run(0.1);
}

void SetService(const Words& words) {
  std::string how = words[2] == "ok" ? "" : words[2] == "slow" && words.size() > 3 ? words[3] : words[2];
  Settings::Set("service." + words[1], how);
}

void SetScreen(const Words& words) {
  engine::Screen::Set({float(ReadWhole(words[1])), float(ReadWhole(words[2]))});
  if (running) App::Frame(1 / 60.0);
}

void Shoot(const Words& words) {
  std::ofstream(words[1], std::ios::binary) << Drawing::Picture().EncodePng();
}

struct Command {
  const char* usage;
  size_t words;  // at least
  bool needsGame;
  void (*run)(const Words&);
};
void Help(const Words&);
const std::map<std::string, Command> commands{
    {"launch", {"launch                    (again, with what was saved)", 1, false, Launch}},
    {"quit", {"quit", 1, false, Quit}},
    {"run", {"run SECONDS", 2, true, [](const Words& w) { Run(Seconds(w[1])); }}},
    {"until", {"until SCENE SECONDS", 3, true, Until}},
    {"tap", {"tap TEXT-OR-PATH", 2, true, Tap}},
    {"type", {"type TEXT", 2, true, [](const Words& w) { Input::TypeText(Rest(w, 1)), Run(0.1); }}},
    {"back", {"back", 1, true, [](const Words&) { Input::BackKey(), Run(0.1); }}},
    {"network",
     {"network on|off", 2, true, [](const Words& w) { services::Network::SetReachable(w[1] == "on"); }}},
    {"language", {"language NAME             (English, Arabic, ...)", 2, true, ChangeLanguage}},
    {"screen", {"screen WIDTH HEIGHT", 3, false, SetScreen}},
    {"see", {"see                       (the scene, popups, texts; [what can be tapped])", 1, true, See}},
    {"events", {"events                    (new ones)", 1, true, TellEvents}},
    {"get", {"get device|synced KEY", 3, true, Get}},
    {"set", {"set device|synced KEY VALUE", 4, true, Set}},
    {"service", {"service NAME ok|fail|slow SECONDS", 3, true, SetService}},
    {"shot", {"shot FILE", 2, true, Shoot}},
    {"help", {"help", 1, false, Help}},
};
void Help(const Words&) {
  for (const auto& [name, command] : commands) Say(command.usage);
}

void Obey(const std::string& line) {
  std::istringstream in(line);
  Words words{std::istream_iterator<std::string>(in), {}};
  if (words.empty()) return;
  try {
    auto command = commands.find(words[0]);
    if (command == commands.end()) throw Refusal("there is no such command; try help");
    if (words.size() < command->second.words) throw Refusal(std::string("say ") + command->second.usage);
    if (command->second.needsGame && !running) throw Refusal("launch the game first");
    int errors = running ? Log::Count(Log::Level::Error) : 0;
    command->second.run(words);
    if (running && Log::Count(Log::Level::Error) > errors) throw Refusal("the game has logged an error");
    Say("ok");
  } catch (const std::exception& why) {
    Say(std::string("failed: ") + why.what());
  }
  std::cout.flush();
}

}  // namespace

int main(int count, char** words) {
  for (int i = 1; i + 1 < count; i += 2) {
    if (std::string(words[i]) == "--data") dataFolder = words[i + 1];
    if (std::string(words[i]) == "--seed") seed = std::atoi(words[i + 1]);
  }
  bool own = dataFolder.empty();
  if (own)
    dataFolder = std::filesystem::temp_directory_path() / ("talevora-drive-" + std::to_string(getpid()));
  std::filesystem::create_directories(dataFolder);
  {
    Window window("drive", Window::Kind::Hidden);
    for (std::string line; std::getline(std::cin, line);) Obey(line);
    Quit({});
  }
  if (own) std::filesystem::remove_all(dataFolder);
}
