#include "Errors.h"
#include "economy/offers/Promotions.h"

#include <gtest/gtest.h>

#include "Game.h"
#include "Purse.h"
#include "Told.h"
#include "economy/offers/SpecialOffer.h"
#include "economy/offers/UnlockOffers.h"
#include "economy/panels/PackPanels.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Resources.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/web/ScriptedWeb.h"
#include "engine/web/Web.h"
#include "start/GameManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;

class PromotionsTest : public testing::Test {
 protected:
  PromotionsTest() {
    game.Launch();
    game.GoHome();
  }
  // Anew, with a server that has one.
  void LaunchWithPicture() {
    game.End();
    game.Launch();
    auto web = std::make_shared<ScriptedWeb>();
    web->On("/one.png", {.bytes = Resources::Find("UI/Logo", {".png"})->bytes});
    Web::Use(web);
  }
  Game game;
};

TEST_F(PromotionsTest, PicturesAreFetchedOnceAndOnlyFromTheWeb) {
  auto web = std::make_shared<ScriptedWeb>();
  web->On("/one.png", {.bytes = Resources::Find("UI/Logo", {".png"})->bytes});
  web->On("/two.mp4", {.bytes = "a film"});
  web->On("/bad.png", {.bytes = "no picture"});
  Web::Use(web);
  auto has = [](int slot, bool isVideo) {
    return bool(DataFiles::Read(VymYoYocaching::FileOf(slot, isVideo)));
  };
  struct {
    const char *what, *list;
    bool picture, film;
    size_t asked;
  } cases[] = {
      {"a picture and a film",
       R"({"1":{"image_url":"https://x/one.png"},"2":{"image_url":"https://x/two.mp4"}})", true, true, 2},
      {"the same again", R"({"1":{"image_url":"https://x/one.png"},"2":{"image_url":"https://x/two.mp4"}})",
       true, true, 2},
      {"no list", "[1]", true, true, 2},
      {"no picture, and a file of this device",
       R"({"1":{"image_url":"https://x/bad.png"},"2":{"image_url":"file:///etc/passwd"}})", true, true, 3},
      {"a shorter list", R"({"1":{"image_url":"https://x/one.png"}})", true, false, 3},
  };
  for (const auto& c : cases) {
    GameManager::Instance()->Start(VymYoYocaching::FetchDynamicyoyo(c.list));
    game.Run(1);
    EXPECT_EQ(has(0, false), c.picture) << c.what;
    EXPECT_EQ(has(1, true), c.film) << c.what;
    EXPECT_EQ(web->Asked().size(), c.asked) << c.what;
  }
  ExpectErrors("is no picture that can be shown");
  for (int twice : {0, 1}) EXPECT_TRUE(VymYoYocaching::showZoVi()) << twice;
}

TEST_F(PromotionsTest, ATimedOfferSaysHowLongItLasts) {
  auto offer = [](double left) {
    std::string end = (DateTime::Now().AddSeconds(left + 1)).ToString("yyyy-MM-ddTHH:mm:ss");
    SpecialOffer::SetupOfferData(fmt::format(
        R"({{"end_time":"{}","popup_frequency":1.5,"offer_list":[{{"offer_coins":300}}]}})", end));
    return SpecialOffer::GetTimeLeftString();
  };
  EXPECT_EQ(offer(25 * 3600.0 + 60), "1 day");
  EXPECT_EQ(offer(49 * 3600.0 + 60), "2 days");
  EXPECT_EQ(offer(23 * 3600.0 + 5 * 60 + 9), "23:05:09");
  EXPECT_EQ(offer(-60), "00:00:00");
  for (auto [minutes, isMet] : {std::pair{89, false}, {90, true}}) {
    SpecialOffer::offerPopupShownAt = DateTime::Now().AddSeconds(-60.0 * minutes);
    EXPECT_EQ(SpecialOffer::isPopupFrequrncyMet(), isMet) << minutes;
  }
  SpecialOffer::SetupOfferData("{");
  EXPECT_FALSE(SpecialOffer::isPopupFrequrncyMet());
}

// The server names them, and pictures come where chapters begin.
TEST_F(PromotionsTest, CardAndBannerShowWhatTheServerPromotes) {
  LaunchWithPicture();
  game.Announce(
      {{"upsell_images",
        R"([{"productID":"coin_pack_2","image_url":"https://x/one.png"},{"productID":"coin_pack_3"}])"},
       {"offers_iap_data", R"({"end_time":"2040-1-1T12:00","offer_list":[
            {"original_IAP_ID":"com.talevora.stories.coinpack1","offer_IAP_ID":"com.talevora.stories.coinpack2",
             "original_coins":250,"offer_coins":300,"offer_benefit":20,"offer_benefit_type":"bonus"},
            {"original_IAP_ID":"com.talevora.stories.coinpack1","offer_IAP_ID":"com.talevora.stories.coinpack2",
             "original_coins":250,"offer_coins":300,"offer_benefit":40,"offer_benefit_type":"discount"}]})"}});
  game.WaitFor("IntroScreen");
  Scenes::Load("ChapterStartScreen");
  game.Run(1);
  ASSERT_TRUE(SpecialOffer::isDataReady());
  struct {
    const char* benefit;
    bool hasCoinsBefore, hasPriceBefore;
  } cards[] = {{"+20%", true, false}, {"- 40%", false, true}};
  Node* screen = Scenes::FindNode("Canvas");
  for (size_t i = 0; i < 2; ++i) {
    auto* card = Template::Find("Store/TimedOffer").Instantiate<SpecialOfferHandler>(screen);
    card->init(SpecialOffer::Data().offer_list[i]);
    EXPECT_EQ(card->node->FindBelow("BonusAmountTF")->Need<Label>()->Text(), cards[i].benefit);
    EXPECT_EQ(card->node->FindBelow("originalCoinsTF")->IsActive(), cards[i].hasCoinsBefore);
    EXPECT_EQ(card->node->FindBelow("originalPriceTF")->IsActive(), cards[i].hasPriceBefore);
  }
  ASSERT_EQ(UpSellCaching::cached->size(), 1u) << "the other has no picture";
  auto* banner = Template::Find("Store/UpsellBanner").Instantiate<VymUpsell>(screen);
  game.Run(0.1);
  EXPECT_TRUE(banner->node->FindBelow("dynamicImage")->IsActive());
  banner->BuyUpsell();
  EXPECT_EQ(Told("iap_get", {"product_id", "com.talevora.stories.coinpack2"}), 1);
}

TEST_F(PromotionsTest, AStorysOwnOfferQuotesItOnASecondPage) {
  UnlockOffers::ShowStoryUnlcokAllPopup({.storyID = 155, .source = "menu"});
  game.Run(1);
  game.Tap("next");
  game.Run(1);
  EXPECT_TRUE(Contains(Game::Texts(), "Show me your city first."));
  game.Back();
  for (const char* button : {"right_swipe", "bonus_back"})
    EXPECT_EQ(Told("display_unlock_story_by_iap_popup", {"button_name", button}), 1) << button;
}

// It stays until the price is covered, not only what was missing.
TEST_F(PromotionsTest, APanelGivesWayWhenThereIsEnough) {
  Have({80});
  auto* panel = PopupManager::Instance().Open<OutOfCoinsPopUpHair>("OutOfCoinsPopUpHair");
  panel->SetInfo(100, 0);
  panel->Show();
  for (auto [coins, isOpen] : {std::pair{80, true}, {99, true}, {100, false}}) {
    Have({coins});
    game.Run(0.5);
    EXPECT_EQ(!Game::OpenPopups().empty(), isOpen) << coins;
  }
}
