#include "chapter/end/EndScreenPromo.h"

#include <gtest/gtest.h>

#include "Game.h"
#include "PromotedGames.h"
#include "browse/home/PromoImageHead.h"
#include "chapter/end/NextChapterDetails.h"
#include "economy/offers/IapPromo.h"
#include "engine/files/Record.h"
#include "engine/tree/Scenes.h"

using namespace engine;
using namespace vym;

// Ten visits, and the offers that stand there; "g" for another game, "-" where nothing does.
static std::string OffersOfTenVisits(const std::string& slots, int otherGames = 0) {
  Game game;
  game.Launch();
  game.Announce({{"endscreen_promo", slots}, {"also_play", PromotedGames(otherGames)}});
  game.WaitFor("IntroScreen");
  std::string seen;
  for (int visit = 0; visit < 10; ++visit) {
    Scenes::Load("ChapterEndScreen");
    game.Run(0.5);
    auto* card = Scenes::Find<IapPromo>();
    seen += card ? card->Product()->ID.back() : Scenes::Find<PromoImageHead>() ? 'g' : '-';
  }
  return seen;
}

TEST(EndScreenPromoTest, EachVisitShowsTheNextSlotThatHasSomethingToShow) {
  auto offer = [](const char* name) { return Json{{"type", "iap"}, {"name", name}, {"iap", ""}}; };
  Json none{{"type", "alsoplay"}, {"name", "0"}, {"iap", ""}}, pack = offer("get_ridof_ads");
  pack["iap"] = "coin_pack_5";
  Json seven{{"1", offer("spoffer1")},
             {"2", offer("spoffer2")},
             {"3", offer("spoffer3")},
             {"4", offer("spoffer7")},
             {"5", pack},
             {"6", offer("spoffer2")},
             {"7", offer("spoffer3")}};
  struct {
    Json slots;
    const char* seen;
  } rows[] = {{seven, "1234523123"},
              {{{"1", none}, {"2", offer("spoffer2")}, {"3", offer("unknown")}}, "2222222222"},
              {{{"1", none}, {"2", none}}, "----------"},
              {Json::object(), "----------"},
              {"not a list", "3421342134"}};  // so the one that ships, without other games
  for (auto& row : rows) EXPECT_EQ(OffersOfTenVisits(row.slots.dump()), row.seen) << row.slots;
}

TEST(EndScreenPromoTest, AnotherGameOfOursHasItsTurn) {
  Json slots{{"1", {{"type", "alsoplay"}, {"name", "0"}, {"iap", ""}}},
             {"2", {{"type", "alsoplay"}, {"name", "1"}, {"iap", ""}}},
             {"3", {{"type", "iap"}, {"name", "spoffer2"}, {"iap", ""}}}};
  EXPECT_EQ(OffersOfTenVisits(slots.dump(), 1), "g2g2g2g2g2");
}

TEST(NextChapterDetailsTest, ALongDescriptionIsCut) {
  std::string whole(65, 'a');
  EXPECT_EQ(NextChapterDetails::Shortened(whole), whole);
  EXPECT_EQ(NextChapterDetails::Shortened(whole + "b"), whole + "...");
  std::string words(60, 'a');
  EXPECT_EQ(NextChapterDetails::Shortened(words + " question"), words + "...");
}
