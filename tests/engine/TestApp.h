#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "Errors.h"
#include "engine/app/App.h"
#include "engine/app/Log.h"
#include "engine/files/Resources.h"
#include "engine/template/Template.h"
#include "engine/tree/Node.h"
#include "engine/tree/Scenes.h"

// An app without a game: simulated time, a data folder of its own, scenes and templates given as text.
class TestApp {
 public:
  explicit TestApp(std::map<std::string, std::string> files = {{"Scenes/First.xml", "<Scene/>"}},
                   bool simulated = true)
      : files(std::make_shared<Files>(std::move(files))), simulated(simulated) {
    engine::Log::ShowOnTerminal(false);
    folder = std::filesystem::temp_directory_path() / ("talevora-test-" + std::to_string(getpid()));
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    Launch();
  }
  ~TestApp() {
    if (running) End();
    std::filesystem::remove_all(folder);
  }

  void Launch() {
    engine::Resources::Mount(files);
    engine::Resources::MountBehind(engine::Resources::Folder(TALEVORA_BUILT));  // the fonts
    engine::App::Launch({.dataFolder = folder.string(),
                         .scene = "First",
                         .simulated = simulated,
                         .wallMilliseconds = 1750000000000});
    running = true;
  }
  void End() {
    engine::App::End();
    running = false;
  }
  void Put(const std::string& name, std::string text) { files->files[name] = std::move(text); }
  void Frames(int count = 1, double seconds = 1 / 60.0) {
    for (int i = 0; i < count; ++i) engine::App::Frame(seconds);
  }
  void Run(double seconds) { Frames(int(seconds * 60 + 0.5)); }

  std::filesystem::path folder;

 private:
  struct Files final : engine::ResourceSource {
    explicit Files(std::map<std::string, std::string> files) : files(std::move(files)) {}
    std::optional<std::string> Read(const std::string& name) const override {
      auto found = files.find(name);
      return found == files.end() ? std::nullopt : std::optional(found->second);
    }
    std::vector<std::string> List(const std::string& start) const override {
      std::vector<std::string> names;
      for (const auto& [name, text] : files) {
        if (name.starts_with(start)) names.push_back(name);
      }
      return names;
    }
    std::map<std::string, std::string> files;
  };
  std::shared_ptr<Files> files;
  bool simulated, running = false;
};
