/*
 * Exercises the stack of popups with tiny templates in place of the shipped ones: opening,
 * showing, hiding, closing and being destroyed from outside. GetPopup puts a popup on the
 * manager's stack while it is still hidden, Show makes it visible, and closing takes it off again.
 * The tests compare that stack with what is active or seen on the nodes.
 */
#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/template/Describe.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UIManager.h"

using namespace engine;
using namespace vym;

namespace {

const char* scene = "<Scene><Canvas name='Popups'><also><UIManager/></also></Canvas></Scene>";

struct Popups : testing::Test {
  TestApp app{{{"Scenes/First.xml", scene},
               {"UI/Popups/Plain.xml", "<Popup/>"},
               {"UI/Popups/Dark.xml", "<Popup><also><Image color='#00000080'/></also></Popup>"},
               {"UI/Popups/Slow.xml", "<Popup trans='DELAY' delayOff='0.2'/>"},
               {"UI/Popups/Sticky.xml", "<Popup ManualClose='true'/>"},
               {"UI/Popups/NoPopup.xml", "<PanelBase/>"}}};
  // Members are initialised in the order they are declared, so the app is running by the time the
  // manager is asked for. It has to stay below the app.
  PopupManager& manager = PopupManager::Instance();
};

}  // namespace

TEST_F(Popups, WaitHiddenOnTheStackUntilTheyAreShown) {
  Popup* first = manager.GetPopup("Plain");
  ASSERT_TRUE(first);
  EXPECT_FALSE(first->node->IsActive());
  EXPECT_EQ(first->node->Parent()->name, "Popups");
  first->Show();
  EXPECT_TRUE(first->Active());
  Popup* second = manager.GetPopup("Plain");
  // The newest of its type is found, even though it is still hidden and the first one is showing.
  EXPECT_EQ(manager.GetPopupOfType<Popup>(), second);
  EXPECT_EQ(manager.GetPopup("Missing"), nullptr);
  ExpectErrors("there is no popup UI/Popups/Missing");
  // A template whose root is no popup gives null and leaves nothing behind: the stack still holds
  // just the two plain ones.
  EXPECT_EQ(manager.GetPopup("NoPopup"), nullptr);
  EXPECT_EQ(manager.Popups.size(), 2u);
}

TEST_F(Popups, CloseOnceAndSayWhatTheyWere) {
  static PerLaunch<int> closed;
  PopupManager::PopupClosedEvent->Add(ActionWith<std::type_index>::Free([](std::type_index type) {
    EXPECT_EQ(type, typeid(Popup));
    ++*closed;
  }));
  Popup* popup = manager.GetPopup("Plain");
  popup->Close();
  // A second Close does nothing, so listeners are told once. The popup was never shown, which
  // doesn't keep the event from being sent.
  popup->Close();
  EXPECT_EQ(closed, 1);
  EXPECT_EQ(manager.GetActivePopup(), nullptr);
}

TEST_F(Popups, OnlyManualOnesSurviveWhenAllAreClosed) {
  Popup* sticky = manager.GetPopup("Sticky");
  manager.GetPopup("Plain");
  manager.GetPopup("Plain");
  // Three are open, but the one with ManualClose isn't counted.
  EXPECT_EQ(manager.isPendingPopupToClose(), 2);
  manager.CloseAllPopups();
  EXPECT_EQ(manager.Popups.size(), 1u);
  EXPECT_EQ(manager.GetActivePopup(), sticky);
  // ClosePopup takes the manual one too, unlike CloseAllPopups. False then says that nothing was
  // left to close.
  EXPECT_TRUE(manager.ClosePopup());
  EXPECT_FALSE(manager.ClosePopup());
}

TEST_F(Popups, OfTheBoxesOnlyTheTopmostIsSeen) {
  std::array<Popup*, 3> stack{manager.GetPopup("Dark"), manager.GetPopup("Dark"), manager.GetPopup("Plain")};
  for (Popup* popup : stack) popup->Show();
  auto isSeen = [&](size_t i) {
    auto* group = stack[i]->node->Get<CanvasGroup>();
    // A popup without a CanvasGroup has not been faded out, so it counts as seen.
    return !group || group->Alpha() > 0;
  };
  EXPECT_FALSE(isSeen(0));
  EXPECT_TRUE(isSeen(1)) << "the topmost that darkens the screen";
  EXPECT_TRUE(isSeen(2));
  // With the upper dark one gone, the lower one is the topmost that darkens, and must come back.
  stack[1]->Close();
  EXPECT_TRUE(isSeen(0));
}

TEST_F(Popups, AShowingDuringASlowHidingKeepsThemShown) {
  Popup* popup = manager.GetPopup("Slow");
  popup->Show();
  popup->Hide();
  EXPECT_TRUE(popup->InTransition());
  // Hiding takes 0.2, so at 0.1 it is still under way. The 0.5 after the new Show goes well past
  // its end, where a hiding that wasn't called off would have switched the node off.
  app.Run(0.1);
  popup->Show();
  app.Run(0.5);
  EXPECT_TRUE(popup->node->IsActive());
  popup->Hide();
  app.Run(0.5);
  EXPECT_FALSE(popup->node->IsActive());
  EXPECT_EQ(popup->node->LocalPosition(), (Vec2{0, 4096}));
}

TEST_F(Popups, OneThatWentWithItsCanvasLeavesTheBackKeyToTheNext) {
  Popup* below = manager.GetPopup("Plain");
  below->Show();
  Node* canvas = Node::Create("Canvas of a scene");
  manager.GetPopup("Plain", canvas)->Show();
  // Destroying the canvas goes round Close, so the manager has to notice by itself that the popup
  // is gone. Otherwise it would still be the active one.
  Destroy(canvas);
  app.Frames(2);
  EXPECT_EQ(manager.GetActivePopup(), below);
  EXPECT_EQ(manager.isPendingPopupToClose(), 1);
}
