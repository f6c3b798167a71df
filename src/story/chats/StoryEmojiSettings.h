#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/files/Record.h"
#include "engine/picture/SpriteSet.h"
#include "engine/text/Font.h"

namespace vym {

// One emoji as authors type it, perhaps several characters, and the picture that stands for it.
struct StoryEmojiEntry {
  std::string unicodeSequence, spriteName;
  RECORD(unicodeSequence, spriteName)
};

// Which stories show emoji as pictures, which pictures those are, and in which typeface the text around them
// stands.
struct StoryEmojiSettings {
  static constexpr int MaximumWarningsPerValidation = 12;

  // As it ships, checked; null when it is missing or has no pictures.
  static const StoryEmojiSettings* Shipped();

  bool IsStorySupported(int storyId) const;
  engine::Font GetFontAsset(engine::Font legacyFont) const;
  engine::SpriteSet ActiveSpriteAsset() const { return engine::SpriteSet::FromPath(activeSpriteAsset); }
  std::optional<std::string> TryGetSpriteName(std::string_view unicodeSequence) const;
  // Leaves only what can be used, the longest sequence first, and tells what is wrong with the rest.
  void Validate();

  bool enableMinimumStoryRule = false;
  int minimumStoryIdExclusive = 0;
  std::vector<int> exceptionStoryIds{158};
  std::string activeSpriteAsset, defaultFontAsset, thaiFontAsset, arabicFontAsset;
  std::string arabicSourceFont;  // when there is no arabicFontAsset
  std::string afacadFontAsset;   // for texts that stood in a font of this name
  std::string missingEmojiSpriteName = ".notdef";
  std::vector<StoryEmojiEntry> emojiEntries;
  RECORD(enableMinimumStoryRule, minimumStoryIdExclusive, exceptionStoryIds, activeSpriteAsset,
         defaultFontAsset, thaiFontAsset, arabicFontAsset, arabicSourceFont, afacadFontAsset,
         missingEmojiSpriteName, emojiEntries)
};

class StoryEmojiTextProcessor {
 public:
  // Puts a tag in the place of each emoji; what stands in tags already stays.
  static std::string ReplaceSupportedEmoji(const std::string& sourceText, const StoryEmojiSettings& settings);
};

}  // namespace vym
