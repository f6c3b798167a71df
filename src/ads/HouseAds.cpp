#include "ads/HouseAds.h"

#include "ads/AdRewards.h"
#include "browse/opening/LoadStoryScene.h"
#include "economy/wallet/PriceTag.h"
#include "engine/text/Numbers.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/Saved.h"
#include "ui/MathUtil.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

static const OnDevice<int> adsShown{"house_ads_shown"};

static bool IsBegun(int story) { return G::GetLevelProgress(story, LevelProgress::TYPE::UNLOCK) > 0; }

// In turn, also after a launch, and only what is new to the player, as long as there is something.
static int NextStory() {
  std::vector<int> stories = GameData::gameConfigManager->GetAvailableStories();
  std::erase_if(stories,
                [](int story) { return story == G::currentStoryNumber || !LoadStoryScene::IsHere(story); });
  if (!std::ranges::all_of(stories, &IsBegun)) std::erase_if(stories, &IsBegun);
  if (stories.empty()) return G::currentStoryNumber;
  int turn = adsShown;
  adsShown = turn + 1;
  return stories[size_t(turn) % stories.size()];
}

services::HouseAd HouseAds::Next(const std::string& placement) {
  int story = NextStory();
  auto config = G::ResolveStoryConfig(story);
  services::HouseAd ad{.ribbon = TextLocalization::Get(G::GetGenreDisplayKey(config)),
                       .title = LocalizeConstants::StoryLocalized(story),
                       .line = TextLocalization::Get(fmt::format("story_description_{}", story)),
                       .lineSpacing = G::currentLanguage == "Arabic" ? -1.f : 1.f};
  if (config) ad.picture = config->GetIntroImage(1);
  Price prize = AdRewards::Promised(placement);
  if (prize.amount == 0) return ad;
  bool coins = prize.currency == Reward::Type::COIN;
  ad.prizeSign = PriceTag::Sign(prize.currency);
  ad.prize = FormatText(coins ? TextLocalization::Get("coins_for_you") : "{0}",
                        MathUtil::FormatNumber(prize.amount));
  return ad;
}

}  // namespace vym
