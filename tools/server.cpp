// Packs the stories and the levels of games that are downloaded as the content server hands them out; the
// build runs it.
//   tools_server STORIES RESOURCES SERVED OUT
// STORIES has their scenes and chapters, RESOURCES their records, SERVED the pictures and sounds that only
// they have. What one chapter shows comes with the bundle that serves it, all else with the story's common
// one. Levels that ship have nothing there. What OUT had before goes.
#include <cstdio>
#include <filesystem>

#include "engine/files/Bundle.h"
#include "engine/files/WholeFile.h"
#include "engine/text/Numbers.h"
#include "minigames/levels/AssetBundleManager.h"
#include "remote/catalogue/StoryConfig.h"
#include "remote/downloads/StoryBundle.h"

using namespace engine;
using Files = std::map<std::string, std::string>;

namespace {

// The first chapter of the bundle that brings it; 0 when several do, none when no chapter names it.
std::optional<int> LevelOf(const std::string& asset, const Files& story, const std::vector<int>& levels,
                           int chapters) {
  std::string path = asset.substr(0, asset.rfind('.')), name = path.substr(path.rfind('/') + 1);
  auto isNamedIn = [&](const std::string& start, const std::string& end) {
    return std::ranges::any_of(story, [&](const auto& file) {
      bool isMeant = file.first.starts_with(start) && file.first.ends_with(end);
      return isMeant && (file.second.find("\"" + name + "\"") != std::string::npos ||
                         file.second.find("\"" + path + "\"") != std::string::npos);
    });
  };
  if (isNamedIn("Scenes/", ".xml")) return 0;  // all chapters open it
  std::optional<int> found;
  for (int chapter = 1; chapter <= chapters; ++chapter) {
    if (!isNamedIn("Stories/", fmt::format("/Chapter{}.xml", chapter))) continue;
    // Places are read when they are shown, sounds with the scene, which holds all chapters.
    if (!asset.starts_with("Backgrounds/")) return 0;
    int level = 0;
    for (int first : levels) level = first <= chapter ? std::max(level, first) : level;
    found = found.value_or(level) == level ? level : 0;
  }
  return found;
}

void PackStory(int id, const ResourceSource& stories, const ResourceSource& resources,
               const ResourceSource& served, const std::filesystem::path& out) {
  std::string records = "ScriptableObjects/StoryConfig/PersistantStoryConfig/PersistantStoryConfig_";
  auto record = ParseRecord<vym::PersistantStoryConfigSO>(
      resources.Read(fmt::format("{}{}.json", records, id)).value());
  vym::StoryConfig config(record.value().persistantStoryConfig);
  const std::vector<int>& levels = config.GetAssetBundleLevel();

  std::map<int, Files> bundles;
  Files& common = bundles[0];
  std::string scene = fmt::format("Scenes/Story{}.xml", id), folder = fmt::format("Stories/Story{}", id);
  common[scene] = stories.Read(scene).value();
  for (const std::string& name : stories.List(folder)) common[name] = stories.Read(name).value();
  for (int level : levels) bundles[level];
  for (const std::string& asset : served.List("")) {
    auto level = LevelOf(asset, common, levels, config.GetTotalChapters());
    if (level) bundles[*level][asset] = served.Read(asset).value();
  }
  auto to = out / "content/talevora/android" / config.GetBuildType() / fmt::format("story{}", id) /
            config.GetAssetBundleVersion();
  std::filesystem::create_directories(to);
  for (auto& [level, files] : bundles) {
    files["Pictures.json"] = served.Read("Pictures.json").value();
    auto why = WriteWholeFile(to / vym::StoryBundle{id, level}.Name(), Bundle::Pack(files));
    if (why) throw std::runtime_error(why.message());
  }
}

struct LevelList {
  std::vector<vym::PerLevelVersionData> levelVersions;
  RECORD(levelVersions)
};

void PackLevels(const std::string& list, const ResourceSource& resources, const ResourceSource& served,
                const std::filesystem::path& out) {
  std::string folder = std::filesystem::path(list).stem();  // "std_levels"
  std::string levelName = folder.substr(0, folder.size() - 1);
  auto levels = ParseRecord<LevelList>(resources.Read(list).value());
  for (const vym::PerLevelVersionData& level : levels.value().levelVersions) {
    std::string name = fmt::format("{}_{}", levelName, level.levelId);
    Files files;
    for (const std::string& file : served.List(fmt::format("Levels/{}/{}/", folder, name))) {
      files[file] = served.Read(file).value();
    }
    if (files.empty()) continue;
    auto to = out / "content/talevora/android" / folder / level.environment / name /
              fmt::format("v{}", level.bundleVersion);
    std::filesystem::create_directories(to);
    if (auto why = WriteWholeFile(to / name, Bundle::Pack(files))) throw std::runtime_error(why.message());
  }
}

}  // namespace

int main(int count, char** words) {
  if (count != 5) {
    std::fprintf(stderr, "usage: %s STORIES RESOURCES SERVED OUT\n", words[0]);
    return 2;
  }
  try {
    auto stories = Resources::Folder(words[1]), resources = Resources::Folder(words[2]);
    auto served = Resources::Folder(words[3]);
    std::filesystem::remove_all(std::filesystem::path(words[4]) / "content");
    for (const std::string& scene : stories->List("Scenes")) {
      PackStory(Numbers::ParseInt(scene.substr(12, scene.size() - 16)).value(), *stories, *resources, *served,
                words[4]);
    }
    for (const std::string& list : resources->List("ScriptableObjects/Levels/")) {
      PackLevels(list, *resources, *served, words[4]);
    }
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
  }
}
