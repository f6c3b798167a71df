/*
 * Reads the command line, finds a folder for the game's files, then sets the screen's size, makes
 * the window and launches the engine with the first scene. After that the window's loop holds
 * control until it returns and the app is ended. A scene asked for by name isn't loaded here: a
 * listener waits for the intro screen and goes on from there. What is thrown from the setting of
 * the screen onwards becomes a message box and exit code 1.
 */
#include <SDL.h>
#include <fmt/format.h>

#include <stdexcept>
#include <string>

#include "engine/app/App.h"
#include "engine/app/Options.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/files/Resources.h"
#include "engine/picture/Pixels.h"
#include "engine/tree/Scenes.h"
#include "services/Device.h"
#include "state/GameConstants.h"
#include "ui/texts/TextLocalization.h"

constexpr const char* help = R"(Talevora, a game of stories.
  --data DIR          where the game keeps its files
  --scene NAME        goes on to this scene when the game has begun
  --screen 1080x1920  the size of the phone's screen
)";

constexpr const char* first = "_Preloader";

using SceneChanged = engine::ActionWith<std::string, std::string>;

// By then the player, their progress and their language are known.
static void GoOnTo(std::string wanted, std::string, std::string now) {
  if (now != "IntroScreen") return;
  // Made from the same function and name as where it was added in main. It goes before the load,
  // so that asking for IntroScreen itself can't bring the listener back here.
  engine::Scenes::OnActiveChanged->Remove(SceneChanged::Free(&GoOnTo, wanted));
  engine::Scenes::Load(wanted);
}

// Whoever started the game from an icon sees no terminal.
static void Tell(const std::string& text) {
  fmt::print(stderr, "{}\n", text);
  SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Talevora", text.c_str(), nullptr);
}

// In the language of the device: the player's own choice lies in the folder.
static std::string WhyRefused(const engine::FolderRefused& refused) {
  using vym::TextLocalization;
  std::string code = vym::GameConstants::GetLocalizationLanguageCode(services::Device::Language());
  // The exception has cut the launch short, so the texts are loaded here before one is looked up.
  TextLocalization::Load(engine::Resources::Text("UIText"), code, false);
  TextLocalization::SelectLanguage(code);
  if (refused.isTaken) return TextLocalization::Get("game_is_open", false, false);
  return TextLocalization::Get("folder_refuses", false, false) + "\n" + refused.folder;
}

int main(int count, char** words) {
  // The first word is the program's own name: of three words, the options get the last two.
  engine::Options options({words + 1, size_t(count - 1)},
                          {{"--data", ""}, {"--scene", ""}, {"--screen", "1080x1920"}}, help);
  std::string data = options["--data"];
  if (data.empty()) {
    char* folder = SDL_GetPrefPath("", "Talevora");
    // SDL gives null when it has no such folder, and the working directory serves instead. The
    // string copies the path, so SDL's own memory can be freed right after.
    data = folder ? folder : ".";
    SDL_free(folder);
  }
  try {
    engine::Screen::Set(options.Size("--screen"));
    engine::Window window("Talevora");
    engine::App::Launch({.dataFolder = data,
                         .contentFolders = {TALEVORA_BUILT, TALEVORA_CONTENT "/resources",
                                            TALEVORA_CONTENT "/../tests/gallery"},
                         .settingsFile = TALEVORA_CONTENT "/settings.json",
                         .scene = first});
    if (!engine::Scenes::IsLoaded(first)) {
      throw std::runtime_error("The game's pictures and texts are not in " TALEVORA_CONTENT
                               ". Was it moved? ./play builds it anew.");
    }
    if (auto icon = engine::Resources::Find("UI/AppIcon", {".png"})) {
      window.SetIcon(engine::Pixels::Decode(icon->bytes));
    }
    if (!options["--scene"].empty()) {
      engine::Scenes::OnActiveChanged->Add(SceneChanged::Free(&GoOnTo, options["--scene"]));
    }
    window.Run();
    engine::App::End();
  } catch (const engine::FolderRefused& refused) {
    Tell(WhyRefused(refused));
    return 1;
  } catch (const std::exception& failure) {
    Tell(failure.what());
    return 1;
  }
}
