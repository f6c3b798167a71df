#include <gtest/gtest.h>

#include "Game.h"
#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/picture/Drawing.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;

// Whoever looks at one of these without doing anything looks at a still picture, however lively the screen
// below it is: a phone stays cool.
TEST(StillnessTest, WhereNothingMovesNothingIsDrawn) {
  Screen::Set({270, 480});
  Window window("test", Window::Kind::Hidden);
  Game game;
  game.SetScreen(Screen::Size());
  game.Launch();
  game.GoHome();
  for (const char* name : {"HiddenObjectsPopup", "OddManOutPopup", "SpotTheDifferencePopup",
                           "WordConnectPopup", "MissionsPopup", "SearchPopup", "AlsoPlayPromoPopup"}) {
    PopupManager::Instance().GetPopup(name)->Show();
    game.Run(3);
    int before = Drawing::Counted().changed;
    game.Run(1);
    EXPECT_EQ(Drawing::Counted().changed - before, 0) << name;
    PopupManager::Instance().CloseAllPopups();
  }
}
