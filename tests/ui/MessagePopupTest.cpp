/*
 * Opens the shipped popups and checks what they answer, what they say in the player's language,
 * and who gets the back key. Popups come from the one PopupManager, whose list of open ones the
 * tests read to see what is left. Answers arrive through callbacks that capture nothing, so they
 * are written to static PerLaunch values and compared afterwards. Those values gather text, which
 * is why they are emptied before each new round.
 */
#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Input.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/OkayEmoticonPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/TakesBack.h"
#include "ui/popups/UIManager.h"
#include "ui/popups/YesNoPopup.h"
#include "ui/texts/LanguageManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using namespace vym;

// The popups as they ship, and a screen that the back key may belong to.
class MessagePopupTest : public testing::Test {
 protected:
  MessagePopupTest()
      : app({{"Scenes/First.xml", "<Scene><Canvas><also><UIManager/></also></Canvas></Scene>"}}) {
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    GameConstants::SetLanguage("English");
  }
  template <class T = Popup>
  static T* Open(const std::string& name) {
    return PopupManager::Instance().Open<T>(name);
  }
  // The popup must have a node of that name with a Label on it, as both results are used
  // unchecked.
  static std::string Text(const Popup* popup, const char* label) {
    return popup->node->FindBelow(label)->Get<Label>()->Text();
  }
  void PressBack() {
    Input::BackKey();
    app.Frames();
  }

  struct Told {
    std::string answers;
  };
  static inline PerLaunch<Told> told;
  // Answers are told with how many popups were open then.
  static ActionWith<std::string> Tell(const char* side) {
    // The function captures nothing, so the side is bound as its first argument and the popup
    // supplies the second, how it was left. A tap on yes thus adds "yes(yes)0 ".
    return ActionWith<std::string>::Free(
        [](std::string side, std::string how) {
          told->answers += fmt::format("{}({}){} ", side, how, PopupManager::Instance().Popups.size());
        },
        std::string(side));
  }
  TestApp app;
};

TEST_F(MessagePopupTest, EveryWayOutOfAQuestionGivesOneAnswer) {
  struct Row {
    const char* what;
    // A plain function pointer is enough, because each way out gets the question handed to it and
    // needs nothing else from the test.
    void (*leave)(YesNoPopup&);
    bool swapped;
    const char* answers;
  };
  // The buttons answer after the popup has left the list, hence 0. The close button and the back
  // key answer while it is still counted, hence 1, and both mean no unless the actions are
  // swapped. Leaving silently gives no answer at all.
  const Row rows[] = {{"yes", [](YesNoPopup& p) { p.OnYes(); }, false, "yes(yes)0 "},
                      {"no", [](YesNoPopup& p) { p.OnNo(); }, false, "no(no)0 "},
                      {"close", [](YesNoPopup& p) { p.CloseTap(); }, false, "no(close)1 "},
                      {"back", [](YesNoPopup& p) { p.Close(); }, false, "no(back)1 "},
                      {"swapped close", [](YesNoPopup& p) { p.CloseTap(); }, true, "yes(close)1 "},
                      {"swapped back", [](YesNoPopup& p) { p.Close(); }, true, "yes(back)1 "},
                      {"silently", [](YesNoPopup& p) { p.CloseSilently(); }, false, ""}};
  for (const Row& row : rows) {
    told->answers.clear();
    auto* question = Open<YesNoPopup>("ExitPopup");
    question->SetInfoParamYes("Sure?", "Really?", Tell("yes"), nullptr, "Go", "Stay");
    // The second call passes no action for yes, and must leave the one from the call before in
    // place. The first row would hear nothing otherwise.
    question->SetInfoParamNo("Sure?", "Really?", nullptr, Tell("no"), "Go", "Stay");
    if (row.swapped) question->SwapActions();
    question->Show();
    EXPECT_EQ(Text(question, "yesText"), "Go");
    row.leave(*question);
    EXPECT_EQ(told->answers, row.answers) << row.what;
    EXPECT_TRUE(PopupManager::Instance().Popups.empty()) << row.what;
  }
}

TEST_F(MessagePopupTest, NoticesSpeakThePlayersLanguage) {
  GameConstants::ChangeLanguage("German");
  UIManager::Instance()->ShowNoInternetPopup("home", nullptr, "");
  auto* notice = Open<OkayEmoticonPopup>("OkayEmoticonPopup");
  // Although empty strings are passed for the remaining texts, the button below still reads Okay.
  // The false at the end leaves the popup without its close button.
  notice->SetInfo("Titel", "Text", nullptr, "", "", false);
  notice->Show();
  // The list runs from the oldest to the newest, so the popup that UIManager opened is at 0 and
  // the notice comes after it.
  EXPECT_EQ(Text(PopupManager::Instance().Popups[0], "titleText"), "Kein Internet");
  EXPECT_EQ(Text(notice, "okayText"), "Okay");
  EXPECT_FALSE(notice->node->FindBelow("closeButton")->IsActive());

  GameConstants::ChangeLanguage("Arabic");
  notice->SetInfo("Title", TextLocalization::Get("internettoplay"));
  EXPECT_EQ(notice->node->FindBelow("descText")->Get<Label>()->LineSpacing(), -1);
  // The same popup is filled again: Latin text must bring the line spacing back to 1 after the
  // Arabic text has set it to -1.
  notice->SetInfo("Title", "Not translated");
  EXPECT_EQ(notice->node->FindBelow("descText")->Get<Label>()->LineSpacing(), 1);
}

TEST_F(MessagePopupTest, AStoryInAnotherLanguageAsksAndTells) {
  // The record is copied, so taking a language out of it leaves the shipped one as it was.
  auto record = *StoryConfigManager::ShippedRecord(12);
  std::erase(record.languages, "en");  // what it offers can be played all the same
  GameData::storyConfigManager->AddStoryConfig(record);
  GameData::storyConfigManager->LoadStoryLocalization("EN", false);
  EXPECT_TRUE(LanguageManager::IsLanguageAvailable(12, "English"));
  // A story id that this test adds no record for counts as available, not as lacking the language.
  EXPECT_TRUE(LanguageManager::IsLanguageAvailable(999, "German"));
  for (bool answer : {true, false}) {
    static PerLaunch<std::string> heard;
    // Without this the listener of the first round would still be there in the second, and one
    // click would be heard twice.
    LanguageManager::OnNoLanguageAvailableResponse->Clear();
    LanguageManager::OnNoLanguageAvailableResponse->Add(
        ActionWith<bool>::Free([](bool yes) { heard = yes ? "yes" : "no"; }));
    // The call returns false at once and leaves a question open. The player's choice comes later,
    // through the event.
    EXPECT_FALSE(LanguageManager::IsLanguageAvailable(12, "Spanish"));
    Popup* question = PopupManager::Instance().GetActivePopup();
    EXPECT_EQ(Text(question, "noLanguagePopupText3"), "Switch the game to English and play “Salt and Stars”?");
    question->node->FindBelow(answer ? "yes" : "no")->Get<Button>()->Click();
    EXPECT_EQ(*heard, answer ? "yes" : "no");
    EXPECT_TRUE(PopupManager::Instance().Popups.empty());
  }
}

namespace {
// Stands in for a screen that can take the back key. It writes down its node's name when it is
// asked, and a test sets its turn and whether it takes the key, so the string heard shows who was
// asked and in which order.
struct BackScreen : Component, TakesBack {
  static void Describe(Description<BackScreen, Component>&) {}
  BackTurn TurnForBack() const override { return turn; }
  bool OnBackKey() override {
    *heard += node->name + " ";
    // True ends the search. False passes the key on to the next in turn, so the name of another
    // screen may follow.
    return takes;
  }
  BackTurn turn = BackTurn::Screen;
  bool takes = true;
  static inline PerLaunch<std::string> heard;
};
}  // namespace

TEST_F(MessagePopupTest, TheBackKeyGoesToWhatLiesOnTop) {
  auto screen = [](const char* name, TakesBack::BackTurn turn) {
    auto* made = Node::Create(name)->Add<BackScreen>();
    made->turn = turn;
    return made;
  };
  using Turn = TakesBack::BackTurn;
  auto heard = [this] {
    // The record is emptied before the key is pressed, so each call returns only the names that
    // this one press has reached.
    BackScreen::heard->clear();
    PressBack();
    return *BackScreen::heard;
  };
  screen("screen", Turn::Screen);
  auto* panel = screen("panel", Turn::Panel);
  // The panel is asked before the screen although it was made later and takes the key, so the
  // screen hears nothing.
  EXPECT_EQ(heard(), "panel ");
  panel->takes = false;
  EXPECT_EQ(heard(), "panel screen ");
  // A popup that is open but not shown must not swallow the key. Once it is shown, it comes before
  // the panel and the screen, and the key closes it.
  Popup* hidden = Open("OKPopup");
  EXPECT_EQ(heard(), "panel screen ");
  hidden->Show();
  EXPECT_EQ(heard(), "");
  EXPECT_TRUE(PopupManager::Instance().Popups.empty());
  // While a scene is loading, neither the panel nor the screen is asked. A mini game still is, as
  // the last check shows.
  GameConstants::SceneLoading = true;
  EXPECT_EQ(heard(), "");
  screen("game", Turn::MiniGame);
  EXPECT_EQ(heard(), "game ");
}
