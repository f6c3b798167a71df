#pragma once

#include <string>
#include <vector>

namespace flow {

// What a line of a story consists of; the numbers are stable.
enum class TokenType {
  Invalid,
  Words,
  BoldStart,
  BoldEnd,
  ItalicStart,
  ItalicEnd,
  ColorStart,
  ColorEnd,
  SizeStart,
  SizeEnd,
  Wait,
  WaitForInputNoClear,
  WaitForInputAndClear,
  WaitOnPunctuationStart,
  WaitOnPunctuationEnd,
  Clear,
  SpeedStart,
  SpeedEnd,
  Exit,
  Message,
  VerticalPunch,
  HorizontalPunch,
  Punch,
  Flash,
  Audio,
  AudioLoop,
  AudioPause,
  AudioStop,
  WaitForVoiceOver,
  Emoji
};

struct TextTagToken {
  TokenType type = TokenType::Invalid;
  std::vector<std::string> paramList;  // of words: the words
  bool operator==(const TextTagToken&) const = default;
};

// Cuts a line at its tags: "Wait{w=0.5} {b}here{/b}." A tag that nobody knows is logged and left out.
class TextTagParser {
 public:
  struct Piece {
    std::string text;  // of a tag with its braces
    bool isTag = false;
  };
  static std::vector<Piece> Cut(const std::string& storyText);
  static std::vector<TextTagToken> Tokenize(const std::string& storyText);
  static void AddWordsToken(std::vector<TextTagToken>& tokenList, const std::string& words);
  static void AddTagToken(std::vector<TextTagToken>& tokenList, const std::string& tagText);
  static std::vector<std::string> ExtractParameters(const std::string& input);
  // "{Once.|Twice.|Again.}": what stands there at this time, from 0; the last one stays.
  static std::string Vary(const std::string& storyText, int time);
  static bool Varies(const std::string& storyText);
  // For authors: every tag with its meaning.
  static std::string GetTagHelp();

  // Makes a text that a player typed safe to stand in a line: its braces and brackets are no tags.
  static std::string Literal(const std::string& typed);
};

}  // namespace flow
