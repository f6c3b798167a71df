/*
 * Checks how files, preferences and settings get to the disk and back, also when the disk or its
 * content is bad. DataFiles takes writes and deletions at once and lets a thread carry them out
 * later; reads must already see them, and Flush or the end of the app waits for the disk. The
 * tests look at the folder directly through Put and TextOf, so that they see what is really stored
 * and can damage it behind the engine's back.
 */
#include "engine/files/DataFiles.h"

#include <fstream>
#include <future>
#include <thread>

#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "engine/app/Settings.h"
#include "engine/files/Preferences.h"

using namespace engine;
using Answer = DataFiles::Answer;

namespace {
void Put(const std::filesystem::path& path, const std::string& text) { std::ofstream(path) << text; }
std::string TextOf(const std::filesystem::path& path) {
  std::ifstream file(path);
  return {std::istreambuf_iterator<char>(file), {}};
}
// Stands in for a real check of the content. A text that was cut off, such as "{ne", fails it, and
// so does an empty one.
bool IsWhole(const std::string& text) { return text.starts_with('{') && text.ends_with('}'); }
}  // namespace

TEST(DataFiles, ReadsSeeWhatIsStillWaitingAndTheDiskGetsTheNewest) {
  TestApp app;
  EXPECT_EQ(DataFiles::Read("save").answer, Answer::NotThere);
  for (int i = 0; i <= 500; ++i) {
    DataFiles::Write("save", std::to_string(i));
    ASSERT_EQ(DataFiles::Read("save").text, std::to_string(i));
  }
  // A write may also bring a function that makes the text. Reading must give its result, just as
  // if the text had been handed over.
  DataFiles::Write("made", [] { return std::string("by the writer"); });
  EXPECT_EQ(DataFiles::Read("made").text, "by the writer");
  app.End();
  EXPECT_EQ(TextOf(app.folder / "save"), "500");
  EXPECT_EQ(TextOf(app.folder / "made"), "by the writer");

  app.Launch();
  DataFiles::Delete("save");
  // Asked before and after Flush: first the waiting deletion has to hide the file that is still on
  // disk, then the file itself is gone.
  EXPECT_EQ(DataFiles::Read("save").answer, Answer::NotThere);
  DataFiles::Flush();
  EXPECT_EQ(DataFiles::Read("save").answer, Answer::NotThere);
}

// Also when a new one is written at once: the old one is not its previous copy.
TEST(DataFiles, WhatWasRemovedDoesNotComeBack) {
  TestApp app;
  DataFiles::Write("account", "hers");
  DataFiles::Flush();
  // The thread is busy with another file, so that both changes wait.
  DataFiles::Write("other", [] {
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    return std::string("large");
  });
  DataFiles::Delete("account");
  DataFiles::Write("account", "damaged");
  DataFiles::Flush();
  // The check turns down the new text, which makes Read look for a previous copy. If the waiting
  // deletion had simply been replaced by the newer write, "hers" would have been kept as that copy
  // and would come back here.
  EXPECT_EQ(DataFiles::Read("account", [](auto& text) { return text != "damaged"; }).text, "");
  ExpectErrors("account is damaged");
}

TEST(DataFiles, TheDiskFollowsTheOrderOfTheWrites) {
  TestApp app;
  DataFiles::Write("story", "chapter 3, line 20");
  DataFiles::Flush();
  std::promise<void> allAreWaiting;
  std::string found;
  // Holds up the thread until the promise is fulfilled, so the next three changes pile up behind
  // it. The promise must be fulfilled before Flush, which would otherwise wait without end.
  DataFiles::Write("slow", [&] { return allAreWaiting.get_future().wait(), std::string(); });
  DataFiles::Write("progress", "chapter 3 is finished");
  DataFiles::Delete("story");
  // The second write of the same file must not swallow the first, because a deletion lies between
  // them. This function runs when its turn comes and looks at the disk: the first text has to be
  // there and the story gone. Were the deletion to overtake the first write, a crash between them
  // could lose the story without a note that it was finished.
  DataFiles::Write("progress", [&] {
    found = TextOf(app.folder / "progress");
    EXPECT_FALSE(std::filesystem::exists(app.folder / "story"));
    return std::string("chapter 4");
  });
  EXPECT_EQ(DataFiles::Read("story").answer, Answer::NotThere);
  allAreWaiting.set_value();
  DataFiles::Flush();
  EXPECT_EQ(found, "chapter 3 is finished");
}

TEST(DataFiles, ADamagedFileIsSetAsideAndThePreviousOneRead) {
  TestApp app;
  DataFiles::Write("save", "{old}");
  DataFiles::Flush();
  DataFiles::Write("save", "{new}");
  DataFiles::Flush();
  EXPECT_EQ(DataFiles::Read("save", IsWhole).text, "{new}");

  Put(app.folder / "save", "{ne");
  auto content = DataFiles::Read("save", IsWhole);
  EXPECT_EQ(content.text, "{old}");
  EXPECT_TRUE(content.isPrevious);

  // What could not be read stays for whoever can mend it, and the good copy outlives the next save.
  DataFiles::Write("save", "{newer}");
  DataFiles::Flush();
  EXPECT_EQ(TextOf(app.folder / "save.unreadable1"), "{ne");
  // The damaged file was moved aside rather than becoming the previous copy, so "{old}" is still
  // there after "{newer}" was saved.
  EXPECT_EQ(TextOf(app.folder / "save.previous"), "{old}");

  Put(app.folder / "save", "");
  Put(app.folder / "save.previous", "");
  EXPECT_EQ(DataFiles::Read("save", IsWhole).answer, Answer::Failed);
  // The first read found two bad files and set them aside, so the same question now finds nothing
  // at all.
  EXPECT_EQ(DataFiles::Read("save", IsWhole).answer, Answer::NotThere);
  ExpectErrors("is damaged");
}

TEST(DataFiles, WhatTheDiskRefusesStaysAndIsTriedAgain) {
  TestApp app;
  // A folder stands where the new text would be written.
  std::filesystem::create_directories(app.folder / "save.new");
  DataFiles::Write("save", "progress");
  // New text goes to "save.new" first, so the folder there makes the write fail. The text keeps
  // waiting, can still be read, and the next Flush tries it again.
  EXPECT_FALSE(DataFiles::Flush());
  ExpectErrors("save could not be written");
  EXPECT_EQ(DataFiles::Read("save").text, "progress");
  std::filesystem::remove(app.folder / "save.new");
  EXPECT_TRUE(DataFiles::Flush());
  EXPECT_EQ(TextOf(app.folder / "save"), "progress");
}

// Letters, digits, "_", "-" and "." stay; other bytes become "%" and two hex digits, so "ü" gives
// two groups for its two UTF-8 bytes. The percent sign is escaped as well, or "a%2F" and "a/"
// would share one file. Names that are empty or mean a folder give nothing.
TEST(DataFiles, NamesFromOutsideStayInTheFolder) {
  const std::pair<const char*, std::optional<std::string>> cases[] = {{"Ana_1-b.json", "Ana_1-b.json"},
                                                                      {"../x", "..%2Fx"},
                                                                      {"ü", "%C3%BC"},
                                                                      {"a%2F", "a%252F"},
                                                                      {"", std::nullopt},
                                                                      {".", std::nullopt},
                                                                      {"..", std::nullopt}};
  for (const auto& [name, safe] : cases) EXPECT_EQ(DataFiles::SafeName(name), safe) << name;
}

// A folder stands where the file was, as after a repair of the disk.
TEST(Preferences, WhatCannotBeReadIsNotWrittenOver) {
  TestApp app;
  // The app has to be ended first, so that the next Launch is the one that meets the folder.
  app.End();
  std::filesystem::create_directories(app.folder / "preferences.json/found");
  app.Launch();
  Preferences::SetInt("count", 3);
  app.End();
  EXPECT_TRUE(std::filesystem::exists(app.folder / "preferences.json.unreadable1/found"));
  app.Launch();
  EXPECT_EQ(Preferences::GetInt("count"), 3);
  ExpectErrors("preferences.json");
}

TEST(Preferences, AreThereAtTheNextLaunch) {
  TestApp app;
  Preferences::SetInt("count", 3);
  Preferences::SetFloat("volume", 0.25f);
  Preferences::SetString("user_id", "Zoë");
  Preferences::SetIntArray("missions", {4, 5});
  Preferences::SetInt("gone", 1);
  Preferences::DeleteKey("gone");
  app.End();
  app.Launch();
  EXPECT_EQ(Preferences::GetInt("count"), 3);
  EXPECT_EQ(Preferences::GetFloat("volume"), 0.25f);
  EXPECT_EQ(Preferences::GetString("user_id"), "Zoë");
  EXPECT_EQ(Preferences::GetIntArray("missions"), (std::vector<int>{4, 5}));
  EXPECT_FALSE(Preferences::HasKey("gone"));
  // A value of another kind counts as none, so the given default comes back.
  EXPECT_EQ(Preferences::GetInt("user_id", 7), 7);
}

TEST(Settings, TheDataFolderOverridesWhatShips) {
  TestApp app;
  auto shipped = app.folder / "shipped";
  std::filesystem::create_directories(shipped);
  Put(shipped / "settings.json",
      R"({"server": "server", "store": "https://example.org/", "tries": 3, "on": true})");
  Put(app.folder / "settings.json", R"({"store": "http://localhost:8080/"})");
  app.End();
  App::Launch({.dataFolder = app.folder.string(),
               .settingsFile = (shipped / "settings.json").string(),
               .simulated = true});
  // A plain name is taken relative to the folder of the settings file it stands in, here the
  // shipped one, and becomes a file address.
  EXPECT_EQ(Settings::Address("server"), "file://" + (shipped / "server").string());
  EXPECT_EQ(Settings::Address("store"), "http://localhost:8080/");
  // The files are merged key by key: "tries" still comes from the shipped file although the other
  // one does not mention it.
  EXPECT_EQ(Settings::Number("tries"), 3);
  EXPECT_TRUE(Settings::Flag("on"));
  EXPECT_EQ(Settings::Address("none"), "");
  Settings::Set("tries", "5");
  EXPECT_EQ(Settings::Number("tries"), 5);
  App::End();
}
