#pragma once

namespace vym {

struct Place;

// Which content of stories is on this device.
class AssetBundleDownloadHelper {
 public:
  // All that the chapter shows and plays.
  static bool IsHere(const Place& chapter);
  static bool IsLoaded(const Place& chapter);
  // Content that came whole can still be the wrong one: without the story's scene, or this chapter. Then it
  // goes, and is downloaded anew.
  static bool IsTheRightOne(const Place& chapter);

  // For what a story may bring.
  static bool HasRoom();

  // Newer content may be offered than what is here: then that goes, and is downloaded when it is needed.
  static void UpdateABDowndloadState();
  static void ResetStoryDownloadState(int story);

  // Out of memory, all but those of this story.
  static void UnloadUnusedAssetBundles(int story = 0);
};

}  // namespace vym
