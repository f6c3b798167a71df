#pragma once

namespace vym {

// Which stories have their content on this device. There are no downloads yet: all of it ships.
class AssetBundleDownloadHelper {
 public:
  // Other stories may be offered than before; after a launch, what was being downloaded begins anew.
  static void updateStoryNames(bool isLaunch) {}
  // Newer content may be offered than what is here.
  static void UpdateABDowndloadState() {}
};

}  // namespace vym
