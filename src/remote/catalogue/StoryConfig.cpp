/*
 * Answers questions about a story from its record and puts its pictures on widgets. OwnImage
 * chooses a path and PathOf turns it to the story's loaded bundle when the file is there. If that
 * gives no picture, GetImage returns the shared default sprite, while Show puts a placeholder
 * under the widget. The setters all end in Show, which also attaches the component that ties the
 * widget to this story, part and picture type.
 */
#include "remote/catalogue/StoryConfig.h"

#include <numeric>

#include "browse/home/DefaultThumbnailUI.h"
#include "browse/home/UpdateStoryIcon.h"
#include "engine/app/Contains.h"
#include "engine/files/Bundle.h"
#include "engine/files/Resources.h"
#include "engine/layout/Layout.h"
#include "engine/picture/Image.h"
#include "engine/text/Letters.h"
#include "remote/catalogue/StoryThumbnails.h"
#include "state/GameConstants.h"
#include "ui/IntroImageHolder.h"

using namespace engine;

namespace vym {

int StoryConfig::GetNumberOfParts() const {
  // A record without chapters, such as that of a story only announced, still counts as one part
  // with 0 chapters.
  return std::max<int>(1, int(persistantStoryConfig->chapters.size()));
}

int StoryConfig::GetChapterCount(int part) const {
  const auto& chapters = persistantStoryConfig->chapters;
  return part >= 0 && size_t(part) < chapters.size() ? chapters[size_t(part)] : 0;
}

int StoryConfig::GetTotalChapters() const {
  const auto& chapters = persistantStoryConfig->chapters;
  return std::accumulate(chapters.begin(), chapters.end(), 0);
}

int StoryConfig::GetBaseParallelLevel(int) const {
  int chapter = GameConstants::combinedChapterNumber();
  // The level passed in plays no role. Tracks are tried in record order, so a chapter listed in
  // two of them belongs to the first.
  for (const ParallelTrackInfo& track : persistantStoryConfig->parallel) {
    if (Contains(track.parallel, chapter)) return track.option;
  }
  return 0;
}

bool StoryConfig::IsLanguageAvailable(const std::string& language, bool isCode) const {
  // Only the name path lowers the case; a caller with isCode set must pass the code in lower case,
  // or it will not match.
  std::string code = isCode ? language : Letters::Lower(GameConstants::GetLocalizationLanguageCode(language));
  const auto& languages = persistantStoryConfig->languages;
  return Contains(languages, code);
}

bool StoryConfig::HasValidAssetBundleVersion() const {
  return GetAssetBundleVersion().find_first_not_of(" \t\r\n") != std::string::npos;
}

std::string StoryConfig::GetBuildType() const {
  // Only the very first character counts, in either case: "Q12" gives "qc", while " q12" with a
  // leading space gives "live".
  bool underTest = HasValidAssetBundleVersion() && std::tolower(GetAssetBundleVersion()[0]) == 'q';
  return underTest ? "qc" : "live";
}

std::optional<UnlockChaptersData> StoryConfig::GetUnlockChaptersData() const {
  return Resources::Data<UnlockChaptersData>(persistantStoryConfig->unlockChaptersData);
}

std::string StoryConfig::PathOf(const std::string& asset) const {
  // The bundle is looked up on each call, so paths change as soon as a newer record's bundle is
  // loaded or unloaded. Don't keep the result across such a change.
  auto own = Bundle::Find(StoryImagesCaching::GetConfigName(GetStoryID()));
  // The dot closes the file name, so that a search for "Story7-1" is not answered by
  // "Story7-12.png". An empty asset name must not reach the search, where it would be a bare dot.
  bool isThere = own && !asset.empty() && !own->List(asset + ".").empty();
  return isThere ? fmt::format("{}:{}", own->Name(), asset) : asset;
}

// --- Pictures

using AssetType = StoryAssetType;

// What the record names counts before what ships under the story's number.
Sprite StoryConfig::OwnImage(AssetType type, int part) const {
  auto picture = [this](const std::string& path) { return Sprite::FromPath(PathOf(path)); };
  if (type == AssetType::THUMBNAIL) return picture(persistantStoryConfig->thumbnail);
  // The record has no list of heroes, so their path always comes from the story number and part.
  if (type == AssetType::HERO)
    return picture(fmt::format("StoryIcons/Heroes/Story{}-{}", GetStoryID(), part));
  bool isBanner = type == AssetType::BANNER;
  const auto& named = isBanner ? persistantStoryConfig->banners : persistantStoryConfig->introImages;
  // Part 1 is named[0]. With two banners named, part 3 is not an error but falls through to the
  // numbered path "StoryBanner{ID}-3". Part 0 goes the same way.
  if (part >= 1 && size_t(part) <= named.size()) return picture(named[size_t(part) - 1]);
  return picture(isBanner ? fmt::format("StoryIcons/Banners/StoryBanner{}-{}", GetStoryID(), part)
                          : fmt::format("StoryIcons/Intro/Story{}-{}", GetStoryID(), part));
}

Sprite StoryConfig::GetImage(AssetType type, int part) const {
  Sprite own = OwnImage(type, part);
  return own ? own : StoryThumbnails::Shipped().GetDefaultImage(type);
}
Sprite StoryConfig::GetThumbnail() const { return GetImage(AssetType::THUMBNAIL, 1); }
Sprite StoryConfig::GetBanner(int part) const { return GetImage(AssetType::BANNER, part); }
Sprite StoryConfig::GetIntroImage(int part) const { return GetImage(AssetType::INTRO, part); }

Template StoryConfig::GetIntroPrefab() const {
  return Template::Find(fmt::format("StoryIcons/IntroPrefabs/Story{}", GetStoryID()));
}

void StoryConfig::SetThumbnail(Image* image) const { Show(AssetType::THUMBNAIL, 1, image, false); }
void StoryConfig::SetBanner(int part, Image* image) const { Show(AssetType::BANNER, part, image, false); }
void StoryConfig::SetHero(int part, Image* image) const {
  // The choice is made at this moment, and the chosen type is also what Show hands to
  // UpdateStoryIcon.
  Show(OwnImage(AssetType::HERO, part) ? AssetType::HERO : AssetType::BANNER, part, image, false);
}
void StoryConfig::SetIntroImage(int part, Image* image, bool blur) const {
  Show(AssetType::INTRO, part, image, blur);
}

void StoryConfig::Show(AssetType type, int part, Image* image, bool blur) const {
  if (Sprite own = OwnImage(type, part)) {
    // A placeholder from an earlier call would otherwise stay visible together with the real
    // picture.
    DefaultThumbnailUI::HideBelow(image);
    ApplyImage(own, image, blur);
  } else {
    SetImage(image, type, part);
  }
  // Done in both cases, since a widget that shows a placeholder is the one that waits for a newer
  // record. GetOrAdd keeps a single component on a widget that is reused for another story;
  // SetInfo then overwrites the former story.
  image->node->GetOrAdd<UpdateStoryIcon>()->SetInfo(GetStoryID(), image, part, type);
}

// The placeholder lies below all else that the widget holds.
void StoryConfig::SetImage(Image* image, AssetType type, int part) const {
  // Hidden ones are searched too, so a placeholder switched off earlier is used again instead of a
  // second one being made.
  auto* placeholder = image->node->GetBelow<DefaultThumbnailUI>(Hidden::Too);
  if (!placeholder) {
    placeholder = Template::Find(StoryThumbnails::Shipped().defaultThumbGO)
                      .Instantiate<DefaultThumbnailUI>(image->node);
  }
  if (!placeholder) return;
  placeholder->node->MoveToFirst();
  placeholder->SetInfo(GetStoryID(), image, part, type);
  placeholder->node->SetActive(true);
}

void StoryConfig::ApplyImage(const Sprite& picture, Image* image, bool blur) {
  auto* holder = image->node->GetBelow<IntroImageHolder>(Hidden::Too);
  if (!blur) {
    // The holder is left from an earlier blurred picture and would cover the plain one.
    if (holder) Destroy(holder->node);
    image->SetSprite(picture);
    return Layout::Changed(image->node);  // the next one has its faces elsewhere
  }
  // The first blurred call empties the widget's own sprite and leaves the drawing to a holder
  // below it. Later calls find that holder and only give it the new picture.
  if (!holder) {
    image->SetKeepAspect(false);
    image->SetSprite({});
    image->SetColor({1, 1, 1, 1});
    holder = Template::Find("UI/StorySelection/IntroImageHolder").Instantiate<IntroImageHolder>(image->node);
  }
  if (holder) holder->SetInfo(picture);
}

}  // namespace vym
