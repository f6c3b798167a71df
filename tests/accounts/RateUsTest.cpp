#include <gtest/gtest.h>

#include "Game.h"
#include "accounts/AppRequestReview.h"
#include "accounts/popups/RateUsPopupScript.h"
#include "engine/app/Settings.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Button.h"
#include "services/Links.h"
#include "services/Reviews.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
using Review = AppRequestReview;

// Each way through our own question. "now" and "later" are its buttons; the sheet is the platform's.
TEST(RateUs, GoesOnOnceHoweverItIsAnswered) {
  struct {
    const char *what, *tap, *service;
    bool online, hasRated, isOver;
    size_t pagesOpened;
  } cases[] = {{"rated", "yes", "", true, true, true, 0},
               {"there is no sheet: the store's page", "yes", "fail", true, true, true, 1},
               {"offline it stays", "yes", "", false, false, false, 0},
               {"later", "no", "", true, false, true, 0},
               {"the back key", "", "", true, false, true, 0}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    Game game;
    game.Launch();
    game.GoHome();
    Settings::Set("service.review", c.service);
    int over = 0;
    auto* listener = Node::Create("listener")->Add<RateUsScript>();
    Review::OnRateUsPopupClose->Add({listener, [&over] { ++over; }});
    listener->checkForInAppRateing();
    game.SetNetwork(c.online);
    game.Run(1);
    *c.tap ? game.Tap(c.tap) : game.Back();
    game.Run(0.5);
    if (Scenes::Find<services::ReviewSheet>()) {
      EXPECT_EQ(over, 0);
      auto* done = Scenes::FindNode("done")->Need<Button>();
      EXPECT_FALSE(done->IsUsable());  // without a star
      game.Tap("starToggles");
      EXPECT_TRUE(done->IsUsable());
      game.Back();
      game.Run(0.5);
    }
    EXPECT_EQ(over, int(c.isOver));
    EXPECT_EQ(PopupManager::Instance().GetPopupOfType<RateUsPopupScript>() == nullptr, c.isOver);
    EXPECT_EQ(Review::hasRated, c.hasRated);
    EXPECT_EQ(Review::RateUsAttempt, c.isOver ? 2 : 1);
    EXPECT_EQ(services::Links::opened->size(), c.pagesOpened);
  }
}
