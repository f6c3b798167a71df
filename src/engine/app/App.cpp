/*
 * Runs the app from Launch through one Frame after another to End. A frame goes from input and
 * finished answers through callbacks, tasks and tweens to destruction, layout and drawing, so that
 * drawing comes after the frame's changes. Post lets other threads queue answers, which are
 * swapped out under a lock and run within the frame.
 */
#include "engine/app/App.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <malloc.h>
#include <filesystem>

#include <mutex>

#include "engine/app/Background.h"
#include "engine/app/Clock.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Preferences.h"
#include "engine/files/Resources.h"
#include "engine/layout/Layout.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Drawing.h"
#include "engine/sound/Listener.h"
#include "engine/tree/Lifecycle.h"
#include "engine/tree/Scenes.h"
#include "engine/tree/TaskRun.h"
#include "engine/web/Web.h"
#include "engine/widgets/Input.h"

namespace engine {

namespace {
std::mutex answersLock;
std::vector<std::function<void()>> answers;
}  // namespace

// Two games would write over each other's progress.
static int LockFolder(const std::string& folder) {
  std::error_code none;
  std::filesystem::create_directories(folder, none);
  int lock = open((std::filesystem::path(folder) / ".lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
  if (lock < 0) throw FolderRefused(folder, false);
  // The lock lasts as long as the descriptor is open. Only a lock held elsewhere refuses; other
  // failures of flock let the launch go on.
  if (flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
    close(lock);
    throw FolderRefused(folder, true);
  }
  return lock;
}
static int folderLock = -1;

void App::Launch(const LaunchOptions& options) {
  dataFolder = options.dataFolder;
  settingsFile = options.settingsFile;
  // Pictures pass through large pieces of memory; these go back to the system as soon as they are free.
  mallopt(M_MMAP_THRESHOLD, 1 << 18);
  if (options.simulated) Clock::Simulate(options.wallMilliseconds, options.zoneMinutes);
  for (const std::string& folder : options.contentFolders) Resources::Mount(Resources::Folder(folder));
  if (!options.dataFolder.empty()) folderLock = LockFolder(options.dataFolder);
  if (!options.scene.empty()) Scenes::Load(options.scene);
  Scenes::RunPending();
}

void App::Frame(double seconds) {
  if (inBackground) return Clock::PassInBackground(seconds);
  Clock::Advance(seconds);
  Input::Dispatch();
  if (Clock::IsSimulated()) Background::Settle();
  Web::Advance();
  RunAnswers();
  Lifecycle::Starts();
  Lifecycle::EachFrames();
  TaskRun::FrameTurn();
  Tween::Advance();
  // Again, for what the callbacks, tasks and tweens above may have added.
  Lifecycle::Starts();
  Lifecycle::LateFrames();
  Lifecycle::Destructions();
  Layout::Update();
  Drawing::Draw();
  TaskRun::EndOfFrameTurn();
  Scenes::RunPending();
  Lifecycle::Sweep();
}

void App::End() {
  SetInBackground(true);
  Scenes::CloseAll();
  Lifecycle::Sweep();
  Web::End();
  // Finished work posts its answers, so waiting comes before clearing them.
  Background::Settle();
  // Saves again, since closing the scenes and the last work may have written after the save in
  // SetInBackground.
  SaveFiles();
  {
    std::lock_guard guard(answersLock);
    answers.clear();
  }
  PerLaunchBase::ResetAll();
  // The folder is released last, after the files are written.
  if (folderLock >= 0) close(std::exchange(folderLock, -1));
}

void App::SetFocus(bool now) {
  if (std::exchange(*focused, now) != now) Lifecycle::FocusChanged(now);
}

void App::SetInBackground(bool now) {
  // A repeated call does nothing, so End after leaving sends no second pause.
  if (inBackground == now) return;
  Listener::SetInBackground(now);
  if (now) {
    SetFocus(false);
    inBackground = true;
    Lifecycle::PauseChanged(true);
    SaveFiles();
  } else {
    inBackground = false;
    Lifecycle::PauseChanged(false);
    SetFocus(true);
  }
}

void App::SaveFiles() {
  Preferences::Flush();
  DataFiles::Flush();
}

void App::Post(std::function<void()> answer) {
  std::lock_guard guard(answersLock);
  answers.push_back(std::move(answer));
}

void App::RunAnswers() {
  std::vector<std::function<void()>> now;
  {
    std::lock_guard guard(answersLock);
    std::swap(now, answers);
  }
  // Runs without the lock, so an answer may call Post itself; that one waits for the next
  // RunAnswers.
  for (const auto& answer : now) Failure::Guard("answer", answer);
}

}  // namespace engine
