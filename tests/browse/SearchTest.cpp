#include <gtest/gtest.h>

#include <chrono>

#include "Game.h"
#include "browse/home/StoryShelf.h"
#include "browse/search/SearchPopup.h"
#include "browse/search/SearchStoryBlock.h"
#include "chapter/play/BegunChapter.h"
#include "engine/app/Contains.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/TextField.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/texts/LanguageMap.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using namespace vym;
using Stories = std::vector<int>;

TEST(SearchIndex, FindsWhatEachTypedWordBegins) {
  SearchManager index;
  index.Init(
      "id,title,weight,tags\r\n"
      "1,,1,Romance,Sea,Love triangle,mask\r\n"
      "2,,5,Royal,Sea,Night\r\n"
      "3,,5,Drama,Sea,Night\r\n"
      "x,,5,No,Number,Here\r\n"
      "4,,5,Short\r\n\r\n");
  const std::pair<const char*, Stories> queries[] = {
      {"ro", {2, 1}}, {"RO ma", {1}},   {"sea", {2, 3, 1}}, {"sea ", {2, 3, 1}}, {"love tri", {}},
      {"love", {1}},  {"triangle", {}}, {"number", {}},     {"short", {}},       {"", {}}};
  for (const auto& [query, found] : queries) EXPECT_EQ(index.Search(query), found) << query;
  EXPECT_EQ(index.Tags(1), (std::vector<std::string>{"Romance", "Sea", "Love triangle"}));
  EXPECT_TRUE(index.Tags(9).empty());
}

TEST(SearchIndex, AnswersWithinAFrameWithThousandsOfStories) {
  std::string table = "header\n";
  for (int story = 1; story <= 2000; ++story) {
    table += std::to_string(story) + ",,1";
    for (int word = 0; word < 30; ++word) table += ",word" + std::to_string(story * 31 + word);
    table += "\n";
  }
  SearchManager index;
  index.Init(table);
  // The best of some: other programs may run meanwhile.
  auto best = std::chrono::steady_clock::duration::max();
  for (int i = 0; i < 10; ++i) {
    auto start = std::chrono::steady_clock::now();
    EXPECT_FALSE(index.Search("w word6 word62").empty());
    best = std::min(best, std::chrono::steady_clock::now() - start);
  }
  EXPECT_LT(best, std::chrono::milliseconds(16));
}

struct SearchTest : testing::Test {
  SearchTest() {
    game.Launch();
    game.GoHome();
    while (!Game::OpenPopups().empty()) game.Back();
  }
  void Search(const std::string& text) {
    game.Tap("inputField");
    game.Type(text);
  }
  static std::string Typed() { return Scenes::Find<SearchPopup>()->node->GetBelow<TextField>()->Text(); }
  static bool IsSeen(const std::string& text) { return Contains(Game::Texts(), text); }

  Game game;
};

TEST_F(SearchTest, ShowsStoriesWhileOneTypes) {
  game.Tap("search");
  EXPECT_TRUE(IsSeen("Picked for you"));
  Search("Étoi,-");
  EXPECT_EQ(Typed(), "Étoi") << "commas are not typed";
  EXPECT_TRUE(IsSeen("What we found")) << "the title in French";
  game.Tap("Slow burn");
  EXPECT_EQ(Typed(), "Slow burn");
  EXPECT_TRUE(IsSeen("What we found"));
  EXPECT_TRUE(IsSeen("The Letter at Number Nine"));
}

TEST_F(SearchTest, KnowsThePlayersLanguage) {
  struct {
    const char *language, *text;
    int first;
  } typed[] = {{"German", "stérne", 12},  {"Russian", "ЗВЁЗД", 12},   {"Arabic", "رسالة", 155},
               {"Japanese", "地図", 161}, {"German", "Liebe", 155},   {"Thai", "ความรัก", 155},
               {"French", "l'art", 168},  {"Malay", "rama-rama", 164}};
  for (auto [language, text, first] : typed) {
    game.SetLanguage(language);
    SearchManager index;
    index.Init();
    Stories found = index.Search(text);
    EXPECT_EQ(found.empty() ? 0 : found[0], first) << text;
  }
}

// Genres are found by the words that home calls them, and what can be read stands first.
TEST_F(SearchTest, KnowsGenresInEveryLanguage) {
  SearchManager index;
  index.Init();
  for (const LanguageData& known : LanguageMap::Shipped().languageData) {
    GameConstants::ChangeLanguage(known.language);
    for (auto genre : GameData::gameConfigManager->gameConfig().categoryListOrder) {
      std::string name = TextLocalization::Get(StoryShelf::KeyOf(genre), false, false);
      Stories found = index.Search(name);
      for (int story : StoryShelf::Of(genre).stories)
        EXPECT_TRUE(Contains(found, story)) << name << " " << story;
      EXPECT_TRUE(std::ranges::is_partitioned(found, &StoryShelf::IsReadable)) << name;
    }
  }
}

TEST_F(SearchTest, StoriesThatAreNotOutHaveAClock) {
  game.Tap("search");
  for (auto [text, isAnnounced] : {std::pair{"goat", true}, {"lighthouse", false}}) {
    Scenes::Find<SearchPopup>()->OnTagTap(text);
    EXPECT_EQ(Scenes::Find<SearchStoryBlock>()->node->FindBelow("announced")->IsActive(), isAnnounced);
  }
}

TEST_F(SearchTest, IsThereAgainUntilItIsClosed) {
  game.Tap("search");
  Search("sea");
  game.Tap("Salt and Stars");
  EXPECT_EQ(*SearchPopup::searchedKey, "sea");
  while (Game::OpenPopups().back() != "SearchPopup") game.Back();
  game.Back();
  EXPECT_EQ(*SearchPopup::searchedKey, "");
  EXPECT_FALSE(SearchPopup::canShowSearch);
  game.Tap("search");
  Search("sea");
  game.Tap("Salt and Stars");
  BegunChapter::KeepBooks({12, 1, 1});
  EXPECT_FALSE(SearchPopup::canShowSearch) << "who has found something to read";
}
