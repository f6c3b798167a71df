#include "ui/texts/LocalizeConstants.h"

#include "engine/template/FieldText.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "engine/text/Numbers.h"
#include "engine/text/Shaping.h"
#include "engine/tree/Node.h"
#include "state/GameConstants.h"
#include "state/Place.h"
#include "ui/MathUtil.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

namespace {

// Texts with numbers in them, whose digits are the same in every language.
std::string Shaped(const std::string& text) { return Shaping::ForDisplay(text, {.arabicDigits = false}); }

std::string PartAndChapter(int part, int chapter) {
  auto Word = LocalizeConstants::Word;
  return Shaped(fmt::format("{} {}: {} {}", Word("part"), part, Word("chapter"), chapter));
}

}  // namespace

bool LocalizeConstants::ContainsArabic(std::string_view value) {
  constexpr std::pair<char32_t, char32_t> blocks[] = {
      {0x0600, 0x06FF}, {0x0750, 0x077F}, {0x08A0, 0x08FF}, {0xFB50, 0xFDFF}, {0xFE70, 0xFEFF}};
  return std::ranges::any_of(Letters::CodePoints(value), [&](char32_t c) {
    return std::ranges::any_of(blocks, [c](auto block) { return block.first <= c && c <= block.second; });
  });
}

bool LocalizeConstants::ShouldApplyArabicLayout(std::string_view value) {
  return GameConstants::currentLanguage == "Arabic" && ContainsArabic(value);
}

void LocalizeConstants::ApplyArabicDescriptionLayout(Label* label, const std::string& value) {
  if (label && ShouldApplyArabicLayout(value)) label->SetLineSpacing(-1);
}

void LocalizeConstants::SetDescription(Label* label, const std::string& value) {
  ApplyArabicDescriptionLayout(label, value);
  label->SetText(value);
}

void LocalizeConstants::SetCentredText(Label* label, const std::string& value) {
  if (!label) return;
  bool arabic = GameConstants::currentLanguage == "Arabic";
  if (arabic) {
    label->SetLineSpacing(-1);
    label->SetAlign(Align::MiddleCenter);
  }
  label->SetText(arabic ? Shaping::ForDisplay(value) : value);
}

bool LocalizeConstants::isSentenceOverFlow(Label* label, const std::string& reversedString,
                                           const std::string& nextword) {
  label->SetText(reversedString + " " + nextword);
  return label->PreferredWidth() > label->node->Size().x;
}

std::string LocalizeConstants::fixArabicSentenceWrap(Label* label, const std::string& value) {
  std::string result, line;
  std::vector<std::string> words = SplitList(value, ' ');
  for (size_t i = words.size(); i-- > 0;) {
    if (isSentenceOverFlow(label, line, words[i])) {
      result = "\n" + result;
      line.clear();
    }
    line += " " + words[i];
    result = words[i] + " " + result;
  }
  return result;
}

// Languages without blanks are cut where they are. Arabic begins at the end.
std::string LocalizeConstants::Shortened(const std::string& text, size_t most) {
  constexpr size_t longestWord = 20;
  std::u32string letters = Letters::CodePoints(text);
  if (letters.size() <= most) return text;
  if (ShouldApplyArabicLayout(text)) {
    size_t first = letters.size() - most, blank = letters.find(U' ', first - 1);
    if (blank < first + longestWord) first = blank + 1;
    return "..." + Letters::FromCodePoints(letters.substr(first));
  }
  size_t blank = letters.rfind(U' ', most);
  if (blank != letters.npos && blank + longestWord > most) most = blank;
  while (most > 0 && std::u32string_view(U" ,;:").find(letters[most - 1]) != std::u32string_view::npos)
    --most;
  return Letters::FromCodePoints(letters.substr(0, most)) + "...";
}

std::string LocalizeConstants::Word(const std::string& key) {
  return TextLocalization::Get(key, false, false);
}

std::string LocalizeConstants::Numbered(const std::string& key, const std::string& number) {
  return Shaped(fmt::format("{} {}", Word(key), number));
}

std::string LocalizeConstants::Numbered(const std::string& key, int number) {
  return Numbered(key, MathUtil::FormatNumber(number));
}

std::string LocalizeConstants::ChapterNumber(int story, int chapter) {
  return Numbered(GameConstants::IsMicrodramaStory(story) ? "episode" : "chapter", chapter);
}

std::string LocalizeConstants::Per(const std::string& price, const std::string& period) {
  return Shaped(price + " " + Word(period));
}

std::string LocalizeConstants::ComingOn(const std::string& day) {
  std::string text = Word("coming_soon");
  Letters::Replace(text, "{day}", Word("day_" + Letters::Lower(day)));
  return Shaped(text);
}

std::string LocalizeConstants::Filled(const std::string& key, const std::string& value,
                                      const std::string& next) {
  return Shaped(FormatText(Word(key), value, next));
}

std::string LocalizeConstants::Filled(const std::string& key, int value) {
  return Filled(key, MathUtil::FormatNumber(value));
}

std::string LocalizeConstants::StoryLocalized(int story) {
  return TextLocalization::Get(fmt::format("story{}name", story));
}

std::string LocalizeConstants::ChapterLocalized() {
  return TextLocalization::Get(GameConstants::IsMicrodramaStory() ? "episode" : "chapter");
}

std::string LocalizeConstants::ChaptersLocalized() {
  return TextLocalization::Get(GameConstants::IsMicrodramaStory() ? "episodes" : "chapters");
}

std::string LocalizeConstants::ChapterLocalized(int chapter, int whole) {
  return Shaped(FormatText(Word("chapter_progress"), chapter, whole));
}

std::string LocalizeConstants::InGameChapterAndPartLocalized() {
  return PartAndChapter(GameConstants::currentPlayingStoryPart,
                        std::max(1, *GameConstants::currentChapterNumber));
}

std::string LocalizeConstants::NextInGameChapterAndPartLocalized(const Place& next) {
  return PartAndChapter(next.part, next.chapter);
}

std::string LocalizeConstants::RequiredMovesLocalized() {
  bool isEpisode = GameConstants::IsMicrodramaStory(Place::Topic().story);
  return Filled(isEpisode ? "out_of_move_text_episode" : "out_of_move_text_1", "1");
}

}  // namespace vym
