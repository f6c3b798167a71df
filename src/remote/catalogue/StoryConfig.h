#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/picture/Sprite.h"
#include "engine/template/Template.h"
#include "remote/catalogue/PersistantStoryConfig.h"
#include "remote/values/OfferOrder.h"

namespace engine {
class Image;
}

namespace vym {

// A story of the catalogue. Whoever holds one sees the new record when a newer one arrives.
class StoryConfig {
 public:
  using STORY_TYPE = PersistantStoryConfig::STORY_TYPE;

  explicit StoryConfig(PersistantStoryConfig record) { Init(std::move(record)); }
  void Init(PersistantStoryConfig record) {
    persistantStoryConfig = std::make_shared<const PersistantStoryConfig>(std::move(record));
  }

  int GetStoryID() const { return persistantStoryConfig->ID; }
  int GetMinigameID() const { return persistantStoryConfig->mID; }
  int GetVersion() const { return persistantStoryConfig->version; }
  const std::string& GetViews() const { return persistantStoryConfig->views; }
  const std::string& GetStoryName() const { return persistantStoryConfig->name; }
  const std::string& GetAcronym() const { return persistantStoryConfig->acronym; }
  GameConfig::Categories GetGenre() const { return persistantStoryConfig->genre; }
  STORY_TYPE GetStoryType() const { return persistantStoryConfig->storyType; }
  bool IsChatStory() const { return GetStoryType() == STORY_TYPE::CHAT_STORY; }
  bool IsMiniStory() const { return GetStoryType() == STORY_TYPE::MINI_STORY; }
  bool HasFullscreenChars() const { return persistantStoryConfig->fullChars; }
  bool IsLargeCharacters() const { return persistantStoryConfig->LargeCharacters; }
  bool UseJPGBackgrounds() const { return persistantStoryConfig->UseJPGBackgrounds; }

  // Outfits, hair and offers.
  int GetDressOptionCount() const { return persistantStoryConfig->dresses; }
  int GetTotalDresses() const { return persistantStoryConfig->totalDresses; }
  int GetTotalDialogues() const { return persistantStoryConfig->totalDialogues; }
  const std::vector<int>& GetDressupChapters() const { return persistantStoryConfig->dressups; }
  bool HairOptionAvailable() const { return persistantStoryConfig->hair.has_value(); }
  std::vector<int> GetHairCostIndexes() const {
    return persistantStoryConfig->hair.value_or(std::vector<int>());
  }
  // The chapters that are sold together; none for most stories.
  std::optional<UnlockChaptersData> GetUnlockChaptersData() const;
  const std::string& GetHairData() const { return persistantStoryConfig->hairData; }
  const std::string& GetComboData() const { return persistantStoryConfig->comboData; }
  bool GetCheckDressupActivity() const { return persistantStoryConfig->checkDressupActivity; }
  bool HasProgressiveCoinUnlock() const { return true; }
  bool IsStoryIAPEnabled() const { return persistantStoryConfig->storyIAPEnabled; }
  bool IsMiniStoryIAPEnabled() const { return persistantStoryConfig->miniStoryIAPEnabled; }

  // Parts and chapters. Parts count from 0; the count is 0 for one that the story does not have.
  int GetNumberOfParts() const;
  int GetChapterCount(int part) const;
  int GetTotalChapters() const;
  const std::vector<ParallelTrackInfo>& GetParallelTrackInfo() const {
    return persistantStoryConfig->parallel;
  }
  // The track that the chapter being played belongs to; 0 for the main road.
  int GetBaseParallelLevel(int level) const;

  // Languages. A name is looked up in the language map first.
  const std::vector<std::string>& GetLanguagesAvailable() const { return persistantStoryConfig->languages; }
  bool IsLanguageAvailable(const std::string& language, bool isCode = false) const;
  const std::string& GetLocalizationAsset() const { return persistantStoryConfig->localization; }

  // Where texts and pictures of the story are read: what came with a downloaded record goes before what ships
  // under the same path.
  std::string PathOf(const std::string& asset) const;

  // Pictures, each the default one until the story has its own. Parts count from 1.
  engine::Sprite GetThumbnail() const;
  engine::Sprite GetBanner(int part) const;
  engine::Sprite GetIntroImage(int part) const;
  engine::Sprite GetImage(StoryAssetType type, int part) const;
  engine::Template GetIntroPrefab() const;

  // The same on a widget, which follows newer records from then on. Where the story has no such picture yet,
  // a placeholder stands.
  void SetThumbnail(engine::Image* image) const;
  void SetBanner(int part, engine::Image* image) const;
  // As wide as the screen of a phone, with room for words below; the banner where a story has none.
  void SetHero(int part, engine::Image* image) const;
  // Blurred: in a wide frame, with the rest of the frame filled.
  void SetIntroImage(int part, engine::Image* image, bool blur = false) const;
  static void ApplyImage(const engine::Sprite& picture, engine::Image* image, bool blur);

  // Content that is downloaded.
  bool IsDownloadable() const { return persistantStoryConfig->cloud; }
  const std::string& GetAssetBundleVersion() const { return persistantStoryConfig->abVersion; }
  bool HasValidAssetBundleVersion() const;
  std::string GetBuildType() const;  // "qc" for versions under test, else "live"
  const std::vector<int>& GetAssetBundleLevel() const { return persistantStoryConfig->abLevel; }
  engine::Color GetDownloadBGColor() const { return persistantStoryConfig->dBGColor; }
  engine::Color GetDownloadTextColor() const { return persistantStoryConfig->dTextColor; }
  engine::Color GetDownloadTitleColor() const { return persistantStoryConfig->dTitleColor; }

 private:
  // None when there is only the default one.
  engine::Sprite OwnImage(StoryAssetType type, int part) const;
  void Show(StoryAssetType type, int part, engine::Image* image, bool blur) const;
  void SetImage(engine::Image* image, StoryAssetType type, int part) const;

  std::shared_ptr<const PersistantStoryConfig> persistantStoryConfig;
};

}  // namespace vym
