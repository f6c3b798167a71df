/*
 * Loads the emoji settings once, cleans them, and answers from them which stories show emoji as
 * pictures, which sprite stands for a sequence and which font to use. Shipped() runs Validate()
 * before it hands the settings out, and the text processor relies on that: it takes the first
 * entry that matches, so longer sequences must come first.
 */
#include "story/chats/StoryEmojiSettings.h"

#include <set>

#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"
#include "engine/template/FieldText.h"
#include "engine/text/Letters.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

const StoryEmojiSettings* StoryEmojiSettings::Shipped() {
  static constexpr const char* path = "StoryEmoji/StoryEmojiSettings";
  static PerLaunch<std::optional<StoryEmojiSettings>> shipped;
  static PerLaunch<bool> isRead;
  // The mark is set before the attempt, so a missing file is looked for and warned about once, not
  // at every call.
  if (!std::exchange(*isRead, true)) {
    *shipped = Resources::Data<StoryEmojiSettings>(path);
    if (!*shipped)
      Log::Warning("Story emoji settings were not found at Resources/{}; using legacy text.", path);
    if (*shipped) (*shipped)->Validate();
  }
  return *shipped && (*shipped)->ActiveSpriteAsset() ? &**shipped : nullptr;
}

void StoryEmojiSettings::Validate() {
  int warnings = 0;
  auto warn = [&](const std::string& message) {
    // Warnings past the twelfth are counted but not logged, so a badly broken file cannot flood
    // the log.
    if (warnings++ < MaximumWarningsPerValidation) Log::Warning("StoryEmojiSettings: {}", message);
  };
  SpriteSet sprites = ActiveSpriteAsset();
  if (minimumStoryIdExclusive < 0) warn("Minimum story ID cannot be negative.");
  if (!sprites) warn("No active sprite set is assigned.");

  std::vector<int> ids;
  for (size_t i = 0; i < exceptionStoryIds.size(); ++i) {
    int id = exceptionStoryIds[i];
    if (id < 0) {
      warn(fmt::format("Exception story ID at index {} is negative.", i));
    } else if (Contains(ids, id)) {
      warn(fmt::format("Duplicate exception story ID '{}'.", id));
    } else {
      ids.push_back(id);
    }
  }
  // Negative and repeated ids are gone: {158, -1, 158} becomes {158}.
  exceptionStoryIds = ids;

  std::vector<StoryEmojiEntry> usable;
  // Absent names are gathered for a single warning after the loop; known holds the accepted
  // sequences, so the first entry for a sequence wins.
  std::set<std::string> absent, known;
  for (size_t i = 0; i < emojiEntries.size(); ++i) {
    auto [sequence, name] = emojiEntries[i];
    name = std::string(Trim(name));
    if (sequence.empty()) {
      warn(fmt::format("Emoji entry at index {} has no Unicode sequence.", i));
    } else if (name.empty()) {
      warn(fmt::format("Emoji entry '{}' has no sprite name.", sequence));
    } else if (known.contains(sequence)) {
      warn(fmt::format("Duplicate emoji Unicode sequence '{}'.", sequence));
    } else {
      // Without a sprite set no name can be checked, and the entry stays as it is.
      if (sprites && !sprites.Has(name)) {
        absent.insert(name);
        name = std::string(Trim(missingEmojiSpriteName));
        // An entry whose sprite is absent takes the fallback picture, or is dropped when that is
        // absent too. A dropped sequence is not yet in known, so a later entry may still supply
        // it.
        if (name.empty() || !sprites.Has(name)) continue;
      }
      known.insert(sequence);
      usable.push_back({sequence, name});
    }
  }
  if (!absent.empty()) {
    warn(fmt::format("{} configured emoji sprites are absent; using '{}' when available.", absent.size(),
                     missingEmojiSpriteName));
  }
  // Size is in bytes. A thumbs-up takes 4 in UTF-8 and 8 with a skin tone; were the short one
  // tried first, the tone would be left behind in the text.
  std::ranges::stable_sort(usable, std::greater(),
                           [](const StoryEmojiEntry& entry) { return entry.unicodeSequence.size(); });
  emojiEntries = std::move(usable);
}

bool StoryEmojiSettings::IsStorySupported(int storyId) const {
  // Exceptions count even when the minimum rule is off. The minimum itself is excluded: with 100,
  // story 101 is supported and story 100 is not.
  return Contains(exceptionStoryIds, storyId) ||
         (enableMinimumStoryRule && minimumStoryIdExclusive < storyId);
}

std::optional<std::string> StoryEmojiSettings::TryGetSpriteName(std::string_view unicodeSequence) const {
  auto entry = std::ranges::find(emojiEntries, unicodeSequence, &StoryEmojiEntry::unicodeSequence);
  return entry == emojiEntries.end() ? std::nullopt : std::optional(entry->spriteName);
}

Font StoryEmojiSettings::GetFontAsset(Font legacyFont) const {
  const std::string& language = GameConstants::currentLanguage;
  bool wasAfacad = Letters::Lower(std::string(legacyFont.Name())).find("afacad") != std::string::npos;
  // The order is the priority: the first pair that applies and has a name wins. In Thai with no
  // Thai font set, a label in Afacad gets afacadFontAsset; when no name fits, the label keeps its
  // font.
  for (const auto& [applies, name] : {std::pair(language == "Arabic", &arabicFontAsset),
                                      {language == "Arabic", &arabicSourceFont},
                                      {language == "Thai", &thaiFontAsset},
                                      {wasAfacad, &afacadFontAsset},
                                      {true, &defaultFontAsset}}) {
    if (applies && !name->empty()) return Font::Named(*name);
  }
  return legacyFont;
}

std::string StoryEmojiTextProcessor::ReplaceSupportedEmoji(const std::string& sourceText,
                                                           const StoryEmojiSettings& settings) {
  std::string result;
  bool isInTag = false;
  for (size_t at = 0; at < sourceText.size();) {
    std::string_view rest = std::string_view(sourceText).substr(at);
    auto emoji = isInTag ? settings.emojiEntries.end()
                         : std::ranges::find_if(settings.emojiEntries, [rest](const StoryEmojiEntry& entry) {
                             // An empty sequence would match everywhere and never move the
                             // position on; Validate() removes such entries.
                             return rest.starts_with(entry.unicodeSequence);
                           });
    if (emoji != settings.emojiEntries.end()) {
      result += "{emoji=" + emoji->spriteName + "}";
      at += emoji->unicodeSequence.size();
      continue;
    }
    if (rest[0] == '{') isInTag = true;
    if (rest[0] == '}') isInTag = false;
    result += sourceText[at++];
  }
  return result;
}

}  // namespace vym
