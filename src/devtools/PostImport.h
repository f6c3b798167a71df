#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include <pugixml.hpp>

#include "engine/files/Record.h"

namespace vym {

// A choice that leads a later chapter down one of two tracks, by the names of scenes: "L3_S02" asks,
// "L4_S01" and "L4_S05" begin the tracks.
struct Parallel {
  std::string parallelOf, trackOne, trackTwo;
  RECORD(parallelOf, trackOne, trackTwo)
};

// Joins the scenes of a story. Its chapters are files beside its Import.json, each with a node "Level4"
// around flowcharts "L4_S01", "L4_S02" ..., whose block "1" begins them and whose last Call goes on:
//   PostImport story("content/resources/Stories/Story155");
//   story.SetLevels();
//   story.SetParallel();
//   story.Save();
// What is wrong is thrown, and nothing is written before Save.
class PostImport {
 public:
  explicit PostImport(const std::filesystem::path& folder);

  // Each scene leads to the next one of its chapter.
  void SetLevels();
  // The choice is remembered, the first track ends before the second, and a selector begins the chapter.
  void SetParallel();
  // Outfits chosen on tracks have names of their own. Authors call the variables "L4_...".
  void SetParallelDressup();
  // Edited lines, answers and expressions: a JSON list with Key, Feed, ExpressionOne, ExpressionTwo.
  void AddCommandswithCSVData(const std::string& sheet);
  void Save() const;

 private:
  struct Definition {
    int storyNum = 0, numOfLevels = 0;
    std::vector<Parallel> parallelTracks;
    bool isParallelImageMenu = false;
    RECORD(storyNum, numOfLevels, parallelTracks, isParallelImageMenu)
  };
  std::filesystem::path FileOf(int chapter) const;
  std::vector<pugi::xml_node> Scenes() const;
  pugi::xml_node Scene(const std::string& name) const;
  void AddSelector(const Parallel& track);

  std::filesystem::path folder;
  Definition story;
  std::map<int, pugi::xml_document> chapters;
};

}  // namespace vym
