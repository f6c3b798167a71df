// Draws a scene or template to a PNG; tools/shot builds and runs it.

#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <fstream>

#include "engine/app/App.h"
#include "engine/app/Options.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/files/Resources.h"
#include "engine/picture/Canvas.h"
#include "engine/picture/Drawing.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Input.h"
#include "state/GameConstants.h"

using namespace engine;

namespace {

constexpr const char* help =
    "shot SCENE-OR-TEMPLATE out.png [--screen 1080x1920] [--language English] [--after SECONDS] [--taps "
    "COUNT]\n";

void Show(const std::string& name) {
  if (Resources::Find("Scenes/" + name, {".xml"})) {
    Scenes::Load(name);
    return;
  }
  Template::ShowSamples(true);
  Template shown = Template::Find(name);
  if (!shown) throw std::runtime_error("there is no scene or template " + name);
  shown.Instantiate(Node::Create("Canvas")->Add<Canvas>()->node);
}

// In the middle of the screen, with time for what follows.
void Tap() {
  Input::PointerDown(Screen::Size() / 2);
  App::Frame(1 / 60.0);
  Input::PointerUp(Screen::Size() / 2);
  for (int i = 0; i < 40; ++i) App::Frame(1 / 60.0);
}

void Shoot(const std::string& name, const std::string& file, const Options& options) {
  Screen::Set(options.Size("--screen"));
  vym::GameConstants::SetLanguage(options["--language"]);
  Show(name);
  double seconds = std::stod(options["--after"]);
  App::Frame(1 / 60.0);
  for (int i = 0; i < int(seconds * 60); ++i) App::Frame(1 / 60.0);
  for (int i = 0; i < std::stoi(options["--taps"]); ++i) Tap();
  std::ofstream(file, std::ios::binary) << Drawing::Picture().EncodePng();
}

}  // namespace

int main(int count, char** words) {
  if (count < 3) {
    std::fputs(help, stdout);
    return 2;
  }
  Options options({words + 3, size_t(count - 3)},
                  {{"--screen", "1080x1920"}, {"--language", "English"}, {"--after", "1"}, {"--taps", "0"}},
                  help);
  auto data = std::filesystem::temp_directory_path() / ("talevora-shot-" + std::to_string(getpid()));
  std::filesystem::create_directories(data);
  int result = 0;
  try {
    Window window("shot", Window::Kind::Still);
    App::Launch({.dataFolder = data.string(),
                 .contentFolders = {TALEVORA_BUILT, TALEVORA_CONTENT "/resources",
                                    TALEVORA_CONTENT "/../tests/gallery"},
                 .settingsFile = TALEVORA_CONTENT "/settings.json",
                 .simulated = true,
                 .wallMilliseconds = 1750000000000});
    try {
      Shoot(words[1], words[2], options);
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
