#include "economy/offers/PopupUpsellData.h"

#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "state/GameData.h"
#include "state/LocalProgressionData.h"

using namespace vym;

TEST(PopupUpsellData, OffersComeInTurnOverTheLaunches) {
  TestApp app;
  using enum PopupUpsellData::UPSELL_TYPES;
  PopupUpsellData offers;
  EXPECT_EQ(offers.GetNextPopupUpSell(true), std::nullopt);
  offers.popupUpsellOrder = {SP2, REWARDS, CP3};
  EXPECT_EQ(offers.GetNextPopupUpSell(false), SP2);
  for (auto expected : {SP2, REWARDS, CP3, SP2}) EXPECT_EQ(offers.GetNextHomePopupUpsell(true), expected);
  offers.SetPopupUpsell(REWARDS);
  GameData::Save(false);

  app.End();
  app.Launch();
  GameData::localProgressionData->Init();
  EXPECT_EQ(offers.GetNextPopupUpSell(true), CP3);
  offers.popupUpsellOrder = {SP2, REWARDS};
  EXPECT_EQ(offers.GetNextPopupUpSell(true), REWARDS) << "a shorter order goes on somewhere in it";
}
