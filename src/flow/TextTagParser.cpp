#include "flow/TextTagParser.h"

#include <algorithm>

#include "engine/app/Log.h"
#include "engine/template/FieldText.h"

using namespace engine;

namespace flow {

namespace {

struct Tag {
  const char* text;
  TokenType type;
  enum { Whole, Start } match;
  const char* help;  // empty for a second form of the one above
};

// In the order in which they are tried.
constexpr Tag tags[] = {
    {"b", TokenType::BoldStart, Tag::Whole, "{b} Bold Text {/b}"},
    {"/b", TokenType::BoldEnd, Tag::Whole, ""},
    {"i", TokenType::ItalicStart, Tag::Whole, "{i} Italic Text {/i}"},
    {"/i", TokenType::ItalicEnd, Tag::Whole, ""},
    {"color=", TokenType::ColorStart, Tag::Start, "{color=red} Color Text (color){/color}"},
    {"/color", TokenType::ColorEnd, Tag::Whole, ""},
    {"size=", TokenType::SizeStart, Tag::Start, "{size=30} Text size {/size}"},
    {"/size", TokenType::SizeEnd, Tag::Whole, ""},
    {"wi", TokenType::WaitForInputNoClear, Tag::Whole, "{wi} Wait for input"},
    {"wc", TokenType::WaitForInputAndClear, Tag::Whole, "{wc} Wait for input and clear"},
    {"wvo", TokenType::WaitForVoiceOver, Tag::Whole, "{wvo} Wait for voice over line to complete"},
    {"wp=", TokenType::WaitOnPunctuationStart, Tag::Start,
     "{wp}, {wp=0.5} Wait on punctuation (seconds){/wp}"},
    {"wp", TokenType::WaitOnPunctuationStart, Tag::Whole, ""},
    {"/wp", TokenType::WaitOnPunctuationEnd, Tag::Whole, ""},
    {"w=", TokenType::Wait, Tag::Start, "{w}, {w=0.5} Wait (seconds)"},
    {"w", TokenType::Wait, Tag::Whole, ""},
    {"c", TokenType::Clear, Tag::Whole, "{c} Clear"},
    {"s=", TokenType::SpeedStart, Tag::Start, "{s}, {s=60} Writing speed (chars per sec){/s}"},
    {"s", TokenType::SpeedStart, Tag::Whole, ""},
    {"/s", TokenType::SpeedEnd, Tag::Whole, ""},
    {"x", TokenType::Exit, Tag::Whole, "{x} Exit, advance to the next command without waiting for input"},
    {"m=", TokenType::Message, Tag::Start, "{m=MessageName} Broadcast message"},
    {"emoji=", TokenType::Emoji, Tag::Start, "{emoji=SpriteName} Emoji"},
    {"vpunch", TokenType::VerticalPunch, Tag::Start,
     "{vpunch=10,0.5} Vertically punch screen (intensity,time)"},
    {"hpunch", TokenType::HorizontalPunch, Tag::Start,
     "{hpunch=10,0.5} Horizontally punch screen (intensity,time)"},
    {"punch", TokenType::Punch, Tag::Start, "{punch=10,0.5} Punch screen (intensity,time)"},
    {"flash", TokenType::Flash, Tag::Start, "{flash=0.5} Flash screen (duration)"},
    {"audio=", TokenType::Audio, Tag::Start, "{audio=AudioObjectName} Play Audio Once"},
    {"audioloop=", TokenType::AudioLoop, Tag::Start, "{audioloop=AudioObjectName} Play Audio Loop"},
    {"audiopause=", TokenType::AudioPause, Tag::Start, "{audiopause=AudioObjectName} Pause Audio"},
    {"audiostop=", TokenType::AudioStop, Tag::Start, "{audiostop=AudioObjectName} Stop Audio"},
};

bool IsEmojiName(const std::vector<std::string>& parameters) {
  return parameters.size() == 1 && !parameters[0].empty() &&
         std::ranges::all_of(parameters[0], [](unsigned char c) {
           return (c < 128 && std::isalnum(c)) ||
                  std::string_view("_. -").find(char(c)) != std::string_view::npos;
         });
}

constexpr const char* Blanks = " \t\r\n";
// Is never seen, and behind an opening brace or bracket says that it begins no tag.
constexpr std::string_view Joiner = "\u2060";

}  // namespace

std::vector<TextTagParser::Piece> TextTagParser::Cut(const std::string& storyText) {
  std::vector<Piece> pieces;
  size_t at = 0;
  for (size_t from = 0; (from = storyText.find('{', from)) != storyText.npos;) {
    if (storyText.compare(from + 1, Joiner.size(), Joiner) == 0) {
      ++from;
      continue;
    }
    size_t end = storyText.find('}', from);
    if (end == storyText.npos) break;
    if (from > at) pieces.push_back({storyText.substr(at, from - at)});
    pieces.push_back({storyText.substr(from, end + 1 - from), true});
    at = from = end + 1;
  }
  if (at < storyText.size()) pieces.push_back({storyText.substr(at)});
  return pieces;
}

std::vector<TextTagToken> TextTagParser::Tokenize(const std::string& storyText) {
  std::vector<TextTagToken> tokens;
  for (const Piece& piece : Cut(storyText)) {
    piece.isTag ? AddTagToken(tokens, piece.text) : AddWordsToken(tokens, piece.text);
  }
  for (size_t i = 1; i < tokens.size(); ++i) {
    bool cleared =
        tokens[i - 1].type == TokenType::Clear || tokens[i - 1].type == TokenType::WaitForInputAndClear;
    if (!cleared || tokens[i].type != TokenType::Words) continue;
    std::string& words = tokens[i].paramList[0];
    words.erase(0, words.find_first_not_of(Blanks));
  }
  return tokens;
}

void TextTagParser::AddWordsToken(std::vector<TextTagToken>& tokenList, const std::string& words) {
  tokenList.push_back({TokenType::Words, {words}});
}

void TextTagParser::AddTagToken(std::vector<TextTagToken>& tokenList, const std::string& tagText) {
  if (tagText.size() < 3 || tagText.front() != '{' || tagText.back() != '}') return;
  std::string tag = tagText.substr(1, tagText.size() - 2);
  std::vector<std::string> parameters = ExtractParameters(tag);
  for (const Tag& known : tags) {
    if (known.match == Tag::Whole ? tag != known.text : !tag.starts_with(known.text)) continue;
    if (known.type == TokenType::Emoji && !IsEmojiName(parameters)) continue;
    tokenList.push_back({known.type, std::move(parameters)});
    return;
  }
  Log::Warning("Invalid text tag {}", tag);
}

std::vector<std::string> TextTagParser::ExtractParameters(const std::string& input) {
  size_t equals = input.find('=');
  if (equals == input.npos) return {};
  std::vector<std::string> parameters = SplitList(std::string_view(input).substr(equals + 1), ',');
  if (parameters.empty()) parameters.emplace_back();  // one that is empty
  return parameters;
}

bool TextTagParser::Varies(const std::string& storyText) {
  return std::ranges::any_of(Cut(storyText), [](const Piece& piece) {
    return piece.isTag && piece.text.find('|') != piece.text.npos;
  });
}

std::string TextTagParser::Vary(const std::string& storyText, int time) {
  std::string text;
  for (const Piece& piece : Cut(storyText)) {
    if (!piece.isTag || piece.text.find('|') == piece.text.npos) {
      text += piece.text;
      continue;
    }
    auto texts = SplitList(std::string_view(piece.text).substr(1, piece.text.size() - 2), '|');
    text += texts[std::min(size_t(time), texts.size() - 1)];
  }
  return text;
}

std::string TextTagParser::GetTagHelp() {
  std::string help;
  for (const Tag& tag : tags) {
    if (*tag.help) help += std::string("\t") + tag.help + "\n";
  }
  return help + "\t{$VarName} Substitute variable";
}

std::string TextTagParser::Literal(const std::string& typed) {
  std::string literal;
  for (char c : typed) {
    literal += c;
    if (c == '{' || c == '<') literal += Joiner;
  }
  return literal;
}

}  // namespace flow
