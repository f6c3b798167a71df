#include "Killer.h"
#include "TestApp.h"
#include "engine/files/DataFiles.h"
#include "engine/text/Numbers.h"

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

TEST(Killed, DISABLED_SavesForEver) {
  App::Launch({.dataFolder = Killer::Folder()});
  for (int number = NumberOf(DataFiles::Read("save").text) + 1;; ++number) {
    DataFiles::Write("save", TextOf(number));
    if (number % 3 != 0) continue;
    DataFiles::Flush();
    Killer::Promise(number);
  }
}

TEST(Killed, AtAnyMomentTheSaveIsTheOldOneOrTheNew) {
  TestApp app;
  // In a folder of its own: this process has locked the app's.
  Killer::Run("Killed.DISABLED_SavesForEver", app.folder / "killed",
              [] { return NumberOf(DataFiles::Read("killed/save").text); });
}
