#include "devtools/PostImport.h"

#include <gtest/gtest.h>

#include "engine/files/WholeFile.h"

using namespace engine;
using namespace vym;

// A story of two chapters; the second is told on two tracks.
class PostImportTest : public testing::Test {
 protected:
  PostImportTest() {
    std::filesystem::create_directories(folder);
    Write("Import.json", R"({"storyNum": 7, "numOfLevels": 2,
      "parallelTracks": [{"parallelOf": "L1_S02", "trackOne": "L2_S01", "trackTwo": "L2_S03"}]})");
    std::string asks =
        R"(<MenuEdit itemId="8"/><MenuEdit itemId="9">Stay.</MenuEdit><MenuEdit itemId="10"/>)";
    Write("Chapter1.xml", "<Node name=\"Level1\">" + Scene("L1_S01") + Scene("L1_S02", asks) +
                              Scene("L1_S03") + "\n</Node>\n");
    Write("Chapter2.xml", "<Node name=\"Level2\">" + Scene("L2_S01") + Scene("L2_S02") +
                              Scene("L2_S03", R"(<GetPlayerPrefValueString playerPrefKey="L2_dress"/>
      <If variable="L2_dress" value="YouS7C2cheap"/>)") +
                              "\n</Node>\n");
  }
  ~PostImportTest() override { std::filesystem::remove_all(folder); }

  static std::string Scene(const std::string& name, const std::string& more = "") {
    return fmt::format(R"(
  <Flowchart name="{}">
    <set field="variables">{}</set>
    <Block name="1">
      <SavePoint isStartPoint="true"/>
      <SayDialogEdit itemId="3" expression="sad">Old.</SayDialogEdit>
      {}
      <Call itemId="20"/>
    </Block>
  </Flowchart>)",
                       name, name == "L2_S03" ? R"({"L2_dress": ""})" : R"({"trust": 1})", more);
  }
  void Write(const std::string& file, const std::string& text) { WriteWholeFile(folder / file, text); }
  std::string Read(const std::string& file) {
    std::error_code why;
    return ReadWholeFile(folder / file, why).value();
  }
  void Run() {
    PostImport story(folder);
    story.SetLevels();
    story.SetParallel();
    story.SetParallelDressup();
    story.Save();
  }
  // A value in a scene, by path: "//Call/@target".
  std::string In(const std::string& file, const std::string& scene, const std::string& path) {
    document.load_string(Read(file).c_str());
    auto found = document.select_node(fmt::format("//Flowchart[@name='{}']{}", scene, path).c_str());
    return found.attribute() ? found.attribute().value() : found.node().text().get();
  }

  std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("talevora-import-" + std::to_string(getpid()));
  pugi::xml_document document;
};

TEST_F(PostImportTest, ScenesFollowEachOtherAndTracksPart) {
  Run();
  EXPECT_EQ(In("Chapter1.xml", "L1_S01", "//Call/@target"), "L1_S02/1");
  EXPECT_EQ(In("Chapter1.xml", "L1_S02", "//Call/@target"), "L1_S03/1");
  EXPECT_EQ(In("Chapter1.xml", "L1_S03", "//Call/@target"), "");
  EXPECT_EQ(In("Chapter1.xml", "L1_S02", "//MenuEdit[@itemId='8']/@parallelID"), "");
  EXPECT_EQ(In("Chapter1.xml", "L1_S02", "//MenuEdit[@itemId='9']/@parallelID"), "1");
  EXPECT_EQ(In("Chapter1.xml", "L1_S02", "//MenuEdit[@itemId='10']/@parallelID"), "2");
  EXPECT_EQ(In("Chapter2.xml", "L2_S02", "//Call/@isEnabled"), "false");
  EXPECT_EQ(In("Chapter2.xml", "L2_S02", "//LoadScene/@itemId"), "20") << "the first track ends here";
  EXPECT_EQ(In("Chapter2.xml", "L2_S03", "//SavePoint/@isStartPoint"), "");
  // Nobody has chosen: the variable is 0, and Else leads on.
  EXPECT_EQ(In("Chapter2.xml", "L2 OptionalSelect", "//If/@value"), "1");
  EXPECT_EQ(In("Chapter2.xml", "L2 OptionalSelect", "//Else/following-sibling::Call/@target"), "L2_S03/1");
  EXPECT_EQ(In("Chapter2.xml", "L2 OptionalSelect", "//SavePoint/@customKey"), "Story7Level2Save0");
  EXPECT_EQ(In("Chapter2.xml", "L2_S03", "//If/@variable"), "YouS7C2_1lastchosen");
  EXPECT_EQ(In("Chapter2.xml", "L2_S03", "//If/@value"), "YouS7C2_1cheap");

  std::string once = Read("Chapter2.xml");
  Run();
  EXPECT_EQ(Read("Chapter2.xml"), once) << "again changes nothing";
}

TEST_F(PostImportTest, ASheetChangesLinesAndFaces) {
  PostImport story(folder);
  story.AddCommandswithCSVData(R"([{"Key": "SAY.L1_S01.3.", "Feed": "New.", "ExpressionOne": "happy"},
    {"Key": "SAY.L2_S01.3.", "Feed": "", "ExpressionTwo": "smile"}, {"Key": "MENU.L1_S02.9", "Feed": "Go."}])");
  story.Save();
  EXPECT_EQ(In("Chapter1.xml", "L1_S01", "//SayDialogEdit"), "New.");
  EXPECT_EQ(In("Chapter1.xml", "L1_S01", "//SayDialogEdit/@expression"), "happy");
  EXPECT_EQ(In("Chapter2.xml", "L2_S01", "//SayDialogEdit"), "Old.");
  EXPECT_EQ(In("Chapter2.xml", "L2_S01", "//SayDialogEdit/@otherExpression"), "smile");
  EXPECT_EQ(In("Chapter1.xml", "L1_S02", "//MenuEdit[@itemId='9']"), "Go.");
  EXPECT_THROW(story.AddCommandswithCSVData(R"([{"Key": "Toast.L1_S01.3", "Feed": "Lost."}])"),
               std::runtime_error);
}

TEST_F(PostImportTest, AFailedRunLeavesTheFilesAsTheyWere) {
  Write("Import.json", R"({"storyNum": 7, "numOfLevels": 2,
    "parallelTracks": [{"parallelOf": "L1_S02", "trackOne": "L2_S01", "trackTwo": "L2_S12"}]})");
  std::string before = Read("Chapter1.xml");
  EXPECT_THROW(Run(), std::runtime_error);
  EXPECT_EQ(Read("Chapter1.xml"), before);
}
