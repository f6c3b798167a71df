// Joins the scenes of a story's chapters, where its Import.json says so; tools/import builds and runs it.
#include <cstdio>
#include <fstream>
#include <iterator>

#include "devtools/PostImport.h"

int main(int count, char** arguments) {
  if (count != 2 && count != 3) {
    std::fprintf(stderr, "import content/resources/Stories/Story155 [SHEET.json]\n");
    return 2;
  }
  try {
    vym::PostImport story(arguments[1]);
    if (count == 3) {
      std::ifstream sheet(arguments[2]);
      story.AddCommandswithCSVData({std::istreambuf_iterator<char>(sheet), {}});
    }
    story.SetLevels();
    story.SetParallel();
    story.SetParallelDressup();
    story.Save();
  } catch (const std::exception& why) {
    std::fprintf(stderr, "nothing was changed: %s\n", why.what());
    return 1;
  }
  return 0;
}
