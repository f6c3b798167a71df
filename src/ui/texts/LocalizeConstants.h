#pragma once

#include <string>
#include <string_view>

#include "engine/tree/Ref.h"

namespace engine {
class Label;
}

namespace vym {

struct Place;

// What right-to-left texts need of a label, and the counters that each language words in its own way.
class LocalizeConstants {
 public:
  static bool ContainsArabic(std::string_view value);
  static bool ShouldApplyArabicLayout(std::string_view value);
  static void ApplyArabicDescriptionLayout(engine::Label* label, const std::string& value);
  static void SetDescription(engine::Label* label, const std::string& value);
  // For names and answers: in Arabic they stand in the middle, with their lines closer together.
  static void SetCentredText(engine::Label* label, const std::string& value);
  // Breaks a text that is already in display order into lines, from its last word on. The label measures.
  static std::string fixArabicSentenceWrap(engine::Label* label, const std::string& value);
  static bool isSentenceOverFlow(engine::Label* label, const std::string& reversedString,
                                 const std::string& nextword);

  // At most so many characters of a text in display order, and three dots. Words stay whole.
  static std::string Shortened(const std::string& text, size_t most);

  // As it is read, to be put into a longer text; that goes through Shaping::ForDisplay.
  static std::string Word(const std::string& key);
  // A key's text with its number, which are put in display order as a whole: "Part 2".
  static std::string Numbered(const std::string& key, const std::string& number);
  static std::string Numbered(const std::string& key, int number);
  static std::string ChapterNumber(int story, int chapter);  // "Chapter 3"; of a series "Episode 3"
  static std::string Per(const std::string& price, const std::string& period);  // "$2.99 / Week"
  // "Coming on Monday": the day in English, as records name it.
  static std::string ComingOn(const std::string& day);
  // Of a text with a place for a value: "New moves in {0}".
  static std::string Filled(const std::string& key, const std::string& value, const std::string& next = "");
  static std::string Filled(const std::string& key, int value);

  static std::string StoryLocalized(int story);  // its name
  static std::string ChapterLocalized();
  static std::string ChaptersLocalized();
  static std::string ChapterLocalized(int chapter, int whole);  // "Chapter 3 of 12"
  static std::string InGameChapterAndPartLocalized();
  static std::string NextInGameChapterAndPartLocalized(const Place& next);  // "Part 2: Chapter 1"
  static std::string RequiredMovesLocalized();
};

}  // namespace vym
