#include <fmt/ranges.h>
#include <gtest/gtest.h>
#include <malloc.h>
#include <unistd.h>

#include <deque>
#include <fstream>
#include <random>

#include "Errors.h"
#include "Game.h"
#include "ads/VymAdHelper.h"
#include "browse/opening/StoryPlayHandler.h"
#include "dressup/avatar/SelectionUIScript.h"
#include "dressup/trays/DressupManager.h"
#include "economy/wallet/CurrencyCounter.h"
#include "engine/Finger.h"
#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/app/Random.h"
#include "engine/app/Settings.h"
#include "engine/app/Window.h"
#include "engine/files/DataFiles.h"
#include "engine/picture/Drawing.h"
#include "engine/sound/Listener.h"
#include "engine/text/Label.h"
#include "engine/text/TextLayout.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/TextField.h"
#include "flow/Hold.h"
#include "minigames/Spelling.h"
#include "minigames/objects/ObjectUIManager.h"
#include "minigames/words/WordConnectPopup.h"
#include "rewards/hub/RewardsPopup.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/GameSaveData.h"
#include "state/ProgressionData.h"
#include "state/StoreConstants.h"
#include "story/menus/AnswerMenu.h"
#include "story/menus/MenuOption.h"
#include "ui/MathUtil.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LanguageMap.h"

using namespace engine;
using namespace vym;

namespace {

// What becomes of the world outside.
const std::vector<std::pair<std::vector<const char*>, std::vector<const char*>>> troubles = {
    {{"service.network"}, {"", "fail"}},
    {{"service.ads"}, {"", "", "none", "fail", "early", "late", "twice", "never"}},
    {{"service.backend", "service.cloud", "service.signin", "service.google.com", "service.facebook.com",
      "service.games", "service.push", "service.time", "service.remote", "service.review"},
     {"", "", "fail", "cancel", "never", "4", "fail 30"}},
    {{"server.rate", "server.stallsAt", "server.dropsAt"}, {"", "", "20000", "300000"}},
    {{"server.refuses", "server.damages"}, {"", "", "true"}},
    {{"freeSpace"}, {"", "", "20"}}};

// Errors that tell of the world outside.
bool IsTrouble(const std::string& error) {
  static const char* const troubles[] = {"the progress in the cloud cannot be read",
                                         "the backend cannot be used", "ConsentForm", " is damaged: "};
  return std::ranges::any_of(troubles, [&](const char* part) { return error.find(part) != error.npos; });
}

// A player without a plan, who taps everywhere and goes back, away and home at any moment, while the world
// outside does what it likes. Each seed is another one.
class Robot {
 public:
  explicit Robot(int seed) : chance(uint64_t(seed)), game(Folder()) {
    std::filesystem::remove_all(Folder());
    game.asksForConsent = game.greets = true;
    if (seed % 4 == 0) behaviour["developerTools"] = "true";
    Launch();
  }
  ~Robot() {
    game.End();
    std::filesystem::remove_all(Folder());
    for (const std::string& error : TakeErrors()) EXPECT_TRUE(IsTrouble(error)) << error;
  }

  // False once something is wrong: `why` says what.
  bool Play(int steps) {
    for (int step = 0; step < steps && why.empty(); ++step) {
      Act();
      Look();
    }
    return why.empty();
  }

  // From wherever it is, with the world outside in order again: whoever wants to get out gets out.
  bool GoHome() {
    Do("wants home");
    for (auto& [setting, how] : behaviour) {
      if (setting != "developerTools") Settings::Set(setting, how = "");
    }
    for (int step = 0; step < 300 && why.empty(); ++step) {
      if (IsFreeAtHome()) {
        LookAtHome();
        return why.empty();
      }
      game.Run(0.6);                              // popups take no taps at first
      int what = Between(0, step < 100 ? 9 : 5);  // at last it wants nothing else
      what < 4 ? TapWayOut() : what < 6 ? Back() : what < 8 ? TapSomething() : Wait(Between(1, 4));
      Look();
    }
    if (why.empty()) why = "there is no way home";
    return false;
  }

  // Nothing is left of whatever went before.
  void LookAtHome() {
    if (Clock::Scale() != 1) why = "the game's time does not run at home";
    if (Listener::IsPaused()) why = "the game is silent at home";
    game.Run(5);  // what flies to the counters has landed
    auto* counter = Scenes::Find<UpdateCoins>();
    std::string shown = counter ? counter->node->GetBelow<Label>()->Text() : "nothing";
    std::string has = MathUtil::FormatCompactNumber(StoreConstants::totalCoins);
    if (IsFreeAtHome() && shown != has) why = fmt::format("home shows {} coins, not {}", shown, has);
  }

  // A tap on a story leads into it, or says why not.
  bool CanReadOn() {
    for (int i = 0; i < 20 && !IsFreeAtHome(); ++i) GoHome();
    StoryPlayHandler::OnPlayStory(155, "home");
    for (int i = 0; i < 10 && IsFreeAtHome(); ++i) game.Run(1);
    if (IsFreeAtHome()) why = "a story does not open";
    return why.empty();
  }

  void Launch() {
    game.Launch();
    for (const auto& [setting, how] : behaviour) Settings::Set(setting, how);
    Random::Seed(chance());
    ProgressionData::OnProgressionDataUpdated->Add(
        Action::Free([](std::shared_ptr<std::set<std::string>> had) { had->clear(); }, had));
  }
  void Quit() {
    earlier = Played();
    game.End();
  }
  // Until the title, when the save is read.
  void Return() {
    Launch();
    game.WaitFor("IntroScreen", 60);
  }
  // Seconds of play so far.
  double Played() const { return earlier + Clock::Unscaled(); }

  std::string Tell() const {
    if (const char* file = std::getenv("SHOT")) {
      std::ofstream(file, std::ios::binary) << Drawing::Picture().EncodePng();
    }
    std::string told;
    auto lines = Log::Recent();
    for (size_t i = lines.size() - std::min<size_t>(lines.size(), 15); i < lines.size(); ++i) {
      told += "\n  " + lines[i].text;
    }
    return fmt::format("{}\n  on {} with [{}] after\n  {}\nThe log ends with{}", why, Scenes::ActiveName(),
                       fmt::join(Game::OpenPopups(), ", "), fmt::join(done, "\n  "), told);
  }

 private:
  static std::string Folder() {
    return (std::filesystem::temp_directory_path() / ("talevora-robot-" + std::to_string(getpid()))).string();
  }

  int Between(int low, int high) { return std::uniform_int_distribution(low, high)(chance); }
  template <class List>
  const auto& OneOf(const List& list) {
    return list[size_t(Between(0, int(list.size()) - 1))];
  }
  void Do(std::string what) {
    static const bool tells = std::getenv("TELL");  // each step, for whoever looks for the reason of a crash
    if (tells)
      fmt::print(stderr, "{} [{}] {}\n", Scenes::ActiveName(), fmt::join(Game::OpenPopups(), ", "), what);
    done.push_back(std::move(what));
    if (done.size() > 25) done.pop_front();
  }

  void Act() {
    if (VymAdHelper::IsShowing() && Between(0, 3) == 0) return Wait(10);
    if (Between(0, 4) == 0 && PlayWell()) return;
    int what = Between(0, 999);
    if (what < 650) return TapSomething();
    if (what < 750) return TapAnywhere();
    if (what < 800) return Swipe();
    if (what < 870) return Back();
    if (what < 965) return Wait(Between(0, 5));
    if (what < 980) return Trouble();
    if (what < 985) return Leave();
    if (what < 988) return Wait(60);
    if (what < 991) return Speak();
    if (what < 994) return Resize();
    Restart(what < 997);
  }

  // --- What it knows of the game

  static bool IsFreeAtHome() {
    return Scenes::ActiveName() == "_StoriesSelection" && !Scenes::IsLoaded("Store") &&
           Game::OpenPopups().empty() && !VymAdHelper::IsShowing();
  }

  // What a player would do who knows where they are. False where anything is as good.
  bool PlayWell() {
    if (IsFreeAtHome()) return Between(0, 1) ? OpenStory() : OpenHub();
    if (auto* words = Scenes::Find<WordConnectPopup>()) return SpellWord(*words);
    if (auto* search = Scenes::Find<ObjectUIManager>()) return FindThing(*search);
    if (Scenes::ActiveName() == "MicrodramaEpisode") return Wait(20), true;
    return GameConstants::IsStoryPlayScene() && ReadOn();
  }
  bool OpenStory() {
    static const std::vector<int> stories{12, 138, 155, 155, 158, 161};
    int story = OneOf(stories);
    Do(fmt::format("open story {}", story));
    StoreConstants::Earn({Between(0, 3) * 500, Reward::Type::COIN});
    GameData::Save(true);
    StoryPlayHandler::OnPlayStory(story, "home");
    return Wait(1), true;
  }
  bool OpenHub() {
    Do("open the rewards");
    RewardsPopup::Open("home");
    Wait(1);
    auto* hub = Scenes::Find<RewardsPopup>();
    if (auto* banners = hub ? hub->node->GetBelow<ScrollView>() : nullptr) {
      banners->SetVerticalPosition(float(Between(0, 4)) / 4);
    }
    return true;
  }
  bool SpellWord(const WordConnectPopup& words) {
    bool isOnTop = PopupManager::Instance().GetActivePopup() == &words;
    if (!isOnTop || words.CurrentScreen() != WordConnectPopup::Screen::Game) return false;
    const std::string word = OneOf(words.Rules().Level().words).word;
    Do("spell " + word);
    try {
      Spell(word);
    } catch (const std::runtime_error&) {  // something lies over the letters, or they are not there yet
    }
    return Wait(1), true;
  }
  bool FindThing(const ObjectUIManager& search) {
    for (auto* picture : search.node->AllBelow<STDImage>()) {
      auto hidden = picture->GetList(STDSpot::STATE::HIDDEN);
      if (hidden.empty()) continue;
      Do("find something");
      Finger::Tap(Finger::On(picture->GetSpot(OneOf(hidden))));
      return Wait(0), true;
    }
    return false;
  }
  // Some lines of a chapter, up to whatever stands in the way.
  bool ReadOn() {
    auto isInTheWay = [] {
      return !GameConstants::IsStoryPlayScene() || !Game::OpenPopups().empty() || VymAdHelper::IsShowing() ||
             Scenes::IsLoaded("Store") || Scenes::Find<SelectionUIScript>() || Scenes::Find<DressupManager>();
    };
    if (isInTheWay()) return false;
    Do("read on");
    for (int taps = 0; taps < 40 && !isInTheWay(); ++taps) {
      auto answers = AnswerMenu::Waiting() ? Scenes::FindAll<MenuOption>() : std::vector<MenuOption*>();
      answers.empty() ? Finger::Tap(Screen::Size() * Vec2{0.5f, 0.6f}) : Finger::Tap(OneOf(answers)->node);
      game.Run(0.1);
    }
    return true;
  }

  // --- What anybody can do

  // What leads out of things, by the names of buttons.
  void TapWayOut() {
    // Outfits that aren't paid are not taken along; what testers have lies over everything.
    static const std::set<std::string> names{"close",    "closeBtn", "closeButton", "closeAd", "home",
                                             "saveExit", "leave",    "no",          "yes",     "okay",
                                             "back",     "default",  "openCheats"};
    auto seen = Game::Look();
    std::erase_if(seen, [](const Game::Seen& one) {
      return !one.canBeTapped || !names.contains(one.node->GetAbove<Widget>()->node->name);
    });
    if (seen.empty()) return TapSomething();
    TapOn(OneOf(seen));
  }
  void TapSomething() {
    auto seen = Game::Look();
    for (const Game::Seen& one : seen) {
      if (IsKey(one.text) && one.node->Get<Label>() && !behaviour.contains("developerTools"))
        why = "a text is missing: " + one.text;
    }
    std::erase_if(seen, [](const Game::Seen& one) { return !one.canBeTapped; });
    if (seen.empty()) return TapAnywhere();
    const Game::Seen* one = &OneOf(seen);
    for (int i = 0; i < 3; ++i) {  // rather what it has seldom tried
      const Game::Seen* other = &OneOf(seen);
      if (tried[other->node->name] < tried[one->node->name]) one = other;
    }
    TapOn(*one);
  }
  // What a label shows when the tables of texts lack it: "daily_gift".
  static bool IsKey(const std::string& text) {
    return text.find('_') != text.npos &&
           text.find_first_not_of("abcdefghijklmnopqrstuvwxyz_0123456789") == text.npos;
  }
  void TapOn(const Game::Seen& one) {
    ++tried[one.node->name];
    Do("tap " + one.text + " (" + one.node->name + ")");
    Finger::Tap(one.node);
    if (dynamic_cast<TextField*>(Selected())) Type();
    Wait(0);
  }
  static Component* Selected() {
    Node* node = Input::Selected();
    return node ? node->Get<TextField>() : nullptr;
  }
  void Type() {
    static const std::vector<std::string> texts{
        "Maya", "", " ", "غيداء", "👩‍🚀", "100%", std::string(300, 'W')};
    const std::string& text = OneOf(texts);
    Do("type " + text);
    Input::TypeText(text);
  }
  void TapAnywhere() {
    Vec2 at = Somewhere();
    Do(fmt::format("tap at {:.0f} {:.0f}", at.x, at.y));
    Finger::Tap(at);
  }
  void Swipe() {
    Vec2 from = Somewhere(), to = Somewhere();
    Do(fmt::format("swipe from {:.0f} {:.0f} to {:.0f} {:.0f}", from.x, from.y, to.x, to.y));
    Finger::Drag(from, to - from);
  }
  Vec2 Somewhere() { return Screen::Size() * Vec2{float(Between(0, 1000)), float(Between(0, 1000))} / 1000; }
  void Back() {
    Do("back");
    Input::BackKey();
    Wait(0);
  }
  void Wait(int seconds) {
    if (seconds) Do(fmt::format("wait {}", seconds));
    game.Run(0.1);
    // What a tap has bought is paid by now.
    int coins = StoreConstants::totalCoins, diamonds = StoreConstants::totalDiamonds;
    size_t owned = had->size();
    game.Run(seconds);
    bool isOther = had->size() < owned;
    if (!isOther && (StoreConstants::totalCoins < coins || StoreConstants::totalDiamonds < diamonds)) {
      why = "time has taken coins or diamonds";
    }
  }
  void Trouble() {
    const auto& [settings, ways] = OneOf(troubles);
    const char *setting = OneOf(settings), *how = OneOf(ways);
    Do(fmt::format("{} is '{}'", setting, how));
    Settings::Set(setting, behaviour[setting] = how);
  }
  void Leave() {
    int seconds = Between(1, 2000);
    Do(fmt::format("leave for {} seconds", seconds));
    App::SetInBackground(true);
    App::Frame(seconds);
    App::SetInBackground(false);
  }
  // As after a choice in the settings.
  void Speak() {
    if (!Game::OpenPopups().empty() || Scenes::ActiveName() == "_Preloader") return;
    const std::string language = OneOf(LanguageMap::Shipped().languageData).language;
    Do("speak " + language);
    game.SetLanguage(language);
  }
  void Resize() {
    static const std::vector<Vec2> sizes{{1080, 1920}, {720, 1600}, {1536, 2048}, {1080, 2400}, {480, 800}};
    Vec2 size = OneOf(sizes);
    Do(fmt::format("on a screen of {} x {}", size.x, size.y));
    game.SetScreen(size);
  }

  // Killed, it finds what the disk had at that moment.
  void Restart(bool killed) {
    Do(killed ? "kill" : "quit");
    std::string left = Folder() + "-left";
    DataFiles::Flush();
    if (killed) std::filesystem::copy(Folder(), left, std::filesystem::copy_options::recursive);
    int coins = StoreConstants::totalCoins, diamonds = StoreConstants::totalDiamonds;
    std::set<std::string> before = *had;
    Quit();
    if (killed) {
      std::filesystem::remove_all(Folder());
      std::filesystem::rename(left, Folder());
    }
    static const std::vector<double> absences{0, 0,   0.05, 0.3, 1,
                                              1, 2.5, 40,   -1};  // days; somebody sets the clock back
    game.StayAway(OneOf(absences));
    Return();
    // What a kill takes back is younger than the last save.
    if (killed) return had->clear();
    *had = before;
    if (behaviour.contains("developerTools"))
      return;  // its coins are saved with the next ones that are earned
    if (StoreConstants::totalCoins < coins || StoreConstants::totalDiamonds < diamonds) {
      why = fmt::format("a launch has found {} coins and {} diamonds, not {} and {}",
                        *StoreConstants::totalCoins, *StoreConstants::totalDiamonds, coins, diamonds);
    }
  }

  void Look() {
    if (App::QuitAsked()) Restart(false);
    for (const std::string& error : TakeErrors()) {
      if (!IsTrouble(error)) why = "the game has logged: " + error;
    }
    for (const StoreConstants::Balance* balance :
         {&StoreConstants::totalCoins, &StoreConstants::totalDiamonds, &StoreConstants::totalMoves}) {
      if (*balance < 0) why = "a balance is below nothing";
    }
    if (Game::OpenPopups().size() > 7) why = "popups pile up";
    const auto& values = In(Store::Synced).gameSaveData->Values();
    for (const std::string& thing : *had) {
      if (!values.contains(thing)) why = thing + " is lost";
    }
    for (const auto& [key, value] : values) {
      if (key.find("bought") != key.npos || key.find("purchased") != key.npos) had->insert(key);
    }
  }

  std::mt19937_64 chance;
  Game game;
  std::map<std::string, std::string> behaviour;
  std::map<std::string, int> tried;
  // What was paid for, in the save that is open.
  std::shared_ptr<std::set<std::string>> had = std::make_shared<std::set<std::string>>();
  double earlier = 0;  // seconds of play in the launches before
  std::deque<std::string> done;
  std::string why;
};

size_t MemoryInUse() {
  auto heap = mallinfo2();
  return heap.uordblks + heap.hblkhd;
}

// tools/soak asks for more.
int Number(const char* name, int otherwise) {
  const char* text = std::getenv(name);
  return text ? std::atoi(text) : otherwise;
}

}  // namespace

// What the first hour needed is enough for all others. How much home holds depends on what was played.
TEST(WholeGame, HourAfterHourNeedsNoMoreMemory) {
  Robot robot(1);
  // The dictionaries of languages without blanks are read once and stay.
  for (const char* text : {"夜の列車はゆっくりと走り出した", "รถไฟกลางคืนค่อยๆออกเดินทาง"}) {
    TextLayout line;
    line.Read(text, {});
    line.Place({300, 600});
  }
  std::vector<size_t> atHome, afterwards;
  for (int hour = 1; hour <= Number("HOURS", 2); ++hour) {
    while (robot.Played() < hour * 3600) ASSERT_TRUE(robot.Play(100)) << robot.Tell();
    ASSERT_TRUE(robot.GoHome()) << robot.Tell();
    atHome.push_back(MemoryInUse());
    robot.Quit();
    afterwards.push_back(MemoryInUse());
    robot.Return();
  }
  constexpr size_t bundles = 20 << 20;  // of the stories that were read meanwhile
  EXPECT_LE(atHome.back(), atHome.front() + bundles) << fmt::format("{}", fmt::join(atHome, ", "));
  EXPECT_LE(afterwards.back(), afterwards.front() * 11 / 10)
      << fmt::format("{}", fmt::join(afterwards, ", "));
}

TEST(WholeGame, ARobotPlaysEverything) {
  std::optional<Window> window;  // for a picture of where it ended
  if (std::getenv("SHOT")) window.emplace("robot", Window::Kind::Still);
  int first = Number("FIRST", 1);
  for (int seed = first; seed < first + Number("SEEDS", 1); ++seed) {
    SCOPED_TRACE(seed);
    Robot robot(seed);
    for (int trip = 0; trip < 4; ++trip) {
      bool isWell = robot.Play(250) && robot.GoHome() && robot.CanReadOn();
      ASSERT_TRUE(isWell) << robot.Tell();
    }
  }
}
