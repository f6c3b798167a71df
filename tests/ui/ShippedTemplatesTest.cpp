/*
 * Reads the shipped templates, texts and pictures and reports what a player would otherwise
 * stumble on: mistakes in templates, keys without a text, questions without an answer, missing
 * translations. Most checks list a folder and look at each file in it, adding a failure with its
 * path instead of stopping at the first. Two go through the registered component types instead,
 * running each one in a scene and looking for its name in the written files.
 */
#include <gtest/gtest.h>

#include <pugixml.hpp>
#include <regex>

#include "engine/TestApp.h"
#include "engine/files/WholeFile.h"
#include "engine/picture/Pixels.h"
#include "engine/template/Describe.h"
#include "start/VymFirebaseInitialize.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using namespace vym;

// What ships is whole: a misspelt name or a missing picture would only show on a player's screen.
class ShippedTemplatesTest : public testing::Test {
 protected:
  ShippedTemplatesTest() {
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/server/stories"));
    Resources::MountBehind(Resources::Folder(TALEVORA_BUILT "/../served"));
  }
  TestApp app;
};

TEST_F(ShippedTemplatesTest, HaveNoMistakes) {
  int count = 0;
  for (const char* folder : {"Scenes", "UI", "IntroPrefabs"}) {
    // The paths come without their ending, which is why the tests below name it again when they
    // fetch a file.
    for (const std::string& path : Resources::List(folder, ".xml")) {
      // Its buttons belong to the popups that it stands in.
      if (path.ends_with("Rewards/PrizePanels")) continue;
      ++count;
      for (const std::string& mistake : Template::Find(path).Mistakes()) ADD_FAILURE() << mistake;
    }
  }
  // A wrong folder name would give an empty list, and the test would pass without having looked at
  // anything. The lower bounds in the tests below guard against the same.
  EXPECT_GT(count, 20);
}

// A key that no table has would stand on the screen itself.
TEST_F(ShippedTemplatesTest, LabelsNameTextsThatThereAre) {
  ASSERT_TRUE(TextLocalization::Load(Resources::Text("UIText"), "", false));
  int count = 0;
  for (const char* folder : {"Scenes", "UI", "Store", "Story", "Widgets", "Minigames"}) {
    for (const std::string& path : Resources::List(folder, ".xml")) {
      pugi::xml_document file;
      file.load_string(Resources::Find(path, {".xml"})->bytes.c_str());
      // Picks the labels whose own text is the key: they have a TextLocalize in their also, and it
      // names no key of its own.
      for (auto label : file.select_nodes("//Label[@text and also/TextLocalize[not(@key)]]")) {
        std::string key = label.node().attribute("text").value();
        // Text with a $( in it is not yet a finished key, so there is nothing to look up.
        if (key.find("$(") != key.npos) continue;
        EXPECT_TRUE(TextLocalization::Exists(key)) << path << ": " << key;
        ++count;
      }
    }
  }
  EXPECT_GT(count, 50);
}

// Whoever is asked can answer, not only close.
TEST_F(ShippedTemplatesTest, QuestionsHaveAnswers) {
  for (const std::string& path : Resources::List("UI/Popups", ".xml")) {
    std::string text = Resources::Find(path, {".xml"})->bytes;
    if (text.find("Widgets/MessageBox") == text.npos) continue;
    // One match anywhere in the file is enough. Widgets/ must stand right before the name, so
    // TextButton needs its own entry beside Button, while a longer name that begins with one of
    // these matches too.
    static const std::regex answer(
        R"(Widgets/(Answer|Button|PlayButton|SignButton|TextButton|ClaimBox|Tile))");
    EXPECT_TRUE(std::regex_search(text, answer)) << path;
  }
}

// Whoever looks over the edge of a popup has air above their hair.
TEST_F(ShippedTemplatesTest, NobodysHeadIsCutOff) {
  std::vector<std::string> onlookers = Resources::List("UI/Onlookers", ".png");
  EXPECT_GT(onlookers.size(), 30u);
  for (const std::string& path : onlookers) {
    Pixels picture = Pixels::Decode(Resources::Find(path, {".png"})->bytes);
    int touching = 0;
    // Row 0 is the top edge and [3] the alpha, so even a barely visible pixel there counts as
    // touching.
    for (int x = 0; x < picture.width; ++x) touching += picture.At(x, 0)[3] > 0;
    EXPECT_EQ(touching, 0) << path;
  }
}

// Scenes come from servers too: whatever stands in one alone, or where a command should, ends no game.
TEST_F(ShippedTemplatesTest, NothingThatAnAuthorForgetsEndsTheGame) {
  VymFirebaseInitialize::IsFirebaseInited = true;
  for (const std::string& name : ComponentType::Names()) {
    SCOPED_TRACE(name);
    // Each type is written twice, once straight in the scene and once as a command in a block that
    // runs at the start. Label, for example, gives Scenes/AloneLabel.xml with a bare Label in both
    // places.
    app.Put(
        "Scenes/Alone" + name + ".xml",
        fmt::format("<Scene><{0}/><Flowchart><Block when='start'><{0}/></Block></Flowchart></Scene>", name));
    Scenes::Load("Alone" + name);
    app.Frames(10, 0.1);
  }
  // Errors on the way are allowed, as the end of the test accepts them. What counts is that the
  // game still runs and can load another scene.
  Scenes::Load("First");
  app.Frames();
  EXPECT_EQ(Scenes::ActiveName(), "First");
  ExpectErrors("");  // of all kinds
}

// Each stands in a template, or in a test that shows how one writes it.
TEST_F(ShippedTemplatesTest, NoComponentIsForgotten) {
  std::set<std::string, std::less<>> written;
  for (const char* folder : {TALEVORA_CONTENT, TALEVORA_CONTENT "/../tests"}) {
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
      if (file.path().extension() != ".xml" && file.path().extension() != ".cpp") continue;
      std::error_code why;
      // A file that can't be read counts as empty, so the names it holds are missed and the search
      // goes on.
      std::string text = ReadWholeFile(file.path(), why).value_or("");
      // A name counts when it follows < or a double quote, so both <Label and "Label" are found,
      // in templates as well as in the strings of a test.
      static const std::regex name(R"([<"]([A-Za-z][\w.]*))");
      for (std::sregex_iterator found(text.begin(), text.end(), name), end; found != end; ++found) {
        written.insert((*found)[1]);
      }
    }
  }
  std::set<const ComponentType*> bases;
  // A type that others are derived from need not be written anywhere itself; being a base is use
  // enough.
  for (const std::string& name : ComponentType::Names()) bases.insert(ComponentType::Find(name)->base);
  for (const std::string& name : ComponentType::Names()) {
    EXPECT_TRUE(written.contains(name) || bases.contains(ComponentType::Find(name))) << name;
  }
}

TEST_F(ShippedTemplatesTest, EveryTextHasAllItsLanguages) {
  ASSERT_TRUE(TextLocalization::Load(Resources::Text("UIText"), "", false));
  size_t languages = TextLocalization::AvailableLanguages().size();
  // The number is exact, so adding or removing a language in the table means changing it here.
  EXPECT_EQ(languages, 25u);
  for (const std::string& key : TextLocalization::Keys()) {
    const auto& texts = *TextLocalization::GetAll(key);
    for (size_t i = 0; i < languages; ++i) {
      // A row can be shorter than the list of languages. The size is compared first, so a field
      // that isn't there is reported and never read.
      EXPECT_FALSE(i >= texts.size() || texts[i].value_or("").empty())
          << key << ": " << TextLocalization::AvailableLanguages()[i];
    }
    std::string english = texts[0].value_or("");
    for (const auto& text : texts) {
      if (!text) continue;
      // Either both texts have {name} or neither has. If the English one greets {name} and a
      // translation drops it, that translation fails. Other placeholders are not compared.
      EXPECT_EQ(text->find("{name}") == text->npos, english.find("{name}") == english.npos)
          << key << ": " << *text;
    }
  }
}
