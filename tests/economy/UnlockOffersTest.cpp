#include <gtest/gtest.h>

#include "economy/offers/UnlockOffers.h"
#include "engine/TestApp.h"
#include "engine/app/Settings.h"
#include "engine/files/Bundle.h"
#include "engine/template/Describe.h"
#include "engine/web/ScriptedWeb.h"
#include "engine/web/Web.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "rewards/gifts/SurpriseGiftPopup.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;

static PerLaunch<std::string> offered;

// Notes what is offered, and goes.
class NotingOffer : public UnlockOfferPopup {
 public:
  static void Describe(Description<NotingOffer, Popup>&) {}
  void SetInfo(const UnlockOffer& offer) override { *offered += node->name + " " + offer.source; }
  void Show() override { Close(); }
};
REGISTER(NotingOffer);

TEST(UnlockOffers, SomeMomentsOfferAllStoriesAndOthersTheOneBeingPlayed) {
  TestApp app({{"Scenes/First.xml", "<Scene><UIManager/><GameManager/></Scene>"},
               {"UI/Popups/UpsellAllAccessPassPopup.xml", "<NotingOffer name='UpsellAllAccessPassPopup'/>"},
               {"UI/Popups/UnlockStoryPopup.xml", "<NotingOffer name='UnlockStoryPopup'/>"}});
  PersistantStoryConfig record;
  record.ID = 12;
  record.storyIAPEnabled = true;
  GameData::storyConfigManager->AddStoryConfig(record);
  Place{12}.MakeCurrent();
  const char* expected[] = {"", "UpsellAllAccessPassPopup 2_menu", "", "UnlockStoryPopup 4_menu",
                            "", "UpsellAllAccessPassPopup 6_menu", "", "UnlockStoryPopup 8_menu"};
  for (const char* offer : expected) {
    offered->clear();
    UnlockOffers::UpdateCountShowStoryIAP("menu");
    app.Run(1);
    EXPECT_EQ(*offered, offer);
  }
  for (int moment = 9; moment <= 12; ++moment) UnlockOffers::UpdateCountShowUpsellAllAccessIAP("menu");
  EXPECT_EQ(*offered, "UnlockStoryPopup 8_menu") << "none of these";
}

// A story that is downloaded brings it along; until it is here the usual one is shown.
TEST(UnlockOffers, AStoryMayHaveAPopupOfItsOwn) {
  std::string own = Bundle::Pack({{"DynamicUnlockStoryPopup_12.xml", "<NotingOffer name='Own'/>"}});
  for (bool isDownloadable : {false, true}) {
    TestApp app({{"Scenes/First.xml", "<Scene><UIManager/><GameManager/></Scene>"},
                 {"Scenes/Story12.xml", "<Scene><AdditionalABLoader/></Scene>"},
                 {"ScriptableObjects/DynamicUnlockAllData.json",
                  R"({"unlockAllData": {"unlockAllDataList": [{"version": 3, "storyID": 12}]}})"},
                 {"assetbundles/unlockall/unlockallstorydata_12.zip", own},
                 {"UI/Popups/UnlockStoryPopup.xml", "<NotingOffer name='UnlockStoryPopup'/>"}});
    auto web = std::make_shared<ScriptedWeb>();
    web->On("/android/live/story12/unlockallstorydata/3/unlockallstorydata_12", {.bytes = own});
    Web::Use(web);
    Settings::Set("contentServer", "https://host");
    PersistantStoryConfig record;
    record.ID = 12;
    record.cloud = isDownloadable;
    GameData::storyConfigManager->AddStoryConfig(record);
    Place{12}.MakeCurrent();
    auto offer = [&] {
      offered->clear();
      UnlockOffers::ShowStoryUnlcokAllPopup({.storyID = 12, .source = "menu"});
      app.Run(1);
      return *offered;
    };
    EXPECT_EQ(offer(), isDownloadable ? "UnlockStoryPopup menu" : "Own menu");
    Scenes::Load("Story12");
    app.Run(1);
    EXPECT_EQ(offer(), "Own menu");
  }
}

// Stays until it is answered.
class OpenOffer : public UnlockOfferPopup {
 public:
  static void Describe(Description<OpenOffer, Popup>&) {}
  void SetInfo(const UnlockOffer&) override {}
};
REGISTER(OpenOffer);

class NotingGift : public SurpriseGiftPopup {
 public:
  static void Describe(Description<NotingGift, Popup>&) {}
  void SetInfo(const SurpriseData&, const std::string& source) override { *offered += source; }
};
REGISTER(NotingGift);

TEST(UnlockOffers, ASurpriseGiftNeverLiesOverTheOfferOfAllStories) {
  TestApp app({{"Scenes/First.xml", "<Scene><UIManager/><GameManager/></Scene>"},
               {"ScriptableObjects/SurpriseGiftData.json",
                R"({"supriseGiftData": {"surpriseData": [{"unlockOption": 1, "chapter": 1}]}})"},
               {"UI/Popups/UpsellAllAccessPassPopup.xml", "<OpenOffer name='UpsellAllAccessPassPopup'/>"},
               {"UI/Popups/SurpriseGiftPopup.xml", "<NotingGift name='SurpriseGiftPopup'/>"}});
  offered->clear();
  GameConstants::SetPurchaseOptionScreenCount("a paid answer");
  UnlockOffers::OnUpsellAllAccessIAP("menu");
  UnlockOffers::ShowSurpriseGiftPopup("too early");
  EXPECT_EQ(*offered, "");
  PopupManager::Instance().CloseAllPopups();
  UnlockOffers::ShowSurpriseGiftPopup("alone");
  EXPECT_EQ(*offered, "alone");
}
