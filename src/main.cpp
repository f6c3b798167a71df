#include <SDL.h>
#include <fmt/format.h>

#include <cstdio>
#include <map>
#include <string>

#include "engine/App.h"
#include "engine/Scenes.h"
#include "engine/Screen.h"
#include "engine/Window.h"

constexpr const char* help = R"(Talevora, a game of stories.
  --data DIR          where the game keeps its files
  --scene NAME        goes on to this scene when the game has begun
  --screen 1080x1920  the size of the phone's screen
)";

using SceneChanged = engine::ActionWith<std::string, std::string>;

// By then the player, their progress and their language are known.
static void GoOnTo(std::string wanted, std::string, std::string now) {
  if (now != "IntroScreen") return;
  engine::Scenes::OnActiveChanged->Remove(SceneChanged::Free(&GoOnTo, wanted));
  engine::Scenes::Load(wanted);
}

int main(int count, char** words) {
  std::map<std::string, std::string> options{{"--data", ""}, {"--scene", ""}, {"--screen", "1080x1920"}};
  for (int i = 1; i < count; i += 2) {
    auto option = options.find(words[i]);
    if (option == options.end() || i + 1 == count) {
      fmt::print("{}", help);
      return std::string(words[i]) == "--help" ? 0 : 2;
    }
    option->second = words[i + 1];
  }
  int width = 0, height = 0;
  if (std::sscanf(options["--screen"].c_str(), "%dx%d", &width, &height) != 2 || width < 1 || height < 1) {
    fmt::print(stderr, "--screen takes a size like 1080x1920\n");
    return 2;
  }
  if (options["--data"].empty()) {
    char* folder = SDL_GetPrefPath("", "Talevora");
    options["--data"] = folder ? folder : ".";
    SDL_free(folder);
  }
  try {
    engine::Screen::Set({float(width), float(height)});
    engine::Window window("Talevora");
    engine::App::Launch({.dataFolder = options["--data"],
                         .contentFolders = {TALEVORA_BUILT, TALEVORA_CONTENT "/resources",
                                            TALEVORA_CONTENT "/../tests/gallery"},
                         .settingsFile = TALEVORA_CONTENT "/settings.json",
                         .scene = "_Preloader"});
    if (!options["--scene"].empty()) {
      engine::Scenes::OnActiveChanged->Add(SceneChanged::Free(&GoOnTo, options["--scene"]));
    }
    window.Run();
    engine::App::End();
  } catch (const std::exception& failure) {
    fmt::print(stderr, "{}\n", failure.what());
    return 1;
  }
}
