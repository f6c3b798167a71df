#include <gtest/gtest.h>

#include "Game.h"
#include "browse/chapters/ChapterPlayNew.h"
#include "browse/settings/SelectLanguagePopup.h"
#include "chapter/play/GameSound.h"
#include "chapter/play/StoryScript.h"
#include "engine/app/Contains.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Toggle.h"
#include "services/Clipboard.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/Place.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LanguageMap.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using namespace vym;
using G = GameConstants;

struct SettingsTest : testing::Test {
  SettingsTest() {
    game.Launch();
    game.GoHome();
  }
  void OpenLanguages() {
    game.Tap("settings");
    game.Tap("chooseLanguage");
  }
  static std::string Chosen() {
    for (Toggle* toggle : Scenes::Find<SelectLanguagePopup>()->node->AllBelow<Toggle>()) {
      if (toggle->IsOn()) return toggle->node->name;
    }
    return "";
  }
  Game game;
};

TEST_F(SettingsTest, EveryLanguageCanBeChosen) {
  for (const LanguageData& language : LanguageMap::Shipped().languageData) {
    if (language.language == *G::currentLanguage) continue;
    SCOPED_TRACE(language.language);
    OpenLanguages();
    game.Tap(language.language);
    game.Tap("no");  // "Yes": the others keep the old one
    game.Run(0.5);
    EXPECT_EQ(*G::currentLanguage, language.language);
    EXPECT_TRUE(Game::OpenPopups().empty());
    EXPECT_FALSE(TextLocalization::Get("settings").empty());
  }
}

TEST_F(SettingsTest, ARefusedLanguageChangesNothing) {
  for (auto refuse : {+[](Game& game) { game.Tap("yes"); }, +[](Game& game) { game.Back(); }}) {
    OpenLanguages();
    game.Tap("German");
    EXPECT_TRUE(Contains(Game::Texts(), "Change the language of the game to Deutsch?"));
    refuse(game);
    EXPECT_EQ(*G::currentLanguage, "English");
    EXPECT_EQ(Chosen(), "English");
    game.Back();
    game.Back();
  }
  EXPECT_TRUE(Game::OpenPopups().empty());
}

// It may be another story than the one that was read last.
TEST_F(SettingsTest, AStorysPageKnowsItsOwnLanguages) {
  Place{138}.MakeCurrent();
  ChapterPlayNew::Open(155);
  game.Run(2);
  for (auto [language, question] :
       {std::pair{"Japanese", "ChangeLanguagePopup"}, {"French", "LanguageNotAvailablePopup"}}) {
    OpenLanguages();
    game.Tap(language);
    EXPECT_TRUE(Contains(Game::OpenPopups(), question));
    PopupManager::Instance().CloseAllPopups();
    game.Run(0.5);
  }
  // Whoever reads in English needs no change to English, and can play at once.
  OpenLanguages();
  game.Tap("French");
  game.Tap("Yes");
  EXPECT_TRUE(Game::OpenPopups().empty());
  // A chapter goes on as if it had never been paused.
  Place{155}.MakeCurrent();
  Scenes::Load("Story155");
  game.Run(3);
  game.Tap("pause");
  OpenLanguages();
  game.Tap("French");
  game.Tap("Yes");
  game.Run(0.1);
  EXPECT_TRUE(Game::OpenPopups().empty());
  EXPECT_FALSE(StoryScript::IgnoreAppStateCallback);
}

// Also beside the two small letters.
TEST_F(SettingsTest, TheWholeRowLeadsToAnAccount) {
  game.Tap("settings");
  game.Tap("signIn");
  game.Tap("Continue with Google");
  game.Run(1);
  EXPECT_EQ(GameManager::GetFirebaseLoggedInPlatform(), SocialManager::Type::F_GOOGLE);
  EXPECT_FALSE(Contains(Game::OpenPopups(), "LoginPopup"));
}

TEST_F(SettingsTest, SoundAndIdFollow) {
  game.Tap("settings");
  game.Tap("soundToggle");
  EXPECT_FALSE(GameSound::IsOn());
  game.Tap("copyButton");
  EXPECT_EQ(*services::Clipboard::copied, *G::FirebaseUserID);
}
