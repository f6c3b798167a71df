/*
 * Checks how a story line is cut into words and tags, with a warning for each bad tag, and that
 * the parser's help names each kind of tag in a form the parser itself accepts.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/app/Log.h"
#include "flow/TextTagParser.h"

using namespace flow;

TEST(TextTags, CutALineIntoWordsAndSigns) {
  using T = TokenType;
  struct Case {
    const char* line;
    std::vector<TextTagToken> tokens;
    int warnings = 0;
  };
  for (const Case& c : {
           Case{"Hello {wc}   World",
                {{T::Words, {"Hello "}}, {T::WaitForInputAndClear, {}}, {T::Words, {"World"}}}},
           Case{"{emoji=heart_1}", {{T::Emoji, {"heart_1"}}}},
           Case{"{emoji=}{emoji=a,b}{emoji=a/b}{nonsense}", {}, 4},
           Case{"{}open {brace", {{T::Words, {"open {brace"}}}},
           Case{"{vpunch=10, 0.5}{w}{wp=2}",
                {{T::VerticalPunch, {"10", "0.5"}}, {T::Wait, {}}, {T::WaitOnPunctuationStart, {"2"}}}},
           Case{"{size=}x{/size}", {{T::SizeStart, {""}}, {T::Words, {"x"}}, {T::SizeEnd, {}}}},
       }) {
    // The log counts on from earlier lines, so only the difference belongs to this one.
    int before = engine::Log::Count(engine::Log::Level::Warning);
    EXPECT_EQ(TextTagParser::Tokenize(c.line), c.tokens) << c.line;
    EXPECT_EQ(engine::Log::Count(engine::Log::Level::Warning) - before, c.warnings) << c.line;
  }
}

// The last line of the help names what a flowchart puts in before.
TEST(TextTags, AreAllNamedByTheirHelpAsTheyAreWritten) {
  std::string help = TextTagParser::GetTagHelp();
  int before = engine::Log::Count(engine::Log::Level::Warning);
  std::set<TokenType> named;
  for (const TextTagToken& token : TextTagParser::Tokenize(help.substr(0, help.rfind('\n')))) {
    named.insert(token.type);
  }
  EXPECT_EQ(engine::Log::Count(engine::Log::Level::Warning), before);
  // Emoji's number serves as the count, which holds while Invalid is 0 and Emoji comes last. A
  // type added behind it must take its place here.
  EXPECT_EQ(named.size(), size_t(TokenType::Emoji)) << "all but Invalid";
}
