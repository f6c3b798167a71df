#include <fcntl.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

#include <gtest/gtest.h>

#include "engine/DataFiles.h"
#include "engine/Numbers.h"
#include "engine/Random.h"
#include "engine/TestApp.h"

using namespace engine;

// Of any length, and whole only when both ends say the same.
static std::string TextOf(int number) {
  std::string end = std::to_string(number);
  return end + ":" + std::string(size_t(number) * 7919 % 200'000, 'x') + ":" + end;
}

static int NumberOf(const std::string& text) {
  int number = Numbers::ParseInt(text.substr(0, text.find(':'))).value_or(-1);
  return number >= 0 && text == TextOf(number) ? number : -1;
}

static constexpr int promises = 3;  // the file that the killed process tells them to

// What the killed process does: saves for ever, and tells each save that it was promised to be safe.
TEST(Killed, DISABLED_SavesForEver) {
  App::Launch({.dataFolder = getenv("KILLED_FOLDER")});
  for (int number = NumberOf(DataFiles::Read("save").text) + 1;; ++number) {
    DataFiles::Write("save", TextOf(number));
    if (number % 3 != 0) continue;
    DataFiles::Flush();
    if (write(promises, &number, sizeof number) != sizeof number) _exit(1);
  }
}

TEST(Killed, AtAnyMomentTheSaveIsTheOldOneOrTheNew) {
  const char* asked = getenv("KILLS");
  int kills = asked ? std::atoi(asked) : 10;
  TestApp app;
  setenv("KILLED_FOLDER", app.folder.c_str(), 1);
  std::string program = std::filesystem::read_symlink("/proc/self/exe");
  const char* arguments[] = {program.c_str(), "--gtest_filter=Killed.DISABLED_SavesForEver",
                             "--gtest_also_run_disabled_tests", "--gtest_brief=1", nullptr};
  int newest = -1;
  for (int kill = 0; kill < kills; ++kill) {
    int channel[2];
    ASSERT_EQ(pipe(channel), 0);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, channel[1], promises);
    posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
    pid_t process = 0;
    ASSERT_EQ(posix_spawn(&process, program.c_str(), &files, nullptr, const_cast<char**>(arguments), environ),
              0);
    posix_spawn_file_actions_destroy(&files);
    close(channel[1]);

    int promised = -1;
    auto listen = [&] { return read(channel[0], &promised, sizeof promised) == ssize_t(sizeof promised); };
    ASSERT_TRUE(listen());
    std::this_thread::sleep_for(std::chrono::microseconds(Random::Range(0, 20'000)));
    ::kill(process, SIGKILL);
    waitpid(process, nullptr, 0);
    while (listen()) {
    }
    close(channel[0]);

    int number = NumberOf(DataFiles::Read("save").text);
    ASSERT_GE(number, promised) << "after kill " << kill;
    ASSERT_GT(number, newest) << "after kill " << kill;
    newest = number;
  }
}
