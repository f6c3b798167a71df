// Films a chapter with the game's own stage, as it is told when nobody touches the screen; the build runs it.
//   tools_film SCENE CHAPTER FILM.mp4

#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <fstream>

#include "chapter/end/ChapterCompletePopup.h"
#include "chapter/play/StoryScript.h"
#include "engine/app/App.h"
#include "engine/app/Options.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/files/Resources.h"
#include "engine/picture/Drawing.h"
#include "engine/picture/StageCamera.h"
#include "engine/sound/Listener.h"
#include "engine/sound/Mixer.h"
#include "engine/tree/Scenes.h"
#include "flow/Flowchart.h"
#include "flow/NarrativeLog.h"
#include "state/GameConstants.h"
#include "story/lines/AutoPlay.h"
#include "story/lines/SayDialog.h"
#include "story/stage/Character.h"

using namespace engine;

namespace {

constexpr int rate = 25;  // pictures a second
constexpr int soundRate = SoundStream::rate / rate;
constexpr Vec2 size{720, 1280};

// Pictures go to ffmpeg as they are; the sound follows when it is whole.
class Film {
 public:
  explicit Film(const std::string& file) : file(file) {
    std::string command = fmt::format(
        "ffmpeg -v error -y -f rawvideo -pix_fmt rgb0 -s {}x{} -r {} -i - -threads 1 -c:v libx264 "
        "-preset superfast -crf 27 -g {} -pix_fmt yuv420p -f mp4 '{}.silent'",
        int(size.x), int(size.y), rate, 2 * rate, file);
    pictures = popen(command.c_str(), "w");
    if (!pictures) throw std::runtime_error("ffmpeg does not start");
  }
  void Add() {
    Drawing::Film(picture);
    std::fwrite(picture.rgba.data(), 1, picture.rgba.size(), pictures);
    size_t before = sound.size();
    sound.resize(before + size_t(soundRate) * 2);
    mixer.Mix(std::span(sound).subspan(before));
  }
  void End() {
    int result = pclose(pictures);
    std::ofstream(file + ".sound", std::ios::binary)
        .write(reinterpret_cast<const char*>(sound.data()), std::streamsize(sound.size() * sizeof(float)));
    std::string command = fmt::format(
        "ffmpeg -v error -y -i '{0}.silent' -f f32le -ar {1} -ac 2 -i '{0}.sound' -c:v copy -c:a aac -b:a "
        "128k "
        "-f mp4 '{0}'",
        file, SoundStream::rate);
    if (result == 0) result = std::system(command.c_str());
    std::filesystem::remove(file + ".silent");
    std::filesystem::remove(file + ".sound");
    if (result != 0) throw std::runtime_error("ffmpeg could not pack " + file);
  }

  Mixer mixer;

 private:
  std::string file;
  FILE* pictures = nullptr;
  Pixels picture;
  std::vector<float> sound;
};

bool IsPlaying() {
  return std::ranges::any_of(flow::Flowchart::Active(), &flow::Flowchart::HasExecutingBlocks);
}
bool IsOver() { return !Scenes::Find<vym::StoryScript>() || Scenes::Find<vym::ChapterCompletePopup>(); }

// What is said stays as long as one takes to read it.
float SecondsToRead() {
  constexpr float atLeast = 1.5f, letter = 0.055f;
  const auto& said = flow::NarrativeLog::GetLines();
  return said.empty() ? atLeast : atLeast + letter * float(said.back().text.size());
}

// Looks at the stage as a film does: first at the place, or at both who talk, then at the face of whoever
// speaks. Each shot comes a little closer while it lasts.
class Director {
 public:
  void Look() {
    StageCamera* camera = StageCamera::Main();
    if (!camera) return;
    const vym::Character* speaker = vym::SayDialog::speakingCharacter->Get();
    const std::string& place = vym::StoryScript::LastBGName;
    if (speaker != this->speaker || place != this->place) {
      bool isAlone = Scenes::FindAll<vym::Character>().size() == 1;
      isNear = speaker && (isAlone || (this->speaker && place == this->place));
      this->speaker = speaker;
      this->place = place;
      seconds = 0;
    }
    Shot shot = !speaker ? whole : isNear ? face : both;
    // So little that every third picture does: what didn't change needs no drawing.
    float near = 1 - 0.012f * std::min(std::floor(seconds * rate / 3) * 3 / rate, 8.f);
    // Who comes in is followed to their place.
    float x = isNear ? std::clamp(speaker->node->WorldPosition().x, -1.2f, 1.2f) : 0;
    camera->node->SetAnchoredPosition({x * 1.2f, shot.y});
    camera->SetSize(shot.size * near);
    seconds += 1.f / rate;
  }

 private:
  struct Shot {
    float size, y;
  };
  static constexpr Shot whole{3.9f, 0}, both{3.5f, 0.25f}, face{2.3f, 0.75f};

  const vym::Character* speaker = nullptr;
  std::string place;
  bool isNear = false;
  float seconds = 0;
};

void Shoot(const std::string& scene, int chapter, const std::string& file) {
  if (!Resources::Find(fmt::format("Stories/{}/Chapter{}", scene, chapter), {".xml"}))
    throw std::runtime_error(fmt::format("there is no chapter {} of {}", chapter, scene));
  Screen::Set(size);
  vym::Place{vym::GameConstants::StoryOfScene(scene), 1, chapter}.MakeCurrent();
  vym::AutoPlay::isAutoPlayON = true;
  Film film(file);
  Listener::Record(&film.mixer);
  Scenes::Load(scene);
  while (!IsPlaying()) App::Frame(1.0 / rate);
  App::Frame(1.0 / rate);  // its first picture would be dark, and waits behind the episode's card
  Director director;
  while (!IsOver()) {
    director.Look();
    vym::AutoPlay::waitDuration = SecondsToRead();
    film.Add();
    App::Frame(1.0 / rate);
  }
  film.End();
}

}  // namespace

int main(int count, char** words) {
  if (count != 4) {
    std::fprintf(stderr, "usage: %s SCENE CHAPTER FILM.mp4\n", words[0]);
    return 2;
  }
  auto data = std::filesystem::temp_directory_path() / ("talevora-film-" + std::to_string(getpid()));
  std::filesystem::create_directories(data);
  int result = 0;
  try {
    Window window("film", Window::Kind::Still);
    App::Launch({.dataFolder = data.string(),
                 .contentFolders = {TALEVORA_BUILT, TALEVORA_BUILT "/../served",
                                    TALEVORA_CONTENT "/resources", TALEVORA_CONTENT "/films"},
                 .settingsFile = TALEVORA_CONTENT "/settings.json",
                 .simulated = true,
                 .wallMilliseconds = 1750000000000});
    try {
      Shoot(words[1], std::stoi(words[2]), words[3]);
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
