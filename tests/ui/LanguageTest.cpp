/*
 * Follows a text from a CSV table through the choice of language to the string a player reads,
 * with numbers put in and Arabic shaped for display. The fixture starts a test app whose own small
 * table is found before the shipped resources, so the expected wordings stay under the tests'
 * control. The selected language and the loaded texts live outside the fixture object, so within a
 * test each expectation depends on the calls before it.
 */
#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "engine/app/Settings.h"
#include "engine/text/Label.h"
#include "engine/text/Shaping.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/texts/CSVReader.h"
#include "ui/texts/LanguageMap.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using namespace vym;
using Texts = TextLocalization;

class LanguageTest : public testing::Test {
 protected:
  LanguageTest() : app({{"Scenes/First.xml", "<Scene/>"}, {"UIText.csv", table}}) {
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
  }
  // The rows hold the awkward cases of the format: an empty line between rows, a quoted field with
  // doubled quotes and a line break inside, empty fields, and a row that is shorter than the
  // header.
  static constexpr const char* table =
      "KEY,EN,AR,KR,DE\r\n"
      "play,Play,العب,플레이,Spielen\r\n\r\n"
      "note,\"One, \"\"two\"\"\r\nthree\",,,\\nVier\r\n"
      "short,Short\r\n"
      "okay,Okay,حسنا,확인,Gut\r\n";
  TestApp app;
};

TEST_F(LanguageTest, TextsComeInThePlayersLanguageOrTheFirstOne) {
  GameConstants::SetLanguage("Korean");
  EXPECT_EQ(Texts::Get("play"), "플레이");
  // The Korean field is empty, so the first language steps in. Doubled quotes come out as one, and
  // the CR LF inside the quotes as a plain \n.
  EXPECT_EQ(Texts::Get("note"), "One, \"two\"\nthree");
  EXPECT_EQ(Texts::Get("short"), "Short");
  EXPECT_EQ(Texts::Get("missing"), "missing");
  EXPECT_EQ(Texts::Get("okay", "DE"), "Gut") << "kept in every language";
  EXPECT_EQ(Texts::Get("play", "DE"), "") << "not loaded";
  // The column is headed KR, yet the code KO selects it as well.
  EXPECT_TRUE(Texts::SelectLanguage("KO"));
  EXPECT_EQ(Texts::Get("play"), "플레이");
  // A code without a column is refused, and lookups then use the first language: the next line
  // gets PLAY, not 플레이.
  EXPECT_FALSE(Texts::SelectLanguage("XX"));
  EXPECT_EQ(Texts::Get("play", true), "PLAY");

  GameConstants::ChangeLanguage("German");
  // The table holds a backslash and an n here, which come out as a real line break.
  EXPECT_EQ(Texts::Get("note"), "\nVier");
  GameConstants::ChangeLanguage("Arabic");
  EXPECT_EQ(Texts::Get("play"), Shaping::ForDisplay("العب"));
  // While Arabic is selected, the flag that made PLAY above leaves even an English fallback in its
  // own case.
  EXPECT_EQ(Texts::Get("short", true), "Short");
}

TEST_F(LanguageTest, WhoseLanguageIsLackingReadsEnglish) {
  for (auto [device, ours] : {std::pair{"da_DK", "English"}, {"de_AT", "German"}, {"nb_NO", "Norwegian"}}) {
    Settings::Set("deviceLocale", device);
    EXPECT_EQ(GameManager::GetCurrentLanguage(), ours);
  }
  GameConstants::currentLanguage = "Danish";  // as earlier versions have kept it
  EXPECT_EQ(GameManager::GetCurrentLanguage(), "English");
}

TEST_F(LanguageTest, OnlyTablesAreLoaded) {
  // A table's first cell must be exactly KEY, with at least one language after it. Lower case or a
  // byte order mark before it is enough for a refusal.
  for (const char* bad : {"", "KEY\n", "key,EN\na,b\n", "\xEF\xBB\xBFKEY,EN\na,b\n"}) {
    EXPECT_FALSE(Texts::Load(bad, "EN", false)) << bad;
  }
  EXPECT_FALSE(Texts::Load(std::nullopt, "EN", false));
  EXPECT_TRUE(Texts::Load("KEY,EN\na,first\n", "EN", false));
  // Loading succeeds, but without the last argument a key that is already there keeps its text.
  // With true, as below, the new text replaces it.
  EXPECT_TRUE(Texts::Load("KEY,EN\na,second\n", "EN", false));
  EXPECT_EQ(Texts::Get("a"), "first");
  EXPECT_TRUE(Texts::Load("KEY,EN\na,third\n", "EN", true));
  EXPECT_EQ(Texts::Get("a"), "third");
}

TEST_F(LanguageTest, NumbersStandWhereEachLanguageHasThem) {
  // {0} is the chapter and {1} the total wherever they stand, so 3 and 12 change places in the
  // Chinese wording. In the Arabic one the digits stay as they are.
  for (auto [wording, counter] :
       {std::pair<std::string, std::string>{"Chapter {0} of {1}", "Chapter 3 of 12"},
        {"共 {1} 章，第 {0} 章", "共 12 章，第 3 章"},
        {"الفصل {0} من {1}", Shaping::ForDisplay("الفصل 3 من 12", {.arabicDigits = false})}}) {
    Texts::Load("KEY,EN\nchapter_progress," + wording + "\n", "EN", true);
    EXPECT_EQ(LocalizeConstants::ChapterLocalized(3, 12), counter);
  }
  // A wording without a placeholder gets the number after it, parted by a space.
  Texts::Load("KEY,EN\nchapter,الفصل\n", "EN", true);
  EXPECT_EQ(LocalizeConstants::Numbered("chapter", 40),
            Shaping::ForDisplay("الفصل 40", {.arabicDigits = false}));
  const LanguageMap& map = LanguageMap::Shipped();
  EXPECT_EQ(map.GetCode("Klingon", false), "en");
  EXPECT_EQ(map.GetLanguage("XX"), "English");
}

TEST_F(LanguageTest, ArabicSentencesAreWrappedFromTheirLastWord) {
  auto* label = Node::Create("label")->Add<Label>();
  // The breaks depend on the label's width, so it has to be set before wrapping.
  label->node->SetSize({320, 400});
  EXPECT_EQ(LocalizeConstants::fixArabicSentenceWrap(label, "one"), "one ");
  // Lines are filled from the end: "the lighthouse" fits below, and what is left over, "Dark is",
  // goes above. Each word keeps a space after it, the last one too.
  EXPECT_EQ(LocalizeConstants::fixArabicSentenceWrap(label, "Dark is the lighthouse"),
            "Dark is \nthe lighthouse ");
  // U+FE70 belongs to the Arabic presentation forms, so text that is already shaped is recognised,
  // even after a Latin letter.
  EXPECT_TRUE(LocalizeConstants::ContainsArabic("a\uFE70"));
  EXPECT_FALSE(LocalizeConstants::ContainsArabic("plain 12"));
}
