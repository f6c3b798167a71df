#include <gtest/gtest.h>

#include <set>

#include <numeric>

#include "economy/offers/IAPItem.h"
#include "economy/store/StoreConfig.h"
#include "engine/TestApp.h"
#include "engine/app/Contains.h"
#include "flow/Command.h"
#include "flow/LocalizableText.h"
#include "minigames/WordConnectData.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/LiveOpsData.h"
#include "remote/values/RVDiscountData.h"
#include "rewards/gifts/LoginRewardsData.h"
#include "rewards/pet/ProgressiveRewardData.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/texts/CSVReader.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using namespace vym;

struct ShippedLadders {
  RVDiscountData discountData;
  RECORD(discountData)
};

// What people write by hand holds together: prices, offers, rewards and stories.
class ShippedDataTest : public testing::Test {
 protected:
  ShippedDataTest() : app({{"Scenes/First.xml", "<Scene><VymRemoteConfigHelper/></Scene>"}}) {
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/server/stories"));
    Resources::MountBehind(Resources::Folder(TALEVORA_BUILT "/../served"));
    GameConstants::SetLanguage("English");
    GameData::gameConfigManager->Init();
    VymRemoteConfigHelper::Instance()->Start(StoryConfigManager::Init());
    app.Frames(2);
  }
  static bool IsStory(int id) { return GameConstants::GetStoryConfig(id) != nullptr; }
  static void ExpectStories(const std::vector<int>& ids, const char* list) {
    EXPECT_FALSE(ids.empty()) << list;
    for (int id : ids) EXPECT_TRUE(IsStory(id)) << list << " " << id;
  }
  TestApp app;
};

TEST_F(ShippedDataTest, VideosLowerEveryPriceAndNoAmountStandsInTwoCurrencies) {
  ASSERT_EQ(DynamicConstants::GetDressupCostData().costData.size(), 13u);
  std::vector<std::vector<DressCost>> lists = {DynamicConstants::GetDialogueCostData().list,
                                               DynamicConstants::GetHairUnlockValues().list};
  for (const ListWrapper& outfits : DynamicConstants::GetDressupCostData().costData) {
    EXPECT_EQ(outfits.list.size(), 3u) << "cheap, expensive, exceptional";
    lists.push_back(outfits.list);
  }
  std::map<int, Reward::Type> currencies;
  for (const auto& list : lists) {
    ASSERT_FALSE(list.empty());
    for (const DressCost& cost : list) {
      EXPECT_EQ(currencies.try_emplace(cost.cost, cost.type).first->second, cost.type) << cost.cost;
    }
  }
  for (const char* experiment : {"", "_A", "_B"}) {
    auto asset =
        Resources::Data<ShippedLadders>(std::string("ScriptableObjects/RVDiscountDataNew") + experiment);
    ASSERT_TRUE(asset);
    for (auto [cost, type] : currencies) {
      const PriceData* ladder = asset->discountData.GetPriceData(cost);
      ASSERT_TRUE(ladder) << cost << experiment;
      EXPECT_EQ(ladder->rewardType, type) << cost;
      EXPECT_GE(ladder->GetTotalPrgress(), 2) << cost;
      EXPECT_TRUE(std::ranges::is_sorted(ladder->discountedAmounts, std::greater())) << cost;
      EXPECT_EQ(ladder->discountedAmounts.back(), 0) << "patience pays for everything: " << cost;
    }
  }
}

TEST_F(ShippedDataTest, OffersSellWhatTheCatalogueHas) {
  std::set<std::string> ids, products;
  for (const IAPItem& item : IAPItem::IAPList()) {
    EXPECT_TRUE(ids.insert(item.ID).second) << item.ID;
    if (item.storeID.empty()) continue;
    EXPECT_TRUE(products.insert(item.storeID).second) << item.storeID;
    EXPECT_GT(item.defaultPrice, 0) << item.ID;
  }
  auto sold = [&](const std::string& id) { return ids.contains(id); };
  for (const char* id : {"coin_pack_free", "move_pack_free", "no_ads_pack"}) EXPECT_TRUE(sold(id)) << id;

  const StoreConfig& store = *DynamicConstants::StoreOrder();
  EXPECT_FALSE(store.SpecialOffers.empty());
  for (const auto& offer : store.SpecialOffers) EXPECT_TRUE(sold(offer.IAPID)) << offer.OfferID;
  for (auto* section : {&store.CoinOffers, &store.MoveOffers, &store.DiamondsOffers, &store.ExtraPerks}) {
    EXPECT_FALSE(section->empty());
    for (const auto& offer : *section) EXPECT_TRUE(sold(offer.IAPID)) << offer.OfferID;
  }
  for (const EndScreenUpsell& slot : DynamicConstants::endscreenUpSellArray()) {
    EXPECT_TRUE(slot.IAPID.empty() || sold(slot.IAPID)) << slot.IAPID;
  }
  const std::set<std::string> slots = {"ad", "ad_discount", "buy", "unlock_all", "all_access", "rewards"};
  auto expectSlots = [&](const OutOfCurrencyOrder& order, std::vector<std::string> types) {
    for (const std::string& type : types) {
      EXPECT_GE(order.GetOrder(type, false).size(), 3u) << type;
      for (const auto& entry : order.defaultOrder) {
        for (const auto& id : entry.order) EXPECT_TRUE(slots.contains(id) || sold(id)) << id;
        for (const auto& turns : entry.sequence) {
          for (const auto& id : turns.ids) EXPECT_TRUE(slots.contains(id) || sold(id)) << id;
        }
      }
    }
  };
  expectSlots(DynamicConstants::outofCurrencyOrder(), {"coin", "diamond", "moves"});
  expectSlots(DynamicConstants::BuyPanelOrder(), {"coin", "diamond"});
  for (const auto& story : GameData::storyConfigManager->GetAllStoryConfigs()) {
    std::string pack = fmt::format(".storypack{}", story->GetStoryID());
    bool isSold = std::ranges::any_of(products, [&](auto& product) { return product.ends_with(pack); });
    EXPECT_EQ(isSold, story->IsStoryIAPEnabled()) << pack;
    auto packs = story->GetUnlockChaptersData();
    if (!packs) continue;
    EXPECT_EQ(packs->storyID, story->GetStoryID());
    for (const auto& pack : packs->chapterData) EXPECT_TRUE(sold(pack.iapID)) << pack.iapID;
  }
}

TEST_F(ShippedDataTest, EveryListOfStoriesNamesOurs) {
  const GameConfig& home = GameData::gameConfigManager->gameConfig();
  ExpectStories(home.bannerOrder, "banners");
  ExpectStories(home.newStories, "new");
  for (const StoryOrder& row : home.storyOrder) ExpectStories(row.stories, "row");
  for (const MoodOrder& mood : home.moodOrder) {
    ExpectStories(mood.stories, mood.moodId.c_str());
    EXPECT_TRUE(TextLocalization::Exists("mood_" + mood.moodId)) << mood.moodId;
  }
  EXPECT_GE(GameData::storyConfigManager->GetBannerData().storyData.size(), home.bannerOrder.size());
  ExpectStories(DynamicConstants::dynamicStoryOrderForFTUE(), "first run");
  ExpectStories(DynamicConstants::DiamondEnabledStories(), "diamonds");
  ExpectStories(DynamicConstants::GetProgressiveRewardData().storyList, "pets");
  EXPECT_EQ(DynamicConstants::storyConfigInfo().storyConfigInfo.size(), 7u);
  for (const auto& story : DynamicConstants::storyConfigInfo().storyConfigInfo)
    EXPECT_TRUE(IsStory(story.id));
  DynamicConstants::UpdateStoryUnlockData();
  for (int story : DynamicConstants::GetGenreData(GameConfig::Categories::WEEKLY).stories) {
    const StoryUnlockData* plan = DynamicConstants::GetStoryUnlockData(story);
    ASSERT_TRUE(plan) << story;
    EXPECT_TRUE(plan->isValid());
    EXPECT_TRUE(DynamicConstants::IsChapterUnlocked(story, 1));
    std::vector<int> chapters = StoryUnlockData::GetLevels(plan->defaultLevel);
    for (const auto& week : plan->unlockData) {
      for (int chapter : StoryUnlockData::GetLevels(week.Levels)) chapters.push_back(chapter);
    }
    EXPECT_EQ(int(chapters.size()), DynamicConstants::totalStoryChapters(story));
  }
}

TEST_F(ShippedDataTest, StoriesAreToldOfInEveryLanguage) {
  auto has = [](const std::string& key) { return TextLocalization::Exists(key); };
  for (const auto& story : GameData::storyConfigManager->GetAllStoryConfigs()) {
    int id = story->GetStoryID();
    EXPECT_TRUE(has(fmt::format("story{}name", id))) << id;
    EXPECT_TRUE(has(fmt::format("story_description_{}", id))) << id;
    for (int chapter = 1; chapter <= story->GetTotalChapters(); ++chapter) {
      EXPECT_TRUE(has(fmt::format("S{}chapter{}", id, chapter))) << id << " " << chapter;
      EXPECT_TRUE(has(fmt::format("S{}chapter{}desc", id, chapter))) << id << " " << chapter;
    }
    std::string texts = Resources::Text(fmt::format("Stories/Story{}/About", id)).value_or("");
    CSVReader table(texts);
    auto languages = table.ReadCSV();
    while (auto row = table.ReadCSV()) {
      EXPECT_EQ(row->size(), languages->size()) << id << " " << row->at(0);
      EXPECT_FALSE(Contains(*row, std::string())) << id << " " << row->at(0);
    }
  }
  GameConstants::ChangeLanguage("German");
  EXPECT_EQ(TextLocalization::Get("story162name"), "Nachtschicht");
}

TEST_F(ShippedDataTest, OffersCountThePaidAnswersThatStoriesHave) {
  for (const auto& story : GameData::storyConfigManager->GetAllStoryConfigs()) {
    std::vector<int> paid(size_t(story->GetTotalChapters()) + 1);
    for (int chapter = 1; chapter <= story->GetTotalChapters(); ++chapter) {
      auto text = Resources::Text(fmt::format("Stories/Story{}/Chapter{}", story->GetStoryID(), chapter));
      // One that stands on both tracks of a chapter is bought once.
      std::set<std::string> answers;
      constexpr std::string_view id = "coinsID=\"";
      for (size_t at = 0; text && (at = text->find(id, at)) != text->npos; ++at) {
        answers.insert(text->substr(at + id.size(), text->find('"', at + id.size()) - at - id.size()));
      }
      paid[size_t(chapter)] = int(answers.size());
    }
    EXPECT_EQ(std::accumulate(paid.begin(), paid.end(), 0), story->GetTotalDialogues())
        << story->GetStoryID();
    auto packs = story->GetUnlockChaptersData();
    if (!packs) continue;
    for (const auto& pack : packs->chapterData) {
      auto first = paid.begin() + int(pack.chapters.x), last = paid.begin() + int(pack.chapters.y) + 1;
      EXPECT_EQ(std::accumulate(first, last, 0), pack.dialogues) << pack.iapID;
    }
  }
}

// A line that was changed or numbered anew would be said in other words in each language.
TEST_F(ShippedDataTest, TranslationsBelongToTheLinesOfTheirChapters) {
  int compared = 0;
  for (const auto& story : GameData::storyConfigManager->GetAllStoryConfigs()) {
    auto table = Resources::Text(fmt::format("Stories/Story{}/Texts", story->GetStoryID()));
    if (!table) continue;
    Scenes::Load(fmt::format("Story{}", story->GetStoryID()));
    app.Frames(3);
    std::map<std::string, std::string> lines;
    for (auto* command : Scenes::FindAll<flow::Command>(Hidden::Too)) {
      auto* text = dynamic_cast<flow::LocalizableText*>(command);
      if (text) lines[text->GetStringId()] = text->GetStandardText();
    }
    CSVReader reader(*table);
    reader.ReadCSV();
    while (auto row = reader.ReadCSV()) {
      if (row->size() < 3 || row->front().starts_with("CHARACTER.")) continue;
      EXPECT_EQ(lines[row->front()], row->at(2)) << story->GetStoryID() << " " << row->front();
      ++compared;
    }
  }
  EXPECT_GT(compared, 80);
}

TEST_F(ShippedDataTest, RewardsGiveSomething) {
  const RewardCollectionData* gift = DynamicConstants::rewardCollection().GetRewardCollectionData(
      RewardSystem::RewardModuleType::CHAPTER_COMPLETE);
  ASSERT_TRUE(gift);
  EXPECT_EQ(gift->key, "chapter_complete");
  EXPECT_GT(gift->RewardSets.at(0).Rewards.at(0).Amount, 0);
  EXPECT_GT(DynamicConstants::GetProgressiveRewardData().reward, 0);
  EXPECT_FALSE(DynamicConstants::rewardOrder().order.empty());
  EXPECT_TRUE(DynamicConstants::GetRedeemData().empty());
  const auto& logins = VymRemoteConfigHelper::Instance()->GetLoginRewardsData();
  ASSERT_TRUE(logins);
  ASSERT_EQ(logins->rewards.size(), 7u);
  for (const auto& day : logins->rewards) EXPECT_GT(day.coins + day.moves, 0) << day.day;
  for (const SurpriseData& gift : DynamicConstants::GetSurpriseGiftData().surpriseData) {
    EXPECT_GT(gift.coinBonusAmount, gift.coinsAmount) << gift.chapter;
    EXPECT_GT(gift.diamondsBonusAmount, gift.diamondsAmount) << gift.chapter;
  }
}
