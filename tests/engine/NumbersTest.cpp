#include "engine/text/Numbers.h"

#include <gtest/gtest.h>

#include "engine/text/Letters.h"

using namespace engine;

TEST(Numbers, TextsAreTheSameOnEveryDevice) {
  const std::pair<float, const char*> floats[] = {
      {0.5f, "0.5"}, {5, "5"}, {4.99f, "4.99"}, {12345678, "1.234568E+07"}, {0.00001f, "1E-05"}, {-0.f, "0"}};
  for (const auto& [value, text] : floats) EXPECT_EQ(Numbers::ToText(value), text);
  EXPECT_EQ(Numbers::ToText(0.1 + 0.2), "0.3");
  EXPECT_EQ(Numbers::ToText(123456789012.5), "123456789012.5");

  struct Case {
    double value;
    const char* format;
    const char* text;
  };
  for (const Case& c : std::initializer_list<Case>{{1234567, "n0", "1,234,567"},
                                                   {-1234, "n0", "-1,234"},
                                                   {999, "N0", "999"},
                                                   {7, "D2", "07"},
                                                   {7, "00", "07"},
                                                   {-7, "D2", "-07"},
                                                   {4.5, "F2", "4.50"},
                                                   {4.5, "0.###", "4.5"},
                                                   {0.0004, "0.###", "0"},
                                                   {-0.0004, "0.###", "0"},
                                                   {1234.5, "#,##0.00", "1,234.50"},
                                                   {15, "X2", "0F"},
                                                   {12, "nonsense", "12"}}) {
    EXPECT_EQ(Numbers::ToText(c.value, c.format), c.text) << c.format;
  }
}

TEST(Numbers, OnlyWholeTextsAreNumbers) {
  EXPECT_EQ(Numbers::ParseInt(" 42 "), 42);
  EXPECT_EQ(Numbers::ParseInt("+7"), 7);
  EXPECT_EQ(Numbers::ParseLong("-9007199254740993"), -9007199254740993);
  EXPECT_EQ(Numbers::ParseFloat("1,234.5"), 1234.5f);
  EXPECT_EQ(Numbers::ParseDouble("1E-05"), 1e-5);
  for (const char* text : {"", "4x", "4.0", "2147483648", "+-4", "0x10", "--1"}) {
    EXPECT_FALSE(Numbers::ParseInt(text)) << text;
  }
  for (const char* text : {"", ".", "1.2.3", "nan", "inf", "1e999"}) {
    EXPECT_FALSE(Numbers::ParseDouble(text)) << text;
  }
}

TEST(Numbers, HalvesGoToTheEvenNeighbour) {
  EXPECT_EQ(Numbers::Round(58.5), 58);
  EXPECT_EQ(Numbers::Round(59.5), 60);
  EXPECT_EQ(Numbers::Round(-0.5), 0);
  EXPECT_EQ(Numbers::Round(0.125, 2), 0.12);
}

TEST(Numbers, VersionsCompareByTheirParts) {
  EXPECT_LT(Numbers::CompareVersions("1.9", "1.10"), 0);
  EXPECT_GT(Numbers::CompareVersions("2", "1.99.99"), 0);
  EXPECT_EQ(Numbers::CompareVersions("1.2", "1.2.0"), 0);
  EXPECT_EQ(Numbers::CompareVersions("", "0"), 0);
}

TEST(Numbers, TablesMayHoldAnyText) {
  EXPECT_EQ(FormatText("{0}/{1:n0} {0:D2}", 3, 12000), "3/12,000 03");
  EXPECT_EQ(FormatText("{1} {0}", "Ana", 0.5f), "0.5 Ana");
  EXPECT_EQ(FormatText("{{{0}}}", 1), "{1}");
  for (const char* misspelt : {"{", "}", "{2}", "{x}", "{0", "100% {-1}", "{}"}) {
    EXPECT_EQ(FormatText(misspelt, 1), misspelt);
  }
}

TEST(Letters, TextsAreHandledByWholeCharacters) {
  EXPECT_EQ(Letters::Lower("TITEL ÜBER İ"), "titel über i̇");
  EXPECT_EQ(Letters::Upper("title straße"), "TITLE STRASSE");
  EXPECT_EQ(Letters::Title("ice CREAM"), "Ice Cream");
  // An accent that stands alone, and a family of three.
  std::string text = "ne\u0301e👨‍👩‍👧!";
  EXPECT_EQ(Letters::Count(text), 5u);
  EXPECT_EQ(Letters::Start(text, 2), "ne\u0301");
  EXPECT_EQ(Letters::Start(text, 4), "ne\u0301e👨‍👩‍👧");
  EXPECT_EQ(Letters::Start(text, 99), text);
  EXPECT_EQ(Letters::FromCodePoints(Letters::CodePoints(text)), text);
  EXPECT_EQ(Letters::Count("\xff\xfe"), 2u);
}

TEST(Letters, FormsComeBackAsTheyWere) {
  std::map<std::string, std::string> fields{{"a&b", "1 + 1 = 2"}, {"name", "Zoë%"}};
  EXPECT_EQ(Letters::WriteForm(fields), "a%26b=1+%2B+1+%3D+2&name=Zo%C3%AB%25");
  EXPECT_EQ(Letters::ReadForm(Letters::WriteForm(fields)), fields);
  EXPECT_EQ(Letters::FormDecode("50%+%zz%4"), "50% %zz%4");
}
