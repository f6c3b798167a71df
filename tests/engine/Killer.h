#pragma once

#include <fcntl.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <string>
#include <thread>

#include "engine/app/Random.h"

// Ends processes at any moment, to see what is left. Each runs a disabled test of this program, which saves
// for ever in the folder that it finds in KILLED_FOLDER, and promises each number that is safe.
class Killer {
 public:
  // For the killed process.
  static std::string Folder() { return getenv("KILLED_FOLDER"); }
  static void Promise(int number) {
    if (write(promises, &number, sizeof number) != sizeof number) _exit(1);
  }

  // Looks at what is left each time: it must be the last promised number, or a later one.
  template <class Look>
  static void Run(const std::string& test, const std::string& folder, Look look) {
    const char* asked = getenv("KILLS");  // tools/soak asks for more
    int newest = -1;
    for (int kill = 0, last = asked ? std::atoi(asked) : 10; kill < last; ++kill) {
      int promised = Kill(test, folder), found = look();
      ASSERT_GE(found, promised) << "after kill " << kill;
      ASSERT_GT(found, newest) << "after kill " << kill;
      newest = found;
    }
  }

 private:
  static constexpr int promises = 3;  // a file that both processes have

  static int Kill(const std::string& test, const std::string& folder) {
    setenv("KILLED_FOLDER", folder.c_str(), 1);
    std::string program = std::filesystem::read_symlink("/proc/self/exe"), filter = "--gtest_filter=" + test;
    const char* arguments[] = {program.c_str(), filter.c_str(), "--gtest_also_run_disabled_tests",
                               "--gtest_brief=1", nullptr};
    int channel[2];
    EXPECT_EQ(pipe(channel), 0);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, channel[1], promises);
    posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
    pid_t process = 0;
    EXPECT_EQ(posix_spawn(&process, program.c_str(), &files, nullptr, const_cast<char**>(arguments), environ),
              0);
    posix_spawn_file_actions_destroy(&files);
    close(channel[1]);

    int promised = -1;
    auto listen = [&] { return read(channel[0], &promised, sizeof promised) == ssize_t(sizeof promised); };
    EXPECT_TRUE(listen());
    std::this_thread::sleep_for(std::chrono::microseconds(engine::Random::Range(0, 20'000)));
    ::kill(process, SIGKILL);
    waitpid(process, nullptr, 0);
    while (listen()) {
    }
    close(channel[0]);
    return promised;
  }
};
