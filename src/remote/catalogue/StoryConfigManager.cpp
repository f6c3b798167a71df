/*
 * Builds the story catalogue at launch and keeps it current afterwards. For each story of the game
 * configuration, Init takes the shipped record or a cached download, whichever has the higher
 * version, then adds microdramas, loads texts and subscribes to finished downloads. Later records
 * replace the one inside the existing StoryConfig object, so shared holders see them. The list
 * keeps the order and the map gives each ID its index; since entries are not removed or moved, the
 * indices stay valid.
 */
#include "remote/catalogue/StoryConfigManager.h"

#include "engine/app/Log.h"
#include "engine/files/Resources.h"
#include "remote/catalogue/StoryImagesCaching.h"
#include "remote/downloads/AssetBundleDownloadHelper.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

PerLaunch<Event<int>> StoryConfigManager::onStoryConfigUpdate;

namespace {
struct BannerDataSO {
  BannerData bannerData;
  RECORD(bannerData)
};
}  // namespace

static constexpr std::string_view Folder = "ScriptableObjects/StoryConfig/PersistantStoryConfig";

// The newest that an earlier run has downloaded: until the announced one is there, the last one counts.
static std::optional<StoryConfigInfoData> Downloaded(StoryConfigInfoData announced) {
  constexpr int most = 50;  // versions back
  // With version 3 announced, this tries 3, 2 and 1 and returns the first in the cache. The digest
  // belongs to the announced version alone, so it is cleared before an older one is tried.
  for (int i = 0; i < most && announced.v > 0; ++i, --announced.v, announced.digest.clear()) {
    if (StoryImagesCaching::IsStoryConfigDownloaded(announced.id, announced.v)) return announced;
  }
  return std::nullopt;
}

Task StoryConfigManager::Init() {
  auto& catalogue = GameData::storyConfigManager;
  StoryConfigInfo downloadable = DynamicConstants::storyConfigInfo();
  for (int id : GameData::gameConfigManager->GetAllStories()) {
    auto record = ShippedRecord(id);
    for (const StoryConfigInfoData& announced : downloadable.storyConfigInfo) {
      if (announced.id != id) continue;
      // If TakeRecord refuses version 8, the search goes on from 7 with an empty digest and a new
      // limit of 50 steps.
      for (auto known = Downloaded(announced); known; known = Downloaded({id, known->v - 1})) {
        BundleRequest bundle = StoryImagesCaching::RequestRecord(*known);  // nothing is fetched now
        co_await bundle;
        auto downloaded = StoryImagesCaching::TakeRecord(bundle, id);
        if (!downloaded) continue;
        // On equal versions the shipped record stays. The bundle is then unloaded, as PathOf would
        // otherwise take pictures and texts from a download whose record is not used.
        bool isNewer = !record || record->version < downloaded->version;
        isNewer ? void(record = std::move(downloaded)) : bundle.Get()->Unload();
        // The first accepted record ends the search in either case, because what follows could
        // only be older.
        break;
      }
      break;
    }
    // A story with neither a shipped nor a downloaded record stays out of the catalogue, and
    // GetStoryConfig gives null for it.
    if (record) catalogue->AddStoryConfig(std::move(*record));
  }
  // This comes after the loop because adding a known ID does nothing: a microdrama that already
  // has a newer download keeps it.
  catalogue->EnsureLocalMicrodramaConfigs();
  catalogue->LoadStoryLocalization(GameConstants::GetLocalizationLanguageCode(GameConstants::currentLanguage),
                                   false);
  AssetBundleDownloadHelper::UpdateABDowndloadState();
  // Subscribing comes last, so no finished download is handled while the catalogue is still being
  // filled.
  StoryImagesCaching::OnStoryConfigDownloadComplete->Add(
      ActionWith<PersistantStoryConfig>::Free([](PersistantStoryConfig record) {
        GameData::storyConfigManager->OnStoryConfigDownloadComplete(record);
      }));
}

StoryConfigManager::Story StoryConfigManager::GetStoryConfig(int id) const {
  auto found = places.find(id);
  if (found != places.end()) return storyConfigs[found->second];
  Log::Info("StoryConfigManager GetStoryConfig is null For Story:{}", id);
  return nullptr;
}

void StoryConfigManager::AddStoryConfig(PersistantStoryConfig record) {
  // The size before the push is the index that the new story gets, so the map and the list must
  // change together. The ID is read before the record is moved away.
  if (places.try_emplace(record.ID, storyConfigs.size()).second) {
    storyConfigs.push_back(std::make_shared<StoryConfig>(std::move(record)));
  }
}

void StoryConfigManager::EnsureLocalMicrodramaConfigs() {
  for (PersistantStoryConfig& record : ShippedRecords()) {
    if (record.storyType == StoryConfig::STORY_TYPE::MICRODRAMA) AddStoryConfig(std::move(record));
  }
}

void StoryConfigManager::OnStoryConfigDownloadComplete(PersistantStoryConfig record) {
  int id = record.ID;
  // Remembered before the story is added, because it later tells LoadLocalization whether texts of
  // an earlier record may have to give way.
  bool isKnown = places.contains(id);
  if (!isKnown) {
    AddStoryConfig(std::move(record));
  } else if (storyConfigs[places[id]]->GetVersion() < record.version) {
    // The shared StoryConfig stays and only its record changes. References from getters such as
    // GetAcronym point into the old record, so they must not be kept across this call.
    storyConfigs[places[id]]->Init(std::move(record));
  } else {
    // A record that is not newer changes nothing: its bundle goes, so that PathOf doesn't read
    // from it, and listeners are not told.
    if (auto unused = Bundle::Find(StoryImagesCaching::GetConfigName(id))) unused->Unload();
    return;
  }
  std::string code = GameConstants::GetLocalizationLanguageCode(GameConstants::currentLanguage);
  // Texts are loaded before the event is raised, so that listeners who redraw find the new ones.
  LoadLocalization(*storyConfigs[places[id]], code, isKnown);
  AssetBundleDownloadHelper::UpdateABDowndloadState();
  onStoryConfigUpdate->Raise(id);
}

void StoryConfigManager::LoadLocalization(const StoryConfig& story, const std::string& code, bool _override) {
  if (!story.GetLocalizationAsset().empty()) {
    TextLocalization::Load(Resources::Text(story.PathOf(story.GetLocalizationAsset())), code, _override);
  }
}

void StoryConfigManager::LoadStoryLocalization(const std::string& code, bool _override) const {
  for (const auto& story : storyConfigs) LoadLocalization(*story, code, _override);
}

const BannerData& StoryConfigManager::GetBannerData() {
  return Resources::Shipped<BannerDataSO>("ScriptableObjects/android/BannerData").bannerData;
}

std::optional<PersistantStoryConfig> StoryConfigManager::ShippedRecord(int id) {
  auto asset =
      Resources::Data<PersistantStoryConfigSO>(fmt::format("{}/PersistantStoryConfig_{}", Folder, id));
  return asset ? std::optional(std::move(asset->persistantStoryConfig)) : std::nullopt;
}

std::vector<PersistantStoryConfig> StoryConfigManager::ShippedRecords() {
  std::vector<PersistantStoryConfig> records;
  for (const std::string& path : Resources::List(Folder, ".json")) {
    // A file that can't be read as a record is skipped and does not stop the others.
    if (auto asset = Resources::Data<PersistantStoryConfigSO>(path)) {
      records.push_back(std::move(asset->persistantStoryConfig));
    }
  }
  return records;
}

}  // namespace vym
