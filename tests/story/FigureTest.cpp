#include <gtest/gtest.h>

#include "Game.h"
#include "engine/Finger.h"
#include "engine/app/App.h"
#include "engine/app/Window.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Input.h"
#include "story/lines/SayDialog.h"
#include "story/lines/Writer.h"
#include "story/stage/AllBackgrounds.h"
#include "story/stage/CharacterManagement.h"
#include "story/stage/Figure.h"

using namespace engine;
using namespace vym;

static std::string Seen(const Figure* figure, const char* layer) {
  return figure->node->Find(layer)->Get<SpriteRenderer>()->GetSprite().Name();
}

TEST(FigureTest, PeopleSpeakWhileTheirLineIsTypedAndBlinkNowAndThen) {
  Game game;
  game.Launch();
  game.WaitFor("IntroScreen");
  Scenes::Load("Story155");
  int frames = 0, closed = 0, spoken = 0;
  for (int i = 0; i < 60 * 40; ++i) {
    if (i % 150 == 0) Finger::Tap({540, 900});
    SayDialog* dialog = *SayDialog::ActiveSayDialog;
    bool isOver = dialog && dialog->GetWriter()->IsWaitingForInput();
    App::Frame(1 / 60.0);
    isOver = isOver && dialog == *SayDialog::ActiveSayDialog && dialog->GetWriter()->IsWaitingForInput();
    for (const Figure* figure : Scenes::FindAll<Figure>()) {
      std::string mouth = Seen(figure, "mouth");
      bool speaks = mouth == "talk" || mouth == "oh";
      ++frames;
      closed += Seen(figure, "eyes") == "closed";
      spoken += speaks;
      if (isOver) EXPECT_FALSE(speaks) << "the line has been read";
    }
  }
  EXPECT_GT(spoken, 30);
  EXPECT_GT(closed, frames / 200);
  EXPECT_LT(closed, frames / 10);
}

TEST(FigureTest, WhatTheNextLineShowsIsReadWhileThisOneIs) {
  Window window("test", Window::Kind::Still);  // without one no pixels are read
  Game game;
  game.Launch();
  game.WaitFor("IntroScreen");
  Scenes::Load("Story155");
  game.Run(4);
  size_t people = 0, places = 0;
  for (int i = 0; i < 40; ++i) {
    game.Run(0.5);
    const Sprite& place = Scenes::Find<AllBackgrounds>(Hidden::Too)->next;
    EXPECT_TRUE(place.IsThere()) << place.Name();
    places += bool(place);
    for (const Sprite& picture : Scenes::Find<CharacterManagement>()->expected) {
      EXPECT_TRUE(picture.IsThere()) << picture.Name();
      ++people;
    }
    Finger::Tap({540, 900});
  }
  EXPECT_GT(places, 10);
  EXPECT_GT(people, 10);
}
