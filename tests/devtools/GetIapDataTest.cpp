#include "devtools/GetIapData.h"

#include <gtest/gtest.h>

using namespace vym;

// Rows count up to the first that can't be used.
TEST(GetIapData, TakesOverStoryPacksPrices) {
  GetIapData tool{
      {{.ID = "coin_pack_1", .storeID = "coins", .coinsReward = 100},
       {.ID = "story_pack_12", .storeID = "twelve", .defaultPrice = 1},
       {.ID = "chapter_pack_12_1", .packType = IAPItem::PackType::StoryChapterPack, .storeID = "one"}}};
  tool.ApplyIAPData("12,1.99,50,49.5\n");
  EXPECT_FLOAT_EQ(tool.catalogue[1].defaultPrice, 1.99f);
  EXPECT_THROW(tool.ApplyIAPData("12,2.99,60,60\n13,1,1,1\n12,3.99,70,70\n"), std::runtime_error);
  EXPECT_THROW(tool.ApplyIAPData("12,cheap,60,60"), std::runtime_error);
  EXPECT_FLOAT_EQ(tool.catalogue[1].defaultPrice, 2.99f);
  EXPECT_EQ(tool.GetIAPIDList(), "coins\ntwelve\none\n");
  EXPECT_EQ(
      tool.GenerateIAPJSON(),
      R"({"iapData":[{"ID":"coin_pack_1","coins":100,"moves":0,"diamonds":0,"discount":0.0,"discountForDisplay":""},)"
      R"({"ID":"story_pack_12","coins":0,"moves":0,"diamonds":0,"discount":60.0,"discountForDisplay":"60"}]})");
}
