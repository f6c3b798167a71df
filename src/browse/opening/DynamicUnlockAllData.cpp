#include "browse/opening/DynamicUnlockAllData.h"

#include "engine/files/BundleCache.h"
#include "remote/values/DynamicConstants.h"

namespace vym {

std::string DynamicUnlockAllStoryData::GetDownloadURL() const {
  return fmt::format("{0}/{1}/{2}/story{3}/unlockallstorydata/{4}/unlockallstorydata_{3}",
                     DynamicConstants::baseURL(), DynamicConstants::platform, buildType, storyID, version);
}

bool DynamicUnlockAllStoryData::IsDownloaded() const {
  return engine::BundleCache::IsCached(GetDownloadURL(), version);
}

}  // namespace vym
