#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "accounts/SocialManager.h"
#include "ads/AdPlacements.h"
#include "browse/opening/DynamicUnlockAllData.h"
#include "engine/picture/Geometry.h"
#include "remote/catalogue/StoryConfig.h"
#include "state/Place.h"
#include "state/SavedRecords.h"
#include "state/SavedValues.h"
#include "state/SessionState.h"

namespace vym {

// The state that the whole game shares. What it keeps stands in its bases: of this run in SessionState, of
// the save stores in SavedValues and SavedRecords, where the reader stands in PlaceValues, the names of ads
// in AdPlacements. What is worked out from that stands here. Story -1 means the one being played.
class GameConstants : public SessionState,
                      public SavedValues,
                      public SavedRecords,
                      public PlaceValues,
                      public AdPlacements {
  using StoryRef = std::shared_ptr<const StoryConfig>;

 public:
  static constexpr const char* MicrodramaPlayScene = "MicrodramaEpisode";

  // The catalogue's entry, or else the record that ships with the game.
  static StoryRef ResolveStoryConfig(int story);
  static StoryRef GetStoryConfig(int story = -1);
  static StoryRef GetCurrentStoryConfig() { return GetStoryConfig(); }
  static bool IsMicrodramaStory(int story = -1);
  static bool IsChatStory(int story = -1);
  static std::optional<DynamicUnlockAllStoryData> GetDynamicUnlockAllStoryData(int story);

  // Combined chapter numbers go on counting in part 2 where part 1 ends.
  static int combinedChapterNumber();
  static int GetCombinedChapterNumber(int story, int part, int chapter);
  static int GetCombinedChapterNumber(int part, int chapter);
  static int GetCombinedChapterNumber(int part);
  static int numberofChapters();
  static bool isLastChapterOfPart1();
  static float GetChapterListAnchor(int chapter) { return float(chapter - 1) * 350; }
  static std::string GetCurrentChatSaveDataID();
  static std::string GetLastPlayedContentName();

  static std::string getStoryName(int story = -1);
  static std::string GetGenreDisplayKey(const StoryRef& config);
  static std::string GetHintKey(bool random);
  static std::string GetInputName(bool isMale);
  static bool isDefaultName(const std::string& name, bool isMale);
  static std::string ImageOptionPrefabName();
  static std::string DialogueOptionPrefabName();
  // The outfit screen leads on to the hair.
  static bool GetDressupToHair(int story);
  static std::string GetPlatformFolder() { return "android"; }
  // As events name where the player signs in; empty for the others.
  static std::string GetPlatformName(SocialManager::Type platformType);

  static std::string ActiveSceneName();
  static std::string GetStoryPlaySceneName(int story = -1);
  static int StoryOfScene(const std::string& scene);  // 0: it is no chapter's
  static bool IsStoryPlayScene(const std::string& scene = "");
  static std::string GetDownloadScene(int story);
  static bool IsDownloadScreen();

  // Where a character stands on the stage while it is dressed; a negative scale mirrors it.
  static engine::Vec2 GetDressUpPos();
  static engine::Vec2 GetDressupOptionPosition();
  static engine::Vec2 GetDressUpScale() { return {-0.35f, 0.35f}; }
  static engine::Vec2 GetDressUOptionpScale() { return {-0.35f, 0.35f}; }
  static engine::Vec2 GetCharacterScale() { return {0.35f, 0.35f}; }
  static engine::Vec2 GetCharacterPos() { return {0.95f, -1.3f}; }

  // The first language of a launch; ChangeLanguage switches while the game runs.
  static void SetLanguage(const std::string& language);
  static void ChangeLanguage(const std::string& language);
  static void LoadLocalization(const std::string& path, const std::string& language);
  static std::string GetLocalizationLanguageCode(const std::string& language);

  static bool NetAvailable();
  // Tells the player when there is no network.
  static bool isNetConnected(const std::string& source, const std::string& button = "");
  static void CloseNoInternet();

  // The screens with a paid option that were seen in this chapter, each once.
  static void SetPurchaseOptionScreenCount(const std::string& id);
  static const std::vector<std::string>& GetPurchaseOptionScreenCount() { return *purchaseOptionScreens; }
  static void ResetPurchaseOptionScreenCount() { purchaseOptionScreens->clear(); }

  static bool IsFeatureUpdate();
  static constexpr bool isLoginEnabled() { return true; }
  static constexpr bool GetStoryAdsStatus(int story) { return true; }

 private:
  static inline engine::PerLaunch<std::vector<std::string>> purchaseOptionScreens;
  static inline engine::PerLaunch<int> HintIndex{0};
};

}  // namespace vym
