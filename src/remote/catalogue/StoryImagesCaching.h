#pragma once

#include "engine/tree/Component.h"
#include "engine/tree/Event.h"
#include "engine/web/BundleRequest.h"
#include "remote/catalogue/PersistantStoryConfig.h"
#include "remote/catalogue/StoryConfigInfo.h"

namespace vym {

// Keeps the catalogue and the home screen up to date without a new version of the game: newer records of
// stories are downloaded one after another, in the background.
class StoryImagesCaching : public engine::Component {
 public:
  using AssetType = StoryAssetType;
  static void Describe(engine::Description<StoryImagesCaching, engine::Component>& it);
  static StoryImagesCaching* Instance() { return *instance; }

  // A newer configuration of the home screen, when the server has sent one.
  static void StartCaching();
  static void CheckGameconfigUpdate(const GameConfig& remote);
  // When a screen starts that shows stories.
  void HandleStoryConfigDownload();

  static std::string GetConfigURL(int storyID, int version);
  // Of the bundle that brings a record.
  static std::string GetConfigName(int storyID) { return fmt::format("storyconfig_{}", storyID); }
  static engine::BundleRequest RequestRecord(const StoryConfigInfoData& story);
  static bool IsStoryConfigDownloaded(int storyID, int version);
  // The record inside a downloaded bundle, which stays: the story's texts and pictures are in it too.
  static std::optional<PersistantStoryConfig> TakeRecord(const engine::BundleRequest& bundle, int storyID);

  static engine::PerLaunch<engine::Event<PersistantStoryConfig>> OnStoryConfigDownloadComplete;

 protected:
  void Created() override;

 private:
  engine::Task StartDownloadStoryConfigs(StoryConfigInfo list);
  engine::Task DownloadStoryConfig(StoryConfigInfoData story);

  int downloadingStoryConfigVersion = 0;  // 0: nothing is under way
  engine::TaskHandle configCouroutine;
  static engine::PerLaunch<engine::Ref<StoryImagesCaching>> instance;
};

}  // namespace vym
