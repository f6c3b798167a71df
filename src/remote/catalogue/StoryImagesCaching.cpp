/*
 * Applies a newer game configuration from the server and downloads newer story records in the
 * background, one after another. A pass picks the records that are missing, requests each bundle,
 * has TakeRecord check it and raises an event through which the catalogue takes it over. The
 * catalogue also uses the request and the check at launch, for records that an earlier run left in
 * the cache. Both the download and the cache test rely on GetConfigURL, so a change to the address
 * makes cached records unfindable.
 */
#include "remote/catalogue/StoryImagesCaching.h"

#include "analytics/events/app/StoryReleaseEvents.h"
#include "engine/files/BundleCache.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "engine/tree/Survivors.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

PerLaunch<Event<PersistantStoryConfig>> StoryImagesCaching::OnStoryConfigDownloadComplete;
PerLaunch<Ref<StoryImagesCaching>> StoryImagesCaching::instance;

void StoryImagesCaching::Describe(Description<StoryImagesCaching, Component>&) {}
REGISTER(StoryImagesCaching);

void StoryImagesCaching::Created() { Survivors::KeepFirst(this, instance); }

void StoryImagesCaching::StartCaching() {
  VymRemoteConfigHelper* client = VymRemoteConfigHelper::Instance();
  // Until the server's configuration has arrived, the call does nothing and has to be made again.
  if (client && client->GetRemoteGameConfig()) CheckGameconfigUpdate(*client->GetRemoteGameConfig());
}

void StoryImagesCaching::CheckGameconfigUpdate(const GameConfig& remote) {
  if (GameData::gameConfigManager->gameConfig().version >= remote.version) return;
  // The events need the old and the new configuration side by side, so they must go out before the
  // update replaces the old one.
  StoryReleaseEvents::TriggerConfigUpdateEvents(GameData::gameConfigManager->gameConfig(), remote);
  GameData::gameConfigManager->UpdateGameConfig(remote);
  if (GameConstants::sessionCount == 1) GameConstants::SetWhatsNewStories();
}

void StoryImagesCaching::HandleStoryConfigDownload() {
  StoryConfigInfo list = DynamicConstants::storyConfigInfo();
  // While a pass for version 7 runs, another list 7 is ignored and a list 8 stops it and starts
  // over. A finished pass leaves 0 here, so the same list can then be gone through again.
  if (downloadingStoryConfigVersion >= list.version) return;
  configCouroutine.Stop();
  configCouroutine = Start(StartDownloadStoryConfigs(std::move(list)));
}

Task StoryImagesCaching::StartDownloadStoryConfigs(StoryConfigInfo list) {
  downloadingStoryConfigVersion = list.version;
  std::vector<StoryConfigInfoData> missing;
  for (const StoryConfigInfoData& story : list.storyConfigInfo) {
    auto known = GameData::storyConfigManager->GetStoryConfig(story.id);
    bool isNewer = !known || known->GetVersion() < story.v;
    // A version that is already in the cache is not fetched again; Init picks it up at the next
    // launch.
    if (isNewer && !IsStoryConfigDownloaded(story.id, story.v)) missing.push_back(story);
  }
  for (const StoryConfigInfoData& story : missing) co_await DownloadStoryConfig(story);
  downloadingStoryConfigVersion = 0;
}

Task StoryImagesCaching::DownloadStoryConfig(StoryConfigInfoData story) {
  while (!GameConstants::NetAvailable()) co_await Seconds(2);
  // Holding the pointer keeps the old bundle alive while the new one loads under the same name. If
  // the download fails or its record is refused, the old one is put back, and the story keeps its
  // pictures.
  auto before = Bundle::Find(GetConfigName(story.id));  // a new one takes its place
  BundleRequest bundle = RequestRecord(story);
  co_await bundle;
  if (auto record = TakeRecord(bundle, story.id)) {
    OnStoryConfigDownloadComplete->Raise(std::move(*record));
  } else if (before) {
    Bundle::Add(before);
  }
}

BundleRequest StoryImagesCaching::RequestRecord(const StoryConfigInfoData& story) {
  // 8 << 20 is 8,388,608, the upper limit for the size of a record's bundle.
  constexpr int64_t largest = 8 << 20;
  return BundleRequest::Download(GetConfigURL(story.id, story.v), story.v, story.digest, largest);
}

std::string StoryImagesCaching::GetConfigURL(int storyID, int version) {
  return fmt::format("{}/{}/live/story{}/configs/{}/{}", DynamicConstants::baseURL(),
                     DynamicConstants::platform, storyID, version, GetConfigName(storyID));
}

bool StoryImagesCaching::IsStoryConfigDownloaded(int storyID, int version) {
  // Address and version must be the same pair that RequestRecord uses, or a stored bundle would
  // count as absent.
  return BundleCache::IsCached(GetConfigURL(storyID, version), version);
}

// With its texts; and with chapters, unless the story is only announced.
static bool IsSound(const PersistantStoryConfig& record) {
  auto known = GameConstants::ResolveStoryConfig(record.ID);
  // An empty chapter list passes only while the catalogue knows no chapters of the story, so a
  // bare announcement can't take the chapters from a released one.
  bool isAnnounced = record.chapters.empty() && (!known || known->GetTotalChapters() == 0);
  // A part with no chapters spoils the whole record: {12, 0} is refused. The test for empty must
  // come first, as an empty range has no minimum.
  bool hasChapters = !record.chapters.empty() && std::ranges::min(record.chapters) > 0;
  return (hasChapters || isAnnounced) && Resources::Text(record.localization).has_value();
}

// What is refused is not kept, so that the one before it counts at the next launch.
std::optional<PersistantStoryConfig> StoryImagesCaching::TakeRecord(const BundleRequest& request,
                                                                    int storyID) {
  auto bundle = request.Get();
  // When nothing arrived there is nothing to reject, so no error is logged and the cache stays as
  // it is.
  if (!bundle) return std::nullopt;
  auto asset = bundle->Data<PersistantStoryConfigSO>(fmt::format("PersistantStoryConfig_{}", storyID));
  // The ID inside must match the one asked for, because the catalogue files a record under its own
  // ID and would otherwise change another story.
  if (asset && asset->persistantStoryConfig.ID == storyID && IsSound(asset->persistantStoryConfig))
    return std::move(asset->persistantStoryConfig);
  Log::Error("The record {} of story {} was rejected", bundle->version, storyID);
  bundle->Unload();
  BundleCache::Clear(bundle->Name(), bundle->version);
  return std::nullopt;
}

}  // namespace vym
