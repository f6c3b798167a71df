// Draws a scene or template to a PNG, or a whole chapter to a contact sheet; tools/shot builds and runs it.

#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>

#include "chapter/end/ChapterCompletePopup.h"
#include "chapter/play/StoryScript.h"
#include "dressup/avatar/SelectionUIScript.h"
#include "dressup/trays/DressupManager.h"
#include "economy/panels/UnlockPopup.h"
#include "engine/Finger.h"
#include "engine/app/App.h"
#include "engine/app/Log.h"
#include "engine/app/Options.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/files/Resources.h"
#include "engine/picture/Canvas.h"
#include "engine/picture/Drawing.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Pager.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"
#include "story/lines/Writer.h"
#include "story/menus/MenuOption.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace {

constexpr const char* help = R"(shot SCENE-OR-TEMPLATE out.png [--screen 1080x1920] [--language English]
     [--after SECONDS] [--taps COUNT]
shot Story155 out.png --chapter 2 [--every 3] [--answers 1,3,2] [--saved S155_warm=2]
     reads the chapter to its end: a picture of every third line and of each menu, where it takes the first
     answer, then the third or last, then the second, and always the first after that, or the next one when
     a question comes again; `saved` is what earlier chapters have left to remember
     --picture 17: only the 17th of these, as large as the screen
)";

void Show(const std::string& name) {
  bool isScene = bool(Resources::Find("Scenes/" + name, {".xml"}));
  // Nobody else fills the widgets of the gallery.
  Template::ShowSamples(!isScene || name == "Gallery");
  if (isScene) {
    Scenes::Load(name);
    return;
  }
  Template shown = Template::Find(name);
  if (!shown) throw std::runtime_error("there is no scene or template " + name);
  shown.Instantiate(Node::Create("Canvas")->Add<Canvas>()->node);
}

void Run(double seconds) {
  for (int i = 0; i < int(seconds * 30 + 0.5); ++i) App::Frame(1 / 30.0);
}

// In the middle of the screen, with time for what follows.
void Tap() {
  Finger::Tap(Screen::Size() / 2);
  Run(0.65);
}

// Pictures side by side.
class ContactSheet {
 public:
  // Number: of the one that is wanted as it is; 0 for none.
  explicit ContactSheet(int number) : number(number) {}

  void Add(const Pixels& picture) {
    if (int(small.size()) + 1 == number) wanted = picture;
    // In two steps, so that fine lines stay.
    small.push_back(picture.Resized(width * 3 / 2, width * 3 / 2 * picture.height / picture.width)
                        .Resized(width, width * picture.height / picture.width));
  }
  Pixels All() const {
    int columns = std::min(int(small.size()), 8), rows = (int(small.size()) + columns - 1) / columns;
    int height = small.front().height + gap;
    Pixels all{columns * (width + gap), rows * height};
    all.rgba.resize(size_t(all.width) * size_t(all.height) * 4, 255);
    for (int i = 0; i < int(small.size()); ++i) {
      const Pixels& one = small[size_t(i)];
      for (int y = 0; y < one.height; ++y) {
        std::copy_n(one.At(0, y), size_t(width) * 4,
                    all.At(i % columns * (width + gap), i / columns * height + y));
      }
    }
    return all;
  }

  std::optional<Pixels> wanted;

 private:
  static constexpr int width = 360, gap = 12;
  std::vector<Pixels> small;
  int number;
};

// The catalogue knows all stories, and their texts are there, as in the game.
void Announce(const std::string& language) {
  using G = vym::GameConstants;
  for (auto& record : vym::StoryConfigManager::ShippedRecords()) {
    vym::GameData::storyConfigManager->AddStoryConfig(std::move(record));
  }
  vym::TextLocalization::CleanUp();  // those of the language that the launch has chosen
  G::SetLanguage(language);
  vym::GameData::storyConfigManager->LoadStoryLocalization(G::GetLocalizationLanguageCode(language), false);
}

Pixels ReadChapter(const std::string& scene, const Options& options) {
  const std::string& chapter = options["--chapter"];
  if (!Resources::Find(fmt::format("Stories/{}/Chapter{}", scene, chapter), {".xml"}))
    throw std::runtime_error(fmt::format("there is no chapter {} of {}", chapter, scene));
  std::vector<std::string> answers = SplitList(options["--answers"], ',');
  if (std::ranges::any_of(answers, [](const std::string& answer) { return std::atoi(answer.c_str()) < 1; }))
    throw std::runtime_error("--answers are numbers: 1 is the first");
  int story = std::max(1, vym::GameConstants::StoryOfScene(scene));
  vym::Place{story, 1, std::stoi(chapter)}.MakeCurrent();
  vym::StoreConstants::Earn({100000});
  vym::StoreConstants::Earn({100, vym::Reward::Type::DIAMOND});
  for (const std::string& value : SplitList(options["--saved"], ',')) {
    size_t middle = value.find('=');
    std::string key = value.substr(0, middle), text = middle == value.npos ? "1" : value.substr(middle + 1);
    bool isNumber = text.find_first_not_of("0123456789") == text.npos;
    vym::VymPrefs& saves = vym::In(vym::Store::Synced);
    isNumber ? saves.SetInt(key, std::stoi(text)) : saves.SetString(key, text);
  }
  Scenes::Load(scene);
  Run(4);
  if (!Scenes::Find<vym::StoryScript>()) throw std::runtime_error("there is no chapter in " + scene);
  int every = std::max(1, std::stoi(options["--every"])), lines = 0;
  size_t menus = 0;
  std::map<std::string, size_t> asked;  // how often, by the answers
  ContactSheet sheet(std::stoi(options["--picture"]));
  auto isRead = [] { return !Scenes::Find<vym::StoryScript>() || Scenes::Find<vym::ChapterCompletePopup>(); };
  for (int seconds = 0; !isRead(); ++seconds) {
    if (sheet.wanted) return *sheet.wanted;
    if (seconds > 1000) {
      Log::Error("the chapter does not come to its end");
      sheet.Add(Drawing::Picture());
      break;
    }
    if (auto* offer = vym::UnlockPopup::FindOpen()) {  // an answer that costs something
      offer->Unlock(false);
      Run(1);
      continue;
    }
    if (auto* question = vym::PopupManager::Instance().GetActivePopup()) {
      Node* no = Scenes::FindNode("no");
      no ? Finger::Tap(no) : question->Close();
      Run(0.7);
      continue;
    }
    if (Node* done = Scenes::FindNode("done")) {  // a name, an outfit
      sheet.Add(Drawing::Picture());
      Finger::Tap(done);
      Run(0.7);
      continue;
    }
    auto menu = Scenes::FindAll<vym::MenuOption>();
    auto* line = Scenes::Find<vym::Writer>();
    if (auto* avatar = Scenes::Find<vym::SelectionUIScript>()) {
      sheet.Add(Drawing::Picture());
      avatar->SubmitHandler();
    } else if (auto* dressUp = Scenes::Find<vym::DressupManager>()) {
      sheet.Add(Drawing::Picture());
      dressUp->DoneHandler();
      Run(1);
    } else if (!menu.empty()) {
      sheet.Add(Drawing::Picture());
      std::string question;
      for (auto* answer : menu) question += answer->optionText->Text() + '\n';
      size_t chosen = asked[question]++ % menu.size() + 1;  // when it comes again, the next one
      if (menus < answers.size()) chosen = size_t(std::stoi(answers[menus]));
      ++menus;
      if (auto* pages = Scenes::Find<Pager>()) {  // only one answer at a time can be tapped
        pages->GoTo(int(chosen) - 1);
        Run(0.7);
        menu = Scenes::FindAll<vym::MenuOption>();
        sheet.Add(Drawing::Picture());
      }
      Finger::Tap(menu[std::min(chosen, menu.size()) - 1]->node);
      Run(0.7);
    } else if (line && !line->IsWaitingForInput()) {
      Run(0.7);  // a tap could come just when it ends, and skip it
    } else if (line) {
      if (lines++ % every == 0) sheet.Add(Drawing::Picture());
      Tap();
    } else {
      Run(0.7);
    }
  }
  return sheet.All();
}

Pixels Shoot(const std::string& name, const Options& options) {
  Screen::Set(options.Size("--screen"));
  Announce(options["--language"]);
  if (options["--chapter"] != "0") return ReadChapter(name, options);
  Show(name);
  App::Frame(1 / 30.0);
  Run(std::stod(options["--after"]));
  for (int i = 0; i < std::stoi(options["--taps"]); ++i) Tap();
  return Drawing::Picture();
}

}  // namespace

int main(int count, char** words) {
  if (count < 3) {
    std::fputs(help, stdout);
    return 2;
  }
  Options options({words + 3, size_t(count - 3)},
                  {{"--screen", "1080x1920"},
                   {"--language", "English"},
                   {"--after", "1"},
                   {"--taps", "0"},
                   {"--chapter", "0"},
                   {"--every", "3"},
                   {"--answers", ""},
                   {"--saved", ""},
                   {"--picture", "0"}},
                  help);
  auto data = std::filesystem::temp_directory_path() / ("talevora-shot-" + std::to_string(getpid()));
  std::filesystem::create_directories(data);
  int result = 0;
  try {
    Window window("shot", Window::Kind::Still);
    App::Launch(
        {.dataFolder = data.string(),
         .contentFolders = {TALEVORA_BUILT, TALEVORA_BUILT "/../served", TALEVORA_CONTENT "/resources",
                            TALEVORA_CONTENT "/server/stories", TALEVORA_CONTENT "/../tests/gallery"},
         .settingsFile = TALEVORA_CONTENT "/settings.json",
         .simulated = true,
         .wallMilliseconds = 1750000000000});
    try {
      std::string picture = Shoot(words[1], options).EncodePng();
      std::ofstream file(words[2], std::ios::binary);
      if (!(file << picture).flush()) throw std::runtime_error(fmt::format("{} cannot be written", words[2]));
    } catch (const std::exception& failure) {
      std::fprintf(stderr, "%s\n", failure.what());
      result = 1;
    }
    App::End();
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    result = 1;
  }
  std::filesystem::remove_all(data);
  return result;
}
