#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "engine/TestApp.h"
#include "engine/app/Screen.h"
#include "engine/files/DataFiles.h"
#include "engine/picture/Image.h"
#include "engine/text/Shaping.h"
#include "engine/tree/Scenes.h"
#include "ui/MathUtil.h"
#include "ui/SaveUtil.h"
#include "ui/SceneUtils.h"
#include "ui/fit/AdjustGridLayoutCellSize.h"
#include "ui/fit/DeviceUtils.h"
#include "ui/popups/RateBox.h"
#include "ui/texts/BidirectionalSupport.h"
#include "ui/texts/DateTimeUtil.h"

using namespace engine;
using namespace vym;

struct KeptText {
  std::string text;
  RECORD(text)
};

class UtilitiesTest : public testing::Test {
 protected:
  TestApp app;
};

TEST_F(UtilitiesTest, PricesAndCountsAreShort) {
  for (auto [number, text] :
       {std::pair{-5, "-5"}, {9999, "9,999"}, {10000, "10K"}, {999999, "999K"}, {1000000, "1M"}}) {
    EXPECT_EQ(MathUtil::FormatCompactNumber(number), text);
  }
  EXPECT_EQ(MathUtil::GetPreDiscountPrice(50, 2.5f), "5");
  EXPECT_EQ(MathUtil::GetPreDiscountPrice(30, 4.99f), "7.13");
  EXPECT_EQ(MathUtil::GetPreDiscountPrice(100, 3), " 0");
}

TEST_F(UtilitiesTest, EveryLanguageHasItsOwnSignsBetweenTheSameDigits) {
  for (auto [language, number, price, percent] : {std::tuple{"English", "2,500", "1.99", "25%"},
                                                  {"German", "2.500", "1,99", "25\u00a0%"},
                                                  {"Turkish", "2.500", "1,99", "%25"},
                                                  {"French", "2\u00a0500", "1,99", "25\u00a0%"},
                                                  {"Arabic", "2,500", "1.99", "25%"}}) {
    GameConstants::currentLanguage = std::string(language);
    EXPECT_EQ(MathUtil::FormatNumber(2500), number);
    EXPECT_EQ(MathUtil::FormatPrice(1.99f), price);
    EXPECT_EQ(MathUtil::FormatPercent(25), percent);
  }
  GameConstants::currentLanguage = std::string("English");
}

TEST_F(UtilitiesTest, AScreenIsAPhoneOrATablet) {
  Screen::Set({1080, 1920}, 400);
  EXPECT_EQ(DeviceUtils::GetDeviceType(), "Phone");
  Screen::Set({1536, 2048}, 264);
  EXPECT_EQ(DeviceUtils::GetDeviceType(), "TAB");
  Screen::Set({1080, 1920}, 0);
  EXPECT_TRUE(DeviceUtils::IsTablet());
}

TEST_F(UtilitiesTest, DatesAndRecordsAreKept) {
  EXPECT_EQ(DateTimeUtil::GetDate("never"), DateTimeUtil::MinUtc());
  EXPECT_LT(DateTimeUtil::GetTimeSpan("never", DateTime::UtcNow()), -1e300);
  DateTimeUtil::SaveDate("then", DateTime::FromUnix(5000));
  EXPECT_EQ(DateTimeUtil::GetTimeSpan("then", DateTime::FromUnix(8000)), 3);

  KeptText kept{std::string(300, 'x')}, read;
  EXPECT_FALSE(SaveUtil::LoadPersistentData(read, "a/b"));
  SaveUtil::SavePersistentData(kept, "a/b");
  ASSERT_TRUE(SaveUtil::LoadPersistentData(read, "a/b"));
  EXPECT_EQ(read.text, kept.text);
  std::string file = DataFiles::Read("a_b.bin").text;
  EXPECT_EQ(file.substr(17, 7), std::string("\6\1\0\0\0\xb7\2", 7)) << "a text of 311 bytes";
  EXPECT_EQ(file.back(), 11);
}

TEST_F(UtilitiesTest, TheTimePoolIsBelievedOnlyWhenItAnswersWell) {
  struct Row {
    unsigned char mode;
    uint32_t seconds;  // since 1900
    bool good;
  };
  for (const Row& row : {Row{4, 3960000000, true}, Row{3, 3960000000, false}, Row{4, 5, false}}) {
    int server = socket(AF_INET, SOCK_DGRAM, 0);
    sockaddr_in address{
        .sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
    socklen_t size = sizeof address;
    ASSERT_EQ(bind(server, reinterpret_cast<sockaddr*>(&address), size), 0);
    getsockname(server, reinterpret_cast<sockaddr*>(&address), &size);
    std::thread answering([&] {
      unsigned char packet[48];
      sockaddr_in who{};
      socklen_t length = sizeof who;
      recvfrom(server, packet, sizeof packet, 0, reinterpret_cast<sockaddr*>(&who), &length);
      packet[0] = row.mode;
      for (int i = 0; i < 4; ++i) packet[40 + i] = static_cast<unsigned char>(row.seconds >> (24 - 8 * i));
      packet[44] = 128;  // and a half
      sendto(server, packet, sizeof packet, 0, reinterpret_cast<sockaddr*>(&who), length);
    });
    auto time = DateTimeUtil::GetNetworkTime("127.0.0.1", std::to_string(ntohs(address.sin_port)));
    answering.join();
    close(server);
    EXPECT_EQ(time.has_value(), row.good);
    if (time) EXPECT_EQ(time->ToUnix(), (int64_t(row.seconds) - 2208988800) * 1000 + 500);
  }
}

TEST_F(UtilitiesTest, OnlyRightToLeftRunsAreShaped) {
  std::string arabic = "مرحبا", two = "مرحبا بك";
  for (auto [text, fixed] : {std::pair<std::string, std::string>{"", ""},
                             {"Plain {a_b}, text", "Plain {a_b}, text"},
                             {arabic + " Maya", Shaping::ForDisplay(arabic) + " Maya"},
                             {two, Shaping::ForDisplay(two)},
                             {arabic + "12", Shaping::ForDisplay(arabic) + "12"}}) {
    EXPECT_EQ(BidirectionalSupport::Fix(text), fixed) << text;
  }
}

TEST_F(UtilitiesTest, ASceneThatIsThereCallsBackOnce) {
  static PerLaunch<std::string> called;
  SceneUtils::LoadScene("First", ActionWith<std::string>::Free([](std::string scene) { *called += scene; }));
  app.Frames(2);
  Scenes::Load("First");
  app.Frames(2);
  EXPECT_EQ(*called, "First");
}

// Small components in templates, on the screens that they are for.
class ScreenFixTest : public testing::Test {
 protected:
  Node* Build(const std::string& xml, Vec2 screen = {1080, 1920}) {
    Screen::Set(screen);
    Node* canvas = Template::Parse("<Canvas match='0'>" + xml + "</Canvas>", "Test").Instantiate();
    app.Frames(8);
    return canvas->FindBelow("it");
  }
  TestApp app;
};

TEST_F(ScreenFixTest, LayoutsFollowTheScreen) {
  struct Row {
    const char* what;
    Vec2 screen;
    const char* xml;
    Vec2 (*value)(const Node*);
    Vec2 expected;
  };
  auto size = [](const Node* node) { return node->Size(); };
  auto scale = [](const Node* node) { return node->Scale(); };
  auto place = [](const Node* node) { return node->AnchoredPosition(); };
  const char* modes = R"(<SpecialOfferUIFix name='it'><set field='iPadMode'>{"SizeDelta": "900 600"}</set>
                         <set field='NormalMode'>{"SizeDelta": "700 500"}</set></SpecialOfferUIFix>)";
  const char* grid = R"(<GridGroup size='1000 900' columns='3' spacing='20'>
                        <also><AdjustGridLayoutCellSize layoutRect='.' aspectTurn='true' aspectRatio='1.5'/></also>
                        <Node name='it'/></GridGroup>)";
  const char* option = R"(<KeepInsideViewport name='it' size='300 100' at='410 0' side='Right'>
                          <Button size='300 100'/></KeepInsideViewport>)";
  const char* fitting = R"(<Node name='box' size='400 800'><ScaleUIToFitParent name='it' size='300 1000'
                           dir='HEIGHT' parent='box' updateOnAwake='true'/></Node>)";
  for (const Row& row : {
           Row{"tablet", {1536, 2048}, modes, size, {900, 600}},
           Row{"phone", {1080, 1920}, modes, size, {700, 500}},
           Row{"option beyond the edge", {1080, 1920}, option, place, {380, 0}},
           Row{"cells fill the width", {1080, 1920}, grid, size, {320, 480}},
           Row{"fits", {1080, 1920}, fitting, scale, {0.8f, 0.8f}},
       }) {
    Node* it = Build(row.xml, row.screen);
    ASSERT_TRUE(it) << row.what;
    if (auto* cells = it->GetAbove<AdjustGridLayoutCellSize>()) {
      cells->UpdateCellSize();
      app.Frames();
    }
    EXPECT_EQ(row.value(it), row.expected) << row.what;
  }
}

TEST_F(ScreenFixTest, APictureBlinksAsOftenAsItShould) {
  Node* it = Build(
      "<Image name='it'><also><ToggleRenderer Duration='1' Repeat='true' RepeatTime='3'/></also></Image>");
  std::string seen;
  for (int second = 0; second < 5; ++second) {
    seen += it->Get<Image>()->IsEnabled() ? "on " : "off ";
    app.Run(1);
  }
  EXPECT_EQ(seen, "on off on off off ");
}

TEST_F(ScreenFixTest, ARatingCanBeTakenBackByOneStar) {
  std::string stars;
  for (int i = 0; i < 5; ++i)
    stars += "<StarToggle name='starToggles'><Image name='frontPatch'/></StarToggle>";
  auto* box = Build("<RateBox name='it'>" + stars + "</RateBox>")->Get<RateSystem::RateBox>();
  auto lit = [&] {
    app.Run(2);
    return std::ranges::count_if(box->node->AllBelow<Image>(),
                                 [](Image* star) { return star->node->Scale().x == 1; });
  };
  box->SetStars(-1);
  box->OnStarTap(2);
  EXPECT_EQ(lit(), 3);
  box->SetStars(3);
  box->OnStarTap(0);
  EXPECT_EQ(lit(), 3);
  EXPECT_EQ(box->GetRate(), 3);
}

TEST_F(UtilitiesTest, WhatMakesRoomComesBackAfterTheLastNotice) {
  app.Put("Scenes/Notices.xml",
          "<Scene><Node name='offers'/><Node name='first' active='false'><also><MakesRoom "
          "hides='offers'/></also></Node>"
          "<Node name='second' active='false'><also><MakesRoom hides='offers'/></also></Node></Scene>");
  Scenes::Load("Notices");
  app.Frames(2);
  Node *first = Scenes::FindNode("first", Hidden::Too), *second = Scenes::FindNode("second", Hidden::Too);
  first->SetActive(true);
  second->SetActive(true);
  first->SetActive(false);
  EXPECT_FALSE(Scenes::FindNode("offers"));
  second->SetActive(false);
  EXPECT_TRUE(Scenes::FindNode("offers"));
}
